// The plain widgets. One whose picture is missing draws the default look of theme.h in its place.
#pragma once
#include <string>

#include "engine/graphics/picture.h"
#include "engine/text/lettering.h"
#include "engine/ui/widget.h"

class Button : public Widget {
public:
    // Where a picture is "", the normal one serves.
    explicit Button(
        const std::string& normal = "", const std::string& pressed = "", const std::string& disabled = "");

    const std::string& picture() const;
    void setPicture(const std::string& path);  // the normal one
    void setDisabledPicture(const std::string& path);

    const std::string& title() const;
    void setTitle(std::string_view text);
    Lettering& titleLettering();  // its font, size and colour

    bool showsPicture() const override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;
    std::optional<Size> naturalSize() const override;

private:
    void drawPicture(Canvas& canvas) const;
    void drawDefaultLook(Canvas& canvas) const;
    void drawName(Canvas& canvas) const;

    Picture normalPicture, pressedPicture, disabledPicture;
    Lettering caption;
};

class Image : public Widget {
public:
    explicit Image(const std::string& path = "");

    const std::string& picture() const;
    void setPicture(const std::string& path);  // "" changes nothing, a blank path shows nothing
    void setNineSlice(std::optional<Insets> insets);
    void setMirrored(bool x, bool y = false);

    bool showsPicture() const override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;
    std::optional<Size> naturalSize() const override;

private:
    Picture shownPicture;
    PictureStyle style;
    bool isBlank = false;
};

// String, font, colour and alignment are those of Lettering.
class Text : public Widget, public Lettering {
public:
    static constexpr float DEFAULT_SIZE = 22;

    explicit Text(std::string_view text = "", const std::string& font = "", float fontSize = DEFAULT_SIZE);

    void setSize(Size size) override;  // a fixed box to wrap and align in; height 0 is setWrapWidth()
    void setFit(bool fit) override;
    void setWrapWidth(float width);  // the height follows the text

    using Lettering::shrinkToWidth;
    void shrinkToWidth();  // a smaller font when one line of it is wider than its fixed box

    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;
    std::optional<Size> naturalSize() const override;
    void textChanged() override;
};

// Characters as cells of a picture. One outside the picture is an empty cell.
class NumberText : public Widget {
public:
    NumberText(std::string_view text, const std::string& picture, Size cell, char first);

    const std::string& string() const;
    void setString(std::string_view text);
    void setCells(const std::string& picture, Size cell, char first);

    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;
    std::optional<Size> naturalSize() const override;

private:
    void drawCell(Canvas& canvas, const Rect& place, char character) const;

    std::string characters;
    Picture cells;
    Size cellSize = {16, 24};
    char firstCharacter = '0';
};

// Holds other widgets. Its background colour is Widget::setFill().
class Panel : public Widget {
public:
    Panel();

    const std::string& picture() const;
    void setPicture(const std::string& path);  // stretched over the box
    void setNineSlice(std::optional<Insets> insets);
    void setClip(bool clip);

    bool clips() const override;
    bool showsPicture() const override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    Picture background;
    PictureStyle style;
    bool isClipping = false;
};

class CheckBox : public Widget {
public:
    CheckBox();

    bool selected() const;
    void setSelected(bool selected);
    void onChange(std::function<void(CheckBox&)> handler);  // selected() is already the new state
    void toggle();                                          // as the player's tap does, with the event

    void handleTouch(TouchPhase phase, const Touch& touch) override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    Callback<CheckBox&> changed;
    bool isSelected = false;
};

class Slider : public Widget {
public:
    Slider();

    int percent() const;
    void setPercent(int percent);                         // cut to 0 to 100
    void onChange(std::function<void(Slider&)> handler);  // percent() is already the new one
    void drag(int percent);                               // as the player's finger does, with the event

    void handleTouch(TouchPhase phase, const Touch& touch) override;
    bool takesDrag(Point distance) const override;
    void handleDrag(TouchPhase phase, const Touch& touch) override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    Callback<Slider&> changed;
    int value = 0;
};

// Fills from the left, with its picture or its fill colour.
class Bar : public Widget {
public:
    explicit Bar(const std::string& picture = "", float percent = 100);

    float percent() const;
    void setPercent(float percent);  // cut to 0 to 100
    const std::string& picture() const;
    void setPicture(const std::string& path);

    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;
    std::optional<Size> naturalSize() const override;

private:
    Picture filling;
    float value = 0;
};
