/*
 * Takes an event at sea from its flash to the list of what it cost. When the flash ends a roll
 * decides: either the ship's figurehead averts the event and the server is merely told, or the
 * server is asked and its reply opens the card. The card's button then closes it and turns the
 * kept outcome into result rows. m_seaEventResult carries the outcome from the reply to that tap
 * and is empty when there is nothing to list.
 */
#include "ui/screens/sailing/encounters/sea_events.h"

#include "data/picture_paths.h"
#include "data/sums.h"
#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/sprite.h"
#include "engine/input/touch.h"
#include "net/requests/battle.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/shine.h"
#include "ui/common/notices/worn_equipment.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/sailing/encounters/result_rows.h"
#include "wire/battle.h"
#include "wire/sailing.h"

namespace {

constexpr const char* CARD = "sailing/navrelUI_sailing_event.csb";
constexpr const char* THING = "image_items_1_0";
constexpr const char* COUNT = "text_item_num";

// The shine runs endlessly as a child of the card, so it lasts as long as the card does.
void addShine(Widget& card) {
    const auto shine = make<Sprite>();
    if (const Widget* thing = ui::find(&card, THING)) shine->setPosition(thing->position());
    shine->setScale(2);
    card.add(shine, 1);
    shine->run(act::play(ui::shineAnimation(1.0 / 14).endless()));
}

// The tap handler keeps the HUD by reference, so the HUD must outlive the card; kind and id are
// copied.
void showThing(Widget* card, Node& hud, ThingKind kind, int itemId) {
    ui::show(card, {THING, "button_equip_items"});
    ui::setIcon(card, "image_goods", getItemIconPath(itemId));
    ui::onTap(card, "button_equip_items", [&hud, kind, itemId] { ui::openGoodInfo(hud, kind, itemId); });
}

}  // namespace

const ButtonTable<SeaEvents> SeaEvents::buttons = {{"button_continue", &SeaEvents::onSeaEvent}};

const ReplyTable<SeaEvents> SeaEvents::replies = {
    on<wire::TriggerSeaEventResult>(&SeaEvents::resolved, &SeaEvents::stopWaiting),
};

SeaEvents::SeaEvents(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
}

void SeaEvents::approach(const NRSeaEvent& event) {
    constexpr Colour BLACK = {0, 0, 0}, WHITE = {255, 255, 255};
    const Sound sound = SeaEventKind::of(event.type).approach;
    // A kind without an approach sound stops here: no hold, no flash, no request.
    if (sound == Sound::none) return;
    held = hud.encounter();
    audio().vplayButtonEffect(sound);
    const auto flash = make<ColourLayer>(BLACK);
    hud.add(flash, Level::bar);
    m_flash = flash;
    // Has no handlers of its own; it swallows touches so that they don't reach what lies under the
    // flash.
    listen(*flash, {}, Swallow::yes);
    // Id and type are copied because the event itself may be gone when the flash ends.
    const auto end = [this, eventId = event.eventId, type = event.type] {
        playAnimationEventEnd(eventId, type);
    };
    // Three rounds of 0.3 s to white and 0.3 s back to black: the event goes on after 1.8 s.
    flash->run(act::sequence(act::times(3, act::sequence(act::tintTo(WHITE, 0.3), act::tintTo(BLACK, 0.3))),
        act::call(end), act::removeSelf()));
}

// The pointer is weak, so this does nothing once the flash has removed itself.
void SeaEvents::cancelApproach() {
    if (m_flash) m_flash->remove();
}

void SeaEvents::playAnimationEventEnd(int eventId, SEA_EVENT_TYPE type) {
    const int chance = avoidanceChance(*sea.departure(), type);
    // The chance is in percent: 30 averts the event on a roll of 1 to 30, and 0 skips the roll.
    if (chance > 0 && chance >= randomInt(1, 100)) return shipStatueAvoidSeaEvent(type);
    // Goes up before the request; resolved takes it away when the card has grown to full size.
    hud.addLayerForSeaEvent();
    resolve(eventId);
}

void SeaEvents::resolve(int eventId) {
    // Takes a hold of its own, since it can be called without approach.
    held = hud.encounter();
    request::triggerSeaEvent(eventId, 0, &hud);
}

void SeaEvents::shipStatueAvoidSeaEvent(SEA_EVENT_TYPE type) {
    const wire::LeaveCityResult& departure = *sea.departure();
    // Otherwise the card's button would list the losses of an earlier event.
    m_seaEventResult.reset();
    showFigurehead(openCard(type, SeaEventKind::of(type).averted),
        confirmShipBowId({departure.bowIcon, departure.n_bowIcon}, type));
    request::triggerSeaEventWithProtect(int(type), nullptr);
}

Widget* SeaEvents::openCard(SEA_EVENT_TYPE type, const char* textKey) {
    // Closing the previous card first keeps it to one at a time. The new one can be null, which
    // resolved checks for.
    hud.closeView(CARD);
    Widget* card = hud.openView(CARD);
    handHoldTo(card);
    ui::setPhrase(card, "label_title", SeaEventKind::of(type).title);
    ui::setPhrase(card, "label_content", textKey);
    ui::setIcon(card, "image_accident_1", "res/event_type/event_" + std::to_string(int(type)) + ".jpg");
    return card;
}

