#include "GameLogic/events/IBattleUI.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

template <int kWon>
void ShowCustomBossResult(Playthrough& game) {
  game.Play("chapter 1");
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_CUSTOM_BOSS,
                              {.PlayerStatDataList = {{.TotalDamage = 1}},
                               .CustomBossHardPoint = kWon ? 180 : 0,
                               .CustomBossBestHardPoint = 240,
                               .IsFinChapter = kWon});
}

const WindowSamples kCustomBossSamples = {
    {"CustomBossResultUI", ShowCustomBossResult<1>},
    {"CustomBossResultUI.lost", ShowCustomBossResult<0>},
};

}  // namespace
}  // namespace TzGame
