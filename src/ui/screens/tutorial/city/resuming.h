// Where the guided city goes on, and with what in the purse. The device's stage, the server's status and the
// mark of this login each know a part of that.
#pragma once
#include <optional>

#include "ui/screens/tutorial/progress.h"

namespace tutorial {

// Each nation has six rows of config/main_tasks_guide, in this order.
enum class Task { shipyard, tavern, purchase, voyage, palace, sale };

int taskId(Task task, int nation);

struct CityStart {
    enum { readTask, claimReward, lastLessons } doing = readTask;

    Task task = Task::shipyard;

    bool operator==(const CityStart&) const = default;
};

CityStart checkCurStage(Stage stage, Mark mark);

std::optional<Amounts> amountsAtArrival(Stage stage, Mark mark);  // none: they stay as they are

}  // namespace tutorial
