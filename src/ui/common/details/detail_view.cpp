/*
 * Fills the widgets that detail views have in common, for a pop-up or a window. A pop-up gives its
 * DetailView a layer; without one, icons get no explanation, the disposal buttons stay hidden and
 * no proficiency is judged. The helpers write straight to the widgets under the root, so a
 * DetailView is needed only while the view is being filled. The proficiency check has to last
 * longer, so it is added to the root, where it can wait for the server's values. ItemWindow looks
 * its item up and hands a new DetailView to the `fill` of its subclass.
 */
#include "ui/common/details/detail_view.h"

#include <algorithm>

#include "core/scene_tags.h"
#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/ship.h"
#include "engine/core/log.h"
#include "net/requests/skills.h"
#include "ui/common/details/disposal.h"
#include "ui/common/details/legend.h"
#include "ui/common/details/thing_sources.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "wire/skills.h"

namespace {

constexpr Colour GAIN = {1, 120, 5, 255}, LOSS = {183, 28, 28, 255};
constexpr Colour REQUIREMENT_MET = {56, 28, 1, 255}, ON_WARNING = {255, 255, 255, 255};
constexpr const char* PROFICIENCY_LABEL = "label_require_bluep";

// Colours the requirement by the player's proficiency, once that is known.
class ProficiencyCheck : public ViewKeeper {
public:
    // Judges at once if the values are fresh, otherwise asks the server and judges when the reply
    // comes. Until then the label keeps the colour it had. The reply table is put to use before
    // the request goes out, so that the answer finds its handler.
    ProficiencyCheck(UICommon& layer, Widget* view, int proficiencyId, int level)
        : ViewKeeper(layer, view), proficiencyId(proficiencyId), level(level) {
        use(replies);
        if (isUpToDate())
            judgeProficiencyLevel();
        else
            request::getProficiencyValues(this);
    }

private:
    static const ReplyTable<ProficiencyCheck> replies;

    const int proficiencyId, level;

    // These two places ask for the values themselves.
    static bool isUpToDate() {
        const SCENE_TAG place = currentPlace();
        return ShipData::getInstance().knowsProficiencies() &&
               (place == SCENE_TAG::shipyard || place == SCENE_TAG::characterCentre);
    }

    // Reads ShipData and not the reply, so the same function serves the immediate and the delayed
    // case. A value that is still unknown counts as met.
    void judgeProficiencyLevel() {
        const bool lacks = lacksProficiency(ShipData::getInstance().proficiencyValue(proficiencyId), level);
        ui::setColour(view, PROFICIENCY_LABEL, lacks ? LOSS : REQUIREMENT_MET);
    }
};

const ReplyTable<ProficiencyCheck> ProficiencyCheck::replies = {
    on<wire::GetProficiencyValuesResult>(&ProficiencyCheck::judgeProficiencyLevel),
};

// Fills one frame and also clears it: an empty slot hides the plan's picture and both lines, so
// nothing of an earlier content or of the scene file remains visible.
void showSlot(Widget* frame, const EnhancementSlot& slot) {
    constexpr size_t LINES = 2;
    ui::show(frame, "image_enhance", slot.itemId != 0);
    if (slot.itemId != 0) ui::setIcon(frame, "image_enhance", getItemIconPath(slot.itemId, IMAGE_ICON_BIG));
    for (size_t line = 0; line < LINES; ++line) {
        const std::string icon = "image_e_property_" + std::to_string(line + 1);
        const std::string label = "label_e_property_num_" + std::to_string(line + 1);
        const bool isUsed = line < slot.bonuses.size();
        ui::show(frame, {icon, label}, isUsed);
        if (!isUsed) continue;
        const Bonus& bonus = slot.bonuses[line];
        ui::setIcon(frame, icon, iconOf(bonus.attribute));
        ui::setGain(frame, label, bonus.value);
        // Only a malus is recoloured, after its number has been written.
        if (bonus.value < 0) ui::setColour(frame, label, LOSS);
    }
}

}  // namespace

DetailView::DetailView(UICommon& layer, const std::string& file)
    : root(layer.showView(file)), text(ui::phrase), layer(&layer) {}

// The layer stays null, and that is what marks the view as a window for isPopUp() and the helpers.
DetailView::DetailView(Widget* windowsView) : root(windowsView), text(ui::phrase) {}

std::string DetailView::shortTitle(std::string_view name) {
    constexpr int MOST_IF_CHINESE = 150, MOST = 30;
    return ui::apostrophe(name, MOST_IF_CHINESE, MOST);
}

// The bar is added after the paragraph is set, so the list already holds its text by then.
void DetailView::showStory(
    std::string_view list, std::string_view label, const std::string& story, float extra) const {
    ui::setParagraph(root, label, story, extra);
    ui::addListViewBar(root, list);
}

