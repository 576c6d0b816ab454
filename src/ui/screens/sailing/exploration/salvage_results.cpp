// What a salvage has brought up: from open water, or from floating goods and a wreck. Both windows have the
// same scene file.
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/findings.h"
#include "ui/screens/sailing/exploration/result_window.h"

namespace {

constexpr const char *PICTURE = "panel_item/image_bg", *CAPTION = "panel_item/label_content_1";

// Its slots are hidden until they are filled.
class HaulWindow : public ExploreResultWindow {
protected:
    static const ButtonTable<HaulWindow> buttons;

    virtual void close() { endExploration(); }

    Widget* slot(int number) const {
        return ui::find(m_mainWidget, "panel_item_2/image_items_bg_" + std::to_string(number));
    }

    void fill(Widget* slot, const Haul::Cell& cell) {
        if (!slot) return;
        slot->setVisible(true);
        ui::setIcon(slot, "image_item", cell.icon());
        ui::setTextSizeAndOutline(slot, "label_item_num", cell.amount);
        if (cell.kind != Haul::Kind::item) return;
        slot->setTag(cell.itemId);
        SetCallbackForWidget(slot);
    }

    void describe(const Haul& haul) {
        ui::setIcon(m_mainWidget, PICTURE, haul.picture());
        ui::setTip(m_mainWidget, CAPTION, haul.tip());
        audio().vplayButtonEffect(haul.sound());
    }
};

const ButtonTable<HaulWindow> HaulWindow::buttons = {
    {"button_salvage_no", &HaulWindow::close},
    {"image_item",
        [](HaulWindow&, Widget& slot) { UIManager::ShowItemInfo(slot.tag(), int(ThingKind::item)); }},
};

class UISavalageResult : public HaulWindow {
    void OnShow() override {
        use(buttons);
        if (exploreModel().exploreKind != CONFIRM_INDEX_EXPLORE::salvage) return;
        const Haul haul = Haul::ofOpenWater();
        showTitlePlate(!haul.cells.empty());
        haul.cells.empty() ? openSalvageFiledView() : openSalvageSuccessView(haul);
    }

    void openSalvageFiledView() {
        audio().vplayButtonEffect(Sound::salvageFailed);
        ui::setIcon(m_mainWidget, PICTURE, "res/salvage_bg/nothing.jpg");
        ui::setTip(m_mainWidget, CAPTION, "TIP_MAPUI_SALAVE_WASTES_TIP");
        ui::setTip(m_mainWidget, "label_content_2", "TIP_MAPUI_SALAVE_NOTHING_TIP");
        ui::show(m_mainWidget, "label_content_2");
    }

    void openSalvageSuccessView(const Haul& haul) {
        constexpr float PLACES[Haul::SLOTS][Haul::SLOTS] = {{295}, {242, 347}, {190, 295, 400}};
        for (size_t index = 0; index < haul.cells.size(); ++index) {
            Widget* place = slot(int(index) + 1);
            fill(place, haul.cells[index]);
            if (place) place->setX(PLACES[haul.cells.size() - 1][index]);
        }
        describe(haul);
        showWinBackground();
        showGainsSoon();
    }
};

// When a salvage took both, the goods lead on to the wreck, and the exploration ends with that.
class UISailFloating : public HaulWindow {
    static constexpr int GOODS = 1, WRECK = 2, MIDDLE_SLOT = 2;
    int m_kind = 0;

    void OnParam(const std::string& parameter) override { m_kind = ui::Parameters(parameter).number(0); }

    void OnShow() override {
        use(buttons);
        if (m_kind != GOODS && m_kind != WRECK) return;
        audio().vplayButtonEffect(Sound::salvageSucceeded);
        m_kind == GOODS ? ShowFloat() : ShowWreck();
        showWinBackground();
        if (!leadsToWreck()) showGainsSoon();
    }

    bool leadsToWreck() const {
        return m_kind == GOODS && exploreModel().hasConsumedFloating && exploreModel().getSailWreck;
    }

    void ShowFloat() {
        ui::setIcon(m_mainWidget, PICTURE, "res/salvage_bg/float.jpg");
        ui::setTip(m_mainWidget, CAPTION, "TIP_MAPUI_SALAVE_FLOATER_TIP");
        fill(slot(MIDDLE_SLOT), {Haul::Kind::coins, exploreModel().salvageCoins});
    }

    // However many cells there are, they take three quarters of the row.
    void ShowWreck() {
        constexpr float SHARE = 0.75, CELL_SCALE = 0.75;
        const Haul haul = Haul::ofWreck();
        describe(haul);
        const Widget* pattern = slot(MIDDLE_SLOT);
        if (!pattern || haul.cells.empty()) return;
        Node* row = pattern->parent();
        const float count = float(haul.cells.size()), step = SHARE * row->size().width / count;
        float x = (row->size().width - (count - 1) * step) / 2;
        for (const Haul::Cell& cell : haul.cells) {
            const RefPtr<Widget> copy = pattern->clone();
            copy->setName("image_items_bg");
            copy->setScale(CELL_SCALE);
            copy->setX(std::exchange(x, x + step));
            row->add(copy);
            fill(copy, cell);
            if (cell.kind == Haul::Kind::item)
                ui::setBgButtonFormIdAndType(copy, "", cell.itemId, ThingKind::item);
        }
    }

    void close() override {
        SailAboutProficiencyModel& model = exploreModel();
        if (leadsToWreck()) {
            CloseMe();
            UIManager::PushUI(_UI_SAIL_FLOATING, std::to_string(WRECK));
        } else {
            endExploration();
        }
        if (model.hasConsumedFloating) {
            NREventManager::PushEvent(EVT_FLOAT_REMOVED);
            model.hasConsumedFloating = false;
        } else if (std::exchange(model.getSailWreck, false)) {
            NREventManager::PushEvent(EVT_WRECK_REMOVED);
        }
    }
};

const Window<UISavalageResult> openWaterWindow(_UI_EXPLORE_SALVAGE_RESULT);
const Window<UISailFloating> floatingWindow(_UI_SAIL_FLOATING);

}  // namespace
