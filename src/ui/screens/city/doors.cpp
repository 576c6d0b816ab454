// What other features tell and ask the city: the rooms behind core/doors/main_city.h, and the part that
// answers each.
#include "core/doors/main_city.h"
#include "ui/screens/city/marks.h"
#include "ui/screens/city/parts.h"

namespace {

// Makes a handler that looks for the city at each call, not when it is hung, so it outlives any
// one city screen. With no city on show it answers with an empty result, false for a bool door,
// and setters do nothing.
template <class Result, class... Arguments, class Member>
Hang inCity(Door<Result(Arguments...)>& door, Member member) {
    return Hang(door, [member](Arguments... arguments) {
        UIMain* city = UIMain::onShow();
        return city ? (city->*member)(arguments...) : Result();
    });
}

const Hang rooms[] = {
    inCity(doors::updateMailNumber, &UIMain::updateMailNumber),
    inCity(doors::isCityHostile, &UIMain::isCityHostile),
    inCity(doors::showGiftPackBg, &UIMain::showGiftPackBg),
    inCity(doors::flushSudanMaskNum, &UIMain::flushSudanMaskNum),
    inCity(doors::updataDorpserviceTime, &UIMain::updataDorpserviceTime),
    inCity(doors::getIsCanDeliverGoods, &UIMain::getIsCanDeliverGoods),
    inCity(doors::setIsCanDeliverGoods, &UIMain::setIsCanDeliverGoods),
    inCity(doors::setIsMainDeliverGoods, &UIMain::setIsMainDeliverGoods),
};

// Both escort doors come here, and neither has any effect while no city is on show.
void showEscort(bool isUnderWay) {
    if (UIMain* city = UIMain::onShow()) city->showEscort(isUnderWay);
}

const Hang escortLeaves(doors::escortLeavesCity, [] { showEscort(true); });
const Hang escortArrives(doors::escortReachesCity, [] { showEscort(false); });

}  // namespace

// No count is handed over; the city asks again what is new.
void UIMain::updateMailNumber() {
    askWhatIsNew(parts->visit.root);
}

// Only an owed landing fee makes the city hostile here. Being wanted or lacking a disguise does
// not count.
bool UIMain::isCityHostile() const {
    return parts->visit.standing().owesLandingFee;
}

void UIMain::openGuardChat(GuardChat from) {
    parts->guard.openGuardChat(from);
}

void UIMain::flushSudanMaskNum(int bought) {
    parts->guard.flushSudanMaskNum(bought);
}

// The clock stops itself when nothing is left to count, so a new service time has to start it
// again. Without city data the time is dropped.
void UIMain::updataDorpserviceTime(int64_t secondsLeft, int type) {
    if (!parts->visit.m_cityData) return;
    parts->hints.updataDorpserviceTime(secondsLeft, type);
    startClocks();
}

// Leaving hides the scene, ends the rain and sets isEscorted. Arriving only shows the scene again:
// the rain is not restarted and isEscorted is not cleared here.
void UIMain::showEscort(bool isUnderWay) {
    if (sceneFile) sceneFile->setVisible(!isUnderWay);
    if (!isUnderWay) return;
    closeRainEffect();
    isEscorted = true;
}

void UIMain::closeRainEffect() {
    parts->weather->closeRainEffect();
}

void UIMain::showGiftPackBg(bool shown) {
    parts->entries.showGiftPackBg(shown);
}

// The two delivery flags live in the delivery part; these methods only pass them through for
// callers that cannot see the parts.
bool UIMain::getIsCanDeliverGoods() const {
    return parts->delivery.m_isCanDeliverGoods;
}

void UIMain::setIsCanDeliverGoods(bool can) {
    parts->delivery.m_isCanDeliverGoods = can;
}

bool UIMain::getIsMainDeliverGoods() const {
    return parts->delivery.m_isMainDeliverGoods;
}

void UIMain::setIsMainDeliverGoods(bool fromHere) {
    parts->delivery.m_isMainDeliverGoods = fromHere;
}
