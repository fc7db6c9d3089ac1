// The tabs of the summon window.
#pragma once

namespace TzGame {

enum class EnumSummonUITabType : int { TYPE_NONE, TYPE_BASE_INFO, TYPE_WAKE_UP, TYPE_Skill, TYPE_FAIRT_FURNACE };

}  // namespace TzGame
