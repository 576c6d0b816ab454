// The failures that no screen has to tell itself: a time-out, a lost link, and the codes that the table
// SDServerErrorCode lists. Every other refusal is shown by the screen that asked.
#pragma once
#include "net/reply.h"

class NRErrorHandler {
public:
    static void OnMessageErr(const Reply& reply);  // nothing usable came back on the game link
};
