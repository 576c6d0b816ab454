// Warns the player of a fight that he will hardly win. Its parameter is his chance, in percent.
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "engine/text/markup.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"

namespace {

// Level 9 still gets the UNDER10 note; level 10 is the first to get the ABOVE10 one.
constexpr int LAST_PROTECTED_LEVEL = 9;

// Expects finished markup and escapes nothing, so plain text must be escaped before it comes here.
std::string inColour(const std::string& markup, const std::string& colour) {
    return "<font size='24' color='" + colour + "'>" + markup + "</font>";
}

class UIBattleWarning : public IUIBase {
    std::string chance;

    void OnParam(const std::string& parameter) override { chance = markup::escape(parameter); }

    void OnShow() override {
        // The number brings its own font tag into the tip, and the tip is then wrapped in another.
        // The inner tag wins, so the number stays red within the brown text.
        const std::string tip = ui::fill(Localization::GetLocalDict("IDS_BATTLE_WARN_TIP"),
            {{"[num]", inColour(chance + "%", "#ff0000")}});
        ui::setText(m_mainWidget, "label_content_1", "<html>" + inColour(tip, "#2E1D0E") + "</html>");
        ui::setDict(m_mainWidget, "label_content_2",
            hero().expLevel() > LAST_PROTECTED_LEVEL ? "IDS_BATTLE_WARN_NOTE_ABOVE10"
                                                     : "IDS_BATTLE_WARN_NOTE_UNDER10");
    }

    void OnMenuCallback(Widget& touched) override {
        // Any button that gets here closes the window; only the yes button also announces the
        // confirmation, after the closing.
        CloseMe();
        if (touched.name().starts_with("button_n_yes"))
            NREventManager::PushEvent(EVT_BATTLE_WARNING_CONFIRMED);
    }
};

const Window<UIBattleWarning> window(_UI_BATTLE_WARNING);

}  // namespace
