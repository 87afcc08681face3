// The pages of the program parameters that are about others: the bank, the FTP server, another installation, the
// business register, imports.
#include "intsys.h"
#include "libs/dialogs/attempt.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "schema/maticni.h"
#include "system/ftp_server.h"
#include <QDir>
#include <QFileInfo>
#include <QScopeGuard>

/// Each is stored as what stands before its first point or blank.
static std::vector<Option> codedOptions(const QStringList& texts)
{
    std::vector<Option> options;
    for (const QString& text : texts)
        options.push_back({text.section(' ', 0, 0).section('.', 0, 0), text});
    return options;
}

void ParametriPrograma::folderButton(Text& folder, const QString& title)
{
    beside();
    action("...", title, [&folder, title] {
        const QString now = folder.isEmpty() ? QString() : files::find(folder);
        QString chosen = folderToUse(title, QFileInfo(now).isDir() ? now : QDir::rootPath());
        if (chosen.isEmpty())
            return;
        chosen = QDir::toNativeSeparators(chosen.endsWith('/') ? chosen : chosen + '/');
        if (must(chosen.size() <= folder.width() && firstOutside1250(chosen).isEmpty(),
                 "Putanja je predugacka, ili nije napisana latinicom."))
            folder = chosen;
    });
}

void ParametriPrograma::eBanking()
{
    const auto folder = [this](const QString& title, Text& path) {
        group(title);
        display([&path] { return QString(path); }, 70);
        folderButton(path, "Izbor direktorijuma");
    };
    sheet("e-Banking");
    group();
    choice("eBank program :", row.ebank,
           codedOptions({"1. FX Client/Office Banking", "2. Halcom (stara struktura podataka)",
                         "3. ISPP+ Integrisani sistem platnog prometa (Trezor)",
                         "4. FMIS Sistem za upravljanje javnim finansijama (Trezor)",
                         "5. eSPP Elektronski Servis Platnog Prometa (Trezor)", "6. Halcom (nova struktura podataka)",
                         "7. Raiffeisen bank (online)", "8. ePP Elektronski Platni Promet (Trezor)"}))
        .needed();
    folder("Putanja sa eksportovanim izvodima iz programa za e-banking", row.dir_izvodi);
    folder("Putanja virmana za prenos u program za e-banking", row.dir_virman);
    tick("Koristi poziv na broj za prepoznavanje komitenata", row.trazi_pbri);
}

void ParametriPrograma::internet()
{
    sheet("Internet");
    group("Parametri FTP servera");
    box("Server (IP adresa) :", row.ftp_host);
    box("Korisnicko ime", row.ftp_user);
    box("Lozinka :", secret_.cFtpPass).stars();
    box("Port :", row.ftp_port)
        .picture("99999")
        .digits()
        .check([this] { return row.ftp_port <= 65535; }, "Najvise 65535");
    tick("Pasivni transfer", row.ftp_pasive);
    box("Pocetni dir. :", row.ftp_root_d);
    action("&Test", "Provera veze sa FTP serverom", [this] { testFtp(); });
    group("Parametri internet narucivanja");
    put("Velmora", new QLabel("Operater moze da"));
    tick("Promeni cenu", row.netpromcen);
    tick("Promeni rabat", row.netpromrab);
    tick("Unese novu stavku", row.netinsart);
    tick("Promeni kolicinu", row.netpromkol);
}

void ParametriPrograma::testFtp()
{
    if (!mustIn(row.ftp_host, !row.ftp_host.isEmpty(), "Unesite adresu servera!"))
        return;
    const bool works = attempt([this] {
        const Waiting waiting;
        const ftp_server server = ftpServerOf(row, secret_.cFtpPass);
        server.ftp.check(server.crootdir);
    });
    if (works)
        inform("Povezivanje na FTP server uspelo.", "Informacija");
}

/// The code of a firm in the installation that lies in a given folder, or in this one while none is given. Its register
/// is open only while a code is sought, so that this form is never in the way of those who work there.
class FirmaUInstalaciji : public LookupBox<F130>
{
public:
    FirmaUInstalaciji(Text& code, const Text& folder)
        : LookupBox(code, izbor::ok)
        , folder_(folder)
    {
        from(firme_).moze_bezsifre();
    }

protected:
    bool accepts() override
    {
        if (field()->isBlank())
            return true;
        const auto closed = qScopeGuard([this] { firme_.close(); });
        return openRegister() && LookupBox::accepts();
    }

    std::optional<QString> choose(const QString& typed) override
    {
        if (firme_.isOpen())
            return LookupBox::choose(typed);
        const auto closed = qScopeGuard([this] { firme_.close(); });
        return openRegister() ? LookupBox::choose(typed) : std::nullopt;
    }

private:
    bool openRegister()
    try {
        firme_.open(folder_.isEmpty() ? values().data : Folder{files::find(QString(folder_).trimmed() + "/DATA")});
        return true;
    } catch (const ErrorForUser& error) { // damage too: those tables are not ours to mend
        refuse("Na toj lokaciji ne moze da se otvori spisak firmi.\n" + error.message(), "Greska");
        return false;
    }

    const Text& folder_;
    F130 firme_;
};

