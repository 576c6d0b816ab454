/*
 * Makes the portraits, speech boxes, answer buttons and touch layer of a story scene. Boxes and
 * buttons are clones of panels in one scene file, found by name, and the code then looks up their
 * labels by name as well. A speech box hands its text and taps to a Typewriter, which works on the
 * cloned label.
 */
#include "ui/common/story/stage_pieces.h"

#include "data/static/catalogue/fonts.h"
#include "engine/scenefile/scenefile.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

RefPtr<Widget> copyOfPanel(std::string_view name) {
    const RefPtr<View> file = SceneFile::load(ui::scenePath("story/navrelUI_story_boxes.csb"));
    const Widget* panel = file ? ui::find(file->main(), name) : nullptr;
    // A missing file or panel gives an empty widget, so callers can add the result without a null
    // check.
    return panel ? panel->clone() : make<Widget>();
}

// The narrator's words lean, and lie on the picture.
void letterAsNarration(Text* words) {
    if (!words) return;
    words->setFont(FONT_SERIF_ITALIC);
    words->setShadow({0, 0, 0}, {2, -2});
}

}  // namespace

Portrait::Portrait(const std::string& path, Side side) : Sprite(path) {
    setAnchor({0, 0});
    // A picture 1000 high on a design height of 640 is scaled by 0.512 and stands 512 high. The
    // check avoids a division by zero for a picture without a size. The scale must come before
    // standAside, which reads the bounds.
    if (size().height > 0) setScale(0.8f * DESIGN_SIZE.height / size().height);
    setMirrored(side == Side::right);
    standAside(side);
}

void Portrait::standAside(Side side) {
    // The anchor is the lower left corner, so a portrait 300 wide waits at x = -300 on the left,
    // and on the right it begins exactly at the screen's edge.
    setPosition({side == Side::left ? -bounds().width : DESIGN_SIZE.width, 0});
}

void Portrait::setLit(bool lit) {
    run(act::tintTo(lit ? LIT : GREY, SECONDS));
}

SpeechBox::SpeechBox(std::string_view kind, double letterSeconds) {
    const bool isRunning = kind == runningText;
    add(copyOfPanel(kind));
    // A panel without a name label is taken for narration. The lookups here and the writer below
    // search this box, so the panel must have been added first.
    if (!ui::find(this, "label_name")) letterAsNarration(ui::find<Text>(this, "label_content"));
    ui::bob(ui::find(this, "image_anchor"));
    writer.emplace(this, "label_content", "image_anchor", TypingStyle{letterSeconds, isRunning ? 4 : 3});
}

void SpeechBox::say(const std::string& name, const std::string& text) {
    ui::setText(ui::find(this, "label_name"), "", ui::literally(name));  // an aside has none
    writer->type(text);
}

void SpeechBox::clear() {
    say("", "");
    // Typing even an empty speech starts the timer, which would bring the arrow back at its end;
    // stopping prevents that. A tap then counts as all read.
    writer->stop();
}

OptionPanel::OptionPanel(const std::vector<std::string>& titles, std::function<void(int)> choose) {
    constexpr float ROW_HEIGHT = 60;
    const RefPtr<Widget> panel = copyOfPanel("panel_options");
    add(panel);
    // Two rows stand at 152 and 92, three at 182, 122 and 62, so both sets are centred on 122.
    const float top = titles.size() == 2 ? 152 : 182;
    for (int index = 0; index < int(titles.size()); ++index) {
        const RefPtr<Widget> button = copyOfPanel("button_option");
        button->setName("branchButton" + std::to_string(index + 1));
        button->setY(top - ROW_HEIGHT * float(index));
        panel->add(button);
        ui::setText(button, "", titles[size_t(index)]);
        button->onTouch([this, choose, index](Widget&, TouchPhase phase) {
            // Hiding comes before the callback, and a hidden panel ignores touches, so a second
            // finger cannot choose again.
            if (phase != TouchPhase::ended || !visible()) return;
            setVisible(false);
            choose(index);
        });
    }
}

RefPtr<Widget> makeTapCatcher(std::function<void()> tapped) {
    const auto catcher = make<Widget>();
    catcher->setName("story_veil");
    catcher->setAnchor({0, 0});
    catcher->setSize(DESIGN_SIZE);
    catcher->setTouchable(true);
    catcher->onTouch([tapped](Widget&, TouchPhase phase) {
        // The callback is called unchecked and must not be empty.
        if (phase == TouchPhase::ended) tapped();
    });
    return catcher;
}
