/*
 * Tells the player in a typed speech that the fleet is being taken home, after a failed voyage, a
 * lost battle or the purchase of an escort, and then takes it there. The functions at the end
 * choose text and panel and open a TripDialog; once the text has been tapped through, the
 * subclass's setOff does the rest. LostFleet and StoreEscort send a request and act on the reply,
 * and DockEscort changes the scene straight away.
 */
#include "ui/common/voyages/trip_home.h"

#include <optional>

#include "core/doors/main_city.h"
#include "core/doors/sea.h"
#include "core/scene_tags.h"
#include "data/legacy/world_records.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/requests/city.h"
#include "net/requests/sailing.h"
#include "ui/common/dialogs/impasse.h"
#include "ui/common/story/typewriter.h"
#include "ui/framework/levels.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene_loader.h"
#include "wire/city.h"
#include "wire/sailing.h"

namespace {

constexpr const char* VIEW = "sailing/navrelUI_sailling_defeat.csb";
constexpr const char *DEFEAT_PANEL = "panel_defeat", *CREW_PANEL = "panel_sailor";
constexpr const char* RANSOM_PAID = "TIP_BATTLE_USE_NTICKES_FAILED_DIALOG";

const char* defeatKey(bool isProtected) {
    return isProtected ? "TIP_BATTLE_FAILED_DIALOG_FOR_NEWPLAYER" : "TIP_BATTLE_FAILED_DIALOG";
}

std::string safeCityName() {
    // Falls back to lastCityId when the record of lastSafeCityId has no name, so that the text
    // does not show a gap.
    const std::string& name = getCityInfoByID(hero().lastSafeCityId).name;
    return name.empty() ? getCityInfoByID(hero().lastCityId).name : name;
}

// The texts spell the city's placeholder in two ways.
std::string defeatText(const char* key, int64_t lostCoin) {
    const std::string city = safeCityName();
    return ui::fill(ui::phrase(key), {{"[lastCity]", city}, {"[last_city]", city}, {"[10000]", lostCoin}});
}

// What a dialog says and how it behaves. The defaults suit a defeat; the escorts change the title,
// the hurrying or the sound.
struct Speech {
    std::string text;
    const char* panel = DEFEAT_PANEL;
    bool hasTitle = true;
    bool canBeHurried = true;
    Sound sound = Sound::click;
};

Speech escortSpeech(StoreService escort, int cityId) {
    const char* key = escort == StoreService::seniorEscort ? "TIP_N_STORE_ESCORT_CONTENT_N"
                                                           : "TIP_N_STORE_ESCORT_CONTENT_COIN";
    return {.text = ui::fill(ui::phrase(key), {{"[city]", getCityInfoByID(cityId).name}}), .hasTitle = false};
}

// Types the text, and sets off once when it has been read.
class TripDialog : public UIBasicLayer {
public:
    explicit TripDialog(Speech speech) : speech(std::move(speech)) { setName(NAME); }

    void openOver(Node& owner) {
        // The name is shared by all subclasses, so a new dialog replaces a former one of any kind
        // over the same owner.
        if (Node* former = owner.child(NAME)) former->remove();
        ui::layOver(owner, this);
        ui::setCameraMask(*this, ui::frontMask());
        view = openView(VIEW);
        ui::show(view, DEFEAT_PANEL, speech.panel == DEFEAT_PANEL);
        ui::show(view, CREW_PANEL, speech.panel == CREW_PANEL);
        ui::show(ui::find(view, speech.panel), "text_title", speech.hasTitle);
        // The title flag also tells a defeat from an escort here: without a title the mate's other
        // picture and the escort's background are used.
        ui::setIcon(view, "image_mate", speech.hasTitle ? getGraveCheifPath() : getCheifIconPath());
        if (!speech.hasTitle)
            ui::setIcon(view, "image_night", ui::scenePath("login_ui/common/trip_escort.png"));
        ui::onTap(
            view, "", [this] { tapped(); }, speech.sound);
        ui::bob(ui::find(view, "image_anchor"));
        // Made only now because it needs the opened view. tapped() uses it unchecked, which holds
        // because the tap is wired in this same method.
        writer.emplace(
            view, speech.panel + std::string("/text_content"), "image_anchor", TypingStyle{.linesAPage = 0});
        writer->type(speech.text);
    }

protected:
    // Set by the tap that ends the reading. A subclass may clear it to let the next tap set off
    // again.
    bool hasSetOff = false;

    virtual void setOff() = 0;

private:
    static constexpr const char* NAME = "TripDialog";

    // Taken when the dialog is constructed, before it is shown, and kept until it is destroyed.
    const Hold voyage = doors::holdVoyage();
    const Speech speech;
    WeakPtr<Widget> view;
    std::optional<Typewriter> writer;

