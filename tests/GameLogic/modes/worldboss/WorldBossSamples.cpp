#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

void ShowResult(Playthrough& game) {
  game.Play("chapter 1");
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS,
                              {.BootyAwardList = StandIn::Rewards::Parse("铜钱×2800, 玄铁×6, 流云锦×2, 历练丹×3"),
                               .PlayerStatDataList = {{.TotalDamage = 386'400}},
                               .WorldBossTotalDamage = 1'286'400});
}

void OfferSkills(Playthrough& game) {
  game.Play("chapter 1");
  auto& chapter = const_cast<ResDef::ChapterConfig&>(*BattleSys::Instance().GetCurChapterCfg());
  chapter.ChapterType = static_cast<int32_t>(ResDef::ChapterType::CHAPTER_TYPE_WORLD_BOSS);
  IBattleUI::ShowWorldBossLearnSkill(1, 6, std::array{1, 2, 11, 12, 21, 23});
}

const WindowSamples kWorldBossSamples = {
    {"WorldBossResultUI", ShowResult},
    {"WorldBossLearnSkillUI", OfferSkills},
};

}  // namespace
}  // namespace TzGame
