// Animated characters: those of a maze, and the bar girl. Each call makes a fresh figure that stands on its
// position and plays nothing. Its file is read once a scene. Main thread only.
#pragma once
#include <map>
#include <memory>
#include <string>

#include "core/singleton.h"
#include "engine/graphics/figure.h"

struct SDSpineRes;

namespace NRCharacterHelper {

inline constexpr int COMPANION_KIND = 2;

RefPtr<Figure> GetOrCreateAnim(const std::string& skeleton, const std::string& atlas);
RefPtr<Figure> GetOrCreateAnim(const std::string& body);  // BODY.json and BODY.atlas

// These give null for what the tables lack.
RefPtr<Figure> CreateCharacterSpineByID(int characterId);  // of SDCharacter
RefPtr<Figure> CreateSpineByProtoID(int protoId, int kind);
const SDSpineRes* FetchCompanionsSpineInfo(int protoId, int kind);  // only companions have one

// All captains of a gender share one character, whose id is written to `characterId`.
RefPtr<Figure> CreateCommonSpineByProtoID(int protoId, int& characterId);

}  // namespace NRCharacterHelper

// Figures share their data with the cache, so one that is still on show outlives ClearCached.
class LWSceneSpineCacher : public SingletonPtr2<LWSceneSpineCacher> {
public:
    RefPtr<Figure> GetCachedAnim(const std::string& skeleton, const std::string& atlas, float scale = 1);

    void ClearCached() { cached.clear(); }

private:
    std::map<std::string, std::shared_ptr<const FigureData>> cached;  // by skeleton
};