void ParametriPrograma::vezaZevil()
{
    sheet("Veza Zevil");
    group();
    box("Lokacija programa za Zevil", row.dir_zevil).passedOver().setFixedWidth(fontMetrics().averageCharWidth() * 70);
    folderButton(row.dir_zevil, "Izbor direktorijuma za Zevil");
    put("Oznaka firme u programu  za zevil", new FirmaUInstalaciji(row.ok_zevil, row.dir_zevil));
}

void ParametriPrograma::apr()
{
    sheet("APR");
    group("Potrebni podaci za otvaranje zaglavlja");
    choice("Vrsta posla :", row.apr_vp,
           codedOptions({"750 - Privredna društva i zadruge", "751 - Druga pravna lica",
                         "752 - Berze i brokersko dilerska društva", "755 - Preduzetnici", "300 - Sindikati",
                         "570 - Banke i DFO", "580 - Davaoci finansijskog lizinga", "600 - Društva za osiguranje",
                         "601 - Društva za osiguranje po vrstama osiguranja",
                         "610 - Društva za upravljanje dobrovoljnim penzijskim fondovima",
                         "611 - Dobrovoljni penzijski fondovi", "620 - Društva za upravljanje investicionim fondovima",
                         "621 - Otvoreni investicioni fondovi", "630 - Zatvoreni investicioni fondovi"}))
        .needed();
    display(values().zmatbroj, "Maticni broj :");
    display(values().zpib, "PIB :");
    choice("Period :", row.apr_period, codedOptions({"12"})).needed();
    box("Godina :", row.apr_godina).digits();
    group("Kodeksi");
    box("19:", row.apr_kod19).digits();
    boxOfOneOf("20:", row.apr_kod20, {"1", "3"}, "Dozvoljene vrednosti: 1,3");
    display(row.apr_kod21, "21:");
    display(row.apr_kod22, "22:");
    display(row.apr_kod23, "23:");
    display(row.apr_kod24, "24:");
    boxOfOneOf("25:", row.apr_kod25, {"0", "1"}, "Dozvoljene vrednosti: 0,1");
    boxOfOneOf("26:", row.apr_kod26, {"10", "11", "12", "13"}, "Dozvoljene vrednosti: 10,11,12,13");
}

void ParametriPrograma::ostalo()
{
    sheet("Ostalo");
    group("EDI (Electronic Data Interchange)");
    tick("Ukljuci EDI za razmenu sa KUV-om", row.edi_kuv);
    tick("Preuzimanje prodaje iz programa Torvek", row.ltorvek);
    group();
    box("Pocetni deo sifre za Hranu", row.htorvek).digits();
    beside().box("za Pice", row.ptorvek).digits();
    group("Razmena podataka (Uvoz / Izvoz)");
    tick("Automatski izaberi svu dokumentaciju pri uvozu", row.uvozselsve);
    tick("Iskljuci opciju \"Uvoz maticnih podataka\"", row.iskluvozmp);
    options("", row.konvjjmkol,
            {{1, "Nema konverzije kolicina i cena"},
             {2, "Konverzija u jedinicu mere 'KOM'"},
             {3, "Konverzija iz jed. mere 'KOM' u aktivnu jed. mere"}});
    put("", new QLabel("Kod postojecih artikla ne prenosi sled. polja :"));
    box("", row.vetop_art);
    group("Automatsko knjizenje");
    tick("Proknjizi finansijske naloge pri automatskom formiranju fin.naloga", row.autoknjizi);
    tick("Istovremeno robno i finansijsko knjizenje", row.autorobfin).then([this] {
        row.autorobmp = row.autorobmp && row.autorobfin;
    });
    tick("Ukljucujuci i prodaju u maloprodaji", row.autorobmp).shownIf(row.autorobfin);

    nextColumn();
    group("Uredjaj za prikupljanje podataka ");
    options("", row.prikupi,
            {{1, "Barkod/Sifra ,  Kolicina"},
             {2, "Naziv.  KatalBroj.  Kolicina.  Lot.  SerBroj"},
             {3, "Barkod/Sifra ,  Kolicina ,   Cena"},
             {4, "Barkod/Sifra ,  10 * Vrednost,  1000 * Kolicina (SHARP kasa)"},
             {5, "Sifra,Kolicina, Cena  EXEL tabela   Kolone:"}});
    group();
    const auto isSheet = [this] { return row.prikupi == 5; };
    box("Sifra", row.ex_sifra).capitals().shownIf(isSheet);
    beside().box("Kolicina", row.ex_kol).capitals().shownIf(isSheet);
    beside().box("Cena", row.ex_cena).capitals().shownIf(isSheet);
    group();
    spinner("Broj  vodecih slogova (1-10)", row.vod_slog, 0, 10);
    group("PDV evidencija");
    tick("Iskljuci automatski prenos iz pazara u PDV evidenciju pri knjizenju", row.paz_pdv_no);
    tick("Dozvoli korekciju PDV-a iz dokumenta", row.kor_pdv);
    group("Ogranicenja");
    put("Period zakljucan za robno knjizenje", new DatumBox(row.datumlockr)).moze_prazno();
    group("Ostalo");
    tick("Ukljuci promenu kontnog plana  ", row.promkplan);
    tick("Provera avansa za turizam", row.provavtur);
}
