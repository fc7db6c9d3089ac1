// Grade, quality, suit and wake-up state of the six worn pieces taken together.
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/ColorQuality.h"
#include "GameProto/ResDef/EquipUpStarLvConfig.h"

namespace TzGame {

// Without a weapon the set has no grade; other empty slots do not count.
uint32_t PlayerEquipData::GetEquippedMinPinJie() const {
  if (Weapon().EquipCfg() == nullptr) return 0;
  // Starting from the weapon gives the minimum a real grade: a weapon of 5 with other pieces of 4
  // and 6 gives 4.
  auto lowest = static_cast<uint32_t>(Weapon().EquipCfg()->PinJie);
  for (const GoodsInfoPtr& slot : WearSlots()) {
    if (slot->EquipCfg() != nullptr) lowest = std::min(lowest, static_cast<uint32_t>(slot->EquipCfg()->PinJie));
  }
  return lowest;
}

// Unlike the grade above, this takes in empty slots too, with whatever quality their cleared
// records report.
ResDef::ColorQuality PlayerEquipData::GetEquippedMinQuality() const {
  ResDef::ColorQuality lowest = Weapon().EquipQuality();
  for (const GoodsInfoPtr& slot : WearSlots()) lowest = std::min(lowest, slot->EquipQuality());
  return lowest;
}

uint32_t PlayerEquipData::GetEquippedSuitNum(const GoodsInfo* piece) const {
  // A SuitID of 0 means no suit; without this check, pieces outside suits would count as one.
  if (piece == nullptr || piece->EquipCfg() == nullptr || piece->EquipCfg()->SuitID == 0) return 0;
  uint32_t pieces = 0;
  for (const GoodsInfoPtr& slot : WearSlots()) {
    pieces += slot->EquipCfg() != nullptr && slot->EquipCfg()->SuitID == piece->EquipCfg()->SuitID;
  }
  return pieces;
}

// Never null. Empty slots are compared as well, and on a tie the earlier slot wins because only a
// strictly lower level replaces it.
GoodsInfoPtr PlayerEquipData::GetMinStarLvInfo() const {
  GoodsInfoPtr lowest = WearSlots().front();
  for (const GoodsInfoPtr& slot : WearSlots()) {
    if (slot->EquipStarLv() < lowest->EquipStarLv()) lowest = slot;
  }
  return lowest;
}

// It is the current role that must wear a full set, also when these records are a viewed role's.
bool PlayerEquipData::CheckEquipWakeUp() const {
  const PlayerData* role = CurrentRole();
  // The size of WearSlots() is the number of wearable positions, so one empty slot is enough to
  // fail.
  if (role == nullptr || role->EquipData().GetEquippedCount() < WearSlots().size()) return false;
  const GoodsInfoPtr lowest = GetMinStarLvInfo();
  return lowest->EquipStarLv() >= lowest->EquipLastWakeUpStarLv();
}

uint32_t PlayerEquipData::GetEquipSuitStarLv() const {
  return CheckEquipWakeUp() ? GetMinStarLvInfo()->EquipWakeUpStarLv() : 0;
}

bool PlayerEquipData::CheckCanWakeUp(uint32_t oldStarLv, uint32_t itemGid) const {
  const GoodsInfoPtr piece = GetItemDataByGID(itemGid);
  // The piece must already hold its new star level when this is called; an unchanged level cannot
  // cross a point.
  if (piece == nullptr || piece->EquipStarLv() == oldStarLv) return false;

  const GoodsInfo* lowestOther = nullptr;
  for (const GoodsInfoPtr& slot : WearSlots()) {
    // Skips by position and not by GID, so a piece still in the bag is weighed against the slots
    // it would not replace.
    if (slot->EquipPos() == piece->EquipPos()) continue;
    if (lowestOther == nullptr || slot->EquipStarLv() < lowestOther->EquipStarLv()) lowestOther = slot.get();
  }
  if (lowestOther == nullptr) return false;

  const uint32_t newStarLv = piece->EquipStarLv();
  // The old level is excluded and the new one included: going from 9 to 10 crosses point 10, going
  // from 10 to 11 does not.
  const auto wasCrossed = [&](uint32_t point) { return oldStarLv < point && point <= newStarLv; };
  // While the piece stays below all the others, it alone holds the set back, so its own point
  // decides. Otherwise the lowest other piece sets the limit.
  if (newStarLv < lowestOther->EquipStarLv() && wasCrossed(piece->EquipWakeUpStarLv())) return true;
  return wasCrossed(lowestOther->EquipWakeUpStarLv());
}

uint32_t PlayerEquipData::EquipMaxUpStarNum(const GoodsInfo* piece) {
  if (piece == nullptr) return 0;
  const ResDef::EquipUpStarLvConfig* row = piece->GetEquipUpStarLvConfig();
  // A piece without a star row is treated as being in stage 1.
  return EquipMaxUpStarNum(row != nullptr ? row->WakeUpLv : 1, piece->EquipPos());
}

uint32_t PlayerEquipData::EquipMaxUpStarNum(int wakeUpLv, EquipPosDefine position) {
  uint32_t stars = 0;
  for (const ResDef::EquipUpStarLvConfig& row : Table<ResDef::EquipUpStarLvConfig>()) {
    // Each matching row adds 1, so the result is the number of table rows for this stage and
    // position.
    stars += row.WakeUpLv == wakeUpLv && row.EquipType == static_cast<uint32_t>(position);
  }
  return stars;
}

}  // namespace TzGame
