/*
 * Opens, closes and applies the events that follow a won stage. Offer draws the entries and puts
 * the event into the run's list, Take removes it when it is answered, and Learn turns its entries
 * into skills, HP, a shield or booty. Nearly all of this goes through RunAfterStage, which refuses
 * it while the stage is still fought or once the run is stopped. A draw looks at the skills that
 * the hero has and at the offers still open, so the order of taking and offering changes what can
 * come.
 */
#include "standin/services/level/LevelEvents.h"

#include "BattleCore/combat/damage/DamageAttrType.h"
#include "BattleCore/kernel/config/BuffConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/BattleLvUpConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/net/CSNotifyLearnSkill.h"
#include "GameProto/net/CSNotifyLevelAttrKvData.h"
#include "standin/services/level/BattlePlayer.h"

namespace StandIn::LevelEvents {
namespace {

using namespace ResDef;
using enum net::LevelEventType;
using SkillWeight = int32_t RandomSkillConfig::*;

constexpr int kEntriesInOffer = 3;
constexpr size_t kMostPickedSkills = 100;
constexpr std::array kEncounters = {LevelEventOpenBox, LevelEventEvil, LevelEventShop, LevelEventGetReward};

// Gives the column of RandomSkillConfig by which ByWeight draws. A level-up pick uses the first
// level's weights while the hero has no skills and the later ones after that; types not named
// here, such as hell's first skills, have the first level's too.
SkillWeight WeightFor(net::LevelEventType type, const ChapterRun& run) {
  switch (type) {
    case LevelEventOpenBox:
    case LevelEventAdSupplySkill: return &RandomSkillConfig::MonkRandomWeight;
    case LevelEventEvil: return &RandomSkillConfig::EvilUpRandomWeight;
    case LevelEventGetReward: return &RandomSkillConfig::TaoistUpRandomWeight;
    case LevelEventHellLevelRandomSkill: return &RandomSkillConfig::HellWuXingSkillWeight;
    // The skills of a first level are too few to offer others for a price.
    case LevelEventXyQuickLearnSkill: return &RandomSkillConfig::LevelUpRandomWeight;
    case LevelEventLevelUpSkill:
    case LevelEventAdLevelUpSkill:
      if (!run.hero.skills.empty()) return &RandomSkillConfig::LevelUpRandomWeight;
      [[fallthrough]];
    default: return &RandomSkillConfig::FirstLevelRandomSkillWeight;
  }
}

// A difficulty without rows has those of the normal one, and a challenge mode those of the third chapter.
std::vector<const RandomSkillConfig*> LibraryOf(const net::ChapterInfo& chapter) {
  constexpr int32_t kChapterForModes = 3;
  std::vector<const RandomSkillConfig*> rows =
      Table<RandomSkillConfig>().Where(&RandomSkillConfig::ChapterID, chapter.ChapterID);
  if (rows.empty()) rows = Table<RandomSkillConfig>().Where(&RandomSkillConfig::ChapterID, kChapterForModes);
  const bool hasOwn = std::ranges::count(rows, chapter.Difficult, &RandomSkillConfig::Difficult) > 0;
  const int32_t difficulty = hasOwn ? chapter.Difficult : static_cast<int32_t>(LevelDifficultType::DifficultNormal);
  std::erase_if(rows, [&](const RandomSkillConfig* row) { return row->Difficult != difficulty; });
  return rows;
}

bool IsOwnedOrOnOffer(const ChapterRun& run, int32_t skillId) {
  const auto offers = [&](const net::CSLevelEventData& event) {
    // A shop's list is left out because it holds a merchant's id, which might equal some skill's.
    return event.EventType != LevelEventShop && std::ranges::count(event.SkillList, skillId) > 0;
  };
  return std::ranges::count(run.hero.skills, static_cast<uint32_t>(skillId)) > 0 ||
         std::ranges::any_of(run.events, offers);
}

// Gives null for a buff without a config, which both callers take to mean that nothing happens at
// once.
const BattleCore::SkillAttrDamageData* EffectOfBuff(int32_t buffId) {
  const auto* buff = BattleCore::BuffConfigMgr::Instance().GetBuffConfig(buffId);
  return buff != nullptr ? &buff->FindAttr(1)->DotDamageData : nullptr;
}

bool HealsAtOnce(const RandomSkillConfig* row) {
  const auto* effect = EffectOfBuff(Table<RandomSkillLibraryConfig>().Get(row->RandomSkillLibraryId)->BuffID);
  return effect != nullptr && effect->AttrType == static_cast<int32_t>(BattleCore::DamageAttrType::HealByMaxHp);
}

// Draws without putting back, and may return fewer than asked, or none, when no row can be drawn
// any more.
List<int32_t> DrawSkills(Player& player, net::LevelEventType type, int count) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  std::vector<const RandomSkillConfig*> rows = LibraryOf(run.chapter);
  std::erase_if(rows, [&](const RandomSkillConfig* row) {
    // Skills that may be repeated stay in the draw even if he has them.
    return !row->CanRepeatSelect && IsOwnedOrOnOffer(run, row->RandomSkillLibraryId);
  });
  // Who begins has yet to be hurt.
  if (type == LevelEventXyQuickLearnSkill) std::erase_if(rows, HealsAtOnce);
  List<int32_t> drawn;
  while (std::ssize(drawn) < count) {
    const RandomSkillConfig* const* hit = player.Luck().ByWeight(rows, WeightFor(type, run));
    // The reel takes no offer of fewer than three, and several open offers can use up the first level's skills.
    if (hit == nullptr && type != LevelEventEvil)
      hit = player.Luck().ByWeight(rows, &RandomSkillConfig::LevelUpRandomWeight);
    if (hit == nullptr) break;
    const int32_t skillId = drawn.push_back((*hit)->RandomSkillLibraryId);
    // The pointer that was drawn leads into rows, so the id had to be copied before this. Every
    // row of the skill goes, and so even a repeatable one is offered only once in the same event.
    std::erase_if(rows, [&](const RandomSkillConfig* row) { return row->RandomSkillLibraryId == skillId; });
  }
  return drawn;
}

List<int32_t> DrawMerchant(Player& player) {
  using Merchant = MysteriousLadyBossConfig;
  const auto rows = Table<Merchant>().Where(&Merchant::ChapertId, player.Kept<ChapterRun>().chapter.ChapterID);
  const Merchant* const* hit = player.Luck().ByWeight(rows, &Merchant::Weight);
  // An empty list means that no merchant was drawn for this chapter; OfferEncounterByChance then
  // withdraws the event.
  return hit != nullptr ? List<int32_t>{(*hit)->LadyBossEventID} : List<int32_t>{};
}

// Healing and a shield work once, when they are picked.
void ApplyAtOnce(int32_t buffId, int32_t maxHp, net::CSLevelActorRunData& state) {
  const BattleCore::SkillAttrDamageData* effect = EffectOfBuff(buffId);
  if (effect == nullptr) return;
  // Param1 is a share of the full HP: 0.25 of 2000 is 500. With 1800 HP left, healing stops at
  // 2000. A shield of 300 becomes 500 and not 800, as only the larger counts.
  const int32_t amount = (maxHp * effect->Param1).AsInt();
  const auto kind = static_cast<BattleCore::DamageAttrType>(effect->AttrType);
  if (kind == BattleCore::DamageAttrType::HealByMaxHp) state.Hp = std::min(state.Hp + amount, maxHp);
  if (kind == BattleCore::DamageAttrType::Shield) state.Shield = std::max(state.Shield, amount);
}

// A higher limit brings its HP with it.
void LearnOne(Player& player, const RandomSkillLibraryConfig& entry) {
  ChapterHero& hero = player.Kept<ChapterRun>().hero;
  Require(hero.skills.size() < kMostPickedSkills, "技能已经学满");
  // Read before and after the skill is added, to find what this one skill does to the limit.
  const int32_t maxHpBefore = ChapterPlayerOf(player).PlayerData.AttrData.MaxHP;
  hero.skills.push_back(entry.ID);
  const int32_t maxHp = ChapterPlayerOf(player).PlayerData.AttrData.MaxHP;
  // If the limit goes from 1000 to 1200, a hero with 700 HP has 900. If it falls, he loses only
  // what lies above it.
  hero.state.Hp = std::min(hero.state.Hp + std::max(maxHp - maxHpBefore, 0), maxHp);
  // Last, so that healing reckons with the new limit and with the HP just gained.
  if (entry.BuffID != 0) ApplyAtOnce(entry.BuffID, maxHp, hero.state);
}

// Needs a snapshot from before the change. The limits are sent only if they differ, HP and shield
// along with them; if nothing differs, nobody is told. The whole team hears of it, not only the
// one who changed.
void PushIfChanged(Player& player, const net::CSBattleLevelPlayData& before) {
  const net::CSBattleLevelPlayData now = ChapterPlayerOf(player).PlayerData;
  net::CSNotifyLevelAttrKvDataEntry change = {.RoleID = player.Id(), .ActorRunData = now.ActorRunData};
  if (now.AttrData.MaxHP != before.AttrData.MaxHP) {
    change.AttrItem.push_back({static_cast<int32_t>(ActorAttrDataType::MaxHp), now.AttrData.MaxHP});
  }
  if (now.AttrData.MaxMP != before.AttrData.MaxMP) {
    change.AttrItem.push_back({static_cast<int32_t>(ActorAttrDataType::MaxMp), now.AttrData.MaxMP});
  }
  const bool isStateSame =
      now.ActorRunData.Hp == before.ActorRunData.Hp && now.ActorRunData.Shield == before.ActorRunData.Shield;
  if (change.AttrItem.empty() && isStateSame) return;
  for (Player& fighter : FightersOf(player)) fighter.PushAfter(net::CSNotifyLevelAttrKvData{.PlayerData = {change}});
}

void RecoverForLevel(Player& player) {
  const net::CSBattleLevelPlayData before = ChapterPlayerOf(player).PlayerData;
  // The attribute holds the raw value of a fixed-point share, hence FromRaw. At a share of 0.1 and
  // a limit of 3000, 400 HP become 700.
  const auto share = BattleCore::FP::FromRaw(before.AttrData.LevelUpRecoverHp);
  int32_t& hp = player.Kept<ChapterRun>().hero.state.Hp;
  hp = std::min(hp + (before.AttrData.MaxHP * share).AsInt(), before.AttrData.MaxHP);
  PushIfChanged(player, before);
}

ChapterRun& RunAfterStage(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  Require(run.IsStageWon() && !run.isStopped, "本关尚未结束");
  return run;
}

// Level-up picks, hell's picks and hell's first skills may wait for a later stage. Everything
// else, the adverts' picks included, goes when LeaveBehind is called.
bool EndsWithStage(const net::CSLevelEventData& event) {
  return event.EventType != LevelEventLevelUpSkill && event.EventType != LevelEventHellLevelRandomSkill &&
         event.EventType != LevelEventHellLevelInitSkill;
}

// None comes twice in a row: what the stage before or after this one always brings is not drawn.
net::LevelEventType DrawEncounter(Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  const std::vector<const LevelBaseConfig*> stages = run.Stages();
  std::vector<net::LevelEventType> types(kEncounters.begin(), kEncounters.end());
  for (const int beside : {run.stage - 1, run.stage + 1}) {
    if (beside < 0 || beside >= std::ssize(stages)) continue;
    std::erase(types, static_cast<net::LevelEventType>(stages[beside]->EventID));
  }
  // Two neighbours strike out two of the four kinds at most, so there is always something left to
  // draw.
  return player.Luck().AnyOf(types);
}

}  // namespace

