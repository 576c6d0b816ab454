// The notes that tell where a maze lies: the handbook's page of them, and the deciphering of new ones.
#include "core/doors/expedition.h"
#include "data/data_utils.h"
#include "data/global_config.h"
#include "data/models/labyrinth.h"
#include "data/static/records/tasks.h"
#include "net/reply.h"
#include "net/requests/items.h"
#include "net/requests/maze.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/maze_window.h"
#include "wire/items.h"
#include "wire/maze.h"

namespace {

constexpr _E_WINDOWS _UI_MAZE_NOTE_UNLOCKED{222};

LabyrinthData& noteBook() {
    return LabyrinthData::getInstance();
}

// The first row of that item, or the empty one.
const SDNote& GetNoteMsg(int itemId) {
    // Several rows may share an item_id, so the order of the table decides which one is found.
    for (const SDNote& row : SDNote::GetIntTable())
        if (row.item_id == itemId) return row;
    return DataTable<SDNote>::orEmpty(nullptr);
}

// Replies drive this page. The list's reply copies the notes out of the model and redraws
// everything; a bookmark's reply redraws the rows. Taps send requests or change the selection, and
// leave the model alone.
class UIMazeHandBook : public IUIBase {
    static const ButtonTable<UIMazeHandBook> buttons;
    static const ReplyTable<UIMazeHandBook> replies;
    static constexpr const char *LIST = "ListView_1", *ROW = "image_event_1";
    static constexpr int REWARD_SLOTS = 6;

