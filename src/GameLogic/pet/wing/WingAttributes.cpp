/*
 * Adds up what the wings give into one sum that is built anew on each call, from the wing data,
 * the souls and the costumes. Nothing is stored, so a caller that needs current values has to ask
 * again after a change.
 */
#include "GameLogic/pet/wing/WingAttributes.h"

#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/FashionUpQualityConfig.h"
#include "GameProto/ResDef/WingRows.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

// A soul gives its attributes once for each item that it has absorbed.
void AddWingSouls(ActorAttrImpactMgr& sum) {
  const RoleSouls souls = SoulSys::Instance().Souls();
  for (const ResDef::SoulBaseConfig* soul : RoleSouls::Of(ResDef::ResSoulType::SOUL_RES_WING)) {
    // The count multiplies the soul's list: 3 absorbed items give three times its attributes, and
    // 0 gives none.
    sum.AddAttrImpact(soul->SoulAttrList, static_cast<float>(souls.ProgressOf(*soul).absorbed));
  }
}

void AddWingCostumes(ActorAttrImpactMgr& sum) {
  for (const FashionInfo* costume :
       CurrentRole()->FashionData().GetFashionInfosByFashionType(ResDef::FashionType::WingFashionType)) {
    const auto* star = Table<ResDef::FashionUpQualityConfig>().Find(costume->FashionID(), costume->FashionStar());
    // A costume counts with the row of its present star alone, and only while it is active.
    if (costume->IsActive() && star != nullptr) sum.AddAttrImpact(star->ImpactData);
  }
}

}  // namespace

ActorAttrImpactMgr SumOfWingAttributes() {
  const WingDataMgr& wings = WingDataMgr::Instance();
  const auto* level = Table<ResDef::WingLevelConfig>().Find(wings.Level());
  ActorAttrImpactMgr sum;
  // The role must be checked before AddWingCostumes, which uses it without a check.
  if (level == nullptr || !CurrentRole()) return sum;
  sum.AddAttrImpact(level->AttrList);
  AddWingSouls(sum);
  // The suit's row must match the level exactly; without one the suit adds nothing and the
  // costumes still count.
  if (const auto* suit = Table<ResDef::WingAccessorySuitConfig>().Find(SoulSys::Instance().Souls().WingSuitLevel()))
    sum.AddAttrImpact(suit->AttrList);
  AddWingCostumes(sum);
  return sum;
}

}  // namespace TzGame
