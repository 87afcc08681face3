// A user with few rights, for tests of forms.
#pragma once
#include "empty_tables.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"

/// Logged in while he lives, in the firm "01". All is forbidden to him but what he is given.
struct RestrictedUser : EmptyTables<SYS110, SYS350> {
    RestrictedUser()
    {
        Open<SYS110> user(*this);
        user.userid = scrambledId("ANA");
        scramble("22F", user.nivo);
        user.append();
        objPristup = std::make_unique<pravapristupa>(*this);
        objPristup->eidapp_assign("ZEVIL");
        objPristup->euserid_assign("ANA");
        objPristup->eok_assign("01");
    }
    ~RestrictedUser() { objPristup.reset(); }

    void mayDo(const char* job, Maska actions, const char* firm = "01") const
    {
        Open<SYS350> right(*this);
        right.userid = scrambledId("ANA");
        right.id_app = scrambledId("ZEVIL");
        right.ok = firm;
        right.id_posla = job;
        right.skod = double(actions);
        right.append();
    }
};
