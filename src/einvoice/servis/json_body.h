// The body of a request, written as both services take it: {"invoiceId":7, "accepted":false}
#pragma once
#include <QByteArrayList>
#include <QVariant>

class JsonBody
{
public:
    enum Written { ifSet, always }; ///< a blank text, 0 and no date are not set; a flag always is

    /// A flag, a number, a text without the blanks around it, or a date. An invalid QVariant is never written.
    JsonBody& PisiProp(const QString& name, const QVariant& value, Written = ifSet);
    JsonBody& PisiProp(const QString& name, const JsonBody& object);
    JsonBody& PisiProp(const QString& name, const QList<JsonBody>& objects);
    JsonBody& PisiProp(const QString& name, const QStringList& texts);

    bool isEmpty() const { return members_.isEmpty(); }
    QByteArray bytes() const { return '{' + members_.join(", ") + '}'; } ///< UTF-8

private:
    JsonBody& add(const QString& name, const QByteArray& value);

    QByteArrayList members_;
};
