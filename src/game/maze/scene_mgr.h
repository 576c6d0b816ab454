// The level of a maze that is being played: maze(). It owns the map, the queue of commands and the player of
// battles, knows every entity, and moves all of them on once a frame. The maze's scene drives it through
// doors/maze_scene.h; the windows hold it, and ask it where things are. Between two levels it is empty, and
// answers all the same. Main thread only.
#pragma once
#include <map>
#include <memory>

#include "core/hold.h"
#include "game/maze/character.h"
#include "game/maze/commands.h"
#include "game/maze/entity_loader.h"
#include "game/maze/map_render.h"
#include "game/maze/round_runner.h"

class LWSceneMgr : public SingletonPtr2<LWSceneMgr>, public NRBasicObject {
public:
    int combatMonsterInsID = 0;  // of the last fight

    // The level of LandWarriorData, drawn below the root. False when its map can't be played.
    bool OnEnterLevel(Node& sceneRoot);
    void OnTickScene(float frameTime);
    void OnWillExitLevel();
    void OnExitLevel();

    // It stands still while anybody keeps a hold.
    Hold hold() { return pause.hold(); }

    bool IsPause() const { return pause.isHeld(); }

    LWMapData& map() { return mapData; }

    LWMapRender* mapView() const { return view; }

    LWRoundRunner& roundRunner() { return runner; }

    template <class Command, class... Arguments>
    void AppendCmd(Arguments&&... arguments) {
        commands.push_back(std::make_unique<Command>(std::forward<Arguments>(arguments)...));
    }

    void ExecCmds();  // what they queue themselves waits for the next call

    void AddEntityAtPos(LWEntity& entity, Point position, int z);
    void RemoveEntity(LWEntity* entity);  // null does nothing
    LWEntity* GetEntityByInsID(int id) const;
    std::vector<LWEntity*> GetEntitiesByType(_E_LW_CHARACTER_TYPE type) const;  // the oldest first

    LWEntityCharacter* GetHero() const { return as<LWEntityCharacter>(GetEntityByInsID(heroId)); }

    void haltHero();  // he stands, and is free again; but a battle keeps him until it is settled

    // With `check`, a move into a wall is not made: then they give false.
    bool MoveEnityByOffset(LWEntityCharacter& character, Point offset, bool check);
    bool MoveEntityByPos(LWEntityCharacter& character, Point target, bool check);

    void CenterMapAt(Point position);
    Point GetScreenCenterPos(Point position) const;  // the view's place for that, within the map's edges
    Point GetMapPosToScreen(Point position) const;
    Point GetScreenPosToMap(Point position) const;

private:
    LWMapData mapData;
    WeakPtr<LWMapRender> view;
    std::map<int, WeakPtr<LWEntity>> entities;  // by instance id; the view owns them
    std::vector<std::unique_ptr<LWCommand>> commands;
    std::optional<LWSceneEnityLoader> loader;  // while a level stands
    LWRoundRunner runner;
    int heroId = 0;
    bool treasuresLoaded = false;
    Holdable pause;
    Hold ended;  // by a map that can't be played, or a lost link: until the next level

    bool LoadMap();
    void LoadHero(Point start);
    void tickEntities(float frameTime);
    void OnNetError();
};

inline LWSceneMgr& maze() {
    return LWSceneMgr::getInstance();
}
