// Particle files that the loading screen has read, so that no shot waits for one.
#pragma once
#include <map>
#include <string>

#include "core/singleton.h"
#include "engine/graphics/particles.h"

class ParticleManager : public SingletonPtr2<ParticleManager> {
public:
    void AddPlistData(const std::string& file, const std::string& key) {  // the first of a key stays
        if (!recipes.contains(key)) recipes[key] = ParticleRecipe::load(file);
    }

    const ParticleRecipe* GetPlistData(const std::string& key) const {
        const auto found = recipes.find(key);
        return found == recipes.end() ? nullptr : &found->second;
    }

private:
    std::map<std::string, ParticleRecipe> recipes;
};
