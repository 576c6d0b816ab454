#include "ui/screens/tutorial/progress.h"

#include "data/models/hero.h"
#include "ui/framework/numbers.h"

namespace tutorial {

Mark mark() {
    return Mark(hero().m_istage);
}

void setMark(Mark reached) {
    hero().m_istage = int(reached);
}

Amounts amounts() {
    return {hero().exp(), hero().fame(), hero().tutorialSilver, hero().tutorialGold};
}

void setAmounts(const Amounts& now) {
    hero().setNovicesProgress(now.exp, now.fame);
    hero().tutorialSilver = now.silver;
    hero().tutorialGold = now.gold;
}

void earn(const Amounts& gain) {
    const Amounts had = amounts();
    setAmounts({had.exp + gain.exp, had.fame + gain.fame, had.silver + gain.silver, had.gold + gain.gold});
}

void spend(int64_t silver) {
    earn({.silver = -silver});
}

void showPurse(Widget* view) {
    ui::setMoney(view, "label_silver_num", hero().tutorialSilver);
    ui::setMoney(view, "label_gold_num", hero().tutorialGold);
}

}  // namespace tutorial
