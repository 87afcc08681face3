// The box for a payment code.
#pragma once
#include "lookup.h"
#include "schema/maticni.h"

/// A box for a payment code: an income type, a relief and a mark of enhanced service, such as 101 00 0. Only some of
/// their combinations are allowed, and these not for every firm, recipient and place. Of a code that is incomplete or
/// not allowed, the user picks the parts that are missing or wrong one after the other.
class SifplacBox : public PickBox
{
public:
    struct Allowed {
        Given katalog;
        Given vprim; ///< kind of recipient
        QString nivo;
    };
    SifplacBox(Field&, const Allowed&);

    QString name() const override;
    int nameLength() const override { return 46; }
    void load() override;
    const KAD610* operator->() const { return &kad610; }

    // They stand on the rows of the code and of its parts.
    Open<KAD610> kad610;
    Open<KAD620> kad620;
    Open<KAD630> kad630;
    Open<KAD640> kad640;

protected:
    bool accepts() override;
    std::optional<QString> choose(const QString& typed) override;

private:
    struct Part;
    bool choosePart(const Part&, QString& code);
    bool isForBoth() const;

    Allowed allowed_;
};

namespace izbor
{

/// The payment codes of a catalogue that a recipient of this kind may get. `nivo` is "1" where the code stands for a
/// worker as a whole, "2" on a line of earnings, and "12" where it may be either:
///
///     box("Sifra placanja", row.sifplac, izbor::sifplac(row.katalog, row.vprim, "1"));
struct sifplac : SifplacBox::Allowed {
    sifplac(const Given& katalog, const Given& vprim, const QString& nivo)
        : Allowed{katalog, vprim, nivo}
    {
    }
    SifplacBox* box(Field& field) const { return new SifplacBox(field, *this); }
};

// One part of such a code alone: any that the catalogue has.
Lookup<KAD620> ovp(const Given& katalog);
Lookup<KAD630> ola(const Given& katalog);
Lookup<KAD640> ben(const Given& katalog);

} // namespace izbor
