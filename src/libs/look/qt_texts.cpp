// The Serbian words for Qt's own windows.
#include "qt_texts.h"
#include <QCoreApplication>
#include <QHash>
#include <QTranslator>

namespace
{

/// By what Qt says, without the mark of the letter that it underlines.
const QHash<QString, const char*> texts{
    // the menu of a text box
    {"Undo", "&Opozovi"},
    {"Redo", "&Ponovi"},
    {"Cut", "&Iseci"},
    {"Copy", "&Kopiraj"},
    {"Paste", "&Nalepi"},
    {"Delete", "Brisi"},
    {"Select All", "Izaberi &sve"},

    // buttons
    {"Cancel", "Prekid"},
    {"Open", "Otvori"},
    {"Save", "Sacuvaj"},
    {"Choose", "Izaberi"},
    {"Yes", "&Da"},
    {"No", "&Ne"},

    // files
    {"Look in:", "Folder:"},
    {"Directory:", "Folder:"},
    {"File name:", "&Ime fajla:"},
    {"Files of type:", "Vrsta fajla:"},
    {"All Files (*)", "Svi fajlovi (*)"},
    {"Directories", "Folderi"},
    {"Back", "Nazad"},
    {"Forward", "Napred"},
    {"Parent Directory", "Folder iznad"},
    {"Create New Folder", "Novi folder"},
    {"New Folder", "Novi folder"},
    {"List View", "Spisak"},
    {"Detail View", "Detalji"},
    {"Rename", "&Preimenuj"},
    {"Show hidden files", "Prikazi &skrivene fajlove"},
    {"Computer", "Racunar"},
    {"Drive", "Disk"},
    {"Name", "Ime"},
    {"Size", "Velicina"},
    {"Type", "Vrsta"},
    {"Date Modified", "Datum izmene"},
    {"%1 already exists.\nDo you want to replace it?", "%1 vec postoji.\nZelite li da ga zamenite?"},
    {"%1 already exists.\nDo you want to overwrite it?", "%1 vec postoji.\nZelite li da ga zamenite?"},
    {"%1\nFile not found.\nPlease verify the correct file name was given.",
     "%1\nNema tog fajla.\nProverite da li ste dobro uneli ime."},
    {"%1\nDirectory not found.\nPlease verify the correct directory name was given.",
     "%1\nNema tog foldera.\nProverite da li ste dobro uneli ime."},
    {"%1 is a directory.\nPlease choose a different file name.", "%1 je folder.\nIzaberite drugo ime fajla."},
    {"File %1 is not writable.\nPlease choose a different file name.",
     "U fajl %1 ne moze da se pise.\nIzaberite drugo ime fajla."},
    {"Are you sure you want to delete '%1'?", "Zelite li da obrisete '%1'?"},

    // printing
    {"Print", "Stampaj"},
    {"Options >>", "&Opcije >>"},
    {"Options <<", "&Opcije <<"},
    {"Options", "Opcije"},
    {"Printer", "Stampac"},
    {"Name:", "&Naziv:"},
    {"Properties", "Pode&savanja"},
    {"Printer Properties", "Podesavanja stampaca"},
    {"Location:", "Mesto:"},
    {"Type:", "Vrsta:"},
    {"Output file:", "&Fajl:"},
    {"Print to File (PDF)", "U fajl (PDF)"},
    {"Local file", "Fajl na racunaru"},
    {"Write PDF file", "PDF fajl"},
    {"Copies", "Kopije"},
    {"Copies:", "Kopija:"},
    {"Print range", "Sta se stampa"},
    {"Print all", "Sve"},
    {"Pages from", "Strane od"},
    {"to", "do"},
    {"Pages", "Strane"},
    {"Page Set:", "Koje strane:"},
    {"All Pages", "Sve"},
    {"Odd Pages", "Neparne"},
    {"Even Pages", "Parne"},
    {"Output Settings", "Kopije"},
    {"Collate", "Slozi po kopijama"},
    {"Reverse", "Od poslednje strane"},
    {"Double Sided Printing", "Obostrano stampanje"},
    {"Off", "Ne"},
    {"Long side binding", "Po duzoj strani"},
    {"Short side binding", "Po kracoj strani"},
    {"Color Mode", "Boje"},
    {"Color", "U boji"},
    {"Grayscale", "Crno-belo"},
    {"Page", "Strana"},
    {"Paper", "Papir"},
    {"Page size:", "Velicina:"},
    {"Width:", "Sirina:"},
    {"Height:", "Visina:"},
    {"Paper source:", "Fioka:"},
    {"Orientation", "Polozaj"},
    {"Portrait", "Uspravno"},
    {"Landscape", "Polozeno"},
    {"Margins", "Margine"},
    {"Pages per sheet:", "Strana na listu:"},
    {"Advanced", "Ostalo"},
};

class Texts : public QTranslator
{
public:
    bool isEmpty() const override { return false; }
    QString translate(const char*, const char* text, const char*, int) const override
    {
        return texts.value(QString::fromUtf8(text).remove('&'));
    }
};

} // namespace

void translateQt()
{
    static Texts texts;
    QCoreApplication::installTranslator(&texts);
}
