/*
 * Shows the player's treasure maps by type, with one of them in detail, and lets a locked one be
 * unlocked with its pieces. Data comes in a chain: entering the page or a successful unlock asks
 * for the stock of pieces, stockTold stores it and asks for the maps, and mapsTold keeps that
 * reply and builds the list, which then chooses the selected map. The order matters, since the
 * look of a locked map depends on both replies. Once the page is left, a late stock is still
 * stored but nothing more is asked for or drawn.
 */
#include "ui/screens/handbook/treasure_maps_page.h"

#include "data/models/handbook.h"
#include "data/static/records/tavern.h"
#include "net/requests/items.h"
#include "net/requests/tavern.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/handbook/article.h"
#include "wire/items.h"
#include "wire/tavern.h"

namespace handbook {

namespace {

// Two lookups: the map's row gives the card's id, and the card's row gives the picture path.
const std::string& cardOfMap(int mapId) {
    return SDTreasuremapsCardRes::row(SDTreasuremaps::row(mapId).card_id).path;
}

}  // namespace

const ButtonTable<TreasureMapsPage> TreasureMapsPage::buttons = {
    {"image_map_bg", &TreasureMapsPage::choose},
    {"image_treasuremap", &TreasureMapsPage::enlargeCard},
    {"button_corner", &TreasureMapsPage::enlargeCard},
};

const ReplyTable<TreasureMapsPage> TreasureMapsPage::replies = {
    on<wire::QueryItemResult>(&TreasureMapsPage::stockTold, AsToast{"TIP_CENTER_OPERATE_FAIL"}),
    on<wire::GetAllTreasureMapsResult>(&TreasureMapsPage::mapsTold),
    onDone<wire::UnlockTreasureMapResult>(&TreasureMapsPage::unlocked, &TreasureMapsPage::unlockRefused),
};

TreasureMapsPage::TreasureMapsPage(UIBasicLayer& handbook) : CollectionPage(handbook) {
    use(buttons, replies);
}

const wire::TreasureMaps& TreasureMapsPage::recordOf(int mapId) const {
    for (const wire::TreasureMaps& map :
        wire::list(m_pTreasureMapsResult->maps, m_pTreasureMapsResult->n_maps))
        if (map.id == mapId) return map;
    // An id that the reply does not name gets the first map's record, with its status and
    // coordinates. The reply must therefore hold at least one map.
    return *m_pTreasureMapsResult->maps[0];
}

Pieces TreasureMapsPage::piecesOfMap(int mapId) const {
    return getCurTreasureMapPieces(SDTreasuremaps::row(mapId), heldById);
}

void TreasureMapsPage::enter() {
    // Set before asking, because both reply handlers check it before they go on.
    isShown = true;
    countPieces();
}

void TreasureMapsPage::countPieces() {
    constexpr int IN_THE_BAG = 1;
    Ids items;
    // Three ids for each map, whatever its status. An item that several maps need is put in
    // several times.
    for (const SDTreasuremaps& map : SDTreasuremaps::GetIntTable())
        items.insert(items.end(), {map.item1, map.item2, map.item3});
    request::queryItem(int(ThingKind::item), items, IN_THE_BAG, 0, withoutLoading(&screen));
}

void TreasureMapsPage::stockTold(const wire::QueryItemResult& reply) {
    // Without this, pieces already spent would still count, as emplace does not overwrite an
    // entry. It also means that the first count stands if an item comes twice.
    heldById.clear();
    for (const wire::Items& item : wire::list(reply.itemBack, reply.n_itemBack))
        heldById.emplace(item.item_id, item.item_count);
    if (isShown) request::getAllTreasureMaps(&screen);
}

void TreasureMapsPage::mapsTold(const wire::GetAllTreasureMapsResult& reply) {
    if (!isShown) return;
    // The reply is needed beyond this call: recordOf reads it again whenever a slot is chosen.
    m_pTreasureMapsResult = wire::copy(reply);
    initTreasureMapsView();
}

// There are no more slots than the server has named maps.
void TreasureMapsPage::initTreasureMapsView() {
    auto* list = ui::find<List>(view(), "listview_comp");
    if (!list) return;
    list->clear();
    // The details of the map shown before must not linger if no slot matches the selected one. A
    // choice shows the unlock button again if its map is locked.
    ui::hide(view(), {"listview_treasure_map", "image_titile_bg", "button_unlock"});
    // Shared by all the types in turn. With 5 maps named and types of 3 and 4 ids, the first type
    // asks for 3 slots and the second for min(4, 2) = 2. A type reached after they run out still
    // gets its heading.
    size_t slotsLeft = m_pTreasureMapsResult->n_maps;
    for (const auto& [type, ids] : HandBookDataModel::GetAllHandBookTypes()) {
        if (type < 1) continue;
        ui::setPhrase(appendSection(list, "panel_mapfl"), "label_secrettreasure_0",
            SDTreasuremaps::row(ids.back()).type_name);
        const auto slots = appendCells("panel_list_tmap", "image_map_bg_", std::min(ids.size(), slotsLeft));
        slotsLeft -= slots.size();
        for (size_t index = 0; index < slots.size(); ++index) {
            changeTreasureMapHeadImageStatus(slots[index], ids[index]);
            // Only after the slot has been tagged in the line above, since choose reads the map id
            // from the tag.
            if (ids[index] == m_nSelectedTreasureMapId) choose(*slots[index]);
        }
    }
}

void TreasureMapsPage::changeTreasureMapHeadImageStatus(Widget* slot, int mapId) {
    // A locked map keeps the "no" picture only while none of its needed pieces is held. With the
    // first piece it gets the normal picture and LACKING_BADGE, with the full set READY_BADGE. A
    // map past the locked state has no badge, whatever is held.
    const bool isLocked = MapStatus(recordOf(mapId).status) == MapStatus::locked;
    const Collection collected = collectionOf(piecesOfMap(mapId));
    slot->setTag(mapId);
    ui::setIcon(slot, "",
        picture(isLocked && collected == Collection::nothing ? "btn_tmap_bg_no.png" : "btn_tmap_bg.png"));
    showBadge(slot, !isLocked ? nullptr : collected == Collection::all ? READY_BADGE : LACKING_BADGE);
}

void TreasureMapsPage::choose(Widget& slot) {
    flushTreasureMapInfo(slot.tag());
    changeSelectButtonState(&slot);
}

void TreasureMapsPage::flushTreasureMapInfo(int mapId) {
    const SDTreasuremaps& row = SDTreasuremaps::row(mapId);
    const wire::TreasureMaps& record = recordOf(mapId);
    const auto status = MapStatus(record.status);
    const bool isLocked = status == MapStatus::locked;
    // Located and recovered maps both have coordinates to show; an unlocked one has only its
    // story. A status outside the four known values sets none of these flags, and the column then
    // gets no text section.
    const bool isLocated = status == MapStatus::located || status == MapStatus::recovered;
    const bool isReadable = isLocated || status == MapStatus::unlocked;
    const Pieces pieces = piecesOfMap(mapId);
    // unlock and enlargeCard act on this id, so it must follow every change of the details.
    shownMapId = mapId;

    List* column = resetColumn("listview_treasure_map", 1);
    ui::setPhrase(view(), "label_item_name", row.name);
    ui::setIcon(column, "image_treasuremap", isLocked ? picture("treasuremap_no.png") : cardOfMap(mapId));
    screen.listenTo(ui::find(column, "image_treasuremap"));
    ui::setTouchable(column, "image_treasuremap", isReadable);
    ui::show(column, "button_corner", isReadable);
    ui::show(column, "image_recovered", status == MapStatus::recovered);
    ui::show(column, "image_coordinates_bg", isLocated);
    ui::setText(column, "label_coordinates_num", ui::coordinates(record.location_x, record.location_y));
    ui::show(view(), "button_unlock", isLocked);
    // The button is there for any locked map but can be used only with the full set of pieces.
    ui::setActive(view(), "button_unlock", collectionOf(pieces) == Collection::all);

    if (isLocked) {
        Widget* clues = appendSection(column, "panel_storycluse");
        ui::setPhrase(clues, "text_title_storycluse", "TIP_HANDBOOK_TREASURE_MAP_STORY_TITLE1");
        showStorycluse(clues, pieces);
    } else if (isReadable) {
        Widget* story = appendSection(column, "panel_treasuremap_2");
        ui::setPhrase(story, "label_secrettreasure",
            isLocated ? "TIP_HANDBOOK_TREASURE_MAP_STORY_TITLE3" : "TIP_HANDBOOK_TREASURE_MAP_STORY_TITLE2");
        setArticleBody(story, "label_content", ui::phrase(row.desc_en));
    }
}

void TreasureMapsPage::enlargeCard(Widget& card) {
    openCompanionCard("image_treasuremap", cardOfMap(shownMapId), card);
}

void TreasureMapsPage::unlock() {
    constexpr int BY_PIECES = 0;
    // Kept apart from shownMapId, because the player may look at another map before the reply
    // comes. The message in unlocked and the rebuilt list both go by this id.
    m_nSelectedTreasureMapId = shownMapId;
    request::unlockTreasureMap(shownMapId, BY_PIECES, &screen);
}

void TreasureMapsPage::unlocked() {
    const std::string name = ui::phrase(SDTreasuremaps::row(m_nSelectedTreasureMapId).name);
    UIInform::openViewAutoClose(
        screen, ui::fill(ui::phrase("TIP_TREASUREMAP_LOCKED"), {{"[treasuremap_name]", name}}));
    // Starts the whole chain again, so that the map's new status and the remaining pieces are
    // drawn together.
    countPieces();  // the map's are gone, and others may have shared them
}

void TreasureMapsPage::unlockRefused() {
    // The next rebuilt list then opens with the first map. What is on the screen now is left as it
    // is.
    m_nSelectedTreasureMapId = FIRST_MAP;
}

}  // namespace handbook
