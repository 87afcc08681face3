// The error of a call that must fail.
//
//     EXPECT_EQ(failureOf([&] { ftp.check(); }).code, net::Error::login);
#pragma once
#include "platform/net/error.h"

template <class Call> net::Error failureOf(Call call)
{
    try {
        call();
    } catch (const net::Error& error) {
        return error;
    }
    throw std::logic_error("the call has not failed");
}
