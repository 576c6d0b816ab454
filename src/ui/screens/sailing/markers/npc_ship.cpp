/*
 * Draws an NPC fleet as one widget: the ship, three images that stay hidden at first, and a row of
 * labels above. Range level and hostility are worked out before the body of the constructor runs,
 * because the range picture and the label colours depend on them. Afterwards only
 * isShowGuardCircle changes the look, and its caller sets the pace of the pulse.
 */
#include "ui/screens/sailing/markers/npc_ship.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "engine/ui/theme.h"
#include "game/sea/sea_event.h"
#include "ui/framework/numbers.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* RANGE_PICTURES[] = {
    "ship/attack-range_s.png", "ship/attack-range_m.png", "ship/attack-range_l.png"};
constexpr int SHIP_Z = 10;
constexpr int LARGEST_PULSE = 5;
constexpr int MAIN_QUEST = 1;
constexpr Colour HOSTILE = Colour::rgb(0xFFA592);  // a red that reads on water
constexpr float LABEL_FONT_SIZE = 40;              // the row is shown at half its size

bool looksHostile(const UINPCShip::NPCShipInfo& info) {
    // A friend is spared only as long as its force does not hunt the hero; a peaceful type is
    // spared in any case. For the rest the two levels decide.
    if ((info.isFriendNPC && !info.isWanted) || tables().m_battleNpc[info.npcId].type == PEACEFUL_NPC_TYPE)
        return false;
    return isNpcHostile(hero().expLevel(), info.npcLevel);
}

}  // namespace

RefPtr<UINPCShip> UINPCShip::create(const NPCShipInfo& info) {
    return make<UINPCShip>(info);
}

UINPCShip::UINPCShip(const NPCShipInfo& info)
    : m_eventId(info.eventId),
      m_npcId(info.npcId),
      m_rangeLevel(npcRangeLevel(hero().expLevel(), info.npcLevel)),
      m_isHostile(looksHostile(info)) {
    setName("UINPCShip");
    setAnchor({0.5, 0.5});
    setTouchable(true);
    const auto ship = make<Image>(info.image);
    setSize(ship->size());
    const Point middle = size().centre();
    ship->setPosition(middle);
    // The higher z keeps the ship above the warning and range images, which share its middle and
    // are added without one.
    add(ship, SHIP_Z);

    m_warningImage = addHidden("ship/warning.png", middle);
    // Range levels count from 1, so level 2 takes index 1, the middle picture. The level has to
    // lie between 1 and 3.
    m_rangeImage = addHidden(RANGE_PICTURES[m_rangeLevel - 1], middle);
    m_supplyImage = addHidden("ship/supply_2day.png", {middle.x, 0.4f * m_warningImage->size().height});
    m_rangeImage->setName("image_attack_range");
    m_supplyImage->setName("image_supply");

    const RefPtr<Widget> row = makeLabelRow(info);
    row->setScale(0.5);
    row->setPosition({middle.x, size().height + 10});
    add(row);
}

RefPtr<Image> UINPCShip::addHidden(const std::string& picture, Point position) {
    const auto image = make<Image>(picture);
    image->setPosition(position);
    image->setVisible(false);
    add(image);
    return image;
}

// The kind stands in the middle, the flag to its left, the level and the marks to its right.
RefPtr<Widget> UINPCShip::makeLabelRow(const NPCShipInfo& info) const {
    const auto row = make<Widget>();
    const auto addText = [&](const char* name, const std::string& text) {
        const auto label = make<Text>(text, "", LABEL_FONT_SIZE);
        label->setName(name);
        label->setColour(m_isHostile ? HOSTILE : theme::PARCHMENT);
        label->setOutline(theme::DEEP, 4);
        row->add(label);
        return label;
    };
    const auto kind = addText("label_npc_type",
        ui::phrase("TIP_SAILING_NPC_TYPE" + std::to_string(tables().m_battleNpc[m_npcId].type)));
    const auto level = addText("label_npc_lv", ui::LvFormat(info.npcLevel));
    const auto placeBeside = [](Widget& widget, const Widget& neighbour, float side) {
        constexpr float GAP = 16;
        // Positions are those of the middles: widths of 100 and 60 put them 50 + 30 + 16 = 96
        // apart. The drawn width counts, so a widget must have its final size and scale before it
        // is placed; both marks below are therefore sized before addMark.
        const float apart = (widget.bounds().width + neighbour.bounds().width) / 2 + GAP;
        widget.setX(neighbour.position().x + side * apart);
    };
    placeBeside(*level, *kind, 1);

    const auto flag = make<Image>(getCountryIconPath(info.npcForceId));
    placeBeside(*flag, *kind, -1);
    row->add(flag);

    const auto addMark = [&](const char* name, const RefPtr<Image>& mark) {
        mark->setName(name);
        placeBeside(*mark, *level, 1);
        row->add(mark);
    };
    if (info.isTaskTarget) {
        const auto quest = make<Image>(getTaskType(MAIN_QUEST));
        quest->setFit(false);
        quest->setSize({42, 42});
        addMark("image_quest", quest);
    }
    if (info.cityId >= 1) {
        const auto pirate = make<Image>(ui::scenePath("login_ui/sailing_720/cityevent_pirate.png"));
        pirate->setScale(0.8);
        addMark("image_pirate", pirate);
    }
    return row;
}

void UINPCShip::isShowGuardCircle(bool show) {
    for (Image* part : {m_warningImage.get(), m_rangeImage.get(), m_supplyImage.get()})
        part->setVisible(show);
    // Shown without a break from the start, the pulse goes 1, 2, 3, 4, 5, 4, 3, 2, 1, 0 and then
    // up again, so a round takes ten calls and the supply image grows to at most 1.25. Hiding puts
    // it back to its natural size.
    m_pulse = !show ? 0 : m_pulseShrinking ? m_pulse - 1 : m_pulse + 1;
    // On the way up it turns at 5. On the way down 1 still counts as shrinking, so it turns at 0.
    if (show) m_pulseShrinking = m_pulse >= (m_pulseShrinking ? 1 : LARGEST_PULSE);
    m_supplyImage->setScale(1 + m_pulse / 20.f);
}

bool UINPCShip::AttackCirclehitTest(Point inWorld) const {
    // The point is brought into the image's own coordinates, so the plain size serves whatever the
    // scale. The whole rectangle counts, and whether the image is shown plays no part.
    const Size range = m_rangeImage->size();
    return Rect{0, 0, range.width, range.height}.contains(m_rangeImage->fromWorld(inWorld));
}
