/*
 * Turns a json scene file into a Blueprint: a tree of Sketches, plus the clips that move them.
 * Reader goes depth first: readWidget unfolds a count, sketchOf makes one Sketch, and describe
 * fills it from its template and its own line, then returns to readWidget for the children. Played
 * timelines are looked up after the widgets, since only the widgets tell which names are needed.
 * Blueprint::of keeps the result under the full path, so later loads share one const Blueprint.
 */
#include "engine/scenefile/blueprint.h"

#include <algorithm>
#include <unordered_map>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "engine/scenefile/words.h"

namespace {

using Kind = Sketch::Kind;

// Above every index and id, also after code has added a million to one.
constexpr int FIRST_DEFAULT_TAG = 10'000'000;
// MOST_WIDGETS limits the calls of describe, so a widget with one template uses up two. LAST_FRAME
// fits in an int, which lets readClip call GetInt on what it checked as unsigned.
constexpr int MOST_WIDGETS = 20'000, DEEPEST = 40, LAST_FRAME = 1'000'000;

// The view points into the json value and is good only as long as its document lives.
std::string_view textOf(const json::Value& value) {
    return value.IsString() ? std::string_view(value.GetString(), value.GetStringLength()) : "";
}

// A widget is its string, or an array that begins with it.
std::string_view lineOf(const json::Value& widget) {
    return textOf(widget.IsArray() && !widget.Empty() ? widget[0] : widget);
}

// Puts the copy's number in place of each %d: "slot%d" with 3 gives "slot3". Without a number the
// %d stays.
std::string numbered(std::string_view line, std::optional<int> number) {
    std::string result(line);
    if (!number) return result;
    for (size_t at; (at = result.find("%d")) != result.npos;) result.replace(at, 2, std::to_string(*number));
    return result;
}

// "6" is 1 to 6, "0..9" is what it says.
std::optional<std::pair<int, int>> countOf(std::string_view text) {
    const size_t dots = text.find("..");
    const auto first = dots == text.npos ? 1 : wholeNumber(text.substr(0, dots));
    const auto last = wholeNumber(dots == text.npos ? text : text.substr(dots + 2));
    if (!first || !last) return {};
    // "5..2" passes as well; the loop in readWidget then makes no copy.
    return std::pair(*first, *last);
}

// A button's text is a child of its own; so is a text that is its only child.
void giveCaption(Sketch& button) {
    // The key moves to the caption, but a text stays on the button too: makeButton sees it there
    // and leaves the button's own title unset.
    if (!button.title && (button.text || !button.key.empty())) {
        Sketch caption = {.name = "caption",
            .key = std::exchange(button.key, {}),
            .text = button.text,
            .kind = Kind::text,
            .fontSize = button.fontSize,
            .colour = button.colour,
            .isCaption = true};
        button.children.insert(button.children.begin(), std::move(caption));
    } else if (button.children.size() == 1) {
        Sketch& only = button.children.front();
        only.isCaption = only.kind == Kind::text && !only.place;
    }
}

// Parents come before their children, and a widget with its own tag still uses up a place. If A
// has tag 7 and a child B, and C follows, then B gets 10,000,001 and C 10,000,002.
void giveTags(std::vector<Sketch>& sketches, int& place) {
    for (Sketch& sketch : sketches) {
        sketch.tag = sketch.tag.value_or(FIRST_DEFAULT_TAG + place);
        giveTags(sketch.children, ++place);
    }
}

// The index in NAMES is cast to the enum, so both must keep the same order: "scale" is at 4, like
// Property::scale.
std::optional<Track::Property> propertyNamed(std::string_view name) {
    constexpr std::string_view NAMES[] = {"visible", "opacity", "x", "y", "scale", "rotation"};
    const auto* found = std::ranges::find(NAMES, name);
    return found == std::end(NAMES) ? std::nullopt : std::optional(Track::Property(found - NAMES));
}

template <class Visit>
void forMembers(const json::Value& object, Visit visit) {
    if (!object.IsObject()) return;
    for (const auto& member : object.GetObject()) visit(std::string(textOf(member.name)), member.value);
}

// Good for one read(), which moves the result out. The documents stay open as members because
// shared() hands out references into them.
class Reader {
public:
    explicit Reader(const std::string& fullPath)
        : path(fullPath), file(json::parse(files().readText(fullPath))) {}

