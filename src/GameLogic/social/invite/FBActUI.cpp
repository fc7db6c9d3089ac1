/*
 * Shows the tasks of FBActNetMgr as claims with a title, rewards and a button. Each refresh event
 * rebuilds the whole list from the current states. A tap goes to the SDK to do a task, and to the
 * SDK or the server to collect its reward, depending on the area.
 */
#include "GameLogic/social/invite/FBActUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IFBActUI.h"
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using net::FBActStatus;
using net::FBActType;

struct TaskWords {
  TextId title{};
  TextId button{};
};

TaskWords WordsOf(FBActType type) {
  switch (type) {
    case FBActType::Share: return {TextDefine::ID_LABEL_FB_SHARE_TITLE, TextDefine::ID_LABEL_FB_SHARE};
    case FBActType::ThumbUp: return {TextDefine::ID_LABEL_FB_THUMBUP_TITLE, TextDefine::ID_LABEL_FB_THUMBUP};
    default: return {TextDefine::ID_LABEL_FB_INVITED_TITLE, TextDefine::ID_LABEL_FB_INVITED};
  }
}

// In the TW area the SDK handles the collecting too, so the server isn't asked there.
void Collect(FBActType type) {
  constexpr bool kIsCollecting = true;
  if (BaseConfigInfo::LocalAreaType == LocalAreaType::TW) {
    return DQorLib::ReqCorvathFBAct(static_cast<int>(type), kIsCollecting);
  }
  FBActNetMgr::Instance().ReqFBActStatus(type, net::FBActOp::Collect);
}

// UnFinished gives ClaimStateOf(false, false), HaveCollected gives (true, true), and a status
// between them (true, false), which is done but not collected. Only an unfinished task gets a
// button text of its own. The handlers copy the type, because the task belongs to a list that the
// next push may replace before the tap.
Claim ClaimOf(const FBActBean& task) {
  const bool isOpen = task.Status == FBActStatus::UnFinished;
  const TaskWords words = WordsOf(task.Type);
  return {.title = Tr(words.title),
          .awards = FBActNetMgr::Instance().GetFBActAwardListByType(task.Type),
          .state = ClaimStateOf(!isOpen, task.Status == FBActStatus::HaveCollected),
          .take = [type = task.Type] { Collect(type); },
          .go = [type = task.Type] { DQorLib::ReqCorvathFBAct(static_cast<int>(type), /*isGetAwardBtn=*/false); },
          .label = isOpen ? Tr(words.button) : ""};
}

}  // namespace

void FBActUI::OnCreate() {
  live([this] { Fill(); }, IWeChatShareActUI::RefreshWeChatShareActUI, IFBActUI::RefreshFBActUI);
}

void FBActUI::Fill() {
  std::vector<Claim> claims;
  for (const FBActBean& task : FBActNetMgr::Instance().GetFBActBeanList()) claims.push_back(ClaimOf(task));
  m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
}

}  // namespace TzGame
