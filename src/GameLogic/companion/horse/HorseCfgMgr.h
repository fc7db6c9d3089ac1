// What takes thought in the tables of the mount: its skill books and the places for its skills.
#pragma once

#include <cstdint>

namespace TzGame {
namespace HorseCfgMgr {

// 0 for an item that teaches nothing.
uint32_t GetSkillIDByBook(uint32_t itemId);
inline bool IsHorseSkillItem(uint32_t itemId) { return GetSkillIDByBook(itemId) != 0; }

// Books of one group are merged into another book; 0 for an item that has none.
uint32_t GetHorseGroupID(uint32_t itemId);
inline bool IsCanCompoundSkillItem(uint32_t itemId) { return GetHorseGroupID(itemId) != 0; }

// How many skills of a group the mount may have.
uint32_t GetCanActiveNum(uint32_t activeGroupId);

// The most places for skills that any level opens, and the lowest level that opens exactly so many; 0 where none does.
uint32_t MaxLearnSkillNum();
uint32_t GetMinLevelLearnSkillNum(uint32_t placeCount);

}  // namespace HorseCfgMgr
}  // namespace TzGame
