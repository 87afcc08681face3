// The edit form of a worker.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/maticni.h"

class SifplacBox;

/// One worker: who he is, what he does and gets, his service, and what authorities want to know besides.
class EditKadrovi : public EditForm<KAD120>
{
public:
    EditKadrovi();
    void userrefresh() override;

protected:
    void init_user() override;
    bool proveraunosa() override;

private:
    void licniPodaci();
    void radnoMesto();
    void kategorija();
    void radniStaz();
    void ostalo();

    void promeniNacin();
    void promeniSkraceno();
    bool isIdentified() const;
    bool mustNotLeaveBeforeHeCame();
    bool uzmiKategoriju();

    Box* jmbg_;
    SifplacBox* sifplac_;
    std::vector<Box*> iznosi_;
};
