/*
 * Connects events to the reward, rule and choice windows. General rewards go into RewardQueue,
 * which is brought to the front when a battle is left, while the reward for a library skill opens
 * its window at once unless BattleSys holds awards back. The three rule events share
 * XiangYangRuleUI and differ in the method that fills it.
 */
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/rewards/CommonChooseUI.h"
#include "GameLogic/common/rewards/GetRewardUIInBattle.h"
#include "GameLogic/common/rewards/RewardQueue.h"
#include "GameLogic/common/rules/XiangYangRuleUI.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {
namespace {

// An empty list is not queued, so that it can't lead to a window without rewards.
void ShowGetRewardUI(const net::CSBootyAwardList& awards, bool /*showsExp*/) {
  if (!awards.AwardItem.empty()) RewardQueue::Instance().Add(awards);
}

void ShowGetRewardUIInBattle(int librarySkillId) {
  if (BattleSys::Instance().CheckNotShowAward()) return;
  ShowWith(&GetRewardUIInBattle::Init, librarySkillId);
}

// Hands on a pointer to the sender's parameter, whose life is not extended here.
void ShowCommonChooseUI(const CommonChooseParam& param) { ShowWith(&CommonChooseUI::Init, &param); }

}  // namespace

void RegisterCommonUIController() {
  GameEvent::AddListener(ICommUI::ShowGetRewardUI, ShowGetRewardUI);
  GameEvent::AddListener(IBattleLogic::OnLeaveBattle, RewardQueue::BringToFront);
  GameEvent::AddListener(ICommUI::ShowGetRewardUIInBattle, ShowGetRewardUIInBattle);
  CloseOn<GetRewardUIInBattle>(ICommUI::CloseGetRewardUIInBattle);
  ShowOn(IBattleUI::ShowRuleUI, &XiangYangRuleUI::InitContent);
  ShowOn(IBattleUI::ShowXiangYangRuleUI, &XiangYangRuleUI::InitXiangYangRule);
  ShowOn(IBattleUI::ShowWorldBossRuleUI, &XiangYangRuleUI::InitWorldBossRule);
  GameEvent::AddListener(ICommUI::ShowCommonChooseUI, ShowCommonChooseUI);
}

}  // namespace TzGame