// A plague on a fleet without supplies is not told.
void SeaEvents::resolved(const wire::TriggerSeaEventResult& outcome) {
    const SEA_EVENT_TYPE type = SEA_EVENT_TYPE(outcome.type);
    if (type == SEA_EVENT_TYPE::plague && voyage().supplies.amount <= 0) return stopWaiting();
    const SeaEventKind kind = SeaEventKind::of(type);
    const bool isFloat = type == SEA_EVENT_TYPE::floatingGoods;
    // Copied because it is needed after this handler has returned, when the card is tapped away.
    // Floating goods leave null, so no list follows their card.
    m_seaEventResult = isFloat ? nullptr : wire::copy(outcome);
    if (isFloat) audio().vplayButtonEffect(Sound::floating);

    Widget* card = openCard(type, outcome.usedPropId != 0 ? kind.textWithProp : kind.text);
    // Without a card there is no button to tap, so the losses are told at once.
    if (!card) return onSeaEvent();
    if (isFloat && outcome.whileWhale >= 1 && outcome.n_BowIcon > 0)
        showFigurehead(card, confirmShipBowId({outcome.BowIcon, outcome.n_BowIcon}, type));
    else if (outcome.usedPropId != 0)
        showProp(card, outcome.usedPropId, outcome.usedPropRemainCount);

    // The card starts at the centre with no size and grows while it moves to its place at (0, 0).
    card->setPosition(DESIGN_SIZE.centre());
    card->setScale(0);
    card->run(act::sequence(
        act::ease(act::Curve::quinticOut, act::together(act::moveTo({0, 0}, 0.3), act::scaleTo(1, 0.3))),
        act::call([this] { hud.removeLayerForSeaEvent(); })));
}

// The count goes down by the one that was used.
void SeaEvents::showProp(Widget* card, int itemId, int left) {
    showThing(card, hud, ThingKind::item, itemId);
    // With 4 left the label fades in as 5, turns to 4 and fades out. Widening first keeps the sum
    // from overflowing an int.
    ui::setTextSizeAndOutline(card, COUNT, int64_t{left} + 1);
    ui::run(card, COUNT,
        act::sequence(
            act::fadeIn(2), act::call([card, left] { ui::setNumber(card, COUNT, left); }), act::fadeOut(2)));
}

void SeaEvents::showFigurehead(Widget* card, int itemId) {
    showThing(card, hud, ThingKind::shipEquipment, itemId);
    ui::hide(card, COUNT);
    if (card) addShine(*card);
}

void SeaEvents::onSeaEvent() {
    // Bridges the gap between the card's hold and the one that the result list takes.
    const Hold hold = hud.encounter();
    hud.closeView(CARD);
    // Moving the outcome out of the member keeps it from being told twice.
    if (const auto outcome = std::move(m_seaEventResult)) flushSeaEventView(*outcome);
}

void SeaEvents::flushSeaEventView(const wire::TriggerSeaEventResult& outcome) {
    // The list is open from here on, so each return below still leaves it for the player to close;
    // closing it is what lets the ship sail on.
    ResultRows rows(hud, ui::phrase(SeaEventKind::of(SEA_EVENT_TYPE(outcome.type)).title),
        [this, hold = hud.encounter()] { hud.sailOnAfterResult(); });
    // A used item is the whole story: its row stands alone, without losses.
    if (outcome.usedPropId != 0) return rows.lossProps(outcome.usedPropId);
    if (outcome.eventId != 0 || !outcome.loss) return;

    const wire::SeaEventLossDefine& loss = *outcome.loss;
    if (loss.crewLoss != 0) rows.lossCrewNum(loss.crewLoss);
    if (loss.supplyLoss != 0) rows.lossSupply(loss.supplyLoss);
    // Subtracted as double, where an int can't overflow: 30 sailors less 5 leaves 25.
    hud.setStocks(limitedInt(double(voyage().crew.amount) - loss.crewLoss),
        limitedInt(double(voyage().supplies.amount) - loss.supplyLoss));

    // A copy of the pointers, so that filtering and sorting leave the message as it is.
    std::vector ships(loss.shipStatus, loss.shipStatus + loss.n_shipStatus);
    std::erase_if(ships, [](const auto* ship) { return ship->lostHp == 0 && ship->lostMaxHp == 0; });
    // Stable, so ships with a place keep the server's order and those without one follow, in
    // theirs.
    std::ranges::stable_partition(
        ships, [](const auto* ship) { return ship->position != ResultRows::NO_POSITION; });
    // The count is that of the whole message, with the unharmed ships that were filtered out.
    for (const wire::SeaEventShipStatus* ship : ships) rows.lossDurable(*ship, int(loss.n_shipStatus));

    const std::span broken(outcome.brokenEquips, outcome.n_brokenEquips);
    // Broken equipment is told only along with at least one damaged ship.
    if (ships.empty() || broken.empty()) return;
    ui::flushEquipBrokenView(hud, broken);
    BrokenMarks::note(broken);
}
