// For tests: the portal's file of payment data for the firm of test_return.h.
#pragma once
#include <QByteArray>

inline QByteArray testBop()
{
    return R"(<?xml version="1.0" encoding="UTF-8"?>
<p:Bop xmlns:p="urn:portal">
  <p:PIBJMBGIsplatioca> 100000090 </p:PIBJMBGIsplatioca>
  <p:SvrhaPlacanja>Plaćanje пореза</p:SvrhaPlacanja>
  <p:UplatniRacun>840484837</p:UplatniRacun>
  <p:ModelPNBO>97</p:ModelPNBO>
  <p:PozivNaBrojOdobrenja>1291000000041000015</p:PozivNaBrojOdobrenja>
  <p:DatumPlacanja>2014-07-15</p:DatumPlacanja>
  <p:SifraPlacanja>254</p:SifraPlacanja>
  <p:SifraValute>RSD</p:SifraValute>
  <p:iznos>1</p:iznos>
  <p:Napomena>x</p:Napomena>
  <p:Iznos>341.00</p:Iznos>
</p:Bop>)";
}