// Returns how many levels were gained. Exp counts from the start of the present level: if levels 1
// and 2 need 10 and 20, then 35 beads lead from level 1 to level 3 with 5 over, and 2 is returned.
int GainBeads(Player& player, int beads) {
  ChapterHero& hero = player.Kept<ChapterRun>().hero;
  const int levelBefore = hero.level;
  hero.exp += beads;
  while (const BattleLvUpConfig* level = Table<BattleLvUpConfig>().Find(hero.level)) {
    const bool isTop = Table<BattleLvUpConfig>().Find(hero.level + 1) == nullptr;
    // The top level has no next row. Its exp fills up to the full bar and stays there, so later
    // beads are lost.
    if (isTop) hero.exp = std::min(hero.exp, level->Exp);
    if (isTop || hero.exp < level->Exp) break;
    hero.exp -= level->Exp;
    ++hero.level;
    // Inside the loop, so that two levels gained at once heal twice.
    RecoverForLevel(player);
  }
  return hero.level - levelBefore;
}

net::CSLevelEventData Offer(Player& player, net::LevelEventType type, int count) {
  ChapterRun& run = RunAfterStage(player);
  net::CSLevelEventData event = {.EventGID = player.NewGid(), .EventType = static_cast<int32_t>(type)};
  if (type == LevelEventShop) {
    event.SkillList = DrawMerchant(player);
  } else if (type != LevelEventGuide && type != LevelEventRecover) {
    // A count of 0 stands for the usual size: one entry for the evil spirit, three for the others.
    event.SkillList = DrawSkills(player, type, count != 0 ? count : type == LevelEventEvil ? 1 : kEntriesInOffer);
  }
  // The caller gets a copy. Whoever wants to change the open offer must do so in run.events, as
  // OfferHellSkill does.
  return run.events.emplace_back(std::move(event));
}

