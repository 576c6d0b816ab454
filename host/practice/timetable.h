// The pushes that a reply has announced for later, such as the turns of a siege. Times are in seconds, on any
// clock of the owner's.
#pragma once
#include <vector>

#include "host/practice/answers.h"

namespace practice {

class Timetable {
public:
    void follow(Answer& answer, double now);  // one that says nothing of later changes nothing
    std::vector<Said> takeDue(double now);

    bool isEmpty() const { return planned.empty(); }

private:
    std::vector<Planned> planned;
    double start = 0;
};

}  // namespace practice
