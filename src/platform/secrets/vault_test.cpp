// The vault, and who may read its key.
#include "testing/test_access.h"
#include "testing/test_process.h"
#include "vault.h"
#include <gtest/gtest.h>
#include <QFile>
#include <QTemporaryDir>

struct VaultTest : testing::Test {
    QTemporaryDir folder;
    Vault vault{folder.filePath("zevil.key")};
};

TEST_F(VaultTest, GivesSecretsBackAndFitsAField)
{
    for (const QString& secret : {QString("p"), QString("Šifra za poštu "), QString(Vault::longestSecret, 'x')}) {
        const QString text = vault.encrypt(secret);
        EXPECT_LE(text.size(), 254);
        EXPECT_NE(text, vault.encrypt(secret));
        EXPECT_EQ(vault.decrypt(text.leftJustified(254)), secret);
        EXPECT_EQ(Vault(folder.filePath("ZEVIL.KEY")).decrypt(text), secret);
    }
}

TEST_F(VaultTest, TheKeyIsForThoseWhoMayWriteItsFolderAndNeverForAll)
{
    const QString key = folder.filePath("zevil.key");
    for (const auto& [ofFolder, ofKey] : {std::pair{0755, "600"}, {0775, "640"}, {0777, "640"}}) {
        setMode(folder.path(), ofFolder);
        QFile::remove(key);
        vault.encrypt("tajna");
        EXPECT_EQ(modeOf(key), ofKey);
    }
    setMode(key, 0666);
    vault.encrypt("tajna");
    EXPECT_EQ(modeOf(key), "640") << "one that was copied there";
}

TEST_F(VaultTest, ASecondUserReadsTheKeyOrIsToldThatHeMayNot)
{
    if (geteuid() != 0)
        GTEST_SKIP() << "only root can be two users";
    office::give(folder.path(), 0770);
    const QString text = vault.encrypt("tajna");
    TestProcess([&](TestProcess&) {
        office::become(office::bora);
        EXPECT_EQ(vault.decrypt(text), "tajna");
    });
    setMode(folder.filePath("zevil.key"), 0600);
    TestProcess([&](TestProcess&) {
        office::become(office::bora);
        try {
            vault.encrypt("druga");
            ADD_FAILURE();
        } catch (const VaultError& error) {
            EXPECT_TRUE(error.message().contains("ne moze da se procita")) << error.what();
        }
    });
    EXPECT_EQ(vault.decrypt(text), "tajna");
}

TEST_F(VaultTest, AnEmptySecretNeedsNoKey)
{
    EXPECT_EQ(vault.encrypt(""), "");
    EXPECT_EQ(vault.decrypt("   "), "");
    EXPECT_FALSE(QFile::exists(folder.filePath("zevil.key")));
}

TEST_F(VaultTest, RefusesInsteadOfGuessing)
{
    EXPECT_THROW(vault.encrypt(QString(Vault::longestSecret + 1, 'x')), VaultError);
    EXPECT_THROW(vault.encrypt(QString(Vault::longestSecret / 2 + 1, u'Š')), VaultError);

    const QString text = vault.encrypt("tajna");
    const Vault other(folder.filePath("other.key"));
    EXPECT_THROW(other.decrypt(text), VaultError); // no key
    other.encrypt("x");
    EXPECT_THROW(other.decrypt(text), VaultError); // another key

    QString changed = text;
    changed[40] = changed[40] == 'A' ? 'B' : 'A';
    for (const QString& bad : {changed, text.chopped(4), text.left(20), QString("lozinka!")})
        EXPECT_THROW(vault.decrypt(bad), VaultError) << bad.toStdString();

    ASSERT_TRUE(QFile::resize(folder.filePath("zevil.key"), 10));
    EXPECT_THROW(vault.decrypt(text), VaultError);
    EXPECT_THROW(vault.encrypt("tajna"), VaultError);
}
