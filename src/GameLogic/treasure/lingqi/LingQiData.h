// A role's spirit artefacts and their beads, as the server reports them, and what the role could do with them.
// Pointers into it last until the next push; remember an artefact or a bead by its id.
#pragma once

#include <vector>

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameProto/net/CSLingQiEntry.h"

namespace net {
struct CSNotifyLingQiData;
struct CSNotifyLingZhuBagData;
}  // namespace net

namespace TzGame {

// The holes of an artefact count from 1.
struct LingQiHole {
  uint32_t lingQiId = 0;
  uint32_t order = 0;
};

class LingQiData {
 public:
  void UpdateLingQiData(const net::CSNotifyLingQiData& push);
  void UpdateLingZhuBagData(const net::CSNotifyLingZhuBagData& push);

  // Null while it is not active. Its list has an entry for each open hole, with the GID 0 in an empty one.
  const net::CSLingQiEntry* GetLingQiInfo(uint32_t lingQiId) const;
  // Knows every artefact in the tables, also one that the role doesn't have.
  GrowthUnit UnitOf(uint32_t lingQiId) const;
  std::vector<GrowthUnit> Units() const;
  // 0 while none fights.
  uint32_t GetFightingLingQiID() const;
  uint32_t GetTotalFight() const { return m_totalFight; }

  // The beads that are in no hole, best first.
  const std::vector<net::CSLingZhuEntry>& GetLingZhuInfos() const { return m_bag; }
  // Null for a hole that is empty or shut.
  const net::CSLingZhuEntry* LingZhuIn(const LingQiHole& hole) const;
  // Wherever it is; null when it is gone.
  const net::CSLingZhuEntry* FindLingZhu(uint32_t gid) const;
  // The artefact that a bead is set into, or null.
  const net::CSLingQiEntry* WearerOf(uint32_t gid) const;
  // What the beads of an artefact give together.
  ActorAttrImpactMgr GetAllEquipLingZhuAttrList(uint32_t lingQiId) const;

  bool CheckLingQiEnterRed() const;
  bool CheckLingQiCanLvUp() const;
  // Its quality sets an end, and so does the table: the lower one counts.
  static bool IsLingZhuAtTopLevel(const net::CSLingZhuEntry& bead);
  static bool CanLingZhuEntryLvUp(const net::CSLingZhuEntry& bead, uint32_t lingQiLevel);
  static Cost PriceOfNextLevel(const net::CSLingZhuEntry& bead);

 private:
  std::vector<net::CSLingQiEntry> m_lingQis;
  std::vector<net::CSLingZhuEntry> m_bag;
  uint32_t m_totalFight = 0;
};

}  // namespace TzGame
