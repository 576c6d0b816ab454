// The dock of the tutorial, on the real one's views. The newcomer confirms the automatic purchase and sets
// off for the first voyage. The purse on show is make-believe; the supplies are bought for real. The scene
// owns it.
#include "core/app_helper.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/port.h"
#include "data/static/catalogue/pictures.h"
#include "game/story/script_bridge.h"
#include "net/reply.h"
#include "net/requests/sailing.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/places.h"
#include "ui/screens/dock/chief_mate.h"
#include "ui/screens/dock/story_jobs.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/sailing.h"

// Nothing of the dock is drawn until the fleet's reply arrives: fleetTold() then opens the view
// and starts the lesson. From there the steps call the private methods, and the replies about
// supplies decide which step comes next. Two kinds of money are in play: tutorial::spend() takes
// from the purse on show, while supplyAndSailorFresh() looks at the hero's real coins.
class UIGuidePort : public GuidedScreen {
public:
    bool init() override {
        setName("UIGuidePort");
        setUIType(UI_VIEW_TYPE::dock);
        use(buttons, replies);
        request::getVisitedCities(this);
        UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
        return true;
    }

    void notifyCompleted(JobIndex ended) override { story.doNextJob(ended); }

private:
    static constexpr const char* VIEW = "dock/navrelUI_dock.csb";
    static constexpr const char* AUTO_BUY = "dock/navrelUI_dock_autobuysetting.csb";
    static constexpr const char* FAILURE = "common/navrelUI_common_resulttext.csb";
    static constexpr const char* SPEECH = "panel_chief_mate_dialog";
    static constexpr int GUIDE_SUPPLY_COST = 3500;
    static constexpr int STORY_OF_THE_DOCK = 8, TRACK_SET_OFF = 46;
    static constexpr double SECONDS_TO_PURCHASE = 1;

    static const Lesson<UIGuidePort> lesson;
    static const ButtonTable<UIGuidePort> buttons;
    static const ReplyTable<UIGuidePort> replies;

    // It has to be declared before story, which is constructed with it, since members are
    // initialised in the order of their declaration.
    FleetInPort fleet;
    DockStory story{*this, fleet};

    void fleetTold(const wire::GetVisitedCitiesResult& reply) {
        fleet = FleetInPort::of(reply);
        // A later reply of this kind only renews the fleet; with the view already open, the lesson
        // must not start afresh.
        if (!getViewRoot(VIEW)) initStaticData();
    }

    void fleetRefused(int code) {
        UILoadingIndicator::removeSelf(*this);
        // The notice is only for a real refusal before the dock has opened, when there is nothing
        // to do but go back.
        if (isRefusal(code) && !getViewRoot(VIEW))
            UIInform::openConfirmYes(*this, "TIP_DOCK_GET_FLEET_FAIL", [this] { button_callBack(); });
    }

    static const char* backdrop() {
        constexpr int SULTANATE = 1;  // a type of force
        const int nation = tables().m_cities[hero().lastCityId].nation;
        // A nation whose force has type 1 gets the picture at index 1, and every other type the
        // one at index 0.
        return DOCK_BACKGROUNDS[tables().m_forces[nation].type == SULTANATE ? 1 : 0];
    }

    void initStaticData() {
        ui::setIcon(openView(VIEW), "image_bg", backdrop());
        ui::hide(getViewRoot(VIEW), SPEECH);  // the story has the first word
        updateRoleCoin();
        UILoadingIndicator::removeSelf(*this);
        // The lesson starts last, because its steps point at widgets of the view and open further
        // panels over it.
        follow(lesson);
    }

    void showCaptainChat() {
        ui::show(getViewRoot(VIEW), SPEECH);
        dock::showCaptainChat(getViewRoot(VIEW));
    }

    void updateRoleCoin() { tutorial::showPurse(getViewRoot(VIEW)); }

    void openSailOrSuppliesSet() {
        showCaptainChat();
        Widget* panel = openView(AUTO_BUY);
        for (const char* label : {"label_goods_num_sailors", "label_goods_num_supply"})
            ui::setText(panel, label, "100%");
        ui::setMoney(panel, "label_cost_num", GUIDE_SUPPLY_COST);
        ui::hide(panel, {"button_hints_supply", "button_hints_sailors"});
    }

    void SailorButtonEvent() {
        AutoBuy::turn(true);
        // These are the same 100 percent that openSailOrSuppliesSet() shows on both labels.
        AutoBuy{100, 100}.save();
        closeView(AUTO_BUY);
        // The purse on show pays, and it has to do so before updateRoleCoin(), which would
        // otherwise display the old sum.
        tutorial::spend(GUIDE_SUPPLY_COST);
        updateRoleCoin();
        UIInform::openViewAutoClose(*this, "TIP_GUIDE_DOCK_SET", {.seconds = 1});
        showCaptainChat();
        // It gets the same length as the pause that follows in the lesson, so
        // supplyAndSailorFresh() comes after that second.
        dock::buttonAction(getViewRoot(VIEW), SECONDS_TO_PURCHASE);
    }

