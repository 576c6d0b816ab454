// A row of marks, such as the blocked cells of a maze. Outside it nothing is set, and nothing can be.
#pragma once
#include <algorithm>
#include <vector>

class BitSetMap {
public:
    explicit BitSetMap(int size) : bits((std::max(size, 0) / WORD_BITS + 1) * WORD_BITS) {}

    bool Test(int index) const { return holds(index) && bits[index]; }

    void Set(int index, bool on = true) {
        if (holds(index)) bits[index] = on;
    }

    void UnSet(int index) { Set(index, false); }

private:
    static constexpr int WORD_BITS = 32;  // it holds whole words, and so a few marks more than its size

    std::vector<bool> bits;

    bool holds(int index) const { return index >= 0 && index < std::ssize(bits); }
};