    std::vector<TreasureNotes> notes;             // as they are on show; a row's tag is its place here
    // Kept as ids, not as a place or a pointer: FlushItemList replaces the whole vector, after
    // which either could mean another note. Empty until the first tap.
    std::optional<std::pair<int, int>> selected;  // item and point

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "Text_maze_note", "IDS_NO_TREASURE_MESSAGE");
        ui::setPhrase(m_mainWidget, "text_nnn", "IDS_TREASURE_MESSAGE_LIMIT_TIP");
        ui::setPhrase(m_mainWidget, "text_max", "IDS_TREASURE_MESSAGE_LIMIT",
            {{"[num]", NRGlobalConfig::GetConfigValue("max_notes")}});
        SetCallbackForWidget(ui::find(m_mainWidget, ROW));
        // The two answers may come in either order. FlushItemList draws with whatever bookmark the
        // model then holds, and markTold draws again if the bookmark comes later.
        request::SendGetMazeList(wished(this));
        request::SendGetMazePos(MazeBookmark::ID, withoutLoading(this));
    }

    static std::pair<int, int> keyOf(const TreasureNotes& note) { return {note.itemId, note.pointId}; }

    // The first note stands in for one that has gone.
    const TreasureNotes* selectedNote() const {
        // An empty optional equals no pair, so before the first tap the search fails and the first
        // note is taken. The result points into `notes` and holds only until the next
        // FlushItemList; it is null when there are no notes.
        const auto found = std::ranges::find(notes, selected, keyOf);
        return found != notes.end() ? &*found : notes.empty() ? nullptr : &notes.front();
    }

    void FlushItemList() {
        // The copy comes first, because the rows, their tags and selectedNote all refer to this
        // vector and not to the model's.
        notes = noteBook().notes;
        ui::show(m_mainWidget, "Text_maze_note", notes.empty());
        ui::fillTable(m_mainWidget, LIST, ROW, int(notes.size()),
            [this](Widget* row, int index) { RefreshItemWithNote(row, index); }, {.gap = 6});
        RefreshNoteDetail(selectedNote());
    }

    // Whether there are notes at all, only their list can say.
    void markTold() {
        // An empty list may only mean that the list's answer is still on its way. Drawing then
        // would tell the player too early that there are no notes.
        if (!noteBook().notes.empty()) FlushItemList();
    }

    void RefreshItemWithNote(Widget* row, int index) const {
        const TreasureNotes& note = notes[index];
        const SDNotePoint& point = SDNotePoint::row(note.pointId);
        const MazeBookmark& mark = noteBook().bookmarkPoint;
        // A zero in either coordinate counts as no bookmark, so a mark of 0, 0 never matches a
        // point.
        const bool isMarked = mark.x != 0 && mark.y != 0 && mark.x == point.note_x && mark.y == point.note_y;
        row->setTag(index);
        // Compares addresses within the same vector. Just one row is shown as selected, even if
        // two notes have equal ids.
        ui::show(row, "image_select", &note == selectedNote());
        ui::setBright(row, "button_ship_parts", !isMarked);
        // This tag is the point's id, unlike the row's own, which is an index: markPlace looks the
        // point up without going through `notes`.
        ui::setTag(row, "button_ship_parts", note.pointId);
        ui::setPhrase(row, "label_name", GetNoteMsg(note.itemId).note_name);
        ui::setText(row, "label_location_num", ui::coordinates(point.note_x, point.note_y));
        ui::setPhrase(row, "label_location_0", point.note_area);
    }

    // Null stands for an empty handbook: the details are hidden, and the description's label
    // carries a centred message in their place.
    void RefreshNoteDetail(const TreasureNotes* note) {
        Widget* detail = ui::find(m_mainWidget, "Image_150");
        ui::show(detail, {"label_name_0", "label_lv", "label_nnnn_0", "Image_tt", "Panel_mayget"}, note);
        if (Text* description = ui::find<Text>(detail, "label_nnnn")) {
            description->setAlign(note ? Align::left : Align::centre);
            description->setVerticalAlign(note ? VerticalAlign::top : VerticalAlign::centre);
        }
        if (!note) return ui::setPhrase(detail, "label_nnnn", "IDS_NO_TREASURE_MESSAGE_R");

        const SDNote& row = GetNoteMsg(note->itemId);
        ui::setPhrase(detail, "label_name_0", row.note_name);
        ui::SetTextContentSize(detail, "label_name_0", 10);
        ui::setLevel(detail, "label_lv", row.level);
        ui::setPhrase(detail, "label_nnnn", row.note_desc);
        ui::setPhrase(detail, "label_nnnn_0", "IDS_TREASURE_PO");
        // From the top down: the description is placed against the level's label, which must have
        // reached its own new place by then. The texts are set before either is measured.
        placeBelow(ui::find(detail, "label_lv"), ui::find(detail, "label_name_0"));
        placeBelow(ui::find(detail, "label_nnnn"), ui::find(detail, "label_lv"));
        for (int index = 0; index < REWARD_SLOTS; ++index) {
            Widget* slot = ui::find(detail, "image_items_" + std::to_string(index + 1));
            ui::show(slot, "", index < std::ssize(note->rewards));
            // A visible slot has a reward behind it, since the line above has just hidden the
            // others. With two rewards, slots 3 to 6 are hidden and rewards[2] is never read.
            if (slot && slot->visible()) showReward(*slot, note->rewards[index]);
        }
    }

    // Moves `lower` by the distance between its top edge and a line GAP under the bottom edge of
    // `upper`. With that bottom at 200, a top at 230 and a position of 215, the new position is
    // 215 + 200 - 20 - 230 = 165, which puts the top at 180. Working with a shift makes the anchor
    // of `lower` irrelevant.
    static void placeBelow(Widget* lower, const Widget* upper) {
        constexpr float GAP = 20;
        if (lower && upper)
            lower->setY(lower->position().y + upper->bounds().y - GAP - lower->bounds().top());
    }

    void showReward(Widget& slot, const TreasureReward& reward) {
        constexpr int CERTAIN = 100;
        ui::setIcon(&slot, "image_goods", getItemNameAndPath(reward.itemType, reward.itemId).path);
        ui::show(&slot, {"text_item_num", "Image_115"}, reward.rate == CERTAIN);
        ui::setText(&slot, "text_item_num", ui::inPercent(reward.rate));
        ui::setOutline(&slot, "text_item_num", 2);
        // explainReward reads these two back on a tap, so it needs neither the selected note nor
        // the slot's number.
        slot.setInt("item_id", reward.itemId);
        slot.setInt("item_type", int(reward.itemType));
        SetCallbackForWidget(&slot);
    }

    void SetMainButton(Widget& row) {
        // A tag past the end has no note behind it; the tap is dropped and the selection stays.
        if (row.tag() >= std::ssize(notes)) return;
        selected = keyOf(notes[row.tag()]);
        // The notes have not changed, but image_select is set only while a row is drawn, so the
        // mark moves only with a redraw.
        ui::refreshTable(m_mainWidget, LIST);
        RefreshNoteDetail(selectedNote());
    }

    // Nothing changes on the page yet. The bookmark moves in placeMarked, once the server has
    // agreed.
    void markPlace(Widget& button) {
        const SDNotePoint& point = SDNotePoint::row(button.tag());
        request::SendSetMazePos(MazeBookmark::ID, point.note_x, point.note_y, this);
    }

    void placeMarked(const wire::SetBookmarkPointResult&, const wire::SetBookmarkPoint& mark) {
        constexpr const char* IS_EXPLAINED = "show_tips_for_Maze";
        // The place is taken from the request that was answered, not from the answer. It must be
        // stored before the redraw, because RefreshItemWithNote compares each point with it.
        noteBook().bookmarkPoint = {mark.id, mark.x, mark.y};
        ui::refreshTable(m_mainWidget, LIST);
        // The explanation appears once per device; later marks show only in the list.
        if (DataUtils::GetBoolForKey(IS_EXPLAINED, false, Scope::device)) return;
        UIManager::ShowTipsOneBtnWithTitle("IDS_SAIL_MARK_SUCCESSFUL_TITLT", "IDS_SAIL_MARK_SUCCESSFUL_DECS");
        DataUtils::SetBoolForKey(IS_EXPLAINED, true, Scope::device);
    }

    void explainReward(Widget& slot) {
        UIManager::ShowItemInfo(slot.getInt("item_id"), slot.getInt("item_type"));
    }

    // Defined further down, where UIMazeNoteUnlock is a complete type and can be made.
    void decipher();
};

