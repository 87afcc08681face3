// The preview of a report.
#pragma once
#include "libs/forms/form.h"
#include "platform/report/document.h"

class PageView;
class QLabel;
class QLineEdit;
class QVBoxLayout;

/// A report on the screen, from which it can be printed or saved. `exec` comes back when the user has seen enough.
class Preview : public Form
{
public:
    explicit Preview(const report::Document&);
    const report::Document& document() const { return document_; }

private:
    void button(const QString& text, const QString& icon, QKeyCombination, std::function<void()> action);
    void trazi();
    void stampaj();
    void snimi();
    void showPage();

    const report::Document& document_;
    PageView* view_;
    QVBoxLayout* buttons_;
    QLineEdit* sought_;
    QLabel* page_;
};

inline void showPreview(const report::Document& document)
{
    Preview(document).exec();
}
