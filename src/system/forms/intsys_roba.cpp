// The pages of the program parameters that are about goods and invoices.
#include "intsys.h"
#include "libs/dialogs/door.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"

void ParametriPrograma::opstiPodaci()
{
    sheet("Opsti podaci");
    group("Razna podesavanja");
    box("Signaliziraj ako je marza  veca od (%)", row.gornjarc).digits();
    box("Broj redova na po strani u KEPU knjizi :", row.redpostr)
        .digits()
        .length(2)
        .check([this] { return row.redpostr >= 44 && row.redpostr <= 80; }, "Od 44 do 80");
    remark("(44-80)");
    box("Za koliko poslednjih dana prodaje racunati\nprosecnu prodaju za obracun minimalnih zaliha", row.zsignzal)
        .digits();
    group();
    tick("Dozvoljeno prodaja robe koje nema na lageru?", row.mozeminus);
    tick("Dozvoljen izbor robe koje nema na lageru?", row.izborminus);
    tick("Birati grupe i podgrupe za nove artikle?", row.lizborgr);
    tick("Birati samo grupe za nove artikle?", row.lgr_only);
    tick("Stampanje \"zebre\" na izvestajima?", row.mozezebra);
    tick("Ukljuci razmenu podataka", row.xmlrazmena);
    tick("Automatsko pretvaranje sifre artikla u EAN-8", row.autoean8);
    group("Biranje sifre");
    tick("Pri izboru sifre sortiraj po nazivu", row.sortnaziv);
    tick("Pri izboru sifre artikla koristi samo artikle sa stanjem?", row.artplus);
    tick("Dodaj vodece nule u polje sifra", row.lvodnule);
    group("Rezervacija robe");
    tick("Iskljuci rezervaciju robe", row.lrezerva);
    tick("Profaktura rezervise robu", row.prof_rez);
    tick("Narudzbenica rezervise robu", row.nar_rez);

    nextColumn();
    group("Automatska dodela sifara");
    const std::vector<Option> dodela{{1, "Prvi najveci"}, {2, "Prvi slobodan"}};
    options("Osnovnih sredstava", row.os_auto, dodela);
    options("Poslovnih partnera", row.pp_auto, dodela);
    options("Artikala", row.art_auto, dodela);
    group("Zatvaranje racuna");
    tick("U racun ukljuci radnu jedinicu", row.l_ios_rj);
    tick("Iskljuci  zatvorene racune", row.l_ios_nul);
    group("Nivelacije");
    boxOfOneOf("Nivelacija samo prodate kolicine ? (D/N):", row.prodkol, {"D", "N"},
               "Mozete uneti D za da ili N za ne!");
    boxOfOneOf("Promena cena (P-posl.ulaz   N-na visu cenu) :", row.tipniv, {"P", "N"},
               "Mozete uneti P za poslednju ii N za visu cenu!");
    group("Prijemnice/Kalkulacije");
    choice("Nacin kalk. int.pren", row.ztip_kip,
           {{"M", "M.Marza"}, {"S", "S.Slobodno formiranje"}, {"T", "T.Trenutne cene"}, {"C", "C.Prema cenovniku"}})
        .needed();
    choice("Nacin kalkulacije", row.ztip_kalk,
           {{"S", "S.Slobodno formiranje cena"},
            {"T", "T.Trenutne cene"},
            {"R", "R.Rabatni sistem"},
            {"M", "M.Marza (-Rabat + Marza)"}})
        .needed();
    group();
    tick("Preuzmi poslednu fakturnu cenu i rabat", row.posl_cena);
    tick("Unos broja dana", row.lbrdana);
    group("Proizvodni radni nalozi");
    options("Provera stanja materijala na datum", row.rn_stanje, {{1, "Izrade"}, {2, "Dokumenta"}});
}

