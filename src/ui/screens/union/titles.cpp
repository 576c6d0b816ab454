// The player's title in one union, the way to the next, and its claiming.
#include "core/doors/details.h"
#include "core/doors/story_dialogues.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/union.h"
#include "ui/common/details/sources.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"
#include "ui/screens/union/windows.h"
#include "wire/union.h"

// Shows the player's title in one union and claims the next. The panel and the upgrade tap both
// rest on unions::ascentIn, asked afresh each time because the standing changes with replies. A
// claim goes from upgrade to the server, and its reply plays the story scene and redraws the title
// panel.
class UIUnionTitle : public IUIBase {
public:
    explicit UIUnionTitle(TITLE_TYPE kind = TITLE_TYPE::battle) : m_unionKind(kind) {}

private:
    static const ButtonTable<UIUnionTitle> buttons;
    static const ReplyTable<UIUnionTitle> replies;

    const TITLE_TYPE m_unionKind;

    const SDUnion& unionRow() const { return unions::rowOf(m_unionKind); }

    bool isTrade() const { return m_unionKind == TITLE_TYPE::trade; }

    void OnShow() override {
        use(buttons, replies);
        Widget* panel = ui::find(m_mainWidget, "image_bg_point");
        ui::setPhrase(panel, "label_trading_points", unionRow().union_points);
        ui::setNumber(panel, "label_trading_points_0", unions::standingIn(m_unionKind).titlePoint);
        ui::setIcon(panel, "image_points_merchant", unionRow().union_points_icon);
        FlushPlayerTitleAndPointShow();
    }

    void FlushPlayerTitleAndPointShow() {
        const unions::Ascent ascent = unions::ascentIn(m_unionKind);
        const bool isAtTheTop = ascent.block == unions::Block::noFurtherTitle;
        Widget* panel = ui::find(m_mainWidget, "image_bg_title");
        ui::setPhrase(panel, "label_merchant", unionRow().union_hall_name);
        ui::setText(panel, "label_current_title", unions::topTitleName(m_unionKind));
        ui::setText(panel, "label_next_title",
            isAtTheTop ? ui::phrase("IDS_UNION_NO_MORE_TITLE") : unions::titleName(ascent.nextTitle));
        ui::setIcon(panel, "image_sliver_gun", unionRow().union_points_icon);
        ui::setPercent(panel, "progressbar_shipp", ascent.percent);
        // At the top, needed is the mark of the title already held, so points may exceed it, as in
        // 900 of 600.
        ui::setFraction(panel, "label_level", ascent.points, ascent.needed);
        if (isAtTheTop) ui::setOutline(panel, "label_level", 4);
        ui::show(panel, "button_upgrade", !isAtTheTop);
        // The button keeps its handler when it is not bright; upgrade then names the obstacle.
        ui::setBright(panel, "button_upgrade", ascent.block == unions::Block::none);
        // Block::city comes only once the points suffice, so the place is named just when it is
        // all that is missing.
        ui::show(panel, "label_claim_place", ascent.block == unions::Block::city);
        ui::setText(panel, "label_claim_place", claimPlace());
    }

    // The birth city named here is the one that ascentIn requires for a claim; the two must agree.
    static std::string claimPlace() {
        return ui::fill(ui::phrase("IDS_PERSONAL_TITLE_CITY_CONDITION"),
            {{"[player_main_city]", tables().m_cities[hero().bornCityId].name}});
    }

    // The state is worked out again at the tap, as points or city may have changed since the panel
    // was drawn. Only Block::none sends a request; the other cases answer with a tip.
    void upgrade() {
        switch (unions::ascentIn(m_unionKind).block) {
            case unions::Block::none: return request::SendUpgradeUnionRank(unions::typeOf(m_unionKind), this);
            case unions::Block::noFurtherTitle: return UIManager::ShowTips("IDS_UNION_NO_MORE_TITLE");
            case unions::Block::points: return UIManager::ShowTips("IDS_UNION_NOT_UP");
            case unions::Block::city: return UIManager::ShowTips(claimPlace());
        }
    }

    void PlayDramaWithTitle() {
        constexpr int FOR_A_SCREEN = 3;
        // Read after the reply, so the standing must already hold the new title when this handler
        // runs; otherwise the scene and its words would be those of the old one.
        const int title = unions::standingIn(m_unionKind).topHadTitle;
        // Placeholder and value go in pairs, and the trade words use other placeholders than the
        // battle words. The points are the title's requirement, not the player's total.
        doors::playDramaWithWords(SDTitle::row(title).drama_id, FOR_A_SCREEN,
            {{isTrade() ? "[trade_point]" : "[battle_point]",
                 ui::numSegment(unions::pointsFor(m_unionKind, title))},
                {isTrade() ? "[trade_title]" : "[battle_title]", unions::titleName(title)}});
        FlushPlayerTitleAndPointShow();
    }

    void explainPoints() {
        ui::showWaysTo(isTrade() ? EarnedCurrency::tradePoints : EarnedCurrency::battlePoints);
    }
};

const ButtonTable<UIUnionTitle> UIUnionTitle::buttons = {
    {"button_upgrade_0", &UIUnionTitle::explainPoints},
    {"button_upgrade", &UIUnionTitle::upgrade},
};

const ReplyTable<UIUnionTitle> UIUnionTitle::replies = {
    on<wire::UpgradeUnionRankResult>(&UIUnionTitle::PlayDramaWithTitle),
};

static const Window<UIUnionTitle> titleWindow(_UI_UNION_TITLE);

void unions::openTitles(TITLE_TYPE kind) {
    UIManager::OpenUI(_UI_UNION_TITLE, make<UIUnionTitle>(kind));
}
