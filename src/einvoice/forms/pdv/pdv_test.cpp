// The VAT books, the POPDV rows and their pickers, by keys.
#include "dugmad_pdv.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "pdv_dokument.h"
#include "platform/tables/work_table.h"
#include "schema/fin.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QPushButton>

namespace
{

struct VatForms : testing::Test {
    EmptyTables<PDV110, PDV120, PDVTABELE, PDV510, PDV520, PDV5300, PDV540, PDV550, PDV710, ERN540, CRF110, F110,
                F110TR, F200, ROB100, ROB130>
        data;
    Open<PDV710> rows{data};
    PdvDokument document;
    TestUser user;

    VatForms()
    {
        values().data = data;
        values().zok = "01";
        values().intsys.kor_pdv = true;
        document.org = "001", document.vp = 21, document.brdok = 7, document.datdok = QDate(2025, 3, 5);
        for (const int month : {2, 3})
            addRow<PDV110>(
                data,
                {{"OBR_PERIOD", month}, {"PERIOD_OD", QDate(2025, month, 1)}, {"PERIOD_DO", QDate(2025, month, 28)}});
        addRow<PDV120>(data, {{"PDV_ID", "03000"}});
        addRow<PDV120>(data, {{"PDV_ID", "03002"}, {"OZNAKA", "3.2"}, {"OPIS_PDV", "Promet"}});
        addRow<PDV120>(data, {{"PDV_ID", "03006"}, {"OPIS_PDV", "Smanjenje"}, {"ROBDOK", true}});
        addRow<PDV120>(data, {{"PDV_ID", "03009"}, {"AVANS", true}});
        addRow<PDV120>(data, {{"PDV_ID", "08105"}, {"OPIS_PDV", "Smanjenje"}});
    }
    template <class Type> void addOfDocument(QVariantMap values)
    {
        values.insert({{"ORG", "001"}, {"VP", 21}, {"BRDOK", 7}});
        addRow<Type>(data, values);
    }
    QStringList stored()
    {
        QStringList all;
        rows.setOrderOfEntry();
        for (const auto& row : rows.rows())
            all += QString("%1 %2.%3 #%4 %5/%6 %7")
                       .arg(row.obr_period.toInt())
                       .arg(row.tabela, row.pozicija)
                       .arg(row.rbr.toInt())
                       .arg(row.brdok.toInt())
                       .arg(row.nalog.toInt())
                       .arg(row.vrednost.toInt());
        return all;
    }
    void press(const QString& text)
    {
        user.does([text] {
            for (auto* button : Form::front()->findChildren<QPushButton*>())
                if (button->text() == text)
                    button->click();
        });
    }
};

const QString toKind = QString("<Down>").repeated(6);

} // namespace

TEST_F(VatForms, TheBooksShowOnlyTheDocumentsRows)
{
    addRow<PDV510>(data, {{"ORG", "001"}, {"VP", 21}, {"BRDOK", 6}, {"PR_PDV", 1}});
    addOfDocument<PDV510>({{"NAKN_S_PDV", -120}, {"UK_IZN_PDV", -20}, {"PR_PDV", -20}, {"VRD_UVOZ", 500}});
    addOfDocument<PDV510>({{"NAKN_S_PDV", 0.3}, {"UK_IZN_PDV", 0.1}, {"NAKN_NOPDV", 0.2}, {"PR_PDV", 5}});
    user.does([] {
        EXPECT_EQ(cellOnScreen("Iznos racuna"), "380.00");
        EXPECT_EQ(boxOnScreen("Ukupan iznos racuna"), "-120.00");
        EXPECT_EQ(boxOnScreen("%"), "20.00");
    });
    user.types("<Down><Down>").does([] { EXPECT_EQ(boxOnScreen("%"), "0.00"); }).types("<Esc>");
    openForm("browpdv510", document);

    addRow<PDV520>(data, {{"OBR_PERIOD", 2}, {"NAKN_S_PDV", 2}});
    addRow<PDV520>(data, {{"OBR_PERIOD", 3}, {"NAKN_S_PDV", 3}});
    user.does([] { EXPECT_EQ(boxOnScreen("7"), ""); }).types("<Esc>");
    openForm("browpdv520", document);
    user.does([] { EXPECT_EQ(boxOnScreen("7"), "3.00"); });
    user.types("<Alt+P>2").does([] { EXPECT_EQ(boxOnScreen("7"), "2.00"); }).types("<Esc>");
    openForm("pdv520_period");
}

