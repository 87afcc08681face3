// What the sample's documents are about: units, tariffs, accounts, partners, articles, services and fixed assets.
#include "frame/firm.h"
#include "libs/session/values.h"
#include "platform/text/check_digits.h"
#include "poslovanje.h"
#include "schema/einvoice.h"
#include "schema/lek.h"
#include "schema/maticni.h"

static void addTaxes(const Sample& sample)
{
    const QDate since(2020, 1, 1), until(3000, 12, 31);
    Open<F130> firm(sample.data());
    firm.find(sample.ok);
    firm.pepdv = "123456789";
    firm.datpdv = since;
    firm.store();

    Open<FAK170> tariffs(sample.data());
    for (auto& tariff : tariffs.range(sample.ok)) // who has entered the firm before has left it some
        tariff.erase();
    addRows<FAK170>(
        sample, "TARIFA OPIS POREZ TIP AKTIVNA DATUMOD DATUMDO",
        {{1, "Opšta stopa", 20, "1", true, since, until}, {2, "Posebna stopa", 10, "2", true, since, until}});
    prepareTariffs(sample.data(), sample.ok, true);
    addRows<FAK190>(sample, "KOMP STOPA", {{"PDV1", 20}, {"PDV2", 10}});
    addRows<FAK180>(sample, "TARIFA KOMP", {{1, "PDV1"}, {2, "PDV2"}});
    for (int period = 1; period <= 13; ++period) {
        const QDate first = sample.month(13 - period);
        addRows<PDV110>(sample, "OBR_PERIOD PERIOD_OD PERIOD_DO", {{period, first, first.addMonths(1).addDays(-1)}});
    }
}

static void addChartOfAccounts(const Sample& sample)
{
    addRows<F100>(sample, "KONTO NAZIV1 TIPANAL KTO_KUP KTO_DOB",
                  {{"0230", "Postrojenja i oprema", "O"},
                   {"1010", "Materijal"},
                   {"1200", "Gotovi proizvodi"},
                   {"1320", "Roba u prometu na veliko"},
                   {"1340", "Roba u prometu na malo"},
                   {"1349", "Ukalkulisani PDV i razlika u ceni"},
                   {"204.", "KUPCI U ZEMLJI"},
                   {"2040", "Kupci u zemlji", "A", true},
                   {"2050", "Kupci u inostranstvu", "A", true},
                   {"2410", "Tekući račun"},
                   {"2700", "PDV u primljenim fakturama", "T"},
                   {"3010", "Udeli društva"},
                   {"4300", "Primljeni avansi", "A"},
                   {"4350", "Dobavljači u zemlji", "A", false, true},
                   {"4700", "PDV po izdatim fakturama", "T"},
                   {"4720", "PDV po primljenim avansima", "T"},
                   {"5010", "Nabavna vrednost prodate robe"},
                   {"5110", "Troškovi materijala za izradu"},
                   {"5330", "Troškovi zakupnina"},
                   {"5790", "Rashodovanje robe"},
                   {"6040", "Prihodi od prodaje robe"},
                   {"6140", "Prihodi od prodaje usluga"},
                   {"6300", "Povećanje vrednosti zaliha proizvoda"}});
    addRows<F120>(sample, "VD NAZIV",
                  {{"000", "Početno stanje"},
                   {"100", "Izlazni računi"},
                   {"200", "Ulazni računi"},
                   {"300", "Izvodi"},
                   {"400", "Interni dokumenti"}});
    addRows<F160>(sample, "MT NAZIV", {{"0001", "Uprava"}, {"0002", "Prodaja"}});
    addRows<F150>(sample, "SIFRA2 NAZIV", {{"0000001", "Poslovni prostor"}});
}

static QString taxNumber(int serial)
{
    int number = (10'100'000 + serial) * 10;
    while (!ProveriPIB(QString::number(number)))
        ++number;
    return QString::number(number);
}

static void addAccountOfPartner(const Sample& sample, const QString& partner, const QString& sifbank, int number)
{
    Open<KAD290> bank(sample.data());
    bank.find(sifbank);
    addRows<F110TR>(sample, "SIFRA TR AKTIVAN BANKA",
                    {{partner, accountAt(sifbank, number), true, QString(bank.naziv)}});
}

