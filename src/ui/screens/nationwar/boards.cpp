#include "ui/screens/nationwar/boards.h"

#include "data/static/catalogue/scene_files.h"

const ButtonTable<WarBoard> WarBoard::buttons = {{"button_close", &WarBoard::close}};

void WarBoard::onEnter() {
    CityPanel::onEnter();
    use(buttons);
    open();
}

RefPtr<UINationWarRanking> UINationWarRanking::createCountryWarRanking() {
    return make<UINationWarRanking>();
}

UINationWarRanking::UINationWarRanking() : WarBoard(CSB_PALACE[12]) {}

RefPtr<UINationWarStatus> UINationWarStatus::createCountryWarStatus() {
    return make<UINationWarStatus>();
}

UINationWarStatus::UINationWarStatus() : WarBoard(CSB_WAR[7]) {}
