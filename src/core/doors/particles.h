#pragma once
#include <string>

#include "core/doors/door.h"

namespace doors {

// Has the battle's ParticleManager keep a particle file under the key. A key that it has is not read again.
inline Door<void(const std::string& file, const std::string& key)> AddPlistData{"battle's particles"};

}  // namespace doors
