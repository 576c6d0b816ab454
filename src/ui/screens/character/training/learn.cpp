/*
 * Lets the player spend scrolls on training one skill. The window opens with all counts at 0 and
 * asks the server how many scrolls are owned; the answer sets the largest useful number, which is
 * also the first choice. The slider and the step buttons then change m_useCount, and each change
 * redraws a preview of the skill as it would be after training. When the server confirms the
 * training, the window closes and passes the added practice to the callback given to openTraining.
 */
#include <algorithm>

#include "data/models/center_character.h"
#include "data/models/item_count.h"
#include "data/static/records/skills.h"
#include "net/requests/items.h"
#include "net/requests/skills.h"
#include "ui/common/details/item.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/training/rules.h"
#include "ui/screens/character/training/windows.h"
#include "wire/items.h"
#include "wire/skills.h"

namespace {

constexpr _E_WINDOWS _UI_CENTER_CHARACTOR_LEARN{147};

class UICenterSkillLearn : public IUIBase {
public:
    explicit UICenterSkillLearn(int skillId = 0, std::function<void(int)> trained = nullptr)
        : m_skillId(skillId),
          m_exp(CenterCharactorData::getInstance().getCurExpFromSever(skillId)),
          m_trained(std::move(trained)) {}

private:
    static constexpr const char* SLIDER = "slider_goods_num";
    static const ButtonTable<UICenterSkillLearn> buttons;
    static const ReplyTable<UICenterSkillLearn> replies;

    // The practice is read once, when the window is made, so each preview and limit counts from
    // the same starting point.
    const int m_skillId, m_exp;
    const std::function<void(int)> m_trained;
    // These keep the order 0 <= m_useCount <= m_usefulCount <= m_ownedCount. With 50 owned and
    // room for 20, they are 50, 20 and at most 20.
    int m_ownedCount = 0, m_usefulCount = 0, m_useCount = 0;

    void OnShow() override {
        constexpr int IN_THE_BAG = 1;
        use(buttons, replies);
        const SDSkillType& skill = SDSkillType::row(m_skillId);
        const std::string name = ui::phrase(skill.SkillName);
        ui::setText(m_mainWidget, "label_shipp_name", name);
        ui::setText(m_mainWidget, "label_name", ui::phrase("IDS_TALENT_SCROLL_NAME") + name);
        ui::setThing(m_mainWidget, {.icon = "image_goods", .frame = "button_good_bg"},
            {ThingKind::item, skill.SkillScrollId});
        // Draws the window with counts of 0, which turns off the step buttons, the OK button and
        // the slider until scrollsTold has real numbers.
        showOpening();
        if (auto* slider = ui::find<Slider>(m_mainWidget, SLIDER))
            slider->onChange([this](Slider& moved) { ItemNumChange(moved.percent()); });
        request::queryItem(int(ThingKind::item), {skill.SkillScrollId}, IN_THE_BAG, 0, wished(this));
    }

    void scrollsTold(const wire::QueryItemResult& reply) {
        // Other items in the reply are ignored. If the scroll isn't listed, the count stays 0, and
        // a negative count is raised to 0.
        for (const auto& [itemId, count] : itemCounts(reply))
            if (itemId == SDSkillType::row(m_skillId).SkillScrollId) m_ownedCount = std::max<int>(count, 0);
        m_useCount = m_usefulCount = mostScrolls(m_skillId, m_exp, m_ownedCount);
        showOpening();
    }

    // One scroll is one point of practice, so the count can be added to m_exp directly.
    bool reachesCap() const { return m_exp + m_useCount >= trainingCap(m_skillId); }

    // Draws what both views share and returns the progress, because the callers write the level
    // differently: showOpening as a name, flushLearnView as a number.
    SkillProgress showPreview() {
        const SkillProgress progress(m_skillId, m_exp + m_useCount);
        ui::setFraction(m_mainWidget, "label_goods_num", m_useCount, m_ownedCount);
        ui::setText(m_mainWidget, "label_shipp_num", progress.text());
        ui::setPercent(m_mainWidget, "progressbar_shipp", float(progress.percent()));
        return progress;
    }

