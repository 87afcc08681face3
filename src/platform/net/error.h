// The one error of HTTP, FTP and mail.
//
//     } catch (const net::Error& error) {
//         if (!error.mayHaveArrived)
//             invoice.markAsNotSent();
//         show(error.message());
#pragma once
#include "platform/text/error_for_user.h"

namespace net
{

/// Its message is for the user. It names the server, and never a password, a header or the rest of an address.
class Error : public ErrorForUser
{
public:
    enum Code {
        badRequest,  ///< an address, header or path that cannot be sent; no server was called
        localFile,   ///< a file of this computer cannot be read or written
        unreachable, ///< there is no such server, or it takes no connection
        untrusted,   ///< its certificate is unknown, expired or somebody else's
        noTls,       ///< TLS was asked for and could not be had
        login,       ///< wrong user or password
        notFound,    ///< no such file or folder on the server, or no right to it
        refused,     ///< the server has said no
        timedOut,
        broken, ///< the connection ended before the answer did, or what came is no answer
        tooLarge
    };

    Error(Code code, const QString& message, bool mayHaveArrived = false)
        : ErrorForUser(message)
        , code(code)
        , mayHaveArrived(mayHaveArrived)
    {
    }

    const Code code;
    /// False: the server surely has not carried out what was asked, and asking again does nothing twice.
    /// True: it may have, and only the server can tell.
    const bool mayHaveArrived;
};

} // namespace net
