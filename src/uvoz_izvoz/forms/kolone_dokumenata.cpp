// A few lines for each table.
#include "kolone_dokumenata.h"
#include "kolone_brox.h"

namespace
{

class KoloneDokumenata : Kolone
{
public:
    KoloneDokumenata(Grid& grid, const Row& header, const Sifarnik& sifarnik)
        : Kolone(grid, header)
        , header_(header)
        , sifarnik_(sifarnik)
    {
    }

    int Rob020()
    {
        dispatched();
        KolonaDatum("DATFAK", "Datum fak.");
        KolonaVDNAL(joined("VD", "OSDOK"));
        KolonaNazivKOM(DajNazivPartnera("KOM"));
        KolonaTekst("DEVIZNA", "Dev?").centre();
        KolonaTekst("OSLOPOR", "PDV?").centre();
        invoiced();
        KolonaBroj("BRNIVEL", "Br.niv", "99999").blankZero();
        return 5;
    }

    int PF020()
    {
        dispatched();
        KolonaVDNAL(joined("VD", "OSDOK"));
        KolonaDatum("DATVAL", "Dat.uplate");
        KolonaNazivKOM(DajNazivPartnera("KOM"));
        invoiced();
        KolonaTekst("OZNPDV", "Korisnik PDV?");
        KolonaTekst("OSLOPOR", "Sa PDV?");
        KolonaCek("TURIZAM", "Tur?");
        return 5;
    }

    int Rob050()
    {
        dispatched();
        KolonaVDNAL(joined("VD", "NALOG"));
        KolonaTekst(joined("ORG1", "BRDOK1"), "Prijemnica");
        KolonaVrd("VPIZNOS", "Iznos otp.(bezPDV)");
        KolonaVrd("VPIZNOS1", "Iznos prij.(bezPDV)");
        KolonaVrd("RC", "Razlika u ceni");
        KolonaVrd(difference("POREZ1", "POREZ"), "Porez");
        return 5;
    }

    int Rob420()
    {
        dispatched();
        KolonaDatum("DATFAK", "Datum fak.");
        KolonaVDNAL(joined("VD", "NALOG"));
        KolonaNazivKOM(DajNazivPartnera("KOM"));
        KolonaCek("VIRMAN", "Virman ?");
        KolonaVrd("VRZ", "Iznos racuna");
        KolonaVrd("POPUST", "Popust");
        KolonaVrd("POREZ", "Porez");
        KolonaVrd("VTNG", "Vr.TNG");
        KolonaBroj("BRISECKA", "Br.FIS", "999999").blankZero();
        KolonaBroj("VAL", "Valuta(dana)").blankZero();
        return 4;
    }

    int Rob310()
    {
        KolonaBrdok("BRDOK");
        KolonaDatum("DATDOK", "Datum");
        KolonaTekst("TIPDOK", "F/O").centre();
        KolonaNazivKOM(DajNazivPartnera("KOM"));
        KolonaTekst("BRRAC", "Br.racuna");
        KolonaTekst("KOM", "Dob.");
        KolonaDatum("DATKOM", "Dat.racuna");
        KolonaTekst("OZNPDV_D", "DOB?").centre();
        KolonaTekst("SELJAK", "Seljak?").centre();
        KolonaVrd("VZT", "Zavisni troskovi");
        KolonaVrd("VVPC", "Vrednost bez PDV");
        KolonaVrd("VMPC", "Vrednost sa PDV");
        KolonaVrd("VPOREZ", "Vrednost PDV");
        return 5;
    }

    int Rob710() { return stockDocument("DATDOK", "Datum", "VRZ"); }
    int Rob610() { return stockDocument("DATPOP", "Dat.Pop.", "VRPOP"); }

    int MK510()
    {
        const int fixed = Rob710();
        KolonaTekst("ORG1", "Pogon");
        KolonaBroj("RN", "Broj RN", "99999").blankZero();
        return fixed;
    }

