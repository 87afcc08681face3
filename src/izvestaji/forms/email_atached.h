// Single mails: a document from the user's account, and trials from the installation's test account.
#pragma once
#include "platform/net/mail.h"

struct LD290;

/// Sends the file to this address, and tells the user how it went.
void email_atached(const QString& to, const QString& path);

/// Sends the mail from the test account, and notes the trial in the row of the register on which `registar` stands.
/// The payslip does not count as sent by that. True when the server has taken the mail.
bool brox_mail(const net::Mail&, LD290& registar);
