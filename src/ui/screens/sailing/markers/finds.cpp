/*
 * Keeps the wrecks and the marks of treasure maps and maze notes on the sea layer. Wrecks come
 * with a reply and go when their time is up, when RemoveWreck names them or when the next list
 * replaces them; all three ways lead through removeWrecksIf, which also hides the HUD's hint with
 * the last wreck. A reply about maps or notes makes showMarks build all the marks again from the
 * stored maps and the labyrinth's notes.
 */
#include "ui/screens/sailing/markers/finds.h"

#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/labyrinth.h"
#include "data/models/reading.h"
#include "data/static/records/tasks.h"
#include "engine/graphics/sprite.h"
#include "game/sea/coordinates.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"
#include "ui/screens/sailing/hud/main_view.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/sail_manage.h"
#include "wire/maze.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

constexpr const char* HINT_KEY = "";  // so on players' devices
constexpr int HINT_GIVEN = 1, HINT_DUE = 2;

constexpr const char* HINT = "tutorialWreckBackGroud";  // in the HUD

constexpr const char* MARK_IMAGES[] = {"image_1", "image_2"};
constexpr int MAP_UNLOCKED = 2, MAP_FOUND = 3;

int64_t wallSeconds() {
    return Utils::gettime() / 1000;
}

}  // namespace

bool isWreckHintDue() {
    // A player with nothing stored gets HINT_DUE as the default, so the hint is due until
    // endWreckHint stores HINT_GIVEN.
    return DataUtils::GetIntForKey(HINT_KEY, HINT_DUE, Scope::player) == HINT_DUE;
}

const ReplyTable<Finds> Finds::replies = {
    on<wire::GetWrecksResult>(&Finds::ShowSailWrecks), on<wire::GetAllTreasureMapsResult>(&Finds::mapsTold),
    onAny<wire::GetMazeNoteListResult>(&Finds::notesTold),  // the HUD asks
};

Finds::Finds(UISailManage& sea, Node& layer) : ScreenPart(sea), sea(sea), layer(layer) {
    // The replies are registered before the maps are asked for, so that the answer finds its
    // handler.
    use(replies);
    sea.askForTreasureMaps();
    sea.every("ClearUnvalidWrecks", 1, [this] { ClearUnvalidWrecks(); });
}

void Finds::Wreck::remove() const {
    // Both pointers are weak: the layer may have been emptied already, and a wreck shown without
    // the hint has no focus at all.
    for (Node* part : {sprite.get(), focus.get()})
        if (part) part->remove();
}

template <class Test>
void Finds::removeWrecksIf(Test isGone) {
    // The nodes have to go first, since erasing a wreck loses the pointers to them. The test thus
    // runs twice for a wreck and must answer the same both times, which is why ClearUnvalidWrecks
    // reads the clock once and passes the time in.
    for (const Wreck& wreck : m_wrecks)
        if (isGone(wreck)) wreck.remove();
    if (std::erase_if(m_wrecks, isGone) > 0 && m_wrecks.empty())
        ui::hide(sea.hud()->getViewRoot(HUD_VIEW), HINT);
}

void Finds::ShowSailWrecks(const wire::GetWrecksResult& reply) {
    // An empty reply leaves the present wrecks as they are; any other replaces them all.
    if (reply.n_wrecks == 0) return;
    removeWrecksIf([](const Wreck&) { return true; });
    const bool pointsOut = isWreckHintDue();
    for (const wire::WreckInfo& wreck : wire::list(reply.wrecks, reply.n_wrecks)) {
        if (wreck.life <= 0) continue;
        const auto sprite = make<Sprite>("res/shipWreckage.png");
        sprite->setName("wreck");
        sprite->setPosition(fromServer(wreck.x, wreck.y));
        layer.add(sprite, sea_z::MARKER);
        // The life is what remains in seconds: at clock 1000, a life of 60 gives an endlife of
        // 1060, and the first check at 1060 or later removes the wreck.
        m_wrecks.push_back({wreck.id, wallSeconds() + wreck.life, sprite,
            pointsOut ? SetChlippingNode(sprite->position()) : nullptr});
    }
    if (pointsOut && !m_wrecks.empty()) ui::show(sea.hud()->getViewRoot(HUD_VIEW), HINT);
}

