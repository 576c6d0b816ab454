// The bubble beside an icon, which names its attribute and fades by itself. It is no view of the stack: it
// takes no touch but its own, is never in the way of a close button, and ends with its icon.
#include "ui/common/details/legend.h"

#include <utility>

#include "data/legacy/shop_data.h"
#include "engine/actions/actions.h"
#include "ui/common/details/attributes.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/dialog.h"
#include "ui/framework/open_views.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* LEGEND_VIEW = "common/navrelUI_common_legend.csb";
// SHOWN_SECONDS counts from the start of the fade-in: the bubble is fully visible from 0.5 to 2
// seconds and gone at 3. PERIOD is how often the icon is checked.
constexpr double FADE_IN_SECONDS = 0.5, SHOWN_SECONDS = 2, FADE_OUT_SECONDS = 1, PERIOD = 0.1;
// A white tint leaves the colours of a picture unchanged, hence AS_DRAWN.
constexpr Colour BROWN = {58, 32, 2, 255}, AS_DRAWN = {255, 255, 255, 255};
constexpr Size ICON = {36, 36}, FLAG = {42, 28};

// The text source is kept per entry, so that one attribute can take its name from elsewhere than
// ui::phrase.
struct Entry {
    Legend attribute;
    const char* key;
    std::string_view picture;  // below the scene folder, unless it begins with "res/"
    Colour tint = AS_DRAWN;
    TextSource text = ui::phrase;
};

// Searched by attribute, so the order is free. The nations are missing on purpose: fillBubble
// takes them from the table of forces. An attribute without an entry here gives a bubble that
// keeps its former content.
constexpr Entry ENTRIES[] = {
    {Legend::attack, "TIP_SETTING_ITEM_ATTACK", "res/shipAttIcon/att_1.png", BROWN},
    {Legend::defence, "TIP_SETTING_ITEM_DEFENCE", "res/shipAttIcon/att_2.png", BROWN},
    {Legend::durability, "TIP_SETTING_ITEM_DURABLE", "res/shipAttIcon/att_3.png", BROWN},
    {Legend::speed, "TIP_SETTING_ITEM_SPEED_UP", "res/shipAttIcon/att_4.png", BROWN},
    {Legend::steering, "TIP_SETTING_ITEM_LOADING", "res/shipAttIcon/att_5.png", BROWN},
    {Legend::sailors, "TIP_SETTING_ITEM_SAILOR", "res/shipAttIcon/att_6.png", BROWN},
    {Legend::sailorCoins, "TIP_SETTING_ITEM_SAILOR_COIN", "login_ui/activity_720/ic_sailor.png", AS_DRAWN,
        ui::phrase},
    {Legend::weight, "TIP_SETTING_ITEM_WEIGHT", "res/shipAttIcon/att_9.png", BROWN},
    {Legend::supply, "TIP_SETTING_ITEM_SUPPLY", "res/shipAttIcon/att_10.png", BROWN},
    {Legend::capacity, "TIP_SETTING_ITEM_S_WEIGHT", "res/shipAttIcon/att_9.png", BROWN},
    {Legend::bagWeight, "TIP_SETTING_ITEM_P_WEIGHT", "res/shipAttIcon/att_8.png", BROWN},
    {Legend::manufacture, "TIP_SETTING_DEVE_MAKE", "res/shipAttIcon/att_11.png"},
    {Legend::silver, "TIP_SETTING_GENERAL_SILVER", "res/shipAttIcon/att_12.png"},
    {Legend::buildTime, "TIP_SETTING_GENERAL_CLOCK", "res/shipAttIcon/att_13.png"},
    {Legend::prestige, "TIP_PRESTIGE", "res/shipAttIcon/reputation_2.png"},
    {Legend::coins, "TIP_COINS", "res/shipAttIcon/att_12.png", AS_DRAWN, ui::phrase},
    {Legend::premiumCurrency, "TIP_NTICKET", "res/shipAttIcon/n.png"},
    {Legend::cityPopulation, "TIP_SETTING_ITEM_S_POPULATION", "login_ui/palace_720/city_population.png"},
    {Legend::cityTrade, "TIP_SETTING_ITEM_S_TRADE", "login_ui/palace_720/city_trade.png"},
    {Legend::cityManufacture, "TIP_SETTING_ITEM_S_MANUFACTURE", "login_ui/palace_720/city_manufacture.png"},
    {Legend::bag, "TIP_SETTING_ITEM_S_PACKAGE", "res/shipAttIcon/att_8.png", BROWN},
    {Legend::health, "TIP_SETTING_ITEM_S_HEALTHPOWER", "login_ui/common/blood.png", BROWN},
    {Legend::attackPower, "TIP_SETTING_ITEM_S_ATTACKPOWER", "login_ui/common/atk.png", BROWN},
    {Legend::defencePower, "TIP_SETTING_ITEM_S_DEFENSEPOWER", "login_ui/common/def.png", BROWN},
    {Legend::sailorCount, "TIP_SETTING_ITEM_S_AMOUNTOFSAILORS", "login_ui/common/sailor_2.png"},
    {Legend::supplyCount, "TIP_SETTING_ITEM_S_MOUNTOFSUPPLIES", "login_ui/common/supply.png"},
    {Legend::sailingDays, "TIP_SETTING_ITEM_S_SAILINGDAYS", "login_ui/sailing_720/clock.png"},
    {Legend::coordinates, "TIP_SETTING_ITEM_S_COORDINATE", "login_ui/sailing_720/coordinates.png"},
    {Legend::friendly, "TIP_ITEM_S_FRIEND", "login_ui/player_720/friend.png"},
    {Legend::hostile, "TIP_ITEM_S_ENEMY", "login_ui/player_720/enemy.png"},
    {Legend::licence, "IMAGE_ICON_LICENSE", "login_ui/palace_720/business_license.png"},
};