void OfferEncounterByChance(Player& player) {
  ChapterRun& run = RunAfterStage(player);
  const LevelBaseConfig& stage = run.StageRow();
  const auto isEncounter = [](const net::CSLevelEventData& event) {
    const auto type = static_cast<net::LevelEventType>(event.EventType);
    return std::ranges::count(kEncounters, type) > 0 || type == LevelEventGuide || type == LevelEventAdSupplySkill;
  };
  const uint32_t rate = run.team.size() > 1 ? stage.DualPlayerEventRate : stage.EventRate;
  // An encounter still open keeps another from being added, and then no luck is spent on the
  // chance.
  if (std::ranges::any_of(run.events, isEncounter) || !player.Luck().Chance(rate)) return;

  const auto type = stage.EventID != 0 ? static_cast<net::LevelEventType>(stage.EventID) : DrawEncounter(player);
  // Counted before the test: with a limit of 2, the third evil spirit does not come, and no other
  // encounter takes its place.
  if (type == LevelEventEvil && ++run.evilCount > IntParam(FuncIdDef::MaxEvilEventCount)) return;
  // An event without entries is withdrawn; Offer has just appended it, so it is the last.
  if (Offer(player, type).SkillList.empty()) run.events.pop_back();
}

net::CSLevelEventData Take(Player& player, int64_t eventGid) {
  std::vector<net::CSLevelEventData>& events = RunAfterStage(player).events;
  // A copy, because the entry in the list is erased next. Once taken, the same id is refused, and
  // so no event pays twice.
  net::CSLevelEventData event = Require(FindIn(events, &net::CSLevelEventData::EventGID, eventGid), "机缘已过");
  std::erase_if(events, [&](const net::CSLevelEventData& open) { return open.EventGID == event.EventGID; });
  return event;
}