    void tapped() {
        // A speech that cannot be hurried drops taps before they reach the writer.
        if (writer->isTyping() && !speech.canBeHurried) return;
        // tap() is asked first, so the flag is set only once it has returned true. exchange gives
        // the former value: false the first time, which sets off, and true on later taps, which do
        // nothing.
        if (writer->tap() && !std::exchange(hasSetOff, true)) setOff();
    }
};

// The fleet is in port only when the server says so. One that has fought in port is there whatever the
// answer.
class LostFleet : public TripDialog {
public:
    explicit LostFleet(Speech speech) : TripDialog(std::move(speech)) { use(replies); }

private:
    static const ReplyTable<LostFleet> replies;

    Impasse impasse;

    void setOff() override { request::reachCity(-1, -1, this); }

    void arrived() { leaveForCity(); }

    void refused(int code) {
        // A failure that is no refusal shows no message here. Clearing the flag lets the next tap
        // send the request again.
        if (!isRefusal(code)) return void(hasSetOff = false);
        if (!fleet().isAtSea) return arrived();
        // The callback calls setOff() directly. The flag stays true meanwhile, so taps on the
        // dialog cannot send a second request.
        impasse.tell(*this, "TIP_VIST_CITY_FAIL", [this] { setOff(); });
    }
};

const ReplyTable<LostFleet> LostFleet::replies = {
    on<wire::ReachCityResult>(&LostFleet::arrived, &LostFleet::refused),
};

// Waits for no answer: the scene changes to the city as soon as the text has been read.
class DockEscort : public TripDialog {
    using TripDialog::TripDialog;

    void setOff() override {
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::city);
        // Takes this dialog along with its parent, so no member may be used after it.
        parent()->remove();
    }
};

// Stays over the city scene, which it does not change. The city's data is requested again below
// it, and the dialog goes one second after the answer.
class StoreEscort : public TripDialog {
public:
    explicit StoreEscort(Speech speech) : TripDialog(std::move(speech)) { use(replies); }

private:
    static const ReplyTable<StoreEscort> replies;

    Impasse impasse;

    void onEnter() override {
        TripDialog::onEnter();
        // Paired with escortReachesCity in onExit. Being tied to entering and leaving, the pair
        // stays balanced also when the dialog goes before an answer has come.
        doors::escortLeavesCity();
        setUIType(UI_VIEW_TYPE::sea);
        playAudio();
    }

    void onExit() override {
        doors::escortReachesCity();
        TripDialog::onExit();
    }

    void setOff() override { request::getCurrentCityData(withoutLoading(this)); }

    void arrived() {
        constexpr double CROSSING = 1;
        after("crossing", CROSSING, [this] { parent()->remove(); });
    }

    void refused(int code) {
        if (isRefusal(code)) impasse.tell(*this, "TIP_MAIN_GET_CITY_FAIL", [this] { setOff(); });
    }
};

const ReplyTable<StoreEscort> StoreEscort::replies = {
    on<wire::GetCurrentCityDataResult>(&StoreEscort::arrived, &StoreEscort::refused),
};

}  // namespace

std::string FailedVoyage::text() const {
    switch (cause) {
        case crewDied: return defeatText("TIP_SAIILING_CREW_DIE_ALL_DIALOG", lostCoin);
        case ransomPaid: return defeatText(RANSOM_PAID, lostCoin);
        // Protection counts for a defeat only. Any other cause that gets here has the ordinary
        // text, even with isProtected set.
        default: return defeatText(defeatKey(cause == defeat && isProtected), lostCoin);
    }
}

std::string LostBattle::text() const {
    // `cost` may hold the marker SETTLED instead of an amount, so this is tested before it is used
    // as coins. It also comes before the story fight, so a settled one gets the raid's or the
    // ransom's text.
    if (cost == SETTLED) return defeatText(isRaid ? "TIP_BATTLE_NO_NTICKES_FAILED_DIALOG" : RANSOM_PAID, 0);
    return isStoryFight ? ui::phrase("TIP_MAIN_TASK_BATTLE_FAIL") : defeatText(defeatKey(isProtected), cost);
}

namespace ui {

void openSaillingDialog(Node& hud, const FailedVoyage& voyage) {
    // Only a dead crew has a panel of its own. The text is typed into the panel named here, and
    // the other one is hidden.
    const char* panel = voyage.cause == FailedVoyage::crewDied ? CREW_PANEL : DEFEAT_PANEL;
    make<LostFleet>(Speech{voyage.text(), panel})->openOver(hud);
}

void openDialogFaild(Node& hud, const LostBattle& battle) {
    make<LostFleet>(Speech{battle.text()})->openOver(hud);
}

// The city's id only fills in the text; the trip itself just opens the city scene.
void escortFromDock(Node& dock, StoreService escort, int cityId) {
    Speech speech = escortSpeech(escort, cityId);
    speech.canBeHurried = false;
    make<DockEscort>(speech)->openOver(dock);
}

void escortFromStore(Node& store, StoreService escort) {
    // StoreEscort does not change the scene and relies on the city lying below it, so elsewhere
    // the call does nothing.
    if (currentPlace() != SCENE_TAG::city) return;
    Speech speech = escortSpeech(escort, hero().bornCityId);
    speech.sound = Sound::none;
    make<StoreEscort>(speech)->openOver(store);
}

}  // namespace ui
