// Breaking text into lines and painting them: the one way for plain, marked-up and rich text.
// Lines break at blanks, else between characters, and each takes at least one character.
#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/text/lettering.h"
#include "engine/text/markup.h"

// Text in one style, or a box that flows with the text.
struct Span {
    TextRun run;  // with its size set
    std::string font;
    std::optional<Size> box;
    int element = 0;  // of a rich text
};

struct TextLayout {
    struct Piece {
        int span;
        std::string text;
        Rect box;  // from the lower left corner of the whole, with every line at the left
        float lineWidth;
        bool rightToLeft;
    };

    std::vector<Span> spans;
    std::vector<Piece> pieces;  // as they are read
    Size size;

    float caret() const;  // where the next character would stand in the last line
};

void appendSpans(std::vector<Span>& spans, std::string_view text, const std::string& font, float size);
TextLayout layOut(std::vector<Span> spans, float width, float gap = 0);  // width 0 does not wrap

// Remembers its latest answers.
std::shared_ptr<const TextLayout> layOut(
    std::string_view text, const std::string& font, float size, float width);

void paint(Canvas& canvas, const TextLayout& layout, const Rect& box, const Ink& ink);

// Painted pieces are kept as textures. The display calls this after each frame, to free those long unseen.
void forgetUnseenTexts();
