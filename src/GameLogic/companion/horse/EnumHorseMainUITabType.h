// The tabs of the mount window.
#pragma once

namespace TzGame {

enum class EnumHorseMainUITabType : int {
  TYPE_NONE,
  TYPE_BASE_INFO,
  TYPE_WAKE_UP,
  TYPE_SOUL,
  TYPE_FASHION,
  TYPE_Skill
};

}  // namespace TzGame
