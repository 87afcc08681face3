// Pictures of the main forms, for a computer without a screen.
#pragma once
#include <QString>

/// Opens the main forms one after the other over the data that are there, and draws each into a PNG file of the
/// folder: for a computer without a screen. They show what an administrator sees, so one must log in; false when these
/// are not his name and password. When a report dialog is named, only that one is opened, and it saves its PDF there.
bool drawForms(const QString& folder, const QString& administrator, const QString& password,
               const QString& report = {});
