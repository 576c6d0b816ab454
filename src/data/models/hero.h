// The player's hero: hero(). It owns what the player has, the money and the progress. Who he is comes
// from the receivers (net/receivers/hero.cpp). What a feature keeps of him is a type of its own, in notes().
#pragma once
#include <bitset>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "core/singleton.h"
#include "core/things.h"
#include "engine/core/geometry.h"
#include "net/proto/message.h"

namespace wire {
struct EmailLoginResult;
struct EngageInFightResult;
struct LoginFirstData;
}  // namespace wire

struct Reply;

inline constexpr int MAN = 1, WOMAN = 2;  // a gender, as tables and replies write it

enum class NoticeKind { none, systemInfo, warEnded, cityFallen, warStarted, warInProgress };

// A notice for the banner that runs over every scene.
struct SYSTEM_IFNO {
    NoticeKind kind = NoticeKind::none;
    int nation1 = 0, nation2 = 0;  // of a war
    int city = 0;                  // that fell
    bool suppressed = false;       // held back while the player fights in that war
    int number = 0;                // fills "[time]"
};

// All that starts afresh with the next player.
struct HeroState {
    static constexpr int CITY_COUNT = 60;

    int cid = 0;  // the character's id; 0 without one
    int icon = 0;
    int gender = 0;  // MAN or WOMAN
    int nation = 0;
    int guildId = 0;
    int bornCityId = -1;
    bool emailVerified = false;
    std::vector<int> wantedForceIds;  // the forces that hunt the hero
    std::map<int, int> cur_level;     // of the hero's skills by their id, as the skill page last heard them

    // In the city.
    int lastCityId = 0;     // where the hero is, or was last
    int curCityAreaId = 0;  // the nation that holds it, 0 unknown; chooses the music

    // At sea.
    Point seaPosition;                    // on the sea map; (0, 0) is none
    std::bitset<CITY_COUNT> foundCities;  // by city id - 1
    int lastSafeCityId = 0;
    wire::Owned<wire::EngageInFightResult> lastFightResult;  // the battle that he enters, or was last in
    // That he besieges. It stands until the fleet sails on: one that is lost before goes back to the war.
    int warTargetCityId = 0;

    // The banner.
    std::vector<SYSTEM_IFNO> worldNotices;  // oldest first
};

class NRHero : public HeroState, public SingletonPtr2<NRHero> {
public:
    // These outlive clean().
    std::string heroName;
    bool hasLicence = false, canUseLicence = false;  // to trade in the current city

    void clean();

    // What a feature keeps from screen to screen, in a type that only it knows:
    //
    //     struct Diary { int page = 1; };
    //     ++hero().notes<Diary>().page;
    //
    // It starts afresh with the next player.
    template <class Notes>
    Notes& notes() {
        std::shared_ptr<void>& kept = notesByType[typeid(Notes)];
        if (!kept) kept = std::make_shared<Notes>();
        return *static_cast<Notes*>(kept.get());
    }

    void initHeroInfo(const wire::EmailLoginResult& login);
    void initHeroInfo(const wire::LoginFirstData& data);

    // What the player has, by the server's latest word. Only takeTotals (net/totals.h) writes it, from every
    // reply that tells it and before a screen hears of that reply. A change pushes EVT_MONEY_CHANGED or
    // EVT_PROGRESS_CHANGED (hero_events.h).
    Money money() const { return purse; }

    int64_t coins() const { return purse.coins; }

    int64_t golds() const { return purse.golds; }

    int64_t sailorCoins() const { return sailorPurse; }

    int64_t exp() const { return progress.exp; }

    int64_t fame() const { return progress.fame; }

    // They follow from the totals.
    int expLevel() const;
    int fameLevel() const;

    // The guided first steps count on their own, and no reply touches that.
    void setNovicesProgress(int64_t exp, int64_t fame);

    // The index is the city's id - 1. Outside the world nothing is found.
    bool getFindCityStatus(int index) const;
    void setFindCityStatus(int index, bool found);

    static int getHeroBornCity(int nation);

private:
    friend void takeTotals(const Reply& reply);

    struct Progress {
        int64_t exp = 0, fame = 0;

        bool operator==(const Progress&) const = default;
    };

    Money purse;
    int64_t sailorPurse = 0;
    Progress progress;
    std::map<std::type_index, std::shared_ptr<void>> notesByType;

    void own(const Totals& told);
    template <class Message>
    void takeCharacter(const Message& message);
};

inline NRHero& hero() {
    return NRHero::getInstance();
}
