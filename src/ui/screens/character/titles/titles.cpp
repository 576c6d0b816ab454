// The page of the unions' titles: what each takes, which the player holds, and which one is worn.
#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/union.h"
#include "data/static/records/skills.h"
#include "data/static/records/unions.h"
#include "net/requests/hero.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/windows.h"
#include "wire/hero.h"

namespace {

constexpr const char *LIST = "listview_content", *DROP_DOWN = "image_expand_bg";
constexpr int BATTLE_UNION = 1, TRADE_UNION = 2;  // the column "title_type", and the rows of SDUnion

// One entry of the drop-down. Its type travels as the tag of the entry's widget, and chooseFilter
// casts it back.
struct Filter {
    TITLE_TYPE type;
    const char* caption;
};

// The first entry must stay the one for TITLE_TYPE::none: OnShow uses its caption as the opening
// choice, and m_titleType starts at that value.
constexpr Filter FILTERS[] = {
    {TITLE_TYPE::none, "IDS_PERSONAL_TITLE_SHOW_ALL"},
    {TITLE_TYPE::battle, "IDS_PERSONAL_TITLE_SHOW_BATTLE"},
    {TITLE_TYPE::trade, "IDS_PERSONAL_TITLE_SHOW_TRADE"},
};

// Goes through the table once for each union, so the unfiltered list has all battle titles first
// and then the trade titles, each group in table order.
std::vector<SDTitle> titlesOf(TITLE_TYPE filter) {
    std::vector<SDTitle> titles;
    for (const int kind : {BATTLE_UNION, TRADE_UNION}) {
        // The column runs one ahead of the enum: a filter numbered 0 keeps kind 1, BATTLE_UNION,
        // and a filter numbered 1 keeps kind 2, TRADE_UNION. Renumbering TITLE_TYPE would break
        // this without any compile error.
        if (filter != TITLE_TYPE::none && int(filter) + 1 != kind) continue;
        for (const SDTitle& title : SDTitle::GetIntTable())
            if (title.title_type == kind) titles.push_back(title);
    }
    return titles;
}

void showTitle(Widget* row, const SDTitle& title) {
    constexpr int FADED = 125, OPAQUE = 255;
    const UnionData& unions = UnionData::getInstance();
    const bool isTrade = title.title_type == TRADE_UNION;
    const bool isHeld = std::ranges::count(unions.ownTitleIds, title.id);
    // Being worn also requires being held, so a currentTitleId that isn't among ownTitleIds marks
    // no row.
    const bool isWorn = isHeld && title.id == unions.currentTitleId;
    // Reached is separate from held: it is looked up in the list of the title's own union, and
    // decides the two extra labels and, for trade titles, the button.
    const bool isReached =
        std::ranges::count(isTrade ? unions.tradeTitleIds : unions.battleTitleIds, title.id);

    row->setOpacity(isHeld ? OPAQUE : FADED);
    ui::setIcon(row, "image_r", SDUnion::row(title.title_type).union_points_icon);
    ui::setPhrase(row, "label_title_name", title.title_name);
    // Both numbers are supplied whichever phrase is picked, so each phrase can use the placeholder
    // it needs.
    ui::setPhrase(row, "label_content",
        isTrade ? "IDS_PERSONAL_TITLE_TRADE_CONDITION" : "IDS_PERSONAL_TITLE_BATTLE_CONDITION",
        {{"[merchant_points]", title.need_trade_points}, {"[warrior_points]", title.need_battle_points}});
    ui::show(row, {"label_content_0", "label_content_1"}, isReached);
    ui::setPhrase(row, "label_content_0", "IDS_PERSONAL_TITLE_CITY_CONDITION",
        {{"[player_main_city]", tables().m_cities[hero().bornCityId].name}});
    ui::setPhrase(row, "label_content_1", "IDS_PERSONAL_TITLE_ACHIEVED");
    ui::show(row, "image_right", isWorn);
    // Offered for a held title that isn't worn yet, except a trade title that is also in
    // tradeTitleIds. A held battle title gets the button even when it is in battleTitleIds.
    ui::show(row, "button_use", isHeld && !isWorn && !(isTrade && isReached));
    // wear reads the title's id back from this tag, as the button is all it receives.
    ui::setTag(row, "button_use", title.id);
}

}  // namespace

