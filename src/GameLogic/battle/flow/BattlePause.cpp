/*
 * Works out once a frame whether the player counts as absent, and holds the battle for as long as
 * he does. Update keeps m_absence filled during that time and hands it to PauseFor, as any window
 * does with its own scope. PauseFor ties either a real pause or, in a team's fight, a mere count
 * to the scope, so that both end with it. The queries read that state for countdowns and other
 * callers.
 */
#include "GameLogic/battle/flow/BattlePause.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/waiting/WaitingUI.h"

namespace TzGame {
namespace {

bool IsAloneOnline() {
  const BattleSys& battle = BattleSys::Instance();
  return battle.IsInBattle() && !battle.IsClientOnly() && !battle.IsMulti();
}

bool IsServerAwaited() { return IsAloneOnline() && !GameClient::Instance().ProbeLine(); }

// A try to reconnect and the question after the last one cover the stick. Between two tries he fights on.
bool IsStickCovered() {
  const GameClient& client = GameClient::Instance();
  const bool isCovered = client.IsAskingPlayer() || UISys::Mgr().GetWindow<WaitingUI>() != nullptr;
  return IsAloneOnline() && !client.IsEntered() && isCovered;
}

}  // namespace

void BattlePause::PauseFor(UIScope& scope) {
  if (!BattleSys::Instance().IsInBattle()) return;
  if (!BattleSys::Instance().IsMulti()) return scope.PauseGame();
  ++m_windowsInTeamFight;
  // Each call adds one to the count and takes one off when its scope ends, so two open windows
  // count as 2.
  scope.AtEnd([this] { --m_windowsInTeamFight; });
}

bool BattlePause::IsPlayerAsked() const { return BattleSys::Instance().IsPause() || m_windowsInTeamFight > 0; }

bool BattlePause::IsLeftAlone() const { return m_isPlayerAway && BattleSys::Instance().IsAgainstComputer(); }

bool BattlePause::MayCountdownDecide(const UIWindow& window, AtStake atStake) const {
  const bool mustWait = atStake == AtStake::Chapter ? UISys::Mgr().IsCovered(window) || IsServerAwaited()
                                                    : UISys::Mgr().GetUIWindowByType("QuickBuyUI") != nullptr;
  return !mustWait && !IsLeftAlone();
}

void BattlePause::Update() {
  const bool isAbsent = (IsStickCovered() || IsLeftAlone()) && LevelMgr::Instance().IsLoadedStatus();
  // Acts on a change alone; otherwise each frame of an absence would replace the scope and pause
  // again.
  if (isAbsent == m_absence.has_value()) return;
  if (isAbsent) return PauseFor(m_absence.emplace());
  m_absence->End();
  m_absence.reset();
}

}  // namespace TzGame
