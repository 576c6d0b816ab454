/*
 * A remark passes through a chain of callbacks. dayBegan() asks whether the day has a scene,
 * ShowDalog() picks one of its remarks and plays the bubble in, the end of that animation starts a
 * timer, and the timer plays the bubble out. Both animations share one timeline, so its end
 * handler has to be set and cleared at the right moments.
 */
#include "ui/screens/sailing/hud/chief_mate.h"

#include "data/picture_paths.h"
#include "data/static/records/sailing.h"
#include "engine/core/random.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/sailing/hud/voyage_rules.h"

namespace {

constexpr const char *COMES = "animation11", *GOES = "animation12", *TIMER = "remark";
constexpr double READING_SECONDS = 3;

}  // namespace

ChiefMate::ChiefMate(UISailHUD& hud) : HudPart(hud), m_dialogTimeline(Timeline::of(ui::scenePath(HUD_VIEW))) {
    if (m_dialogTimeline) ui::run(root(), "", m_dialogTimeline);
}

void ChiefMate::dayBegan(int day) {
    if (const int scene = GetDalogWithType(day)) ShowDalog(scene);
}

void ChiefMate::ShowDalog(int scene) {
    std::vector<std::string> remarks;
    for (const SDSailingDialog& remark : SDSailingDialog::GetIntTable())
        if (remark.scene_id == scene) remarks.push_back(remark.dialog);
    // The result points into the local vector, and is null when the scene has no remarks.
    const std::string* remark = randomElement(remarks);
    if (!remark || !m_dialogTimeline) return;
    ui::setPhrase(root(), "Node_talk_bubble/Text_talk", *remark);
    ui::setIcon(root(), "Node_talk_bubble/Image_head", getCheifHeadPath());
    // The bubble before may still be waiting to go. Its timer would hide the new remark too early.
    hud.cancel(TIMER);
    m_dialogTimeline->onEnd([this] { AnimationEnd(); });
    m_dialogTimeline->play(COMES, false);
}

void ChiefMate::AnimationEnd() {
    hud.after(TIMER, READING_SECONDS, [this] { AnimationHide(); });
}

void ChiefMate::AnimationHide() {
    // Without this, the end of the leaving animation would call AnimationEnd() again, and the
    // bubble would be sent away anew every three seconds.
    m_dialogTimeline->onEnd(nullptr);
    m_dialogTimeline->play(GOES, false);
}
