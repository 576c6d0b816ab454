/*
 * Shows the war's losses as a list of rows and then reports the job as done. Every path leads to
 * read(): a failed request, an empty reply, a list that does not open, and the list's own
 * callback. A new path must end there as well, or whatever waits for JOB_WAR_LOSSES stays waiting.
 */
#include "ui/screens/city/war_losses.h"

#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "engine/files/json.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/framework/numbers.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/views.h"
#include "wire/nationwar.h"

namespace {

struct LossKind {
    int64_t wire::ReduceInfo::*amount;
    const char* picture;
};

// The order here is the order of the rows within one loss. A new kind needs only its field and its
// picture.
constexpr LossKind LOSS_KINDS[] = {
    {&wire::ReduceInfo::reduce_fames, "login_ui/common/reputation_2.png"},
    {&wire::ReduceInfo::reduce_coins, "login_ui/silver.png"},
    {&wire::ReduceInfo::reduce_golds, "login_ui/n_ticket.png"},
    {&wire::ReduceInfo::reduce_sailor_coins, "login_ui/activity_720/ic_sailor.png"},
};

std::string captionOf(const wire::ReduceInfo& loss) {
    constexpr int CITY_FELL = 1;
    // The reason is itself JSON text. Its city_id gives the name, and a type of 1 adds the phrase
    // for a fallen city before the colon.
    const json::Document reason = json::parse(DataUtils::SafeString(loss.reason));
    std::string caption = tables().m_cities[json::getInt(reason, "city_id")].name;
    if (json::getInt(reason, "type") == CITY_FELL)
        caption += ui::phrase("TIP_COUNTRY_WAR_STATUS_CITYNAME_PLUS_FALLEN");
    return caption + ":";
}

std::vector<ui::ResultRow> rowsOf(const wire::ReduceInNationWarResult& reply) {
    std::vector<ui::ResultRow> rows;
    for (const wire::ReduceInfo& loss : wire::list(reply.info, reply.n_info))
        for (const auto& [amount, picture] : LOSS_KINDS)
            if (loss.*amount != 0)
                rows.push_back({captionOf(loss), ui::numSegment(loss.*amount), ui::scenePath(picture)});
    return rows;
}

}  // namespace

const ReplyTable<WarLosses> WarLosses::replies = {
    on<wire::ReduceInNationWarResult>(&WarLosses::told, &WarLosses::read),
};

void WarLosses::told(const wire::ReduceInNationWarResult& reply) {
    if (reply.n_info == 0) return read();
    const std::string title = ui::phrase("TIP_COUNTRY_WAR_END_LOSS_TITLE");
    // If the list does not open, nobody can close it, so the job is completed here.
    if (!ui::openResultList(screen, title, rowsOf(reply), [this] { read(); })) read();
}

void WarLosses::read() {
    screen.notifyCompleted(JOB_WAR_LOSSES);
}