    // The file's own timelines are read before the played ones, so that readPlayed can skip the
    // names already there.
    Blueprint read() {
        for (const json::Value& widget : json::getArray(file, "widgets"))
            readWidget(widget, {}, 0, result.widgets);
        forMembers(json::member(file, "timelines"),
            [this](const std::string& name, const json::Value& clip) { readClip(name, clip); });
        for (const std::string& name : played) readPlayed(name);
        // Half a tree is of no use: without widgets the callers treat the file as broken.
        if (isEndless) result.widgets.clear();
        if (isEndless)
            complain("too many widgets, or a template that holds itself");
        else if (result.widgets.empty())
            complain(file.IsObject() ? "no widgets" : "no json object");
        // Tags wait for the finished tree, because captions and unfolded copies take places too.
        int place = 0;
        giveTags(result.widgets, place);
        return std::move(result);
    }

private:
    void complain(const std::string& problem) {
        // Copies of one widget meet the same problem again and again; it is kept once.
        if (std::ranges::find(result.problems, problem) == result.problems.end())
            result.problems.push_back(problem);
    }

    // A child without a count gets the number of the copy around it, so %d works at every depth
    // below; a count of its own replaces that number.
    void readWidget(
        const json::Value& widget, std::optional<int> number, int depth, std::vector<Sketch>& into) {
        const WidgetLine line(lineOf(widget));
        if (line.name.empty()) return complain("a widget without a name");
        const auto counted = line.valueOf("count");
        if (!counted) return into.push_back(sketchOf(widget, number, depth));
        const auto count = countOf(*counted);
        if (!count) return complain(std::string(line.name) + ": bad count");
        // The counter is wider than int, so a range that ends at the largest int can't overflow
        // it. isEndless cuts a huge count short.
        for (int64_t copy = count->first; copy <= count->second && !isEndless; ++copy)
            into.push_back(sketchOf(widget, int(copy), depth));
    }

    Sketch sketchOf(const json::Value& widget, std::optional<int> number, int depth) {
        Sketch sketch = {.name = numbered(WidgetLine(lineOf(widget)).name, number)};
        describe(sketch, widget, number, depth);
        // The last resort, after a kind from the words and one from the name. Children that came
        // from a template make a panel too, even if the widget is a plain string.
        const Kind unnamed = widget.IsArray() || !sketch.children.empty() ? Kind::panel : Kind::image;
        if (!sketch.kind) sketch.kind = kindNamed(sketch.name).value_or(unnamed);
        if (sketch.kind == Kind::button) giveCaption(sketch);
        if (!sketch.plays.empty()) played.push_back(sketch.plays);
        return sketch;
    }

    // Words and children, of its template first.
    void describe(Sketch& sketch, const json::Value& widget, std::optional<int> number, int depth) {
        // Children and templates both add to the depth, so a template that holds itself ends at
        // depth 41 or earlier, by the number of widgets. Once set, the flag stops all further
        // reading.
        isEndless = isEndless || depth > DEEPEST || ++described > MOST_WIDGETS;
        if (isEndless) return;
        const std::string text = numbered(lineOf(widget), number);
        const WidgetLine line(text);
        if (const auto like = line.valueOf("like")) {
            const json::Value& pattern = shared("templates", *like);
            if (pattern.IsNull()) complain(sketch.name + ": unknown template " + std::string(*like));
            // The template goes into the same sketch before the widget's own words, which can thus
            // replace its values. Its children come first as well, and its name is not used.
            describe(sketch, pattern, number, depth + 1);
        }
        // "count" was dealt with in readWidget, which sees only the widget's own line, so a count
        // in a template does nothing.
        for (const Word& word : line.words)
            if (word.key != "like" && word.key != "count" && !applyWord(sketch, word))
                complain(sketch.name + ": unknown word or value " + std::string(word.key) +
                         (word.value.empty() ? "" : "=") + std::string(word.value));
        const auto entries = json::elements(widget);
        // Entry 0 is the widget's own line.
        for (size_t i = 1; i < entries.size(); ++i)
            readWidget(entries[i], number, depth + 1, sketch.children);
    }

    // What the file's own section lacks is looked up in the files of that name beside it.
    const json::Value& shared(const std::string& section, std::string_view name) {
        const json::Value& own = json::member(json::member(file, section), name);
        if (!own.IsNull()) return own;
        // An empty list is kept as well, so the folders are searched once for each section.
        const auto [entry, isNew] = besides.try_emplace(section);
        if (isNew) entry->second = readBeside(section + ".json");
        for (const json::Document& beside : entry->second)
            if (const json::Value& found = json::member(beside, name); !found.IsNull()) return found;
        return own;
    }