TEST_F(VatForms, PeriodsFollowEachOtherAndStayWhileTheyHaveRows)
{
    addRow<PDV710>(data, {{"OBR_PERIOD", 2}});
    user.types("<Del><Down><Del>").says(0).says(0);
    user.types("<Ins><Enter>01022025<Enter>30042025<PgDown>");      // no quarter of the calendar
    user.types("<Esc><Ins><Enter>01012025<Enter>31032025<PgDown>"); // February is taken
    user.types("01042025<Enter>30062025<PgDown><Ins><PgDown><Esc>");
    openForm("pdv110");
    EXPECT_EQ(user.read,
              (QStringList{"Period ima podatke u evidenciji PDV-a i ne moze da se obrise!", "Zelite li brisanje?",
                           "Poreski period je jedan mesec ili kalendarsko tromesecje!",
                           "Ovi dani vec pripadaju drugom periodu!"}));
    QStringList offered;
    for (const Option& period : izbor::combobox_pdv_period())
        offered += period.text;
    EXPECT_EQ(offered, (QStringList{"2   01.02.2025 - 28.02.2025", "3   01.04.2025 - 30.06.2025",
                                    "4   01.07.2025 - 30.09.2025"}));
}

TEST_F(VatForms, ADeductionRecordHasTheYearOfItsPeriod)
{
    values().zposlgodina = 2026;
    values().zpib = "100000090";
    user.types("<Ins>EPP 1<Enter><Enter>3<PgDown><Ins>EPP 2<Enter><Enter>3<Up>2026<PgDown>2025<PgDown><Esc>");
    openForm("ern540");
    EXPECT_EQ(user.read, QStringList{"Poreski period ne pripada ovoj godini!"});
    Open<ERN540> record(data);
    EXPECT_TRUE(record.first() && record.godina == 2025 && record.next() && record.godina == 2025);
}

TEST_F(VatForms, ButtonsOpenTheRowsOfTheirDocument)
{
    document.dok = "001", document.dokbr = 4, document.vd = "100", document.nalog = 15;
    addOfDocument<PDV510>({{"BRRAC", "ulaz"}});
    addOfDocument<PDV520>({{"BRRAC", "izlaz"}});
    addOfDocument<PDV710>({{"BRRAC", "robni"}});
    addRow<PDV710>(data, {{"BRRAC", "fin"}, {"DOK", "001"}, {"DOKBR", 4}});
    addRow<PDV710>(data, {{"BRRAC", "nalog"}, {"VD", "100"}, {"NALOG", 15}});
    const std::tuple<void (*)(Boxes&, Row&), const char*, const char*> cases[] = {
        {pdv510, "PDV", "ulaz"},    {pdv520, "PDV", "izlaz"}, {evpdv, "Ulaz", "ulaz"},   {evpdv, "Izlaz", "izlaz"},
        {pdv710, "POPDV", "robni"}, {pdv711, "POPDV", "fin"}, {pdv712, "POPDV", "nalog"}};
    for (const auto& [place, text, invoice] : cases) {
        Dialog form;
        form.box("Broj", document.brdok);
        place(form, document);
        QString seen;
        press(text), user.does([&] { seen = cellOnScreen("Racun"); }).types("<Esc><Esc>");
        form.exec();
        EXPECT_EQ(seen, invoice);
    }
}

TEST_F(VatForms, BudgetUsersAndInvoiceTypesArePicked)
{
    addRow<CRF110>(data, {{"JBKJS", "10520"}, {"NAZIV", "Opstina"}});
    addRow<CRF110>(data, {{"JBKJS", "80100"}, {"NAZIV", "Skola"}});
    Work<TIPOVI_RACUNA> types;
    addRow(types, {{"OK", "00"}, {"TIPRAC", "A"}});
    addRow(types, {{"TIPRAC", "R"}});
    CRF110 buyer;
    TIPOVI_RACUNA invoice;
    Dialog form;
    form.box("JBKJS", buyer.jbkjs, izbor::crf);
    form.box("Tip", invoice.tiprac, izbor::tippdv()).from(types);
    user.types("sko<Enter><Enter>A<Enter><Enter><PgDown>"); // A is another firm's
    form.exec();
    EXPECT_EQ(buyer.jbkjs + invoice.tiprac, "80100R");
}

