// The failures that no screen has to tell itself: a time-out, a lost link, and every refusal of which neither
// a receiver nor a screen has said a word. For those that the table SDServerErrorCode lists, most of them for
// want of money, there is a prompt. Of the rest a toast says that it didn't work, if the player had asked.
#pragma once
#include "net/reply.h"

struct NRErrorHandler {
    static void OnMessageErr(const Reply& reply);  // nothing came back on the game link
    static void OnUntoldRefusal(const Reply& reply, bool playerHasAsked);

    // Whether it is for the page to say why: not when nothing came, nor when the table has a prompt.
    static bool isForPage(const Reply& reply);
};