    // From the file's folder and the two above it, the nearest first.
    std::vector<json::Document> readBeside(const std::string& name) const {
        constexpr int FOLDERS = 3;
        std::vector<json::Document> result;
        std::string folder = path;
        for (int i = 0; i < FOLDERS && folder.find('/') != folder.npos; ++i) {
            // For "a/b/c/d.json" the folders are "a/b/c", "a/b" and "a". A file beside has no
            // sections: its top members are the templates or timelines themselves.
            folder.erase(folder.rfind('/'));
            const std::string beside = folder + "/" + name;
            if (files().exists(beside)) result.push_back(json::parse(files().readText(beside)));
        }
        return result;
    }

    void readPlayed(const std::string& name) {
        if (result.clips.contains(name)) return;
        const json::Value& clip = shared("timelines", name);
        if (clip.IsNull()) return complain("unknown timeline " + name);
        readClip(name, clip);
    }

    void readClip(const std::string& name, const json::Value& value) {
        // A clip is either a bare pair such as [0, 30], which has no tracks, or an object with
        // "frames" and the nodes.
        const auto frames = json::elements(value.IsArray() ? value : json::member(value, "frames"));
        const auto isFrame = [](const json::Value& frame) {
            return frame.IsUint() && frame.GetUint() <= LAST_FRAME;
        };
        if (frames.size() != 2 || !std::ranges::all_of(frames, isFrame))
            return complain("timeline " + name + ": no frame range");
        // A range that runs backwards shrinks to its first frame: [10, 4] becomes 10 to 10.
        Clip& clip =
            result.clips[name] = {frames[0].GetInt(), std::max(frames[0].GetInt(), frames[1].GetInt())};
        // The levels are node, property, frame. "frames" is visited here like a node, but its
        // array has no members, so it adds nothing.
        forMembers(value, [&](const std::string& node, const json::Value& properties) {
            forMembers(properties, [&](const std::string& key, const json::Value& entry) {
                if (!readTrack(clip, node, key, entry))
                    complain("timeline " + name + ": " + node + " can't take " + key);
            });
        });
    }

    // A key with a bad frame or value is skipped without a word; the track is refused only if its
    // property is unknown or no key is left. For "visible", true is kept as 1 and false as 0.
    static bool readTrack(
        Clip& clip, const std::string& node, const std::string& name, const json::Value& keys) {
        const auto property = propertyNamed(name);
        if (!property) return false;
        Track track = {node, *property};
        forMembers(keys, [&](const std::string& frameText, const json::Value& value) {
            const auto frame = wholeNumber(frameText);
            if (frame && value.IsNumber()) track.keys[*frame] = value.GetFloat();
            if (frame && value.IsBool()) track.keys[*frame] = value.GetBool();
        });
        // valueAt reads a key without asking whether there is one, so an empty track must not get
        // through.
        if (track.keys.empty()) return false;
        clip.tracks.push_back(std::move(track));
        return true;
    }

    const std::string path;
    const json::Document file;
    std::map<std::string, std::vector<json::Document>> besides;
    Blueprint result;
    // Names from the "plays" of the widgets, with repeats.
    std::vector<std::string> played;
    int described = 0;
    bool isEndless = false;
};

}  // namespace

// A file that is missing is not remembered: it may appear while the game runs.
std::shared_ptr<const Blueprint> Blueprint::of(const std::string& path) {
    static std::unordered_map<std::string, std::shared_ptr<const Blueprint>> parsed;
    const std::string fullPath = files().resolve(path);
    // Known files return before the problems are logged below.
    if (const auto known = parsed.find(fullPath); known != parsed.end()) return known->second;

    // A missing file gives a Blueprint without widgets, so callers need no null check.
    const auto blueprint = std::make_shared<const Blueprint>(
        fullPath.empty() ? Blueprint{.problems = {"missing"}} : Reader(fullPath).read());
    for (const std::string& problem : blueprint->problems)
        logOnce("scene file %s: %s", path.c_str(), problem.c_str());
    if (!fullPath.empty()) parsed[fullPath] = blueprint;
    return blueprint;
}
