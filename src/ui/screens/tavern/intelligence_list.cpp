/*
 * Sells the bar girl's knowledge: the player picks a kind, then for some kinds a city, a good or a
 * map, and pays in silver. One table serves for each of these steps, with tab telling what it
 * lists and kind what is being bought. Some choices need an answer from the server before the next
 * list can open. The outcome is a speech, which closes the list and goes to the speak callback.
 */
#include "ui/screens/tavern/intelligence_list.h"

#include "data/models/activity_event.h"
#include "data/models/handbook.h"
#include "data/search.h"
#include "data/static/records/cities.h"
#include "data/static/records/economy.h"
#include "data/static/records/tavern.h"
#include "net/requests/racing.h"
#include "net/requests/tasks.h"
#include "net/requests/tavern.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/levels.h"
#include "ui/framework/table_rows.h"
#include "wire/racing.h"
#include "wire/shared.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

constexpr const char* VIEW = "navrelUI_store_category.csb";
constexpr const char* SEARCH_BOX = "editbox_search";

// Of a treasure map. The place of a whole one is for sale; after that she repeats it for nothing.
enum MapStatus { INCOMPLETE = 0, WHOLE = 1, LOCATED = 2, DUG_UP = 3 };

}  // namespace

// The purchase is registered with onDone because its handler needs the request beside the reply,
// to know what was asked.
const ReplyTable<IntelligenceList> IntelligenceList::replies = {
    onDone<wire::GetIntelligenceResult>(
        &IntelligenceList::updateStepIntelligence, &IntelligenceList::purchaseRefused),
    on<wire::GetRacingStatusResult>(&IntelligenceList::JudgeIsRacingBeforeGetCityLocation),
    on<wire::GetMainTaskStatusResult>(&IntelligenceList::mainTaskTold, &IntelligenceList::mainTaskRefused),
    on<wire::GetAllTreasureMapsResult>(&IntelligenceList::mapsTold),
};

IntelligenceList::IntelligenceList(UIBasicLayer& tavern, Visit& visit, Speak speak)
    : Page(tavern, visit, VIEW), speak(std::move(speak)) {
    use(replies);
}

void IntelligenceList::open() {
    // An open list is left as it is, with its tab and search text.
    if (view()) return;
    Widget* root = screen.openView(VIEW);
    ui::setPhrase(root, "label_title", "IDS_TAVERN_INTELLIGENCE");
    // The search runs by opening the present tab again, which reads the box afresh.
    ui::replaceByEditBox(root, "text_search", SEARCH_BOX, [this] { openTabpage(tab); });
    const auto startOver = [this](TAB_PAGE_TPYE page) {
        // The box must be emptied before the tab opens, as options() filters by its text.
        ui::setText(view(), SEARCH_BOX, "");
        openTabpage(page);
    };
    ui::onTap(
        root, "button_search_close", [this, startOver] { startOver(tab); }, Sound::none);
    // Works as a step back: from cities, goods or maps to the kinds, and from the kinds out of the
    // list.
    ui::onTap(root, "button_close_1",
        [this, startOver] { tab == TAB_PAGE_TPYE::kinds ? close() : startOver(TAB_PAGE_TPYE::kinds); });
    openTabpage(TAB_PAGE_TPYE::kinds);
}

void IntelligenceList::close() {
    kind = Intelligence::gossip;
    screen.closeView(VIEW);
}

// Gossip is requested directly, without the question about silver, and its answer takes the same
// path as a bought one.
void IntelligenceList::askForGossip() {
    request::getIntelligence(int(Intelligence::gossip), 0, &screen);
}

