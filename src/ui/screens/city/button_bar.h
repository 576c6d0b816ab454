// The row of buttons at the lower edge of the city, which folds to five and unfolds to eight.
#pragma once

class Widget;

bool isButtonBarMoving(Widget* city);
void showAndHideCityButton(Widget* city);  // folds an unfolded row, and unfolds a folded one
