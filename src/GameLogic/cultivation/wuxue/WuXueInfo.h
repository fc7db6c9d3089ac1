// One martial art as a role has it: its level, whether it is learnt, its slot, and its rows.
#pragma once

#include <vector>

#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/ResDef/WuXueConfigType.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/net/WuXueInstallPos.h"

namespace TzGame {

struct Cost;

class WuXueInfo {
 public:
  // Not learnt, at level 1.
  explicit WuXueInfo(uint32_t wuXueId = 0) : m_id(wuXueId) {}

  void Learn(uint32_t level);
  void UpdatePos(net::WuXueInstallPos pos) { m_pos = pos; }

  uint32_t WuXueID() const { return m_id; }
  uint32_t WuXueLevel() const { return m_level; }
  bool IsActive() const { return m_isActive; }
  net::WuXueInstallPos InstallPos() const { return m_pos; }
  bool IsInstalled() const { return m_pos != net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE; }

  // For a row that the table lacks these two give a blank one: a nameless GongFa, a level that gives nothing.
  const ResDef::WuXueBaseConfig& Base() const;
  // It holds the cost of leaving the level.
  const ResDef::WuXueLevelUpConfig& LevelRow() const;
  const ResDef::WuXueLevelUpConfig* NextLevelRow() const;

  ResDef::WuXueConfigType Type() const { return static_cast<ResDef::WuXueConfigType>(Base().WuXueType); }
  // It is cast in battle from a slot.
  bool IsMove() const;
  // The arts that must be learnt before a DianCang art.
  std::vector<uint32_t> CollectSkillList() const;
  std::string NameWithLevel() const;

  bool IsMaxLevel() const { return NextLevelRow() == nullptr; }
  // For the next level; -1 when there is none.
  int NeedRoleLevel() const { return IsMaxLevel() ? -1 : NextLevelRow()->NeedRoleLevel; }
  bool IsRoleTooLow() const;
  // What it takes to learn it, and from then on to raise it.
  Cost NextCost() const;

 private:
  uint32_t m_id;
  uint32_t m_level = 1;
  bool m_isActive = false;
  net::WuXueInstallPos m_pos = net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE;
};

}  // namespace TzGame
