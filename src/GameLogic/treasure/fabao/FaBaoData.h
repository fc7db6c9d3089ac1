// A role's magic treasures and their spirits (HunLing), as the server reports them, and what the role could do with
// them. Pointers into it last until the next push; remember a treasure by its type and a spirit by its GID.
#pragma once

#include <vector>

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameProto/net/CSFaBaoEntry.h"

namespace net {
struct CSFaBaoData;
struct CSNotifyFaBaoData;
struct CSNotifyFaBaoSpiritBagData;
}  // namespace net

namespace TzGame {

class FaBaoData {
 public:
  void UpdateFaBaoData(const net::CSNotifyFaBaoData& push);
  // Takes over what another player has.
  void UpdateFaBaoData(const net::CSFaBaoData& faBaos);
  void UpdateFaBaoHunLingBagData(const net::CSNotifyFaBaoSpiritBagData& push);

  // Null while it is not active.
  const net::CSFaBaoEntry* GetFaBaoDataEntry(uint32_t faBaoType) const;
  bool CheckFaBaoActive(uint32_t faBaoType) const { return GetFaBaoDataEntry(faBaoType) != nullptr; }
  // Knows every treasure in the tables, also one that the role doesn't have.
  GrowthUnit GetFaBaoInfo(uint32_t faBaoType) const;
  std::vector<GrowthUnit> GetFaBaoInfos() const;
  // 0 for a position that is not active.
  uint32_t GetFaBaoSkillLv(uint32_t faBaoType, uint32_t skillPos) const;
  // What all active ones are worth together.
  int GetFight() const;

  int GetFightingFaBaoNum() const;
  int GetFreeFightPlaces() const;
  // The first two that are worn hang at the left and at the right, 0 for none. They stand as the server lists them, and
  // from the last of their types down once the window has sorted them.
  uint32_t GetFightingFaBaoIDLeft() const { return WornFaBao(0); }
  uint32_t GetFightingFaBaoIDRight() const { return WornFaBao(1); }
  void SortFaBaoUI();

  // The spirits that no treasure has, best first.
  const std::vector<net::CSFaBaoSpiritEntry>& GetFaBaoHunLingBagData() const { return m_spiritBag; }
  // Wherever it is; null when it is gone.
  const net::CSFaBaoSpiritEntry* GetFaBaoHunLingEntry(uint32_t gid) const;
  // The treasure that has it, or null.
  const net::CSFaBaoEntry* GetFaBaoOfHunLing(uint32_t gid) const;
  // The number of spirits in the bag, as the server counts them.
  int GetHunLingShowCnt() const { return m_wish.spiritCount; }
  bool CheckQiHunIsFree() const { return m_wish.isFree; }
  uint32_t GetNextWishFreeTime() const { return m_wish.nextFreeTime; }

  // The red points of the window's pages. The first three are about one treasure.
  bool CheckBasePageRed(uint32_t faBaoType) const;
  bool CheckSkillPageRed(uint32_t faBaoType) const;
  bool CheckFuHunPageRed(uint32_t faBaoType) const;
  bool CheckQiHunPageRed() const;
  // The red point on the way into the window.
  bool CheckCanOperate() const;

 private:
  struct Wish {
    bool isFree = false;
    uint32_t nextFreeTime = 0;
    int spiritCount = 0;
  };

  uint32_t WornFaBao(int place) const;

  std::vector<net::CSFaBaoEntry> m_faBaos;
  std::vector<net::CSFaBaoSpiritEntry> m_spiritBag;
  Wish m_wish;
};

}  // namespace TzGame
