/*
 * Turns json files into rows. InitLoadTableList first reads the two tables that describe the
 * others, then every listed table, and last completes the hashes of the shipped files.
 * LoadCustomTableData later sends a downloaded file through the same Loader with another folder.
 * The Loader picks the files for a table by its language and kind of id, and puts each member of
 * the json object into the RowSet as one record, so what is read later replaces rows with the same
 * id.
 */
#include "data/static/static_tables.h"

#include "core/util/strings.h"
#include "data/json_signature.h"
#include "data/row_reader.h"
#include "data/static/language.h"
#include "data/static/record_factory.h"
#include "data/static/records/meta.h"
#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

constexpr const char* SHIPPED_FOLDER = "StaticData/";
constexpr int NUMBER_IDS = 0, TEXT_IDS = 1;

// These two cannot be looked up in a list that is not read yet, so their own entries are fixed
// here.
const SDTableList TABLE_LIST = {.TableName = "SDTableList", .TableIdType = TEXT_IDS};
const SDTableList COMPOSITE_LIST = {.TableName = "SDTableComposite", .TableIdType = TEXT_IDS};

// The result shares its rows with the table in StaticTables. Keys taken from it stay good while it
// lives, even if the table changes meanwhile.
DataTable<SDTableList> tableList(const StaticTables& tables) {
    return {tables.rows(StaticTableId::SDTableList)};
}

DataTable<SDTableComposite> compositeList(const StaticTables& tables) {
    return {tables.rows(StaticTableId::SDTableComposite)};
}

// "SDAide.json" and "SDAide.de.json" both give "SDAide", which is why listsFile compares the whole
// name as well.
std::string tableOfFile(std::string_view fileName) {
    const std::vector<std::string> pieces = StrUtils::SplitString(fileName, '.');
    return pieces.empty() ? "" : pieces.front();
}

}  // namespace

// Reads tables from one folder: the shipped one, or that of the downloads.
class StaticTables::Loader {
public:
    // The language code is taken here once, so m_language must be set before a Loader is made.
    Loader(StaticTables& tables, const std::string& folder)
        : m_tables(tables), m_folder(folder), m_code(GetLangCodeStr(tables.m_language)) {}

    void LoadTableItemByItem(const SDTableList& listed) {
        const std::optional<StaticTableId> kind = NRSDHeaderHelper::tableNamed(listed.TableName);
        if (!kind || (listed.TableIdType != NUMBER_IDS && listed.TableIdType != TEXT_IDS)) return;

        const bool textIds = listed.TableIdType == TEXT_IDS;
        // A composite table has its rows in several child files. They are kept apart by child
        // name, but all are made as records of the father's kind.
        if (listed.Composite == 1) return loadChildren(listed.TableName, *kind, textIds);

        // Texts are translated row by row. A table with numbers for ids is translated as a whole.
        const Target target = {m_tables.rows(*kind), *kind, textIds};
        loadTable(target, listed.TableName, listed.MutliLang == 1, textIds);
    }

private:
    struct Target {
        RowSet& rows;
        StaticTableId kind;
        bool textIds;
    };

    bool readsShipped() const { return m_folder == SHIPPED_FOLDER; }

    void loadChildren(const std::string& father, StaticTableId kind, bool textIds) {
        const DataTable<SDTableComposite> children = compositeList(m_tables);
        for (std::string_view key : children.rows.keys()) {
            const SDTableComposite& child = children[key];
            if (child.FatherTableName != father) continue;
            // The look-up creates the child's set, so childRows finds an empty set, not null, when
            // the file is missing.
            const Target target = {m_tables.m_children[kind][child.TableName], kind, textIds};
            loadTable(target, child.TableName, tableList(m_tables)[child.TableName].MutliLang == 1, false);
        }
    }

    void loadTable(const Target& target, const std::string& table, bool multiLanguage, bool layered) {
        const std::string plain = table + ".json", path = m_folder + table;
        if (!readsShipped()) logLine("ParseAndHandleJsonFile downloaded json %s", path.c_str());
        // Without a translation only the plain file counts. If the code were "de", a shipped table
        // with text ids would read SDAide.json and then SDAide.de.json over it, while one with
        // number ids, or a child, would read SDAide.de.json alone. If that file does not exist,
        // the plain one is read in each case.
        if (!multiLanguage || m_code.empty()) return loadFile(target, plain, false);
        // The server sends no translations, and its rows would displace those that shipped.
        if (!readsShipped())
            return logLine("ParseAndHandleJsonFile return %s langCodeStr %s", path.c_str(), m_code.c_str());

        const std::string overlay = table + "." + m_code + ".json";
        const bool translated = files().exists(m_folder + overlay);
        if (layered || !translated) loadFile(target, plain, false);
        if (translated) loadFile(target, overlay, true);
    }

