// What the user would read when something is refused.
#pragma once
#include "platform/text/error_for_user.h"
#include <functional>
#include <gtest/gtest.h>

/// Fails the test when a library has written to the terminal meanwhile.
inline QString refusalOf(const std::function<void()>& attempt)
{
    QString message = "not refused";
    testing::internal::CaptureStderr();
    try {
        attempt();
    } catch (const ErrorForUser& error) {
        message = error.message();
    }
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    return message;
}
