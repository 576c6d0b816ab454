// All that a cut-scene shows. The player owns it, not the scene: when that ends in the middle of the
// cut-scene, the stage moves to the next one as it stands.
#pragma once
#include <array>
#include <map>

#include "engine/scene/scene.h"
#include "ui/common/story/stage_pieces.h"

// Darkens the screen, and turns every tap into EVT_DRAMA_BG_CLICKED.
class NRDramaElementBG : public Node {
public:
    NRDramaElementBG();

    void SetBGSpriteById(int id);  // a row of SDDramaBackground; without one there is no picture
    void RemoveBGSprite();

    void SetBGOpacity(float fraction) { colorLayer->setOpacity(int(fraction * 255)); }

private:
    const RefPtr<ColourLayer> colorLayer = make<ColourLayer>(Colour{0, 0, 0, 127});
    RefPtr<Node> bgPic;
};

class DramaStage : public Node {
public:
    void keepOnShow();  // in every frame
    void close();

    NRDramaElementBG& background();  // made by its first user
    void AddElementNode(Node* node);
    SpeechBox* CreateRoleSpeak(const std::string& kind);  // one of each kind serves all speeches
    Node* showIllustration(int id);                       // null without such a row

    // A role is given by type and subtype of SDDramaNpc.
    void AddDramaRole(int type, int subtype, Side side);
    void dismissRole(Side side);
    void lightSpeaker(Side side);

    std::string nameKey(Side side) const { return roles[size_t(side)].nameKey; }

private:
    struct Role {
        std::string nameKey;
        RefPtr<Portrait> portrait;
    };

    RefPtr<NRDramaElementBG> backdrop;
    std::array<Role, 2> roles;
    std::map<std::string, RefPtr<SpeechBox>> boxes;

    static Role createRoleWithId(int type, int subtype, Side side);
    void CreatePlayerLayer(Node& root);
    void slide(Side side, bool inwards);
};
