// What the tables of transformations (BianShen) say in more than one row.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace ResDef {
struct BianShenBondBaseConfig;
struct BianShenSkillLvUpConfig;
}  // namespace ResDef

namespace TzGame {
namespace BianShenConfigMgr {

// "三阶"
std::string StarName(uint32_t bianShenType, uint32_t starLevel);
// The transformations that a bond joins.
std::vector<uint32_t> MembersOf(const ResDef::BianShenBondBaseConfig& bond);
// That of what the skill does in battle; one that does nothing there stands for the form's own attack.
std::string IconOf(const ResDef::BianShenSkillLvUpConfig& skill);

}  // namespace BianShenConfigMgr
}  // namespace TzGame
