#include "GameLogic/cultivation/danyao/DanYaoConfigMgr.h"

#include <algorithm>

#include "GameProto/Table.h"
#include "GameProto/rules/MostPills.h"

namespace TzGame::DanYaoConfigMgr {
namespace {

using Band = ResDef::DanYaoMaxUseCntConfig;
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

uint32_t GetLevelOfNextLimit(uint32_t danYaoItemId, uint32_t roleLevel) {
  const uint32_t limit = GetDanYaoItemLimitCnt(danYaoItemId, roleLevel);
  uint32_t level = 0;
  for (const Band* band : Table<Band>().Where(&Band::DanYaoItemID, danYaoItemId)) {
    const bool raises = band->MinLv > roleLevel && band->MaxUseCnt > limit;
    if (raises && (level == 0 || band->MinLv < level)) level = band->MinLv;
  }
  return level;
}

const Tier* GetSameDanYaoAttrAddCfg(uint32_t danYaoItemId, uint32_t useCnt) {
  const Tier* reached = nullptr;
  for (const Tier* tier : RisingTiersOf(danYaoItemId)) {
    if (useCnt > 0 && tier->UseCnt <= useCnt) reached = tier;
  }
  return reached;
}

const Tier* GetNextTier(uint32_t danYaoItemId, uint32_t useCnt) {
  const std::vector<const Tier*> tiers = RisingTiersOf(danYaoItemId);
  for (const Tier* tier : tiers) {
    if (useCnt < tier->UseCnt) return tier;
  }
  return tiers.empty() ? nullptr : tiers.back();
}

}  // namespace TzGame::DanYaoConfigMgr
