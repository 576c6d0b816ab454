/*
 * Plays a part's animations one at a time. Without an animation to play, the end is still told,
 * through an action on the window.
 */
#include "ui/screens/maze/hud/part.h"

#include "engine/actions/actions.h"

void MazeHudPart::PlayAnimWithID(int id, std::function<void()> ended) {
    const auto tell = [this, ended] {
        if (ended && window.isOpen()) ended();
    };
    if (animation) animation->SetDone();
    animation = IUIBaseCCSTimeline::PlayCCSTimeline(id, *view(), [tell](int, int) { tell(); });
    if (!animation) window.run(act::call(tell));
}