// The size is set after the picture, so that the icon ends up at the size asked for. Flags and
// icons share one widget, so both tint and size must be written each time, or a reused bubble
// would keep those of the last attribute.
void write(Widget& bubble, const std::string& name, const std::string& picture, Colour tint, Size size) {
    ui::setText(&bubble, "label_attribute_name", name);
    ui::setIcon(&bubble, "image_attribute", picture);
    Widget* image = ui::find(&bubble, "image_attribute");
    if (!image) return;
    image->setTint(tint);
    image->setSize(size);
}

// A number that is no attribute leaves the bubble as it was.
void fillBubble(Widget& bubble, Legend attribute) {
    // Nations take the numbers 15 to 23, just below prestige at 24. Number 17 is thus nation 17 -
    // 15 + 1 = 3, the inverse of nationLegend().
    if (attribute >= Legend::firstNation && attribute < Legend::prestige) {
        const int nation = int(attribute) - int(Legend::firstNation) + 1;
        return write(bubble, tables().m_forces[nation].name, getCountryIconPath(nation), AS_DRAWN, FLAG);
    }
    const Entry* entry = std::ranges::find(ENTRIES, attribute, &Entry::attribute);
    if (entry == std::end(ENTRIES)) return;
    const std::string picture(entry->picture);
    write(bubble, entry->text(entry->key), picture.starts_with("res/") ? picture : ui::scenePath(picture),
        entry->tint, ICON);
}

