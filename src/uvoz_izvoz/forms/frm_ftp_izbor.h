// Lets the user pick files of the FTP server, and delete those that nobody needs.
#pragma once
#include <functional>
#include <QStringList>

/// In the order of the list; none when he gives up. `remove` deletes a file on the server and says whether it has;
/// without it there is no button for that.
QStringList IzaberiFtpFajlove(const QStringList& names, bool lmultiselect,
                              const std::function<bool(const QString&)>& remove = {});
