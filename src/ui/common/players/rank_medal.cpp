/*
 * Writes a rank into a row and gives it either its medal or the plain number colour.
 */
#include "ui/common/players/rank_medal.h"

#include "data/static/catalogue/pictures.h"
#include "ui/framework/thing_cells.h"

bool ui::showRank(Widget* row, int rank) {
    constexpr Colour WITHOUT_MEDAL = {46, 29, 14};
    // Keeps the index below in range: rank 1 takes entry 0, while 0 gets no medal.
    const bool hasMedal = rank >= 1 && rank <= std::ssize(RANK_MEDALS);
    setNumber(row, "label_rank", rank);
    show(row, "image_trophy", hasMedal);
    hasMedal ? setIcon(row, "image_trophy", RANK_MEDALS[rank - 1])
             : setColour(row, "label_rank", WITHOUT_MEDAL);
    return hasMedal;
}
