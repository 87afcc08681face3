// The dialog of a send, the same for both services.
#include "mer_slanje.h"
#include "einvoice/servis/izlazni_dokumenti.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "platform/os/files.h"
#include "platform/text/dates.h"
#include "probni_servis.h"
#include <QFileInfo>
#include <QPushButton>

namespace
{

class SlanjeERacuna : public Dialog
{
public:
    SlanjeERacuna(const ErnDok& dok, ErnKanal kanal, const QString& tipKjs, const ErnOpcije& opcije, bool saljicrf)
        : Dialog("Slanje eRacuna")
    {
        setObjectName("mer_slanje");
        pdf_ = opcije.pdfracun;
        prilozi_ = opcije.dodprilozi.split('|', Qt::SkipEmptyParts);
        izbor.pdf_racun_off = opcije.pdfracunoff;
        izbor.salji_crf = saljicrf;

        upozoriNaProbniServis(*this, kanal);
        if (dok.datumfak() != QDate::currentDate())
            heading("Datum izdavanja je " + dateText(dok.datumfak()) + ", a ne danasnji: servis moze da odbije eRacun");
        display([&] { return dok.brojracuna(); }, 28, nazivVrsteZaSlanje(dok.vrsta.vp));
        beside().display(dok.zaglavlje.datdok, "Datum");
        display([&] { return dok.partner.sifra + "  " + dok.partner.naziv1; }, 60, "Kupac");
        display(dok.partner.pib, "PIB");
        if (!dok.partner.jbkjs.isBlank()) {
            beside().display(dok.partner.jbkjs, "JBKJS");
            beside().display([tipKjs] { return tipKjs; }, 3, "Tip KJS");
            tick("Posalji u Centralni registar faktura (CRF)", izbor.salji_crf);
        }
        heading("Prilozi");
        display([this] { return pdf_; }, 60, "PDF racuna");
        display([this] { return namesOfAttachments(); }, 60, "Ostali prilozi");
        lastControl_ = &tick("Salji bez PDF racuna", izbor.pdf_racun_off);

        button("PDF &racuna", "folder", [this] { choosePdf(); });
        button("&Dodaj prilog", "novo", [this] { addAttachment(); });
        button("&Ukloni priloge", "brisi", [this] { prilozi_.clear(); });
        cmdSacuvaj->setText("Posalji");
    }

    void give(ErnOpcije& opcije, bool& saljicrf) const
    {
        opcije.pdfracun = pdf_;
        opcije.pdfracunoff = izbor.pdf_racun_off;
        opcije.dodprilozi = prilozi_.join('|');
        saljicrf = izbor.salji_crf;
    }

private:
    QString namesOfAttachments() const
    {
        QStringList names;
        for (const QString& path : prilozi_)
            names += QFileInfo(path).fileName();
        return names.join(", ");
    }

    void choosePdf()
    {
        if (const QString path = fileToOpen("PDF racuna", "pdf", pdf_); !path.isEmpty()) {
            pdf_ = path;
            izbor.pdf_racun_off = false;
        }
    }

    void addAttachment()
    {
        QStringList patterns;
        for (const QString& type : vrstePriloga())
            patterns += "*." + type.toLower() + " *." + type;
        const QString path = fileToOpen("Prilog", "Prilozi (" + patterns.join(' ') + ')');
        if (!path.isEmpty() && !prilozi_.contains(path))
            prilozi_ += path;
    }

    /// A send cannot be taken back, so an ENTER too many only leads to its button.
    bool focusNextPrevChild(bool next) override
    {
        if (!next || focusWidget() != lastControl_)
            return Dialog::focusNextPrevChild(next);
        cmdSacuvaj->setFocus();
        return true;
    }

    bool proveraunosa() override
    {
        return mustIn(izbor.pdf_racun_off, izbor.pdf_racun_off || FileSize(pdf_) > 0,
                      "Izaberite PDF racuna, ili oznacite da se salje bez njega.");
    }

    struct : Row {
        YesNo pdf_racun_off{this, "PDF_OFF"};
        YesNo salji_crf{this, "SALJI_CRF"};
    } izbor;
    const QWidget* lastControl_;
    QString pdf_;
    QStringList prilozi_;
};

} // namespace

bool IzaberiPriloge(const ErnDok& dok, ErnKanal kanal, const QString& tipKjs, bool pitaj, ErnOpcije& opcije,
                    bool& saljicrf)
{
    if (!pitaj && (opcije.pdfracunoff || FileSize(opcije.pdfracun) > 0))
        return true;
    SlanjeERacuna dialog(dok, kanal, tipKjs, opcije, saljicrf);
    if (!dialog.exec())
        return false;
    dialog.give(opcije, saljicrf);
    return true;
}
