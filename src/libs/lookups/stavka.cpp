// A new command: its form and its number.
#include "stavka.h"
#include "izbor.h"
#include "libs/forms/edit_form.h"
#include "platform/tables/change.h"
#include <QWindow>

class EditStavke : public EditForm<STAVKE>
{
public:
    EditStavke()
    {
        setObjectName("edit_frmstavke");
        box("Naslov", row.naslov);
        box("Komanda", row.komanda);
        box("Tip", row.tip);
        box("Ugaseno kad", row.skipfor);
        box("Meni", row.meni);
        box("Slika", row.imeslike);
    }
};

StavkaBox::StavkaBox(Field& field, const Given& id_apl)
    : LookupBox(field, izbor::stavka(id_apl))
    , id_apl_(id_apl)
{
}

void StavkaBox::keyPressEvent(QKeyEvent* event)
{
    if (moze_novastavka_ && event->key() == Qt::Key_F5)
        novastavka();
    else
        LookupBox::keyPressEvent(event);
}

void StavkaBox::novastavka()
{
    STAVKE entered;
    if (!EditStavke().uredi(EditDialog::unos, window()->windowTitle() + " - UNOS", entered))
        return;
    Open<STAVKE> items(values().data);
    tables::Change change(items.path());
    const bool isFirst = !items.find(QString(id_apl_));
    items.leave();
    items.take(entered);
    items.id_apl = QString(id_apl_);
    if (isFirst)
        items.stavka = "0000000";
    else
        items.takeNextNumber(items.stavke, items.stavka);
    items.append();
    change.commit();

    selectAll();
    insert(items.stavka);
    form()->goOn();
}
