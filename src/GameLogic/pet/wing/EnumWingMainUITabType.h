// The tabs of the wing window.
#pragma once

namespace TzGame {

enum class EnumWingMainUITabType : int { TYPE_NONE, TYPE_BASE_INFO, TYPE_WAKE_UP, TYPE_SOUL, TYPE_FASHION, TYPE_Skill };

}  // namespace TzGame
