/*
 * Turns a part of a drama's timeline into a step object that carries it out on the stage. A step
 * begins its work in OnEnterFunc, reports its end through finished, and tidies up in OnExitFunc
 * where it has something to remove. Steps end by time, by a tap, by a choice or at once, and the
 * small base classes supply the shared ways. They share the stage, the user's dictionary and the
 * timeline through the context, and a choice can redirect the timeline.
 */
#include "game/story/drama/drama_actions.h"

#include "core/doors/story.h"
#include "data/static/records/drama.h"
#include "ui/framework/audio.h"

namespace {

using enum DramaAct;

void playTapSound() {
    constexpr int TAP_EFFECT = 1;
    audio().PlayAudioEffectWithID(TAP_EFFECT);
}

Side sideOf(DramaAct act) {
    // Every act that is not one of the three left ones gives right, even aside, so a caller has to
    // test for the narrator itself.
    return act == speakLeft || act == showLeft || act == leaveLeft ? Side::left : Side::right;
}

// A step that may hear the taps on the background.
class TappedFunc : public NRDramaFunc {
public:
    using NRDramaFunc::NRDramaFunc;

protected:
    void hearTaps(std::function<void()> tapped) {
        const auto hear = [this, tapped] {
            // A tap that arrives after the step has ended makes no sound and does nothing.
            if (finished) return;
            playTapSound();
            tapped();
        };
        NREventManager::RegEvent0(EVT_DRAMA_BG_CLICKED, hear, this);
    }

    std::string line(const std::string& key) const {
        return Localization::GetLocalDramaTextLine(key, &context.userDict);
    }
};

// A step that lasts as long as a portrait's slide.
class SlideFunc : public NRDramaFunc {
public:
    using NRDramaFunc::NRDramaFunc;

private:
    float elapsed = 0;

    // Time is summed over the updates, so the step outlasts the slide by up to one frame.
    void OnUpdateFunc(float frameTime) override { finished = (elapsed += frameTime) > Portrait::SECONDS; }
};

class NRDramaFuncRoleShow : public SlideFunc {
    using SlideFunc::SlideFunc;

    void OnEnterFunc() override { context.stage->AddDramaRole(part.para1, part.para2, sideOf(part.actFunc)); }
};

class NRDramaFuncRoleLeave : public SlideFunc {
    using SlideFunc::SlideFunc;

    void OnEnterFunc() override { context.stage->dismissRole(sideOf(part.actFunc)); }
};

// Speaks one line, by a portrait at the left or right or by the narrator. The speaker's name comes
// from what the stage knows of that side, so the portrait has to be set there by an earlier step.
class NRDramaFuncRoleSpeak : public TappedFunc {
    using TappedFunc::TappedFunc;
    RefPtr<SpeechBox> box;

    void OnEnterFunc() override {
        DramaStage& stage = *context.stage;
        const Side side = sideOf(part.actFunc);
        const bool isAside = part.actFunc == aside;
        box = stage.CreateRoleSpeak(isAside              ? SpeechBox::aside
                                    : side == Side::left ? SpeechBox::left
                                                         : SpeechBox::right);
        box->setVisible(true);
        // The narrator has no name and lights nobody; the side computed for him is not used.
        box->say(isAside ? "" : line(stage.nameKey(side)), line(part.contentKey));
        if (!isAside) stage.lightSpeaker(side);
        hearTaps([this] { OnDialogClickEvent(); });
    }

    void OnDialogClickEvent() {
        // The box decides whether a tap ends the line. Until tap() returns true the step goes on
        // and the box stays in view; then it is hidden, not removed.
        finished = box->tap();
        box->setVisible(!finished);
    }
};

class NRDramaBlackScreenRunWord : public TappedFunc {
    using TappedFunc::TappedFunc;
    static constexpr double LETTER_SECONDS = 0.3;
    RefPtr<SpeechBox> text;

    void OnEnterFunc() override {
        // The backdrop is made fully opaque for the running text. OnExitFunc sets it to 0.5, a
        // fixed value and not the one it had before.
        context.stage->background().SetBGOpacity(1);
        text = make<SpeechBox>(SpeechBox::runningText, LETTER_SECONDS);
        context.stage->AddElementNode(text);
        text->say("", line(part.contentKey));
        hearTaps([this] { OnBlackScreenEvent(); });
    }

    // As with a spoken line, a tap ends the step only once the box says so. The text stays on the
    // stage until OnExitFunc.
    void OnBlackScreenEvent() { finished = text->tap(); }

    void OnExitFunc() override {
        text->remove();
        context.stage->background().SetBGOpacity(0.5);
    }
};

// With a time, in milliseconds, it goes after that or at a tap. Without one it stays to the end.
class NRDramaFuncShowIllustration : public TappedFunc {
    using TappedFunc::TappedFunc;
    RefPtr<Node> picture;
    float elapsed = 0;

    void OnEnterFunc() override {
        picture = context.stage->showIllustration(part.para1);
        // Without a time there is no listener either: the step ends by itself at its first update.
        if (part.para2 >= 1) hearTaps([this] { OnIllustrationEvent(); });
    }

