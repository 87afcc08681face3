// "Prethodno doradi": the user corrects or removes the rows of a form before it is printed and filed.
#pragma once
#include "libs/forms/list_form.h"
#include <QPushButton>

inline QString captionInDorada(const QString& field)
{
    static const QHash<QString, QString> captions{{"JMBG", "JMBG"},
                                                  {"DOP_PIO", "Dop. PIO"},
                                                  {"DOP_ZDR", "Dop. zdravstvo"},
                                                  {"DOP_NEZ", "Dop. nezaposlenost"},
                                                  {"SECTOR", "Sektor"},
                                                  {"DOP1", "Upl.dop.PIO"},
                                                  {"MM1", "Meseci"},
                                                  {"DD1", "Dana"},
                                                  {"DATDOSO", "Dat.dolaska"},
                                                  {"DATOTISO", "Dat.odlaska"},
                                                  {"RADNOMESTO", "Radno mesto"},
                                                  {"TIPBENE", "SifBen"},
                                                  {"IZNOSBENE", "Upl.dop.bene"},
                                                  {"MFROL", "Rolna"},
                                                  {"MFPOZ", "Pozicija"}};
    return captions.value(field, field.left(1) + field.mid(1).toLower());
}

template <class Type> class EditDorada : public EditForm<Type>
{
public:
    explicit EditDorada(const QStringList& fields)
    {
        for (const QString& name : fields) {
            if (name == fields[(fields.size() + 1) / 2])
                this->column();
            this->box(captionInDorada(name), *this->row.field(name));
        }
    }
};

/// Shows these fields of the rows, in the order that the caller's table has. `exec` comes back when he is done.
template <class Type> class Dorada : public ListForm<Work<Type>>
{
public:
    Dorada(const QString& form, const Work<Type>& rows, const QStringList& fields)
        : ListForm<Work<Type>>("DORADA - " + form, rows)
        , fields_(fields)
    {
        this->setObjectName("dorada_" + rows.path().section('/', -1).section('.', 0, 0).toLower());
        if (rows.order().name().isEmpty())
            this->table.setOrderOfEntry();
        for (const QString& name : fields)
            this->column(*this->table.field(name), captionInDorada(name));
        this->template editedBy<EditDorada<Type>>(fields_);
        this->cmdNovi->hide();
        this->cmdKraj->setText("Nastavi");
    }

private:
    void novislog(bool) override {}

    const QStringList fields_;
};
