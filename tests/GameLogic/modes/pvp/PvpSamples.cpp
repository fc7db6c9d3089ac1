/*
 * Lists the windows of the ranked battles. Most open by taps from the hall, while the division and
 * skill windows are raised through IPvpUI with chosen values. EnterMatch is shared by the samples
 * that need a running battle; ShowResult builds on it and fills a result with the fighters it
 * finds there.
 */
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameProto/net/CSLevelEventData.h"
#include "GameProto/net/CSPvpBattleFinRes.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Waits for the level to load and one second more, so the battle's own windows have time to
// appear.
void EnterMatch(Playthrough& game) {
  game.Tap("m_btnJiangHu", "m_itemWLMZ", "m_btnMatch");
  game.Await("the match", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; }, 40);
  game.Wait(1);
}

// Uses the ids of the real fighters, so the result names players whom this battle knows.
void ShowResult(Playthrough& game) {
  EnterMatch(game);
  game.Wait(8);
  net::CSPvpBattleFinRes result;
  // One change of score for each place in a match of four.
  const int deltas[] = {35, 15, -5, -20};
  for (const BattleRunData& player : BattleSys::Instance().AllRunData()) {
    // The size before the push is the place from 0: the first fighter gets 35 and rank 1, the
    // fourth gets -20 and rank 4.
    const auto place = static_cast<int>(result.StatisticResult.PlayerData.size());
    result.StatisticResult.PlayerData.push_back(
        {.RoleID = player.m_roleID, .ScoreDelta = deltas[place], .Rank = place + 1});
  }
  IPvpUI::ShowBattleResultUIPvp(result);
}

const WindowSamples kPvpSamples = {
    {"PvpMainUI", "m_btnJiangHu m_itemWLMZ"},
    {"PvpMainUI.newcomer", "gm openfunc 1 101; restart; m_btnJiangHu m_itemWLMZ", Begin::Newcomer},
    {"PvpMatchTipUI", "m_btnJiangHu m_itemWLMZ m_btnMatch; wait 1.5; m_btnClose; wait 0.5; m_btnShowState; wait 1"},
    {"PvpMatchWaitReadyUI", "m_btnJiangHu m_itemWLMZ m_btnMatch; wait 5.5"},
    {"PvpDuaWeiUI", "m_btnJiangHu m_itemWLMZ m_btnHelp"},
    {"PvpZoneUI", "m_btnJiangHu m_itemWLMZ m_btnMatchZone"},
    {"PvpFightHistoryUI", "m_btnJiangHu m_itemWLMZ m_btnFightHis"},
    {"PvpFightHistoryUI.empty", "gm openfunc 1 101; restart; m_btnJiangHu m_itemWLMZ m_btnFightHis", Begin::Newcomer},
    {"PvpAwardUI", "m_btnJiangHu m_itemWLMZ m_btnAward"},
    {"PvpAwardPageUI", "m_btnJiangHu m_itemWLMZ m_btnAward DockTab[1]"},
    {"PvpAwardPageUI.season", "m_btnJiangHu m_itemWLMZ m_btnAward DockTab[2]"},
    {"PvpDailyAwardUI", "m_btnJiangHu m_itemWLMZ m_btnDaliy"},
    {"PvpDivisionUpUI", [](Playthrough&) { IPvpUI::ShowPvpDivisionUpUI(7); }},
    {"PvpDivisionUpUI.third", [](Playthrough&) { IPvpUI::ShowPvpDivisionUpUI(3); }},
    {"BattleMainPvpWidget", EnterMatch},
    {"PvpLevelUpRandomSkillUI",
     [](Playthrough& game) {
       EnterMatch(game);
       IPvpUI::ShowPvpLevelUpRandomSkillUI({.SkillList = {3, 12, 22}});
       // The reels need this time to stop, and the picture then shows the three skills.
       game.Wait(1.5);
     }},
    {"PvpBattleResultUI", ShowResult},
};

}  // namespace
}  // namespace TzGame