void Finds::RemoveWreck(int id) {
    removeWrecksIf([id](const Wreck& wreck) { return wreck.id == id; });
}

void Finds::ClearUnvalidWrecks() {
    removeWrecksIf([now = wallSeconds()](const Wreck& wreck) { return wreck.endlife <= now; });
}

RefPtr<Node> Finds::SetChlippingNode(Point place) {
    const auto focus = make<Sprite>(ui::scenePath("login_ui/tutorial_720/focus.png"));
    focus->setName("tutorialChlippingNode");
    focus->setMask(HUD_CAMERA);
    focus->setPosition(place);
    // The first step multiplies and the second sets a fixed scale. The first round goes from 1 to
    // 1.3 and 1.5, later ones from 1.5 to 1.95 and back, so the focus does not grow without end.
    focus->run(act::forever(act::sequence(act::scaleBy(1.3, 0.3), act::scaleTo(1.5, 0.4))));
    layer.add(focus, sea_z::HINT);
    return focus;
}

void Finds::RemoveChlipping() {
    for (const Wreck& wreck : m_wrecks)
        if (wreck.focus) wreck.focus->remove();
}

void Finds::endWreckHint() {
    // Without wrecks the hint is not used up, so a tap on an empty sea leaves it for later. Once
    // HINT_GIVEN is stored, further calls end here.
    if (m_wrecks.empty() || !isWreckHintDue()) return;
    RemoveChlipping();
    ui::hide(sea.hud()->getViewRoot(HUD_VIEW), HINT);
    explainSalvaging();
    DataUtils::SetIntForKey(HINT_KEY, HINT_GIVEN, Scope::player);
}

void Finds::mapsTold(const wire::GetAllTreasureMapsResult& reply) {
    maps = collect(reply.maps, reply.n_maps, [](const wire::TreasureMaps& map) {
        return TreasureMap{map.id, map.status, Point(map.location_x, map.location_y)};
    });
    showMarks();
}

void Finds::showMarks() {
    // The exchange empties the member before the loop, so addMark fills a fresh list while the old
    // marks are taken down.
    for (Widget* mark : std::exchange(marks, {})) mark->remove();
    ShowMapsInSail();
    if (areNotesTold) ShowSailNote();
}

void Finds::notesTold() {
    areNotesTold = true;
    showMarks();
}

// Maps and notes name their places as the sea map does, not as the server.
void Finds::ShowMapsInSail() {
    for (const TreasureMap& map : maps) {
        if (map.status != MAP_UNLOCKED && map.status != MAP_FOUND) continue;
        const bool isFound = map.status == MAP_FOUND;
        const char* picture = isFound ? "login_ui/sailing_720/treasure_mark_2.png"
                                      : "login_ui/sailing_720/treasure_mark_1.png";
        const Entrance entrance = {.mazeId = map.id, .isMarked = true, .isEmptied = isFound};
        ui::setPicture(addMark("panel_treasure", map.place, entrance), "image_1", ui::scenePath(picture));
    }
}

void Finds::ShowSailNote() {
    for (const TreasureNotes& note : LabyrinthData::getInstance().notes) {
        // A note whose point has no row in the table gets no mark.
        if (const SDNotePoint* point = SDNotePoint::GetElementByIntId(note.pointId))
            addMark(
                "panel_maze_note", Point(point->note_x, point->note_y), {note.mazeId, note.uniqueId, true});
    }
}

Widget* Finds::addMark(const char* name, Point place, const Entrance& entrance) {
    const Widget* pattern = sea.hud()->getPaneltreasure();
    if (!pattern) return nullptr;
    const RefPtr<Widget> mark = pattern->clone();
    mark->setName(name);
    // The clone takes over the state of the HUD's panel, so it is shown explicitly in case that
    // panel is hidden.
    mark->setVisible(true);
    mark->setPosition(place);
    layer.add(mark, sea_z::HINT);
    marks.push_back(mark);
    for (const char* image : MARK_IMAGES)
        ui::onTap(
            mark, image, [this, entrance] { sea.hud()->openNote(entrance); }, Sound::none);
    return mark;
}
