// Makes the records of a table that is known only by its name.
#pragma once
#include <optional>
#include <string_view>

#include "data/static/record.h"
#include "data/static/table_ids.h"

namespace NRSDHeaderHelper {

std::optional<StaticTableId> tableNamed(std::string_view name);

// Filled from the reader's row. A text that overlays another keeps the English of that one.
OwnedRow CreateTemplateIns(StaticTableId table, RowReader& reader, int language, const TableRow* overlaid);

}  // namespace NRSDHeaderHelper
