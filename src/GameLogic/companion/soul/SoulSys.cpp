/*
 * Holds the role's souls and judges whether one can take another item. A push is merged into
 * m_entries and then announced. The checks reach the entries through Souls(), which joins them
 * with the owners' levels as they stand at that moment, so no level is stored here that could grow
 * stale.
 */
#include "GameLogic/companion/soul/SoulSys.h"

#include <algorithm>

#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/events/ISoulLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameProto/net/CSNotifySoulData.h"

namespace TzGame {

using ResDef::SoulBaseConfig;

bool SoulSys::OnInit() {
  OnPush<net::CSNotifySoulData>([this](const net::CSNotifySoulData& push) { OnNotifySoulData(push); });
  return true;
}

void SoulSys::OnNotifySoulData(const net::CSNotifySoulData& push) {
  // IsTotal 1 marks the push as the whole list; SoulID is the key by which entries are matched.
  MergeUnits(m_entries, push.SoulList, push.IsTotal == 1, &net::CSSoulEntry::SoulID);
  ISoulLogic::OnSoulDataChange();
}

RoleSouls SoulSys::Souls() const {
  const HorseSys& mount = HorseSys::Instance();
  const WingDataMgr& wings = WingDataMgr::Instance();
  return {.entries = m_entries,
          .mountLevel = mount.Level(),
          .mountAwakeLevel = mount.AwakeLevel(),
          .wingLevel = wings.Level(),
          .wingAwakeLevel = wings.AwakeLevel(),
          .lingChiLevel = LingGenSysMgr::Instance().GetLingChiLevel()};
}

bool SoulSys::CheckSoulCanUp(const SoulBaseConfig& soul) const {
  const SoulProgress progress = Souls().ProgressOf(soul);
  const ResDef::FuncType function = RoleSouls::FunctionOf(static_cast<ResDef::ResSoulType>(soul.SoulType));
  // The wing level is compared for every soul, whatever its type: a needed level of 5 fails at
  // wing level 4 and passes at 5.
  return !progress.IsFull() && FuncOpenMgr::Instance().CheckFuncOpen(function) &&
         Souls().wingLevel >= progress.neededWingLevel && ActorHelper::CheckItemEnough(soul.ItemID, 1);
}

bool SoulSys::CheckAnySoulCanUp(ResDef::ResSoulType owner) const {
  return std::ranges::any_of(RoleSouls::Of(owner),
                             [this](const SoulBaseConfig* soul) { return CheckSoulCanUp(*soul); });
}

}  // namespace TzGame
