#pragma once

enum class ExpeditionEnd { starved = 1, defeated = 2, finished = 3 };

// Opens the notice that says so, tells the server, and leads back to the sea.
void endExpedition(ExpeditionEnd why);
