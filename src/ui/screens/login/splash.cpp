// The first window: it fades in and out, and leads to the terms of use until they have been accepted.
#include "core/doors/login.h"
#include "data/data_utils.h"
#include "engine/actions/actions.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"

namespace {

constexpr double FADE_IN_SECONDS = 0.8, SEEN_SECONDS = 1.7, FADE_OUT_SECONDS = 0.5;

void leadOn() {
    if (DataUtils::GetIntForKey(login::TERMS_ACCEPTED_KEY, 0, Scope::device))
        UIManager::PushUI(_UI_START);
    else
        login::askToAcceptTerms();
}

class UILoginSplash : public IUIBase {
    void OnShow() override {
        m_mainWidget->setOpacity(0);
        m_mainWidget->run(act::sequence(act::fadeIn(FADE_IN_SECONDS), act::wait(SEEN_SECONDS),
            act::fadeOut(FADE_OUT_SECONDS), act::call(leadOn)));
    }
};

const Window<UILoginSplash> window(_UI_SPLASH);

}  // namespace