void LeaveBehind(ChapterRun& run) {
  std::erase_if(run.events, EndsWithStage);
  // The goods are remembered by index alone, and the next merchant's would seem sold if these
  // stayed.
  run.boughtGoods.clear();
}

bool WouldLeaveOneBehind(const ChapterRun& run) { return std::ranges::any_of(run.events, EndsWithStage); }

void PartBoxes(ChapterRun& run) {
  const auto find = [&run](auto type) { return FindIn(run.events, &net::CSLevelEventData::EventType, type); };
  net::CSLevelEventData* extraPick = find(LevelEventAdSupplySkill);
  // Only the type changes; the id and the skills stay as they were drawn.
  if (extraPick && find(LevelEventOpenBox)) extraPick->EventType = static_cast<int32_t>(LevelEventAdLevelUpSkill);
}

void TakeFirstSkills(Player& player) {
  const auto* open = FindIn(RunAfterStage(player).events, &net::CSLevelEventData::EventType,
                            static_cast<int32_t>(LevelEventHellLevelInitSkill));
  // The event returned by Take lives until Learn is done, so the span into its list stays valid.
  if (open != nullptr) Learn(player, Take(player, open->EventGID).SkillList);
}

void ChooseForComputer(Player& player) {
  // The list is emptied before the first event is looked at. Hell's first skills are learned
  // whole, of a pick the first entry is taken, and all other kinds are dropped unanswered.
  for (const net::CSLevelEventData& event : std::exchange(RunAfterStage(player).events, {})) {
    const bool isTakenWhole = event.EventType == LevelEventHellLevelInitSkill;
    const bool isOffer = event.EventType == LevelEventLevelUpSkill || event.EventType == LevelEventHellLevelRandomSkill;
    if (isTakenWhole) Learn(player, event.SkillList);
    if (isOffer && !event.SkillList.empty()) Learn(player, std::span(event.SkillList).first(1));
  }
}

// Entries that stand for a reward are rolled into the run's booty and don't become skills of the
// hero. They are returned as well, so that an answer can show them, but nothing is put into his
// bag here.
RewardList Learn(Player& player, std::span<const int32_t> skillIds) {
  ChapterRun& run = RunAfterStage(player);
  const net::CSBattleLevelPlayData before = ChapterPlayerOf(player).PlayerData;
  net::CSNotifyLearnSkill learned = {.RoleID = player.Id()};
  RewardList rewards;
  for (const int32_t skillId : skillIds) {
    const auto& entry = Require(Table<RandomSkillLibraryConfig>().Get(skillId), Refusal::ServerFault);
    if (entry.Type == RandomSkillType::RewardIDType) {
      Rewards::Add(rewards, Rewards::Roll(entry.RewardID, player.Base().Level, player.Luck()));
    } else {
      LearnOne(player, entry);
      learned.SkillList.push_back(skillId);
    }
  }
  Rewards::Add(run.booty, rewards);
  if (!learned.SkillList.empty()) {
    for (Player& fighter : FightersOf(player)) fighter.PushAfter(learned);
  }
  // The snapshot was taken before the first entry, so several skills make one notice of the total
  // change.
  PushIfChanged(player, before);
  return rewards;
}

}  // namespace StandIn::LevelEvents
