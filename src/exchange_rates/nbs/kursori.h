// The rows of the central bank's answers, for work tables. Each field is named like the element that fills it.
#pragma once
#include "platform/tables/work_table.h"

// clang-format off
struct NBSKursor_Firme : Table<NBSKursor_Firme> {
    Text   companyid                   {this, "COMPANYID", 36};
    Text   externalmark                {this, "EXTERNALMARK", 20};
    Number nationalidentificationnumber{this, "NATIONALIDENTIFICATIONNUMBER", 13}; ///< registration number
    Number taxidentificationnumber     {this, "TAXIDENTIFICATIONNUMBER", 13};      ///< PIB
    Text   name                        {this, "NAME", 254};
    Text   shortname                   {this, "SHORTNAME", 254};
    Text   address                     {this, "ADDRESS", 254};
    Text   city                        {this, "CITY", 100};
    Text   municipality                {this, "MUNICIPALITY", 100};
    Text   region                      {this, "REGION", 50};
    Text   state                       {this, "STATE", 50};
    Text   country                     {this, "COUNTRY", 50};
    Number postalcode                  {this, "POSTALCODE", 10};
    Text   phone                       {this, "PHONE", 22};
    Text   phone2                      {this, "PHONE2", 22};
    Text   fax                         {this, "FAX", 30};
    Text   email                       {this, "EMAIL", 200};
    Text   webaddress                  {this, "WEBADDRESS", 200};
    Text   activityname                {this, "ACTIVITYNAME", 150};
    Date   registrationdate            {this, "REGISTRATIONDATE"};
    Date   foundingdate                {this, "FOUNDINGDATE"};
    Date   startstatusdate             {this, "STARTSTATUSDATE"};
    Number companytypeid               {this, "COMPANYTYPEID", 10};
    Number companystatusid             {this, "COMPANYSTATUSID", 10};
    Date   nbsdate                     {this, "NBSDATE"};
    Text   resource                    {this, "RESOURCE", 50};
    Text   description                 {this, "DESCRIPTION", 254};

    /// With the zeros in front that the bank leaves out. No text for a blank row.
    QString maticniBroj() const
    {
        const qint64 number = qint64(nationalidentificationnumber);
        return number ? QString::number(number).rightJustified(8, '0') : QString();
    }
};

struct NBSKursor_TekRacuni : Table<NBSKursor_TekRacuni> {
    Text   account                       {this, "ACCOUNT", 20}; ///< in its full form: 160-0000000005100-77
    Number bankcode                      {this, "BANKCODE", 3};
    Number accountnumber                 {this, "ACCOUNTNUMBER", 13};
    Number controlnumber                 {this, "CONTROLNUMBER", 2};
    Text   companyname                   {this, "COMPANYNAME", 80};
    Number nationalidentificationnumber  {this, "NATIONALIDENTIFICATIONNUMBER", 13};
    Text   taxidentificationnumber       {this, "TAXIDENTIFICATIONNUMBER", 12};
    Text   address                       {this, "ADDRESS", 30};
    Text   city                          {this, "CITY", 30};
    Number municipalitycode              {this, "MUNICIPALITYCODE", 5};
    Number activitycode                  {this, "ACTIVITYCODE", 6};
    Text   municipalityname              {this, "MUNICIPALITYNAME", 30};
    Text   activityname                  {this, "ACTIVITYNAME", 30};
    Text   bankname                      {this, "BANKNAME", 80};
    Number companyaccountstatusid        {this, "COMPANYACCOUNTSTATUSID", 3};
    Number companyaccountblockadestatusid{this, "COMPANYACCOUNTBLOCKADESTATUSID", 3};
    Number companyaccounttypeid          {this, "COMPANYACCOUNTTYPEID", 3};
    Number legalusertypeid               {this, "LEGALUSERTYPEID", 3};
    Text   initializationdate            {this, "INITIALIZATIONDATE", 25};
    Text   changedate                    {this, "CHANGEDATE", 25};
    Text   updatedate                    {this, "UPDATEDATE", 25};
};

struct NBSKursor_SifValuta : Table<NBSKursor_SifValuta> {
    Text   currencyid          {this, "CURRENCYID", 36};
    Number currencycodenumchar {this, "CURRENCYCODENUMCHAR", 3};
    Text   currencycodealfachar{this, "CURRENCYCODEALFACHAR", 3};
    Number currencygroupid     {this, "CURRENCYGROUPID", 3};
    Text   countrynameserlat   {this, "COUNTRYNAMESERLAT", 50};
    Text   countrynameeng      {this, "COUNTRYNAMEENG", 50};
    Number currencycode        {this, "CURRENCYCODE", 3};
    Number unit                {this, "UNIT", 6};
    Text   currencynameserlat  {this, "CURRENCYNAMESERLAT", 50};
    Text   currencynameeng     {this, "CURRENCYNAMEENG", 50};
    Tag    valuta              {this, "VALUTA", currencycodealfachar};
};

struct NBSKursor_KursnaLista : Table<NBSKursor_KursnaLista> {
    Number exchangeratelistnumber{this, "EXCHANGERATELISTNUMBER", 6};
    Date   date                  {this, "DATE"};
    Date   createdate            {this, "CREATEDATE"};
    Date   dateto                {this, "DATETO"};
    Number exchangeratelisttypeid{this, "EXCHANGERATELISTTYPEID", 1};
    Number currencygroupid       {this, "CURRENCYGROUPID", 3};
    Number currencycode          {this, "CURRENCYCODE", 3};
    Number currencycodenumchar   {this, "CURRENCYCODENUMCHAR", 3};
    Text   currencycodealfachar  {this, "CURRENCYCODEALFACHAR", 3};
    Text   currencynameserlat    {this, "CURRENCYNAMESERLAT", 50};
    Text   currencynameeng       {this, "CURRENCYNAMEENG", 50};
    Text   countrynameserlat     {this, "COUNTRYNAMESERLAT", 50};
    Text   countrynameeng        {this, "COUNTRYNAMEENG", 50};
    Number unit                  {this, "UNIT", 6};
    Number buyingrate            {this, "BUYINGRATE", 12, 4};
    Number middlerate            {this, "MIDDLERATE", 12, 4};
    Number sellingrate           {this, "SELLINGRATE", 12, 4};
    Number fixingrate            {this, "FIXINGRATE", 14, 6};
    Tag    newest                {this, "NEWEST", date, descending};
};
// clang-format on
