// Silver for the mercenaries' fund, given at sea: the question, and a pad for its amount.
#include "data/models/hero.h"
#include "net/requests/hero.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/amounts.h"
#include "ui/screens/nationwar/command/dialogs.h"

constexpr _E_WINDOWS _UI_COST_BY_COIN{227};
constexpr _E_WINDOWS _UI_NUM_PAD{228};

using namespace nationwar;

// The window below it stays within reach. Each key is told at once.
class UINumPad : public IUIBase {
public:
    UINumPad() = default;

    explicit UINumPad(std::function<void(const std::string& digits)> typed) : typed(std::move(typed)) {}

private:
    static const ButtonTable<UINumPad> buttons;

    const std::function<void(const std::string& digits)> typed;
    NumberPad m_pad;

    void OnShow() override {
        // Without a listener the first key would call an empty function, so such a window closes
        // before the pad is opened.
        if (!typed) return CloseNow();
        use(buttons);
        // The window as a whole lets touches pass, then panel_silver alone is made touchable
        // again. In the other order the panel's setting would come before the general one.
        m_mainWidget->setTouchable(false);
        ui::setTouchable(m_mainWidget, "panel_silver", true);
        // Set before the pad opens, so that no key goes unreported.
        m_pad.changed = [this] { typed(m_pad.digits); };
        m_pad.open(m_mainWidget, {.closed = {0, 0}, .seconds = 0});
        updateWarCoin(m_mainWidget);
    }

    void finish() {
        putPadAway(m_pad, m_mainWidget);
        // The wait of 0.7 seconds outlasts the slide of 0.5, so the pad has sunk before its window
        // goes.
        after("closeUI", PAD_LEAVES, [this] { CloseMe(); });
        // An amount below 1 brings a tip but does not hold the pad open. The digits have already
        // reached the listener key by key, so nothing is handed over here.
        if (m_pad.take() < 1) UIManager::ShowTips(NO_NUMBER_TYPED);
    }
};

const ButtonTable<UINumPad> UINumPad::buttons = {{"button_yes", &UINumPad::finish}};

class UICostByCoin : public IUIBase {
public:
    UICostByCoin() = default;

    explicit UICostByCoin(std::function<void(int64_t coins)> give) : give(std::move(give)) {}

private:
    static const ButtonTable<UICostByCoin> buttons;

    const std::function<void(int64_t coins)> give;
    // The digits as typed, kept beside the label so that confirm need not read an amount back from
    // the displayed text.
    std::string m_typed;

    void OnShow() override {
        if (!give) return CloseNow();
        use(buttons);
        AmountQuestion::ofMercenaries().showIn(m_mainWidget);
        SetCallbackForWidget(ui::find(m_mainWidget, AMOUNT_LABEL));
    }

    // The pad is a window of its own and would outlast the question if it were not closed here.
    void OnHide() override { UIManager::CloseUI(UIManager::GetUIInst(_UI_NUM_PAD)); }

    // The one place that changes m_typed, so the label and the amount to be given stay in step.
    void flushTextNum(const std::string& digits) {
        m_typed = digits;
        showTyped(ui::find(m_mainWidget, AMOUNT_LABEL), m_typed);
    }

    void openPad() {
        // A second touch on the label while the pad is open must not wipe the digits or open
        // another pad.
        if (UIManager::GetUIInst(_UI_NUM_PAD)) return;
        request::SendGetMyMoney();
        // Each opening starts from nothing, so an earlier amount has to be typed again.
        flushTextNum("");
        UIManager::OpenUI(_UI_NUM_PAD,
            make<UINumPad>(whileOpen([this](const std::string& digits) { flushTextNum(digits); })));
    }

    void confirm() {
        // An amount below 1 is not given and brings a tip. The question closes either way.
        if (const int64_t coins = NumberPad::amountOf(m_typed); coins > 0)
            give(coins);
        else
            UIManager::ShowTips(NO_SILVER_TYPED);
        CloseMe();
    }
};

const ButtonTable<UICostByCoin> UICostByCoin::buttons = {
    {AMOUNT_LABEL, &UICostByCoin::openPad},
    {"button_yes", &UICostByCoin::confirm},
    {"button_no", &UICostByCoin::CloseMe},
};

void nationwar::askForSilver(std::function<void(int64_t coins)> give) {
    UIManager::OpenUI(_UI_COST_BY_COIN, make<UICostByCoin>(std::move(give)));
}

static const Window<UICostByCoin> costByCoinWindow(_UI_COST_BY_COIN);
static const Window<UINumPad> numPadWindow(_UI_NUM_PAD);
