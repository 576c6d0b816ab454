// The rooms behind app/doors/main_city.h.
#include "app/doors/main_city.h"
#include "ui/screens/city/main_city.h"

namespace {

template <class Result, class... Arguments, class Member>
Hang inCity(Door<Result(Arguments...)>& door, Member member) {
    return Hang(door, [member](Arguments... arguments) {
        UIMain* city = UIMain::onShow();
        return city ? (city->*member)(arguments...) : Result();
    });
}

const Hang rooms[] = {
    inCity(doors::flushExpAndRepLv, &UIMain::flushExpAndRepLv),
    inCity(doors::updateMailNumber, &UIMain::updateMailNumber),
    inCity(doors::isCityHostile, &UIMain::isCityHostile),
    inCity(doors::showVerify, &UIMain::showVerify),
    inCity(doors::showGiftPackBg, &UIMain::showGiftPackBg),
    inCity(doors::flushSudanMaskNum, &UIMain::flushSudanMaskNum),
    inCity(doors::updataDorpserviceTime, &UIMain::updataDorpserviceTime),
    inCity(doors::getIsCanDeliverGoods, &UIMain::getIsCanDeliverGoods),
    inCity(doors::setIsCanDeliverGoods, &UIMain::setIsCanDeliverGoods),
    inCity(doors::setIsMainDeliverGoods, &UIMain::setIsMainDeliverGoods),
};

void showEscort(bool isUnderWay) {
    if (UIMain* city = UIMain::onShow()) city->showEscort(isUnderWay);
}

const Hang escortLeaves(doors::escortLeavesCity, [] { showEscort(true); });
const Hang escortArrives(doors::escortReachesCity, [] { showEscort(false); });

}  // namespace
