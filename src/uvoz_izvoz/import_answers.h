// Whether two things are the same is sometimes known to the user only. He is asked once, and what he says holds for all
// files of an import.
#pragma once
#include <functional>
#include <QHash>
#include <QSet>
#include <QString>

/// Leaves the change in which it has come up: nobody is asked while others wait for that.
struct OpenQuestion {
    QString text; ///< a first line that says what it is about, and whom it concerns
};

class ImportAnswers
{
public:
    enum Answer { yes, yesToAll, no };
    /// `ask` is never called inside a change.
    explicit ImportAnswers(std::function<Answer(const QString& question)> ask)
        : ask_(std::move(ask))
    {
    }

    /// An OpenQuestion when he has not said.
    bool saysYes(const QString& question)
    {
        if (!said_.contains(question) && yesToAll_.contains(cause(question)))
            said_[question] = true;
        if (const auto said = said_.constFind(question); said != said_.cend())
            return *said;
        throw OpenQuestion{question};
    }
    bool hasSaidYes(const QString& question) const { return said_.value(question); }

    void settle(const OpenQuestion& question)
    {
        const Answer answer = ask_(question.text);
        said_[question.text] = answer != no;
        if (answer == yesToAll)
            yesToAll_ << cause(question.text);
    }

    bool hasGivenUp = false; ///< he has closed a file without importing anything of it

private:
    static QString cause(const QString& question) { return question.section('\n', 0, 0); }

    const std::function<Answer(const QString&)> ask_;
    QHash<QString, bool> said_;
    QSet<QString> yesToAll_; ///< first lines
};
