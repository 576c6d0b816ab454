// Who stops the player, what is said, and the two ways past the guard: the landing fee and the disguise.
#include "app/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/task.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "data/sums.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/guard_speech.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr int LOST_TO_NPC_FLEET = 2;  // a reason of the arrival

GuardLine lineOf(GuardChat kind) {
    const std::string text = ui::fill(ui::tip(guardTextKey(kind)), {{"[heroname]", hero().heroName}});
    if (isSoldiersLine(kind))
        return {getNpcPath(hero().lastCityId, FIGUR_SOLDIER), ui::tip("TIP_MAIN_GUARD"), text};
    return {getCheifIconPath(), Localization::firstMateName(), text};
}

}  // namespace

Standing UIMain::standing() const {
    if (!m_cityData) return {};
    const bool isClosed = arrival.m_cityKind == CLOSED_CITY_KIND;
    const SIDECORETASKINFO* task = tables().getCoreTaskById(m_cityData->completeCoreTaskId);
    return {
        .isWanted = arrival.m_wantedByCityNation,
        .needsDisguise = isClosed && !m_cityData->hasSudanMask,
        .owesLandingFee = !isClosed && m_cityData->friendValue < 0 && !m_cityData->paid_landing_fee,
        .lostFight = m_cityData->reason == LOST_TO_NPC_FLEET,
        .wonTaskBattle = m_cityData->completeTaskId && task && !task->target_npc.empty(),
    };
}

bool UIMain::guardLetsPass(GuardChat objection) {
    if (objection != GuardChat::none) say(objection);
    return objection == GuardChat::none;
}

void UIMain::openGuardChat(GuardChat from) {
    Standing now = standing();
    if (speech->isOnStage()) now.lostFight = now.wonTaskBattle = false;  // news only opens a conversation
    const GuardChat kind = now.conversationFrom(from);
    if (kind == GuardChat::none) return endGuardChat();
    if (!isSoldiersLine(kind) || !now.isWanted || speech->isOnStage()) return say(kind);

    // Neither fee nor disguise helps who is wanted: the soldier comes, and the aide says so.
    m_guardChatKind = GuardChat::wanted;
    GuardLine line = lineOf(GuardChat::wanted);
    line.portrait = lineOf(kind).portrait;
    speech->say(std::move(line));
}

void UIMain::say(GuardChat kind) {
    m_guardChatKind = kind;
    GuardLine line = lineOf(kind);
    if (kind == GuardChat::secondWord) line.typed = [this] { askForPresents(); };
    speech->say(std::move(line));
}

void UIMain::endGuardChat() {
    speech->leave();
    checkBountyBoardSoon();
    notifyCompleted(int(CityJob::helpTexts));
}

void UIMain::guardLineRead() {
    switch (m_guardChatKind) {
        case GuardChat::hostile: return askForLandingFee();
        case GuardChat::disguise: return askForDisguise();
        case GuardChat::firstWord: return say(GuardChat::secondWord);
        case GuardChat::lostFight:
        case GuardChat::taskBattle: return openGuardChat(GuardChat::hostile);
        case GuardChat::secondWord:
            m_presentItemsAsked = true;
            askForPresents();
            return endGuardChat();
        default: return endGuardChat();
    }
}

void UIMain::askForLandingFee() {
    const std::string text = ui::fill(Localization::GetLocalDesc("TIP_HOSTILITY_LANDED_COST"),
        {{"[num]", NRGlobalConfig::GetConfigValue("city_landing_fee")}});
    const auto pay = [this] { standing().owesLandingFee ? protocol().payLandingFee(this) : endGuardChat(); };
    UIInform::openConfirmYesOrNO(*this,
        {.title = "IDS_HOSTILITY_LANDED_COST", .text = text, .isLiteral = true}, pay,
        [this] { endGuardChat(); });
}

void UIMain::askForDisguise() {
    if (arrival.m_sudanMaskCount == 0) {
        m_guardChatKind = GuardChat::over;
        return UIInform::openConfirmYes(*this, "TIP_MAIN_USE_PROP2");
    }
    UIInform::openConfirmYesOrNO(
        *this, {"TIP_MAIN_USE_PROP1_TITLE", "TIP_MAIN_USE_PROP1"},
        [this] { protocol().useSudanMask(DISGUISE_ITEM, this); }, [this] { endGuardChat(); });
}

// The gifts with which a novice leaves the story.
void UIMain::askForPresents() {
    TaskDetailsData::getInstance().isGuardIndex = true;
    protocol().getPretaskItems(this);
}

void UIMain::flushSudanMaskNum(int bought) {
    arrival.m_sudanMaskCount = limitedSum(arrival.m_sudanMaskCount, bought);
}
