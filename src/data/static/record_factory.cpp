/*
 * Turns a table's name into an id, and that id into a record of the matching type. Both steps
 * share one array built from tables.def, in which a table's position is its id.
 */
#include "data/static/record_factory.h"

#include <iterator>

#include "data/static/records/activities.h"
#include "data/static/records/characters.h"
#include "data/static/records/cities.h"
#include "data/static/records/drama.h"
#include "data/static/records/economy.h"
#include "data/static/records/guides.h"
#include "data/static/records/items.h"
#include "data/static/records/maze.h"
#include "data/static/records/meta.h"
#include "data/static/records/plantation.h"
#include "data/static/records/presentation.h"
#include "data/static/records/sailing.h"
#include "data/static/records/ships.h"
#include "data/static/records/skills.h"
#include "data/static/records/start.h"
#include "data/static/records/tasks.h"
#include "data/static/records/tavern.h"
#include "data/static/records/texts.h"
#include "data/static/records/unions.h"
#include "data/static/records/windows.h"

namespace {

// A row type without TEXT_COLUMNS ignores language and overlaid.
template <class Row>
OwnedRow makeRecord(RowReader& reader, int language, const TableRow* overlaid) {
    Row* row = TableRow::Load<Row>(reader);
    if constexpr (requires { Row::TEXT_COLUMNS; }) {
        row->text.SelfLoad(reader, Row::TEXT_COLUMNS, language);
        // Comes after SelfLoad, so the overlaid English has the last word. The cast is unchecked:
        // overlaid must be a record of this same Row.
        if (overlaid) row->text.english = static_cast<const Row*>(overlaid)->text.english;
    }
    return ownRow(row);
}

struct RecordKind {
    std::string_view name;
    OwnedRow (*make)(RowReader& reader, int language, const TableRow* overlaid);
};

// The first entry of tables.def gets index 0, the second 1; StaticTableId must number the tables
// in the same order.
constexpr RecordKind KINDS[] = {
#define STATIC_TABLE(Name) {#Name, makeRecord<Name>},
#include "data/static/records/tables.def"
#undef STATIC_TABLE
};

}  // namespace

// Matches the whole name, case included; an unknown one gives nullopt.
std::optional<StaticTableId> NRSDHeaderHelper::tableNamed(std::string_view name) {
    for (size_t index = 0; index < std::size(KINDS); ++index) {
        if (KINDS[index].name == name) return StaticTableId(index);
    }
    return std::nullopt;
}

OwnedRow NRSDHeaderHelper::CreateTemplateIns(
    StaticTableId table, RowReader& reader, int language, const TableRow* overlaid) {
    // The id is used directly as an index, so it must be one that tableNamed can return.
    return KINDS[size_t(table)].make(reader, language, overlaid);
}