static void addPartners(const Sample& sample)
{
    // Buyers up to 6, then suppliers; the last three have no documents.
    const struct {
        const char *naziv, *oo, *ulica;
        int ptt;
        const char* mesto;
    } partners[] = {
        {"Javor trgovina d.o.o.", "01", "Bulevar breza 12", 11000, "Beograd"},
        {"Dunavski market d.o.o.", "01", "Ribarska 4", 21000, "Novi Sad"},
        {"Osnovna škola Vrbica", "02", "Školska 1", 34000, "Kragujevac"},
        {"Štamparija Slovo d.o.o.", "01", "Grafička 8", 18000, "Niš"},
        {"Pekara Klas", "04", "Žitni trg 3", 32000, "Čačak"},
        {"Lindenblatt Handel GmbH", "03", "Lindengasse 5", 1070, "Wien"},
        {"Papirus veleprodaja d.o.o.", "01", "Industrijska 20", 11080, "Zemun"},
        {"Mlekara Zelena dolina d.o.o.", "01", "Salaški put 7", 24000, "Subotica"},
        {"Poslovni centar Hrast d.o.o.", "01", "Ulica lipa 3", 11000, "Beograd"},
        {"Pilana Jela d.o.o.", "01", "Šumska 15", 31000, "Užice"},
        {"Brzi točak prevoz", "04", "Obilazni put 2", 15000, "Šabac"},
        {"Milica Đorđević", "05", "Cvetna 9", 26000, "Pančevo"},
    };
    Open<F110> partner(sample.data());
    for (int number = 0; const auto& p : partners) {
        partner.blank();
        partner.ok = sample.ok;
        partner.sifra = workerCode(++number);
        partner.tip = "A";
        partner.naziv1 = p.naziv;
        partner.oo = p.oo;
        partner.ulica = p.ulica;
        partner.ptt = p.ptt;
        partner.mesto = p.mesto;
        partner.tel = QString("011 555 02%1").arg(number, 2, 10, QChar('0'));
        partner.email = QString("partner%1@primer.example").arg(number);
        partner.val = 30;
        partner.povez = 1;
        partner.seljak = "N";
        partner.pib = taxNumber(number);
        const QString registered = "0" + QString::number(710'000 + number);
        partner.matbroj = registered + QString::number(MOD1(registered));
        if (partner.oo == "01") {
            partner.pepdv = QString::number(200'000'000 + number);
            partner.kredit = 500'000;
            partner.kategorija = "A";
            partner.prodavac = "001";
        } else if (partner.oo == "02") {
            partner.jbkjs = "01234";
            partner.crf = true;
        } else if (partner.oo == "03") {
            partner.drzava = "AT";
            partner.area = "9";
        } else if (partner.oo == "05") {
            partner.pib = partner.matbroj = partner.jmbg = identityNumber(QDate(1985, 3, 8), true, 12);
        }
        partner.append();
        if (partner.drzava.isEmpty())
            addAccountOfPartner(sample, partner.sifra, partner.crf ? "840" : "160", 500'000 + number);
    }
}

static void addMoreOfPartners(const Sample& sample)
{
    addRows<F140>(sample, "DRZAVA NAZIV", {{"AT", "Austrija"}});
    addRows<ROB140>(sample, "PRODAVAC NAZIV", {{"001", "Petar Prodanović"}});
    addRows<F110G>(sample, "GRUPA NAZIV", {{"001", "Stalni kupci"}});
    addRows<F120G>(sample, "GRUPA SIFRA", {{"001", "0000001"}, {"001", "0000002"}});
    addAccountOfPartner(sample, "0000001", "205", 600'001);
    addRows<F110KO>(sample, "SIFRA PREZIME IME JOBTITLE MOBOFF EMAILOFF",
                    {{"0000001", "Javorac", "Jelena", "Nabavka", "060 555 0301", "jelena@primer.example"},
                     {"0000002", "Ribić", "Marko", "Računovodstvo", "060 555 0302", "marko@primer.example"}});
    addRows<F110UG>(sample, "SIFRA BRUGOVORA DATUMUGO BRSPORAZUM", {{"0000003", "UG-12", sample.month(6), "JN-3"}});
    addRows<PROD>(sample, "SIFRA SIFPROD NAZPROD MESPROD ULIPROD BROPROD POSPROD",
                  {{"0000002", "01", "Market Liman", "Novi Sad", "Limanska", "10", 21000}});
    addRows<KUV130>(sample, "KOM SIFRA SIFRAART EXT_OPIS", {{"0000002", "2000001", "M-100", "Mleko 1/1"}});
    addRows<RAB120>(sample, "KOM SIFRA RABAT", {{"0000002", "1000004", 10}});
    addRows<F110CALL>(sample, "SIFRA USER DATUM VREME OBECANJE OB_DATUM NAPOMENA",
                      {{"0000002", "ADMIN", sample.month(1).addDays(14), "10:30:00", 12'800,
                        sample.month(0).addDays(24), "Ostatak računa 2/21 plaćaju do kraja meseca."}});
}

static void addGoods(const Sample& sample)
{
    addRows<ROB100G>(sample, "GRUPA NAZIV", {{"001", "Trgovina"}});
    Open<ROB100> units(sample.data());
    for (auto& unit : units.range(sample.ok)) // and a unit
        unit.erase();
    addRows<ROB100>(sample, "ORG NAZIV TIP MESTO ULICA KONTO1 GRUPA RK",
                    {{"001", "Veleprodaja", "V", "Beograd", "Ulica lipa 1", "1320", "001"},
                     {"002", "Prodavnica", "M", "Beograd", "Pijačna 2", "1340", "001", "D"},
                     {"003", "Usluge", "U", "Beograd", "Ulica lipa 1"},
                     {"004", "Radionica", "G", "Zemun", "Zanatska 6", "1010"}});
    addRows<ROB110>(sample, "RG NAZIV",
                    {{"10", "Kancelarijski materijal"}, {"20", "Hrana"}, {"30", "Proizvodi"}, {"40", "Materijal"}});
    addRows<ROB110G>(sample, "GRUPA NAZIV", {{"001", "Kancelarija"}, {"002", "Prehrana"}});
    addRows<ROB160>(sample, "JM NAZIV", {{"KOM", "komad"}, {"KG", "kilogram"}, {"L", "litar"}, {"M", "metar"}});
    addRows<ROB120>(
        sample, "SIFRA NAZIV NAZIV2 JM TARIFA ZSTOPA CENA PLU TIP KOM GRUPA KATBR BARCODE",
        {{"1000001", "Papir A4, 500 listova", "PAPIR A4", "KOM", 1, 20, 600, 1, "", "0000007", "001", "PA-4",
          "8600000000015"},
         {"1000002", "Registrator A4 široki", "REGISTRATOR", "KOM", 1, 20, 300, 2, "", "0000007", "001", "RG-8",
          "8600000000022"},
         {"1000003", "Hemijska olovka plava", "OLOVKA", "KOM", 1, 20, 50, 3, "", "0000007", "001", "HO-1",
          "8600000000039"},
         {"1000004", "Toner crni", "TONER", "KOM", 1, 20, 5000, 4, "", "0000007", "001", "TN-12", "8600000000046"},
         {"2000001", "Mleko sveže 2,8 %", "MLEKO", "L", 2, 10, 100, 5, "", "0000008", "002", "", "8600000000053"},
         {"2000002", "Brašno belo T-400", "BRASNO", "KG", 2, 10, 70, 6, "", "0000008", "002", "", "8600000000060"},
         {"3000001", "Polica drvena", "POLICA", "KOM", 1, 20, 4000, 7, "P"},
         {"4000001", "Daska jelova", "DASKA", "M", 1, 20, 600, 8, "", "0000010"}});
    addRows<USL120>(sample, "SIFRA NAZIV JM TARIFA",
                    {{"9000001", "Prevoz robe", "KOM", 1}, {"9000002", "Montaža", "KOM", 1}});
    addRows<SAS130>(sample, "SIFRA BRNORM OPIS", {{"3000001", 1, "Polica od 4 m daske"}});
    addRows<SAS140>(sample, "SIFRA BRNORM POZ SIFRAEL", {{"3000001", 1, 1, "4000001"}});

    Open<INTSYS> options(sample.data());
    if (!options.find(sample.ok)) {
        options.take(Values().intsys);
        options.ok = sample.ok;
    }
    options.lrezerva = "N"; // which switches reservations on
    options.isOn() ? options.store() : options.append();
}

static void addFixedAssets(const Sample& sample)
{
    addRows<OS130>(sample, "AG NAZIV STOPA", {{"000001", "Vozila", 15}, {"000002", "Računari", 30}});
    addRows<OS140>(sample, "AGP NAZIV STOPA", {{"002", "II grupa", 10}, {"005", "V grupa", 30}});
    addRows<OS110>(sample, "SIFRA NAZIV INV_BROJ AG AGP KONTO DATNAB JM TARIFA ZSTOPA",
                   {{"0000001", "Dostavno vozilo", "INV-1", "000001", "002", "0230", sample.month(24), "KOM", 1, 20},
                    {"0000002", "Računar", "INV-2", "000002", "005", "0230", sample.month(12), "KOM", 1, 20}});
}

void addBusinessLists(const Sample& sample)
{
    addTaxes(sample);
    addChartOfAccounts(sample);
    addPartners(sample);
    addMoreOfPartners(sample);
    addGoods(sample);
    addFixedAssets(sample);
}
