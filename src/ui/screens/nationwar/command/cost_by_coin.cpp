// Silver for the mercenaries' fund, given at sea. Two windows that never call each other: the pad writes the
// digits into BonusData, where they stay until the question ends.
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/amounts.h"

class UICostByCoin : public IUIBase {
    static const ButtonTable<UICostByCoin> buttons;
    static const EventTable<UICostByCoin> events;

    std::string& m_typed = BonusData::getInstance().testCostNum;

    void OnShow() override {
        use(buttons, events);
        nationwar::AmountQuestion::ofMercenaries().showIn(m_mainWidget);
        SetCallbackForWidget(ui::find(m_mainWidget, nationwar::AMOUNT_LABEL));
        m_typed.clear();
    }

    void OnHide() override { m_typed.clear(); }

    void flushTextNum() { nationwar::showTyped(ui::find(m_mainWidget, nationwar::AMOUNT_LABEL), m_typed); }

    void flushTextZero() {
        m_typed.clear();
        flushTextNum();
    }

    void openPad() {
        NRMsgFunc1::SendGetMyMoney();
        if (!UIManager::GetUIInst(_UI_NUM_PAD)) flushTextZero();
        UIManager::PushUI(_UI_NUM_PAD);
    }

    void confirm() {
        NREventManager::PushEvent(EVT_COST_BY_COIN_CONFIRMED);
        if (const int64_t coins = NumberPad::amountOf(std::exchange(m_typed, "")); coins > 0)
            protocol().warHiredArmy(hero().nation, coins, this);
        else
            UIManager::ShowTips(nationwar::NO_SILVER_TYPED);
        closeWithPad();
    }

    void closeWithPad() {
        NREventManager::PushEvent(EVT_NUMPAD_CLOSE);
        CloseMe();
    }
};

const ButtonTable<UICostByCoin> UICostByCoin::buttons = {
    {nationwar::AMOUNT_LABEL, &UICostByCoin::openPad},
    {"button_yes", &UICostByCoin::confirm},
    {"button_no", &UICostByCoin::closeWithPad},
};

const EventTable<UICostByCoin> UICostByCoin::events = {
    {EVT_COST_BY_COIN_CLEAR, &UICostByCoin::flushTextZero},
    {EVT_NUMPAD_VALUE, &UICostByCoin::flushTextNum},
};

// The window below it stays within reach.
class UINumPad : public IUIBase {
    static const ButtonTable<UINumPad> buttons;
    static const EventTable<UINumPad> events;

    NumberPad m_pad;

    void OnShow() override {
        use(buttons, events);
        m_mainWidget->setTouchable(false);
        ui::setTouchable(m_mainWidget, "panel_silver", true);
        m_pad.changed = [this] {
            BonusData::getInstance().testCostNum = m_pad.digits;
            NREventManager::PushEvent(EVT_NUMPAD_VALUE);
        };
        m_pad.open(m_mainWidget, {.closed = {0, 0}, .seconds = 0});
        updateCoinAndNticket();
    }

    void updateCoinAndNticket() { nationwar::updateWarCoin(m_mainWidget); }

    void finish() {
        nationwar::putPadAway(m_pad, m_mainWidget);
        after("closeUI", nationwar::PAD_LEAVES, [this] { CloseMe(); });
        if (m_pad.take() < 1) UIManager::ShowTips(nationwar::NO_NUMBER_TYPED);
    }
};

const ButtonTable<UINumPad> UINumPad::buttons = {{"button_yes", &UINumPad::finish}};

const EventTable<UINumPad> UINumPad::events = {
    {EVT_MONEY_CHANGED, &UINumPad::updateCoinAndNticket},
    {EVT_NUMPAD_CLOSE, &UINumPad::CloseMe},
};

static const Window<UICostByCoin> costByCoinWindow(_UI_COST_BY_COIN);
static const Window<UINumPad> numPadWindow(_UI_NUM_PAD);