const ButtonTable<UIMazeHandBook> UIMazeHandBook::buttons = {
    {"button_get", &UIMazeHandBook::decipher},
    {ROW, &UIMazeHandBook::SetMainButton},
    {"button_info",
        [](UIMazeHandBook&) { UIManager::ShowRulesWithTitle("IDS_TREASURE_DESC", "IDS_TREASURE_PO_TIP"); }},
    {"image_items_", &UIMazeHandBook::explainReward},
    {"button_ship_parts", &UIMazeHandBook::markPlace},
};

// The list's answer redraws even when it is empty, whereas a bookmark's answer goes through
// markTold, which does not.
const ReplyTable<UIMazeHandBook> UIMazeHandBook::replies = {
    on<wire::GetMazeNoteListResult>(&UIMazeHandBook::FlushItemList),
    on<wire::GetBookmarkPointResult>(&UIMazeHandBook::markTold),
    on<wire::SetBookmarkPointResult>(&UIMazeHandBook::placeMarked),
};

// Whether the player can read a note is for the server to say.
class UIMazeNoteUnlock : public IUIBase {
public:
    explicit UIMazeNoteUnlock(std::function<void()> deciphered = nullptr)
        : hasDeciphered(std::move(deciphered)) {}

private:
    static const ButtonTable<UIMazeNoteUnlock> buttons;
    static const ReplyTable<UIMazeNoteUnlock> replies;

