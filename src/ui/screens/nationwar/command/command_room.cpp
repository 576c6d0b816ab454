/*
 * Runs the window from which a nation's mercenaries are sent, bought and paid for. OnShow asks for
 * the army's status, and statusTold stores the answer and draws the fund, the counts and the city
 * rows from it. Buttons open dialogs, whose callbacks send the orders. The counts are not adjusted
 * locally after an order: a fresh status is requested, and its answer redraws the room.
 */
#include "ui/screens/nationwar/command/command_room.h"

#include <algorithm>

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/sums.h"
#include "net/reply.h"
#include "net/requests/nationwar.h"
#include "ui/framework/layout.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/reference_root.h"
#include "ui/screens/nationwar/amounts.h"
#include "ui/screens/nationwar/command/dialogs.h"
#include "wire/nationwar.h"

constexpr _E_WINDOWS _UI_COMMAND_ROOM{223};

using namespace nationwar;

namespace {

struct TipForCode {
    int code;
    const char* key;
};

// Looks the code up in the caller's list and falls back to a general tip. With the list of
// notSent, code 3 shows ISD_WAR_CITY, while 4 is not listed and shows ISD_WAR_WARRING. Replies
// that isForPage turns away show nothing here.
void tellRefusal(const Reply& reply, std::initializer_list<TipForCode> tips) {
    if (!NRErrorHandler::isForPage(reply)) return;
    const auto tip = std::ranges::find(tips, reply.failed, &TipForCode::code);
    UIManager::ShowTips(tip == tips.end() ? "ISD_WAR_WARRING" : tip->key);
}

}  // namespace

class UICommandRoom : public IUIBase {
public:
    UICommandRoom() = default;

    UICommandRoom(UIBasicLayer& screen, std::function<void()> giveSilver)
        : screen(&screen), giveSilver(std::move(giveSilver)) {}

private:
    static const ButtonTable<UICommandRoom> buttons;
    static const ReplyTable<UICommandRoom> replies;

    // Weak, so the room does not keep the screen alive.
    const WeakPtr<Node> screen;
    const std::function<void()> giveSilver;
    // Filled in OnPreInit and emptied in OnHide, so it spans the time in which the room shows.
    std::optional<ReferenceRoot> root;

    // Set by the first status that arrives. Until then a refusal closes the room, as there is
    // nothing to show; later the last figures stay.
    bool isInformed = false;
    int maxMercenaryNum = 0, availableMercenary = 0;
    int64_t mercenaryPool = 0;
    std::vector<MercenaryPost> posts;

    void OnPreInit() override { root.emplace(screen); }

    void OnShow() override {
        use(buttons, replies);
        ui::hide(m_mainWidget, "");  // until there is something to show
        request::SendGetNationWarMercenaryStatus(hero().nation, wished(this));
    }

    void OnHide() override { root.reset(); }

    void refresh() { request::SendGetNationWarMercenaryStatus(hero().nation, this); }

    void statusTold(const wire::GetNationWarMercenaryStatusResult& army) {
        isInformed = true;
        maxMercenaryNum = army.total_mercenary;
        availableMercenary = army.available_mercenary;
        // The pool may be absent from a reply, and then the last known amount is kept.
        if (army.has_mercenary_pool) mercenaryPool = army.mercenary_pool;
        posts = collect(
            army.city_mercenary_info, army.n_city_mercenary_info, [](const wire::CityMercenary& city) {
                return MercenaryPost{city.city_id, city.current_mercenary_num, city.nation};
            });
        ui::show(m_mainWidget, "");
        Showprogressbar();
        ShowCommandRoom();
        // Has to follow the assignments above, because vacancies() counts from the limit, the
        // mercenaries at hand and the posts.
        ui::setBright(m_mainWidget, "button_buy_cost", vacancies() > 0);
    }

    void statusRefused(const Reply& reply) {
        // Code 1 alone brings a tip; the test below applies to whatever code came.
        if (reply.failed == 1) tellRefusal(reply, {});
        if (!isInformed) CloseMe();
    }

    void Showprogressbar() {
        // With a cost of 0 the fund would have no upper end to measure against, so its label and
        // bar are left untouched.
        if (const int64_t cost = NRGlobalConfig::GetConfigValue("mercenary_cost"))
            showFund(
                m_mainWidget, "label_shipp_num", "progressbar_shipp", mercenaryPool, mercenaryFundFor(cost));
        ui::setNumber(m_mainWidget, "Panel_13/label_num_2", maxMercenaryNum);
        ui::setNumber(m_mainWidget, "panel_assigned/label_num_2", availableMercenary);
    }

    void ShowCommandRoom() {
        ui::fillTable(m_mainWidget, "ListView_2", "panel_city_1", posts,
            [this](Widget* row, const MercenaryPost& city) { showCity(row, city); }, {.gap = 6});
        ui::showHint(m_mainWidget, "ListView_2", posts.empty() ? ui::phrase("IDS_WAR_COMMAND_EMPTY") : "");
    }

