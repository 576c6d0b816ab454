// How many mercenaries to send to a city, or to buy for gold.
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/command/dialogs.h"

constexpr _E_WINDOWS _UI_COMMON_SEND{226};

using namespace nationwar;

// One layout serves two dialogs, and m_city decides which. The slider holds the chosen number:
// showNumber draws it, oneMore raises it and confirm reads it.
class UICommonSend : public IUIBase {
public:
    UICommonSend() = default;

    // Without a city they are bought.
    UICommonSend(std::optional<MercenaryPost> city, int most, std::function<void(int number)> confirmed)
        : m_city(city), m_limit(most), m_confirmed(std::move(confirmed)) {}

private:
    static const ButtonTable<UICommonSend> buttons;

    const std::optional<MercenaryPost> m_city;
    // The upper end of the slider. The command room opens the dialog with at least 1, which the
    // first choice of 1 relies on.
    const int m_limit = 0;
    const std::function<void(int number)> m_confirmed;
    RefPtr<UINavrelSlider> m_slider;

    void OnShow() override {
        // A window built by the default constructor has no function to report to. Calling the
        // empty one in confirm would throw, so the window closes at once.
        if (!m_confirmed) return CloseNow();
        use(buttons);
        if (m_city) {
            showDestination();
        } else {
            ui::setPhrase(m_mainWidget, "label_title_deposit_or_take", "IDS_ADD_MERCENARY_TITLE");
            // showNumber goes on writing to label_num_2 when buying, but the label stays out of
            // sight.
            ui::hide(m_mainWidget, {"label_haijun", "label_num_2"});
        }
        m_slider = UINavrelSlider::create(m_mainWidget, m_limit, [this](int number) { showNumber(number); });
        m_slider->choose(1);
        ui::onTap(m_mainWidget, "button_plus", [this] { oneMore(); });
    }

    void showDestination() {
        ui::setPhrase(m_mainWidget, "label_title_deposit_or_take", "IDS_WAR_COMMAND_DIS");
        ui::setPhrase(m_mainWidget, "label_haijun", "IDS_WAR_COMMAND_NAVY",
            {{"[countyr]", tables().m_cities[m_city->cityId].name}});
        ui::setNumber(m_mainWidget, "label_num_1", m_city->mercenaryNum);
        // Placed from left to right, after the texts are set: label_num_2 is put next to
        // label_num_1, which must have reached its own place first.
        ui::placeAfter(m_mainWidget, "label_num_1", "label_haijun");
        ui::placeAfter(m_mainWidget, "label_num_2", "label_num_1");
    }

    void showNumber(int number) {
        ui::setCount(m_mainWidget, "label_dropitem_num", number);
        ui::setGain(m_mainWidget, "label_num_2", number);
        // label_num_1 has two uses. For a city it keeps the mercenaries already there; when buying
        // it follows the slider with the price, so 4 at 50 gold show 200.
        if (!m_city)
            ui::setPhrase(
                m_mainWidget, "label_num_1", "IDS_ADD_MERCENARY_COST", {{"[num]", priceOf(number)}});
    }

    void oneMore() {
        const int number = m_slider->getCurrentNumber();
        // With a limit of 5, a tap at 4 chooses 5, and a tap at 5 brings the tip and leaves the
        // number alone.
        number < m_limit ? m_slider->choose(number + 1) : UIManager::ShowTips(NO_MERCENARIES_LEFT);
    }

    void confirm() {
        // Reported before closing, while the slider and the function certainly still exist.
        m_confirmed(m_slider->getCurrentNumber());
        CloseMe();
    }
};

const ButtonTable<UICommonSend> UICommonSend::buttons = {
    {"button_Slider_yes", &UICommonSend::confirm},
    {"button_Slider_no", &UICommonSend::CloseMe},
};

int64_t nationwar::priceOf(int mercenaries) {
    // Widened before the product: 3,000,000 mercenaries at 1,000 gold make 3,000,000,000, more
    // than an int holds. The buyer has to test the range before narrowing it.
    return int64_t(mercenaries) * NRGlobalConfig::GetConfigValue("one_mercenary_cost_gold");
}

void nationwar::askHowManyToSend(const MercenaryPost& city, int most, std::function<void(int number)> send) {
    UIManager::OpenUI(_UI_COMMON_SEND, make<UICommonSend>(city, most, std::move(send)));
}

void nationwar::askHowManyToBuy(int most, std::function<void(int number)> buy) {
    // The missing city is what turns the dialog into a purchase.
    UIManager::OpenUI(_UI_COMMON_SEND, make<UICommonSend>(std::nullopt, most, std::move(buy)));
}

static const Window<UICommonSend> commonSendWindow(_UI_COMMON_SEND);
