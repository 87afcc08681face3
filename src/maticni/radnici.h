// What the codes of a worker owe to each other. The payroll and the tax return read them from his row.
#pragma once
#include <QString>

struct Folder;
struct KAD120;
class Number;

/// Pensioners say whether pay or pension insures their health.
bool jePenzioner(const QString& vprim);

/// Entrepreneurs and farmers set their own wage: nothing raises it.
bool jeSamostalan(const QString& vprim);

/// Nobody has more years of service.
inline constexpr int najviseGodinaStaza = 60;

/// What his pay method pays by: a coefficient, or an amount per hour or month. Null when he has no method.
Number* iznosPlate(KAD120& worker);

/// The parts of the payment code, and what its last one says of his service.
void podeliSifruPlacanja(KAD120& worker);

/// Fills in the codes that are missing, for all workers of a firm of this legal form. What is there stays. A row that
/// another workstation is changing has to wait for the next time.
void dopuniRadnike(const Folder& data, const QString& ok, const QString& oblik);

/// How notices name him.
QString nazivRadnika(const QString& sifra, const KAD120&);
