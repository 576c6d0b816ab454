/*
 * Keeps the HUD's news up to date: unread mail, finished tasks, a nation war, the wanted sign, the
 * maze bookmark and the chat strip. The mailbox is polled by a timer and the rest comes with
 * replies and events. The answer about the nation war also sets off the request for the secondary
 * task, whose answer in turn refreshes the items at sea.
 */
#include "ui/screens/sailing/hud/news.h"

#include "data/data_utils.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "data/models/labyrinth.h"
#include "engine/actions/actions.h"
#include "net/chat/strip.h"
#include "net/protocol.h"
#include "net/requests/mail.h"
#include "net/requests/maze.h"
#include "net/requests/nationwar.h"
#include "net/requests/tasks.h"
#include "ui/framework/clocks.h"
#include "ui/framework/marquee.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "wire/mail.h"
#include "wire/maze.h"
#include "wire/nationwar.h"
#include "wire/tasks.h"

namespace {

constexpr const char *MAIL_MARK = "image_unread_4", *TASK_MARK = "image_unread_2", *WAR = "panel_war_info";
constexpr double MAIL_SECONDS = 5;

}  // namespace

const ReplyTable<SeaNews> SeaNews::replies = {
    onAny<wire::CheckMailBoxResult>(&SeaNews::mailBoxTold),  // the whole client polls it
    onAnyOutcome<wire::CompleteSecondaryTaskResult>(&SeaNews::secondaryTaskTold),  // the story asks too
    onOutcome<wire::GetMyNationWarResult>(&SeaNews::nationWarTold),
    on<wire::GetBookmarkPointResult>(&SeaNews::ShowMarkPoint),
};

const EventTable<SeaNews> SeaNews::events = {
    {EVT_WANTED_STATUS_CHANGED, &SeaNews::ShowWantedStstus},
};

// The chat strip gets a weak pointer to its mark, so a late call does nothing once the widget is
// gone.
SeaNews::SeaNews(UISailHUD& hud)
    : HudPart(hud), m_chat(hud, root(), [mark = WeakPtr(ui::find(root(), "button_tishi"))] {
          if (mark) mark->setVisible(ChatData::getInstance().GetHasNewMsg());
      }) {
    use(replies, events);
    // The event reports only later changes, so the present state is drawn once by hand.
    ShowWantedStstus();
    m_chat.flushMainChat();
    request::SendGetMazePos(MazeBookmark::ID, patiently(&hud));
    hud.every("updateMailNumber", MAIL_SECONDS, [&hud] { request::checkMailBox(patiently(&hud)); });
    // Until the first poll is answered, the marks follow the last status the client received.
    if (protocol().mailBoxStatus) setAllUnreadImage(*protocol().mailBoxStatus);
}

void SeaNews::mailBoxTold(const wire::CheckMailBoxResult& mailBox) {
    setAllUnreadImage(mailBox);
}

void SeaNews::setAllUnreadImage(const wire::CheckMailBoxResult& mailBox) {
    ui::show(root(), MAIL_MARK, mailBox.newMailCount != 0);
    // One reason is enough for the task mark. The last two are not in the reply: the outcome of
    // the secondary task is remembered here, and the main task's is read from the player's
    // settings. Without them, each poll could put the mark out.
    ui::show(root(), TASK_MARK,
        mailBox.taskCompleted || mailBox.daily_activity_finish > 0 || mailBox.can_pray > 0 ||
            m_secondaryTaskDone || DataUtils::GetBoolForKey("main_task_finish", false, Scope::player));
}

void SeaNews::secondaryTaskTold(const wire::CompleteSecondaryTaskResult& task) {
    constexpr int DONE_NOW = 0, DONE_BEFORE = 1;
    sea.GetSeaPropInfo();
    // Despite its name, failed is a code here, and 0 and 1 both mean that the task is done. That
    // is why replies with any outcome are let through.
    m_secondaryTaskDone = task.failed == DONE_NOW || task.failed == DONE_BEFORE;
    ui::show(root(), TASK_MARK, m_secondaryTaskDone);
}

void SeaNews::nationWarTold(const wire::GetMyNationWarResult& war) {
    constexpr int NO_WAR = 0, ABOUT_TO_START = 1;
    // Sent before the checks below, so the secondary task is asked about even when there is no war
    // or the request failed.
    request::completeSecondaryTask(withoutLoading(&hud));
    Widget* banner = ui::find(root(), WAR);
    // Nothing is hidden on this way out; the banner stays as it was.
    if (war.failed || war.war_status == NO_WAR || !banner) return;
    const bool isAboutToStart = war.war_status == ABOUT_TO_START;
    ui::setFlag(banner, "image_country", war.nation1);
    ui::setFlag(banner, "image_country_1", war.nation2);
    // The same countdown serves both phases, and only the phrase tells whether the time runs to
    // the start or to the end.
    const auto text = [isAboutToStart](int64_t left) {
        return ui::fill(ui::phrase(isAboutToStart ? "TIP_SAILING_START_TIME" : "TIP_SAILING_END_TIME"),
            {{"[time]", ui::clockText(left)}});
    };
    // At least a second, since its end may ask again.
    ui::countDown(
        banner, "label_derable", std::max<int64_t>(war.time_left, 1),
        [this, isAboutToStart] { warTimeEnded(isAboutToStart); }, text);

    banner->stopActions();
    banner->setVisible(true);
    // The banner starts just beyond the right edge and moves left by its own width, so one 300
    // wide comes to rest 300 from that edge. The opacity starts at 0 for the fade that follows.
    banner->setX(DESIGN_SIZE.width);
    banner->setOpacity(0);
    banner->run(act::together(
        act::moveBy({-banner->size().width, 0}, 1), act::sequence(act::wait(0.5), act::fadeIn(1))));
}

void SeaNews::warTimeEnded(bool wasAboutToStart) {
    // When the wait for the start is over, the server is asked again, and its answer brings
    // nationWarTold() back with the new phase and time. Only the end of a war sends the banner
    // away.
    if (wasAboutToStart) return request::getMyNationWar(insistently(withoutLoading(&hud)));
    Widget* banner = ui::find(root(), WAR);
    banner->stopActions();
    banner->run(act::together(act::moveBy({-banner->size().width, 0}, 1.5), act::fadeOut(1)));
}

void SeaNews::ShowWantedStstus() {
    const bool isWanted = !CenterCharactorData::getInstance().wantedInfos.empty();
    ui::show(root(), "button_wanted", isWanted);
    if (isWanted) ui::setSignTitle(root(), "button_wanted/text_wanted", ui::phrase("IDS_WANTED_TITLE"));
}

void SeaNews::ShowMarkPoint() {
    const MazeBookmark& mark = LabyrinthData::getInstance().bookmarkPoint;
    // If either coordinate is 0 the panel stays hidden, so a bookmark at 0, 500 is not shown.
    ui::show(root(), "Panel_mark", mark.x != 0 && mark.y != 0);
    ui::setText(root(), "Panel_mark/Text_Mark_0", ui::coordinates(mark.x, mark.y));
}
