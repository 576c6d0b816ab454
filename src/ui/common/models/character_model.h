// A captain in 3D. The file of each sex has every face, hair style and garment as a mesh of its own, and the
// model shows those that are worn; the weapon is a model in the right hand. Main thread only.
#pragma once
#include <string>

#include "engine/graphics/model.h"
#include "ui/framework/model_layers.h"

struct SDPersonalEquipment;

class CharacterModel : public Model {
public:
    enum class MESH_TYPE { clothes, head, accessory, shoes, weapon };

    // Null when the file cannot be loaded.
    static RefPtr<CharacterModel> create(const std::string& file, const CharacterEquiment& equipment);

    void wear(const CharacterEquiment& equipment);  // its five items and no others; sex and face stay

    void SetvisibleAllMesh();                     // undresses it, but for the weapon
    void showArmors(int itemId, MESH_TYPE kind);  // takes nothing off
    void addWeapon(int itemId);                   // in place of the one it holds; 0 for none
    void addOrnament(int itemId);
    void confirmCharacterFaceAndHair();  // hides the other faces and hair styles, and leaves the rest

    // Null when the item has no look for this sex.
    const SDPersonalEquipment* GetNeedCharacterEquip(int itemId) const;

private:
    bool initWithFile(const std::string& file, const CharacterEquiment& equipment);
    void showMesh(const std::string& name);
    void hold(Node& holder, const SDPersonalEquipment& look);
    std::string baseOf(const char* feature) const;
    bool isOwnFaceOrHair(const Mesh& mesh) const;

    CharacterEquiment m_equipment;
};
