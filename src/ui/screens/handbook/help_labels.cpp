// The short labels that explain the buttons of the city, the sea and the battle, and their switch. They are
// the rows of SDHelpText. The player's choice is stored for each group of screens.
#include "core/doors/handbook.h"
#include "data/data_utils.h"
#include "data/static/records/guides.h"
#include "ui/framework/widgets.h"

namespace {

// A child of the screen's root, so that it ends with the screen. It draws nothing itself.
class UIHelpButtonText : public Node {
public:
    static constexpr const char* NAME = "UIHelpButtonText";

    UIHelpButtonText() { setName(NAME); }

    void initHelpTextContainerStatus(const std::string& csbPath) {
        for (const SDHelpText& row : SDHelpText::GetIntTable()) {
            if (row.csb_path != csbPath) continue;
            if (storedKey.empty()) storedKey = "is_show_help_text_" + std::to_string(row.type);
            addLabel(row);
        }
        apply(isSwitchedOn());
    }

    void ChangeHelpTextContainerStatus() { apply(!isSwitchedOn()); }

private:
    static constexpr int HIDDEN = 1, SHOWN = 2;  // as stored

    std::vector<WeakPtr<Text>> m_vecHelpTexts;
    std::string storedKey;  // that of the first row's group; empty for a screen without rows

    Widget* root() const { return as<Widget>(parent()); }

    bool isSwitchedOn() const { return DataUtils::GetIntForKey(storedKey, SHOWN, Scope::player) != HIDDEN; }

    void addLabel(const SDHelpText& row) {
        constexpr int FONT_SIZE = 18, Z_AND_TAG = 1000000, HUNDREDTHS = 100;
        constexpr Colour PALE = {250, 224, 185}, GROUND = Colour::rgb(0x0B1524, 190);
        constexpr Size MARGIN = {16, 6};
        constexpr float ANCHORS[] = {0.5, 0, 1};  // by the row's alignment

        Widget* holder = row.movable ? ui::find(root(), row.point) : root();
        if (!holder) return;
        const auto label = make<Text>(ui::phrase(row.text), "", FONT_SIZE);
        label->setName("label_help_" + std::to_string(row.id));
        label->setTag(Z_AND_TAG);
        label->setColour(PALE);
        label->setFill(GROUND);
        label->setFit(false);
        const Size text = label->textSize();
        label->setSize({text.width + MARGIN.width, text.height + MARGIN.height});
        label->setAlign(Align::centre);
        label->setVerticalAlign(VerticalAlign::centre);
        label->setPosition({float(row.position_x / HUNDREDTHS), float(row.position_y / HUNDREDTHS)});
        if (size_t(row.alignment) < std::size(ANCHORS)) label->setAnchor({ANCHORS[row.alignment], 0.5f});
        holder->add(label, Z_AND_TAG);
        m_vecHelpTexts.emplace_back(label.get());
    }

    void apply(bool shown) {
        if (storedKey.empty()) return;
        SetHelpTextConTainerIsShow(shown);
        SetHelpTextBtnSwitchText(shown);
    }

    void SetHelpTextConTainerIsShow(bool shown) {
        for (Text* label : m_vecHelpTexts) ui::show(label, "", shown);
        DataUtils::SetIntForKey(storedKey, shown ? SHOWN : HIDDEN, Scope::player);
    }

    void SetHelpTextBtnSwitchText(bool shown) {
        Widget* button = ui::find(root(), "button_switch");
        ui::show(button, "");
        ui::setBright(button, "", shown);
        ui::setText(button, "label_change_0",
            ui::phrase("IDS_UI_TIP") + ui::phrase(shown ? "IDS_COMMON_ON" : "IDS_COMMON_OFF"));
    }
};

void addHelpLabels(Node& root, const std::string& file) {
    if (root.child(UIHelpButtonText::NAME)) return;
    const auto labels = make<UIHelpButtonText>();
    root.add(labels);
    labels->initHelpTextContainerStatus(file);
}

void switchHelpLabels(Node& root, const std::string&) {
    if (auto* labels = root.child<UIHelpButtonText>(UIHelpButtonText::NAME))
        labels->ChangeHelpTextContainerStatus();
}

const Hang helpLabelDoors[] = {
    {doors::initHelpTextContainerStatus, addHelpLabels},
    {doors::ChangeHelpTextContainerStatus, switchHelpLabels},
};

}  // namespace
