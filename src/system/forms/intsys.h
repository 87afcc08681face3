// The program parameters of the current firm, on nine pages. The user changes a copy, so the options in force stay
// as they are until he saves.
#pragma once
#include "libs/forms/dialog.h"
#include "schema/system.h"

class QVBoxLayout;

class ParametriPrograma : public Dialog
{
public:
    ParametriPrograma();

    void allow(bool may) override;

protected:
    bool load() override;
    void save() override;

private:
    void passEmptyLists();

    // intsys_roba.cpp
    void opstiPodaci();
    void racuni();
    void eFakture();
    void decimale();
    // intsys_veze.cpp
    void eBanking();
    void internet();
    void vezaZevil();
    void apr();
    void ostalo();
    void testFtp();
    void folderButton(Text& folder, const QString& title);

    // Ticks and labelled boxes do not line up well, so pages are made of groups, each with its own line of labels.
    void sheet(const QString& caption);
    void nextColumn();
    void group(const QString& title = {});
    void action(const QString& text, const QString& hint, std::function<void()>);
    void spinner(const QString& label, Number&, int leastTyped, int most);
    void boxOfOneOf(const QString& label, Text&, const QStringList& allowed, const QString& otherwise);

    INTSYS row;
    struct : Row {
        Text cFtpPass{this, "CFTPPASS", 30};
    } secret_;
    std::vector<QWidget*> sheets_;
    QVBoxLayout* column_ = nullptr;
};