    void loadFile(const Target& target, const std::string& fileName, bool isOverlay) {
        const std::string path = m_folder + fileName;
        std::string text = files().readText(path);
        // Only plain shipped files are hashed, and before parsing, so a broken file has a hash
        // too.
        if (readsShipped() && !isOverlay) m_tables.m_shippedHashes[fileName] = signatureHash(text);

        const json::Document document = parseTableFile(text, path, !readsShipped());
        if (!document.IsObject()) return;

        RowReader reader;
        for (const auto& member : document.GetObject()) {
            const std::string_view id(member.name.GetString(), member.name.GetStringLength());
            // A row of an overlay is made with the row it is about to replace at hand; for an id
            // that is new this is null. The pointer outlasts the put below, since a RowSet keeps
            // replaced records.
            const TableRow* overlaid = isOverlay && target.textIds ? target.rows.find(id) : nullptr;
            reader.startRow(member.value);
            OwnedRow row =
                NRSDHeaderHelper::CreateTemplateIns(target.kind, reader, m_tables.m_language, overlaid);
            if (target.textIds) {
                target.rows.put(id, std::move(row));
            } else {
                // Json names are always text, so the number has to be read from it: "12" becomes
                // 12.
                target.rows.put(StrUtils::toInt(id), std::move(row));
            }
        }
    }

    StaticTables& m_tables;
    const std::string m_folder;
    const std::string m_code;
};

void StaticTables::InitLoadTableList(int language) {
    m_language = language;
    Loader loader(*this, SHIPPED_FOLDER);
    // The order matters: the list drives the loop below, and loadChildren looks up the children in
    // the composite table.
    loader.LoadTableItemByItem(TABLE_LIST);
    loader.LoadTableItemByItem(COMPOSITE_LIST);

    const DataTable<SDTableList> list = tableList(*this);
    for (std::string_view key : list.rows.keys()) {
        // Both may list themselves, and they are already read.
        if (key != TABLE_LIST.TableName && key != COMPOSITE_LIST.TableName)
            loader.LoadTableItemByItem(list[key]);
    }
    keepHashesOfListedFiles();
}

// The server hears of exactly the listed tables, whether their plain files were needed or not.
void StaticTables::keepHashesOfListedFiles() {
    const DataTable<SDTableList> list = tableList(*this);
    // Built anew so that files which were read but are not listed drop out. A plain file that was
    // passed over for its translation has no hash yet and is read here just for that.
    std::map<std::string, int32_t> hashes;
    for (std::string_view key : list.rows.keys()) {
        const std::string fileName = list[key].TableName + ".json";
        const auto read = m_shippedHashes.find(fileName);
        hashes[fileName] = read != m_shippedHashes.end()
                               ? read->second
                               : signatureHash(files().readText(SHIPPED_FOLDER + fileName));
    }
    m_shippedHashes = std::move(hashes);
}

void StaticTables::LoadCustomTableData(std::string_view fileName, const std::string& folder) {
    logLine("LoadCustomTableData %s %s", std::string(fileName).c_str(), folder.c_str());
    // A file whose table is not listed changes nothing.
    const SDTableList* listed = GetTableConfig(tableOfFile(fileName));
    if (listed) Loader(*this, folder).LoadTableItemByItem(*listed);
}

bool StaticTables::listsFile(std::string_view fileName) const {
    const std::string table = tableOfFile(fileName);
    return fileName == table + ".json" && (GetTableConfig(table) || compositeList(*this).find(table));
}

const SDTableList* StaticTables::GetTableConfig(std::string_view table) const {
    // The DataTable ends with this call, but its records belong to rows that m_tables holds too,
    // so the pointer stays good.
    return tableList(*this).find(table);
}

const RowSet* StaticTables::childRows(StaticTableId father, std::string_view child) const {
    const auto children = m_children.find(father);
    if (children == m_children.end()) return nullptr;
    const auto found = children->second.find(child);
    // Sets in a std::map do not move when others are added, so the pointer survives later loads.
    return found == children->second.end() ? nullptr : &found->second;
}
