// Exporting firms into a folder, and importing them from one.
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "service.h"
#include "system/prenos.h"
#include "system/source_tables.h"
#include "virmani/ranija_placanja.h"
#include "virmani/stanje_pre_pamcenja.h"
#include <QPushButton>

/// OK appears when there are a folder outside the data, and firms.
class PrenosFirmi : public ServiceDialog
{
public:
    void userrefresh() override
    {
        ServiceDialog::userrefresh();
        cmdSacuvaj->setVisible(isReady());
    }

protected:
    using ServiceDialog::ServiceDialog;

    void location(const QString& label, const QString& button, const QString& title)
    {
        display([this] { return QDir::toNativeSeparators(lokacija); }, 45, label);
        buttonBeside(button, "folder", [this, title] {
            const QString chosen = folderToUse(title, QFile::exists(lokacija) ? lokacija : QDir::rootPath());
            if (chosen.isEmpty() || chosen == lokacija)
                return;
            lokacija = chosen;
            locationChanged();
            must(!liesIn(lokacija, values().data.path), "Izaberite lokaciju van foldera sa podacima programa.");
        });
    }

    void firms(const QString& label, const QString& button)
    {
        display([this] { return codeListOf(firme); }, 45, label);
        buttonBeside(button, "firma", [this] {
            if (izborfirmi())
                must(!firme.isEmpty(), "Niste izabrali podatke za prenos");
        });
    }

    bool isReady() const override
    {
        return !lokacija.isEmpty() && !liesIn(lokacija, values().data.path) && !firme.isEmpty();
    }
    virtual bool izborfirmi() = 0; ///< false: there was nothing to choose from, and he has read why
    virtual void locationChanged() {}

    QString lokacija;
    QStringList firme;
};

class IzvozOk : public PrenosFirmi
{
public:
    IzvozOk()
        : PrenosFirmi("Izvezi knjigovodstva")
    {
        location("Lokacija:", "Izbor &lokacije za izvoz", "Izbor direktorijuma");
        firms("Knjigovodstva:", "Izaberi &firme za izvoz");
    }

private:
    bool izborfirmi() override
    {
        Open<F130> own(values().data);
        chooseFirms(own, firme);
        return true;
    }

    bool proveraunosa() override { return kontrola_pristupa(kod_pristupa, firme); }

    bool obrada() override
    {
        const QString to = files::find(QDir(lokacija).filePath(codeListOf(firme)));
        int count = 0;
        if (!must(!QFile::exists(to), "Folder vec postoji.Izaberite drugi.") ||
            !carryOutWaiting([&](const Telling& tell) { count = exportFirms(values().data, firme, to, tell); }))
            return false;
        inform(QString("Kreirano %1 tabela").arg(count));
        return true;
    }
};

class UvozOk : public PrenosFirmi
{
public:
    UvozOk()
        : PrenosFirmi("Uvezi knjigovodstva")
    {
        location("Lokacija sa koje se uvoze podaci", "&Izaberi", "Izbor foldera");
        firms("Knjigovodstva koja se uvoze:", "I&zaberi");
        display([this] { return table_; }, 45, "Prenos datoteke");
    }

private:
    void locationChanged() override { firme.clear(); } // the same codes are other firms there

    bool izborfirmi() override
    {
        return must(!lokacija.isEmpty(), "Izaberite lokaciju\n sa koje uvozite podatke") && carryOut([this] {
                   SourceTables source(lokacija, {"F130"});
                   if (source.isEmpty())
                       throw ErrorForUser("U tom folderu nema spiska firmi (F130.DBF):\n" + lokacija +
                                          "\n\nIzvoz pravi folder sa oznakama firmi, npr. 01_. Izaberite njega.");
                   chooseFirms(*source.find("F130"), firme, ownCodes());
               });
    }

    static QStringList ownCodes()
    {
        QStringList codes;
        Open<F130> own(values().data);
        for (const auto& firm : own.rows())
            codes += firm.ok;
        return codes;
    }

    bool proveraunosa() override { return provera_ok() && agreesToRowsLeftOf(firme, tableFilesIn(values().data.path)); }

    bool obrada() override
    {
        const auto show = [this](const TableStep& step) {
            table_ = step.text();
            showNow();
        };
        QStringList left;
        const QDateTime now = QDateTime::currentDateTime();
        if (!carryOut([&] {
                left = importFirms(lokacija, firme, values().data, show);
                prevediPlacanja(values().data);
                zapamtiStanje(values().data, now);
            }))
            return false;
        say(endOfImport(left));
        return true;
    }

    QString table_;
};

FORM("izvozok", IzvozOk);
FORM("uvozok", UvozOk);
