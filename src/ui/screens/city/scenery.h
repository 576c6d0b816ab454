// What the city looks and sounds like: its picture, its name, its buildings and the people before them.
#pragma once

class Widget;

// Those of the hero's city, in the view of the city or of its guided copy.
void villageButtonShow(Widget* root);
void showBuildings(Widget* root, bool bright);  // only the guarded ones are ever dim
