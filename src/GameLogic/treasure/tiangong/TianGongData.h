// The role's TianGong units and the links between them, as the server reports them, and what he could do with them.
// Pointers into it last until the next push; remember a unit by its id.
#pragma once

#include <vector>

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameProto/net/CSLianXieEntry.h"
#include "GameProto/net/CSTianGongEntry.h"
#include "GameProto/net/LianXieState.h"

namespace ResDef {
struct TianGongJinJieConfig;
struct TianGongJueXueData;
}  // namespace ResDef
namespace net {
struct CSNotifyTianGongData;
}

namespace TzGame {

class TianGongData {
 public:
  // The links are replaced by every push, also by one that names only some units.
  void UpdateTianGongData(const net::CSNotifyTianGongData& push);

  // Null while it is not active.
  const net::CSTianGongEntry* GetTianGongInfo(uint32_t tianGongId) const;
  // Knows every unit in the tables, also one that the role doesn't have.
  GrowthUnit UnitOf(uint32_t tianGongId) const;
  std::vector<GrowthUnit> Units() const;
  // 0 while none fights.
  uint32_t GetFightingTianGongID() const;
  uint32_t GetTotalFight() const { return m_totalFight; }
  // The server alone sees whether its condition is met.
  net::LianXieState StateOfLink(uint32_t lianXieId) const;

  // The row of a unit's star, which also holds what the next one takes; 0 before the first.
  uint32_t StarOf(uint32_t tianGongId) const;
  const ResDef::TianGongJinJieConfig* StarRowOf(uint32_t tianGongId) const;
  const ResDef::TianGongJinJieConfig* NextStarRowOf(uint32_t tianGongId) const;
  static bool HasLearnt(const ResDef::TianGongJueXueData& art);

  bool CheckTianGongCanJinJie(uint32_t tianGongId) const;
  bool CheckTianGongCanFight(uint32_t tianGongId) const;
  // Some unit or link could.
  bool CheckTianGongCanActive() const;
  bool CheckTianGongCanLvUp() const;
  bool CheckTianGongCanJinJie() const;
  bool CheckTianGongCanLianXieActive() const;
  // The red point on the way into the window: only for a unit that could be activated, or while none fights.
  bool CheckTianGongEnterRed() const;

 private:
  std::vector<net::CSTianGongEntry> m_units;
  std::vector<net::CSLianXieEntry> m_links;
  uint32_t m_totalFight = 0;
};

}  // namespace TzGame
