/*
 * Lists the proficiencies of one kind and runs the view in which books are read. Entering asks for
 * the values, and the reply fills m_rows and draws them. A row's learn button asks for the books
 * held; that reply sets m_curProficiency and the limit, and the slider then sets m_learnCount.
 * Learning sends the count, and success closes the view and asks for the values again, so the new
 * figures come from the server.
 */
#include "ui/screens/character/proficiency/page.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/union.h"
#include "net/requests/skills.h"
#include "ui/common/details/item.h"
#include "ui/common/notices/help.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "wire/skills.h"

using namespace proficiency;

namespace {

constexpr const char* VIEW = "player/navrelUI_player_charactorshipp.csb";
constexpr const char* LEARN_VIEW = "player/navrelUI_player_charactorshipp_learn.csb";
constexpr ui::ThingCell BOOK = {
    .icon = "image_goods", .frame = "button_good_bg", .name = "label_name", .lightName = true};

}  // namespace

const ButtonTable<ProficiencyPage> ProficiencyPage::buttons = {
    {"button_learn", &ProficiencyPage::askForBooks},
    {"button_cancel", &ProficiencyPage::closeLearnView},
    {"button_price_info", &ProficiencyPage::explainBooks},
    {"button_good_bg", &ProficiencyPage::showBook},
    {"button_ok", &ProficiencyPage::learn, Sound::none},
};

const ReplyTable<ProficiencyPage> ProficiencyPage::replies = {
    on<wire::GetProficiencyValuesResult>(&ProficiencyPage::getProficiencyInfo),
    on<wire::GetProficiencyBookResult>(&ProficiencyPage::flushLearnProficiencyView),
    onDone<wire::AddProficiencyResult>(&ProficiencyPage::learnt),
};

void ProficiencyPage::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies);
    request::getProficiencyValues(wished(this));
}

void ProficiencyPage::getProficiencyInfo(const wire::GetProficiencyValuesResult& reply) {
    if (UICommon* popUps = UICommon::of(*this)) popUps->closeAllViews();
    m_rows.clear();
    for (const wire::ProficiencyDefine& entry : wire::list(reply.values, reply.n_values)) {
        // Entries of another type than this page's are dropped here, so m_rows holds one kind.
        if (tables().m_proficiency[entry.proficiencyId].type == int(m_proficiencyType))
            m_rows.push_back({entry.proficiencyId, entry.value});
    }
    flushProficiencyView();
}

void ProficiencyPage::flushProficiencyView() {
    constexpr int HEADINGS = 2;  // a word on proficiencies, and a line
    Widget* view = openView(VIEW);
    ui::fillListBelow(
        view, "listview_content", HEADINGS, m_rows, std::bind_front(&ProficiencyPage::showRow, this));
    ui::addListViewBar(view, "listview_content");
}

void ProficiencyPage::showRow(Widget* row, const PROFICIENCY& entry) const {
    const PROFICIENCY_INFO& info = tables().m_proficiency[entry.id];
    const bool isMastered = entry.value >= MASTERY;
    ui::setText(row, "label_shipp_name", info.name);
    ui::setLevel(row, "label_lv", getProficiencyLevel(entry.value));
    ui::setIcon(
        row, "image_ic", ui::scenePath("login_ui/player_720/pro_" + std::to_string(info.icon_id) + ".png"));
    ui::setText(
        row, "label_shipp_num", isMastered ? ui::phrase("TIP_PROFICIENCY_MAX") : progressText(entry.value));
    ui::setPercent(row, "progressbar_shipp", progressPercent(entry.value));
    // askForBooks reads the proficiency back from this tag.
    ui::setTag(row, "button_learn", entry.id);
    // Dimmed, not disabled: askForBooks still gets the tap and answers it with a notice.
    ui::setBright(row, "button_learn", !isMastered);
}

void ProficiencyPage::askForBooks(Widget& button) {
    if (!button.bright()) return UIInform::openViewAutoClose(*this, "TIP_PROFICIENCY_MAX_INFO");
    request::getProficiencyBook(button.tag(), withoutLoading(this));
}

void ProficiencyPage::flushLearnProficiencyView(
    const wire::GetProficiencyBookResult& books, const wire::GetProficiencyBook& asked) {
    // The id comes from the request, and a proficiency that is not in the list opens nothing.
    const auto row = std::ranges::find(m_rows, asked.proficiencyId, &PROFICIENCY::id);
    if (row == m_rows.end()) return;
    // A copy, because getProficiencyInfo clears m_rows and a pointer into it would dangle.
    m_curProficiency = *row;
    m_maxLearnCount = mostBooks(row->value, books.count);

    const PROFICIENCY_INFO& info = tables().m_proficiency[row->id];
    Widget* view = openView(LEARN_VIEW);
    ui::setThing(view, BOOK, {ThingKind::item, info.item_need});
    ui::setText(view, "label_shipp_name", info.name);
    ui::setActive(view, "button_ok", m_maxLearnCount > 0);
    // The slider's callback reads m_curProficiency, m_maxLearnCount and the open view, so all
    // three have to be ready by now.
    UINavrelSlider::create(ui::find(view, "image_selectnum_bg"), m_maxLearnCount,
        std::bind_front(&ProficiencyPage::updateForNumber, this))
        ->choose(1);
}

void ProficiencyPage::updateForNumber(int number) {
    m_learnCount = number;
    // One book is one point, so this is the value after reading. From 7290, 10 books make 7300,
    // which shows as Max and a full bar.
    const int value = m_curProficiency.value + number;
    Widget* view = getViewRoot(LEARN_VIEW);
    ui::setFraction(view, "label_goods_num", number, m_maxLearnCount);
    ui::setGain(view, "label_add", number);
    ui::setLevel(view, "label_lv", getProficiencyLevel(value));
    ui::setText(view, "label_shipp_num", value < MASTERY ? progressText(value) : "Max");
    ui::setPercent(view, "progressbar_shipp", progressPercent(value));
}

void ProficiencyPage::learn() {
    // Zero books are never sent; closeLearnView also leaves the count at 0.
    if (m_learnCount < 1) return;
    const UnionData& unions = UnionData::getInstance();
    const char* missing = missingTitle(tables().m_proficiency[m_curProficiency.id].icon_id,
        unions.battleDetail.topHadTitle, unions.tradeDetail.topHadTitle);
    // A missing title stops the request here, and the learn view stays open with its count.
    if (missing) return UIManager::ShowTipsOneBtn(missing);
    request::addProficiency(m_curProficiency.id, m_learnCount, this);
}

void ProficiencyPage::learnt() {
    closeLearnView();
    UIInform::openViewAutoClose(*this, "TIP_COUNTRY_PROFICIENCY_LEARN_SUCCESS");
    // The rows still hold the old value; the new one comes only with this reply.
    request::getProficiencyValues(this);
}

void ProficiencyPage::closeLearnView() {
    closeView(LEARN_VIEW);
    m_learnCount = 0;
}

void ProficiencyPage::explainBooks() {
    ui::flushInfoBtnView(*this, "", "TIP_COUNTRY_PROFICIENCY_INFO");
}

void ProficiencyPage::showBook() {
    ui::flushItemsDetail(*this, tables().m_proficiency[m_curProficiency.id].item_need);
}
