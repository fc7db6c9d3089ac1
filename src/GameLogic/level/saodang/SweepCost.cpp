/*
 * Works out what a number of sweeps costs the role at this moment. Tickets are used first,
 * diamonds pay for the runs they don't cover, and the privilege lowers the diamonds alone. The
 * checks then compare a computed cost with what the role has.
 */
#include "GameLogic/level/saodang/SweepCost.h"

#include <algorithm>

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame {

SweepCost SweepCost::Of(const ResDef::ChapterConfig& chapter, int runs) {
  SweepCost cost;
  cost.stamina = chapter.StartCostStma * runs;
  cost.tickets = std::min<uint32_t>(ActorHelper::GetItemNum(chapter.SaoDangCostItemID), runs);
  // With 5 runs, 2 tickets and 30 diamonds a run, 3 runs are left and cost 90. Tickets are capped
  // at the runs, so the difference can't fall below zero.
  cost.diamonds = chapter.SaoDangCostDiamond * (runs - cost.tickets);
  if (const auto factor = PrivilegeDataMgr::Instance().GetPrivilegeDiscount(ResDef::PrivilegeType::PRIVILEGE_SAODANG)) {
    // The cast drops the fraction: 90 at a factor of 0.75 is 67.5 and becomes 67.
    cost.diamonds = static_cast<uint32_t>(*factor * static_cast<float>(cost.diamonds));
    cost.isDiscounted = true;
  }
  return cost;
}

int SweepCost::MostRuns(const ResDef::ChapterConfig& chapter) {
  // Without a role there is no stamina to read, and a cost of 0 would be a division by zero below.
  if (!CurrentRole() || chapter.StartCostStma <= 0) return 1;
  const int64_t limit = IntParam(ResDef::FuncIdDef::SaoDangMaxCount);
  // Stamina 47 at 5 a run allows 9, which a limit of 6 cuts to 6. Stamina 3 allows 0, which is
  // raised to 1, so callers still need CheckStamina.
  return std::max(1, static_cast<int>(std::min<int64_t>(CurrentRole()->Stma() / chapter.StartCostStma, limit)));
}

bool SweepCost::CheckStamina() const {
  if (ActorHelper::CheckCurrencyEnough(ResDef::CurrencyType::CURRENCY_STMA, stamina)) return true;
  Tip(TextDefine::ID_LABEL_SAODANG_STARMENOUGH);
  return false;
}

bool SweepCost::CheckDiamonds() const {
  return ActorHelper::CheckCurrencyEnough(ResDef::CurrencyType::CURRENCY_DIAMOND, diamonds, ShowTip::Yes);
}

}  // namespace TzGame
