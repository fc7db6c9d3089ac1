#include "GameLogic/events/IBattleUI.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

void ShowBlitzResult(bool isWon) {
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_GUARD_BLITZ,
                              net::CSFinChapterRes{.BootyAwardList = StandIn::Rewards::Parse(
                                                       isWon ? "翡翠令×15, 积分令×24, 寒铁精×2, 铜钱×12000" : ""),
                                                   .PlayerStatDataList = {{.RoleID = 7}},
                                                   .IsFinChapter = isWon,
                                                   .GuardBlitzScore = 3480,
                                                   .GuardBlitzDailyMaxScore = 3480});
}

const WindowSamples kGuardBlitzSamples = {
    {"ShouWeiShanJiUI", "m_btnGuardBlitz"},
    {"ShouWeiShanJiUI.new", "gm openfunc 344; restart; m_btnGuardBlitz", Begin::Newcomer},
    {"ShouWeiShanJiRuleUI", "m_btnGuardBlitz m_btnRule"},
    {"ShouWeiShanJiRuleUI.foes", "m_btnGuardBlitz m_btnRule 来犯之敌"},
    {"ShouWeiShanJiAwardUI", "m_btnGuardBlitz m_btnAward"},
    {"ShouWeiShanJiAwardPageUI", "m_btnGuardBlitz m_btnAward"},
    {"ShouWeiShanJiBaoKuAwardPageUI", "m_btnGuardBlitz m_btnAward 翡翠宝库"},
    {"ShouWeiShanJiResultUI", [](Playthrough&) { ShowBlitzResult(/*isWon=*/true); }},
    {"ShouWeiShanJiResultUI.lost", [](Playthrough&) { ShowBlitzResult(/*isWon=*/false); }},
};

}  // namespace
}  // namespace TzGame
