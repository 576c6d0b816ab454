/*
 * Hires sailors in a village tavern through a chain of requests, each reply leading to the next
 * step. The bar's terms must arrive first, since the view and the hire both depend on them.
 * startHire then remembers the mode and asks for the crew's size; crewTold refuses, confirms the
 * hire or offers a treat, and a treat leads back to the same request. After a hire, the result's
 * callback starts the next round in the same mode.
 */
#include "ui/screens/village/village_tavern.h"

#include <utility>

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/tavern.h"
#include "ui/common/crew/recruit_dialog.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/thing_cells.h"
#include "wire/tavern.h"

namespace {

constexpr int FOOD_AND_DRINK = 8, FOR_THE_SAILORS = 3;  // item and action of a BarConsume

}  // namespace

const ButtonTable<VillageTavern> VillageTavern::buttons = {
    {"button_normal_hire", [](VillageTavern& self) { self.startHire(HireMode::normal); }},
    {"button_host_hire", [](VillageTavern& self) { self.startHire(HireMode::withTreat); }},
};

const ReplyTable<VillageTavern> VillageTavern::replies = {
    on<wire::GetBarInfoResult>(&VillageTavern::barTold, &VillageTavern::barRefused),
    on<wire::GetAvailCrewNumResult>(&VillageTavern::crewTold, &VillageTavern::crewRefused),
    on<wire::BarConsumeResult>(&VillageTavern::treated),
    on<wire::GetCrewResult>(&VillageTavern::hired, &VillageTavern::hireRefused),
};

VillageTavern::VillageTavern(UIBasicLayer& village) : ScreenPart(village) {
    use(buttons, replies);
    request::getBarInfo(0, &screen);
}

// Warns once: std::exchange clears the flag, so the first call returns true and the next false,
// unless a new treat sets it again.
bool VillageTavern::warnsBeforeLeaving() {
    if (m_bExitWarning) UIInform::openConfirmYes(screen, "TIP_PUP_EXIT_PUP");
    return std::exchange(m_bExitWarning, false);
}

void VillageTavern::barTold(const wire::GetBarInfoResult& reply) {
    m_nTotalCrewNum = reply.totalCrewNum;
    terms = {guestsFor(DataUtils::GetFameLevel(reply.fame)), reply.hireCrewFee, reply.treatForGetCrewCost};
    flushVillagePup();
}

// Before the first answer there is no view, and so no button to leave by.
void VillageTavern::barRefused(int code) {
    constexpr int TRIES = 3;
    // Once the terms are known, a later refusal changes nothing.
    if (terms) return;
    if (isUnanswered(code)) return screen.remove();
    // The constructor's request and two repeats make three tries; the third refusal shows the
    // message instead, whose callback removes the screen.
    if (++refusals < TRIES) return request::getBarInfo(0, withoutLoading(&screen));
    UIInform::openConfirmYes(screen, "TIP_CENTER_OPERATE_FAIL", [this] { screen.remove(); });
}

void VillageTavern::flushVillagePup() {
    if (!terms) return;
    Widget* view = screen.openView("village/navrelUI_village_tarven.csb");
    ui::setPhrase(view, "label_title", "TIP_PUP_SAILORS_TITLE");
    ui::setPhrase(view, "label_content", "TIP_PUP_SAILORS_CONTENT", {{"[num]", terms->guests}});
    ui::setIcon(view, "image_bargirl", getNpcPath(hero().lastCityId, FIGUR_BARGIRL));
    ui::setPhrase(view, "button_host_hire/label_content", "TIP_PUP_SAILORS_CONTENT2");
    ui::setPhrase(view, "button_normal_hire/label_content", "TIP_PUP_SAILORS_CONTENT1");
    ui::setNumber(view, "label_silver_num", terms->treatCost);
    ui::show(view, {"image_silver", "label_silver_num"}, !m_bHosted);
    ui::show(view, "label_hosted", m_bHosted);
}

void VillageTavern::startHire(HireMode mode) {
    // Kept in a member because crewTold, offerTreat and hired need it after the reply has come.
    m_nHireMode = mode;
    request::getAvailCrewNum(&screen);
}

void VillageTavern::crewTold(const wire::GetAvailCrewNumResult& reply) {
    // offerTreat and openSailorConfirm read terms unchecked, so this return guards them both.
    if (!terms) return;
    if (reply.currentCrewNum == reply.maxCrewNum)
        return UIInform::openConfirmYes(screen, "TIP_PUP_CREW_FULL");
    if (reply.currentCrewNum > reply.maxCrewNum)
        return UIInform::openConfirmYes(screen, "TIP_PUP_SHIP_NOT_CAP");
    // After a treat both modes go straight to the hire, so a treat is not offered twice.
    if (m_nHireMode == HireMode::normal || m_bHosted) return openSailorConfirm(reply);
    offerTreat(reply);
}

void VillageTavern::crewRefused(const Reply& reply) {
    constexpr int NO_SHIP = 3;
    if (NRErrorHandler::isForPage(reply))
        UIInform::openConfirmYes(
            screen, reply.failed == NO_SHIP ? "TIP_EXCHNAGE_NOT_SHIP" : "TIP_PUP_CREW_FULL");
}

void VillageTavern::offerTreat(const wire::GetAvailCrewNumResult& crew) {
    ui::flushSilverConfirmView(screen,
        {"TIP_PUP_FOODANDDRINK_TITLE", ui::treatQuestion(crew), terms->treatCost, Sound::coins}, [this] {
            // The mode is read again on confirming, as the member may have changed while the
            // question was open.
            if (m_nHireMode == HireMode::withTreat)
                request::barConsume(FOOD_AND_DRINK, FOR_THE_SAILORS, &screen);
        });
}

void VillageTavern::treated(const wire::BarConsumeResult& reply) {
    if (reply.actionCode != FOR_THE_SAILORS) return;
    // Both flags must be set before the next two calls: the view is redrawn from m_bHosted, and
    // because of it crewTold takes the hire path instead of offering another treat.
    m_bHosted = m_bExitWarning = true;
    flushVillagePup();
    request::getAvailCrewNum(&screen);
}

void VillageTavern::openSailorConfirm(const wire::GetAvailCrewNumResult& reply) {
    ui::openRecruitDialog(screen, RecruitOffer::of(reply, terms->hireFee),
        terms->guests * (m_bHosted ? DRAWN_BY_TREAT : 1),
        [this](int count) { request::getCrew(count, 0, &screen); });
}

void VillageTavern::hired(const wire::GetCrewResult& reply) {
    m_nTotalCrewNum += reply.crewNum;
    // With the crew full there is nobody left to hire, so leaving needs no warning about the
    // treat.
    if (m_nTotalCrewNum == Crew::after(reply).room) m_bExitWarning = false;
    if (!terms) return;
    ui::openRecruitResult(
        screen, {reply.crewNum, terms->hireFee, reply.cost, "+", "res/shipAttIcon/att_6.png"}, [this] {
            // Goes round again by way of the crew request, so a full crew ends the round with
            // crewTold's message.
            if (m_nHireMode != HireMode::none) startHire(m_nHireMode);
        });
}

void VillageTavern::hireRefused(const Reply& reply) {
    constexpr int NO_ROOM = 1;
    if (NRErrorHandler::isForPage(reply))
        UIInform::openConfirmYes(
            screen, reply.failed == NO_ROOM ? "TIP_PUP_SHIP_NOT_CAP" : "TIP_PUP_BUY_CREW_FAIL");
}
