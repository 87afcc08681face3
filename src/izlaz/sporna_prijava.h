// Whether returns still declare what is paid. The answers are notices for the user.
#pragma once
#include <QStringList>

struct Folder;
struct LD200;
struct LD830;

/// The salary returns of a payroll run. None for one that was not declared yet.
QStringList razlikeOdPrijave(const Folder& data, const LD200& run);
/// The return of a commuting run.
QStringList razlikeOdPrijave(const Folder& data, const LD830& run);
