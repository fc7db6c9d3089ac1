/*
 * The window and its page both listen to OnAchieveChanged and read AchieveInfoMgr afresh each
 * time. The window updates the red marks of the tabs and the button that claims everything, while
 * the page turns the achievements of its class into claims for the list. The class value doubles
 * as the id of the tab, which is how OnPageShowed learns what to list.
 */
#include "GameLogic/welfare/achieve/AchieveUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"
#include "GameLogic/welfare/achieve/AchieveNetMgr.h"
#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

using enum ResDef::ResAchieveClassType;

// Looks at normal difficulty, as AchieveInfo::Unlock does. The question mark for a missing row
// keeps the result from being empty, which in ClaimOf means that nothing is locked.
std::string UnlockingChapterOf(const AchieveInfo& info) {
  const auto* chapter =
      Table<ResDef::ChapterConfig>().Get(info.row->Behavior.Param[0], ResDef::LevelDifficultType::DifficultNormal);
  return chapter != nullptr ? chapter->Name : "?";
}

// A claimed achievement is not given as locked, even if Unlock would say so. The goal is 0 for a
// row that does not show its progress. The action copies the id, since it may run long after the
// info is gone.
Claim ClaimOf(const AchieveInfo& info) {
  return {.title = info.row->Name,
          .awards = AwardsOfBooty(static_cast<int>(info.row->BootyID)),
          .state = ClaimStateOf(info.IsDone(), info.HaveDrawn()),
          .progress = info.entry.Progress,
          .goal = info.row->ShowProgress != 0 ? info.row->MaxProgress : 0,
          .hidesProgressWhenTaken = true,
          .take = [id = info.row->ID] { AchieveNetMgr::RequestDrawnAchieveAward(id); },
          .lockedUntil = info.Unlock() || info.HaveDrawn() ? std::string() : UnlockingChapterOf(info)};
}

}  // namespace

void AchieveUI::OnCreate() {
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  Pages().BindChildPage<AchievePageUI>(ACHIEVE_CLASS_LEVEL, TextDefine::ID_LABEL_ACHIEVE_LEVEL, "fn_train");
  Pages().BindChildPage<AchievePageUI>(ACHIEVE_CLASS_PERSONAL, TextDefine::ID_LABEL_ACHIEVE_PERSON, "fn_travel");
  Pages().BindChildPage<AchievePageUI>(ACHIEVE_CLASS_PVP, TextDefine::ID_LABEL_ACHIEVE_COMPET, "fn_arena");
  Pages().BindChildPage<AchievePageUI>(ACHIEVE_CLASS_SOCIAL, TextDefine::ID_LABEL_ACHIEVE_SOCIAL, "fn_friends");
  ShowTabs(ACHIEVE_CLASS_LEVEL);
  m_btnQuickGet.click([] {
    // Asked again at the click, so that no request goes out when there is nothing to claim.
    if (AchieveInfoMgr::Instance().IsQuickGetAward()) AchieveNetMgr::RequestAchieveAllAward();
  });
  live([this] { Refresh(); }, IAchieveUI::OnAchieveChanged);
}

void AchieveUI::Refresh() {
  const AchieveInfoMgr& achievements = AchieveInfoMgr::Instance();
  m_btnQuickGet.grey(!achievements.IsQuickGetAward());
  for (const auto type : {ACHIEVE_CLASS_LEVEL, ACHIEVE_CLASS_PERSONAL, ACHIEVE_CLASS_PVP, ACHIEVE_CLASS_SOCIAL}) {
    Pages().SetTabRedNode(type, achievements.IsCanGetAward(type));
  }
}

void AchievePageUI::OnCreate() {
  // Does not fill the list yet, as the class to show comes with OnPageShowed.
  AddUIEvent(IAchieveUI::OnAchieveChanged, [this] { Refresh(); });
}

void AchievePageUI::OnPageShowed(int /*oldChildId*/, int newChildId) {
  m_classType = static_cast<ResDef::ResAchieveClassType>(newChildId);
  m_itemLevel.show(m_classType == ACHIEVE_CLASS_LEVEL);
  m_itemPersonal.show(m_classType == ACHIEVE_CLASS_PERSONAL);
  m_itemPvp.show(m_classType == ACHIEVE_CLASS_PVP);
  m_itemSocial.show(m_classType == ACHIEVE_CLASS_SOCIAL);
  Refresh();
  // Done here and not in Refresh, so that a change in the data does not send the player back to
  // the top.
  m_itemList->ToStart();
}

void AchievePageUI::Refresh() {
  std::vector<Claim> claims;
  for (const AchieveInfo& info : AchieveInfoMgr::Instance().AchieveInfos(m_classType)) claims.push_back(ClaimOf(info));
  // AchieveInfos has already put them in order.
  m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
}

}  // namespace TzGame
