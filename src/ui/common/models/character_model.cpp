/*
 * Dresses a captain by switching the meshes of one loaded model on and off, and by hanging
 * separate models on its joints. create loads the file, stores the equipment and calls wear, which
 * first hides the garments and then shows the chosen ones. The sex and icon in m_equipment decide
 * which looks, face and hair fit.
 */
#include "ui/common/models/character_model.h"

#include "data/models/hero.h"
#include "data/static/records/characters.h"
#include "engine/core/log.h"
#include "ui/common/models/model_camera.h"

namespace {

constexpr int EITHER_SEX = 0, LAST_MALE_ICON = 4;

std::string GetStringLastNChar(const std::string& text, size_t count) {
    return text.substr(text.size() - std::min(count, text.size()));
}

}  // namespace

RefPtr<CharacterModel> CharacterModel::create(const std::string& file, const CharacterEquiment& equipment) {
    const auto model = make<CharacterModel>();
    if (!model->initWithFile(file, equipment)) return nullptr;
    const auto [low, high] = model->boundingBox();
    model->setSize({high.x - low.x, high.y - low.y});
    return model;
}

bool CharacterModel::initWithFile(const std::string& file, const CharacterEquiment& equipment) {
    if (!read(file)) return false;
    // Stored before wear, because the search for looks and the names of face and hair read it.
    // wear itself does not store what it is given, so sex and face stay as they were at creation.
    m_equipment = equipment;
    wear(equipment);
    return true;
}

void CharacterModel::wear(const CharacterEquiment& equipment) {
    SetvisibleAllMesh();
    showArmors(equipment.clothes, MESH_TYPE::clothes);
    showArmors(equipment.hat, MESH_TYPE::head);
    showArmors(equipment.accessory, MESH_TYPE::accessory);
    showArmors(equipment.shoes, MESH_TYPE::shoes);
    showArmors(equipment.weapon, MESH_TYPE::weapon);
}

// Icons up to 4 are male: icon 3 gives man_face_M_100, and isOwnFaceOrHair then looks for names
// that begin with man_face_M_100_3.
std::string CharacterModel::baseOf(const char* feature) const {
    return std::string(m_equipment.icon > LAST_MALE_ICON ? "woman_" : "man_") + feature + "_M_100";
}

bool CharacterModel::isOwnFaceOrHair(const Mesh& mesh) const {
    const std::string number = "_" + std::to_string(m_equipment.icon);
    return mesh.name.starts_with(baseOf("face") + number) || mesh.name.starts_with(baseOf("hair") + number);
}

void CharacterModel::SetvisibleAllMesh() {
    for (Mesh& each : meshes()) {
        // A capital B anywhere in its name makes a mesh part of the body, which stays visible
        // whatever is worn.
        const bool isBody = each.name.find('B') != each.name.npos;
        each.visible = isBody || isOwnFaceOrHair(each);
        logLine("Mesh name is %s,isVisible %s", each.name.c_str(), each.visible ? "true" : "false");
    }
}

void CharacterModel::confirmCharacterFaceAndHair() {
    for (Mesh& each : meshes()) {
        if (!each.name.starts_with(baseOf("face")) && !each.name.starts_with(baseOf("hair"))) continue;
        each.visible = isOwnFaceOrHair(each);
        logLine("Mesh name:%s", each.name.c_str());
        if (each.visible) logLine("LOGTEST:head is show");
    }
}

// An item may have a look for each sex, so the id alone is not enough; a look for either sex fits
// both.
const SDPersonalEquipment* CharacterModel::GetNeedCharacterEquip(int itemId) const {
    if (itemId == 0) return nullptr;
    return SDPersonalEquipment::GetIntTable().findIf([&](const SDPersonalEquipment& look) {
        return look.item_id == itemId && (look.gender == m_equipment.sex || look.gender == EITHER_SEX);
    });
}

void CharacterModel::showArmors(int itemId, MESH_TYPE kind) {
    if (kind == MESH_TYPE::weapon) return addWeapon(itemId);
    const SDPersonalEquipment* look = GetNeedCharacterEquip(itemId);
    if (!look || look->mesh_item.empty()) return;
    showMesh(look->mesh_item);
    if (kind != MESH_TYPE::clothes) return;
    // Clothes bring their pants along, matched by the last character of the mesh name: a man's
    // garment ending in 3 shows man_pants_M_100_3.
    const std::string pants = look->gender == MAN ? "man_pants_M_100_" : "woman_pants_M_100_";
    showMesh(pants + GetStringLastNChar(look->mesh_item, 1));
}

void CharacterModel::showMesh(const std::string& name) {
    if (Mesh* found = mesh(name)) found->visible = true;
}

void CharacterModel::addWeapon(int itemId) {
    Node* hand = attach("joint_weapon_R_100_1");
    if (!hand) return;
    // Emptied before the new item is looked up, so the old weapon goes even when the new one has
    // no look or is 0.
    hand->removeAll();
    if (itemId == 0) return;
    const SDPersonalEquipment* look = GetNeedCharacterEquip(itemId);
    look ? hold(*hand, *look) : logLine("Without this weapon!!!!");
}

void CharacterModel::addOrnament(int itemId) {
    Node* hem = attach("joint_hem_LM_100_1");
    if (!hem || itemId == 0) return;
    const SDPersonalEquipment* look = GetNeedCharacterEquip(itemId);
    look ? hold(*hem, *look) : logLine("Without this access!!!!");
}

void CharacterModel::hold(Node& holder, const SDPersonalEquipment& look) {
    const RefPtr<Model> thing = Model::load(look.mesh_item);
    if (!thing) return;
    // The weapon or ornament is a model of its own and needs the mask set on it to be drawn by the
    // model camera.
    thing->setMask(MODEL_CAMERA);
    holder.add(thing);
}
