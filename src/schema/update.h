// The dictionary of an update package.
#pragma once
#include "platform/tables/table.h"

/// Dictionary of an update package: tables.
struct TABELE : Table<TABELE> {
    static constexpr bool installed = false;
    Number   table_id   {this, "TABLE_ID", 3};      ///< number of the table, 0 to 999
    Text     table_name {this, "TABLE_NAME", 20};   ///< file name without extension
    Text     table_path {this, "TABLE_PATH", 100};  ///< folder relative to DATA: empty, or path ending in a backslash
};

/// Dictionary of an update package: fields.
struct POLJA : Table<POLJA> {
    static constexpr bool installed = false;
    Number   table_id   {this, "TABLE_ID", 3};     ///< table of the field
    Number   field_num  {this, "FIELD_NUM", 3};    ///< position of the field, 0 to 999
    Text     field_name {this, "FIELD_NAME", 10};  ///< name of the field
    Text     field_type {this, "FIELD_TYPE", 1};   ///< C, N, D, L ...
    Number   field_len  {this, "FIELD_LEN", 3};    ///< width
    Number   field_dec  {this, "FIELD_DEC", 3};    ///< decimals
};

/// Dictionary of an update package: index tags.
struct INDEKSI : Table<INDEKSI> {
    static constexpr bool installed = false;
    Number   table_id {this, "TABLE_ID", 3};    ///< table of the tag
    Number   tag_num  {this, "TAG_NUM", 2};     ///< order of the tag, 0 to 99
    Text     tag_name {this, "TAG_NAME", 10};   ///< name of the tag
    Text     tag_expr {this, "TAG_EXPR", 240};  ///< key expression
    Text     tag_sort {this, "TAG_SORT", 100};  ///< clause after the definition (direction, other options); may be empty
};
