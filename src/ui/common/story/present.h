// What the player has just been given: it flies in, one thing after the other.
#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "core/things.h"
#include "ui/framework/window_manager.h"

namespace wire {
struct GetPretaskItemsResult;
}

inline constexpr _E_WINDOWS _UI_GET_NPC_PRESENT{213};

struct Present {
    int64_t coins = 0, golds = 0, sailorCoins = 0;
    std::vector<ThingAmount> items = {};
    int64_t exp = 0, fame = 0;  // shown last; alone they are no present

    static Present of(const wire::GetPretaskItemsResult& reply);  // what a task begins with

    bool isEmpty() const { return coins <= 0 && golds <= 0 && sailorCoins <= 0 && items.empty(); }
};

namespace ui {

void showPresent(const Present& present, std::function<void()> shown = nullptr);

void resumeStory();  // where the main task has something to play, the city plays it

}  // namespace ui
