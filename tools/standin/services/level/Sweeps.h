// The deeds of sweeps and idle rewards, for tasks that count them.
#pragma once

#include <string_view>

namespace StandIn {

inline constexpr std::string_view kSweptDeed = "swept";  // subject: the chapter
inline constexpr std::string_view kFetchedIdleDeed = "fetchedIdle";

}  // namespace StandIn
