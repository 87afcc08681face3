// The payslips of a run as PDF files, one for each worker who has an e-mail address.
#pragma once
#include <QString>

struct LD200;

/// Makes the files anew and notes them in the register. Gives how many were made; of the others the user was told.
int formiraj_listice(const LD200& run);
