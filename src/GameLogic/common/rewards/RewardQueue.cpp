#include "GameLogic/common/rewards/RewardQueue.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/loading/LevelTransitionUI.h"
#include "GameLogic/ui/loading/LoadingUI.h"

namespace TzGame {
namespace {

bool IsSceneChanging() { return LoadingUI::HasInstance() || UISys::Mgr().GetWindow<LevelTransitionUI>() != nullptr; }

// In a fight with others, which doesn't stop for him. Over the open shop a team's fight allows rewards; a match, which
// soon closes the shop, doesn't.
bool WouldHinderHim() {
  const BattleSys& battle = BattleSys::Instance();
  const bool isFighting = battle.IsMulti() && LevelMgr::Instance().Status() != LevelStatus::StatusWaitExitHome;
  return isFighting && (battle.IsPvp() || UISys::Mgr().GetUIWindowByType("QuickBuyUI") == nullptr);
}

}  // namespace

void RewardQueue::Add(const net::CSBootyAwardList& rewards) {
  m_rewards.push_back(rewards);
  BringToFront();
  ShowNext();
}

void RewardQueue::BringToFront() {
  if (UISys::Mgr().GetWindow<GetRewardUI>() != nullptr) UISys::Mgr().ShowWindow<GetRewardUI>();
}

void RewardQueue::OnRoleLogout() {
  m_rewards.clear();
  m_isFirstShown = false;
}

void RewardQueue::ShowNext() {
  if (UISys::Mgr().GetWindow<GetRewardUI>() != nullptr) return;
  const bool followsAnother = std::exchange(m_isFirstShown, false);
  // A stage that begins closes all windows, seen or not.
  if (followsAnother && !IsSceneChanging()) m_rewards.pop_front();
  if (m_rewards.empty() || IsSceneChanging() || WouldHinderHim()) return;

  m_isFirstShown = true;
  const bool isSteering = BattleSys::Instance().IsInBattle() && !BattlePause::Instance().IsPlayerAsked();
  if (GetRewardUI* window = UISys::Mgr().ShowWindow<GetRewardUI>()) window->Init(m_rewards.front());
  if (followsAnother || isSteering) Engine::TapGuard::LetBeSeen(Engine::TapGuard::Place::WholeScreen);
}

}  // namespace TzGame
