// The role's spirits with their skills and formations, as the server pushes them, and the next step that each allows.
// Pointers into it last until the next push.
#pragma once

#include <vector>

#include "GameLogic/common/growth/UnitBreak.h"
#include "GameProto/net/CSSpiritEntry.h"
#include "GameProto/net/CSSpiritFormatEntry.h"
#include "GameProto/net/CSSpiritSkillSlotEntry.h"
#include "GameProto/net/SpiritSlotStateGroup.h"
#include "GameProto/rules/SpiritWorth.h"

namespace ResDef {
struct SpiritSkillSlotConfig;
}
namespace net {
struct CSNotifySpiritData;
struct CSNotifySpiritFormatData;
struct CSNotifySpiritSkillBagData;
struct CSNotifySpiritSkillSlotData;
}  // namespace net

namespace TzGame {

class SpiritData {
 public:
  // Each replaces everything, or adds and changes what it names.
  void UpdateSpiritData(const net::CSNotifySpiritData& push);
  void UpdateSpiritSkillSlotDAta(const net::CSNotifySpiritSkillSlotData& push);
  void UpdateSpiritSkillBagDAta(const net::CSNotifySpiritSkillBagData& push);
  void UpdateSpiritFormatDAta(const net::CSNotifySpiritFormatData& push);

  // One for each spirit that the tables know.
  std::vector<GrowthUnit> GetSpiritInfos() const;
  GrowthUnit GetSpiritInfo(uint32_t spiritId) const;
  UnitBreak GetSpiritBreak(uint32_t spiritId) const;
  // 1 until it is activated, since it will begin with that.
  uint32_t GetSpiritStarLv(uint32_t spiritId) const { return EntryOf(spiritId).StarLevel; }
  // 0 while none fights.
  uint32_t GetFightingSpiritId() const;
  int GetFreeFightPlaces() const;

  // What the spirit would take into battle now. Formations strengthen only the one that fights.
  struct Worth {
    ResDef::SpiritWorth::Attributes level;
    ResDef::SpiritWorth::Attributes star;
    ResDef::SpiritWorth::Attributes formations;
  };
  Worth GetWorth(uint32_t spiritId) const;
  int GetFight(uint32_t spiritId) const;

  // The skills that are in no slot.
  const std::vector<net::CSSpiritSkillEntry>& GetSpiritSkillBagEntries() const { return m_skillBag; }
  const net::CSSpiritSkillEntry* GetSpiritSkillBagEntry(uint32_t skillId) const;
  // Null for a slot that the server has not named.
  const net::CSSpiritSkillSlotEntry* GetSpiritSkillSlotEntry(int skillSlot) const;
  net::SpiritSlotStateGroup GetSlotState(const ResDef::SpiritSkillSlotConfig& slot) const;
  // Towards opening a slot.
  int GetUnlockProgress(int skillSlot) const;
  // In the bag or in a slot.
  bool CheckSpiritSkillIsActive(uint32_t skillId) const;
  // Null while nobody has been placed in it.
  const net::CSSpiritFormatEntry* GetSpiritFormatEntry(int formatId) const;

  // The red points of the window's pages, and of the way into it.
  bool CheckBasePageRed() const;
  bool CheckBreakPageRed() const;
  bool CheckSkillPageRed() const;
  bool CheckCanOperate() const { return CheckBasePageRed() || CheckSkillPageRed() || CheckBreakPageRed(); }
  // The slot is empty and a skill waits for it, or its skill can be raised.
  bool CheckSlotRed(const ResDef::SpiritSkillSlotConfig& slot) const;

 private:
  const net::CSSpiritEntry* FindEntry(uint32_t spiritId) const;
  // At level and star 1 while it is not activated.
  net::CSSpiritEntry EntryOf(uint32_t spiritId) const;

  // In the order of their first arrival.
  std::vector<net::CSSpiritEntry> m_spirits;
  std::vector<net::CSSpiritSkillSlotEntry> m_skillSlots;
  std::vector<net::CSSpiritSkillEntry> m_skillBag;
  std::vector<net::CSSpiritFormatEntry> m_formations;
};

}  // namespace TzGame
