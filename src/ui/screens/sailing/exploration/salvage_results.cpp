// What a salvage has brought up: from open water, or from floating goods and a wreck. Both windows have the
// same scene file.
#include <variant>

#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/result_window.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

constexpr const char *PICTURE = "panel_item/image_bg", *CAPTION = "panel_item/label_content_1";

// Its slots are hidden until they are filled.
class HaulWindow : public ExploreResultWindow {
protected:
    static const ButtonTable<HaulWindow> buttons;

    using ExploreResultWindow::ExploreResultWindow;

    // Virtual, so that the one button table below also reaches the version of a subclass.
    virtual void close() { CloseMe(); }

    // Slots are numbered from 1, so a cell's index needs 1 added. Null if the scene has no such
    // slot, which fill accepts.
    Widget* slot(int number) const {
        return ui::find(m_mainWidget, "panel_item_2/image_items_bg_" + std::to_string(number));
    }

    void fill(Widget* slot, const Haul::Cell& cell) {
        if (!slot) return;
        slot->setVisible(true);
        ui::setIcon(slot, "image_item", cell.icon());
        ui::setTextSizeAndOutline(slot, "label_item_num", cell.amount);
        if (cell.kind != Haul::Kind::item) return;
        // The tag carries the item's id to the tap handler in the table. Coins and supplies have
        // returned before this and open no description.
        slot->setTag(cell.itemId);
        SetCallbackForWidget(slot);
    }

    // Picture, tip and sound all come from the same haul, so they can't be mixed up between
    // windows.
    void describe(const Haul& haul) {
        ui::setIcon(m_mainWidget, PICTURE, haul.picture());
        ui::setPhrase(m_mainWidget, CAPTION, haul.tip());
        audio().vplayButtonEffect(haul.sound());
    }
};

const ButtonTable<HaulWindow> HaulWindow::buttons = {
    {"button_salvage_no", &HaulWindow::close},
    {"image_item",
        [](HaulWindow&, Widget& slot) { UIManager::ShowItemInfo(slot.tag(), int(ThingKind::item)); }},
};

class UISavalageResult : public HaulWindow {
public:
    explicit UISavalageResult(const Haul& haul = {}, const Hold& hold = nullptr)
        : HaulWindow(hold), haul(haul) {}

private:
    const Haul haul;

    void OnShow() override {
        use(buttons);
        showTitlePlate(!haul.cells.empty());
        // An empty haul is no error: it is how a failed salvage gets here.
        haul.cells.empty() ? openSalvageFiledView() : openSalvageSuccessView();
    }

    void openSalvageFiledView() {
        audio().vplayButtonEffect(Sound::salvageFailed);
        ui::setIcon(m_mainWidget, PICTURE, "res/salvage_bg/nothing.jpg");
        ui::setPhrase(m_mainWidget, CAPTION, "TIP_MAPUI_SALAVE_WASTES_TIP");
        ui::setPhrase(m_mainWidget, "label_content_2", "TIP_MAPUI_SALAVE_NOTHING_TIP");
        ui::show(m_mainWidget, "label_content_2");
    }

    void openSalvageSuccessView() {
        // The row is chosen by the number of cells: one stands at 295, two at 242 and 347, three
        // at 190, 295 and 400. More than SLOTS cells would read past the table; ofOpenWater keeps
        // to the limit, but a haul from ofWreck need not.
        constexpr float PLACES[Haul::SLOTS][Haul::SLOTS] = {{295}, {242, 347}, {190, 295, 400}};
        for (size_t index = 0; index < haul.cells.size(); ++index) {
            Widget* place = slot(int(index) + 1);
            fill(place, haul.cells[index]);
            if (place) place->setX(PLACES[haul.cells.size() - 1][index]);
        }
        describe(haul);
        showWinBackground();
    }
};

// Floating goods: the silver found, and what to do when the player has closed the window. The
// callback may be empty.
struct Goods {
    int64_t coins = 0;
    std::function<void()> read;
};

