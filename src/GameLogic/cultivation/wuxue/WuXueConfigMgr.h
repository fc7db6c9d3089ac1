// What the tables of martial arts say in words.
#pragma once

#include <string>
#include <vector>

#include "GameProto/ResDef/ResAttrImpactData.h"

namespace ResDef {
struct WuXueLevelUpConfig;
}

namespace TzGame::WuXueConfigMgr {

// The art's description, filled with the first bonus of that level. Empty without either row.
std::string GetWuXueDesc(uint32_t wuXueId, uint32_t level);

// Both speak of the skill that a level casts, and are empty without one.
std::string SkillDescOf(const ResDef::WuXueLevelUpConfig& level);
std::string CostMpOf(const ResDef::WuXueLevelUpConfig& level);

// The bonuses of a level without its spare places.
std::vector<ResDef::ResAttrImpactData> BonusesOf(const ResDef::WuXueLevelUpConfig& level);
// As it follows the attribute's name: " +120", " -5%".
std::string SignedValueOf(const ResDef::ResAttrImpactData& bonus);

}  // namespace TzGame::WuXueConfigMgr
