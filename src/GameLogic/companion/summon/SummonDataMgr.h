// The role's summoned beasts with their places in battle and their stove, as the server pushes them, and the next steps
// that they allow. Pointers into it last until the next push.
#pragma once

#include <vector>

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameProto/net/CSNotifySummonStoveData.h"
#include "GameProto/net/CSSummonEntry.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSNotifySummonData;
struct CSNotifySummonFightData;
}  // namespace net

namespace TzGame {

enum class EnumSummonUITabType;

class SummonDataMgr : public Singleton<SummonDataMgr> {
 public:
  // Replaces everything, or adds and changes what it names.
  void UpdateSummonData(const net::CSNotifySummonData& push);
  void UpdateSummonFightData(const net::CSNotifySummonFightData& push);
  void UpdateSummonStoveData(const net::CSNotifySummonStoveData& push) { m_state.stove = push; }
  void OnRoleLogout() { m_state = {}; }

  bool HasSummon() const { return !m_state.summons.empty(); }
  // What all beasts are worth together.
  int32_t FightVal() const { return m_state.fightVal; }
  // Null until it is activated.
  const net::CSSummonEntry* GetSummonInfoById(uint32_t summonId) const;
  // At level 1, without forms and skills, until it is activated.
  net::CSSummonEntry EntryOf(uint32_t summonId) const;
  GrowthUnit GetUnit(uint32_t summonId) const;
  // One for each beast that the tables know, in their order.
  std::vector<GrowthUnit> GetUnits() const;
  // The beast in each place, 0 in an empty one.
  const std::vector<uint32_t>& SummonFightList() const { return m_state.fightList; }
  // At level 0 until the server has told of it.
  const net::CSNotifySummonStoveData& SummonStoveData() const { return m_state.stove; }

  // A form can be paid for before its beast is there.
  bool CheckSummonAwakeUpCanLvUp(uint32_t summonId, uint32_t awakeType) const;
  bool CheckSummonsSkillCanLvUp(uint32_t summonId, uint32_t skillType) const;
  bool CheckSummonStoveCanLvUp() const;
  // The red points of the window's tabs, and of the way into it.
  bool CheckPageRedPoint(EnumSummonUITabType tab) const;
  bool CheckAllPageRed() const;

 private:
  struct State {
    int32_t fightVal = 0;
    std::vector<net::CSSummonEntry> summons;
    std::vector<uint32_t> fightList;
    net::CSNotifySummonStoveData stove;
  };

  State m_state;
};

}  // namespace TzGame