// Above the line of the icon, where a name or a number stands beside it. Where the screen ends, it goes to
// the other side.
void placeBubble(Widget& bubble, const Widget& icon, BubbleSide side) {
    // Reckons with centres: half the joined width and height is the distance at which the bubble
    // touches the icon at a corner. For an icon of 40 by 40 and a bubble of 200 by 60, the offset
    // to the right is 120 across and 50 up.
    const Size size = bubble.size();
    const Size reach = {icon.size().width + size.width, icon.size().height + size.height};
    const Point place = icon.worldPosition();
    Point offset = {side == BubbleSide::left ? -reach.width / 2 : reach.width / 2, reach.height / 2};
    const Point middle = place + offset;
    // The bubble's centre must stay half its width from either edge. With a width of 200, a centre
    // less than 100 from the right edge sends it to the left of the icon, and the same holds the
    // other way round.
    if (middle.x < size.width / 2 || middle.x > DESIGN_SIZE.width - size.width / 2) offset.x = -offset.x;
    // Only the top needs a check, as the bubble starts out above the icon.
    if (middle.y > DESIGN_SIZE.height - size.height / 2) offset.y = -offset.y;
    // The offset was reckoned to the centre of the bubble, so the anchor has to be there too.
    bubble.setAnchor({0.5, 0.5});
    // The sums are in world coordinates, while a position is relative to the parent.
    bubble.setPosition(bubble.parent()->fromWorld(place + offset));
}

}  // namespace

void ui::flushImageDetail(Node& owner, const Widget& icon) {
    UICommon& layer = UICommon::openCommonView(owner);
    // The bubble goes into the view that holds the icon, or onto the layer itself when there is
    // none.
    Node* holder = layer.viewAround(icon);
    if (!holder) holder = &layer;
    // A bubble already in this holder is used again. Otherwise the one in another holder is closed
    // first, since layer.legend can keep track of just one.
    if (!ui::findDialog(*holder, LEGEND_VIEW)) {
        layer.closeLegend();
        layer.legend = ui::openDialog(*holder, LEGEND_VIEW);
        ui::letTradeGoOn(layer.legend);
    }
    Widget* bubble = ui::find(layer.legend, "panel_attribute");
    if (!bubble) return;
    // Lets touches through to what lies under the dialog, so the view below stays usable.
    layer.legend->setSwallow(false);
    ui::onAnswer(layer.legend, "panel_attribute", nullptr, Sound::none);

    // The tag is the side plus the attribute: 2005 means right and 5, steering, while 1005 is the
    // same attribute on the left. This works as long as attributes stay below 1000.
    const BubbleSide side = icon.tag() < int(BubbleSide::right) ? BubbleSide::left : BubbleSide::right;
    placeBubble(*bubble, icon, side);
    fillBubble(*bubble, Legend(icon.tag() - int(side)));

    // Counted once the bubble is up, so a higher count later means that something opened over the
    // icon.
    const size_t openViews = ui::viewsAndWindows().size();
    // The icon may be destroyed while the bubble is still shown, for example when its view is
    // rebuilt, so it is held weakly and tested before use.
    bubble->every("legend's icon", PERIOD, [&layer, openViews, shown = WeakPtr<const Widget>(&icon)] {
        const bool isCovered = ui::viewsAndWindows().size() > openViews;
        if (!shown || !shown->onScene() || isCovered) layer.closeLegend();
    });

    // A reused bubble may be in the middle of its fade-out, which ends by closing the legend.
    // Without this stop the old sequence would close the bubble that was just asked for.
    bubble->stopActions();
    bubble->setOpacity(0);
    bubble->run(act::fadeIn(FADE_IN_SECONDS));
    bubble->after("imageDetailAutoColse", SHOWN_SECONDS, [&layer, bubble] {
        bubble->run(
            act::sequence(act::fadeOut(FADE_OUT_SECONDS), act::call([&layer] { layer.closeLegend(); })));
    });
}

// Overwrites the tag of the icon, which must not serve another purpose. The tag is read at the
// tap, not here, so a later change of it changes what is explained.
void ui::explainOnTouch(Node& owner, Widget* icon, int tag) {
    UICommon& layer = UICommon::openCommonView(owner);
    ui::setTag(icon, "", tag);
    ui::onTap(
        icon, "", [&layer, icon] { ui::flushImageDetail(layer, *icon); }, Sound::none);
}
