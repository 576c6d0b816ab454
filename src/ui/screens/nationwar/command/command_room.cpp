#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/amounts.h"
#include "ui/screens/nationwar/command/orders.h"

// The nation's mercenaries: their fund, those at hand, and those before each city. It sends no request.
// BonusData opens it and holds what it shows.
class UICommandRoom : public IUIBase {
    static const ButtonTable<UICommandRoom> buttons;
    static const EventTable<UICommandRoom> events;

    const BonusData& army = BonusData::getInstance();

    void OnPreInit() override { NREventManager::PushEvent(EVT_COMMAND_ROOM_SET_REF_NODE); }

    void OnShow() override {
        use(buttons, events);
        showMercenaries();
    }

    void OnHide() override { NREventManager::PushEvent(EVT_COMMAND_ROOM_UNSET_REF_NODE); }

    void showMercenaries() {
        Showprogressbar();
        ShowCommandRoom();
        flushButtonStatus();
    }

    void Showprogressbar() {
        if (army.oneMercenaryCost != 0) {
            const int64_t capacity = nationwar::mercenaryFundFor(army.oneMercenaryCost);
            nationwar::showFund(
                m_mainWidget, "label_shipp_num", "progressbar_shipp", army.mercenaryPool, capacity);
        }
        ui::setNumber(m_mainWidget, "Panel_13/label_num_2", army.maxMercenaryNum);
        ui::setNumber(m_mainWidget, "panel_assigned/label_num_2", army.availableMercenary);
    }

    void flushButtonStatus() { ui::setBright(m_mainWidget, "button_buy_cost", vacancies() > 0); }

    void ShowCommandRoom() {
        ui::fillTable(m_mainWidget, "ListView_2", "panel_city_1", army.attackCityInfos,
            [this](Widget* row, const AttackCityInfo& city) { showCity(row, city); },
            {.gap = 6, .keepsPlace = true});
    }

    void showCity(Widget* row, const AttackCityInfo& city) {
        ui::setFlag(row, "image_flag", city.nation);
        ui::setText(row, "label_looted", tables().m_cities[city.cityId].name);
        ui::setDict(row, "label_num_1", "IDS_WAR_COMMAND_NAVY_COUNTRY");
        ui::setNumber(row, "label_num_2", city.mercenaryNum);
        ui::placeAfter(row, "label_num_2", "label_num_1");
        ui::setBright(row, "button_buy_0", army.availableMercenary > 0);
        ui::onTap(row, "button_buy_0", [this, city] { sendTo(city); });
    }

    // How many the limit still has room for.
    int vacancies() const {
        int64_t left = int64_t(army.maxMercenaryNum) - army.availableMercenary;
        for (const AttackCityInfo& city : army.attackCityInfos) left -= city.mercenaryNum;
        return int(std::clamp<int64_t>(left, 0, INT32_MAX));
    }

    void sendTo(const AttackCityInfo& city) {
        if (army.availableMercenary < 1) return UIManager::ShowTips(nationwar::NO_MERCENARIES_LEFT);
        BonusData::getInstance().curClickCityInfos = {city};
        UIManager::PushUI(_UI_COMMON_SEND, ui::parameters(nationwar::SEND_ORDER, army.availableMercenary));
    }

    void buyWithGold() {
        if (vacancies() < 1) return UIManager::ShowTips("IDS_CAN_NOT_ADD_MERCENARY");
        UIManager::PushUI(_UI_COMMON_SEND, ui::parameters(nationwar::BUY_ORDER, vacancies()));
    }

    // In port the fort asks for the amount.
    void giveSilver() {
        if (!hero().atSea) return NREventManager::PushEvent(EVT_BUY_MERCENARY);
        UIManager::PushUI(_UI_COST_BY_COIN);
    }
};

const ButtonTable<UICommandRoom> UICommandRoom::buttons = {
    {"button_close", &UICommandRoom::CloseMe},
    {"button_buy_cost", &UICommandRoom::buyWithGold},
    {"button_buy", &UICommandRoom::giveSilver},
};

const EventTable<UICommandRoom> UICommandRoom::events = {
    {EVT_MERCENARY_STATUS_RECEIVED, &UICommandRoom::showMercenaries},
};

static const Window<UICommandRoom> commandRoomWindow(_UI_COMMAND_ROOM);
