// The task tracker: a small list of the player's tasks over the city and the sea, which the aide's head folds
// away. It makes way for every view and dialog (ShownView).
#include <algorithm>

#include "core/app_helper.h"
#include "core/doors/quest_book.h"
#include "core/doors/sea.h"
#include "core/doors/task_tracker.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "data/models/task.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "engine/scenefile/scenefile.h"
#include "net/requests/tasks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/open_views.h"
#include "ui/framework/replies.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"
#include "ui/screens/quests/aide_bubble.h"
#include "ui/screens/quests/quest_book.h"
#include "ui/screens/quests/reward_popup.h"
#include "ui/screens/quests/task_texts.h"
#include "ui/screens/quests/tracker_entries.h"
#include "wire/tasks.h"

namespace {

constexpr const char *LIST_PANEL = "panel_target", *SPEECH = "panel_chat";
constexpr int SLIDE_IN = 1031;
constexpr const char *WAY_CLEAR_TIMER = "way clear", *MORE_ROOM_TIMER = "more room", *BOUNTY_TIMER = "bounty";
constexpr double LOOK_AGAIN_SECONDS = 0.5;

// What the ports and ships under it leave to the list.
enum class Room { none, nextStep, all };

act::Ptr successBlink(bool isChosen) {
    const double beat = isChosen ? 0.2 : 0.3;
    const act::Ptr twice = act::times(2, act::sequence(act::fadeIn(beat), act::fadeOut(beat)));
    return isChosen ? act::sequence(twice, act::fadeIn(0.1)) : twice;
}

bool isAtSea() {
    return currentPlace() == SCENE_TAG::sea;
}

// The next place has it as the player left it.
bool& folded() {
    struct Folding {
        bool isFolded = false;
    };

    return hero().notes<Folding>().isFolded;
}

QuestTab tabOf(NR_TASK_NOTICE_TYPE kind) {
    switch (kind) {
        case NR_TASK_NOTICE_TYPE::secondary: return QuestTab::guide;
        case NR_TASK_NOTICE_TYPE::companion: return QuestTab::companion;
        case NR_TASK_NOTICE_TYPE::side: return QuestTab::side;
        default: return QuestTab::main;
    }
}

}  // namespace

class UITaskNotice : public IUIBase {
    static const ButtonTable<UITaskNotice> buttons;
    static const ReplyTable<UITaskNotice> replies;
    static const EventTable<UITaskNotice> events;

    WeakPtr<Node> placesView;  // the first of the screen that it hangs on
    float urgentHeight = 0;    // of the rows that should be seen at sea
    Room taken = Room::all;
    bool isWanted = false;  // by the player, whatever lies under it
    TaskDetailsData::Task bounty;

    // It hangs on the city or on the sea's HUD, which name themselves for that moment.
    void OnPreInit() override { NREventManager::PushEvent(EVT_TASK_TRACKER_SET_REF_NODE); }

    void OnShow() override {
        NREventManager::PushEvent(EVT_TASK_TRACKER_UNSET_REF_NODE);
        use(buttons, replies, events);
        goBehindOpenViews();
        RegUIMessage("HideThis", [this] { setVisible(false); });
        RegUIMessage("ShowThis", [this] { setVisible(true); });

        if (isAtSea()) {
            moveTo("node_place_at_sea", "");
            moveTo("node_speech_at_sea", SPEECH);  // clear of the player's ship
        }
        ui::setIcon(m_mainWidget, "image_head_bg/image_head", getCheifHeadPath());
        ui::setPhrase(m_mainWidget, "text_title", "IDS_TASK_TITLE");
        for (const char* tapped : {"image_head_bg", "panel_quest_1", "image_content_dialog_bg"})
            SetCallbackForWidget(ui::find(m_mainWidget, tapped));
        FlushListViewItem();
        if (!isAtSea()) ui::addListViewBar(m_mainWidget, "listview_content");
        setFolded(folded());
        if (!isAtSea()) return;
        if (auto* list = ui::find<List>(m_mainWidget, "listview_content"))
            list->onScroll([this](ScrollView&, ScrollEvent) { isWanted = true; });
        makeWayForMarkers();
        every("markers", LOOK_AGAIN_SECONDS, [this] { makeWayForMarkers(); });
    }

    void moveTo(const char* place, const char* part) {
        if (const Widget* mark = ui::find(m_mainWidget, place))
            ui::setPosition(m_mainWidget, part, mark->position());
    }

