// The colours of the captions in a tab bar.
#pragma once
#include "ui/framework/widgets.h"

inline constexpr ui::Tabs TAB_CAPTIONS = {{241, 200, 129}, {239, 227, 198}};