void IntelligenceList::openTabpage(TAB_PAGE_TPYE page) {
    // Must come first, since options() lists whatever tab says.
    tab = page;
    const bool isGoods = tab == TAB_PAGE_TPYE::goods, isSearched = isGoods || tab == TAB_PAGE_TPYE::cities;
    std::vector<Option> listed = options();
    Widget* root = view();
    ui::show(root, "panel_search", isSearched);
    ui::show(root, "label_title", !isSearched);
    ui::show(root, "panel_search_no", isSearched && listed.empty());
    ui::setPhrase(
        root, "label_no_found_2", isGoods ? "TIP_TAVERN_SEARCH_NOT_GOOD" : "TIP_TAVERN_SEARCH_NOT_CITY");
    const auto fillRow = [this](Widget* row, const Option& option) {
        ui::setPhrase(row, "", option.titleKey);
        ui::setBright(row, "", option.isBright);
        ui::onTap(row, "", [this, id = option.id] { choose(id); });
    };
    ui::fillTable(
        root, "listview_1", "button_option_1", std::move(listed), fillRow, {.gap = 8, .fromTop = true});
}

// The meaning of an option's id depends on the tab: a kind, a good, a city or a map. choose()
// reads it back by the same tab.
std::vector<IntelligenceList::Option> IntelligenceList::options() const {
    const std::string searched = ui::textOf(view(), SEARCH_BOX);
    std::vector<Option> listed;
    switch (tab) {
        case TAB_PAGE_TPYE::kinds:
            // Rows without a positive id are left out, and those not available are listed but
            // dimmed.
            for (const SDBargirlIntelligence& row : SDBargirlIntelligence::GetIntTable())
                if (row.id > 0) listed.push_back({row.id, row.title, row.available == 1});
            break;
        case TAB_PAGE_TPYE::goods:
            for (const int id : Utils::getSearchVector(searched, SEARCH_GOODS))
                listed.push_back({id, SDGoodsInfo::row(id).name_cn});
            break;
        case TAB_PAGE_TPYE::cities:
            for (const int id : Utils::getSearchVector(searched, SEARCH_CITY))
                listed.push_back({id, SDCityInfo::row(id).comment_cn});
            break;
        case TAB_PAGE_TPYE::treasureMaps:
            // Maps the player lacks or has not completed are listed too, dimmed; a tap on one
            // brings a speech about what is missing.
            for (const int id : HandBookDataModel::GetAllTreasureMapIdsByTypeOrder())
                listed.push_back(
                    {id, SDTreasuremaps::row(id).name, GetCurTreasureMapStatus(id) != INCOMPLETE});
    }
    return listed;
}

void IntelligenceList::choose(int id) {
    if (tab == TAB_PAGE_TPYE::kinds) return chooseKind(Intelligence(id));
    if (tab == TAB_PAGE_TPYE::treasureMaps) return chooseMap(id);
    offer(id);
}

// The kind is kept because offer() needs it later, after a subject has been picked from another
// tab.
void IntelligenceList::chooseKind(Intelligence chosen) {
    kind = chosen;
    switch (kind) {
        // The cities open only once the reply shows that no race is under way, in
        // JudgeIsRacingBeforeGetCityLocation().
        case Intelligence::cityPosition: return request::SendGetRacingStatus(&screen);
        case Intelligence::place:
        case Intelligence::mainTask:
        case Intelligence::sideTask: return offer({});
        case Intelligence::cityGoods: return openTabpage(TAB_PAGE_TPYE::cities);
        case Intelligence::treasureMap: return request::getAllTreasureMaps(&screen);
        case Intelligence::goodsSources: return openTabpage(TAB_PAGE_TPYE::goods);
        case Intelligence::gossip: return;
    }
}

void IntelligenceList::chooseMap(int mapId) {
    switch (GetCurTreasureMapStatus(mapId)) {
        case WHOLE: return offer(mapId);
        case LOCATED:
        case DUG_UP:
            // ownMap() cannot be null here: a map that is not owned counts as INCOMPLETE and goes
            // to the default case.
            return closeAndSpeak(treasureSpeech(ownMap(mapId)->location_x, ownMap(mapId)->location_y));
        default: return closeAndSpeak(missingMapSpeech(mapId));
    }
}

