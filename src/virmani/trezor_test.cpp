// The treasury's two batches.
#include "testing/rows.h"
#include "trezor.h"

struct Treasury : testing::Test {
    Treasury()
    {
        fill(budzet, "znalog=15 rbrzadan=1 zjbkjs=12345 zdatplac=2014-04-08 zdatobaveze=2014-03-31");
        budzet.today = QDate(2014, 4, 7);
    }
    void addOrder(const QString& values)
    {
        auto order = orders.newRow();
        budzet.classify(orders);
        fill(orders, "status=1 " + values);
    }
    static QByteArray batch(const char* version, const char* amount, const char* rest)
    {
        return QString(R"(<?xml version="1.0" encoding="utf-8"?>
<BATCH>
<VERSION>%1</VERSION>
<NAME>Škola &amp; vrtić</NAME>
<BATCH_ID>000015</BATCH_ID>
<ORG_CODE>12345</ORG_CODE>
<DUE_DATE>2014-04-08</DUE_DATE>
<CURRENCY>RSD</CURRENCY>
<BATCH_AMOUNT>%2</BATCH_AMOUNT>%3</BATCH>
)")
            .arg(version, amount, rest)
            .replace("\n", "\r\n")
            .toUtf8();
    }

    Budzet budzet;
    Nalozi orders;
    Work<BE_KOM> bookings;
};

TEST_F(Treasury, PaymentsCountAllOrdersAndListThoseThatPay)
{
    addOrder("iznos=-1");
    addOrder("iznos=10.5 primalac1=Đura tr2=160-123-74 sifpl=240 model2=97 pbr2=A model1=11 pbr1=B svrha1=Zarada "
             "konto1=231111");
    const PaketTrezora made = XML_BE_PAY(orders, budzet, "Škola & vrtić ");
    EXPECT_EQ(made.name, "12345_BE_PAY_20140407_000015_01.xml");
    EXPECT_EQ(made.zbirStavki, 10.5);
    EXPECT_EQ(made.bytes, batch("1.0prpay", "9.50", R"(
<COUNT_TRN>2</COUNT_TRN>
<PAYMENTS>
<PAYMENT>
<PAY_EXTERNAL_ID>000015000001</PAY_EXTERNAL_ID><!--Externa sifra-->
<AMOUNT>10.50</AMOUNT><!--Iznos-->
<PAYEE>
<PAYEE_NAME>Đura</PAYEE_NAME><!--Naziv platioca-->
<ACCOUNT_NUMBER>16012374</ACCOUNT_NUMBER>
</PAYEE>
<PAYMENT_CODE>240</PAYMENT_CODE>
<MOD_REF_CREDIT_NUMBER>97</MOD_REF_CREDIT_NUMBER>
<REF_CREDIT_NUMBER>A</REF_CREDIT_NUMBER>
<MOD_REF_DEBIT_NUMBER>11</MOD_REF_DEBIT_NUMBER>
<REF_DEBIT_NUMBER>B</REF_DEBIT_NUMBER>
<PURPOSE>Zarada</PURPOSE>
<LIABILITIES>
<LIABILITY>
<LIABILITY_CODE>231111</LIABILITY_CODE>
<LIABILITY_AMOUNT>10.50</LIABILITY_AMOUNT>
</LIABILITY>
</LIABILITIES>
</PAYMENT>

</PAYMENTS>
)"));
}

TEST_F(Treasury, CommitmentsBookEachPairOfAccountsOnBothSides)
{
    addOrder("iznos=1 konto=411111 konto1=231111");
    addOrder("iznos=2.5 konto=411111 konto1=231111");
    EXPECT_EQ(XML_BE_COM(orders, budzet, "Škola & vrtić", bookings).bytes, batch("1.0prcom", "3.50", R"(
<COM>
<COM_EXTERNAL_ID>000015</COM_EXTERNAL_ID>
<DOCUMENT>
<DOC_NUMBER>000015</DOC_NUMBER>
<DOC_TYPE>99</DOC_TYPE>
<DOC_SUBTYPE>Obracun zarade</DOC_SUBTYPE>
<DOC_FINAL>1</DOC_FINAL>
<DOC_REGISTRATION_DATE>2014-03-31</DOC_REGISTRATION_DATE>
<DOC_ISSUER></DOC_ISSUER>
<DOC_DUE_DATE>2014-04-08</DOC_DUE_DATE>
<DOC_AMOUNT>3.50</DOC_AMOUNT>
<DOC_CURRENCY>RSD</DOC_CURRENCY>
<DOC_DESCRIPTION></DOC_DESCRIPTION>
</DOCUMENT>
<DESCRIPTION></DESCRIPTION>
<LINES_EXPENDITURE>
<LINE_EXPENDITURE>
<CL_EXTERNAL_ID>1</CL_EXTERNAL_ID>
<ECONOMIC_CODE>411111</ECONOMIC_CODE>
<SUB_ECONOMIC_CODE>  </SUB_ECONOMIC_CODE>
<FUNCTION_CODE>820</FUNCTION_CODE>
<SOURCE_CODE>01</SOURCE_CODE>
<SUB_SOURCE_CODE>  </SUB_SOURCE_CODE>
<PROGRAM_CODE>1202</PROGRAM_CODE>
<PROJECT_CODE>0010</PROJECT_CODE>
<AMOUNT>3.50</AMOUNT>
</LINE_EXPENDITURE>
</LINES_EXPENDITURE>
<LINES_LIABILITY>
<LINE_LIABILITY>
<CL_EXTERNAL_ID>2</CL_EXTERNAL_ID>
<ECONOMIC_CODE>231111</ECONOMIC_CODE>
<SUB_ECONOMIC_CODE>  </SUB_ECONOMIC_CODE>
<FUNCTION_CODE>820</FUNCTION_CODE>
<SOURCE_CODE>01</SOURCE_CODE>
<SUB_SOURCE_CODE>  </SUB_SOURCE_CODE>
<PROGRAM_CODE>1202</PROGRAM_CODE>
<PROJECT_CODE>0010</PROJECT_CODE>
<AMOUNT>3.50</AMOUNT>
<CR_DB>C</CR_DB>
</LINE_LIABILITY>
</LINES_LIABILITY>
</COM>
)"));
}

TEST_F(Treasury, BookingsComeInTheOrderOfTheirAccounts)
{
    for (const char* order : {"iznos=4 konto=412111 konto1=234111", "iznos=3 konto=411111 konto1=231211",
                              "iznos=0 konto=411111 konto1=231311", "iznos=2 konto=411111 konto1=231111"})
        addOrder(order);
    EXPECT_EQ(XML_BE_COM(orders, budzet, "", bookings).zbirStavki, 9);
    QStringList booked;
    for (auto& line : bookings.rows())
        booked
            << QString("%1 %2 %3").arg(line.rbr.toInt()).arg(QString(line.kontodp)).arg(line.duguje - line.potrazuje);
    EXPECT_EQ(booked.join(", "), "1 411111 2, 2 411111 3, 3 412111 4, 4 231111 -2, 5 231211 -3, 6 234111 -4");
}