void ParametriPrograma::racuni()
{
    sheet("Racuni");
    group();
    box("Broj decimala cene na racunu (2,3,4)", row.ndec).digits().check([this] {
        return must(row.ndec >= 2 && row.ndec <= 4, "Mozete uneti 2,3 ili 4!");
    });
    options("Oblik racuna", row.tipfakture, plainOptions({"A", "B", "C", "D", "E", "F"}));
    options("Oblik deviznog racuna", row.tipdevfak, plainOptions({"A", "B", "C"}));
    options("Na zaglavlju racuna stampaj", row.fak_title,
            {{1, "Samo naziv firme"}, {2, "Naziv firme + LOGO"}, {3, "Samo LOGO"}, {4, "Prazno zaglavlje"}});
    choice("Duzina za skraceni naziv artikla :", row.fp_duznaz, plainOptions({"32", "20", "18", "36"})).needed();
    group("Prodaja");
    tick("Ukljuci sifru artikla u skrceni naziv", row.fp_sifnaz);
    tick("Provera stanja u ostalim magacinima?", row.lsumlager);
    tick("Valuta placanja na nivou racuna?", row.lvaluta);
    tick("Kontrola kupca na kreditnu sposobnost?", row.lkredit);
    tick("Automatska kontrola kupca u NBS?", row.lnbs);
    tick("Pracenje racuna po prodavcima?", row.lprodavac);
    tick("Zabrana prodaje bez cene u cenovniku?", row.pocenovn);
    tick("Zabrana prodaje sa cenom=0 ", row.zcenanula);
    tick("Akcijski rabat se ne sabira sa redovnim", row.akc_rab);

    nextColumn();
    group("Stampa");
    tick("Stampaj tezinu robe ?", row.ltezina);
    tick("Stampaj zapreminu robe ?", row.lzapremina);
    tick("Stampaj potpis direktora?", row.potpisdir);
    tick("Stampaj pecat ?", row.printpecat);
    tick("Stampaj datum i vreme stampe na dnu racuna?", row.printdatum);
    tick("Stampaj  (*)  na fakturi za negativne zalihe ?", row.lzvezda);
    tick("Stampaj  \"racun primio\" ?", row.racunprim);
    tick("Stampaj kataloski broj?", row.zstampajkb);
    tick("Stampaj  iznos prethodnog duga?", row.zstampdug);
    tick("Stampaj QR kod na racunu", row.qr_racun);
    tick("Stampaj stavke sortirane po nazivu", row.psortnaziv);
    tick("Stampaj barkod sa brojem otpremnice", row.barkod_otp);
    tick("Valutna klauzula na racunu?", row.valklauz);
    tick("Iskljuci poziv na broj", row.pnb_racun);
    group("Broj racuna");
    tick("Radna jedinica deo broja racuna?", row.rj_deorac);
    tick("Godina deo broja  svih racuna ", row.god_deorac);
    tick("Godina deo broja racuna samo za budzetske kupce", row.god_jbkjs);
}

static void prilagodiWindows()
{
    const QString file = "external\\TLS_enable.reg";
    if (must(FileSize(file) >= 0, "Ne postoji fajl " + file))
        hlink(file);
}

void ParametriPrograma::eFakture()
{
    sheet("eFakture");
    group("Kanal za slanje eRacuna");
    options("", row.kanal_erac,
            {{1, "Iskljuceno slanje eRacuna"}, {2, "Servis Mnistarstva finansija RS (SEF)"}, {3, "Servis Moj-eRacun"}});
    group("Slanje");
    tick("Pri formiranju racuna upisi broj otpremnice", row.ernpisiotp);
    tick("Iskljuci upozorenje da se provere podaci poslati SEF-u?", row.ernsefoff);
    tick("Iskljuci slanje PDF racuna kao prilog", row.ernpdfoff);
    tick("Uz e-racun salji sve TR firme (stand. se salje samo jedan)", row.ern_svi_tr);
    group("Period za automatsko preuzimanje dokumenata sa SEF-a (racuna se unazad od tekuceg datuma)");
    options("", row.ernperiod, {{1, "Tri meseca"}, {2, "Mesec dana"}, {3, "Nedelju dana"}});
    group("Napomene");
    put("", new QLabel("a)   Izbor kanala se radi na nivou knjigovodstva"));
    put("", new QLabel("b)   Program ne pravi PDF racuna: dodajte ga kao prilog kad saljete racun"));
    put("", new QLabel("c)   Iinstalira se SAMO na racunarima koji rade pod Windows 7 ili 8"));
    action("Prilagodjavanje &Windows-a", "Prilagodjavanje Windows 7 za slanje eFaktura", prilagodiWindows);
}

void ParametriPrograma::decimale()
{
    const auto decimals = [this](const QString& label, Number& number, int leastTyped = 1) {
        spinner(label, number, leastTyped, 4);
        remark("( 0 - 4 )");
    };
    sheet("Decimale");
    group();
    decimals("Broj decimala za unos cene", row.ndeccena);
    decimals("Broj decimala za unos kolicine", row.ndeckol);
    decimals("Broj decimala za prikaz vrednosti", row.ndecvrd);
    decimals("Zaokruzi cene i vrednosti u materijalima", row.ndeccenamt, 2);
    decimals("Zaokruzi MP cenu na broj  decimala", row.ndeccenamp);
}
