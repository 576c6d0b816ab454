// The palace as a newcomer first sees it: he opens the city's information and buys the trade licence. The
// information is the server's; the licence and its price are make-believe.
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/city.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/lists.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/texts.h"
#include "ui/scenes/places.h"
#include "ui/screens/palace/court.h"
#include "ui/screens/palace/info_view.h"
#include "ui/screens/palace/rules.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/city.h"

// Two things run side by side here. The lesson leads from the information sheet to the payment and
// out, and none of its steps waits for the server. The replies fill in the sheet whenever they
// come. Both meet in showPalaceInfo(), which draws from the last reply kept and from whether the
// licence is held.
class UIGuidePalace : public GuidedScreen {
public:
    static RefPtr<UIGuidePalace> createPalace() { return make<UIGuidePalace>(); }

    UIGuidePalace() {
        use(replies);
        setName("UIGuidePalace");
        setUIType(UI_VIEW_TYPE::palace);
    }

    // The request goes out first, and the indicator covers the screen until initStatic() has built
    // the court. That runs through after() with no delay, not within init() itself, so the lesson
    // doesn't start here.
    bool init() override {
        request::getPalaceInfo(this);
        UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
        after("initStatic", 0, [this] { initStatic(); });
        return true;
    }

private:
    static constexpr int LICENCE_PRICE = 100'000;
    static constexpr const char* PAYMENT_VIEW = "common/navrelUI_common_confirmcoin.csb";
    static const Lesson<UIGuidePalace> lesson;
    static const ReplyTable<UIGuidePalace> replies;

    palace::Court court{*this};
    CitySheet sheet{*this, palace::INFO_SHEET};
    wire::Owned<wire::GetPalaceInfoResult> m_pPalaceInfo;
    // Set by pay() and kept by this screen alone; a new palace screen starts without the licence.
    bool m_bHaveLicense = false;

    void initStatic() {
        using palace::Seat;
        // A mansion is greeted as a city hall; other seats keep their own greeting.
        const Seat seat = palace::seatOf(hero().lastCityId);
        court.initCityView(
            palace::greetingKey(seat == Seat::mansion ? Seat::cityHall : seat, hero().fameLevel()));
        ui::hide(court.mainButtons(), "button_war");
        tutorial::showPurse(court.view());
        UILoadingIndicator::removeSelf(*this);
        // Last, since the first step looks for a button of the court that initCityView() sets up.
        follow(lesson);
    }

    // A view that had to open without an answer shows zeros until the first one.
    void palaceTold(const wire::GetPalaceInfoResult& info) {
        // Read before the assignment below, which would make it false for the first reply as well.
        // Later replies replace the kept data without a redraw; it shows at the next
        // showPalaceInfo(), such as the one after the payment.
        const bool isFirst = !m_pPalaceInfo;
        // A copy, because the sheet is drawn again long after this call, when the reply itself may
        // be gone.
        m_pPalaceInfo = wire::copy(info);
        if (isFirst) showPalaceInfo();
        playAudio();
    }

    // Draws the sheet at once from what is known, then asks the server again. The blocks a
    // newcomer is spared are removed before the figures go in. The one for popular goods goes too
    // when there are none to list.
    void openInformation() {
        if (Widget* button = ui::find(court.mainButtons(), "button_city_info")) court.makeWayFor(*button);
        Widget* view = court.viewAction(palace::INFO_VIEW);
        for (const char* block : {"image_personal_friendliness", "panel_taxrate"})
            palace::removeBlock(view, block);
        if (protocol().popularGoods.empty()) palace::removeBlock(view, "panel_pp");
        showPalaceInfo();
        request::getPalaceInfo(this);
    }

