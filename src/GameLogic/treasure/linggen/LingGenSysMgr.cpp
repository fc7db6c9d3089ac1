/*
 * Keeps the latest pool data from the server and works out, with the config tables, whether the
 * pool or a root can be raised. A push first fills m_state and then raises UI events, whose
 * listeners read the state back through the getters. IsNeedRed makes a LingGenStep for the roots
 * it tests, and that step asks the same singleton for the pool's level and LingQi.
 */
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"

#include <algorithm>

#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/FiveElemLevelConfig.h"
#include "GameProto/ResDef/LingChiLevelConfig.h"
#include "GameProto/ResDef/LingGenParamConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyPlayerLingChiData.h"
#include "GameProto/net/CSNotifyPlayerLingQiData.h"

namespace TzGame {

using ResDef::FiveElemLevelConfig;
using ResDef::LingChiLevelConfig;

LingGenStep::LingGenStep(const net::CSLingChiFiveEleEntry& root)
    : now(Table<FiveElemLevelConfig>().Get(root.FiveEleType, root.FiveEleLevel)),
      next(Table<FiveElemLevelConfig>().Find(root.FiveEleType, root.FiveEleLevel + 1)) {}

bool LingGenStep::IsBreakthrough() const { return now && next && now->TuPoLevel < next->TuPoLevel; }

// Reads `now` without a test of its own, so callers must rule out null first: IsNeedBreak does it
// through IsBreakthrough, IsPossible in its first line.
bool LingGenStep::HasPoolLevel() const { return LingGenSysMgr::Instance().GetLingChiLevel() >= now->LingChiLevelMin; }

bool LingGenStep::IsNeedBreak() const {
  return IsBreakthrough() && HasPoolLevel() && now->TupoItemID != 0 && now->TupoItemNum > 0;
}

bool LingGenStep::IsPossible() const {
  if (now == nullptr || next == nullptr || !HasPoolLevel()) return false;
  // Holding exactly the cost is not enough: with a cost of 100, a count of 100 fails and 101
  // passes. The std::cmp functions compare by value even where one side is signed and the other
  // not.
  if (std::cmp_less_equal(LingGenSysMgr::Instance().GetLingQiCount(), now->ConsumeLingQi)) return false;
  if (!IsBreakthrough()) return now->ConsumeLingQi > 0;
  return IsNeedBreak() && ActorHelper::CheckItemEnough(now->TupoItemID, static_cast<uint32_t>(now->TupoItemNum));
}

// Replaces all the roots at once, but leaves fedAt alone, which comes only with HandLingQiCount.
// The event goes last, so that listeners find the new state.
void LingGenSysMgr::HandLingChiData(const net::CSNotifyPlayerLingChiData& push) {
  m_state.roots.assign(push.FiveEleList.begin(), push.FiveEleList.end());
  m_state.lingQi = push.LingQi;
  m_state.level = push.Level;
  ILingGenUI::UpdateLingGenData();
}

void LingGenSysMgr::HandLingQiCount(const net::CSNotifyPlayerLingQiData& push) {
  m_state.lingQi = push.LingQi;
  m_state.fedAt = static_cast<int>(push.LastGenLingQiTime);
  ILingGenUI::HandLingQi(static_cast<int>(push.GenLingQi));
  ILingGenUI::UpdataLingQi();
}

int LingGenSysMgr::GenLingQiInterval() { return Table<ResDef::LingGenParamConfig>().Only().GenLingQiTime; }

const LingChiLevelConfig* LingGenSysMgr::LevelRow() const {
  // Level 0 means that no pool data has come since login, so the table isn't asked.
  return m_state.level != 0 ? Table<LingChiLevelConfig>().Get(m_state.level) : nullptr;
}

const LingChiLevelConfig* LingGenSysMgr::NextLevelRow() const {
  return Table<LingChiLevelConfig>().Find(m_state.level + 1);
}

bool LingGenSysMgr::IsCanUpLingChi() const {
  const LingChiLevelConfig* level = LevelRow();
  // The order matters: the row must exist before its RoleLevel and materials are read, and the
  // role before its level. An entry with ID 0 is an unused place and counts as met, so a row
  // without materials passes.
  return level && NextLevelRow() && CurrentRole() && std::cmp_greater_equal(CurrentRole()->Level(), level->RoleLevel) &&
         std::ranges::all_of(level->ConsumeItemList, [](const ResDef::LingChiLevelUpItemInfo& material) {
           return material.ID == 0 || ActorHelper::CheckItemEnough(material.ID, material.Num);
         });
}

bool LingGenSysMgr::IsNeedRed() const {
  return IsCanUpLingChi() ||
         std::ranges::any_of(m_state.roots, [](const auto& root) { return LingGenStep(root).IsPossible(); });
}

bool LingGenSysMgr::CheckSoulPageRedPoint() const {
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LINGGEN) &&
         SoulSys::Instance().CheckAnySoulCanUp(ResDef::ResSoulType::SOUL_RES_LINGGEN);
}

}  // namespace TzGame
