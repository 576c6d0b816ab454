/*
 * Builds a fresh tree of nodes from a parsed Blueprint. load() has makePieces turn each Sketch
 * into a dressed node without a parent, arrangeView size, place and join them, startLoops run the
 * timelines that widgets name, and dressMain finish the first widget. The pieces point into the
 * Blueprint's sketches, so load() holds on to it until the end.
 */
#include "engine/scenefile/scenefile.h"

#include "engine/graphics/sprite.h"
#include "engine/scenefile/arrange.h"
#include "engine/scenefile/filetexts.h"
#include "engine/scenefile/timeline.h"
#include "engine/text/font.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "engine/ui/theme.h"

namespace {

using Kind = Sketch::Kind;

// A title goes before a text as the written fallback. The tag is there because giveTags has run
// over the whole tree.
FileTexts::Entry textOf(const Sketch& sketch) {
    return fileTexts().textFor(
        sketch.key, sketch.name, *sketch.tag, sketch.title.value_or(sketch.text.value_or("")));
}

// The font of the table's row comes after the serif one and replaces it. What the sketch leaves
// open is not touched, so defaults set before the call remain.
void style(Lettering& lettering, const Sketch& sketch, const std::string& font) {
    if (sketch.serif) lettering.setFont(SERIF_FONT);
    if (!font.empty()) lettering.setFont(font);
    if (sketch.fontSize) lettering.setFontSize(*sketch.fontSize);
    if (sketch.align) lettering.setAlign(*sketch.align);
    if (sketch.verticalAlign) lettering.setVerticalAlign(*sketch.verticalAlign);
}

RefPtr<Node> makeText(const Sketch& sketch) {
    const RefPtr<Text> label = make<Text>();
    const auto [text, font] = textOf(sketch);
    const Align side = sketch.align.value_or(sketch.isCaption ? Align::centre : Align::left);
    // Below two and a half font sizes a box counts as one line: at font size 20, a height of 40 is
    // centred and one of 60 starts at the top.
    const bool isOneLine =
        !sketch.size || sketch.size->height < 2.5 * sketch.fontSize.value_or(Text::DEFAULT_SIZE);
    label->setAlign(side);
    label->setVerticalAlign(isOneLine || sketch.isCaption ? VerticalAlign::centre : VerticalAlign::top);
    // A text without a size grows from the side it is aligned to, so the anchor follows the align
    // value, halved. One with a size is anchored at its left edge, and a caption in its middle.
    label->setAnchor({sketch.isCaption ? 0.5f : sketch.size ? 0 : int(side) / 2.f, 0.5});
    // Comes after the defaults above, so that a vertical align from the file wins.
    style(*label, sketch, font);
    if (sketch.colour) label->setColour(*sketch.colour);
    if (sketch.size) label->setSize(*sketch.size);
    label->setString(text);
    return label;
}

RefPtr<Node> makeButton(const Sketch& sketch) {
    const RefPtr<Button> button = make<Button>(sketch.picture, "", sketch.dimPicture);
    const auto [title, font] = textOf(sketch);
    Lettering& lettering = button->titleLettering();
    if (!font.empty()) lettering.setFont(font);
    if (sketch.fontSize) lettering.setFontSize(*sketch.fontSize);
    if (sketch.colour) lettering.setColour(*sketch.colour);
    // With a text and no title, giveCaption has made a child that shows the text; a title here
    // would show it twice.
    if (sketch.title || !sketch.text) button->setTitle(title);
    return button;
}

RefPtr<Node> makeTextField(const Sketch& sketch) {
    const RefPtr<TextField> field = make<TextField>();
    const auto [placeholder, font] = textOf(sketch);
    style(field->lettering(), sketch, font);
    style(field->placeholderLettering(), sketch, font);
    // The colour goes to the typed text only; the placeholder keeps its own.
    if (sketch.colour) field->lettering().setColour(*sketch.colour);
    field->setPlaceholder(placeholder);
    return field;
}

// Takes the text straight from the file, past the table and the game's look-up. Font size 20 gives
// a size of 12 by 20.
RefPtr<Node> makeNumberText(const Sketch& sketch) {
    const float height = sketch.fontSize.value_or(Text::DEFAULT_SIZE);
    return make<NumberText>(sketch.text.value_or(""), sketch.picture, Size{height * 0.6f, height}, '0');
}

RefPtr<Node> makeImage(const Sketch& sketch) {
    const RefPtr<Image> image = make<Image>(sketch.picture);
    if (sketch.slice) image->setNineSlice(Insets{});
    return image;
}

// Shared by panels, lists and scroll areas. The faint fill is a default, which dress replaces if
// the sketch has a fill.
RefPtr<Node> dressPanel(RefPtr<Panel> panel, const Sketch& sketch) {
    panel->setPicture(sketch.picture);
    if (sketch.slice) panel->setNineSlice(Insets{});
    panel->setFill(theme::FAINT);
    if (sketch.clip) panel->setClip(true);
    return panel;
}

RefPtr<Node> makeList(const Sketch& sketch) {
    const RefPtr<List> list = make<List>(sketch.horizontal ? Direction::horizontal : Direction::vertical);
    list->setGap(sketch.gap.value_or(0));
    return dressPanel(list, sketch);
}

RefPtr<Node> makeSlider(const Sketch& sketch) {
    const RefPtr<Slider> slider = make<Slider>();
    // The fraction is cut off: 49.9 becomes 49.
    slider->setPercent(int(sketch.percent.value_or(0)));
    return slider;
}

// A sprite without a picture would be a white box: it shows its name instead.
RefPtr<Node> makeSprite(const Sketch& sketch) {
    const RefPtr<Sprite> sprite = make<Sprite>(sketch.picture.empty() ? sketch.name : sketch.picture);
    sprite->setCascade(true);
    return sprite;
}

RefPtr<Node> makeHolder() {
    const RefPtr<Widget> holder = make<Widget>();
    holder->setAnchor({});
    return holder;
}

// The kind can be read without a check, since sketchOf always sets one.
RefPtr<Node> makeNode(const Sketch& sketch) {
    switch (*sketch.kind) {
        case Kind::button: return makeButton(sketch);
        case Kind::image: return makeImage(sketch);
        case Kind::text: return makeText(sketch);
        case Kind::textField: return makeTextField(sketch);
        case Kind::panel: return dressPanel(make<Panel>(), sketch);
        case Kind::list: return makeList(sketch);
        case Kind::scrollArea: return dressPanel(make<ScrollArea>(), sketch);
        case Kind::checkBox: return make<CheckBox>();
        case Kind::slider: return makeSlider(sketch);
        case Kind::bar: return make<Bar>(sketch.picture, sketch.percent.value_or(100));
        case Kind::numberText: return makeNumberText(sketch);
        case Kind::sprite: return makeSprite(sketch);
        case Kind::node: break;
    }
    return makeHolder();
}

// The words that every kind takes.
void dress(Node& node, const Sketch& sketch) {
    // Runs after makeNode, so the words here win over the maker's defaults, such as the anchor of
    // a text.
    node.setName(sketch.name);
    node.setTag(*sketch.tag);
    node.setVisible(!sketch.hidden);
    if (sketch.z) node.setZ(*sketch.z);
    if (sketch.anchor) node.setAnchor(*sketch.anchor);
    if (sketch.scale) node.setScale(*sketch.scale);
    if (sketch.opacity) node.setOpacity(*sketch.opacity);
    // These kinds have already given the colour to their letters; a tint would colour them a
    // second time.
    const bool hasLettering =
        sketch.kind == Kind::text || sketch.kind == Kind::button || sketch.kind == Kind::textField;
    if (sketch.colour && !hasLettering) node.setTint(*sketch.colour);

    auto* widget = as<Widget>(&node);
    if (!widget) return;
    widget->setBright(!sketch.dim);
    // The border is passed on even when there is none, but a fill only when given, or the panel's
    // default would be lost.
    widget->setBorder(sketch.border);
    if (sketch.fill) widget->setFill(sketch.fill);
    if (sketch.touchable) widget->setTouchable(*sketch.touchable);
}

// Each piece keeps the address of its sketch, so the sketches must outlive the pieces and must not
// move.
std::vector<Piece> makePieces(const std::vector<Sketch>& sketches) {
    std::vector<Piece> pieces;
    pieces.reserve(sketches.size());
    for (const Sketch& sketch : sketches) {
        pieces.push_back({&sketch, makeNode(sketch), makePieces(sketch.children)});
        dress(*pieces.back().node, sketch);
    }
    return pieces;
}

void startLoops(const std::vector<Piece>& pieces, const std::shared_ptr<const Blueprint>& blueprint) {
    for (const Piece& piece : pieces) {
        startLoops(piece.children, blueprint);
        if (piece.sketch->plays.empty()) continue;
        // Each playing widget has a timeline of its own; the parsed clips are shared.
        const RefPtr<Timeline> loop = make<Timeline>(blueprint);
        // No node is known yet at this point, so the first pose is put off until runOn.
        loop->play(piece.sketch->plays, true);
        loop->runOn(*piece.node);
    }
}

void dressMain(Widget& main, const Sketch& sketch) {
    // The main widget takes touches unless the file says otherwise.
    main.setTouchable(sketch.touchable.value_or(true));
    if (sketch.fill || sketch.kind != Kind::panel) return;
    const Size size = main.size();
    // A panel that lets touches through loses its fill. One smaller than the design size in either
    // direction becomes a framed window, and a larger one keeps the faint fill.
    if (!main.touchable()) {
        main.setFill({});
    } else if (size.width < DESIGN_SIZE.width || size.height < DESIGN_SIZE.height) {
        main.setFill(theme::NAVY);
        main.setBorder(sketch.border.value_or(theme::BRASS));
    }
}

}  // namespace

View::View(Widget* main) : mainWidget(main) {
    setCascade(true);
}

Widget* View::main() const {
    return mainWidget;
}

RefPtr<View> SceneFile::load(const std::string& path) {
    const auto blueprint = Blueprint::of(path);
    if (blueprint->widgets.empty()) return nullptr;
    std::vector<Piece> pieces = makePieces(blueprint->widgets);
    // The first widget may be a node that is no Widget; main() is then null, which is why it is
    // tested below.
    const RefPtr<View> view = make<View>(as<Widget>(pieces.front().node));
    arrangeView(*view, pieces);
    // Must follow arrangeView: the tracks find their nodes by name in the joined tree, and their
    // first pose would otherwise be lost to the placing.
    startLoops(pieces, blueprint);
    if (view->main()) dressMain(*view->main(), blueprint->widgets.front());
    return view;
}

// Parses the file if no load has done so yet.
std::vector<std::string> SceneFile::problems(const std::string& path) {
    return Blueprint::of(path)->problems;
}
