/*
 * Fits foreign text into one line of a label by trying lengths against its width, and checks what
 * is typed into boxes at each edit event.
 */
#include "ui/framework/foreign_text.h"

#include <algorithm>
#include <utility>

#include "engine/text/measure.h"
#include "engine/ui/editbox.h"
#include "ui/framework/inform.h"
#include "ui/framework/texts.h"

namespace ui {

std::string withoutBreaks(std::string_view text) {
    std::string line(text);
    std::ranges::replace_if(
        line, [](unsigned char byte) { return byte < ' '; }, ' ');
    return line;
}

float setOneLine(Widget* view, std::string_view path, std::string_view text) {
    constexpr int MOST_CHARACTERS = 200;
    auto* label = find<Text>(view, path);
    if (!label) return 0;
    // One character beyond the limit is kept, so that a text of 201 still differs from one of 200
    // when it is cut.
    const std::string line = withoutBreaks(firstCharacters(text, MOST_CHARACTERS + 1));
    const auto cutTo = [&](int characters) { return literally(apostrophe(line, characters)); };
    const auto widthOf = [&](int characters) {
        return measure(cutTo(characters), label->font(), label->fontSize()).width;
    };

    int fitting = MOST_CHARACTERS;
    if (widthOf(fitting) > label->size().width) {
        int tooMany = std::exchange(fitting, 0);
        // `fitting` fits or is 0, and `tooMany` is too wide. If 12 characters fit, 100, 50 and 25
        // prove too wide, 12 fits, then 18, 15 and 13 are too wide, and 12 stays.
        while (tooMany - fitting > 1) {
            const int middle = (fitting + tooMany) / 2;
            (widthOf(middle) > label->size().width ? tooMany : fitting) = middle;
        }
    }
    label->setString(cutTo(fitting));
    return widthOf(fitting);
}

void paleIfEmpty(TextEntry& box) {
    constexpr int PALE = 127, OPAQUE = 255;
    box.setOpacity(box.text().empty() ? PALE : OPAQUE);
}

void refuseMarkup(TextEntry* box, Node& owner) {
    if (!box) return;
    // The owner is held weakly, as the box may report an edit after it has gone.
    const auto check = [owner = WeakPtr(&owner)](TextEntry& entry, EditEvent) {
        if (illegal_character_check(entry.text())) {
            entry.setText("");
            if (owner) UIInform::openConfirmYes(*owner, "TIP_INPUT_ILLEGAL_CHARACTER");
        }
        // After the wiping, so that a wiped box turns pale as well.
        paleIfEmpty(entry);
    };
    box->onEdit(check);
    // Run once now, for a text that the box already holds and for its first paleness.
    check(*box, EditEvent::changed);
}

}  // namespace ui
