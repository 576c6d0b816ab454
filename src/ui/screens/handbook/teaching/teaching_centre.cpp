// Out of reach: the city's button stays dim. The teaching centre: the lessons by category, and a search in
// them. It needs nothing from the server.
#include "core/doors/handbook.h"
#include "data/static/records/guides.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/handbook/teaching/lessons.h"

namespace {

// Categories are worked out once, when the window is made. OnShow builds the tab buttons from them
// and opens the first category; after that a click on a tab brings its type back through the
// button's tag.
class UITeachingCenter : public IUIBase {
    static const ButtonTable<UITeachingCenter> buttons;

    std::vector<teaching::Classification> m_vecClassifications = teaching::PaeseTypeData();
    std::string m_strSearchText;  // as it was when the typing last ended

    // Names a tab button after its type: 3 gives "button_guilds_3". The name set on the button and
    // the one given to TAB_CAPTIONS must both come from here, or the chosen tab would not be
    // found.
    static std::string tabOf(int type) { return "button_guilds_" + std::to_string(type); }

    void OnShow() override {
        use(buttons);
        SetCallbackForWidget(ui::find(m_mainWidget, "Panel_lock"));
        initSearchEditBox();
        FlushLeftButtonLIst();
        // With no categories the 0 matches nothing, and the content list is not filled.
        FlushContentList(m_vecClassifications.empty() ? 0 : m_vecClassifications.front().m_nType);
    }

    void initSearchEditBox() {
        // The box is looked up by name each time the callback runs. If it is not found, the text
        // from before stays.
        ui::replaceByEditBox(m_mainWidget, "text_search", "editbox_search", [this] {
            if (auto* box = ui::find<EditBox>(m_mainWidget, "editbox_search")) m_strSearchText = box->text();
        });
    }

    void FlushLeftButtonLIst() {
        ui::fillList(m_mainWidget, "listview_two_butter", "button_guilds", m_vecClassifications,
            [](Widget* button, const teaching::Classification& category) {
                button->setName(tabOf(category.m_nType));
                button->setTag(category.m_nType);
                ui::setPhrase(button, "label_guildlist", category.m_strTypeTitle);
            });
    }

    void FlushContentList(int type) {
        TAB_CAPTIONS.choose(ui::find(m_mainWidget, "listview_two_butter"), tabOf(type));
        // Types are unique among the categories, so at most one of them fills the list.
        for (const teaching::Classification& category : m_vecClassifications)
            if (category.m_nType == type)
                teaching::listLessons(m_mainWidget, "ListView_content", category.m_vecTeachingIds);
    }

    void search() {
        // Empty text is caught here, because GetSearchVector would take it as a match for every
        // lesson. The result window then opens with no ids.
        teaching::showSearchResult(
            m_strSearchText.empty() ? std::vector<int>() : teaching::GetSearchVector(m_strSearchText));
    }

    // The tag is the lesson id that listLessons put on the lock, so the tip names the same level
    // as the row.
    void explainLock(Widget& lock) {
        UIManager::ShowTips(teaching::unlockText(SDTeachingCenter::row(lock.tag())));
    }
};

const ButtonTable<UITeachingCenter> UITeachingCenter::buttons = {
    {"button_back", &UITeachingCenter::CloseMe},
    {"button_guilds", [](UITeachingCenter& self, Widget& tab) { self.FlushContentList(tab.tag()); }},
    {"button_search", &UITeachingCenter::search},
    {"button_detail", [](UITeachingCenter&, Widget& button) { teaching::openLesson(button); }},
    {"Panel_lock", &UITeachingCenter::explainLock},
};

const Window<UITeachingCenter> teachingCentreWindow(_UI_TEACHING_CENTER_SEARCH);

}  // namespace
