// Who does a step holds the lock of the application's row, so a flag Z_n without that lock is a dead workstation's.
#include "one_off_steps.h"
#include "schema/einvoice.h"
#include "schema/rob.h"
#include "schema/system.h"

bool runOneOffSteps(const Folder& data, const QString& id, const std::vector<OneOffStep>& steps,
                    const std::function<void(const OneOffStep&, const std::function<void()>&)>& run)
{
    Open<SYS100> application(data);
    if (!application.find(id))
        return true;
    for (const OneOffStep& step : steps) {
        Field& isDone = *application.field("S_" + QString::number(step.number));
        Field& isUnderWay = *application.field("Z_" + QString::number(step.number));
        if (isDone.isBlank() && !application.lock())
            return false;
        if (!isDone.isBlank())
            continue;
        isUnderWay.set(true);
        application.store();
        run(step, [&] {
            tables::Change change(application.path());
            step.work(data);
            isDone.set(true);
            isUnderWay.clear();
            application.store();
            change.commit();
        });
    }
    return true;
}

void _init1(const Folder& data)
{
    Open<ROB050> header(data);
    Open<ROB060> items(data);
    for (auto& item : items.rows())
        if (header.find(item.ok, item.org, item.vp, item.brdok)) {
            item.status = header.status;
            item.store();
        }
}

// --- tariffs ------------------------------------------------------------------------------------------------------

static void nameTariffs(const Folder& data)
{
    Open<FAK170> tariffs(data);
    for (auto& tariff : tariffs.rows()) {
        tariff.tip = tariff.porez == 18 ? "1" : tariff.porez == 8 ? "2" : "";
        if (!tariff.tip.isEmpty())
            tariff.opis = tariff.tip == "1" ? "Opsta stopa PDV-a" : "Posebna stopa PDV-a";
        tariff.store();
    }
}

/// False when the row's article is not known.
static bool takeTariffOfArticle(auto& row, ROB120& article)
{
    if (!article.find(row.ok, row.sifra))
        return false;
    row.tarifa = article.tarifa;
    row.zstopa = article.zstopa;
    return true;
}

/// Into the row on which the card stands, if it is that of the item's article.
static void takeTariffOfItem(ROB520& card, const auto& item)
{
    if (card.sifra != item.sifra)
        return;
    if constexpr (std::is_base_of_v<ROB640, std::remove_cvref_t<decltype(item)>>) {
        card.tarifa = item.ntarifa;
        card.zstopa = item.nzstopa;
    } else {
        card.tarifa = item.tarifa;
        card.zstopa = item.zstopa;
    }
    card.test = "*";
    card.store();
}

template <class... Items> static void takeTariffsOfItems(const Folder& data, ROB520& card)
{
    const auto take = [&](auto&& items) {
        for (const auto& item : items.rows())
            if (card.find(item.ok, item.org, item.vp, item.brdok, item.rbr))
                takeTariffOfItem(card, item);
    };
    (take(Open<Items>(data)), ...);
}

/// An internal document is in the card twice: also in the other unit, under a kind that is less by 10.
static void takeTariffsOfCounterparts(const Folder& data, ROB520& card)
{
    Open<ROB050> header(data);
    Open<ROB060> items(data);
    for (const auto& item : items.rows())
        if (header.find(item.ok, item.org, item.vp, item.brdok) &&
            card.find(item.ok, header.org1, item.vp - 10, header.brdok1, item.rbr))
            takeTariffOfItem(card, item);
}

void _init2(const Folder& data)
{
    nameTariffs(data);
    Open<ROB120> article(data);
    Open<MK520> items(data);
    for (auto& item : items.rows())
        if (takeTariffOfArticle(item, article))
            item.store();

    Open<ROB520> card(data);
    for (auto& row : card.rows()) {
        row.test.clear();
        row.store();
    }
    card.setFilter([&] { return card.status == "2"; });
    takeTariffsOfItems<ROB060>(data, card);
    takeTariffsOfCounterparts(data, card);
    takeTariffsOfItems<ROB030, ROB430, ROB320, MK520, ROB720, ROB640>(data, card);
    for (auto& row : card.rows())
        if (!row.sifra.isEmpty() && row.test != "*" && takeTariffOfArticle(row, article)) {
            row.test = "#";
            row.store();
        }
}

// --- the rest -----------------------------------------------------------------------------------------------------

void _init4(const Folder& data)
{
    Open<INTSYS> parameters(data);
    for (auto& firm : parameters.rows()) {
        for (Number* value : {&firm.vod_slog, &firm.prikupi})
            if (value->isBlank())
                *value = 1;
        firm.store();
    }
}

void _init5(const Folder& data)
{
    Open<PK500> rows(data);
    const QString path = data.path + "/PK500_OK";
    tables::TableFile::create(path, rows.fieldInfos(), {});
    AnyTable copy;
    copy.open(path);
    for (const auto& row : rows.rows()) {
        copy.take(row);
        copy.append();
    }
}
