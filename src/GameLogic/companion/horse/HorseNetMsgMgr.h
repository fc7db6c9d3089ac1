// The mount's requests that are sent from outside its windows.
#pragma once

#include <cstdint>
#include <span>

namespace TzGame {
namespace HorseNetMsgMgr {

// For the next level, if the role may have it and can pay.
void AskForLevel();
// Merges skill books, by their ids in the bag; three at most. The result opens a window.
void HorseSkillComposeReq(std::span<const uint32_t> bookGids);

}  // namespace HorseNetMsgMgr
}  // namespace TzGame
