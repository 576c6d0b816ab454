/*
 * Opens and closes the guild screen and sends its first request; the parts it is made of do the
 * rest when replies come. The back button and a logout both end in CloseUIGuild.
 */
#include "ui/screens/guild/guild.h"

#include "core/doors/guild.h"
#include "core/doors/session.h"
#include "core/doors/social.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "net/requests/guild.h"
#include "ui/common/base_replies.h"
#include "ui/scenes/scene.h"

const ButtonTable<UIGuild> UIGuild::buttons = {{"button_back", &UIGuild::CloseUIGuild}};

const EventTable<UIGuild> UIGuild::events = {{EVT_LOGOUT, &UIGuild::CloseUIGuild}};

// It hangs where windows do, so that those which it opens lie over it.
void UIGuild::openGuildLayer() {
    Node* root = NRScene::curSceneRootNode(true);
    if (!root) return;
    // An earlier screen is found by its name and closed, so two never lie there together.
    if (auto* earlier = root->child<UIGuild>(NAME)) earlier->CloseUIGuild();
    if (UIBasicLayer* city = screenOf(SCENE_TAG::city)) UIInform::closeAutoInform(*city);
    const RefPtr<UIGuild> screen = make<UIGuild>();
    screen->setName(NAME);
    ui::layOver(*root, screen);
}

void UIGuild::CloseUIGuild() {
    closeAllViews();
    remove();
}

void UIGuild::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies, events);
    // A member starts with his own guild, anyone else with the list of all.
    hero().guildId != 0 ? request::getMyGuildDetails(this) : request::getGuildList(this);
}

void UIGuild::onExit() {
    doors::CloseUISocial();
    UIBasicLayer::onExit();
}

// Being a static object, it ties the door to this screen before anyone can call it from the
// running game.
static const Hang guildRoom(doors::openGuildLayer, UIGuild::openGuildLayer);
