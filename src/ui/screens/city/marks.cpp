/*
 * Sets the marks from the mail box counts, from flags stored for the player, and from what the
 * chat, the service desk and the union data hold. askWhatIsNew sends the question and sets two
 * marks at once that need no reply; showUnreadMarks works from the reply.
 */
#include "ui/screens/city/marks.h"

#include "core/platform/utils.h"
#include "data/models/union.h"
#include "net/chat/strip.h"
#include "net/requests/mail.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/seen_marks.h"
#include "wire/mail.h"

namespace {

bool isSet(const char* key) {
    return DataUtils::GetBoolForKey(key, false, Scope::player);
}

}  // namespace

void askWhatIsNew(Widget* city) {
    request::checkMailBox();
    ui::show(city, "button_68", ChatData::getInstance().GetHasNewMsg());
    ui::show(city, "button_customerservice/image_unread_1", Utils::getUnreadServiceMsg() > 0);
}

void showUnreadMarks(Widget* city, const wire::CheckMailBoxResult& mailBox) {
    ui::show(city, "image_notify", isSet("main_city_new_point") || seen::isNew(seen::PROFICIENCY));
    ui::show(city, "image_unread_1", mailBox.newMailCount);
    ui::show(city, "image_unread_2", mailBox.newFriendsReqs);
    ui::show(city, "image_unread_3", mailBox.newGuildReqs);
    // The flag works the other way round here: unset reads as false, so the mark shows until the
    // flag is stored.
    ui::show(city, "image_unread_5", !isSet(seen::HANDBOOK));
}

void showUnionMark(Widget* city) {
    const UnionData& unions = UnionData::getInstance();
    const bool titleWaits = !unions.battleTitleIds.empty() || !unions.tradeTitleIds.empty();
    ui::show(city, "image_unread_4_0", seen::isNew(seen::UNION) || titleWaits);
}