    void showPalaceInfo() {
        // Without a reply a fresh, empty one stands in, so the code below needs no null checks of
        // its own.
        const auto info = m_pPalaceInfo ? *m_pPalaceInfo : wire::fresh<wire::GetPalaceInfoResult>();
        const CITYINFO& city = tables().m_cities[hero().lastCityId];
        // A nation below 1, as in the empty reply, gives way to the one in the city's table.
        sheet.showHeader(info.nationIdx >= 1 ? info.nationIdx : city.nation, city.nation);
        sheet.showFigures(info);
        sheet.showMayor(info);
        // Without a mayor there is no direction, so 0. Otherwise the new one counts, and the old
        // one while the new is 0: new 0 and old 3 show 3.
        sheet.showDirection(!info.mayorName        ? 0
                            : info.newDevDirection ? info.newDevDirection
                                                   : info.oldDevDirection);
        sheet.showPalacePopularGood(protocol().popularGoods);

        Widget* view = sheet.view();
        ui::setText(view, "text_port_city", ui::setTextUnderline(ui::textOf(view, "text_port_city")));
        palace::showBussinessliceView(
            view, m_bHaveLicense ? palace::Licence::held : palace::Licence::forSale, LICENCE_PRICE, info);
        ui::setText(view, "label_license", ui::phrase("TIP_PALACE_LICENSE") + city.name);
        // This label tells that the licence is missing, so it is written just while that holds.
        if (!m_bHaveLicense)
            ui::setText(view, "label_license_1", ui::phrase("TIP_PALACE_LICENSE_NO") + city.name);
        ui::addListViewBar(view, palace::INFO_SHEET.list);
    }

    // No function is handed over for the answer: the lesson's next step takes the tap on
    // button_s_yes and runs pay().
    void askToPay() {
        ui::flushSilverConfirmView(*this,
            {"TIP_PALACE_BUY_LICENSE_TITLE", "TIP_PALACE_BUY_LICENSE_CONTENT", LICENCE_PRICE}, nullptr);
    }

    // The price is taken before the purse is drawn, and the licence is noted before the sheet is,
    // or either would still show the old state. The purse isn't checked against the price.
    void pay() {
        UICommon::openCommonView(*this).closeView(PAYMENT_VIEW);
        tutorial::spend(LICENCE_PRICE);
        tutorial::showPurse(court.view());
        m_bHaveLicense = true;
        showPalaceInfo();
        UIInform::openViewAutoClose(*this, "TIP_PALACE_BUY_LICENSE_SUCCESS");
    }

    // The mark is set before the screen is left, so the city already finds it.
    void leave() {
        tutorial::setMark(tutorial::Mark::palace);
        button_callBack();
    }
};

// The empty view name lets the first button be found anywhere on the screen. Its delay is counted
// on top of the time that the court's buttons take to come. The next steps each aim into the view
// that the step before has opened, and the last one returns to the court's main view.
const Lesson<UIGuidePalace> UIGuidePalace::lesson = {
    {.prompt = Prompt::centredHand({"", "button_city_info"}, palace::Court::BUTTONS_COME_AFTER + 1.3),
        .answered = &UIGuidePalace::openInformation},
    {.prompt = Prompt::hand({palace::INFO_VIEW, "button_buy"}, 1.3), .answered = &UIGuidePalace::askToPay},
    {.prompt = Prompt::hand({PAYMENT_VIEW, "button_s_yes"}, 0.7),
        .answered = &UIGuidePalace::pay,
        .sound = Sound::coins},
    {.prompt = Prompt::hand({palace::MAIN_VIEW, "button_backcity"}), .answered = &UIGuidePalace::leave},
};

// A failed request brings up a message and no more: the sheet keeps the data it had, or its zeros,
// and the lesson runs on.
const ReplyTable<UIGuidePalace> UIGuidePalace::replies = {
    on<wire::GetPalaceInfoResult>(&UIGuidePalace::palaceTold, "TIP_PALACE_GET_DATA_FAIL"),
};

static const Place guidedPalacePlace(SCENE_TAG::guidedPalace, &UIGuidePalace::createPalace);
