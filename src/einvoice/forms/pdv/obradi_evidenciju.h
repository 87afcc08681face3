// What stands behind the VAT-record buttons. Each sends the record of the row on which its table stands, or, when that
// has been sent, shows its status and lets the user cancel or correct it. All that fails is told here.
#pragma once
#include "einvoice/izlazne/vrste.h"
#include "prozori_evidencije.h"
#include "schema/einvoice.h"

class Form;

// `form` knows the rights of the user. Without `pitaj` a record that has its period goes without a dialog.
IshodEvidencije obradi_poj_prijavu(Form&, AnyTable& header, const ErnKljuc&, int generacija, bool pitaj = true);
/// For a document whose record was tried, and nobody knows whether it has arrived: asks the ministry. True when it has
/// none, so that the document may go as an e-invoice.
bool nemaZapoceteEvidencije(AnyTable& header, const ErnKljuc&);
/// A general individual record, or a summary one.
IshodEvidencije obradi_opstu_prijavu(Form&, ERN520&, bool pitaj = true);
IshodEvidencije MFin_ObradiPrethPdvPrijavu_2(Form&, ERN540&);
