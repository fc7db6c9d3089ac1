/*
 * Opens the secret realm's main and award windows by taps. The result window is shown straight
 * from a made-up answer with booty, one player and a score, so no battle has to be played for it.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

void ShowRealmResult(Playthrough&) {
  IBattleUI::ShowModeResultUI(
      ResDef::ChapterType::CHAPTER_TYPE_MIJING,
      net::CSFinChapterRes{
          .BootyAwardList = StandIn::Rewards::Parse("三级碧玉石×1, 武学残卷×1, 悟道石×3, 玄铁×16, 铜钱×20000, 经验×80"),
          .PlayerStatDataList = {{.RoleID = 7}},
          .MiJingScore = 4260});
}

const WindowSamples kMiJingSamples = {
    {"MiJingMainUI", "m_btnJiangHu m_itemJJC"},
    {"MiJingAwardUI", "m_btnJiangHu m_itemJJC m_btnAward"},
    {"MiJingResultUI", ShowRealmResult},
};

}  // namespace
}  // namespace TzGame
