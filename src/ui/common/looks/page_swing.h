// How the screens of events change their page: one swings out to the left, then the next swings in.
#pragma once

class Widget;

namespace ui {

// Gives the seconds until `coming` is in place. Without a page that leaves, it waits for the first mate to
// go.
double swingPages(Widget* leaving, Widget* coming);

}  // namespace ui
