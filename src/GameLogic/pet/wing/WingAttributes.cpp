#include "GameLogic/pet/wing/WingAttributes.h"

#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/wing/WingCfgMgr.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/ResDef/SoulBaseConfig.h"
#include "GameProto/ResDef/WingRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSSoulEntry.h"

namespace TzGame {
namespace {

constexpr int kWingSoulType = 2;

// A soul gives its attributes once for each item that it has absorbed.
void AddWingSouls(ActorAttrImpactMgr& sum) {
  using ResDef::SoulBaseConfig;
  for (const SoulBaseConfig* row : Table<SoulBaseConfig>().Where(&SoulBaseConfig::SoulType, kWingSoulType)) {
    const net::CSSoulEntry* soul = SoulSys::Instance().GetSoulData(row->SoulID);
    if (soul == nullptr) continue;
    const int64_t absorbed =
        int64_t{soul->UsedItemCnt} + WingCfgMgr::Instance().GetCumuCostItemNum(row->SoulID, soul->Level);
    sum.AddAttrImpact(row->SoulAttrList, static_cast<float>(absorbed));
  }
}

void AddWingCostumes(ActorAttrImpactMgr& sum) {
  for (const FashionInfo* costume :
       CurrentRole()->FashionData().GetFashionInfosByFashionType(ResDef::FashionType::WingFashionType)) {
    const auto* star = Table<ResDef::FashionUpQualityConfig>().Find(costume->FashionID(), costume->FashionStar());
    if (costume->IsActive() && star != nullptr) sum.AddAttrImpact(star->ImpactData);
  }
}

}  // namespace

ActorAttrImpactMgr SumOfWingAttributes() {
  const WingDataMgr& wings = WingDataMgr::Instance();
  const auto* level = Table<ResDef::WingLevelConfig>().Find(wings.CurWingLevel());
  ActorAttrImpactMgr sum;
  if (level == nullptr || !CurrentRole()) return sum;
  sum.AddAttrImpact(level->AttrList);
  AddWingSouls(sum);
  if (const auto* suit = Table<ResDef::WingAccessorySuitConfig>().Find(wings.CurWingSuitLevel()))
    sum.AddAttrImpact(suit->AttrList);
  AddWingCostumes(sum);
  return sum;
}

}  // namespace TzGame
