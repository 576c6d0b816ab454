#pragma once
#include "ui/framework/loading_indicator.h"
#include "ui/framework/window.h"

// The window that stands over everything while the player waits (UIManager::OpenLoading).
RefPtr<IUIBase> loadingWindow(UILoadingIndicator::Kind kind);
