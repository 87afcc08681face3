// Which passwords match.
#include "passwords.h"
#include <gtest/gtest.h>

TEST(Passwords, OnlyTheRightOneMatches)
{
    const QString hash = hashPassword("Šifra 1", HashCost::onlyForTests);
    EXPECT_LE(hash.size(), passwordHashLength);
    EXPECT_NE(hash, hashPassword("Šifra 1", HashCost::onlyForTests));
    EXPECT_TRUE(passwordMatches("Šifra 1", hash));
    EXPECT_TRUE(passwordMatches("Šifra 1", hash + "   "));
    for (const char* wrong : {"Sifra 1", "šifra 1", "Šifra 1 ", ""})
        EXPECT_FALSE(passwordMatches(wrong, hash));
}

TEST(Passwords, WhatWasNeverSetMatchesNothing)
{
    EXPECT_THROW(hashPassword(""), std::invalid_argument);
    for (const char* hash : {"", "   ", "Sifra", "$argon2id$"}) {
        EXPECT_FALSE(passwordMatches("", hash));
        EXPECT_FALSE(passwordMatches("Sifra", hash));
    }
}

TEST(Passwords, LoginCostStandsInTheHash)
{
    const QString hash = hashPassword("x");
    EXPECT_TRUE(hash.contains("m=65536,t=2")) << hash.toStdString();
    EXPECT_TRUE(passwordMatches("x", hash));
}
