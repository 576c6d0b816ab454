// A cut-scene as its rows describe it: numbered frames, each of steps that play together.
#pragma once
#include <map>
#include <string>
#include <vector>

// SDDramaData's act_func.
enum class DramaAct {
    speakLeft = 1,
    speakRight,
    aside,
    showLeft,
    showRight,
    leaveLeft,
    leaveRight,
    illustration,
    runningText,
    choice,
    sound,
    music,
    background = 14,
    item,
    buff,
};

struct DramaOption {
    int targetFrame = 0;  // 0 goes on with the next one
    std::string contentKey;
};

struct NRDramaTimelineFramePart {
    DramaAct actFunc{};
    int para1 = 0, para2 = 0;
    std::string contentKey;
    bool isEndPoint = false;
    std::vector<DramaOption> options = {};  // of a choice: one for each row of its frame
};

using NRDramaTimelineFrame = std::vector<NRDramaTimelineFramePart>;  // never empty

class NRDramaTimeline {
public:
    const int dramaIndex;
    int curPlayIndex = 0, nextPlayIndex = 1;

    explicit NRDramaTimeline(int index);  // a row of SDDramasIndex

    const NRDramaTimelineFrame* getFrameByID(int number) const;
    const NRDramaTimelineFrame* StepPlayFrame();  // the frame that plays from now on; null when it is missing
    bool isAtEnd() const;                         // nothing follows the current frame

private:
    std::map<int, NRDramaTimelineFrame> frames;

    void ParseDramaTimeline();
    void CombineDrama();
};
