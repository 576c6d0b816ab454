// The server replaces tables without an update of the app: each login tells it the signatures of the files
// that the client holds, and its reply brings those that are out of date.
#pragma once

namespace wire {
struct EmailLoginResult;
}

// Stores the files that came with a login and puts them in force: static tables through
// NRStaticDataUpdater, all others through ShopData. A file with a wrong size or content is refused, and so is
// one that nobody reads, or for which the others left no room (limits.h). Of two with one name the later
// counts.
void installPushedFiles(const wire::EmailLoginResult& login);
