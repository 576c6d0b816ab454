// The answers that follow a landing: what the nation's war has cost the player meanwhile, and the two ways
// past the guard.
#include "app/util/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/files/json.h"
#include "net/proto/wire.h"
#include "ui/common/result_list.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"

namespace {

// Pairs an amount in ReduceInfo, as a pointer to member, with its picture. rowsOf reads the field
// through it, so one more kind of loss needs just one more line in the table.
struct LossKind {
    int64_t wire::ReduceInfo::*amount;
    const char* picture;
};

constexpr LossKind LOSS_KINDS[] = {
    {&wire::ReduceInfo::reduce_fames, "login_ui/common/reputation_2.png"},
    {&wire::ReduceInfo::reduce_coins, "login_ui/silver.png"},
    {&wire::ReduceInfo::reduce_golds, "login_ui/n_ticket.png"},
    {&wire::ReduceInfo::reduce_sailor_coins, "login_ui/activity_720/ic_sailor.png"},
};

// The reason is JSON text that holds a city's id and a type. Type 1 puts the phrase for a fallen
// city between the name and the colon; with another type the caption is the name and the colon
// alone.
std::string captionOf(const wire::ReduceInfo& loss) {
    constexpr int CITY_FELL = 1;
    const json::Document reason = json::parse(DataUtils::SafeString(loss.reason));
    std::string caption = tables().m_cities[json::getInt(reason, "city_id")].name;
    if (json::getInt(reason, "type") == CITY_FELL)
        caption += ui::tip("TIP_COUNTRY_WAR_STATUS_CITYNAME_PLUS_FALLEN");
    return caption + ":";
}

// Each amount that is not zero gets a row, in the order of LOSS_KINDS. A loss of 30 fame and 5
// gold gives two rows with the same caption.
std::vector<ui::ResultRow> rowsOf(const wire::ReduceInNationWarResult& reply) {
    std::vector<ui::ResultRow> rows;
    for (const wire::ReduceInfo& loss : wire::list(reply.info, reply.n_info))
        for (const auto& [amount, picture] : LOSS_KINDS)
            if (loss.*amount != 0)
                rows.push_back({captionOf(loss), std::to_string(loss.*amount), ui::scenePath(picture)});
    return rows;
}

}  // namespace

const ReplyTable<UIMain> UIMain::landingReplies = {
    on<wire::ReduceInNationWarResult>(&UIMain::warLossesTold, &UIMain::warLossesRead),
    on<wire::PayLandingFeeResult>(&UIMain::landingFeePaid, &UIMain::landingRefused),
    on<wire::UseSudanMaskResult>(&UIMain::disguiseWorn, &UIMain::landingRefused),
};

// The fame, coins and gold in the reply are the new totals, not the losses, so they replace what
// the hero has. With no losses, or when the list does not open, warLossesRead is called at once;
// otherwise closing the list calls it. Without that call the queue of jobs would stand still.
void UIMain::warLossesTold(const wire::ReduceInNationWarResult& reply) {
    if (reply.n_info == 0) return warLossesRead();
    hero().fame = reply.fames;
    hero().fameLevel = DataUtils::GetFameLevel(reply.fames);
    flushCionAndGold({reply.coins, reply.golds});
    flushExpAndRepLv();
    const std::string title = ui::tip("TIP_COUNTRY_WAR_END_LOSS_TITLE");
    if (!ui::openResultList(*this, title, rowsOf(reply), [this] { warLossesRead(); })) warLossesRead();
}

// A failed question ends here too, so the queue does not hang on it.
void UIMain::warLossesRead() {
    notifyCompleted(int(CityJob::greeting));
}

// The reply brings no gold, so the hero's own is passed on unchanged. The fee is marked as paid
// before the guard speaks again, so that the city data already say so.
void UIMain::landingFeePaid(const wire::PayLandingFeeResult& reply) {
    UIInform::openViewAutoClose(*this, "TIP_MAIN_LANDING_FEES");
    setMainLayerButton(true);
    flushCionAndGold({reply.coins, hero().golds()});
    if (m_cityData) m_cityData->paid_landing_fee = 1;
    openGuardChat(GuardChat::over);
}

void UIMain::disguiseWorn() {
    UIInform::openViewAutoClose(*this, "TIP_MAIN_USE_PROP_SUCCESS");
    setMainLayerButton(true);
    if (m_cityData) m_cityData->hasSudanMask = 1;
    openGuardChat(GuardChat::lostFight);
}

// The guard still stands there: a touch brings his question back.
void UIMain::landingRefused(int code) {
    if (isRefusal(code)) UIInform::openViewAutoClose(*this, "TIP_CENTER_OPERATE_FAIL");
}
