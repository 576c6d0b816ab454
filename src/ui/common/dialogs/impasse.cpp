/*
 * Counts how often a place was refused and picks the dialog by it: refusals one and two get a
 * plain notice, the third and later ones a choice between asking again and the login.
 */
#include "ui/common/dialogs/impasse.h"

#include "ui/common/dialogs/two_ways.h"
#include "ui/framework/inform.h"
#include "ui/framework/pause.h"
#include "ui/framework/views.h"

void Impasse::tell(Node& owner, const std::string& text, std::function<void()> askAgain) {
    constexpr int MOST_WITHOUT_A_WAY_OUT = 2;
    if (++refusals <= MOST_WITHOUT_A_WAY_OUT)
        return UIInform::openConfirmYes(owner, text, std::move(askAgain));
    Widget* dialog = ui::offerWays(
        owner, text.c_str(), {"IDS_TRY_AGAIN", std::move(askAgain)}, {"IDS_LOGIN_LOG_IN", ui::backToLogin});
    // Without the close button one of the two ways has to be taken.
    ui::hide(dialog, "button_close");
    if (dialog) ui::haltWhileOpen(*dialog);
}