// The rows are built from UnionData each time the list is filled, and the page keeps only the
// chosen filter. Opening the page and choosing a filter both end in showAllTitle; wearing a title
// sends a request, and the page is redrawn when wire::SetTitleResult arrives.
class UICenterUnionTitle : public IUIBase {
    static const ButtonTable<UICenterUnionTitle> buttons;
    static const ReplyTable<UICenterUnionTitle> replies;

    TITLE_TYPE m_titleType = TITLE_TYPE::none;  // all of them

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "label_titletext_0", "IDS_PERSONAL_TITLE_SHOW");
        ui::setPhrase(m_mainWidget, "image_input_bg/label_city", FILTERS[0].caption);
        SetCallbackForWidget(ui::find(m_mainWidget, "image_input_bg"));
        SetTitleType();
        FlushTitle();
        showAllTitle();
    }

    // The drop-down holds a list with the same name as the page's own, so the search starts at
    // DROP_DOWN instead of at the window.
    void SetTitleType() {
        ui::fillList(
            ui::find(m_mainWidget, DROP_DOWN), LIST, FILTERS, [&](Widget* entry, const Filter& filter) {
                entry->setTag(int(filter.type));
                ui::setPhrase(entry, "label_city", filter.caption);
                SetCallbackForWidget(entry);
            });
    }

    void FlushTitle() { ui::setText(m_mainWidget, "label_titletext", wornTitleName()); }

    void showAllTitle() {
        ui::fillList(m_mainWidget, LIST, "image_log_1", titlesOf(m_titleType), showTitle);
        if (auto* list = ui::find<List>(m_mainWidget, LIST)) list->jumpTo(Edge::top);
        ui::addListViewBar(m_mainWidget, LIST);
        // Runs on opening and whenever the list is shown unfiltered; choosing battle or trade
        // leaves the loading sign alone.
        if (m_titleType == TITLE_TYPE::none) UIManager::CloseIGLoading();
    }

    // The whole list is filled again because a change of title affects at least two rows: the old
    // one loses its mark and the new one loses its button. This also takes the list back to the
    // top.
    void FlushTitleAndList() {
        FlushTitle();
        showAllTitle();
        UIManager::ShowTips("IDS_USE_TITLE_SUCCESS");
    }

    void toggleFilters() {
        if (Widget* filters = ui::find(m_mainWidget, DROP_DOWN)) filters->setVisible(!filters->visible());
    }

    // m_titleType has to be set before showAllTitle, which reads it. The caption is copied from
    // the pressed entry, so FILTERS needn't be searched again.
    void chooseFilter(Widget& entry) {
        m_titleType = TITLE_TYPE(entry.tag());
        ui::setText(m_mainWidget, "image_input_bg/label_city", ui::textOf(&entry, "label_city"));
        ui::hide(m_mainWidget, DROP_DOWN);
        showAllTitle();
    }

    // Changes nothing on the page itself; the name and the marks follow with the reply.
    void wear(Widget& button) { request::SendSetTitle(button.tag(), this); }
};

const ButtonTable<UICenterUnionTitle> UICenterUnionTitle::buttons = {
    {"image_input_bg", &UICenterUnionTitle::toggleFilters},
    {"button_dropdown", &UICenterUnionTitle::toggleFilters},
    {"panel_city_1", &UICenterUnionTitle::chooseFilter},
    {"button_use", &UICenterUnionTitle::wear},
};

const ReplyTable<UICenterUnionTitle> UICenterUnionTitle::replies = {
    on<wire::SetTitleResult>(&UICenterUnionTitle::FlushTitleAndList),
};

static const Window<UICenterUnionTitle> window(_UI_CENTER_UNION_TITLE);
