/*
 * Sets up the four tabs of the theme event, asks the server for the rank and marks the event as
 * seen. Title and help follow the config, while the red dot on the task tab follows the progress.
 * The rank is asked for once at opening and again when the player enters the rank tabs from
 * another one.
 */
#include "GameLogic/festival/theme/ThemeActivityUI.h"

#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"
#include "GameLogic/festival/theme/ThemeActivityPages.h"
#include "GameLogic/festival/theme/ThemeActivityRankPages.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/rank/RankConfigMgr.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {
namespace {

using Page = ThemeActivityPageType;

// The member pointer chooses which number of the rank's config goes into the request: MaxRecord at
// opening, MaxShow on a switch of tabs. Without a config nothing is asked.
void AskForThemeRank(auto ResDef::RankConfig::* count) {
  constexpr auto kRank = net::CSRankIDCommonList::RANKID_PLAYER_THEME_ACT;
  const ResDef::RankConfig* config = RankConfigMgr::Instance().GetRankCfgById(kRank);
  if (config != nullptr) PlayerRankNetMgr::Instance().PlayerRankReq(kRank, config->*count);
}

bool IsRankPage(ThemeActivityPageType page) { return page == Page::Rank || page == Page::Award; }

}  // namespace

void ThemeActivityUI::OnCreate() {
  ShowCurrencies();
  live([this] { ShowEvent(); }, IThemeActUI::ThemeActCfgChange);

  Pages().BindChildPage<ThemeActivityTaskPageUI>(Page::Task, TextDefine::ID_LABEL_THEME_ACT_TASK_TAB, "it_scroll");
  Pages().BindChildPage<ThemeActivityGiftPageUI>(Page::Gift, TextDefine::ID_LABEL_THEME_ACT_GIFT_TAB, "it_gift");
  Pages().BindChildPage<ThemeActivityRankPageUI>(Page::Rank, TextDefine::ID_LABEL_THEME_ACT_RANK_TAB, "fn_rank");
  Pages().BindChildPage<ThemeActivityRankAwardPageUI>(Page::Award, TextDefine::ID_LABEL_THEME_ACT_AWARD_TAB,
                                                      "chest_gold");
  ShowTabs(Page::Task);
  Pages().AddSwitchAction([](PageId before, PageId now) {
    // Both rank tabs draw on the same rank data, so going from Rank to Award does not ask again,
    // while going from Gift to either of them does.
    if (IsRankPage(now) && !IsRankPage(before)) AskForThemeRank(&ResDef::RankConfig::MaxShow);
  });
  live([this] { Pages().SetTabRedNode(Page::Task, ThemeActivityDataMgr::Instance().CheckHasCanGetAwardTask()); },
       IThemeActUI::ThemeActDataChange);

  AskForThemeRank(&ResDef::RankConfig::MaxRecord);
  // Marked before the event below is raised, so that a listener which checks the red point again
  // already finds the event seen.
  ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().MarkSeen(
      ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT);
  IThemeActUI::OnThemeActViewed();
}

void ThemeActivityUI::ShowEvent() {
  const net::CSNotifyThemeActCfg* event = ThemeActivityDataMgr::Instance().ThemeActCfg();
  // Until the config arrives, title and help are left alone; its change event runs this again.
  if (event == nullptr) return;
  SetTitle(event->ThemeName);
  ShowHelp(static_cast<int>(event->RuleTextID));
}

}  // namespace TzGame
