// The steps of a cut-scene while they play.
#pragma once
#include <memory>

#include "core/events.h"
#include "data/static/localization.h"
#include "game/story/drama/drama_timeline.h"
#include "ui/common/story/drama_stage.h"

// What the steps of one cut-scene share.
struct NRDramaContext {
    NRDramaTimeline timeline;
    NRDramaUserDict userDict;
    const RefPtr<DramaStage> stage = make<DramaStage>();
};

// Entered in the tick after its frame began, then updated in every tick until it has finished, then left.
class NRDramaFunc : public NRBasicObject {
public:
    bool finished = false;

    NRDramaFunc(const NRDramaTimelineFramePart& part, NRDramaContext& context)
        : part(part), context(context) {}

    virtual void OnEnterFunc() = 0;

    virtual void OnUpdateFunc(float /*frameTime*/) {}

    virtual void OnExitFunc() {}

protected:
    const NRDramaTimelineFramePart& part;
    NRDramaContext& context;
};

std::unique_ptr<NRDramaFunc> DoPartFunc(const NRDramaTimelineFramePart& part, NRDramaContext& context);
