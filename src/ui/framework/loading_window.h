#pragma once
#include "ui/framework/loading_indicator.h"
#include "ui/framework/window.h"

// The window that stands over everything while the player waits (UIManager::OpenLoading).
RefPtr<IUIBase> loadingWindow(UILoadingIndicator::Kind kind);

namespace ui {

// For a notice that goes by itself: under that window it keeps out of sight, and begins after it.
void beginInSight(Widget* notice, const std::function<void()>& begin);

}  // namespace ui
