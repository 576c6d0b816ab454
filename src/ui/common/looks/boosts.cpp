/*
 * Picks the picture or the text of a boost by its level; both explain functions put the time left
 * into the text and open it in a pop-up.
 */
#include "ui/common/looks/boosts.h"

#include "data/static/catalogue/pictures.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/widgets.h"

namespace boosts {

namespace {

void explain(Node& owner, const char* key, int64_t secondsLeft) {
    UIInform::openConfirmYes(owner, ui::fill(ui::phrase(key), {{"[time]", ui::clockText(secondsLeft)}}));
}

}  // namespace

// Only LOW is tested, so any other level gets the HIGH picture, and the texts follow the same
// rule.
const char* dropRatePicture(int level) {
    return level == LOW ? ICON_DROP_LOW_BUFF : ICON_DROP_HIGH_BUFF;
}

void explainDropRate(Node& owner, int level, int64_t secondsLeft) {
    explain(owner, level == LOW ? "TIP_DROPBUFF_1" : "TIP_DROPBUFF_2", secondsLeft);
}

void explainUnionScore(Node& owner, int level, int64_t secondsLeft) {
    explain(owner, level == LOW ? "IDS_ITEM_DESC_BUFF_2003" : "IDS_ITEM_DESC_BUFF_2004", secondsLeft);
}

}  // namespace boosts
