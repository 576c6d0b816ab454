/*
 * Holds the latest plan and hands out its pushes once their time, counted from follow(), has come.
 */
#include "host/practice/timetable.h"

namespace practice {

void Timetable::follow(Answer& answer, double now) {
    if (!answer.later) return;
    planned = std::move(*answer.later);
    start = now;
}

std::vector<Said> Timetable::takeDue(double now) {
    std::vector<Said> due;
    // Stops at the first not yet due, so plans must be sorted.
    while (!planned.empty() && start + planned.front().seconds <= now) {
        due.push_back(std::move(planned.front().push));
        planned.erase(planned.begin());
    }
    return due;
}

}  // namespace practice
