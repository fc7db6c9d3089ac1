// The role's transformations (BianShen) and their bonds, as the server pushes them, and the next step that each allows.
#pragma once

#include <vector>

#include "GameLogic/common/growth/UnitBreak.h"
#include "GameProto/net/CSBianShenBondEntry.h"
#include "GameProto/net/CSBianShenEntry.h"

namespace ResDef {
struct BianShenBondBaseConfig;
}
namespace net {
struct CSNotifyBianShenData;
}

namespace TzGame {

class BianShenData {
 public:
  // A total push replaces everything; any other adds or changes what it names. A transformation that no table knows is
  // left out.
  void UpdateBianShenData(const net::CSNotifyBianShenData& push);

  // Null until it is activated.
  const net::CSBianShenEntry* GetBianShenDataEntry(uint32_t bianShenType) const;
  const net::CSBianShenBondEntry* GetBianShenBondEntry(int32_t bondId) const;
  // 1 until it is activated, since it will begin with that.
  uint32_t GetBianShenStarLv(uint32_t bianShenType) const;
  // 0 for a position that is not active.
  uint32_t GetBianShenSkillLv(uint32_t bianShenType, uint32_t skillPos) const;

  // One for each transformation that the tables know.
  std::vector<GrowthUnit> GetBianShenInfos() const;
  GrowthUnit GetBianShenInfo(uint32_t bianShenType) const;
  UnitBreak GetBianShenBreak(uint32_t bianShenType) const;

  int GetActiveBianShenNum() const { return static_cast<int>(m_entries.size()); }
  int GetFreeFightPlaces() const;
  // What all active ones are worth together.
  int GetFight() const;

  // The red points of the window's pages. The first three are about one transformation, the last about all bonds.
  bool CheckBasePageRed(uint32_t bianShenType) const;
  bool CheckSkillPageRed(uint32_t bianShenType) const;
  bool CheckBreakPageRed(uint32_t bianShenType) const;
  bool CheckBondPageRed() const;
  // Any red point of the first three pages.
  bool CheckBianShenRed(uint32_t bianShenType) const;
  // The red point on the way into the window.
  bool CheckCanOperate() const;

  // The bond can be activated, or else raised.
  bool CheckActivateOrLevelUp(const ResDef::BianShenBondBaseConfig& bond) const;

 private:
  // In the order of their first arrival.
  std::vector<net::CSBianShenEntry> m_entries;
  std::vector<net::CSBianShenBondEntry> m_bonds;
};

}  // namespace TzGame
