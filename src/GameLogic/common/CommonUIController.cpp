#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/rewards/CommonChooseUI.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/common/rewards/GetRewardUIInBattle.h"
#include "GameLogic/common/rules/XiangYangRuleUI.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {
namespace {

void ShowGetRewardUI(const net::CSBootyAwardList& awards, bool /*showsExp*/) {
  if (awards.AwardItem.empty()) return;
  if (GetRewardUI* window = UISys::Mgr().ShowWindow<GetRewardUI>()) window->Init(awards);
}

// What has come while the role loaded would lie behind the home screen.
void BringRewardsToFront() {
  if (UISys::Mgr().GetWindow<GetRewardUI>() != nullptr) UISys::Mgr().ShowWindow<GetRewardUI>();
}

void ShowGetRewardUIInBattle(int librarySkillId) {
  if (BattleSys::Instance().CheckNotShowAward()) return;
  ShowWith(&GetRewardUIInBattle::Init, librarySkillId);
}

void ShowCommonChooseUI(const CommonChooseParam& param) { ShowWith(&CommonChooseUI::Init, &param); }

}  // namespace

void RegisterCommonUIController() {
  GameEvent::AddListener(ICommUI::ShowGetRewardUI, ShowGetRewardUI);
  GameEvent::AddListener(ICommUI::OnLoadFinish, BringRewardsToFront);
  GameEvent::AddListener(ICommUI::ShowGetRewardUIInBattle, ShowGetRewardUIInBattle);
  CloseOn<GetRewardUIInBattle>(ICommUI::CloseGetRewardUIInBattle);
  ShowOn(IBattleUI::ShowRuleUI, &XiangYangRuleUI::InitContent);
  ShowOn(IBattleUI::ShowXiangYangRuleUI, &XiangYangRuleUI::InitXiangYangRule);
  ShowOn(IBattleUI::ShowWorldBossRuleUI, &XiangYangRuleUI::InitWorldBossRule);
  GameEvent::AddListener(ICommUI::ShowCommonChooseUI, ShowCommonChooseUI);
}

}  // namespace TzGame
