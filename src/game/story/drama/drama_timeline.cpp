/*
 * Groups the rows of a cut-scene into frames and steps through them by number. The constructor
 * first collects the rows whose id lies in the range, both ends included, then folds the choices,
 * which needs the complete frames. After that just the two play indices change.
 */
#include "game/story/drama/drama_timeline.h"

#include <climits>

#include "core/debug_log.h"
#include "data/static/records/drama.h"

static NRDramaTimelineFramePart ParseDramaData(const SDDramaData& row) {
    constexpr int END_MARK = 2;
    return {DramaAct(row.act_func), row.act_p1, row.act_p2, row.content, row.mark == END_MARK};
}

NRDramaTimeline::NRDramaTimeline(int index) : dramaIndex(index) {
    ParseDramaTimeline();
    CombineDrama();
}

// No frame could follow one with the highest number, so such a row is left out.
void NRDramaTimeline::ParseDramaTimeline() {
    const SDDramasIndex& range = SDDramasIndex::row(dramaIndex);
    for (const SDDramaData& row : SDDramaData::GetIntTable())
        if (row.id >= range.start_id && row.id <= range.end_id && row.queue != INT_MAX)
            frames[row.queue].push_back(ParseDramaData(row));
}

// A frame that begins with a choice is that choice alone.
void NRDramaTimeline::CombineDrama() {
    for (auto& [number, parts] : frames) {
        if (parts.front().actFunc != DramaAct::choice) continue;
        // The first row becomes an option too, so three rows give three options. The resize drops
        // the other rows with their end marks, which leaves the first row's mark to decide whether
        // the choice ends the cut-scene.
        for (const auto& part : parts) parts.front().options.push_back({part.para1, part.contentKey});
        parts.resize(1);
    }
}

const NRDramaTimelineFrame* NRDramaTimeline::getFrameByID(int number) const {
    const auto found = frames.find(number);
    return found != frames.end() ? &found->second : nullptr;
}

const NRDramaTimelineFrame* NRDramaTimeline::StepPlayFrame() {
    // Moves on even to a missing number, which makes isAtEnd() true.
    curPlayIndex = nextPlayIndex;
    const NRDramaTimelineFrame* frame = getFrameByID(curPlayIndex);
    if (frame)
        ++nextPlayIndex;
    else
        Utils::FileLogDebug(
            "Drama", "id:" + std::to_string(dramaIndex) + "-- frame error:" + std::to_string(curPlayIndex));
    return frame;
}

bool NRDramaTimeline::isAtEnd() const {
    const NRDramaTimelineFrame* frame = getFrameByID(curPlayIndex);
    return !frame || frame->back().isEndPoint;
}
