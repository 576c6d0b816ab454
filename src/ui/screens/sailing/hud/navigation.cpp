/*
 * Connects the HUD's navigation buttons to the character centre, quests, mail, chat and map, and
 * to stopping the ship or closing views. Ways that lead off the sea first ask the HUD whether an
 * exploration or an auto trade forbids them. Chat, stopping and closing do without that question.
 */
#include "ui/screens/sailing/hud/navigation.h"

#include "core/doors/handbook.h"
#include "core/doors/mail.h"
#include "core/doors/places.h"
#include "core/doors/quest_book.h"
#include "core/doors/social.h"
#include "ui/framework/views.h"
#include "ui/screens/sailing/world_map/map.h"

const ButtonTable<Navigation> Navigation::buttons = {
    {"button_head_player_bg", &Navigation::openCharacter},
    {"button_task",
        [](Navigation& self) { self.openOverTheSea([] { doors::openTaskLayer(QuestBookPage::tasks); }); }},
    {"button_mail", [](Navigation& self) { self.openOverTheSea([] { doors::openEmailView(); }); }},
    {"button_chat", [](Navigation& self) { doors::openChat(self.hud, ""); }},
    {"button_stopping", &Navigation::stop},
    {"button_map", &Navigation::openMap},
    {"button_close", &Navigation::closeAndSailOn},
    {"button_subclose", &Navigation::closeTopView},
    {"button_switch", &Navigation::switchHelp, Sound::none},
    {"label_change_0", &Navigation::switchHelp, Sound::none},
};

Navigation::Navigation(UISailHUD& hud) : HudPart(hud) {
    use(buttons);
    hud.listenTo(ui::find(root(), "label_change_0"));
}

// Shared with the icon of an overloaded bag. The question about an auto trade is not asked here
// but in openCharacter().
void leaveForCharacter(UISailHUD& hud, UISailManage& sea) {
    if (!hud.isBusy() && !hud.objectsToExploring())
        sea.leaveRouteFor([](const Hold&) { doors::characterFromSea(); });
}

void Navigation::openCharacter() {
    if (!hud.objectsToAutoTrade()) leaveForCharacter(hud, sea);
}

// A plain function pointer is enough for the table's lambdas, which must therefore capture
// nothing.
void Navigation::openOverTheSea(void (*open)()) {
    if (!hud.objectsToExploring()) open();
}

void Navigation::stop() {
    sea.stopShip();
}

// A ship on a route sails on under the map.
void Navigation::openMap() {
    if (hud.objectsToAutoTrade() || hud.objectsToExploring()) return;
    const RefPtr<UIMap> map = UIMap::createMap(UIMap::Mode::sea, voyage().isAutoSailing());
    ui::layOver(hud, map);
    // Without a route the ship is held for as long as the map is open, and the hold goes when it
    // closes.
    if (map && !voyage().isAutoSailing()) ui::holdWhileOpen(*map, sea.hold());
}

void Navigation::closeTopView() {
    // The last view is the HUD itself and has to stay.
    if (hud.viewCount() > 1) hud.closeView();
}

void Navigation::closeAndSailOn() {
    closeTopView();
    // The items that help at sea are asked for again after the view has closed.
    sea.GetSeaPropInfo();
}

void Navigation::switchHelp() {
    doors::ChangeHelpTextContainerStatus(*root(), ui::scenePath(HUD_VIEW));
}
