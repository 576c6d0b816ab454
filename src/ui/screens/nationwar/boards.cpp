/*
 * Gives two boards, each with its own layout, one shared close button: WarBoard::onEnter lets the
 * base panel enter first, then binds the buttons and opens the board.
 */
#include "ui/screens/nationwar/boards.h"

const ButtonTable<WarBoard> WarBoard::buttons = {{"button_close", &WarBoard::close}};

void WarBoard::onEnter() {
    CityPanel::onEnter();
    use(buttons);
    open();
}

RefPtr<UINationWarRanking> UINationWarRanking::createCountryWarRanking() {
    return make<UINationWarRanking>();
}

UINationWarRanking::UINationWarRanking() : WarBoard("palace/navrelUI_palace_war_ranking.csb") {}

RefPtr<UINationWarStatus> UINationWarStatus::createCountryWarStatus() {
    return make<UINationWarStatus>();
}

UINationWarStatus::UINationWarStatus() : WarBoard("war/navrelUI_palace_war_status.csb") {}
