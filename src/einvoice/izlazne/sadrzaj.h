// The elements that an outgoing UBL document is made of. Each is absent when the document has nothing to say in it.
#pragma once
#include "daj_xml_dok.h"

// strane.cpp
ubl::Node ProdavacInfo(const ErnDok&);
ubl::Node KupacInfo(const ErnDok&, QStringList& notices);
ubl::Node IsporukaInfo(const ErnDok&);
/// Names the place of delivery among the attachments.
ubl::Node NapraviPrilogSifraObjekta(const ErnDok&);

// prilozi.cpp
ubl::Nodes PriloziInfo(const ErnOpcije&);

// iznosi.cpp
ubl::Node SrbDtExtInfo(const ErnDok&, QStringList& notices);
ubl::Node DodatniTroskoviInfo(const ErnDok&, QStringList& notices);
ubl::Node taxTotalOf(const ErnDok&, QStringList& notices);
/// A notice for each total in which header and lines differ.
ubl::Node RekapIznosaInfo(const ErnDok&, QStringList& notices);
ubl::Node invoiceLineOf(const ErnDok&, const ErnStavka&, QStringList& notices);

inline ubl::Node vatScheme()
{
    return ubl::node("TaxScheme", {ubl::value("ID", "VAT")});
}
