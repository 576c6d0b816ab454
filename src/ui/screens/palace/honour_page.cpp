/*
 * Fills the hall of honour from one ranking reply. HonourPage::open only sends the request, and
 * onRankView opens the view once the answer is there. The wire entries become Investor values,
 * which take their ranks from a comparison of all the investments. fillRow then draws each of
 * them, with Investor::show doing everything but the rank.
 */
#include "ui/screens/palace/honour_page.h"

#include "data/models/hero.h"
#include "net/requests/city.h"
#include "ui/common/players/rank_medal.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "wire/city.h"

namespace palace {

namespace {

constexpr const char* HALL_VIEW = "palace/navrelUI_palace_hall.csb";

// The two vectors are filled in step, so ranks[index] belongs to investors[index]. An entry that
// is skipped in one must be skipped in the other.
std::vector<Investor> investorsOf(const wire::GetRankListResult& ranking) {
    std::vector<Investor> investors;
    std::vector<int64_t> investments;
    for (const wire::RankInfoDefine& entry : wire::list(ranking.rankInfo, ranking.n_rankInfo)) {
        investors.push_back(Investor::of(entry));
        investments.push_back(entry.investment);
    }
    const std::vector<int> ranks = ranksOf(investments);
    for (size_t index = 0; index < ranks.size(); ++index) investors[index].rank = ranks[index];
    return investors;
}

}  // namespace

// The server's level of the hero may be an older one.
Investor Investor::of(const wire::RankInfoDefine& entry) {
    // A missing name becomes an empty string, because a std::string must not be built from a null
    // pointer. The rank stays 0 here, as one entry alone cannot tell it.
    return {.cid = entry.characterId,
        .level = entry.characterId == hero().cid ? hero().expLevel() : entry.level,
        .nation = entry.country,
        .name = entry.name ? entry.name : "",
        .investment = entry.investment};
}

void Investor::show(Widget* row) const {
    ui::setFlag(row, "image_country", nation);
    ui::setText(row, "label_name", ui::setTextUnderline(name, "#2E1D0E"));
    ui::setLevel(row, "label_lv", level);
    ui::placeAfter(row, "label_lv", "label_name");
    ui::setMoney(row, "label_silver_num", investment);
    ui::placeBefore(row, "image_silver", "label_silver_num");
}

const ButtonTable<HonourPage> HonourPage::buttons = {
    {"button_invest_Rank_info",
        help("TIP_PALACE_INVESTRANK_INFO_TITLE", "TIP_PALACE_INVESTRANK_INFO_CONTENT")},
};

const ReplyTable<HonourPage> HonourPage::replies = {
    on<wire::GetRankListResult>(&HonourPage::onRankView, "TIP_PALACE_RANK_FAIL"),
};

HonourPage::HonourPage(Visit& visit, PlayerCards& cards) : Page(visit), cards(cards) {
    use(buttons, replies);
}

void HonourPage::open() {
    request::getRankList(&screen);
}

void HonourPage::onRankView(const wire::GetRankListResult& ranking) {
    // The investment page asks for the ranking too, on the same screen. Without this test its
    // reply would open the hall over that page.
    if (!isCurrent()) return;
    Widget* view = visit.court.viewAction(HALL_VIEW);
    ui::placeAfter(view, "button_invest_Rank_info", "label_forces_relationship");
    ui::setPortrait(view, "image_head_16", hero().icon);
    // A rank of 0 means that the hero is not in the ranking.
    ui::setText(view, "label_you_rank_num",
        ranking.myRank ? "No. " + ui::numSegment(ranking.myRank) : ui::phrase("TIP_PALACE_NOT_RANK"));
    ui::setMoney(view, "label_you_total_invest_num", ranking.myInvest);
    ui::fillTable(view, "listview_ranking", "panel_investor", investorsOf(ranking),
        [this](Widget* row, const Investor& investor) { fillRow(row, investor); }, {.gap = 4});
    ui::showHint(view, "listview_ranking",
        ranking.n_rankInfo ? "" : ui::phrase("TIP_PALACE_RANKVIEW_HAVENONE_INVESTOR"));
}

void HonourPage::fillRow(Widget* row, const Investor& investor) {
    constexpr Colour ON_A_MEDAL = {255, 255, 255};
    if (ui::showRank(row, investor.rank)) {
        ui::setColour(row, "label_rank", ON_A_MEDAL);
        ui::setOutline(row, "label_rank", 2);
    }
    investor.show(row);
    // The cid is copied, because the investors are a temporary list that is gone when the tap
    // comes.
    ui::onTap(row, "", [this, cid = investor.cid] { cards.open(cid); });
}

}  // namespace palace
