// The sign-in screen over the city: the calendar and the rewards for time online. It has a view from the
// server's first answer on.
#include "core/doors/offers.h"
#include "net/requests/rewards.h"
#include "ui/common/base_replies.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/rewards/day_calendar.h"
#include "ui/screens/rewards/online_page.h"
#include "wire/rewards.h"

// Puts the calendar and the online rewards behind two tabs of one screen that builds itself late.
// The constructor only registers the handlers and asks for the daily state. The first good answer
// opens the view and creates both pages in initStatic, and later answers, those to claims
// included, go through the same dailyRewardTold to update them. Replies about online rewards are
// connected only at that point, because their methods use the online page without a check.
class UIEveryDaySign : public UIBasicLayer {
public:
    static RefPtr<Node> createEveryDaysign() { return make<UIEveryDaySign>(); }

    UIEveryDaySign() {
        setName("dailyreward");
        use(buttons, ui::baseReplies, replies);
        request::getDailyReward(false, wished(withoutLoading(this)));
    }

private:
    static constexpr const char* VIEW = "navrelUI_dailyreward.csb";
    static constexpr const char *SIGN_IN_TAB = "button_guilds", *ONLINE_TAB = "button_onlinereward";
    static const ButtonTable<UIEveryDaySign> buttons;
    static const ReplyTable<UIEveryDaySign> replies, onlineReplies;

    std::optional<DayCalendar> calendar;  // both come with the view
    std::optional<OnlineRewardPage> online;

    Widget* view() const { return getViewRoot(VIEW); }

    void initStatic();
    void ChangeButtonAndUIState(std::string_view tab);
    void dailyRewardTold(const wire::GetDailyRewardResult& status, const wire::GetDailyReward& asked);

    // Without a view it has no button to close it, and would keep the city from opening another.
    void dailyRewardRefused() {
        if (!calendar) remove();
    }

    // No check is needed, as this is reached through onlineReplies, which initStatic puts to use
    // after creating the page.
    void onlineRewardsTold(const wire::GetOnlineRewardListResult& list) { online->show(list); }

    void onlineRewardGranted() {
        ui::hide(view(), "image_unread_2");
        online->ClaimOnlineReward();
    }

    void onlineRewardRefused(int code) { online->ClaimOnlineRewardFail(code); }
};

const ButtonTable<UIEveryDaySign> UIEveryDaySign::buttons = {
    {SIGN_IN_TAB, [](UIEveryDaySign& screen) { screen.ChangeButtonAndUIState(SIGN_IN_TAB); }},
    {ONLINE_TAB, [](UIEveryDaySign& screen) { screen.ChangeButtonAndUIState(ONLINE_TAB); }},
    {"button_close", &UIEveryDaySign::remove},
};

const ReplyTable<UIEveryDaySign> UIEveryDaySign::replies = {
    onDone<wire::GetDailyRewardResult>(&UIEveryDaySign::dailyRewardTold, &UIEveryDaySign::dailyRewardRefused),
};

// Heard once there is a page for them.
const ReplyTable<UIEveryDaySign> UIEveryDaySign::onlineReplies = {
    on<wire::GetOnlineRewardListResult>(&UIEveryDaySign::onlineRewardsTold),
    onDone<wire::ClaimOnlineRewardResult>(
        &UIEveryDaySign::onlineRewardGranted, &UIEveryDaySign::onlineRewardRefused),
};

// The order is fixed: the pages look up their panels in the view, so it is opened first, and the
// online replies follow once the page they use exists.
void UIEveryDaySign::initStatic() {
    openView(VIEW);
    const auto explain = [this](const ThingAmount& thing) { ui::openGoodInfo(*this, thing.kind, thing.id); };
    // The online page is given this to report whether something can be claimed, so the mark on the
    // tab can change while the calendar is in front.
    const auto markOnlineTab = [this](bool canClaim) { ui::show(view(), "image_unread_2", canClaim); };
    calendar.emplace(*this, ui::find(view(), "panel_dailyreward"), explain,
        [this] { request::getDailyReward(true, withoutLoading(this)); });
    online.emplace(*this, ui::find(view(), "panel_onlinereward"),
        OnlineRewardPage::Setup{.explain = explain, .barsFollowClock = true, .ticked = markOnlineTab});
    use(onlineReplies);
    ChangeButtonAndUIState(SIGN_IN_TAB);
}

// Only visibility and captions change here. No request is sent and no clock is stopped, unlike in
// the bonus centre, since both pages were filled when the daily answer came.
void UIEveryDaySign::ChangeButtonAndUIState(std::string_view tab) {
    TAB_CAPTIONS.choose(ui::find(view(), "listview_two_butter"), tab);
    ui::show(view(), "panel_dailyreward", tab == SIGN_IN_TAB);
    ui::show(view(), "panel_onlinereward", tab == ONLINE_TAB);
}

void UIEveryDaySign::dailyRewardTold(
    const wire::GetDailyRewardResult& status, const wire::GetDailyReward& asked) {
    // Only the first answer builds the view; a second build would replace both pages and return
    // the player to the first tab.
    if (!calendar) initStatic();
    // Runs for each daily answer, so a claim in the calendar also opens the online rewards afresh.
    online->open();
    // The mark follows the answer: it shows while a reward is due and goes once a claim leaves
    // none.
    ui::show(view(), "image_unread_1", status.has_continuous_reward != 0);
    calendar->show(status, asked);
}

// Ties the creating function to the door, so that the screen can be opened from elsewhere without
// knowing this class.
static const Hang signInDoor(doors::createEveryDaysign, &UIEveryDaySign::createEveryDaysign);
