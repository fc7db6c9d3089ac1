// Packs whose contents the player chooses, for money or for diamonds: what they hold and how often he has bought them.
#pragma once

#include <string>

#include "GameLogic/common/activity/PickSlot.h"
#include "GameLogic/role/Cost.h"

namespace net {
struct CSCustomBagDataRes;
struct CSDiamondDiyDataRes;
struct CSNotifyCustomBagConfig;
struct CSNotifyDiamondDiyConfig;
}  // namespace net

namespace TzGame {

struct OwnPack {
  bool IsFree() const { return price.amount == 0; }
  bool IsSoldOut() const { return bought >= limit; }
  // Every slot holds something.
  bool IsComplete() const;

  uint32_t id = 0;
  std::string name;
  Cost price;  // its currency means nothing when it is sold for money
  int limit = 0;
  int bought = 0;
  std::vector<PickSlot> slots;
};

class OwnPackData {
 public:
  // These forget the choices and counts, which the server sends next.
  void Update(const net::CSNotifyCustomBagConfig& config);
  void Update(const net::CSNotifyDiamondDiyConfig& config);
  void Update(const net::CSCustomBagDataRes& data);
  void Update(const net::CSDiamondDiyDataRes& data);

  bool IsOpen() const { return !m_packs.empty(); }
  const std::vector<OwnPack>& Packs() const { return m_packs; }
  // Null for an unknown one.
  const OwnPack* Find(uint32_t packId) const;
  PickSlot* FindSlot(uint32_t packId, uint32_t slotId);

  // True until the packs have been looked at, and while one is free.
  bool IsNeedRed() const;
  void MarkSeen() { m_isSeen = true; }

 private:
  void KeepPurchases(const auto& entries);

  std::vector<OwnPack> m_packs;
  bool m_isSeen = false;
};

}  // namespace TzGame
