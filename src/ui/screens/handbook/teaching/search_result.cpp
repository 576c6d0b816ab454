// The lessons that a search has found. The parameter is their ids.
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/handbook/teaching/lessons.h"

namespace {

class UITeachingResult : public IUIBase {
    static const ButtonTable<UITeachingResult> buttons;

    std::vector<int> m_vecTeachingIds;

    void OnParam(const std::string& parameter) override {
        const ui::Parameters ids(parameter);
        for (int index = 0; index < ids.size(); ++index)
            if (!ids.text(index).empty()) m_vecTeachingIds.push_back(ids.number(index));
    }

    void OnShow() override {
        use(buttons);
        teaching::listLessons(m_mainWidget, "ListView_1", m_vecTeachingIds);
        ui::show(m_mainWidget, "Text_no_content", m_vecTeachingIds.empty());
    }
};

const ButtonTable<UITeachingResult> UITeachingResult::buttons = {
    {"button_close", &UITeachingResult::CloseMe},
    {"button_detail", [](UITeachingResult&, Widget& button) { teaching::openLesson(button); }},
};

const Window<UITeachingResult> searchResultWindow(_UI_TEACHING_CENTER_RESULT);

}  // namespace
