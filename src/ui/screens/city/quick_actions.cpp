// What the hint icons and the man with the side task offer, without a walk to a building.
#include "app/scenes/scene_loader.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/bag_fee.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/repair.h"

namespace {

constexpr const char* HINT_VIEW = "common/navrelUI_common_confirm_textbtn.csb";
constexpr const char* DELIVERY_VIEW = "common/navrelUI_common_confirm.csb";
constexpr int DELIVERY_Z = 11, REPAIR_Z = 1;        // a refused repair is told over the hint
constexpr int GIVE_UP_TASK = 3, HAND_IN_GOODS = 4;  // actions of handleTask

struct Choice {
    const char* title;  // in the tips table
    std::function<void()> action;
};

void offerChoice(UIBasicLayer& screen, const char* text, const Choice& left, const Choice& right) {
    Widget* view = screen.openView(HINT_VIEW);
    ui::show(view, "button_close");
    ui::onTap(view, "button_close", [&screen] { screen.closeView(HINT_VIEW); });
    ui::setTip(view, "label_content", text);
    ui::setTip(view, "button_game_reconn", left.title);
    ui::onTap(view, "button_game_reconn", left.action);
    ui::setTip(view, "button_game_exit", right.title);
    ui::onTap(view, "button_game_exit", right.action);
}

void describeDelivery(Widget* view, const wire::CheckMailBoxResult& task) {
    ui::setTip(view, "label_repair", "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_TITLE");
    ui::setText(view, "label_content", "");
    switch (Delivery(task.sideTaskStatus)) {
        case Delivery::open:
            return ui::setTip(view, "label_content", "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_CONTENT",
                {{"[goods_name]", getGoodsName(task.sideTaskNeedGoodsId)},
                    {"[num]", int64_t{task.sideTaskOfferNum} + task.sideTaskNeedNum}});
        case Delivery::overdue:
            ui::setDesc(view, "label_repair", "TIP_SIDETASK_TITLE_" + std::to_string(task.sideTaskId));
            return ui::setDesc(view, "label_content", "TIP_MAINCITY_DELIVER_GOODS_TASK_OVERTIME_CONTENT");
        case Delivery::done:
            ui::setDesc(view, "label_content", "TIP_MAINCITY_DELIVER_GOODS_TASK_SUCCESS_CONTENT");
            ui::hide(view, "button_s_no");
            if (Widget* yes = ui::find(view, "button_s_yes")) yes->setX(yes->parent()->size().width / 2);
    }
}

}  // namespace

void UIMain::addQuickRepair() {
    repair = make<QuickRepair>(*this, QuickRepair::News{.fleetListed = [this] { closeView(HINT_VIEW); },
                                          .nothingLeft = [this] { hints.show(hint::DAMAGE, false); }});
    add(repair, REPAIR_Z);
}

void UIMain::explainDamage() {
    const auto goToShipyard = [this] {
        closeView(HINT_VIEW);
        if (enterShipyard()) hero().skipShipyardGreeting = true;
    };
    offerChoice(*this, "TIP_MAINCITY_SHIP_DAMAGE", {"TIP_MAINCITY_SHIP_DAMAGE_GO_SHIPYARD", goToShipyard},
        {"TIP_MAINCITY_SHIP_DAMAGE_REPAIR", [this] { askForQuickRepair(); }});
}

// The reply makes the offer, and closes the hint.
void UIMain::askForQuickRepair() {
    if (!isVillage(hero().lastCityId) && standing().objection() == GuardChat::none) return repair->begin();
    closeView(HINT_VIEW);
    UIInform::openConfirmYes(*this, "TIP_MAIN_NOT_QUICK_REPAIR");
}

void UIMain::explainCrewShortage() {
    const auto goToTavern = [this] {
        closeView(HINT_VIEW);
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::tavern);
    };
    const auto hireHere = [this] {
        closeView(HINT_VIEW);
        openFastHire();
    };
    offerChoice(*this, "TIP_MAINCITY_SAILOR_HIRE_TIP_CONTENT",
        {"TIP_MAINCITY_SAILOR_GOTO_TARVEN_CONTENT", goToTavern},
        {"TIP_MAINCITY_SAILOR_QUICH_HIRE_BUTTON_CONTENT", hireHere});
}

void UIMain::explainOverweight() {
    const auto tidyUp = [] {
        if (NRSceneLoader::changeToSceneByTag(SCENE_TAG::characterCentre)) hero().isOpenCenterItem = true;
    };
    offerChoice(*this, "TIP_BAG_OVER_WEIGHT_CONTETN",
        {"TIP_BAG_OVER_WEIGHT_RIGHT", [this] { offerBagExpansion(); }}, {"TIP_BAG_OVER_WEIGHT_LEFT", tidyUp});
}

void UIMain::offerBagExpansion() {
    closeView(HINT_VIEW);
    ui::askToExpandBag(*this, nextBagFee(m_cityData->max_package_size));
}

void UIMain::offerDelivery() {
    if (!m_mailBox) return;
    Widget* view = openView(DELIVERY_VIEW, DELIVERY_Z);
    describeDelivery(view, *m_mailBox);
    ui::onTap(view, "button_s_no", [this] { closeView(DELIVERY_VIEW); });
    ui::onTap(view, "button_s_yes",
        [this, task = m_mailBox->sideTaskId, state = Delivery(m_mailBox->sideTaskStatus)] {
            closeView(DELIVERY_VIEW);
            if (state == Delivery::overdue) protocol().handleTask(task, GIVE_UP_TASK, this);
            if (state != Delivery::open) return;
            tasks.m_isMainDeliverGoods = true;
            protocol().handleTask(task, HAND_IN_GOODS, this);
        });
}
