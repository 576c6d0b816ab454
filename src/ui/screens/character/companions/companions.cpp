// The player's companions and hired captains, in three groups, with what they cost a day. It is a child of
// the city, and shows once the server has listed them.
#include "core/doors/companions.h"

#include "core/doors/task_tracker.h"
#include "data/data_utils.h"
#include "net/reply.h"
#include "net/requests/companions.h"
#include "ui/common/base_replies.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/character/companions/card.h"
#include "wire/companions.h"

namespace {

constexpr const char* VIEW = "companions/navrelUI_companions.csb";
constexpr int IN_THE_FLEET = 0, COLUMNS = 3;

constexpr struct {
    const char *title, *nobody;
} GROUPS[] = {
    {"TIP_COMPANION_IN_FLEET_TITLE", "TIP_COMPANION_IN_FLEET_CONTENT"},
    {"TIP_COMPANION_IDLE_COMPANION_TITLE", "TIP_COMPANION_IDLE_COMPANION_CONTENT"},
    {"TIP_COMPANION_IDLE_CAPTAINS_TITLE", "TIP_COMPANION_IDLE_CAPTAINS_CONTENT"},
};

std::span<wire::CompanyDefine* const> membersOf(const wire::GetCompaniesResult& reply, int group) {
    const std::span<wire::CompanyDefine* const> lists[] = {{reply.infleet, reply.n_infleet},
        {reply.idleCompanies, reply.n_idleCompanies}, {reply.idleCaptains, reply.n_idleCaptains}};
    return lists[group];
}

void showMember(Widget* cell, const wire::CompanyDefine& member, bool isOnBoard) {
    ui::show(cell, "");
    ui::setIcon(cell, "image_captain_head", getCompanionIconPath(member.protoId, member.isCaptain));
    ui::setLevel(cell, "label_lv", DataUtils::GetExpLevel(member.exp));
    ui::setText(cell, "label_name", getCompanionName(member.protoId, member.isCaptain));
    ui::show(cell, {"image_num", "label_position"}, isOnBoard);
    if (!isOnBoard) return;
    ui::setIcon(cell, "image_num", getPositionIconPath(member.fleetPosition));
    ui::setText(cell, "label_position", getCompanionRoom(member.shipPosition, member.sid));
}

}  // namespace

class UICompanions : public UIBasicLayer {
public:
    static RefPtr<Node> createCompanionLayer() { return make<UICompanions>(); }

    void onEnter() override {
        UIBasicLayer::onEnter();
        setName("companions");
        setUIType(UI_VIEW_TYPE::city);
        use(buttons, ui::baseReplies, replies);
        request::getCompanies(this);
    }

private:
    static const ButtonTable<UICompanions> buttons;
    static const ReplyTable<UICompanions> replies;

    wire::Owned<wire::GetCompaniesResult> m_pCompaniesResult;
    int m_nSelectedGroup = 0, m_nSelectedIndex = 0;  // of the one on the card
    CompanionCard m_card{*this};

    void openCompanionList(const wire::GetCompaniesResult& reply) {
        m_pCompaniesResult = wire::copy(reply);
        Widget* view = openView(VIEW);
        if (auto* list = ui::find<List>(view, "listview_content")) {
            list->clear();
            for (int group = 0; group < std::ssize(GROUPS); ++group) appendGroup(*list, group);
        }
        ui::setText(view, "label_wage", ui::perDay(reply.totalSalary));
        ui::LayoutFormat(view, {"label_salary", "image_silver", "label_wage"}, 5);
        ui::addListViewBar(view, "listview_content");
        if (m_card.isOpen()) openCard(m_nSelectedGroup, m_nSelectedIndex);
    }

    void appendGroup(List& list, int group) {
        Widget* patterns = ui::find(getViewRoot(VIEW), "panel_2");
        const auto append = [&](const char* pattern) {
            return ui::appendRow(&list, ui::find(patterns, pattern));
        };
        const auto members = membersOf(*m_pCompaniesResult, group);
        ui::setText(append("text_title"), "", "  " + ui::phrase(GROUPS[group].title));
        if (members.empty())
            ui::setPhrase(append("image_companions_bg_no"), "label_name", GROUPS[group].nobody);
        Widget* row = nullptr;
        for (int index = 0; index < std::ssize(members); ++index) {
            if (index % COLUMNS == 0) row = append("panel_content");
            Widget* cell = ui::find(row, "image_companions_bg_" + std::to_string(index % COLUMNS + 1));
            showMember(cell, *members[index], group == IN_THE_FLEET);
            for (const char* part : {"", "button_captain_head"})
                ui::onTap(cell, part, [this, group, index] { openCard(group, index); });
        }
    }

    void openCard(int group, int index) {
        const auto members = membersOf(*m_pCompaniesResult, group);
        if (index >= std::ssize(members)) return m_card.close();
        m_nSelectedGroup = group;
        m_nSelectedIndex = index;
        m_card.openCompanionDetails(*members[index]);
    }

    // Without a first list there is no button to leave by.
    void listRefused(int code) {
        const auto leaveIfEmpty = [this] {
            if (!m_pCompaniesResult) leave();
        };
        if (isUnanswered(code)) return leaveIfEmpty();
        UIInform::openConfirmYes(*this, "TIP_CENTER_OPERATE_FAIL", leaveIfEmpty);
    }

    void leave() {
        NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN);
        remove();
    }
};

const ButtonTable<UICompanions> UICompanions::buttons = {{"button_main_city", &UICompanions::leave}};

const ReplyTable<UICompanions> UICompanions::replies = {
    on<wire::GetCompaniesResult>(&UICompanions::openCompanionList, &UICompanions::listRefused),
};

static const Hang hang(doors::createCompanionLayer, &UICompanions::createCompanionLayer);
