// The question for a service password.
#pragma once
#include <QString>

/// Lets only those into a form who know the password that guards it, which is a setting of the installation. Where
/// none is set nobody comes in, and reads who can set it.
///
///     bool load() override { return servisna_lozinka() && ListForm::load(); }
bool servisna_lozinka(const QString& name = "SERVISNA_LOZINKA");
