// The fort's two pages on which there is nothing to do.
#pragma once

namespace wire {
struct GetNationWarCityLostResult;
}

class Node;
class Widget;

namespace nationwar {

// What the war has brought the hero, and the fallen cities of both sides. It may be filled again.
void openWarstatus(Node& fort, Widget* page, const wire::GetNationWarCityLostResult& report);

void openRulesPanel(Widget* page);

}  // namespace nationwar
