/*
 * Claims the data folder with an exclusive lock on the folder itself, held from the constructor to
 * the destructor, and moves damaged files out of the way before they are loaded. Both parts report
 * through the public fault, so the caller has to look at it after either.
 */
#include "host/desktop/data_folder.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/json.h"

namespace fs = std::filesystem;

DataFolder::DataFolder(const fs::path& path) : path(path) {
    if (!files().makeFolder(path))
        fault = "Cannot make the data folder " + path.string() + ". To use another: --data DIR";
    lock = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // LOCK_NB makes a second program fail at once instead of waiting. Only EWOULDBLOCK means that
    // another one holds the lock.
    if (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        fault = "The game is already open. To play another one beside it, give that a folder: --data DIR";
}

// The system does the same for a program that is killed.
DataFolder::~DataFolder() {
    if (lock >= 0) close(lock);
}

bool DataFolder::putDamagedAside() {
    bool wasDamaged = false;
    for (const fs::path& file : {settings, practice}) {
        if (!files().exists(file) || json::parse(files().readText(file)).IsObject()) continue;
        if (access(file.c_str(), R_OK) != 0) {
            fault = "Cannot open " + file.string();
            continue;
        }
        // Counts up to the first free name: beside settings.json.damaged1 the next copy becomes
        // settings.json.damaged2, so no earlier one is lost.
        int copy = 1;
        const auto other = [&] { return file.string() + ".damaged" + std::to_string(copy); };
        while (files().exists(other())) ++copy;
        const bool isKept =
            std::rename(file.c_str(), other().c_str()) == 0;  // not where nothing can be saved
        logOnce("%s cannot be read%s", file.c_str(), isKept ? (", and is kept as " + other()).c_str() : "");
        wasDamaged |= isKept;
    }
    return wasDamaged;
}
