// The server replaces tables without an update of the app: each login tells it the signatures of the files
// that the client holds, and its reply brings those that are out of date.
#pragma once

namespace wire {
struct EmailLoginResult;
}

// One wrong row can keep the player from the very login that would bring a better one. So a start deletes
// what was pushed if the three before have come to no login, and the next reply brings it again. One or two
// may have had no network. NRSingle notes each start before it reads a table.
void noteStart();
bool haveLastStartsFailed();

// Stores the files that came with a login and puts them in force: static tables through
// NRStaticDataUpdater, all others through ShopData. A file with a wrong name, size or content is refused, and
// so is one for which the others left no room (limits.h). Of two with one name the later counts.
void installPushedFiles(const wire::EmailLoginResult& login);