    void showOpening() {
        ui::setText(m_mainWidget, "label_lv", showPreview().levelName());
        ui::setOutline(m_mainWidget, "label_shipp_num", 2);
        ui::setGain(m_mainWidget, "label_add", m_useCount);
        ui::setActive(m_mainWidget, "button_minus", m_useCount > 1);
        ui::setActive(m_mainWidget, "button_plus", m_useCount > 1 && !reachesCap());
        ui::setActive(m_mainWidget, "button_ok", m_useCount > 0);
        ui::setTouchable(m_mainWidget, SLIDER, m_useCount > 0);
        moveSlider();
    }

    // The cap is handled after showPreview, since "Max" and the full bar replace the fraction and
    // percentage it has just written.
    void flushLearnView() {
        ui::setLevel(m_mainWidget, "label_lv", showPreview().level);
        ui::setGain(m_mainWidget, "label_add", m_useCount);
        ui::setActive(m_mainWidget, "button_plus", !reachesCap());
        if (!reachesCap()) return;
        ui::setText(m_mainWidget, "label_shipp_num", "Max");
        ui::setPercent(m_mainWidget, "progressbar_shipp", 100);
    }

    // The scale is what is owned, not what is useful: 20 chosen of 50 puts the slider at two
    // fifths.
    void moveSlider() { ui::setProgress(m_mainWidget, SLIDER, m_useCount, m_ownedCount); }

    // The slider spans all that the player owns, and springs back from what would be wasted.
    void ItemNumChange(int percent) {
        // The product is taken in 64 bits so that a large count can't overflow. The division
        // rounds down, so 33 percent of 50 gives 16, and a result of 0 is raised to 1.
        const int wanted = std::max(int(int64_t(percent) * m_ownedCount / 100), 1);
        // With 50 owned and 20 useful, 60 percent asks for 30 and is cut to 20, and the slider
        // goes back to 20 of 50. An uncut choice leaves the slider where the player put it. If
        // nothing is useful, the count remains 0 despite the minimum of 1 above.
        m_useCount = std::min(wanted, m_usefulCount);
        if (m_useCount < wanted) moveSlider();
        flushLearnView();
    }

    // A step outside 1 to m_usefulCount is dropped, whatever the buttons look like. With
    // m_usefulCount at 0 neither direction passes.
    void step(int by) {
        if (m_useCount + by < 1 || m_useCount + by > m_usefulCount) return;
        m_useCount += by;
        moveSlider();
        flushLearnView();
    }

    void showScroll() { ui::flushItemsDetail(*this, SDSkillType::row(m_skillId).SkillScrollId); }

    void train() { request::TrainSkillPro(m_skillId, m_useCount, this); }

    // Reports the practice the server says was added, not m_useCount. The callback is optional,
    // hence the test.
    void counted(const wire::TrainSkillProficiencyResult& reply) {
        CloseNow();
        if (m_trained) m_trained(reply.added_exp);
    }
};

const ButtonTable<UICenterSkillLearn> UICenterSkillLearn::buttons = {
    {"button_price_info", [](UICenterSkillLearn&) { openTrainingHelp("TIP_TALENT_SCROLL_HELP"); }},
    {"button_good_bg", &UICenterSkillLearn::showScroll},
    {"button_minus", [](UICenterSkillLearn& window) { window.step(-1); }},
    {"button_plus", [](UICenterSkillLearn& window) { window.step(1); }},
    {"button_cancel", &UICenterSkillLearn::CloseMe},
    {"button_ok", &UICenterSkillLearn::train},
};

const ReplyTable<UICenterSkillLearn> UICenterSkillLearn::replies = {
    on<wire::QueryItemResult>(&UICenterSkillLearn::scrollsTold, &UICenterSkillLearn::CloseMe),
    onDone<wire::TrainSkillProficiencyResult>(&UICenterSkillLearn::counted),
};

const Window<UICenterSkillLearn> window(_UI_CENTER_CHARACTOR_LEARN);

}  // namespace

// trained is called from counted alone, so cancelling the window leaves it uncalled.
void openTraining(int skillId, std::function<void(int)> trained) {
    UIManager::OpenUI(_UI_CENTER_CHARACTOR_LEARN, make<UICenterSkillLearn>(skillId, std::move(trained)));
}
