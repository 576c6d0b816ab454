// The second step of a new character: the nation, from a row of flags. It starts with the one that the player
// has chosen before, or else that the server suggests.
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/static/records/cities.h"
#include "data/static/records/start.h"
#include "engine/core/random.h"
#include "net/requests/account.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"
#include "wire/account.h"

namespace {

// All seven flags are shown, but UpdateSelNation() turns down 6 and 7 with a tip, and the random
// choice stays within 1 to 5.
constexpr int NATIONS = 7, PLAYABLE_NATIONS = 5;
constexpr int BANNER_BEFORE_FIRST = 99;                  // the flag pictures of this window follow it
constexpr int CAPITAL_PICTURE = 2, EMBLEM_PICTURE = 18;  // rows of SDCityResPath
constexpr float NEAR_THE_END = 5;                        // percent of the way, within which an arrow hides

// Empty without such a row, which leaves a picture as it is.
std::string picturePath(int row, int number) {
    return ui::fill(SDCityResPath::row(row).path, {{"[x]", std::to_string(number)}});
}

class UILoginCreaterRoleHometown : public IUIBase {
    using Self = UILoginCreaterRoleHometown;
    static const ButtonTable<Self> buttons;
    static const ReplyTable<Self> replies;
    // This refers to the account data itself, so the choice outlives the window and the next step
    // can read it.
    int& nation = AccountData::getInstance().newCharacter.nation;  // 0 is none yet

    void OnShow() override {
        use(buttons, replies);
        login::report(login::Progress::hometownShown);
        for (int each = 1; each <= NATIONS; ++each) prepareFlag(each);
        ui::addListViewBar(m_mainWidget, "listview_1");
        showChoice();
        // The server is asked only while there is no choice. Until it answers, nation is 0, which
        // matches no flag, so none is marked.
        if (nation == 0) request::GetRandomNation(this);
    }

    void nationSuggested(const wire::GetRandNationResult& reply) {
        // The player may have touched a flag while the question was under way, and that choice
        // must win over the suggestion.
        if (nation == 0) nation = reply.nation;
        showChoice();
    }

    void nothingSuggested() {
        // This serves both a failed request and a player who sets off before the answer. It leaves
        // an existing choice alone.
        if (nation == 0) nation = randomInt(1, PLAYABLE_NATIONS);
        showChoice();
    }

    void OnUpdate() override {
        const List* list = flags();
        if (!list) return;
        // Flags that all fit need no arrows. Otherwise, at 3 percent only the right arrow shows,
        // at 50 both do, and at 97 only the left.
        const bool scrolls = list->innerSize().width > list->size().width;
        const float percent = list->scrolledPercent().x;
        ui::show(m_mainWidget, "button_left", scrolls && percent >= NEAR_THE_END);
        ui::show(m_mainWidget, "button_right", scrolls && percent <= 100 - NEAR_THE_END);
    }

    List* flags() const { return ui::find<List>(m_mainWidget, "listview_30"); }

    // Every other item of the list holds a flag, which has its nation as its tag.
    Widget* flagOf(int id) const {
        // Nation 1 is at item 0, nation 2 at item 2 and nation 7 at item 12. The result is null if
        // the list, the item or the flag in it is not found, and callers have to expect that.
        const Widget* item = flags() ? flags()->item(2 * (id - 1)) : nullptr;
        return item ? item->child<Widget>(id) : nullptr;
    }

    void prepareFlag(int id) {
        Widget* flag = flagOf(id);
        if (!flag) return;
        // The item gets the same tag as its flag. So UpdateSelNation() can read the nation from
        // whichever of the two was touched.
        flag->parent()->setTag(id);
        SetCallbackForWidget(as<Widget>(flag->parent()));
        // Nations 1 to 7 have the banners 100 to 106.
        ui::setFlag(flag, "", BANNER_BEFORE_FIRST + id);
        for (const RefPtr<Node>& part : flag->children())
            if (auto* name = as<Text>(part)) name->setString(tables().m_forces[id].name);
    }

    void UpdateSelNation(Widget& flagOrItem) {
        // The test comes before the assignment, so a refused flag leaves the earlier choice and
        // its mark as they were.
        if (flagOrItem.tag() > PLAYABLE_NATIONS) return UIManager::ShowTipsOneBtn("TIP_CREATE_HOMETOWN");
        nation = flagOrItem.tag();
        showChoice();
    }

    void showChoice() {
        // Every flag is gone through, not just the new one, because the mark of the former choice
        // has to go.
        for (int each = 1; each <= NATIONS; ++each) login::showMark(flagOf(each), "checkbox", each == nation);
        changeCountryInfo();
    }

    void changeCountryInfo() {
        const SDCountryChose* country = SDCountryChose::GetElementByIntId(nation);
        // Without a row for the nation the panel keeps what it showed before.
        if (!country) return;
        Widget* info = ui::find(m_mainWidget, "panel_city_info");
        ui::setIcon(info, "image_city", picturePath(CAPITAL_PICTURE, country->background_id));

        ui::setPhrase(info, "label_city_name", country->captial_name);
        // One pair of brackets spans three widgets: it opens here, the emblem follows, and it
        // closes after the country's name in label_shili_name. Whoever changes one of these texts,
        // or their order in LayoutFormat, must keep the pair whole.
        ui::setText(info, "label_shili", "(" + ui::phrase("IDS_FORCES"));
        ui::setIcon(info, "image_shili", picturePath(EMBLEM_PICTURE, nation));
        ui::setText(info, "label_shili_name", ui::phrase(country->country_name) + ")");
        ui::LayoutFormat(
            info, {"label_city_name", "label_shili", "image_shili", "label_shili_name"}, ui::ICON_GAP);

        ui::setItemParagraph(info, "label_shili_name_0", ui::phrase(country->advantage_description1));
        ui::setItemParagraph(info, "label_shili_name_1", ui::phrase(country->country_description1));
        // The list may still be scrolled down from the text of the nation before, so the new one
        // starts at its top.
        if (List* list = ui::find<List>(info, "listview_1")) list->jumpTo(Edge::top);
    }

    void scrollFlags(Edge end) {
        if (flags()) flags()->jumpTo(end);
    }

    void setOff() {
        // The next window works with the nation, so it must not be 0 by then. An answer that comes
        // after this finds a choice already made and does not change it.
        if (nation == 0) nothingSuggested();  // the server is slow
        login::report(login::Progress::hometownDone);
        UIManager::PushUI(_UI_CREATEROLE_FIRSTMATE);
    }
};

const ButtonTable<UILoginCreaterRoleHometown> UILoginCreaterRoleHometown::buttons = {
    {"button_setoff", &Self::setOff},
    {"button_return", [](Self&) { login::returnToCharacter(AccountData::getInstance().newCharacter); }},
    {"button_flag_", &Self::UpdateSelNation},
    {"panel_", &Self::UpdateSelNation},
    {"button_left", [](Self& self) { self.scrollFlags(Edge::left); }},
    {"button_right", [](Self& self) { self.scrollFlags(Edge::right); }},
};

const ReplyTable<UILoginCreaterRoleHometown> UILoginCreaterRoleHometown::replies = {
    on<wire::GetRandNationResult>(&Self::nationSuggested, &Self::nothingSuggested),
};

const Window<UILoginCreaterRoleHometown> window(_UI_CREATEROLE_HOMETOWN);

}  // namespace
