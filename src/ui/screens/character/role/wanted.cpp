// Who hunts the hero, and for how much longer. While the window is open, it runs the model's list down.
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "net/requests/hero.h"
#include "ui/framework/clocks.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/character/role/wanted_flags.h"
#include "ui/screens/character/windows.h"
#include "wire/hero.h"

// Copies are found again by name, so the old ones go first, even when there is no pattern and the
// result is empty. The pattern itself must not bear that name on this line, or it would be removed
// before it is cloned. Only the height is set here; the caller gives each flag its x.
std::vector<Widget*> showWantedFlags(
    Widget& caption, const Widget* pattern, std::string_view name, std::span<const WantedInfoData> wanted) {
    constexpr size_t MOST_FLAGS = 8;
    Node& line = *caption.parent();
    while (Node* old = line.child(name)) old->remove();
    std::vector<Widget*> flags;
    if (!pattern) return flags;
    // The smaller of the two counts keeps first() within the span: 3 hunters give 3 flags, 12 give
    // 8.
    for (const WantedInfoData& hunter : wanted.first(std::min(wanted.size(), MOST_FLAGS))) {
        const RefPtr<Widget> flag = pattern->clone();
        flag->setName(name);
        flag->setVisible(true);
        flag->setY(caption.position().y);
        ui::setFlag(flag, "", hunter.forceId);
        line.add(flag);
        flags.push_back(flag);
    }
    return flags;
}

// The window asks for the hunters when it is shown, and closes if that is refused. The reply
// starts a tick each second, which drops the expired, counts the others down and draws both the
// line of flags and the table of times.
class UICharactorWanted : public IUIBase {
    static constexpr const char* LIST = "ListView_4";
    static const ButtonTable<UICharactorWanted> buttons;
    static const ReplyTable<UICharactorWanted> replies;

    // The window's working copy. Each tick writes it back to the model, so a change made to the
    // model in between is overwritten.
    std::vector<WantedInfoData> m_wantedList;

    static std::vector<WantedInfoData>& modelsList() {
        return CenterCharactorData::getInstance().wantedInfos;
    }

    void OnShow() override {
        use(buttons, replies);
        request::SendGetWantedStatus(0, wished(this));
    }

    void huntersTold() {
        m_wantedList = modelsList();
        showWntedList();
        ui::addListViewBar(m_mainWidget, LIST);
        every("countdown", 1, [this] { countDown(); });
    }

    // Dropping comes before counting. A hunter with 1 second left goes to 0 and inactive in this
    // tick, is drawn with 0, and is erased at the start of the next.
    void countDown() {
        ShowWantedStatus();
        for (WantedInfoData& hunter : m_wantedList) {
            // Raising the value to at least 1 before the subtraction stops it at 0: 5 becomes 4,
            // while 0 and -3 both become 0.
            hunter.leftWantedTime = std::max(hunter.leftWantedTime, 1) - 1;
            hunter.active = hunter.leftWantedTime > 0;
        }
        modelsList() = m_wantedList;
        ShowWantedTime();
    }

    // A nation whose time is up has been on show with 0 for a second.
    void ShowWantedStatus() {
        std::erase_if(m_wantedList, [](const WantedInfoData& hunter) { return !hunter.active; });
        showWntedList();
        // The model must have the shortened list before the event goes out, so that whoever reads
        // it in answer finds the expired gone.
        modelsList() = m_wantedList;
        NREventManager::PushEvent(EVT_WANTED_STATUS_CHANGED);
    }

    void showWntedList() {
        constexpr float FIRST_FLAG = 30, STEP = 33;
        if (m_wantedList.empty()) CloseMe();
        Widget *line = ui::find(m_mainWidget, "Panel_35"), *caption = ui::find(line, "label_content_1");
        if (!caption) return;
        float x = caption->bounds().right() + FIRST_FLAG;
        for (Widget* flag : showWantedFlags(
                 *caption, ui::find(m_mainWidget, "image_country"), "wantedCountryClone", m_wantedList)) {
            flag->setX(x);
            x += STEP;
        }
        // After the loop x is one step past the last flag. With the caption ending at 100 and two
        // flags, these stand at 130 and 163, x is 196, and the line becomes 179.5 wide.
        line->setSize({x - STEP / 2, line->size().height});
        line->setX(line->parent()->size().width / 2);
    }

    // The rows stay from second to second, so that the list can be scrolled meanwhile.
    void ShowWantedTime() {
        constexpr int HEADINGS = 2, COLUMNS = 3;
        auto* list = ui::find<List>(m_mainWidget, LIST);
        const Widget* pattern = ui::find(m_mainWidget, "panel_time");
        if (!list || !pattern) return;
        // Rounds up to whole rows: 4 hunters need (4 + 2) / 3 = 2 rows. The headings at the top of
        // the list are never counted among them.
        const int count = int(m_wantedList.size()), rows = (count + COLUMNS - 1) / COLUMNS;
        while (list->count() > HEADINGS + rows) list->removeLast();
        while (list->count() < HEADINGS + rows) ui::appendRow(list, pattern);
        // Runs over the spare cells of the last row too, so that they are hidden. With 4 hunters,
        // index 3 fills panel_time_1 of the second row, and indexes 4 and 5 are hidden.
        for (int index = 0; index < rows * COLUMNS; ++index) {
            Widget* cell = ui::find(
                list->item(HEADINGS + index / COLUMNS), "panel_time_" + std::to_string(index % COLUMNS + 1));
            ui::show(cell, "", index < count);
            if (index >= count) continue;
            ui::setFlag(cell, "image_country", m_wantedList[index].forceId);
            ui::setPhrase(cell, "label_countdown", "IDS_RANKING_COUNTDOWN");
            ui::setText(cell, "label_time", ui::clockText(m_wantedList[index].leftWantedTime));
        }
    }
};

const ButtonTable<UICharactorWanted> UICharactorWanted::buttons = {
    {"button_close", &UICharactorWanted::CloseMe},
};

const ReplyTable<UICharactorWanted> UICharactorWanted::replies = {
    on<wire::GetWantedStatusResult>(&UICharactorWanted::huntersTold, &UICharactorWanted::CloseMe),
};

static const Window<UICharactorWanted> window(_UI_CHARACTOR_WANTED);
