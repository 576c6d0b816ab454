// How the bar girl's favour shows: stars and a glow round her portrait, hearts when it grows, and the view
// that explains it.
#pragma once

class UIBasicLayer;
class Widget;

namespace tavern {

enum class FavourGain { drink, gift, bestGift };

void showFavorStatus(Widget* portrait, int favour);  // in place of the former
void hideFavorStatus(Widget* portrait);
void showFavorDegreeAction(Widget* portrait, FavourGain gain);
void explainFavour(UIBasicLayer& tavern, int favour);

}  // namespace tavern