// The subject is empty for kinds that need none. If the table has no row for the kind, nothing is
// offered.
void IntelligenceList::offer(std::optional<int> subject) {
    const SDBargirlIntelligence* row = SDBargirlIntelligence::GetElementByIntId(int(kind));
    if (!row) return;
    askForSilver("TIP_GET_INTELLIGENCE_COST_TITLE", "TIP_GET_INTELLIGENCE_COST_CONTENT",
        priceAtFavour(row->price, visit.favour),
        [this, type = int(kind), subject] { request::getIntelligence(type, subject, &screen); });
}

void IntelligenceList::JudgeIsRacingBeforeGetCityLocation() {
    if (ActivityEventData::getInstance().isInEvent)
        return UIInform::openViewAutoClose(screen, "TIP_RACE_TAVERN_STOP_TOAST");
    openTabpage(TAB_PAGE_TPYE::cities);
}

void IntelligenceList::mapsTold(const wire::GetAllTreasureMapsResult& reply) {
    // Kept as a copy of its own, since the maps are looked up again at later taps, after the reply
    // has been handled.
    treasureMaps = wire::copy(reply);
    openTabpage(TAB_PAGE_TPYE::treasureMaps);
}

// Null means either that no maps have been told yet or that this one is not among them. The
// pointer leads into treasureMaps and holds only until the next reply replaces it.
const wire::TreasureMaps* IntelligenceList::ownMap(int mapId) const {
    if (!treasureMaps) return nullptr;
    for (const wire::TreasureMaps& map : wire::list(treasureMaps->maps, treasureMaps->n_maps))
        if (map.id == mapId) return &map;
    return nullptr;
}

int IntelligenceList::GetCurTreasureMapStatus(int mapId) const {
    const wire::TreasureMaps* map = ownMap(mapId);
    return map ? map->status : INCOMPLETE;
}

void IntelligenceList::updateStepIntelligence(
    const wire::GetIntelligenceResult& reply, const wire::GetIntelligence& asked) {
    // Goes by the request and not by the member kind, which may have changed since it was sent.
    const Inquiry inquiry = {Intelligence(asked.type), asked.param};
    const wire::TaskDefine* task = visit.board.held.get();
    // A side task counts as under way only if it is held, has time left and has status 0.
    const bool isTaskUnderWay = task && task->surplusTime > 0 && task->taskStatus == 0;
    // The main task needs a second request before she can speak. A city's position, and a side
    // task when none is under way, are put into words without the reply's text; the remaining
    // kinds are parsed from it.
    if (inquiry.kind == Intelligence::mainTask)
        askForMainTask();
    else if (inquiry.kind == Intelligence::cityPosition)
        closeAndSpeak(cityPositionSpeech(inquiry.subject));
    else if (inquiry.kind == Intelligence::sideTask && !isTaskUnderWay)
        closeAndSpeak(sideTaskSpeech(task));
    else
        closeAndSpeak(parseIntelligence(wire::list(reply.json, reply.n_json), inquiry, visit.favour));
}

void IntelligenceList::purchaseRefused(int code) {
    constexpr int TOO_LITTLE_SILVER = 2;
    tellRefusal(code, "TIP_PUP_GET_INTELLIGENCE_FAIL", TOO_LITTLE_SILVER);
}

void IntelligenceList::askForMainTask() {
    request::getMainTaskStatusInfo(withoutLoading(&screen));
}

// The answer is paid for, so the player may ask again for nothing.
void IntelligenceList::mainTaskRefused(int code) {
    constexpr const char* REFUSED = "TIP_SERVER_DATA_FIAL";
    // Agreeing repeats only the question about the task, not the purchase before it.
    if (isRefusal(code))
        UIInform::openConfirmYesOrNO(screen, {REFUSED, REFUSED}, [this] { askForMainTask(); });
}

void IntelligenceList::mainTaskTold(const wire::GetMainTaskStatusResult& status) {
    closeAndSpeak(mainTaskSpeech(status));
}

void IntelligenceList::closeAndSpeak(const std::string& speech) {
    // The list goes first, so that it no longer covers the tavern when she speaks.
    close();
    speak(speech);
}

}  // namespace tavern
