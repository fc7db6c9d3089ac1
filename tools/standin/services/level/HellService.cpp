// Hell's chapters: their doubled costs and gains, the first skills, and the three gates after each stage.
#include <cmath>

#include "GameProto/Params.h"
#include "GameProto/ResDef/HellDifficultTypeConfig.h"
#include "GameProto/ResDef/HellFuncIdDef.h"
#include "GameProto/ResDef/LevelType.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/net/HellLevelMessages.h"
#include "GameProto/net/HellLevelType.h"
#include "QorFixLib/FP.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/FirstSkills.h"
#include "standin/services/level/LevelEvents.h"

namespace StandIn {
namespace {

constexpr auto kHellFirstSkills = net::LevelEventType::LevelEventHellLevelInitSkill;
constexpr int kHellGateCount = 3;
constexpr int kVeteransHellEntries = 30;

// The doubling that he has paid for; the chapter's own may change while he is in it.
struct HellEntry {
  // The key of a row in HellDifficultTypeConfig. Admit sets it, and the cost, the monsters' HP and
  // the booty are all read from that one row.
  int redoubleCount = 0;
  STORED(HellEntry, redoubleCount)
};

const ResDef::HellDifficultTypeConfig& PaidDoubling(const Player& player) {
  const int count = player.Kept<HellEntry>().redoubleCount;
  return Require(Table<ResDef::HellDifficultTypeConfig>().Get(count), Refusal::ServerFault);
}

// That of the gate which led here. A GM's jump passes none.
net::HellLevelType StageTypeOf(const ChapterRun& run) {
  using enum net::HellLevelType;
  if (run.stage == 0) return HELL_LEVEL_TYPE_NONE;
  // Looked at before the gate, so that a boss stage is one however it was reached. Elsewhere the
  // clamp draws a stray gate type to the nearer end, and the stage still gets an element.
  if (run.StageRow().Type == ResDef::LevelType::kBoss) return HELL_LEVEL_TYPE_BOSS;
  return std::clamp(static_cast<net::HellLevelType>(run.gateType), HELL_LEVEL_TYPE_FIRE, HELL_LEVEL_TYPE_EARTH);
}

// Three different elements; before a boss, only his.
List<int32_t> DrawGateTypes(Player& player) {
  using enum net::HellLevelType;
  const ChapterRun& run = player.Kept<ChapterRun>();
  // The first test guards the index: with a stage won but not all cleared, stage + 1 is still in
  // the list. After the last stage there is no next row, and three elements are drawn all the
  // same.
  if (!run.IsAllCleared() && run.Stages()[run.stage + 1]->Type == ResDef::LevelType::kBoss) {
    return {static_cast<int32_t>(HELL_LEVEL_TYPE_BOSS)};
  }
  List<int32_t> types;
  // Draws again on a duplicate, so the range from fire to earth must hold at least three values,
  // or this would not end.
  while (std::ssize(types) < kHellGateCount) {
    const int32_t type =
        player.Luck().Between(static_cast<int>(HELL_LEVEL_TYPE_FIRE), static_cast<int>(HELL_LEVEL_TYPE_EARTH));
    if (std::ranges::count(types, type) == 0) types.push_back(type);
  }
  return types;
}

// The skill of the stage's element is always in it: that is what he chooses a gate for.
void OfferHellSkill(Player& player) {
  LevelEvents::Offer(player, net::LevelEventType::LevelEventHellLevelRandomSkill);
  ChapterRun& run = player.Kept<ChapterRun>();
  // Offer has just appended its event, so the last one is meant. The reference reaches into the
  // run itself, and a change here is a change to the open offer.
  List<int32_t>& offered = run.events.back().SkillList;
  if (run.gateType == 0 || offered.empty()) return;
  for (const ResDef::RandomSkillConfig& row : Table<ResDef::RandomSkillConfig>()) {
    const bool isDue = row.ChapterID == run.chapter.ChapterID && row.Difficult == run.chapter.Difficult &&
                       row.FiveElemTypeMustShow == run.gateType;
    // A due skill that was not drawn takes the first place, and the length stays as it was: with
    // 11, 12, 13 drawn and 20 due, he may choose among 20, 12 and 13.
    if (isDue && std::ranges::count(offered, row.RandomSkillLibraryId) == 0) offered[0] = row.RandomSkillLibraryId;
  }
}

// Holds no state of its own, as one object serves all players: what differs between them is read
// from their HellEntry and ChapterRun.
class HellMode : public ChapterMode {
  void Admit(Player& player, const ResDef::ChapterConfig& chapter) const override {
    Require(IsUnlocked(player, chapter), "该章节尚未解锁");
    // A team follows its leader.
    Player leader = FightersOf(player).front();
    // Must be stored before the next line, since PaidDoubling finds the price by it.
    player.Kept<HellEntry>().redoubleCount = ProgressIn(leader, {chapter.ChapterID, chapter.Difficult}).RedoubleCnt;
    player.Pay(PaidDoubling(player));
  }

  void PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    push.HasHellMonsterExtAddData = 1;
    // The HP ratio goes out as the raw integer of a fixed-point number, not as a float.
    push.HellMonsterExtAddData = {BattleCore::FP::FromFloat(PaidDoubling(player).MonsterHpAddRatio).RawValue(),
                                  static_cast<uint8_t>(StageTypeOf(player.Kept<ChapterRun>()))};
  }

  // Hell has no levels: every stage brings an offer.
  void OnStageWon(Player& player, net::CSLevelFinStageRes& answer) const override {
    const ChapterRun& run = player.Kept<ChapterRun>();
    // PassGate falls back on the first of these types when the client names none of them, so the
    // list must not be empty after a win.
    answer.StageTypeList = DrawGateTypes(player);
    if (run.IsAllCleared()) return;
    if (run.stage > 0) return OfferHellSkill(player);
    FirstSkills::Offer(player, kHellFirstSkills, IntParam(ResDef::HellFuncIdDef::HellLevelRandomSkillNum));
  }

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    // The base comes first, because only the awards already in the result are multiplied. Each is
    // rounded to the nearest whole: 7 at a ratio of 1.5 is 10.5, and becomes 11.
    ChapterMode::Finish(player, result);
    const double ratio = PaidDoubling(player).BootyRatio;
    for (net::CSBootyAwardItem& award : result.BootyAwardList.AwardItem) {
      award.AwardItemCnt = static_cast<int32_t>(std::lround(award.AwardItemCnt * ratio));
    }
  }
};

void GiveHellEntries(Player& player) {
  const auto* entry = Table<ResDef::HellDifficultTypeConfig>().Find(0);
  // Row 0 is the entry without doubling: if it costs 2 items, he is given 60.
  if (entry != nullptr) player.GrantItem(entry->CostItemID, entry->CostItemCnt * kVeteransHellEntries);
}

}  // namespace

void RegisterHellService(Server& server) {
  SetHellMode(server, std::make_shared<HellMode>());
  // The price is handed over as a function, and so is looked up at each re-roll and not once at
  // the start. The lambda can capture nothing, because ServeAnswers takes a plain function
  // pointer.
  FirstSkills::ServeAnswers<net::CSHellLevelReRandSkillReq, net::CSHellLevelConfirmSkillReq>(
      server, kHellFirstSkills, [] { return IntParam(ResDef::HellFuncIdDef::HellLevelReRandSkillPriceID); });
  OnVeteran(server, GiveHellEntries);
}

}  // namespace StandIn
