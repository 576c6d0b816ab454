/*
 * Opens the icon details window with real texts and checks that its close button removes it.
 */
#include "core/doors/details.h"
#include "support/screen_test.h"

using ImageDetailsTest = ScreenTest;

TEST_F(ImageDetailsTest, ItsButtonClosesIt) {
    showRealTexts();
    openWindow(_UI_COMMON_ICON_DETAILS);
    shot("icon_details");
    tap("button_close");
    EXPECT_FALSE(UIManager::GetUIInst(_UI_COMMON_ICON_DETAILS));
}
