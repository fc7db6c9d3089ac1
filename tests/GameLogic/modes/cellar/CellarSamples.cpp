#include "GameLogic/events/IBattleUI.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/Rewards.h"

namespace TzGame {
namespace {

template <int kWon>
void ShowCellarResult(Playthrough& game) {
  game.Play("chapter 1");
  const char* awards = kWon ? "庚金石×2, 庚金碎片×12, 铜钱×20000, 元宝×40" : "";
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_WUXING,
                              {.BootyAwardList = StandIn::Rewards::Parse(awards),
                               .PlayerStatDataList = {{.TotalDamage = 1}},
                               .IsFinChapter = kWon});
}

const WindowSamples kCellarSamples = {
    {"FiveElementCellarUI", "m_btnCellar"},
    {"FiveElementCellarUI.preview", "m_btnCellar", Begin::Newcomer},
    {"FiveElementBuyGiftUI", "m_btnCellar m_itemGift"},
    {"FiveElementCellarBossResultUI", ShowCellarResult<1>},
    {"FiveElementCellarBossResultUI.lost", ShowCellarResult<0>},
};

}  // namespace
}  // namespace TzGame
