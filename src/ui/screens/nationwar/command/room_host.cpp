/*
 * Requests the mercenaries' status for the command room and makes a screen the scene's reference
 * node between two events. Opening and refreshing send the same request and differ in the shared
 * isPushUI flag, which is set before sending, so the latest call decides for a reply still on its
 * way.
 */
#include "ui/screens/nationwar/command/room_host.h"

#include "app/scenes/scene.h"
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "net/requests/senders.h"

namespace nationwar {

namespace {

void askForMercenaries(bool opensRoom) {
    BonusData::getInstance().isPushUI = opensRoom;
    NRMsgFunc1::SendGetNationWarMercenaryStatus(hero().nation);
}

}  // namespace

void openCommandRoom() {
    askForMercenaries(true);
}

void refreshCommandRoom() {
    askForMercenaries(false);
}

const EventTable<CommandRoomHost> CommandRoomHost::events = {
    {EVT_COMMAND_ROOM_SET_REF_NODE, &CommandRoomHost::SetRefNode},
    {EVT_COMMAND_ROOM_UNSET_REF_NODE, &CommandRoomHost::UnSetRefNode},
};

CommandRoomHost::CommandRoomHost(UIBasicLayer& screen) : ScreenPart(screen) {
    use(events);
}

void CommandRoomHost::SetRefNode() {
    // A repeated event would otherwise store this screen as its own predecessor, and the former
    // node would be lost.
    if (NRScene::GetSceneRootRefNode() == &screen) return;
    m_formerRefNode = NRScene::GetSceneRootRefNode();
    NRScene::SetSceneRootRefNode(&screen);
}

void CommandRoomHost::UnSetRefNode() {
    // If another node has been set since, it is left in place.
    if (NRScene::GetSceneRootRefNode() == &screen) NRScene::SetSceneRootRefNode(m_formerRefNode);
}

}  // namespace nationwar
