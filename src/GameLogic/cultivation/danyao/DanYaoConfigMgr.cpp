/*
 * Answers how many of a pill may be eaten and which bonus tier a count has reached or is heading
 * for. Both tier lookups depend on the rising order that RisingTiersOf sets up.
 */
#include "GameLogic/cultivation/danyao/DanYaoConfigMgr.h"

#include <algorithm>

#include "GameProto/Table.h"
#include "GameProto/rules/MostPills.h"

namespace TzGame::DanYaoConfigMgr {
namespace {

using Tier = ResDef::SameDanYaoAttrAddConfig;

std::vector<const Tier*> RisingTiersOf(uint32_t danYaoItemId) {
  std::vector<const Tier*> tiers = Table<Tier>().Where(&Tier::DanYaoItemID, danYaoItemId);
  std::ranges::stable_sort(tiers, {}, &Tier::UseCnt);
  return tiers;
}

}  // namespace

uint32_t GetDanYaoItemLimitCnt(uint32_t danYaoItemId, uint32_t roleLevel) {
  return ResDef::MostPills(danYaoItemId, roleLevel);
}

const Tier* GetSameDanYaoAttrAddCfg(uint32_t danYaoItemId, uint32_t useCnt) {
  const Tier* reached = nullptr;
  for (const Tier* tier : RisingTiersOf(danYaoItemId)) {
    // With tiers at 5, 10 and 20, a count of 12 ends on 10. A count of 0 reaches nothing, not even
    // a tier that starts at 0.
    if (useCnt > 0 && tier->UseCnt <= useCnt) reached = tier;
  }
  return reached;
}

const Tier* GetNextTier(uint32_t danYaoItemId, uint32_t useCnt) {
  const std::vector<const Tier*> tiers = RisingTiersOf(danYaoItemId);
  for (const Tier* tier : tiers) {
    // The comparison is strict: a count of exactly 10 has reached that tier and is pointed to 20.
    if (useCnt < tier->UseCnt) return tier;
  }
  return tiers.empty() ? nullptr : tiers.back();
}

}  // namespace TzGame::DanYaoConfigMgr
