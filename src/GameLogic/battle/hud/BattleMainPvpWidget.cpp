/*
 * Keeps the ranking of a PvP match and shows all of it or only its leader. ReadPlayers builds
 * m_ranking once when the widget is created; after that each player record that arrives updates
 * one entry, may announce a streak, and ends in Fill. Fill sorts the list in place, so an entry's
 * position is its rank and a pointer to an entry must not be used after it.
 */
#include "GameLogic/battle/hud/BattleMainPvpWidget.h"

#include <algorithm>

#include "BattleCore/levels/BattleLogicData.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr float kBroadcastSeconds = 3;
// Gold, silver, bronze, and all below.
constexpr uint32_t kRankColours[] = {0xffd84a, 0xdfe9f2, 0xf0a868, 0xb4c4c8};

// More kills rank higher; among equals, the one with the smaller Time. Five kills at 60000 stand
// above five at 72000.
bool RanksHigher(const BattlePvpPlayer& a, const BattlePvpPlayer& b) {
  return a.KillCnt != b.KillCnt ? a.KillCnt > b.KillCnt : a.Time < b.Time;
}

}  // namespace

void BattleMainPvpRankItem::SetValue(const BattlePvpPlayer& player, int index) {
  // An index of 3 or more takes the last colour.
  const Color colour = Color::FromRgb(kRankColours[std::min<size_t>(index, std::size(kRankColours) - 1)]);
  m_textRank.number(index + 1);
  m_textRank.color(colour);
  m_textName.color(colour);
  m_textKillCount.number(player.KillCnt);
  if (const BattleRunData* run = BattleSys::Instance().GetRunData(player.RoleId)) {
    m_textName.text(run->m_createParam.roleName);
  }
}

void BattleMainPvpWidget::OnCreate() {
  m_tfBattleRank.click([this] { SetOpen(!m_isOpen); });
  AddUIEvent(IBattleLogic::StartTouchMove, [this] { SetOpen(false); });
  AddUIEvent(IPvpUI::SendBattlePvpPlayerInfo, Bind<&BattleMainPvpWidget::HandBattlePvpPlayerInfo>(this));
  ReadPlayers();
}

void BattleMainPvpWidget::ReadPlayers() {
  BattleCore::BattleLogicData* match = BattleSys::Instance().LogicVisual().GetBattleLogicData();
  for (const BattleRunData& run : BattleSys::Instance().AllRunData()) {
    BattlePvpPlayer& player = m_ranking.emplace_back(BattlePvpPlayer{.RoleId = run.m_roleID});
    // Without match data the player is still listed, with the counts left at their defaults.
    if (const auto* info = match ? match->FindPvpInfo(run.m_roleID) : nullptr) {
      // The streak begins at the total of kills and counts on from there until a death resets it.
      player.CurKillCnt = player.KillCnt = info->BattleRecore.KillCnt;
      player.DiedCnt = info->BattleRecore.DiedCnt;
    }
  }
  Fill();
}

void BattleMainPvpWidget::HandBattlePvpPlayerInfo(const BattleCore::BattlePvpPlayerInfo& info) {
  auto* player = FindIn(m_ranking, &BattlePvpPlayer::RoleId, info.RoleId);
  // A record for a player who is not in the list is dropped.
  if (player == nullptr) return;

  const BattleCore::PvpPlayerBattleRecore& record = info.BattleRecore;
  // Both comparisons need the old counts, so they come before the entry is overwritten. If kills
  // go from 4 to 5 with no new death, a streak of 2 becomes 3; with a new death it becomes 0,
  // whatever the kills.
  if (record.DiedCnt > player->DiedCnt) player->CurKillCnt = 0;
  if (record.DiedCnt == player->DiedCnt) player->CurKillCnt += record.KillCnt - player->KillCnt;
  player->KillCnt = record.KillCnt;
  player->DiedCnt = record.DiedCnt;
  player->Time = static_cast<int>(BattleSys::Instance().GetBattleTime() * 1000);
  // Must come before Fill, whose sort may put another player in the place this reference points
  // to.
  SetPvpBroadcast(*player);
  Fill();
}

void BattleMainPvpWidget::SetPvpBroadcast(const BattlePvpPlayer& player) {
  const auto* tip = PvpConfigMgr::GetCurKillTip(player.CurKillCnt);
  const BattleRunData* run = tip ? BattleSys::Instance().GetRunData(player.RoleId) : nullptr;
  if (run == nullptr) return;
  m_textPvpBroadcast.text(run->m_createParam.roleName + tip->TipText);
  m_goPvpBroadcast.show(true);
  // The earlier timer would hide the new text too soon: with news at 0 and 2 seconds, it would
  // vanish at 3 instead of 5.
  GameTimerMgr::Instance().DestroyTimer(m_broadcastTimer);
  m_broadcastTimer = Scope().After(kBroadcastSeconds, [this] { m_goPvpBroadcast.show(false); });
}

void BattleMainPvpWidget::SetOpen(bool isOpen) {
  m_isOpen = isOpen;
  Fill();
}

void BattleMainPvpWidget::Fill() {
  std::ranges::stable_sort(m_ranking, RanksHigher);
  // Folded, this gives one row, or none while the list is empty.
  const size_t rowCount = m_isOpen ? m_ranking.size() : std::min<size_t>(m_ranking.size(), 1);
  m_rows.fill(*this, m_tfBattleRank, std::span(m_ranking).first(rowCount), &BattleMainPvpRankItem::SetValue);
  m_imgXiala.show(!m_isOpen);
  m_imgShangla.show(m_isOpen);
  // One's own totals are filled in from the whole list, so they show even when one's row is folded
  // away.
  for (const BattlePvpPlayer& player : m_ranking) {
    if (!ActorHelper::IsSelfRoleId(player.RoleId)) continue;
    m_textKillCount.number(player.KillCnt);
    m_textDieCount.number(player.DiedCnt);
  }
}

}  // namespace TzGame
