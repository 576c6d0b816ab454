// A ship in 3D, for the model layer and for the sea. The bones of its hull are the plan of the rest:
// "main_sail_M_80" asks for the part "Sprite3DTest/all_sail.c3b", amidships, at 80 percent. Bow to +z,
// waterline at y = 0. Whoever shows it places, turns and scales it. Main thread only.
#pragma once
#include <string>
#include <vector>

#include "data/picture_paths.h"
#include "engine/graphics/model.h"

namespace wire {
struct GetShipModResult;
}

enum class MESHTYPE : int { shading = 1 };  // the `type` of a decoration; the others have no pictures

class Ship3DModel : public Model {
public:
    using Parts = std::vector<RefPtr<Model>>;

    // Null when the hull cannot be loaded.
    static RefPtr<Ship3DModel> create(int shipId, SHIP_MODEL_TYPE detail);
    static RefPtr<Ship3DModel> ofModel(int modelId, SHIP_MODEL_TYPE detail);  // never looks salvaged

    Ship3DModel(int shipId, int modelId, SHIP_MODEL_TYPE detail);
    bool init() override;

    static std::vector<std::string> analysisName(const std::string& boneName);  // none without a "_"
    void addSail(Model& hull);  // hangs a part on each of its bones

    // A salvaged ship that has worn no shading gets ragged sails.
    void changeSkin(const wire::GetShipModResult& worn);
    void wearShading(int decorationId);  // on all sails
    void changeMesh(Model* part, int decorationId, MESHTYPE type);

    int modelId() const { return m_nModelId; }

    int shadingId() const { return m_nShadingId; }  // 0 for none

    const Parts& sails() const { return m_vSails; }

private:
    RefPtr<Model> confirmSail(const Bone& bone);

    int m_nShipId, m_nModelId, m_nShadingId = 0;
    std::string m_strModelPath;
    Parts m_vSails, m_vFlags, m_vOars, m_vCannons, m_vLights, m_vRudders;
};

// The carrier that rocks a ship at sea, with the ship on it: bow to -x, scaled by its `scale_rate_sea`, all
// with this camera mask. Turn the carrier to steer. Null without a ship.
RefPtr<Model> carryAtSea(Ship3DModel* ship, int mask = 2);
