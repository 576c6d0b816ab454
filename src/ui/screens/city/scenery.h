// What the city looks like: its background and its buildings. All are those of the hero's city, in the view
// of the city or of its guided copy.
#pragma once

class Widget;

void loadBackground(Widget* root);  // with the festival's decoration; the weather is apart (weather.h)
void villageButtonShow(Widget* root);
void setMainLayerButton(Widget* root, bool bright);  // only the guarded buildings are ever dim
