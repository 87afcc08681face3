#pragma once
#include <QString>

/// Opens the main forms one after the other over the data that are there, and draws each into a PNG file of the
/// folder: for a computer without a screen. They show what an administrator sees, so one must log in; false when these
/// are not his name and password.
bool drawForms(const QString& folder, const QString& administrator, const QString& password);
