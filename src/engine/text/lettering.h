// A text and how it looks: what labels, text widgets, button titles and edit boxes share.
// Its size is right directly after any change. Cheap to copy.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/geometry.h"

class Canvas;
struct TextLayout;

enum class Align { left, centre, right };
enum class VerticalAlign { top, centre, bottom };

using Recolour = Colour (*)(Colour);

// How laid-out text is painted. Outline and shadow add nothing to its size.
struct Ink {
    Colour colour;
    Colour outline;
    int outlineWidth = 0;
    Colour shadow;
    Point shadowOffset;  // none: no shadow
    Align align = Align::left;
    VerticalAlign verticalAlign = VerticalAlign::top;
    Recolour recolour = nullptr;  // of the letters, marked-up ones too
};

class Lettering {
public:
    virtual ~Lettering() = default;

    const std::string& string() const;  // exactly as set, mark-up included
    void setString(std::string_view text);
    const std::string& font() const;
    void setFont(const std::string& file);
    float fontSize() const;
    void setFontSize(float size);
    Colour colour() const;
    void setColour(Colour colour);
    void setOutline(Colour colour, int width);  // 0 takes it away
    void setShadow(Colour colour, Point offset);

    Align align() const { return ink.align; }

    VerticalAlign verticalAlign() const { return ink.verticalAlign; }

    void setAlign(Align align);
    void setVerticalAlign(VerticalAlign align);
    float wrapWidth() const;
    void setWrapWidth(float width);  // the height follows the text; 0 does not wrap

    Size textSize() const;            // as laid out
    void shrinkToWidth(float width);  // a smaller font when one line of it is wider
    void drawText(Canvas& canvas, const Rect& box, Recolour recolour = nullptr) const;  // aligned in the box

protected:
    virtual void textChanged() {}  // its size may be another

private:
    const TextLayout& layout() const;
    void changed();

    std::string written, fontFile;
    float lineHeight = 20, widthLimit = 0;
    Ink ink;
    mutable std::shared_ptr<const TextLayout> laidOut;  // null after a change
};