    // May be empty, so it is tested before the call.
    const std::function<void()> hasDeciphered;

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "label_no_found_2", "IDS_TREASURE_NO_NOTE");
        SendItemMsg();
    }

    void SendItemMsg() {
        constexpr int IN_THE_BAG = 1;
        Ids itemIds;
        // One item can stand for several notes, and the server is asked about each item once: rows
        // with items 7, 7 and 9 give the ids 7 and 9.
        for (const SDNote& row : SDNote::GetIntTable())
            if (std::ranges::count(itemIds, row.item_id) == 0) itemIds.push_back(row.item_id);
        request::queryItem(int(ThingKind::item), itemIds, IN_THE_BAG, 0, wished(this));
    }

    void FlushListWithMsg(const wire::QueryItemResult& stock) {
        std::vector<ItemIdAndCount> held = itemCounts(stock);
        // Done before held.empty() is asked, so that the panel for an empty bag also appears when
        // the answer lists items with a count of 0.
        std::erase_if(held, [](const ItemIdAndCount& item) { return item.count < 1; });
        ui::show(m_mainWidget, "panel_search_no", held.empty());
        ui::fillTable(m_mainWidget, "listview_1", "panel_itemdetails", held, showItem, {.gap = 6});
    }

    static void showItem(Widget* row, const ItemIdAndCount& held) {
        constexpr ui::ThingCell CELL = {
            .icon = "image_goods", .frame = "image_items", .count = "text_item_num"};
        ui::setThing(row, CELL, {ThingKind::item, held.itemId, held.count});
        ui::setText(row, "label_name", getItemName(held.itemId));
        ui::setPhrase(row, "label_require", "IDS_TREASURE_NOTE_NEED",
            {{"[level]", GetNoteMsg(held.itemId).need_language_level}});
        // decipher sends this tag as the item to be read, so it has to be the item's id and not
        // the row's place.
        ui::setTag(row, "button_decipher", held.itemId);
    }

    void decipher(Widget& button) { request::SendGetUnlockMazeNote(button.tag(), this); }

    void deciphered(const wire::UnlockMazeNoteResult& note, const wire::UnlockMazeNote& asked) {
        CloseView();
        if (hasDeciphered) hasDeciphered();
        // The item's name comes from the request, the note's from the row the server chose.
        // GetNoteMsg would not do here: it gives the first note of an item, which need not be the
        // one just deciphered.
        UIManager::ShowTipsOneBtnWithTitle("IDS_TREASURE_MESSAGE_DECRYPT_SU_TITLE",
            ui::fill(ui::phrase("IDS_TREASURE_MESSAGE_DECRYPT_SU_TIP"),
                {{"[notename]", getItemName(int(asked.item_id))},
                    {"[name]", ui::phrase(SDNote::row(note.note_id).note_name)}}));
    }

    // Code 3 leaves the window open, so that another note can be tried. Other refusals close it
    // and show the failure; codes that are no refusal are passed over in silence.
    void refused(int code) {
        constexpr int CANNOT_DECIPHER = 3;
        if (code == CANNOT_DECIPHER) return UIManager::ShowTips("IDS_TREASURE_MESSAGE_DECRYPT_NOT_TIP");
        if (!isRefusal(code)) return;
        CloseView();
        UIManager::ShowTipsOneBtnWithTitle(
            "IDS_TREASURE_MESSAGE_DECRYPT_FA_TITLE", "IDS_TREASURE_MESSAGE_DECRYPT_FA_TIP");
    }

    void CloseView() { CloseMe(); }
};

const ButtonTable<UIMazeNoteUnlock> UIMazeNoteUnlock::buttons = {
    {"button_close_1", &UIMazeNoteUnlock::CloseView},
    {"button_decipher", &UIMazeNoteUnlock::decipher},
    {"button_info",
        [](UIMazeNoteUnlock&) { UIManager::ShowRulesWithTitle("IDS_TREASURE_DESC", "IDS_TREASURE_NOTICE"); }},
};

const ReplyTable<UIMazeNoteUnlock> UIMazeNoteUnlock::replies = {
    on<wire::QueryItemResult>(&UIMazeNoteUnlock::FlushListWithMsg),
    onDone<wire::UnlockMazeNoteResult>(&UIMazeNoteUnlock::deciphered, &UIMazeNoteUnlock::refused),
};

// Asking for the list again is what brings the new note onto the page, through FlushItemList. The
// callback captures this page, hence whileOpen: the page may have gone by the time the note is
// deciphered.
void UIMazeHandBook::decipher() {
    UIManager::OpenUI(_UI_MAZE_NOTE_UNLOCKED,
        make<UIMazeNoteUnlock>(whileOpen([this] { request::SendGetMazeList(insistently(this)); })));
}

const Window<UIMazeHandBook> noteBookWindow(_UI_MAZE_HANDBOOK);
const Window<UIMazeNoteUnlock> noteUnlockWindow(_UI_MAZE_NOTE_UNLOCKED);

}  // namespace
