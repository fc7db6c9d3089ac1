/*
 * Lists the guard blitz windows and how to reach them. The scripts run gm startact 51 and then
 * leave a second, or a restart, before they tap the entry button. The result windows need no
 * fight: they are shown directly from an answer made up here.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

// Winning or losing changes the booty and IsFinChapter. The score equals the day's best in both
// cases, so neither sample shows a run that falls short of it.
void ShowBlitzResult(bool isWon) {
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ,
                              net::CSFinChapterRes{.BootyAwardList = StandIn::Rewards::Parse(
                                                       isWon ? "翡翠令×15, 积分令×24, 寒铁精×2, 铜钱×12000" : ""),
                                                   .PlayerStatDataList = {{.RoleID = 7}},
                                                   .IsFinChapter = isWon,
                                                   .GuardBlitzScore = 3480,
                                                   .GuardBlitzDailyMaxScore = 3480});
}

// The award window and its first page share one script, because the page is there as soon as the
// window opens; the treasury page takes one more tap.
const WindowSamples kGuardBlitzSamples = {
    {"ShouWeiShanJiUI", "gm startact 51; wait 1; m_btnGuardBlitz"},
    {"ShouWeiShanJiUI.new", "gm startact 51; gm openfunc 344; restart; m_btnGuardBlitz", Begin::Newcomer},
    {"ShouWeiShanJiRuleUI", "gm startact 51; wait 1; m_btnGuardBlitz m_btnRule"},
    {"ShouWeiShanJiRuleUI.foes", "gm startact 51; wait 1; m_btnGuardBlitz m_btnRule 来犯之敌"},
    {"ShouWeiShanJiAwardUI", "gm startact 51; wait 1; m_btnGuardBlitz m_btnAward"},
    {"ShouWeiShanJiAwardPageUI", "gm startact 51; wait 1; m_btnGuardBlitz m_btnAward"},
    {"ShouWeiShanJiBaoKuAwardPageUI", "gm startact 51; wait 1; m_btnGuardBlitz m_btnAward 翡翠宝库"},
    {"ShouWeiShanJiResultUI", [](Playthrough&) { ShowBlitzResult(/*isWon=*/true); }},
    {"ShouWeiShanJiResultUI.lost", [](Playthrough&) { ShowBlitzResult(/*isWon=*/false); }},
};

}  // namespace
}  // namespace TzGame
