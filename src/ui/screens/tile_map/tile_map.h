// Out of reach: no way leads here. A small place to walk in: a figure follows the stick over a tile map,
// whose walls block the way.
#pragma once
#include "engine/graphics/animation.h"
#include "engine/graphics/sprite.h"
#include "engine/graphics/tilemap.h"
#include "engine/scene/scene.h"
#include "ui/framework/joystick.h"
#include "ui/screens/tile_map/tile_walk.h"

class UITileMap : public Layer {
public:
    bool init() override;
    void update(double frameTime) override;

    // Moves the map so that this point of it is in the middle of the window, as far as the map reaches.
    void setViewPointCenter(Point inMap);

private:
    const RefPtr<TileMap> m_tileMap = make<TileMap>("tiledmap/dungeon/demo.tmx");
    const RefPtr<Sprite> m_pSprite = make<Sprite>();
    const RefPtr<UIJoystick> m_joystick = make<UIJoystick>();
    std::vector<Animation> m_animations;
    std::optional<int> m_direction;  // none while the figure stands
    WalkAxis across, up;

    void InitBackButton();
    void InitAnimation();
    void InitTileMap();
    void updateRoleTexture(Point push);
    bool isBlock(Point inMap) const;
    void roleWalk(Point step);
};
