// The top of the screen: money, levels and the wanted sign.
#include "app/util/data_utils.h"
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/framework/numbers.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr float GAUGE_HEIGHT = 120;
constexpr int TOP_EXP_LEVEL = 60, TOP_FAME_LEVEL = 99;

constexpr const char* WANTED_WINDOW = "ClippingNodeClone";
constexpr float WANTED_FONT_SIZE = 20, WANTED_MARGIN = 20, WANTED_UNITS_A_SECOND = 60;

// It fills from the bottom on the way to the next level, and is empty at the top one.
void showGauge(Widget* gauge, int64_t total, int level, int topLevel, int64_t (*threshold)(int level)) {
    if (!gauge) return;
    const int64_t start = threshold(level);
    const float percent =
        level < topLevel ? ui::percentOf(std::max(total, start) - start, threshold(level + 1) - start) : 0;
    gauge->setTouchable(false);
    gauge->setSize({gauge->size().width, GAUGE_HEIGHT * percent / 100});
}

// A copy of the text runs through a window on the sign, again and again.
void textAction(Node& sign, const Text& text) {
    const RefPtr<Panel> window = make<Panel>();
    window->setName(WANTED_WINDOW);
    window->setClip(true);
    window->setSize({sign.size().width - WANTED_MARGIN, sign.size().height});
    window->setX(WANTED_MARGIN / 2);
    sign.add(window);

    const RefPtr<Text> copy = make<Text>(text.string(), "", WANTED_FONT_SIZE);
    const Point start = {window->size().width, text.position().y};
    const float way = start.x + copy->size().width;
    copy->setAnchor({0, 0.5f});
    copy->setPosition(start);
    copy->run(
        act::forever(act::sequence(act::moveBy({-way, 0}, way / WANTED_UNITS_A_SECOND), act::place(start))));
    window->add(copy);
}

}  // namespace

void UIMain::flushCionAndGold(Money purse) {
    hero().setMoney(purse);
    ui::setMoney(root, "label_coin_num", purse.coins);
    ui::setMoney(root, "label_gold_num", purse.golds);
}

void UIMain::updateCoinAndNticket() {
    flushCionAndGold(AccountData::getInstance().money());
}

void UIMain::flushExpAndRepLv() {
    ui::setNumber(root, "label_lv", hero().expLevel);
    ui::setNumber(root, "label_lv_r", hero().fameLevel);
    showGauge(
        ui::find(root, "panel_exp"), hero().exp, hero().expLevel, TOP_EXP_LEVEL, DataUtils::GetLevelExp);
    showGauge(
        ui::find(root, "panel_rep"), hero().fame, hero().fameLevel, TOP_FAME_LEVEL, DataUtils::GetLevelFame);
}

void UIMain::ShowWantedStatus() {
    const bool isWanted = !CenterCharactorData::getInstance().wantedInfos.empty();
    ui::show(root, "button_wanted", isWanted);
    auto* text = ui::find<Text>(root, "button_wanted/text_wanted");
    if (!text) return;
    Node& sign = *text->parent();
    if (Node* old = sign.child(WANTED_WINDOW)) old->remove();
    if (!isWanted) return;

    ui::setDict(text, "", "IDS_WANTED_TITLE");
    const bool fits = int(text->size().width) <= int(sign.size().width);
    text->setVisible(fits);
    if (fits)
        text->setFontSize(WANTED_FONT_SIZE);
    else
        textAction(sign, *text);
}