    // It reckons with the missing sailors and the fee for them, but only notes them for the real dock.
    void supplyAndSailorFresh() {
        const Purchase gap = Purchase::toReach(fleet, fleet.supply.room, fleet.crew.room);
        // With 40 supplies missing at 5 each and 3 sailors at 100 each, the cost is 200 + 300 +
        // HIRING_FEE. The fee counts even when no sailor is missing. The casts come before the
        // products, so that these are reckoned in 64 bits.
        const int64_t cost = int64_t(gap.supplies) * fleet.costPerSupply +
                             int64_t(gap.sailors) * fleet.costPerSailor + Purchase::HIRING_FEE;
        if (hero().coins() < cost) UIInform::openConfirmYes(*this, "TIP_DOCK_AUTO_COIN_NOT");
        // Too few coins or no missing supplies must not hold up the newcomer, so the lesson jumps
        // on. This runs as the step's prepare, and the jump begins a new turn, which makes the
        // runStep() that called it stop without a prompt.
        if (hero().coins() < cost || gap.supplies < 1) return runStep("set off");
        audio().vplayButtonEffect(Sound::coins);
        PortData::getInstance().hireAfterSupply = true;
        PortData::getInstance().crewToHire = gap.sailors;
        // The lesson now rests on its waiting step until supplied() or suppliesRefused() moves it
        // on.
        request::addSupply(gap.supplies, this);
    }

    void supplied() {
        // If the lesson is no longer waiting, a reply must not push it forward a second time.
        if (!isWaiting()) return;
        UIInform::openViewAutoClose(*this, "TIP_WHARF_ADD_SUPPLY_SUCCESS", {.seconds = 1});
        runStep("set off");
    }

    void suppliesRefused(int code) {
        if (!isWaiting()) return;
        // A failure that is no refusal, such as one without an answer, goes on to the departure
        // without a notice.
        if (!isRefusal(code)) return runStep("set off");
        showFallInfomation("TIP_WHARF_ADD_SUPPLY_FAIL");
        // The notice has to be open by now, since guide() leads to the next step, whose hand
        // points at the button in it.
        guide();
    }

    void showFallInfomation(const char* key) {
        ui::openResultText(*this, ui::phrase("TIP_CENTER_OPERATE_FAIL"), ui::phrase(key));
    }

    // Reached through the button table: the step "set off" has no handler of its own, so
    // GuidedScreen::answer() presses the button itself.
    void setOff() { AppHelper::ReplaceWithScene(make<LuaSailScene>(), false); }
};

// The steps run in order except at the waiting one: guide() goes from there to the notice of a
// refusal, while runStep("set off") passes over it. That name must stay the same here and in the
// calls.
const Lesson<UIGuidePort> UIGuidePort::lesson = {
    {.prompt = Prompt::story(STORY_OF_THE_DOCK)},
    {.prepare = &UIGuidePort::openSailOrSuppliesSet,
        .prompt = Prompt::hand({AUTO_BUY, "button_yes_1"}),
        .answered = &UIGuidePort::SailorButtonEvent,
        .sound = Sound::coins},
    {.prompt = Prompt::pause(SECONDS_TO_PURCHASE)},
    {.prepare = &UIGuidePort::supplyAndSailorFresh, .prompt = Prompt::wait()},
    // Only after a refusal.
    {.prompt = Prompt::hand({FAILURE, "button_escort_yes"})},
    {.name = "set off", .prompt = Prompt::centredHand({VIEW, "button_setoff"}, 1), .track = TRACK_SET_OFF},
};

// Of these, only what the lesson points at is ever unlocked.
const ButtonTable<UIGuidePort> UIGuidePort::buttons = {
    {"button_backcity", &UIGuidePort::button_callBack},
    {"button_escort_yes", [](UIGuidePort& port) { port.closeView(FAILURE); }},
    {"button_return", &UIGuidePort::button_callBack},
    {"button_setoff", &UIGuidePort::setOff},
    {"button_cancel", [](UIGuidePort& port) { port.closeView(); }},
    {"button_ok", [](UIGuidePort& port) { port.closeView(); }},
    {"button_caveat", [](UIGuidePort& port) { ui::flushWarning(port, WARNING_LV::slowedBySailors); }},
};

const ReplyTable<UIGuidePort> UIGuidePort::replies = {
    on<wire::GetVisitedCitiesResult>(&UIGuidePort::fleetTold, &UIGuidePort::fleetRefused),
    on<wire::AddSupplyResult>(&UIGuidePort::supplied, &UIGuidePort::suppliesRefused),
};

static const Place guidedDock(SCENE_TAG::guidedDock, [] { return make<UIGuidePort>(); });