void DetailView::showWeight(std::string_view label, float hundredths) const {
    ui::setText(root, label, weightText(hundredths));
    explain("image_weight", Legend::weight);
}

void DetailView::showUntradable(int noTrade) const {
    ui::show(root, "label_untradable", noTrade == 1);
}

void DetailView::showRequiredLevel(int level) const {
    ui::setLevel(root, "label_require_lv", level);
    // Reaching the level exactly is enough: with level 20 a requirement of 20 keeps its normal
    // look, and one of 21 gets the other background with white figures on it.
    if (hero().expLevel() >= level) return;
    ui::setColour(root, "label_require_lv", ON_WARNING);
    ui::setPicture(root, "image_lv_bg", ui::scenePath("login_ui/market_720/required_lv_bg_2.png"));
}

// Only the first proficiency is judged, and only in a pop-up.
void DetailView::showProficiency(std::initializer_list<int> proficiencyIds, int level) const {
    const std::string requirement = proficiencyText(proficiencyIds, level, text);
    ui::setText(root, PROFICIENCY_LABEL, requirement);
    ui::show(root, PROFICIENCY_LABEL, !requirement.empty());
    // The text is empty unless some id is at least 1, so once it is not empty the list has a first
    // element to read. A root that is null for want of its scene file gets no check.
    if (layer && root && !requirement.empty())
        root->add(make<ProficiencyCheck>(*layer, root, *proficiencyIds.begin(), level));
}

// `slotCount` is how many slots the thing has and `slots` is what is known of them, which may be
// fewer. A frame beyond `slots` is filled from a blank slot and so looks empty. With two slots and
// one plan fitted the label counts 1 of 2; without slots the heading and the count are hidden.
void DetailView::showEnhancements(int slotCount, std::span<const EnhancementSlot> slots) const {
    constexpr std::array FRAMES = {"image_enhancement_property", "label_enhancement_property_0"};
    for (size_t place = 0; place < FRAMES.size(); ++place) {
        ui::show(root, FRAMES[place], place < size_t(slotCount));
        showSlot(ui::find(root, FRAMES[place]), place < slots.size() ? slots[place] : EnhancementSlot{});
    }
    const auto fitted =
        std::ranges::count_if(slots, [](const EnhancementSlot& slot) { return slot.itemId != 0; });
    ui::setText(root, "label_enhancement_num", "(" + ui::fraction(fitted, slotCount) + ")");
    ui::show(root, {"label_enhancement", "label_enhancement_num"}, slotCount > 0);
}

// Without a trend the label keeps its colour, so a label that is used again does not lose an
// earlier gain or loss here.
void DetailView::showTrend(std::string_view label, Trend trend) const {
    if (trend != Trend::none) ui::setColour(root, label, trend == Trend::gain ? GAIN : LOSS);
}

void DetailView::showAttribute(std::string_view icon, Attribute attribute) const {
    ui::setIcon(root, icon, iconOf(attribute));
    explain(icon, legendOf(attribute));
}

void DetailView::offerSources(Source table, int id) const {
    ui::onTap(root, "button_acquisition", [table, id] { showSourcesOf(table, id); });
}

// Must be called for windows too, with an empty Disposal, because hiding the buttons is part of
// its work. The return that follows keeps the null layer from being used.
void DetailView::offerDisposal(const Disposal& disposal) const {
    ui::show(root, "button_drop", layer && disposal.drop);
    ui::show(root, "button_drop_0", layer && disposal.disassemble);
    if (!layer) return;
    layer->onAnswer(root, "button_drop", disposal.drop);
    layer->onAnswer(root, "button_drop_0", disposal.disassemble);
    // At sea the disassemble button is shown dimmed, not hidden.
    ui::setBright(root, "button_drop_0", currentPlace() != SCENE_TAG::sea);
}

void DetailView::explain(std::string_view icon, Legend attribute) const {
    if (layer) ui::explainOnTouch(*layer, ui::find(root, icon), legendTag(attribute));
}

// The DetailView is a temporary that is gone when `fill` returns, so callbacks that `fill` sets up
// must copy what they need from it. An id without a row is logged and closes the window before
// anything is filled.
void ItemWindow::OnShow() {
    if (const ITEM_RES* item = tables().m_items.find(itemId)) return fill(DetailView(m_mainWidget), *item);
    logLine("item id error !!!!");
    CloseNow();
}

void ItemWindow::OnMenuCallback(Widget& touched) {
    // Compares only the beginning of the name, so a scene may have several close buttons with
    // different endings.
    if (touched.name().starts_with("button_close")) CloseNow();
}
