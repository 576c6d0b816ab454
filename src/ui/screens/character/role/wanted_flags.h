#pragma once
#include <span>
#include <vector>

#include "data/models/center_character.h"
#include "ui/framework/widgets.h"

// The flags of the first eight nations that hunt the hero, on the line of a caption. They are copies of the
// pattern with that name, and replace those of the last call. The caller spreads them out.
std::vector<Widget*> showWantedFlags(
    Widget& caption, const Widget* pattern, std::string_view name, std::span<const WantedInfoData> wanted);