TEST_F(VatForms, RowsAreNumberedWithinTheirPosition)
{
    addRow<PDV710>(data, {{"OBR_PERIOD", 3}, {"TABELA", "030"}, {"POZICIJA", "02"}, {"RBR", 7}});
    user.types("<Ins>" + toKind + "03000<PgDown>03002<Enter>100<Enter>1000<Enter>200<Enter>50<PgDown>");
    user.does([] { EXPECT_EQ(cellOnScreen("Ukupno"), "1,300.00"); });
    user.types("<Ins><PgDown><Ins><PgDown><Enter>" + toKind + "08105<PgDown><Ins><Esc><Esc>");
    openForm("browpdv710n", document);
    EXPECT_EQ(user.read, QStringList{"Ne mozete birati naslov prometa."});
    EXPECT_EQ(stored().mid(1), (QStringList{"3 030.02 #8 7/0 100", "3 030.02 #9 7/0 0", "3 081.05 #1 7/0 0"}));
}

TEST_F(VatForms, AJournalsNewRowKeepsTheLinksOfTheCurrentOne)
{
    addOfDocument<PDV710>({{"OBR_PERIOD", 3},
                           {"VD", "100"},
                           {"NALOG", 15},
                           {"PDV_ID", "03009"},
                           {"TABELA", "030"},
                           {"POZICIJA", "9"},
                           {"RBR", 1},
                           {"VREDNOST", 5},
                           {"DATDOK", QDate(2025, 3, 5)}});
    user.types("<Alt+N><PgDown><Ins>" + toKind + "<Down><PgDown><Up><Del>").says(0).types("<Esc><Esc>");
    openForm("pdv710_period");
    EXPECT_EQ(stored(), QStringList{"3 030.9 #2 7/15 0"});
}

TEST_F(VatForms, NothingIsCorrectedUnlessTheFirmAllowsIt)
{
    addOfDocument<PDV710>({{"VREDNOST", 5}});
    const QStringList before = stored();
    values().intsys.kor_pdv = false;
    user.types("<Ins><Enter><Del><Esc>");
    openForm("browpdv710n", document);
    EXPECT_EQ(user.read, QStringList(3, "Nije dozvoljeno!"));
    user.types("<Alt+P><PgDown><Esc><Esc>");
    openForm("browpdv710", document);
    EXPECT_EQ(stored(), before);
}

TEST_F(VatForms, ABoxOffersTheKindsOfItsTable)
{
    const std::tuple<bool, const char*, const char*> cases[] = {
        {false, "08105", "08105"},                     // of another table, but typed in full
        {false, "smanj<Down><Enter>", "03006"},        // the other one of this name is not listed
        {false, "03009<Enter><Down><Enter>", "03002"}, // no advance, and no title
        {true, "03002<Down><Enter>", "03009"}};
    for (const auto& [avans, keys, code] : cases) {
        PDV710 row;
        Dialog form;
        form.box("Promet", row.pdv_id, izbor::vpdv{"030", [avans] { return avans; }});
        form.box("Racun", row.brrac);
        user.types(QString(keys) + "<PgDown>");
        form.exec();
        EXPECT_EQ(QString(row.pdv_id), code) << keys;
    }
}

TEST_F(VatForms, ButtonsChangeTheRowOnlyWhenSomethingWasChosen)
{
    Work<ROB030> items;
    addRow(items, {{"PDV_ID", "03002"}, {"IKA", "X"}});
    Work<ROB030> osnovi; // it has their three fields
    for (const char* id : {"00001", "12001", "99001"})
        addRow(osnovi, {{"PDV_ID", id}, {"PDV_KAT", "O"}, {"PDV_OSNOV", QString("PDV-RS-") + id}});
    ROB030 edited;
    Dialog form;
    form.box("Sifra", edited.sifra);
    vpdika(form, items);
    vpdv(form, items, "030.081", false);
    vpdv2(form, edited.pdv_id, "030.081", false, true);
    vpdvosnovsvi(form, osnovi, edited);

    press("Nekretnine ?"), user.does([&] { EXPECT_TRUE(items.ika.isEmpty()); }), press("Nekretnine ?");
    press("PDV promet"), user.types("<Down><Enter>");
    press("PDV promet"), user.types("<Down><Esc>");
    press("Izbor PDV prometa"), user.types("<Enter>");
    press("Izbor oslobodjenja na osnovu Clana Zakona"), user.types("<Esc>");
    user.does([&] { EXPECT_EQ(edited.pdv_id + edited.pdv_osnov, "03006"); });
    press("Izbor oslobodjenja na osnovu Clana Zakona"), user.types("<Enter><Esc>");
    form.exec();
    items.reread();
    EXPECT_EQ(items.ika + " " + items.pdv_id, "PDV-RS-OBJ 03006");
    EXPECT_EQ(edited.pdv_id + edited.pdv_kat + edited.pdv_osnov, "99001OPDV-RS-99001");
}
