// The lessons that a search has found.
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/handbook/teaching/lessons.h"

namespace {

// The window takes its ids when it is made and runs no search itself, so what it lists stays fixed
// while it is open.
class UITeachingResult : public IUIBase {
public:
    explicit UITeachingResult(const std::vector<int>& ids = {}) : m_vecTeachingIds(ids) {}

private:
    static const ButtonTable<UITeachingResult> buttons;

    const std::vector<int> m_vecTeachingIds;

    void OnShow() override {
        use(buttons);
        // Passed by value, so the ids that listLessons drops stay in the member.
        teaching::listLessons(m_mainWidget, "ListView_1", m_vecTeachingIds);
        // An empty list is a normal result: the teaching centre sends one when no text was typed,
        // and this label then stands where the rows would be.
        ui::show(m_mainWidget, "Text_no_content", m_vecTeachingIds.empty());
    }
};

const ButtonTable<UITeachingResult> UITeachingResult::buttons = {
    {"button_close", &UITeachingResult::CloseMe},
    {"button_detail", [](UITeachingResult&, Widget& button) { teaching::openLesson(button); }},
};

const Window<UITeachingResult> searchResultWindow(_UI_TEACHING_CENTER_RESULT);

}  // namespace

void teaching::showSearchResult(const std::vector<int>& ids) {
    UIManager::OpenUI(_UI_TEACHING_CENTER_RESULT, make<UITeachingResult>(ids));
}
