// For programs that have no package to read their tables from.
#pragma once

#include "QorProtoBase/TableSource.h"

// Gives a table's file; no bytes for a missing one.
using TableLoader = std::vector<uint8_t> (*)(TableFamily family, std::string_view name);

// Tables come from here as long as no TableSource is installed for their family.
void SetFallbackTables(TableLoader load);
