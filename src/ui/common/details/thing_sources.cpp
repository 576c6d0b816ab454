/*
 * Finds the ways to get a thing and lists them in a window. sourcesOf looks for a row of the thing
 * itself, then for one of its family, and falls back to a single entry that says there is none.
 * showSourcesOf passes the result to the window, which makes itself the scene's root reference
 * while it is open and gives that back when it hides.
 */
#include "ui/common/details/thing_sources.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/static/records/items.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene.h"

namespace {

using Source = DetailView::Source;

// Serves both path tables. The last two ways are added at compile time for a row type that has
// them, so one template fits rows with six ways and with eight.
template <class Row>
std::vector<ThingSource> pathsOf(const Row& row) {
    std::vector<ThingSource> paths = {{row.path1_title, row.path1_des}, {row.path2_title, row.path2_des},
        {row.path3_title, row.path3_des}, {row.path4_title, row.path4_des}, {row.path5_title, row.path5_des},
        {row.path6_title, row.path6_des}};
    if constexpr (requires { row.path8_title; })
        paths.insert(paths.end(), {{row.path7_title, row.path7_des}, {row.path8_title, row.path8_des}});
    // Only the first sum_num ways count. Of six, 3 keeps three, 9 keeps all six and -1 keeps none,
    // in which case the window closes itself.
    paths.resize(std::clamp(row.sum_num, 0, int(paths.size())));
    return paths;
}

// What makes a family depends on the kind: the rarity for ship equipment, the subtype for items,
// both for drawings, and nothing further for character equipment. Other kinds match no row.
bool isAbout(const SDGetPath& row, const ITEM_RES& item) {
    if (row.item_type != item.type) return false;
    switch (ThingKind(item.type)) {
        case ThingKind::shipEquipment: return row.rarity == item.rarity;
        case ThingKind::item:
            // Subtype 0 is too coarse by itself, so p4 has to agree with property4 as well; for
            // any other subtype p4 is ignored.
            return row.sub_type == item.sub_type && (item.sub_type != 0 || row.p4 == item.property4);
        case ThingKind::characterEquipment: return true;
        case ThingKind::drawing: return row.sub_type == item.sub_type && row.rarity == item.rarity;
        default: return false;
    }
}

// The row of a special item has its id in the column of the rarity.
bool isAbout(const SDGetPath& row, Source table, int id) {
    // Items are told by their type and never look at corresponding_json, so this has to come
    // before that check.
    if (table == Source::items) return isAbout(row, tables().m_items[id]);
    if (Source(row.corresponding_json) != table) return false;
    if (table == Source::ships) return row.rarity == tables().m_ships[id].rarity;
    // A row for goods fits every id, so all goods share their ways.
    return table == Source::goods || (table == Source::specials && row.rarity == id);
}

class UIItemAcquisitionMethod : public IUIBase {
public:
    explicit UIItemAcquisitionMethod(std::vector<ThingSource> sources = {}) : m_sources(std::move(sources)) {}

private:
    static const ButtonTable<UIItemAcquisitionMethod> buttons;

    const std::vector<ThingSource> m_sources;
    // Held weakly, as the former root may go away while this window is open.
    WeakPtr<Node> m_pSavedRootNode;

    void OnShow() override {
        m_pSavedRootNode = NRScene::GetSceneRootRefNode();
        // Closing here is before this window becomes the root, so OnHide finds another node there
        // and leaves it alone.
        if (m_sources.empty()) return CloseNow();
        use(buttons);
        NRScene::SetSceneRootRefNode(this);
        ui::setCameraMask(*this, ui::frontMask());  // it may have to cover a ship's model
        ui::fillList(
            m_mainWidget, "listview_1", "panel_1", m_sources, [](Widget* row, const ThingSource& source) {
                ui::setPhrase(row, "label_title", source.title);
                ui::setPhrase(row, "label_content", source.description);
            });
        ui::addListViewBar(m_mainWidget, "listview_1");
    }

    void OnHide() override {
        // The former root returns only if this window is still the current one. Whoever has taken
        // over since then keeps the place.
        if (NRScene::GetSceneRootRefNode() == this) NRScene::SetSceneRootRefNode(m_pSavedRootNode);
    }
};

const ButtonTable<UIItemAcquisitionMethod> UIItemAcquisitionMethod::buttons = {
    {"button_close_1", &UIItemAcquisitionMethod::CloseMe},
};

constexpr _E_WINDOWS _UI_ITEM_ACQUISITION_METHOD{209};
const Window<UIItemAcquisitionMethod> window(_UI_ITEM_ACQUISITION_METHOD);

}  // namespace

std::vector<ThingSource> sourcesOf(Source table, int id) {
    const SDGetSpecialPath* own = SDGetSpecialPath::GetIntTable().findIf([=](const SDGetSpecialPath& row) {
        return row.item_id == id && Source(row.corresponding_json) == table;
    });
    // A row of the thing's own goes before its family, but for items and ships alone. Goods and
    // specials go on to the family table even if such a row was found.
    if (own && (table == Source::items || table == Source::ships)) return pathsOf(*own);
    const SDGetPath* family =
        SDGetPath::GetIntTable().findIf([=](const SDGetPath& row) { return isAbout(row, table, id); });
    if (family) return pathsOf(*family);
    return {{"IDS_ITEMS_PATHWAY_NOWAY_TITLE", "IDS_ITEMS_PATHWAY_NOWAY_TIP"}};
}

void showSourcesOf(Source table, int id) {
    UIManager::OpenUI(_UI_ITEM_ACQUISITION_METHOD, make<UIItemAcquisitionMethod>(sourcesOf(table, id)));
}