    void showCity(Widget* row, const MercenaryPost& city) {
        ui::setFlag(row, "image_flag", city.nation);
        ui::setText(row, "label_looted", tables().m_cities[city.cityId].name);
        ui::setPhrase(row, "label_num_1", "IDS_WAR_COMMAND_NAVY_COUNTRY");
        ui::setNumber(row, "label_num_2", city.mercenaryNum);
        ui::placeAfter(row, "label_num_2", "label_num_1");
        ui::setBright(row, "button_buy_0", availableMercenary > 0);
        // The city is captured by value: posts is replaced by the next status, and a reference
        // into it would then dangle.
        ui::onTap(row, "button_buy_0", [this, city] { sendTo(city); });
    }

    // How many the limit still has room for.
    int vacancies() const {
        // Those at hand and those before the cities both use up the limit: 100 allowed, 20 at
        // hand, 30 and 10 posted leave 40. Counted in 64 bits and clamped, so a nation above its
        // limit has 0 vacancies, not a negative number.
        int64_t left = int64_t(maxMercenaryNum) - availableMercenary;
        for (const MercenaryPost& city : posts) left -= city.mercenaryNum;
        return int(std::clamp<int64_t>(left, 0, INT32_MAX));
    }

    void sendTo(const MercenaryPost& city) {
        // The dialog starts at 1, so it is not opened when there is none to send.
        if (availableMercenary < 1) return UIManager::ShowTips(NO_MERCENARIES_LEFT);
        askHowManyToSend(city, availableMercenary, whileOpen([this, id = city.cityId](int number) {
            request::SendSendMercenary(id, number, this);
        }));
    }

    void sent() {
        UIManager::ShowTips("ISD_WAR_NAVY_SUCCESS");
        refresh();
    }

    void notSent(const Reply& reply) {
        tellRefusal(reply, {{2, NO_MERCENARIES_LEFT}, {3, "ISD_WAR_CITY"}, {5, "ISD_WAR_CITY_WARRING"}});
        // The figures are asked for again when isRefusal accepts the code; after other failures
        // the room stays as drawn.
        if (isRefusal(reply.failed)) refresh();
    }

    void buyWithGold() {
        // Counted afresh at the tap, and the same number becomes the upper end of the slider.
        if (vacancies() < 1) return UIManager::ShowTips("IDS_CAN_NOT_ADD_MERCENARY");
        askHowManyToBuy(vacancies(), whileOpen([this](int number) {
            // The order carries the price in gold, not the number: at 50 gold apiece, 3
            // mercenaries are sent as 150. The price is worked out in 64 bits but sent as an int,
            // so the range is tested before the cast, and a price outside it sends nothing.
            if (const int64_t price = priceOf(number); price > 0 && price <= INT32_MAX)
                request::SendRecoverMercenary(int(price), this);
        }));
    }

    void bought() {
        UIManager::ShowTips("TIP_SAILOR_HOURE_BUG_ITME_SUCCESS");
        refresh();
    }

    void notBought(const Reply& reply) {
        tellRefusal(reply, {});
        if (isRefusal(reply.failed)) refresh();
    }

    void fillFund() {
        if (giveSilver) return giveSilver();
        // Reached when the screen gave no way of its own. The reply comes back to silverTaken or
        // silverRefused.
        askForSilver(whileOpen([this](int64_t coins) { request::warHiredArmy(hero().nation, coins, this); }));
    }

    // Tells the merit gained and leaves the fund's bar alone, since the onAny entry in the reply
    // table already asks for a new status.
    void silverTaken(const wire::HireArmyResult& reply) {
        UIManager::ShowTips("TIP_COUNTRY_WAR_INVEST_SUCCESS", limitedInt(double(reply.obtain_score)));
    }

    void silverRefused(const Reply& reply) {
        tellRefusal(
            reply, {{4, "TIP_PALACE_COUNTRY_YOU_NOT_IN_WAR"}, {20, "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL"}});
    }
};

const ButtonTable<UICommandRoom> UICommandRoom::buttons = {
    {"button_close", &UICommandRoom::CloseMe},
    {"button_buy_cost", &UICommandRoom::buyWithGold},
    {"button_buy", &UICommandRoom::fillFund},
};

// Handlers listed with on receive the reply's message, while the success handlers listed with
// onDone take no argument. HireArmyResult stands twice: one entry tells the outcome, the other
// refreshes the room.
const ReplyTable<UICommandRoom> UICommandRoom::replies = {
    on<wire::GetNationWarMercenaryStatusResult>(&UICommandRoom::statusTold, &UICommandRoom::statusRefused),
    onDone<wire::SendMercenaryResult>(&UICommandRoom::sent, &UICommandRoom::notSent),
    onDone<wire::RecoverMercenaryResult>(&UICommandRoom::bought, &UICommandRoom::notBought),
    on<wire::HireArmyResult>(&UICommandRoom::silverTaken, &UICommandRoom::silverRefused),
    onAny<wire::HireArmyResult>(&UICommandRoom::refresh),  // the fort fills the same fund
};

void nationwar::openCommandRoom(UIBasicLayer& screen, std::function<void()> giveSilver) {
    UIManager::OpenUI(_UI_COMMAND_ROOM, make<UICommandRoom>(screen, std::move(giveSilver)));
}

static const Window<UICommandRoom> commandRoomWindow(_UI_COMMAND_ROOM);
