// The exchange file: first a schema of its tables, then their rows.
//
//     <Razmena>
//         <xsd:schema> ... <xsd:element name="xmlui_F130"> ... <xsd:element name="ok"> ... </xsd:schema>
//         <xmlui_F130><ok>01</ok> ... </xmlui_F130>
//         <xmlui_ROB020> ...
//
// It calls itself Windows-1252 and holds the bytes of the tables as they are, so other programs show Č as È.
#pragma once
#include "skupovi.h"

inline constexpr qint64 najveciFajlRazmene = 400 << 20;

QByteArray Izvezi_XML(const Skupovi&);

/// Fills the sets. What is cut, foreign, or against its own schema or the tables here is an xml::Error. Gives the
/// number of documents that were passed over because this installation lacks their table.
int Ucitaj_XML(const QByteArray& file, Skupovi&);
