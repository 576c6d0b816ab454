// The colours of the captions in the two kinds of tab bar: across the top of a screen, and down its side.
#pragma once
#include "ui/framework/widgets.h"

inline constexpr ui::Tabs TOP_TABS = {{255, 233, 195}, {231, 192, 125}};
inline constexpr ui::Tabs SIDE_TABS = {{241, 200, 129}, {46, 29, 14}};
