// The desk calculator, without its window.
#pragma once
#include <QString>

/// The desk calculator without its window: what its keys do to display, paper tape and memory.
///
/// It works on numbers as texts, as they were typed: the display has 15 places, and a result gets as many decimals as
/// fit.
class Calculator
{
public:
    void digit(QChar);
    void point();
    void operation(QChar); ///< + - * / ^
    void equals();
    void changeSign();
    void clear();
    void reciprocal();
    void squareRoot();
    void backspace();

    void clearMemory();
    void addToMemory();
    void takeMemory();
    void swapMemory();

    const QString& display() const { return display_; }
    const QString& memory() const { return shownMemory_; }
    const QString& tape() const { return tape_; } ///< a line each step
    /// What is handed back to the form that wants a number.
    double result() const { return Arg.toDouble(); }

private:
    enum Status { waiting, integerPart, decimals };

    void show(const QString&);
    void write(const QString& line) { tape_ += line + '\n'; }
    void endDecimals();
    bool compute(); ///< A = A oper B; false, and A is empty, when there is no result
    void takeResult(double, const char* name = nullptr);
    void typeOn(const QString&);

    QString A, B, Arg;
    QChar oper = ' ';
    QString M = "0";
    Status Status_cal = waiting;
    bool Pass = false; ///< a first operand and an operator wait for the second
    QString display_ = "0", shownMemory_, tape_;
};