    void OnUpdateFunc(float frameTime) override {
        // The sum is in seconds and para2 in milliseconds, so 1500 ends the step after 1.5
        // seconds. The |= keeps an end that a tap has set, which a plain assignment would undo at
        // the next update. With para2 at 0 the test holds at once.
        finished |= (elapsed += frameTime) * 1000 >= float(part.para2);
    }

    void OnIllustrationEvent() { finished = true; }

    void OnExitFunc() override {
        // The same test as on entering: a picture without a time is left on the stage when its
        // step is over.
        if (picture && part.para2 >= 1) picture->remove();
    }
};

// Shows the options and waits: nothing here but a choice sets finished. The titles keep the order
// of part.options, because the panel reports a choice by its index.
class NRDramaFuncOption : public NRDramaFunc {
    using NRDramaFunc::NRDramaFunc;
    RefPtr<OptionPanel> panel;

    void OnEnterFunc() override {
        std::vector<std::string> titles;
        for (const DramaOption& option : part.options)
            titles.push_back(Localization::GetLocalDramaTextLine(option.contentKey));
        panel = make<OptionPanel>(titles, [this](int chosen) { OptionClickEvent(chosen); });
        context.stage->AddElementNode(panel);
    }

    void OptionClickEvent(int chosen) {
        playTapSound();
        // A target of 0 or less leaves the timeline's next index as it is, so the drama runs on in
        // its own order.
        if (const int frame = part.options[size_t(chosen)].targetFrame; frame > 0)
            context.timeline.nextPlayIndex = frame;
        // The jump and the end are both set before the event goes out, so that whoever hears it
        // finds the choice already made.
        finished = true;
        NREventManager::PushEvent(EVT_DRAMA_OPTION_CHOSEN, chosen);
    }

    void OnExitFunc() override { panel->remove(); }
};

// Does its work on entering. A step of an unknown kind has none.
class InstantFunc : public NRDramaFunc {
public:
    using NRDramaFunc::NRDramaFunc;

protected:
    // para1 is the id of a row in the drama's sound table, not of the audio itself, which the
    // row's AudioID gives. Without such a row the sound and music steps do nothing and still end.
    const SDDramaSound* soundRow() const { return SDDramaSound::GetElementByIntId(part.para1); }

private:
    virtual void work() {}

    // Final, so that a derived step puts its action in work() and cannot forget to finish.
    void OnEnterFunc() final {
        work();
        finished = true;
    }
};

class NRDramaFuncPlayAudioEffect : public InstantFunc {
    using InstantFunc::InstantFunc;

    void work() override {
        if (soundRow()) audio().PlayAudioEffectWithID(soundRow()->AudioID);
    }
};

class NRDramaFuncChangeBGM : public InstantFunc {
    using InstantFunc::InstantFunc;

    void work() override {
        if (soundRow()) audio().PlayBGMWithID(soundRow()->AudioID);
    }
};

class NRDramaFuncChangeBGImage : public InstantFunc {
    using InstantFunc::InstantFunc;

    void work() override {
        NRDramaElementBG& backdrop = context.stage->background();
        // An id below 1 takes the picture away instead of setting one.
        part.para1 >= 1 ? backdrop.SetBGSpriteById(part.para1) : backdrop.RemoveBGSprite();
    }
};

class NRDramaFuncSpawnBuff : public InstantFunc {
    using InstantFunc::InstantFunc;

    // The buff is not applied here; its id goes out with the event for others to act on.
    void work() override { NREventManager::PushEvent(EVT_DRAMA_SPAWN_BUFF, part.para1); }
};

}  // namespace

std::unique_ptr<NRDramaFunc> DoPartFunc(const NRDramaTimelineFramePart& part, NRDramaContext& context) {
    switch (part.actFunc) {
        case speakLeft:
        case speakRight:
        case aside: return std::make_unique<NRDramaFuncRoleSpeak>(part, context);
        case showLeft:
        case showRight: return std::make_unique<NRDramaFuncRoleShow>(part, context);
        case leaveLeft:
        case leaveRight: return std::make_unique<NRDramaFuncRoleLeave>(part, context);
        case illustration: return std::make_unique<NRDramaFuncShowIllustration>(part, context);
        case runningText: return std::make_unique<NRDramaBlackScreenRunWord>(part, context);
        case choice: return std::make_unique<NRDramaFuncOption>(part, context);
        case sound: return std::make_unique<NRDramaFuncPlayAudioEffect>(part, context);
        case music: return std::make_unique<NRDramaFuncChangeBGM>(part, context);
        case background: return std::make_unique<NRDramaFuncChangeBGImage>(part, context);
        case buff: return std::make_unique<NRDramaFuncSpawnBuff>(part, context);
        // An act without a case gets the bare InstantFunc, whose work() is empty, so it ends on
        // entering and does not hold up the drama.
        default: return std::make_unique<InstantFunc>(part, context);
    }
}
