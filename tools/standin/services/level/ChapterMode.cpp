/*
 * Holds the rules of an ordinary chapter, which a mode inherits unless it overrides them, and
 * finds the mode for a chapter. Admission takes the stamina, each win gives beads and events, and
 * the end records the progress and fills the booty list of the result. These steps read the stage
 * and the cleared count from the player's ChapterRun, so both must be up to date before they are
 * called. The modes themselves are kept in the server's state.
 */
#include "standin/services/level/ChapterMode.h"

#include <cmath>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"

namespace StandIn {

using namespace ResDef;

namespace {

// Hell has a slot of its own because it shares its chapter type with normal and elite, which a map
// by type can't tell apart.
struct ChapterModes {
  std::map<ChapterType, std::shared_ptr<const ChapterMode>> byType;
  std::shared_ptr<const ChapterMode> hell;
};

// In percent of all players, himself among them.
int ShareBeatenBy(const Player& player, const net::ChapterInfo& chapter, int stage) {
  const std::vector<Role*> roles = AllRoles(player.GetServer());
  const auto beaten = std::ranges::count_if(
      roles, [&](Role* role) { return BestStageIn(Player(player.GetServer(), *role), chapter) < stage; });
  // Rounded down: 3 of 8 roles give 37. The list is never empty, as he is in it himself.
  return static_cast<int>(100 * beaten / std::ssize(roles));
}

void ApplyBonusesAndLimits(const net::CSActorAttrData& role, const ChapterConfig& chapter, RewardList& booty) {
  const auto adjust = [&booty](BootyItemType type, float bonus, int32_t limit) {
    net::CSBootyAwardItem* award = FindIn(booty.AwardItem, &net::CSBootyAwardItem::AwardItemType, type);
    if (award == nullptr) return;
    // The bonus comes before the limit: 50 with a bonus of 0.25 grows by 13 to 63, and a limit of
    // 60 then cuts it to 60. A limit of 0 means none.
    award->AwardItemCnt += static_cast<int32_t>(std::lround(award->AwardItemCnt * bonus));
    if (limit > 0) award->AwardItemCnt = std::min(award->AwardItemCnt, limit);
  };
  adjust(BootyItemType::BOOTY_ITEM_TYPE_EXP, role.AddExpRatio, 0);
  adjust(BootyItemType::BOOTY_ITEM_TYPE_GOLD, role.AddGetoneyRatio, chapter.FinMaxGold);
  adjust(BootyItemType::BOOTY_ITEM_TYPE_DIAMOND, 0, chapter.FinMaxDiamond);
}

}  // namespace

void ChapterMode::Admit(Player& player, const ChapterConfig& chapter) const {
  // Comes before the payment, so a locked chapter costs no stamina.
  Require(IsUnlocked(player, chapter), "该章节尚未解锁");
  player.Pay(CurrencyType::CURRENCY_STMA, chapter.StartCostStma);
}

void ChapterMode::OnStageWon(Player& player, net::CSLevelFinStageRes&) const {
  const ChapterRun& run = player.Kept<ChapterRun>();
  // Stands before the early return, so the beads of the last stage still count.
  const int levelsGained = LevelEvents::GainBeads(player, static_cast<int>(run.StageRow().AddExp));
  if (run.IsAllCleared()) return;  // nothing is left to use a skill on
  // With one level gained and an InitSkillCount of 2, the first stage gives three offers; a later
  // stage would give one.
  const int picks = levelsGained + (run.stage == 0 ? player.Data().AttrData.InitSkillCount : 0);
  for (int i = 0; i < picks; ++i) LevelEvents::Offer(player, net::LevelEventType::LevelEventLevelUpSkill);
  LevelEvents::OfferEncounterByChance(player);
}

void ChapterMode::Finish(Player& player, net::CSFinChapterRes& result) const {
  const ChapterRun& run = player.Kept<ChapterRun>();
  const ChapterConfig& chapter = run.Row();
  // Must come before the share is worked out: with his old best stage he could be counted among
  // those he has beaten.
  RecordProgress(player, run.chapter, result.Stage);
  result.DefeatGlobal = ShareBeatenBy(player, run.chapter, result.Stage);

  // A lost chapter still pays for its cleared stages: 4 at a BaseExp of 10 give 40, without
  // ExtraExp.
  const int exp = chapter.BaseExp * run.clearedCount + (run.IsAllCleared() ? chapter.ExtraExp : 0);
  Rewards::Add(result.BootyAwardList, Rewards::Money(CurrencyType::CURRENCY_EXP, exp));
  if (run.IsAllCleared()) {
    Rewards::Add(result.BootyAwardList, Rewards::Roll(chapter.BootyID, player.Base().Level, player.Luck()));
  }
  // Comes last, so that the bonuses and limits apply to the experience and the rolled booty
  // together.
  ApplyBonusesAndLimits(player.Data().AttrData, chapter, result.BootyAwardList);
}

void SetChapterMode(Server& server, ChapterType type, std::shared_ptr<const ChapterMode> mode) {
  server.State<ChapterModes>().byType[type] = std::move(mode);
}

void SetHellMode(Server& server, std::shared_ptr<const ChapterMode> mode) {
  server.State<ChapterModes>().hell = std::move(mode);
}

const ChapterMode& ModeOf(Server& server, const ChapterConfig& chapter) {
  ChapterModes& modes = server.State<ChapterModes>();
  const auto type = static_cast<ChapterType>(chapter.ChapterType);
  const bool isHell =
      type == ChapterType::CHAPTER_TYPE_NORMAL && chapter.Difficult == LevelDifficultType::DifficultHell;
  // For a type that nobody has set, the map lookup adds an empty pointer, which is refused here
  // like an unset hell mode.
  return Require((isHell ? modes.hell : modes.byType[type]).get(), "该玩法尚未开放");
}

}  // namespace StandIn
