// How the nations stand to the hero's, and which tax rates a governor may therefore ask of them.
#pragma once
#include <vector>

namespace wire {
struct GetFriendValueResult;
}

int friendlinessSteps(int value);  // of the server's value; the least ill will counts as a whole step

// In whole steps; below 0 is hostile.
class Relations {
public:
    Relations() = default;
    Relations(const wire::GetFriendValueResult& reply, int homeNation);

    // By nation - 1, with one more at the end. That one and the home nation's are 1.
    const std::vector<int>& GetAllFriendValueArr() const { return values; }

    int GetFriendValueNum(int nation) const;  // 0 for an unknown nation
    bool isKnownFriend(int nation) const;

    struct Range {
        int min, max;

        bool operator==(const Range&) const = default;
    };

    // In the city where the hero is.
    std::vector<Range> GetTaxRateRange(int nation) const;

private:
    std::vector<int> values;
};
