// Hands a mail to a mail server. When `send` returns, the server has taken it; otherwise it throws a net::Error.
//
//     const net::Smtp smtp{.host = "smtp.example.com", .port = 587, .user = address, .password = password};
//     const net::Delivery delivery = smtp.send(mail);
//     for (const auto& [address, reply] : delivery.refused) ...
#pragma once
#include "error.h"
#include "mail.h"
#include "waiting.h"
#include <QStringList>

namespace net
{

struct Delivery {
    struct Refusal {
        QString address, reply;
    };
    QStringList taken; ///< never empty: when the server takes nobody, that is an error
    QList<Refusal> refused;
};

struct Smtp {
    /// With any but `none`, a server that cannot prove who it is gets neither the password nor the mail.
    enum Security {
        byPort, ///< `tls` on port 465, `startTls` on any other
        tls,    ///< from the first byte
        startTls,
        none
    };

    QString host;
    int port = 587;
    QString user, password; ///< no user: no login
    Security security = byPort;

    Delivery send(const Mail&, const Progress& = {}) const;
};

} // namespace net
