/*
 * Builds a ship from its hull file and the names of the hull's bones. init reads the hull, addSail
 * walks its bones, and confirmSail turns a fitting name into a loaded part, which is hung on the
 * bone and also kept in the list of its kind. Skin changes work on the list of sails, so they have
 * an effect only after init has filled it.
 */
#include "ui/common/models/ship_model.h"

#include <algorithm>
#include <charconv>
#include <ranges>

#include "core/doors/models.h"
#include "data/legacy/shop_data.h"
#include "data/static/records/ships.h"
#include "ui/common/models/model_camera.h"
#include "wire/ships.h"

namespace {

constexpr const char* SALVAGED_SAILS = "res/shipDecoration/Shading/Shading_1001.jpg";
constexpr int DEFAULT_SHADING = 1;

bool has(const std::string& name, const char* word) {
    return name.find(word) != name.npos;
}

// "80" gives 0.8. Text that does not begin with a number gives 0, which shrinks the part to
// nothing.
float scaleOf(const std::string& percentText) {
    int percent = 0;
    std::from_chars(percentText.data(), percentText.data() + percentText.size(), percent);
    return percent / 100.f;
}

void paint(Model* part, const Picture& picture) {
    if (Model::Mesh* first = part ? part->mesh(0) : nullptr) first->texture = picture;
}

// Accepts any node, and leaves those that are not ships alone.
const Hang skins(doors::changeSkin, [](Node& model, const wire::GetShipModResult& worn) {
    if (Ship3DModel* ship = as<Ship3DModel>(&model)) ship->changeSkin(worn);
});

}  // namespace

RefPtr<Ship3DModel> Ship3DModel::create(int shipId, SHIP_MODEL_TYPE detail) {
    return make<Ship3DModel>(shipId, tables().m_ships[shipId].model_id, detail);
}

RefPtr<Ship3DModel> Ship3DModel::ofModel(int modelId, SHIP_MODEL_TYPE detail) {
    // Ship id 0 is what keeps changeSkin from looking for a salvage row.
    return make<Ship3DModel>(0, modelId, detail);
}

Ship3DModel::Ship3DModel(int shipId, int modelId, SHIP_MODEL_TYPE detail)
    : m_nShipId(shipId), m_nModelId(modelId), m_strModelPath(getShipTestModePath_3D(modelId, detail)) {}

bool Ship3DModel::init() {
    // The bones come from the file, so the parts can be added only after it has been read.
    if (!read(m_strModelPath)) return false;
    addSail(*this);
    return true;
}

std::vector<std::string> Ship3DModel::analysisName(const std::string& boneName) {
    std::vector<std::string> pieces;
    if (!has(boneName, "_")) return pieces;
    // Two underscores in a row give an empty piece, so the later pieces keep their positions.
    for (const auto piece : std::views::split(boneName, '_')) pieces.emplace_back(piece.begin(), piece.end());
    return pieces;
}

void Ship3DModel::addSail(Model& hull) {
    for (const Bone& bone : hull.bones()) {
        const RefPtr<Model> part = confirmSail(bone);
        if (!part) continue;
        // Parts start out with the model layer's mask; carryAtSea sets its own on the carrier
        // afterwards.
        part->setMask(MODEL_CAMERA);
        hull.attach(bone.name)->add(part);
    }
}

// Loads the part that a bone asks for, or returns null for a bone that asks for none. The first
// matching word in KINDS decides, so a name with both "flag" and "sail" in it counts as a flag.
RefPtr<Model> Ship3DModel::confirmSail(const Bone& bone) {
    static constexpr struct Kind {
        const char* word;
        Parts Ship3DModel::*list;
        bool hasVariants;  // one for each mesh, of which the first shows
    } KINDS[] = {{"flag", &Ship3DModel::m_vFlags, true}, {"sail", &Ship3DModel::m_vSails, false},
        {"oar", &Ship3DModel::m_vOars, true}, {"cannon", &Ship3DModel::m_vCannons, false},
        {"rudder", &Ship3DModel::m_vRudders, false}, {"light", &Ship3DModel::m_vLights, false}};

    const std::vector<std::string> pieces = analysisName(bone.name);
    // Pieces 1 to 3 are read below; a fifth and later ones are ignored.
    if (pieces.size() < 4) return nullptr;
    const std::string &name = pieces[1], &side = pieces[2];
    const Kind* kind = std::ranges::find_if(KINDS, [&](const Kind& each) { return has(name, each.word); });
    if (kind == std::end(KINDS)) return nullptr;
    const bool hangsOnASide = (side.starts_with('L') || side.starts_with('R')) && !has(name, "lower");
    // A light is loaded only at a side: "a_light_L_50" gets one, "a_light_M_50" does not.
    if (kind->list == &Ship3DModel::m_vLights && !hangsOnASide) return nullptr;

    const RefPtr<Model> part = Model::load("Sprite3DTest/all_" + name + ".c3b");
    if (!part) return nullptr;
    part->setScale(scaleOf(pieces[3]));
    part->playAll(true);
    if (kind->hasVariants) {
        // "left_oar_L_80" names its part "left_oar".
        part->setName(pieces[0] + "_" + name);
        for (Mesh& variant : part->meshes() | std::views::drop(1)) variant.visible = false;
    }
    (this->*kind->list).push_back(part);
    return part;
}

void Ship3DModel::changeSkin(const wire::GetShipModResult& worn) {
    // With several shadings in the list the last one stays on the sails.
    for (const wire::ShipMod& decoration : wire::list(worn.mods, worn.n_mods))
        if (MESHTYPE(decoration.type) == MESHTYPE::shading) wearShading(decoration.id);

    const auto isMine = [this](const SDShipSalvageDecoration& row) { return row.ship_id == m_nShipId; };
    // m_nShadingId is never set back by this class, so a shading worn earlier also keeps the
    // ragged sails away. This test must come after the loop, which may have just set the id.
    if (m_nShadingId > 0 || m_nShipId == 0 || !SDShipSalvageDecoration::GetIntTable().findIf(isMine)) return;
    for (const RefPtr<Model>& sail : m_vSails) paint(sail, Picture(SALVAGED_SAILS));
}

void Ship3DModel::wearShading(int decorationId) {
    // The id is noted in changeMesh, so a ship without sails keeps shadingId() at 0.
    for (const RefPtr<Model>& sail : m_vSails) changeMesh(sail, decorationId, MESHTYPE::shading);
}

void Ship3DModel::changeMesh(Model* part, int decorationId, MESHTYPE type) {
    if (type != MESHTYPE::shading) return;
    m_nShadingId = decorationId;
    const Picture picture(SDShipDecorationShading::row(decorationId).path);
    // Without a texture for the wanted picture the default shading is painted, but shadingId()
    // still tells the wanted id.
    paint(part, picture.texture() ? picture : Picture(SDShipDecorationShading::row(DEFAULT_SHADING).path));
}

RefPtr<Model> carryAtSea(Ship3DModel* ship, int mask) {
    const RefPtr<Model> carrier = ship ? Model::load("Sprite3DTest/standbyanimation.c3b") : nullptr;
    Node* berth = carrier ? carrier->attach("standbypoint_ship_M_100_1") : nullptr;
    // Null as well when the carrier's file or its point for the ship is missing; the ship is then
    // left untouched.
    if (!berth) return nullptr;
    berth->add(ship);
    ship->setRotation3({0, -90, 0});
    // The scale goes on the carrier, so that the rocking shrinks or grows with the ship.
    carrier->setScale(SDShipModel::row(ship->modelId()).scale_rate_sea);
    carrier->setMask(mask);
    carrier->playAll(true);
    return carrier;
}
