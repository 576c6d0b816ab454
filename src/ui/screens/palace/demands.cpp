/*
 * Shows the goods a palace asks for and takes the player through giving them. show fills three
 * cards; a tap on a card's button asks the server for the stock, the reply opens a quantity
 * slider, and the chosen amount goes out as a delivery. A delivery that succeeds asks for the
 * demands and the palace anew and lists the rewards. The place of a card, from 1 to 3, goes with
 * the requests and ties a stock reply to its button.
 */
#include "ui/screens/palace/demands.h"

#include <algorithm>

#include "data/legacy/thing_names.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "ui/common/details/item.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "wire/city.h"

namespace palace {

namespace {

constexpr int DEMANDS = 3;
constexpr const char *SLIDER_VIEW = "common/navrelUI_common_dialogprovide.csb",
                     *REWARDS_VIEW = "common/navrelUI_common_resultlist.csb";

bool isMet(const wire::DevGoodsDetails* demand) {
    return demand->currentCount == demand->requiredCount;
}

// Above a dividing line.
Widget* appendReward(Widget* view, const char* rowTemplate) {
    List* list = ui::find<List>(view, "listview_result");
    Widget* templates = ui::find(view, "panel_2");
    // This row is returned for filling, not the line put under it.
    Widget* row = ui::appendRow(list, ui::find(templates, rowTemplate));
    ui::appendRow(list, ui::find(templates, "image_div_1"));
    return row;
}

void appendCoins(Widget* view, int64_t amount, const std::string& icon) {
    Widget* row = appendReward(view, "panel_silver_2");
    ui::setPhrase(row, "label_force_relation", "TIP_PALACE_PROVIDE_GOOD_REWARD");
    ui::setMoney(row, "label_buy_num", amount);
    ui::setIcon(row, "image_silver", ui::scenePath(icon));
    ui::placeBefore(row, "image_silver", "label_buy_num");
}

}  // namespace

const ButtonTable<Demands> Demands::buttons = {{"button_provide", &Demands::askForStock}};

const ReplyTable<Demands> Demands::replies = {
    on<wire::GetDevGoodsCountResult>(&Demands::showSlider, &Demands::stockRefused),
    onDone<wire::ProvideDevGoodsResult>(&Demands::delivered, "TIP_PALACE_PROVIDEDEVGOODSRESULT_FALL"),
};

Demands::Demands(UIBasicLayer& palace) : ScreenPart(palace) {
    use(buttons, replies);
}

bool Demands::areMet(const wire::GetDevGoodsInfoResult& demands) {
    // Fewer than three sent goods count as not met, even if those are full. The count is tested
    // first, so all_of never reads beyond what was sent.
    return demands.n_goods >= DEMANDS && std::all_of(demands.goods, demands.goods + DEMANDS, isMet);
}

Widget* Demands::slot(int place) const {
    return ui::find(panel, "panel_demand_" + std::to_string(place));
}

void Demands::show(Widget* office, const wire::GetDevGoodsInfoResult& demands) {
    panel = ui::find(office, "panel_demand");
    // A place beyond the sent goods gets null: with two goods the third card is drawn empty.
    for (int place = 1; place <= DEMANDS; ++place)
        showDemand(place, size_t(place) <= demands.n_goods ? demands.goods[place - 1] : nullptr);
}

void Demands::showNogoodPanel(Widget* office) {
    // A blank answer takes the same way as a real one, so the empty cards are drawn by the same
    // code.
    show(office, wire::fresh<wire::GetDevGoodsInfoResult>());
}

void Demands::showDemand(int place, const wire::DevGoodsDetails* demand) {
    Widget* card = slot(place);
    // A met demand keeps its button, greyed but open to a tap, and stockRefused has a notice for
    // that case. Without a demand the button is hidden.
    const bool isWanted = demand && !isMet(demand);
    ui::show(card, {"image_item", "label_items_name"}, demand != nullptr);
    // askForStock reads the place back from this tag.
    ui::setTag(card, "button_provide", place);
    ui::show(card, "button_provide", demand != nullptr);
    ui::setTouchable(card, "button_provide", demand != nullptr);
    ui::setBright(card, "button_provide", isWanted);
    ui::setLook(card, "button_provide/image_r", isWanted ? Look::normal : Look::grey);
    if (!demand) {
        ui::setText(card, "label_items_num", "--/--");
        return ui::setPercent(card, "progressbar_durable", 0);
    }
    ui::setIcon(card, "image_item", getGoodsIconPath(demand->itemid));
    // Captures the id itself, as the message may be gone by the time of the tap.
    ui::onTap(card, "image_item", [this, goodsId = demand->itemid] { showItemDetail(goodsId); });
    ui::setText(card, "label_items_name", getGoodsName(demand->itemid));
    ui::setFraction(card, "label_items_num", demand->currentCount, demand->requiredCount);
    ui::shrinkToWidth(card, "label_items_num");
    ui::setProgress(card, "progressbar_durable", demand->currentCount, demand->requiredCount);
}

void Demands::closeDialogs() {
    ui::closeDialog(ui::findDialog(screen, SLIDER_VIEW));
    screen.closeView(REWARDS_VIEW);
    ui::closeGainPanel(screen);
}

void Demands::showItemDetail(int goodsId) {
    ui::flushGoodsDetail(screen, goodsId);
}

void Demands::askForStock(Widget& button) {
    // Locked until showSlider or stockRefused opens it again, so one tap sends one request.
    button.setTouchable(false);
    request::getDevGoodsCount(button.tag(), withoutLoading(&screen));
}

// The player may have left the office since he asked.
void Demands::showSlider(const wire::GetDevGoodsCountResult& stock, const wire::GetDevGoodsCount& asked) {
    const int place = asked.goodsIndex;
    // Before the checks below, so that the button is freed on each way out.
    ui::setTouchable(slot(place), "button_provide", true);
    if (!panel || !panel->onScene()) return;
    if (stock.count <= 0) return UIInform::openConfirmYes(screen, "TIP_PALACE_NOTHAVETHISGOODS");
    // The place goes along because the delivery is asked for by place and not by goods.
    ui::askQuantity(screen, {"IDS_HANDUP_GOODS_CITYHALL", {ThingKind::goods, stock.goodsId, stock.count}},
        [this, place](int count) { request::provideDevGoods(place, count, withoutLoading(&screen)); });
}

void Demands::stockRefused(int code, const wire::GetDevGoodsCount& asked) {
    constexpr int ENOUGH = 3;
    ui::setTouchable(slot(asked.goodsIndex), "button_provide", true);
    // Enough was given already, so this notice closes by itself; other refusals wait for a yes.
    // Without an answer nothing is said here.
    if (code == ENOUGH)
        UIInform::openViewAutoClose(screen, "TIP_PALACE_GETDEVGOODSCOUNTRESULT_ENOUGH");
    else if (isRefusal(code))
        UIInform::openConfirmYes(screen, "TIP_PALACE_GETDEVGOODSCOUNTRESULT_FALL");
}

void Demands::delivered(const wire::ProvideDevGoodsResult& result) {
    // The rewards need only the result in hand, so they do not wait for either reply.
    request::getDevGoodsInfo(withoutLoading(&screen));
    request::getPalaceInfo(withoutLoading(&screen));
    showProvideRewards(result);
}

void Demands::showProvideRewards(const wire::ProvideDevGoodsResult& result) {
    ui::flushPlayerAddExpOrFrame(screen, result.addedExp, result.addedFame);
    // Only the flag is kept for later, since the list closes after this call has ended. On
    // closing, the gain panel goes before the notice of a new fame level comes.
    Widget* view = ui::openResultList(screen, ui::phrase("TIP_COMMONCSB_SAILNG_RESULT"), {},
        [this, hasNewFameLevel = result.new_fame_level != 0] {
            ui::closeGainPanel(screen);
            if (hasNewFameLevel) ui::flushPrestigeLevelUp(screen);
        });

    Widget* goods = appendReward(view, "panel_buy_3");
    ui::setPhrase(goods, "label_buy", "TIP_PALACE_PROVIDE_GOOD");
    ui::setText(goods, "label_items_name", getGoodsName(result.goodsId));
    ui::setCount(goods, "label_buy_num", result.addedCount);
    ui::placeBefore(goods, "label_items_name", "label_buy_num");
    appendCoins(view, result.addedCoins, "login_ui/common/silver.png");
    appendCoins(view, result.added_sailor_coins, "login_ui/common/sailor_coin.png");
}

}  // namespace palace
