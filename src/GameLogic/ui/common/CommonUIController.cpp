/*
 * Connects the events of the common interface to the code that answers them. RegUIMessage
 * subscribes one handler for each event, and from then on a sender needs only the event to open or
 * close a window. Some handlers are functions of other features; the local ones check a condition
 * or fill the window after it has been shown.
 */
#include "GameLogic/ui/common/CommonUIController.h"

#include "GameLogic/app/player/PlayerData.h"
#include "GameLogic/config/ParamConfigMgr.h"
#include "GameLogic/equip/EquipFeature.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/LevelFeature.h"
#include "GameLogic/mainui/MainUIFeature.h"
#include "GameLogic/net/DataCenterSys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/rewards/CommonChooseUI.h"
#include "GameLogic/ui/rewards/GetRewardUI.h"
#include "GameLogic/ui/rewards/GetRewardUIInBattle.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {
namespace {

// The flag is part of the event's arguments, so the handler has to accept it although it makes no
// use of it.
void ShowGetRewardUI(const net::CSBootyAwardList& awards, bool /*showsExp*/) {
  if (awards.AwardItem.empty()) return;
  if (GetRewardUI* window = UISys::Mgr().ShowWindow<GetRewardUI>()) window->Init(awards);
}

void ShowGetRewardUIInBattle(int librarySkillId) {
  // Asked before the window is created, so that nothing appears when awards are held back.
  if (BattleSys::Instance().CheckNotShowAward()) return;
  if (auto* window = UISys::Mgr().ShowWindow<GetRewardUIInBattle>()) window->Init(librarySkillId);
}

void ShowChangeNameUI() {
  const int dailyLimit = ParamConfigMgr::Instance().GetIntParam(ResDef::FuncIdDef::RenameCardDailyUseNum);
  const PlayerData* role = DataCenterSys::Instance().CurPlayerData();
  // With a limit of 3, counts of 0 to 2 open the window and a count of 3 brings the tip. Missing
  // player data leads to the tip as well.
  if (role != nullptr && role->DailyRoleRenameCount() < dailyLimit) return MainUIFeature::ShowChangeNameUI();
  UISys::Mgr().ShowTipMsg(TextDefine::ID_TIPS_CHANGE_NAME_NUM_LIMIT, dailyLimit);
}

void ShowCommonChooseUI(const CommonChooseParam& param) {
  // The window gets a pointer to the event's argument, which is certain to exist only during this
  // call.
  if (CommonChooseUI* window = UISys::Mgr().ShowWindow<CommonChooseUI>()) window->Init(&param);
}

}  // namespace

// An event sent before this has run reaches none of these handlers.
void CommonUIController::RegUIMessage() {
  GameEvent::AddListener(ICommUI::ShowGetRewardUI, ShowGetRewardUI);
  GameEvent::AddListener(ICommUI::ShowGetRewardUIInBattle, ShowGetRewardUIInBattle);
  CloseOn<GetRewardUIInBattle>(ICommUI::CloseGetRewardUIInBattle);
  GameEvent::AddListener(ICommUI::ShowSaoDangUI, LevelFeature::ShowSaoDangUI);
  GameEvent::AddListener(ICommUI::ShowGameWorldTip, MainUIFeature::ShowGameWorldTip);
  GameEvent::AddListener(ICommUI::ShowChangeNameUI, ShowChangeNameUI);
  GameEvent::AddListener(ICommUI::CloseChangeNameUI, MainUIFeature::CloseChangeNameUI);
  GameEvent::AddListener(ICommUI::ShowCommonChooseUI, ShowCommonChooseUI);
  GameEvent::AddListener(ICommUI::ShowPropertyDetailUI, EquipFeature::ShowEquipPropertyDetailUI);
}

}  // namespace TzGame
