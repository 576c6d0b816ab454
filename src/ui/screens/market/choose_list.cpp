/*
 * Shows the offers for one thing and hands the player's pick to the question's callback. The
 * selection is either AUTOMATIC or a row's index; rows read it while they are drawn, so changes go
 * through UpdateListSelState, which redraws them. Where the trade brings experience, picking a row
 * can also start a tip of one or two steps, whose settings are marked as seen when the last step
 * is tapped away.
 */
#include "ui/screens/market/choose_list.h"

#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/market/merchant_tips.h"

namespace {

constexpr _E_WINDOWS _UI_MARKET_CHOOSE_LIST{199};

constexpr const char* LIST = "listview_item";
constexpr const char *LOCAL_TIP_SETTING = "button_auto", *CUNNING_TIP_SETTING = "button_trader";
constexpr float ROW_GAP = 4, ROW_STEP = 92;
constexpr int TIP_COMES = 1065, TIP_GOES = 1066;

class UIMarketChooseList : public IUIBase {
public:
    // Without a question there are no offers and no callback, and confirm merely closes the
    // window.
    explicit UIMarketChooseList(const market::MerchantQuestion& question = {}) : question(question) {}

private:
    static constexpr int AUTOMATIC = -1;
    static const ButtonTable<UIMarketChooseList> buttons;

    enum class TipStep { only, first, second };

