/*
 * Turns ids of several tables into figures. The lookups end in GetOrCreateAnim, which takes the
 * file data from the cacher and wraps it in a new figure anchored at the middle of its lower edge.
 * The door clearMazeFigures is tied to emptying that cache.
 */
#include "ui/common/characters/character_helper.h"

#include "core/doors/maze_scene.h"
#include "data/legacy/shop_data.h"
#include "data/picture_paths.h"
#include "data/static/records/characters.h"
#include "data/static/records/presentation.h"

static const Hang hangFigureCache(
    doors::clearMazeFigures, [] { LWSceneSpineCacher::getInstance().ClearCached(); });

RefPtr<Figure> LWSceneSpineCacher::GetCachedAnim(
    const std::string& skeleton, const std::string& atlas, float scale) {
    // The skeleton path alone is the key. Until the cache is cleared, a later call with another
    // atlas or scale still gets the data that was loaded first.
    auto& data = cached[skeleton];
    if (!data) data = FigureData::load(skeleton, atlas, scale);
    return make<Figure>(data);
}

namespace NRCharacterHelper {

RefPtr<Figure> GetOrCreateAnim(const std::string& skeleton, const std::string& atlas) {
    const RefPtr<Figure> figure = LWSceneSpineCacher::getInstance().GetCachedAnim(skeleton, atlas);
    figure->setAnchor({0.5f, 0});
    return figure;
}

RefPtr<Figure> GetOrCreateAnim(const std::string& body) {
    return GetOrCreateAnim(body + ".json", body + ".atlas");
}

RefPtr<Figure> CreateCharacterSpineByID(int characterId) {
    const SDCharacter* row = SDCharacter::GetElementByIntId(characterId);
    return row ? GetOrCreateAnim(row->character_body) : nullptr;
}

// Ids up to 100 look for type 21, and from 101 on for type 22. A row with icon 0 suits every
// captain of its type, another one just the captain with that face. The first match in table order
// wins, and without one characterId keeps its old value.
RefPtr<Figure> CreateCommonSpineByProtoID(int protoId, int& characterId) {
    constexpr int FIRST_WOMAN = 101, COMMON_MAN = 21, COMMON_WOMAN = 22;
    for (const SDCharacter& row : SDCharacter::GetIntTable()) {
        if (row.character_type != (protoId < FIRST_WOMAN ? COMMON_MAN : COMMON_WOMAN)) continue;
        if (row.icon_id != 0 && row.icon_id != getCaptainsFace(protoId)) continue;
        characterId = row.id;
        return GetOrCreateAnim(row.character_body);
    }
    return nullptr;
}

const SDSpineRes* FetchCompanionsSpineInfo(int protoId, int kind) {
    constexpr int OF_A_COMPANION = 0;
    const COMPANION_INFO* companion = kind == COMPANION_KIND ? tables().m_companions.find(protoId) : nullptr;
    if (!companion) return nullptr;
    // The link runs over the companion's model_id, not its protoId, and the row must have type 0
    // as well. The first such row is taken.
    for (const SDSpineRes& row : SDSpineRes::GetIntTable())
        if (row.Type == OF_A_COMPANION && row.Related_ID == companion->model_id) return &row;
    return nullptr;
}

RefPtr<Figure> CreateSpineByProtoID(int protoId, int kind) {
    const SDSpineRes* row = FetchCompanionsSpineInfo(protoId, kind);
    return row ? GetOrCreateAnim(row->JsonPath, row->AtlasPath) : nullptr;
}

}  // namespace NRCharacterHelper