class UISailFloating : public HaulWindow {
public:
    explicit UISailFloating(const std::variant<Goods, Haul>& find = Goods(), const Hold& hold = nullptr)
        : HaulWindow(hold), find(find) {}

private:
    static constexpr int MIDDLE_SLOT = 2;
    // The alternative it holds chooses the view: Goods for floating goods, Haul for a wreck.
    const std::variant<Goods, Haul> find;

    void OnShow() override {
        use(buttons);
        audio().vplayButtonEffect(Sound::salvageSucceeded);
        const auto* goods = std::get_if<Goods>(&find);
        goods ? ShowFloat(goods->coins) : ShowWreck(std::get<Haul>(find));
        showWinBackground();
    }

    void ShowFloat(int64_t coins) {
        ui::setIcon(m_mainWidget, PICTURE, "res/salvage_bg/float.jpg");
        ui::setPhrase(m_mainWidget, CAPTION, "TIP_MAPUI_SALAVE_FLOATER_TIP");
        fill(slot(MIDDLE_SLOT), {Haul::Kind::coins, coins});
    }

    // However many cells there are, they take three quarters of the row.
    void ShowWreck(const Haul& haul) {
        constexpr float SHARE = 0.75, GAP = 8;
        describe(haul);
        const Widget* pattern = slot(MIDDLE_SLOT);
        // Also keeps the division below from having a count of zero.
        if (!pattern || haul.cells.empty()) return;
        Node* row = pattern->parent();
        // In a row 400 wide, four cells get a step of 75. A pattern 100 wide is then scaled to
        // 0.67, which leaves the gap of 8, and the cells stand at 87.5, 162.5, 237.5 and 312.5,
        // even about the middle. Few cells are never enlarged, as the scale stops at 1.
        const float count = float(haul.cells.size()), step = SHARE * row->size().width / count;
        const float scale = std::min(1.f, (step - GAP) / pattern->size().width);
        float x = (row->size().width - (count - 1) * step) / 2;
        for (const Haul::Cell& cell : haul.cells) {
            // The slot in the scene serves only as a pattern and isn't filled itself; fill makes
            // each copy visible.
            const RefPtr<Widget> copy = pattern->clone();
            copy->setName("image_items_bg");
            copy->setScale(scale);
            // Uses the current x and moves it on by one step for the next cell.
            copy->setX(std::exchange(x, x + step));
            row->add(copy);
            fill(copy, cell);
            if (cell.kind == Haul::Kind::item)
                ui::setBgButtonFormIdAndType(copy, "", cell.itemId, ThingKind::item);
        }
    }

    void close() override {
        CloseMe();
        const auto* goods = std::get_if<Goods>(&find);
        // Runs when the player closes the window by its button, and only for floating goods; a
        // wreck has nothing to follow.
        if (goods && goods->read) goods->read();
    }
};

const Window<UISavalageResult> openWaterWindow(_UI_EXPLORE_SALVAGE_RESULT);
const Window<UISailFloating> floatingWindow(_UI_SAIL_FLOATING);

}  // namespace

// Meant for hauls of at most SLOTS cells; an empty one shows the failure.
void showHaul(const Haul& haul, const Hold& hold) {
    UIManager::OpenUI(_UI_EXPLORE_SALVAGE_RESULT, make<UISavalageResult>(haul, hold));
}

void showFloatingGoods(int64_t coins, std::function<void()> read, const Hold& hold) {
    UIManager::OpenUI(_UI_SAIL_FLOATING, make<UISailFloating>(Goods{coins, std::move(read)}, hold));
}

// Shares the window of showFloatingGoods; passing a Haul instead of Goods is what selects the
// wreck.
void showWreck(const Haul& haul, const Hold& hold) {
    UIManager::OpenUI(_UI_SAIL_FLOATING, make<UISailFloating>(haul, hold));
}
