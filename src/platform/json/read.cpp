// nlohmann's parser tells what it meets, and the values are built from that: so a number keeps the digits that it was
// written with, and the limits hold before the memory is taken.
#include "json.h"
#include <nlohmann/json.hpp>
#include <utility>
#include <vector>

namespace json
{

class Reader final : public nlohmann::json::json_sax_t
{
public:
    explicit Reader(qint64 mostValues)
        : valuesLeft_(mostValues)
    {
    }

    Value result() const { return open_.front().inner_.front(); }
    size_t faultAt() const { return faultAt_; }

    bool null() override { return put(nullptr); }
    bool boolean(bool flag) override { return put(flag); }
    bool number_integer(number_integer_t whole) override { return put(whole); }
    bool number_unsigned(number_unsigned_t whole) override { return put(whole); }
    bool number_float(number_float_t, const string_t& written) override
    {
        // The parser has put the decimal mark of the computer's locale in place of the point.
        return put({Kind::number, QString::fromStdString(written).replace(u',', u'.')});
    }
    bool string(string_t& text) override { return put(QString::fromStdString(text)); }
    bool binary(binary_t&) override { return false; }
    bool key(string_t& name) override
    {
        name_ = QString::fromStdString(name);
        return true;
    }
    bool start_object(size_t) override { return enter(object()); }
    bool start_array(size_t) override { return enter(array()); }
    bool end_object() override { return leave(); }
    bool end_array() override { return leave(); }
    bool parse_error(size_t position, const std::string&, const nlohmann::json::exception&) override
    {
        faultAt_ = position;
        return false;
    }

private:
    static constexpr size_t deepest = 100;

    bool put(Value value)
    {
        if (--valuesLeft_ < 0)
            throw ErrorForUser(QStringLiteral("JSON dokument ima previse podataka"));
        value.name_ = std::exchange(name_, {});
        open_.back().inner_ += std::move(value);
        return true;
    }

    bool enter(Value value)
    {
        if (open_.size() > deepest)
            throw ErrorForUser(QStringLiteral("JSON dokument ima previse nivoa"));
        value.name_ = std::exchange(name_, {});
        open_.push_back(std::move(value));
        return true;
    }

    bool leave()
    {
        Value whole = std::move(open_.back());
        open_.pop_back();
        name_ = whole.name_;
        return put(std::move(whole));
    }

    std::vector<Value> open_{array()}; ///< the first stands for the document
    QString name_;                     ///< of the value that comes next
    qint64 valuesLeft_;
    size_t faultAt_ = 0;
};

Value read(const QByteArray& bytes, qint64 mostBytes)
{
    if (bytes.size() > mostBytes)
        throw ErrorForUser(QStringLiteral("JSON dokument je prevelik"));
    Reader reader(mostBytes / 16);
    const bool isRead = nlohmann::json::sax_parse(bytes.begin(), bytes.end(), &reader);
    if (isRead && !bytes.contains('\0')) // at which the parser would stop, content with what came before
        return reader.result();

    const QString begin = QString::fromUtf8(bytes.left(60)).simplified();
    if (begin.isEmpty())
        throw ErrorForUser(QStringLiteral("JSON dokument je prazan"));
    const qint64 position = isRead ? bytes.indexOf('\0') + 1 : qint64(reader.faultAt());
    throw ErrorForUser(
        QStringLiteral("JSON dokument nije ispravan (znak %1). Pocinje sa: %2").arg(position).arg(begin));
}

} // namespace json
