// An animation of a window: a chain of SDUIAnim rows, each a fragment that plays a frame range of one scene
// file's timeline and may start sounds at given frames. It runs while somebody holds it.
#pragma once
#include <functional>
#include <vector>

#include "engine/scene/node.h"

class Timeline;
struct SDUIAnim;

class IUIBaseCCSTimeline : public Object {
public:
    using FragmentEnded = std::function<void(int endFrame, int fragmentIndex)>;

    // Null without such a row or its scene file.
    static RefPtr<IUIBaseCCSTimeline> PlayCCSTimeline(int id, Node& target, FragmentEnded ended);

    IUIBaseCCSTimeline(int id, RefPtr<Timeline> timeline, Node& target, FragmentEnded ended);
    ~IUIBaseCCSTimeline() override;

    bool IsTimelineFinished() const { return current >= fragments.size(); }

    void SetDone();  // stops where it is, and tells nobody

private:
    struct UIAnimEventTrigger {
        int frame, eventId;
        bool repeats;  // in every round of a loop
        bool hasFired = false;
    };

    struct Fragment {
        int firstFrame, lastFrame;
        int milliseconds;  // 0 plays once; above 0 it loops for so long, below 0 for ever
        std::vector<UIAnimEventTrigger> triggers;
        bool isStarted = false;
        double secondsPlayed = 0;

        explicit Fragment(const SDUIAnim& row);
    };

    RefPtr<Timeline> timeline;
    WeakPtr<Node> target;
    FragmentEnded ended;
    std::vector<Fragment> fragments;
    size_t current = 0;

    void update(double frameTime) override;
    void OnHandle(Fragment& fragment) const;
    bool IsFragmentFinish(const Fragment& fragment) const;
};
