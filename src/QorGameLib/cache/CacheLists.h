// The two lists in content/Config/CacheConfig that say which resources are cached and pooled.
#pragma once

namespace TzGame {

// Appends both to the cache's rules; a list that is missing or faulty is logged.
void ReadResourceCacheConfig();

}  // namespace TzGame
