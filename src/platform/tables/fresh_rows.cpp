// How a handle stays right when others write its row, and when a change is taken back.
#include "platform/tables/files/memo_file.h"
#include "table.h"
#include <cstring>
#include <QScopeGuard>

// --- what it hears ----------------------------------------------------------------------------------------

void AnyTable::changeBegins()
{
    doubts_.isRowOld = mustCatchUp_ = true;
    doubts_.areTagsNew = false;
    if (!doubts_.isOrderVoid)
        doubts_.sort = {};
    if (order_)
        order_->keys().keepChanges();
}

void AnyTable::rowWritten(tables::RowNumber row)
{
    if (row == row_)
        doubts_.isRowOld = mustCatchUp_ = true;
}

void AnyTable::takenBack(tables::NewRows gone)
{
    for (auto row = gone.first; gone.contains(row); ++row)
        locks_->unlockRow(row);
    if (gone.contains(row_)) { // at once: the next row that anybody adds has the same number
        if (!isBlanked_) {
            forgetChanges();
            makeBlank();
        }
        entry_ = {};
        row_ = 0;
        ++moves_;
    }
    if (doubts_.areTagsNew) {
        setOrderOfEntry();
        tags_.clear();
    }
    if (order_)
        order_->keys().takeBackChanges();
    doubts_.isOrderVoid = bool(doubts_.sort);
    doubts_.isTakenBack = mustCatchUp_ = true;
}

// --- what it does when it is used next --------------------------------------------------------------------

void AnyTable::recover()
{
    doubts_.isTakenBack = false;
    auto failure = qScopeGuard([this] { doubts_.isTakenBack = mustCatchUp_ = true; });
    const bool isIndexInDoubt = file_->isIndexInDoubt(); // it was mended in that change
    if (tags_.empty())
        readTags();
    if (isIndexInDoubt)
        fillTags();
    refresh();
    if (row_ && !isChanged() && !isBlanked_)
        if (const QByteArray key = order_->keys().keyOf(row_, bytes_.constData()); !key.isNull())
            entry_.key = key;
    if (!isChanged())
        leaderMoves_ = 0; // another row may belong to the leader's now
    failure.dismiss();
}

/// The row as the file has it now, but for what was changed here and not yet stored.
void AnyTable::refresh()
{
    if (!row_ || isBlanked_)
        return;
    const tables::RowNumber rows = rowCount();
    if (origin_ != file_->origin())
        return; // the number may be another row's: he hears of it when he writes
    if (row_ > rows)
        return leave();
    QByteArray now(bytes_.size(), Qt::Uninitialized);
    file_->readRow(row_, now.data());
    if (now != (isChanged() ? original_ : bytes_))
        ++moves_;
    if (isChanged()) {
        keepWhatOthersChanged(now);
    } else {
        bytes_ = std::move(now);
        memos_.clear();
    }
}

/// Just before a move: it reads all rows.
void AnyTable::sortAgain()
{
    const tables::Entry here = entry_;
    order_ = std::make_unique<tables::Order>(doubts_.sort(), QByteArray(), nullptr, order_->isDescending());
    entry_ = here;
    doubts_.isOrderVoid = false;
    if (!file_->isHeld())
        doubts_.sort = {};
}

// --- two who changed one row ------------------------------------------------------------------------------

static bool differIn(const Field& field, const QByteArray& row, const QByteArray& other)
{
    return field.exists() &&
           memcmp(row.constData() + field.place(), other.constData() + field.place(), size_t(field.width())) != 0;
}

void AnyTable::keepWhatOthersChanged(const QByteArray& now)
{
    std::erase_if(memos_, [](const MemoText& memo) { return !memo.isChanged(); });
    if (now == original_)
        return;
    bytes_[0] = original_[0] = now[0];
    for (auto* field = firstField(); field; field = field->next())
        if (field->exists() && (field->type() == 'M' || !differIn(*field, bytes_, original_)))
            for (QByteArray* row : {&bytes_, &original_})
                memcpy(row->data() + field->place(), now.constData() + field->place(), size_t(field->width()));
}

/// Two may write the same text or day. The same number is no sign of agreement: each may have added 1.
void AnyTable::mustNotOverwriteOthers(const QByteArray& now) const
{
    const auto refuse = [this](const Field& field) {
        throw TableError(TableError::changedMeanwhile, path(), QLatin1StringView(field.name()));
    };
    for (const MemoText& memo : memos_) {
        if (!memo.isChanged())
            continue;
        const quint32 block = tables::memoPointer(now.constData() + memo.field->place(), memo.field->width());
        const QByteArray theirs = block ? loadMemo(block) : QByteArray();
        if (theirs != memo.original && theirs != memo.text)
            refuse(*memo.field);
    }
    if (now == original_)
        return;
    for (const Field* field = firstField(); field; field = field->next())
        if (field->type() != 'M' && differIn(*field, bytes_, original_) && differIn(*field, now, original_) &&
            (strchr("NFIBY", field->type()) || differIn(*field, bytes_, now)))
            refuse(*field);
}