    // Its place is right over the place's view.
    void goBehindOpenViews() {
        for (const RefPtr<Node>& sibling : parent()->children()) {
            if (placesView && sibling.get() != this && sibling->z() == z()) sibling->setZ(z());
            if (!placesView && (as<View>(sibling) || as<ShownView>(sibling))) placesView = sibling;
        }
    }

    void FlushListViewItem() {
        auto* list = ui::find<List>(m_mainWidget, "listview_content");
        Widget* panel = ui::find(m_mainWidget, LIST_PANEL);
        if (!list) return;
        list->clear();
        urgentHeight = 0;
        for (const TrackerEntry& entry : isAtSea() ? entriesAtSea() : trackerEntries()) {
            if (list->count() > 0) ui::appendRow(list, ui::find(panel, "image_div_1"));
            Widget* row = ui::appendRow(list, ui::find(panel, "panel_quest_1"));
            if (!row) continue;
            showEntry(*row, entry);
            if (urgentHeight == 0 || entry.kind == NR_TASK_NOTICE_TYPE::side)
                urgentHeight += row->size().height;
        }
        if (isAtSea()) take(taken);
        watchBounty();
    }

    // Its time runs out without a word from the server.
    void watchBounty() {
        const auto told = TaskDetailsData::getInstance().GetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE::side);
        if (std::exchange(bounty, told) == told) return;
        cancel(BOUNTY_TIMER);
        if (told && told->surplusTime > 0)
            after(BOUNTY_TIMER, std::max(told->endTime - AppHelper::time(), 0.0),
                [] { request::getUserTasks(insistently(nullptr)); });
    }

    // There more than the next step and the bounty, whose clock runs, would cover ports and ships. The others
    // are a drag away.
    static std::vector<TrackerEntry> entriesAtSea() {
        std::vector<TrackerEntry> entries = trackerEntries();
        std::ranges::stable_partition(entries, [](const TrackerEntry& entry) { return !entry.isOver; });
        const auto bounty = std::ranges::find(entries, NR_TASK_NOTICE_TYPE::side, &TrackerEntry::kind);
        if (bounty != entries.end() && bounty != entries.begin())
            std::rotate(entries.begin() + 1, bounty, bounty + 1);
        return entries;
    }

    void showEntry(Widget& row, const TrackerEntry& entry) {
        constexpr float MARGIN = 4;
        const Size size = {
            row.size().width, ui::setParagraph(&row, "text_mainline_content", entry.text) + 2 * MARGIN};
        row.setSize(size);
        row.setTag(int(entry.kind));
        if (Widget* text = ui::find(&row, "text_mainline_content")) text->setY(size.height / 2);

        Widget* highlight = ui::find(&row, "image_on");
        if (!highlight) return;
        highlight->setSize(size);
        highlight->setVisible(entry.isChosen || entry.blinks);
        if (entry.blinks) ShowSuccessTask(*highlight, entry.isChosen);
    }

    void ShowSuccessTask(Widget& highlight, bool isChosen) {
        highlight.run(act::sequence(successBlink(isChosen), act::call(*this, [this] { offerRewards(); })));
    }

    // They come by themselves, so not between the player and what he reads or is asked.
    void offerRewards() {
        const auto offer = [this] { offerTaskRewards(whileOpen([this] { rewardsTaken(); })); };
        ui::whenWayIsClear(*this, "rewards", {placesView}, offer);
    }

    void rewardsTaken() {
        request::getUserTasks(insistently(nullptr));
        request::getPretaskItems(this);
    }

    void taskBegins(const wire::GetPretaskItemsResult& reply) { announcePresent(reply, nullptr); }

    // Folding.

    void setFolded(bool isFolded) {
        folded() = isFolded;
        ShowDetailByPlayerChoose();
        if (!isFolded) PlayAnimWithID(SLIDE_IN);
    }

    void ShowDetailByPlayerChoose() {
        cancel(WAY_CLEAR_TIMER);
        ui::show(m_mainWidget, LIST_PANEL, !folded() && taken != Room::none);
    }

    void headTapped() {
        const Widget* panel = ui::find(m_mainWidget, LIST_PANEL);
        isWanted = panel && !panel->visible();
        if (isWanted && isAtSea()) take(Room::all);
        setFolded(!isWanted);
    }

    // At sea ports and ships pass under the list, and must be seen and tapped. It shrinks to the next step,
    // or goes, but not while the player uses it. It comes back when they have been gone for a while, not to
    // flicker.
    void makeWayForMarkers() {
        constexpr double CLEAR_SECONDS = 2;
        const Room room = roomBetweenMarkers();
        isWanted &= room != Room::all;
        if (room <= taken) cancel(MORE_ROOM_TIMER);
        if (room < taken && !isWanted && !isPressed()) take(room);
        if (room > taken && !hasTimer(MORE_ROOM_TIMER))
            after(MORE_ROOM_TIMER, CLEAR_SECONDS, [this] { take(roomBetweenMarkers()); });
    }

    bool isPressed() const {
        const auto* list = ui::find<List>(m_mainWidget, "listview_content");
        return list && std::ranges::any_of(list->items(), [](const auto& row) { return row->pressed(); });
    }

    Room roomBetweenMarkers() const {
        const Widget* panel = ui::find(m_mainWidget, LIST_PANEL);
        const auto* list = ui::find<List>(m_mainWidget, "listview_content");
        const auto isFree = [&](Room room) {
            const float less = list->size().height - heightIn(room);
            const Rect place = {0, less, panel->size().width, panel->size().height - less};
            return !doors::hasMarkerIn(panel->toWorld().around(place));
        };
        return !panel || !list || isFree(Room::all) ? Room::all
               : isFree(Room::nextStep)             ? Room::nextStep
                                                    : Room::none;
    }

    float heightIn(Room room) const {
        const auto* list = ui::find<List>(m_mainWidget, "listview_content");
        const Widget* nextStep = list ? list->item(0) : nullptr;
        return room == Room::all || !nextStep ? urgentHeight : nextStep->size().height;
    }

    void take(Room room) {
        taken = room;
        if (auto* list = ui::find<List>(m_mainWidget, "listview_content")) list->fitWindowTo(heightIn(room));
        if (!hasTimer(WAY_CLEAR_TIMER)) ShowDetailByPlayerChoose();
    }

    // Not all that sends it away calls it back: a window, a view that ends with its owner, a refused request.
    void HideTaskView() {
        if (folded()) return;
        ui::hide(m_mainWidget, {LIST_PANEL, SPEECH});
        ui::whenWayIsClear(*this, WAY_CLEAR_TIMER, {placesView}, [this] { ShowDetailByPlayerChoose(); });
    }

    void ShowWithAnimation() {
        if (folded()) setFolded(false);
    }

    void openBook(Widget& entry) {
        doors::isExploring() ? doors::remindOfExploring()
                             : UITask::openTaskLayer(tabOf(NR_TASK_NOTICE_TYPE(entry.tag())));
    }

    // The aide's word waits until the player has seen his reward, wherever he took it.
    void guideTaskRewarded(const wire::GetSecondaryTaskRewardResult& reward) {
        const auto speak = [this, taskId = reward.rewardTaskId] { praise(taskId); };
        ui::whenWayIsClear(*this, "praise", {placesView}, speak);
    }

    void praise(int taskId) {
        constexpr double BLINK_SECONDS = 0.5;
        ui::show(m_mainWidget, SPEECH);
        ui::setPhrase(m_mainWidget, "text_content_1", numbered("TIP_GUIDETASK_DONE_", taskId));
        Widget* mark = ui::find(m_mainWidget, "image_anchor");
        if (!mark) return;
        mark->stopActions();
        mark->setOpacity(0);
        mark->run(act::forever(act::sequence(act::fadeIn(BLINK_SECONDS), act::fadeOut(BLINK_SECONDS))));
    }

    void closeSpeech() {
        ui::hide(m_mainWidget, SPEECH);
        request::completeSecondaryTask(nullptr);
    }
};

const ButtonTable<UITaskNotice> UITaskNotice::buttons = {
    {"image_head", &UITaskNotice::headTapped},
    {"panel_quest_1", &UITaskNotice::openBook},
    {"image_content_dialog_bg", &UITaskNotice::closeSpeech},
};

const ReplyTable<UITaskNotice> UITaskNotice::replies = {
    on<wire::GetPretaskItemsResult>(&UITaskNotice::taskBegins),
    onAny<wire::GetSecondaryTaskRewardResult>(&UITaskNotice::guideTaskRewarded),  // the book asks too
};

const EventTable<UITaskNotice> UITaskNotice::events = {
    {EVT_TASK_TRACKER_HIDE, &UITaskNotice::HideTaskView},
    {EVT_TASK_DATA_CHANGED, &UITaskNotice::FlushListViewItem},
    {EVT_TASK_TRACKER_SHOW_CHOSEN, &UITaskNotice::ShowDetailByPlayerChoose},
    {EVT_TASK_TRACKER_SLIDE_IN, &UITaskNotice::ShowWithAnimation},
};

static const Window<UITaskNotice> window(_UI_TASKNOTICE);
