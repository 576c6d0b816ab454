// The latest notice and what is new in this version, and on a second tab the articles of SDHelpHint.
// After an update it comes between the login and the player's character.
#include "core/doors/handbook.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/static/records/guides.h"
#include "net/account_helper.h"
#include "net/requests/service.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/handbook/article.h"
#include "wire/service.h"

namespace {

// The notice tab is filled twice: at once with what is already at hand, and again when the change
// log has come. changesTold takes nothing from the reply itself; showNoticeView reads the lines
// from AccountData both times.
class UIUpdateLog : public IUIBase {
public:
    explicit UIUpdateLog(std::optional<_E_WINDOWS> next = std::nullopt) : next(next) {}

private:
    static constexpr const char* NOTICES = "listview_notice";
    static const ButtonTable<UIUpdateLog> buttons;
    static const ReplyTable<UIUpdateLog> replies;

    // The window to go on to when the player goes back. Empty means that going back only closes
    // this one.
    const std::optional<_E_WINDOWS> next;

    void OnShow() override {
        use(buttons, replies);
        // The flag is cleared as soon as the window shows, whether or not the change log ever
        // arrives.
        DataUtils::SetBoolForKey("CHANG_LOG", false, Scope::device);
        // Drawn before the request goes out, so the player has something to read while it is under
        // way.
        showNoticeView();
        request::SendGetChangeLog(withoutLoading(this));
    }

    void changesTold() {
        // Filling the notices also switches to their tab, which would pull a player who is already
        // reading the help away from it.
        if (const Widget* notices = ui::find(m_mainWidget, NOTICES); notices && notices->visible())
            showNoticeView();
    }

    // Gives the tab's list, emptied.
    List* chooseTab(const std::string& tab, const char* title) {
        // The tab's word makes up the widget names: "help" stands for "button_help" and
        // "listview_help". A new tab has to follow the same pattern.
        TAB_CAPTIONS.choose(ui::find(m_mainWidget, "listview_two_butter"), "button_" + tab);
        ui::setPhrase(m_mainWidget, "panel_notice/label_title", title);
        ui::show(m_mainWidget, NOTICES, tab == "notice");
        ui::show(m_mainWidget, {"listview_help", "button_message_gm"}, tab == "help");
        ui::addListViewBar(m_mainWidget, "listview_" + tab);
        auto* list = ui::find<List>(m_mainWidget, "listview_" + tab);
        // A tab is filled anew each time it is chosen, and without this its articles would pile
        // up.
        if (list) list->clear();
        return list;
    }

    // Adds a row from the template panel. The title is a text key, but the body is finished text,
    // so callers must look up its phrase or wrap it first. The row is given back for further
    // changes.
    Widget* appendArticle(List* list, const std::string& titleKey, const std::string& body) {
        Widget* article = ui::appendRow(list, ui::find(m_mainWidget, "panel_templates/Panel_40"));
        ui::setPhrase(article, "Text_69", titleKey);
        handbook::setArticleBody(article, "textContent", body);
        return article;
    }

    void showNoticeView() {
        List* list = chooseTab("notice", "IDS_START_SYSTEM_NOTICE");
        const std::string notice = DataUtils::GetStringForKey("notice", "", Scope::device);
        appendArticle(list, "IDS_START_SYSTEM_NOTICE_TITLE",
            notice.empty() ? ui::phrase("IDS_START_SYSTEM_NOTICE_CONTENT") : ui::literally(notice));
        ui::hide(
            appendArticle(list, "TIP_GET_CHANGE_LOG_CONTENT_TITLE", Utils::getVersionName()), "image_div");
        // These rows use a plainer template than the articles: one text and no title to set.
        const Widget* line = ui::find(m_mainWidget, "panel_templates/Panel_Content");
        for (const std::string& change : AccountData::getInstance().changeLogLines)
            handbook::setArticleBody(ui::appendRow(list, line), "textContent", ui::literally(change));
    }

    void showHelpView() {
        List* list = chooseTab("help", "IDS_START_HELP");
        for (const SDHelpHint& hint : SDHelpHint::GetIntTable())
            appendArticle(list, hint.title, ui::phrase(hint.content));
    }

    void callCustomerService() { Utils::showCustomerService(AccountHelper::GetEmail(), hero().heroName); }

    void goBack() {
        CloseMe();
        if (next) UIManager::PushUI(*next);
    }
};

const ButtonTable<UIUpdateLog> UIUpdateLog::buttons = {
    {"button_back", &UIUpdateLog::goBack},
    {"button_notice", &UIUpdateLog::showNoticeView},
    {"button_help", &UIUpdateLog::showHelpView},
    {"button_message_gm", &UIUpdateLog::callCustomerService},
};

const ReplyTable<UIUpdateLog> UIUpdateLog::replies = {
    on<wire::GetChangeLogResult>(&UIUpdateLog::changesTold),
};

const Window<UIUpdateLog> updateLogWindow(_UI_UPDATE_LOG);

// Whoever goes through doors::tellNews names the window that follows, and goBack pushes it once
// the log is closed.
const Hang news(
    doors::tellNews, [](_E_WINDOWS next) { UIManager::OpenUI(_UI_UPDATE_LOG, make<UIUpdateLog>(next)); });

}  // namespace
