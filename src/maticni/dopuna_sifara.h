// Brings the payment codes of an older installation to those that a new one starts with.
#pragma once

class QString;
struct Folder;

/// Adds the delivered codes that are missing; others stay as the office has them. Where sick leave still has the number
/// 201 and an injury at work 202, the two are exchanged, also in all runs; only the income types by which something was
/// filed stay. `material` is the folder `install`.
void dopuniSifrePlacanja(const Folder& data, const QString& material);
