#include "game/story/drama/drama_actions.h"

#include "app/audio.h"
#include "data/static/records/drama.h"

namespace {

using enum DramaAct;

void playTapSound() {
    audio().PlayAudioEffectWithID(1);
}

Side sideOf(DramaAct act) {
    return act == speakLeft || act == showLeft || act == leaveLeft ? Side::left : Side::right;
}

// A step that hears the taps on the background.
class TappedFunc : public NRDramaFunc {
public:
    using NRDramaFunc::NRDramaFunc;

protected:
    virtual void tapped() = 0;

    void hearTaps() {
        const auto hear = [this] {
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

// A portrait comes or goes.
class NRDramaFuncRoleMove : public NRDramaFunc {
    using NRDramaFunc::NRDramaFunc;
    float elapsed = 0;

    void OnEnterFunc() override {
        if (part.actFunc == showLeft || part.actFunc == showRight)
            context.stage->showRole(part.para1, part.para2, sideOf(part.actFunc));
        else
            context.stage->dismissRole(sideOf(part.actFunc));
    }

    void OnUpdateFunc(float frameTime) override { finished = (elapsed += frameTime) > Portrait::SECONDS; }
};

class NRDramaFuncRoleSpeak : public TappedFunc {
    using TappedFunc::TappedFunc;
    RefPtr<SpeechBox> box;

    void OnEnterFunc() override {
        DramaStage& stage = *context.stage;
        const Side side = sideOf(part.actFunc);
        const bool isAside = part.actFunc == aside;
        box = stage.box(isAside ? SpeechBox::aside : side == Side::left ? SpeechBox::left : SpeechBox::right);
        box->setVisible(true);
        box->say(isAside ? "" : line(stage.nameKey(side)), line(part.content));
        if (!isAside) stage.lightSpeaker(side);
        hearTaps();
    }

    void tapped() override {
        finished = box->tap();
        box->setVisible(!finished);
    }
};

class NRDramaBlackScreenRunWord : public TappedFunc {
    using TappedFunc::TappedFunc;
    RefPtr<SpeechBox> text;

    void OnEnterFunc() override {
        context.stage->background().SetBGOpacity(1);
        text = make<SpeechBox>(SpeechBox::runningText, 0.3);
        context.stage->AddElementNode(text);
        text->say("", line(part.content));
        hearTaps();
    }

    void tapped() override { finished = text->tap(); }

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
        if (part.para2 >= 1) hearTaps();
    }

    void OnUpdateFunc(float frameTime) override {
        finished |= (elapsed += frameTime) * 1000 >= float(part.para2);
    }

    void tapped() override { finished = true; }

    void OnExitFunc() override {
        if (picture && part.para2 >= 1) picture->remove();
    }
};

class NRDramaFuncOption : public NRDramaFunc {
    using NRDramaFunc::NRDramaFunc;
    RefPtr<OptionPanel> panel;

    void OnEnterFunc() override {
        std::vector<std::string> titles;
        for (const DramaOption& option : part.options)
            titles.push_back(Localization::GetLocalDramaTextLine(option.content));
        panel = make<OptionPanel>(titles, [this](int chosen) { choose(chosen); });
        context.stage->AddElementNode(panel);
    }

    void choose(int chosen) {
        playTapSound();
        if (const int frame = part.options[size_t(chosen)].targetFrame; frame > 0)
            context.timeline.nextPlayIndex = frame;
        finished = true;
        NREventManager::PushEvent(EVT_DRAMA_OPTION_CHOSEN, std::to_string(chosen));
    }

    void OnExitFunc() override { panel->remove(); }
};

// Does its work on entering. A step of an unknown kind has none.
class InstantFunc : public NRDramaFunc {
    using NRDramaFunc::NRDramaFunc;

    void OnEnterFunc() override {
        const SDDramaSound* audible = SDDramaSound::GetElementByIntId(part.para1);
        const std::string parameters = std::to_string(part.para1) + "," + std::to_string(part.para2);
        if (part.actFunc == sound && audible) audio().PlayAudioEffectWithID(audible->AudioID);
        if (part.actFunc == music && audible) audio().PlayBGMWithID(audible->AudioID);
        if (part.actFunc == background) context.stage->background().SetBGSpriteById(part.para1);
        if (part.actFunc == item) NREventManager::PushEvent(EVT_DRAMA_SPAWN_ITEM, parameters);
        if (part.actFunc == buff) NREventManager::PushEvent(EVT_DRAMA_SPAWN_BUFF, parameters);
        finished = true;
    }
};

}  // namespace

std::unique_ptr<NRDramaFunc> DoPartFunc(const NRDramaTimelineFramePart& part, NRDramaContext& context) {
    switch (part.actFunc) {
        case speakLeft:
        case speakRight:
        case aside: return std::make_unique<NRDramaFuncRoleSpeak>(part, context);
        case showLeft:
        case showRight:
        case leaveLeft:
        case leaveRight: return std::make_unique<NRDramaFuncRoleMove>(part, context);
        case illustration: return std::make_unique<NRDramaFuncShowIllustration>(part, context);
        case runningText: return std::make_unique<NRDramaBlackScreenRunWord>(part, context);
        case choice: return std::make_unique<NRDramaFuncOption>(part, context);
        default: return std::make_unique<InstantFunc>(part, context);
    }
}
