/*
 * Keeps a newcomer's mark and make-believe purse in the hero's notes, next to the hero's real
 * experience and fame. Gains and costs go through earn(), which reads all four amounts, adds to
 * them and writes them back.
 */
#include "ui/screens/tutorial/progress.h"

#include "data/models/hero.h"
#include "ui/framework/numbers.h"

namespace tutorial {

namespace {

struct Newcomer {
    Mark m_istage = Mark::none;
    int64_t silver = 0, gold = 0;
};

Newcomer& newcomer() {
    return hero().notes<Newcomer>();
}

}  // namespace

Mark mark() {
    return newcomer().m_istage;
}

void setMark(Mark reached) {
    newcomer().m_istage = reached;
}

Amounts amounts() {
    return {hero().exp(), hero().fame(), newcomer().silver, newcomer().gold};
}

void setAmounts(const Amounts& now) {
    hero().setNovicesProgress(now.exp, now.fame);
    setPurse(now.silver, now.gold);
}

void setPurse(int64_t silver, int64_t gold) {
    newcomer().silver = silver;
    newcomer().gold = gold;
}

// Amounts may be negative: spend(100) adds -100 silver. Nothing stops at zero. The labels don't
// follow by themselves, so call showPurse() afterwards.
void earn(const Amounts& gain) {
    const Amounts had = amounts();
    setAmounts({had.exp + gain.exp, had.fame + gain.fame, had.silver + gain.silver, had.gold + gain.gold});
}

void spend(int64_t silver) {
    earn({.silver = -silver});
}

void showPurse(Widget* view) {
    ui::setMoney(view, "label_silver_num", newcomer().silver);
    ui::setMoney(view, "label_gold_num", newcomer().gold);
}

}  // namespace tutorial