    int Sas610()
    {
        KolonaBrdok("BRDOK");
        KolonaDatum("DPP", "Datum");
        KolonaSifra("SIFRA");
        KolonaBroj("BRNORM", "Br.Norm", "99999");
        KolonaTekst("SR", "S/R");
        KolonaTekst("NACIN", "Nacin");
        KolonaTekst(nameOf("SIFRA", "ROB120", "NAZIV"), "Naziv");
        KolonaKol("KOLPL", "Kolicina");
        return 2;
    }

    int F200()
    {
        KolonaBroj("NALOG", "Broj", "999999");
        KolonaDatum("DATNAL", "Datum");
        amount("DUG", "Duguje");
        amount("POT", "Potrazuje");
        amount(difference("DUG", "POT"), "Saldo");
        KolonaTekst("NAPOMENA", "Napomena");
        return 2;
    }

    int PK500()
    {
        KolonaDatum("DATDOK", "Datum");
        KolonaTekst("OPIS", "Opis");
        amount(sum(tabelaDokumenata("PK500")->iznosi()), "Ukupan PAZAR");
        amount("GOTOVINA", "Gotovina");
        amount("CEKOVI", "Cekovi");
        amount("KARTICE", "Kartice");
        amount("VIRMANI", "Virmani");
        amount("IZNTAR1", "Iznos TAR1");
        amount("IZNTAR2", "Iznos TAR2");
        amount("IZNTAR0", "Iznos TAR0");
        return 2;
    }

    int PDV510()
    {
        KolonaBroj("RBR", "Rbr", "999999");
        KolonaTekst("KONTOTR", "Konto troska");
        KolonaTekst("BRRAC", "Racun");
        KolonaCek("KP", "KP?");
        KolonaTekst("MT", "MT");
        KolonaDatum("DATRAC", "Dat.rac.");
        KolonaTekst(DajNazivPartnera("SIFRA"), "Dobavljac");
        amount(sum(tabelaDokumenata("PDV510")->iznosi()), "Iznos racuna");
        return 2;
    }

private:
    void dispatched()
    {
        KolonaBrdok("BRDOK");
        KolonaDatum("DATDOK", "Datum otp.");
    }

    void invoiced()
    {
        KolonaVrd("SVEGA", "Svega");
        KolonaVrd("IZNOS", "Iznos");
        KolonaVrd("RABAT", "Rabat");
        KolonaVrd("POREZ", "PDV");
    }

    int stockDocument(const char* day, const QString& dayHeader, const char* value)
    {
        KolonaBrdok("BRDOK");
        KolonaDatum(day, dayHeader);
        KolonaVDNAL(joined("VD", "NALOG"));
        KolonaVrd(value, "Iznos");
        return 2;
    }

    void amount(const Izvor& source, const QString& header)
    {
        KolonaBroj(source, header, "99,999,999,999.99").blankZero();
    }

    Izvor DajNazivPartnera(const char* code) const { return nameOf(code, "F110", "NAZIV1"); }

    Izvor nameOf(const char* codeField, const char* table, const char* nameField) const
    {
        return {[=, &header = header_, list = sifarnik_(table)] {
            const QString code = textIn(header, codeField);
            const bool isKnown = list && !code.isEmpty() && list->find(textIn(header, "OK"), code);
            return isKnown ? textIn(*list, nameField) : QString();
        }};
    }

    const Row& header_;
    const Sifarnik& sifarnik_;
};

} // namespace

int PostaviKolone(Grid& grid, const TabelaDokumenata& documents, const Row& header, const Sifarnik& sifarnik)
{
    using K = KoloneDokumenata;
    static const std::map<QByteArray, int (K::*)()> byTable{
        {"ROB020", &K::Rob020}, {"PF020", &K::PF020},   {"ROB050", &K::Rob050}, {"ROB420", &K::Rob420},
        {"ROB310", &K::Rob310}, {"ROB710", &K::Rob710}, {"ROB630", &K::Rob710}, {"ROB610", &K::Rob610},
        {"MK510", &K::MK510},   {"SAS610", &K::Sas610}, {"F200", &K::F200},     {"PK500", &K::PK500},
        {"PDV510", &K::PDV510}};
    K columns(grid, header, sifarnik);
    return (columns.*byTable.at(documents.name))();
}
