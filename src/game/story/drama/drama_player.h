// Plays the cut-scenes of SDDramasIndex, one at a time, over whatever is on show. A frame's steps run until
// all have finished, then the next frame plays. Start and end are told on the bus. Main thread only.
#pragma once
#include <memory>
#include <vector>

#include "core/singleton.h"
#include "core/ticker.h"
#include "data/static/localization.h"

enum class DramaMode { maze, mainTask, companion, screen };

// From here on, one that plays for a companion ends with EVT_DRAMA_ENDED in place of EVT_DRAMA_COMPLETED.
inline constexpr int FIRST_COMPANION_DRAMA = 1001;

class NRDramaPlayer : public SingletonPtr2<NRDramaPlayer>, public NRGlobalTicker {
public:
    NRDramaPlayer();
    ~NRDramaPlayer() override;

    // False for an unknown one, and while another plays. The mode counts even then.
    bool PlayDramaWithIndex(int index, DramaMode mode, NRDramaUserDict words = {});
    bool isPlaying(int index) const;
    void breakOff(int index);             // if it is the one that plays; nobody hears of such an end
    void JumpToTimelineIndex(int frame);  // once the current one has finished

private:
    struct Performance;

    DramaMode playMode = DramaMode::maze;
    std::unique_ptr<Performance> playing;

    void Tick(float frameTime) override;
    void PlayParts();  // of the next frame
    void FinishPlay();
    void NoticeServerDramaCompleted(int index) const;
};