    const market::MerchantQuestion question;
    // Refers into this object's own copy of the question, so it stays valid as long as the window
    // does. The question has to be declared first, since members are initialized in that order.
    const std::vector<AuctionData>& rows = question.offers;
    int m_nSelectIndex = AUTOMATIC;
    int m_nTipIndex = 0;
    TipStep tipStep = TipStep::only;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_title_order_buy",
            question.isPurchase ? "IDS_MARKET_BUY_TITLE" : "IDS_MARKET_SELL_TITLE");
        fillFromTheTop();
        UpdateListSelState(AUTOMATIC);
    }

    void fillFromTheTop() {
        ui::fillTable(m_mainWidget, LIST, "panel_itemdetails", int(rows.size()),
            [this](Widget* row, int index) { showOffer(row, index); }, {.gap = ROW_GAP, .fromTop = true});
    }

    void showOffer(Widget* row, int index) {
        constexpr int DIMMED = 125, CLEAR = 255;
        const AuctionData& offer = rows[index];
        // The tag carries the index to chooseRow, which is given nothing but the tapped widget.
        row->setTag(index);
        row->setOpacity(m_nSelectIndex == AUTOMATIC ? DIMMED : CLEAR);
        SetCallbackForWidget(row);
        ui::show(row, "image_press", index == m_nSelectIndex);
        ui::setIcon(row, "image_merchant", offer.nationPath);
        ui::setText(row, "label_merchant", ui::literally(offer.playerName));
        ui::shrinkToWidth(row, "label_merchant");
        ui::setNumber(row, "label_pice", offer.price);
        ui::setCount(row, "label_buy_num", offer.amount);

        ui::setPhrase(row, "label_pice_0", "IDS_MARKET_TRADE_EXP");
        ui::show(row, "label_pice_0", question.bringsExperience);
        ui::show(row, "image_r", offer.isPopularItem);
        ui::LayoutFormat(row, {"label_pice", "label_pice_0", "image_r"}, ui::ICON_GAP);
    }

    void UpdateListSelState(int index) {
        m_nSelectIndex = index;
        ui::show(m_mainWidget, "button_auto/image_on", index == AUTOMATIC);
        ui::show(m_mainWidget, "button_trader/image_on", index != AUTOMATIC);
        ui::refreshTable(m_mainWidget, LIST);
    }

    void chooseRow(Widget& row) {
        // Read before the redraw, so that the tip's place does not depend on what the redraw does
        // to this widget.
        const Point place = row.worldPosition();
        UpdateListSelState(row.tag());
        ShowTipForPos(place);
    }

    // The table is filled again from the top so that row 0 really lies where the tip is about to
    // point.
    void chooseFirstRow() {
        fillFromTheTop();
        UpdateListSelState(0);
        if (const Widget* list = ui::find(m_mainWidget, LIST))
            ShowTipForPos(list->toWorld({0, list->size().height - ROW_STEP + ROW_GAP}));
    }

    void confirm() {
        CloseMe();
        if (!question.chosen) return;
        // button_trader selects index 0 even in an empty list. The range check turns that into no
        // merchant, just as AUTOMATIC does.
        const bool isOffer = m_nSelectIndex >= 0 && m_nSelectIndex < std::ssize(rows);
        question.chosen(isOffer ? market::Merchant(rows[m_nSelectIndex]) : std::nullopt);
    }

    // The tip may speak of a neighbour of the chosen row. If row 2 is chosen and the tip is for
    // row 1, rowsLower is -1 and the place moves up by 92.
    void ShowTipForPos(Point chosenRow) {
        const market::TipsDue due = {
            market::isHintDue(LOCAL_TIP_SETTING), market::isHintDue(CUNNING_TIP_SETTING)};
        const auto tip = question.bringsExperience ? market::tipFor(rows, m_nSelectIndex, due) : std::nullopt;
        if (!tip) return;
        ShowTipForList(chosenRow - Point{0, tip->rowsLower * ROW_STEP}, tip->row,
            tip->hasSecondStep ? TipStep::first : TipStep::only);
    }

    void ShowTipForList(Point place, int index, TipStep step) {
        m_nTipIndex = index;
        tipStep = step;
        ui::setPhrase(m_mainWidget, "text_content_1",
            rows[index].peerId == market::LOCAL_MERCHANT ? "IDS_TRADE_GET_EXP_LOCAL_MERCHANT"
                                                         : "IDS_TRADE_GET_EXP_CUNNING_MERCHANT");
        ui::setPosition(m_mainWidget, "Node_tutorial", place);
        for (const char* part : {"Panel_1", "panel_chat_3"})
            SetCallbackForWidget(ui::find(m_mainWidget, part));
        PlayAnimWithID(TIP_COMES);
    }

    // A tip of two steps starts at the upper of two adjacent merchants, so the second step is one
    // row down and one index on. If row 3 is chosen and row 2 is the other merchant, it tells of 2
    // and then of 3. Nothing is marked as seen until the tip goes.
    void tipTapped() {
        const Widget* node = ui::find(m_mainWidget, "Node_tutorial");
        if (tipStep == TipStep::first && node)
            return ShowTipForList(node->position() - Point{0, ROW_STEP}, m_nTipIndex + 1, TipStep::second);

        PlayAnimWithID(TIP_GOES);
        for (const char* part : {"Panel_1", "panel_chat_3"}) ui::setTouchable(m_mainWidget, part, false);
        const int peer = rows[m_nTipIndex].peerId;
        // A single step settles only the setting of the merchant it spoke of, so the other's tip
        // can still come later.
        const bool toldBoth = tipStep == TipStep::second;
        if (toldBoth || peer == market::LOCAL_MERCHANT) market::markHintSeen(LOCAL_TIP_SETTING);
        if (toldBoth || peer == market::CUNNING_MERCHANT) market::markHintSeen(CUNNING_TIP_SETTING);
    }
};

const ButtonTable<UIMarketChooseList> UIMarketChooseList::buttons = {
    {"Panel_1", &UIMarketChooseList::tipTapped},
    {"panel_chat_3", &UIMarketChooseList::tipTapped},
    {"button_yes", &UIMarketChooseList::confirm},
    {"button_close", &UIMarketChooseList::CloseMe},
    {"panel_itemdetails", &UIMarketChooseList::chooseRow},
    {"button_auto", [](UIMarketChooseList& list) { list.UpdateListSelState(AUTOMATIC); }},
    {"button_trader", &UIMarketChooseList::chooseFirstRow},
};

const Window<UIMarketChooseList> window(_UI_MARKET_CHOOSE_LIST);

}  // namespace

void market::askForMerchant(const MerchantQuestion& question) {
    UIManager::OpenUI(_UI_MARKET_CHOOSE_LIST, make<UIMarketChooseList>(question));
}
