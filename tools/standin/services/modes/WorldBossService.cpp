// The world boss: all roles of the world wear down one demon, body after body, and are paid by their damage.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/WorldBossRandLibConfig.h"
#include "GameProto/ResDef/WorldBossRankBootyConfig.h"
#include "GameProto/ResDef/WorldBossStageBootyConfig.h"
#include "GameProto/net/BroadcastType.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/WorldBossMessages.h"
#include "GameProto/net/WorldBossStatus.h"
#include "QorFixLib/FP.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/modes/BossMode.h"
#include "standin/services/shop/Adverts.h"
#include "standin/services/social/Mail.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace ResDef;
using FightsToday = net::CSNotifyPlayerWorldBossData;

constexpr auto kWorldBoss = ActivityType::ACTIVITY_TYPE_WORLD_BOSS;
constexpr auto kDamageRanking = net::CSRankIDCommonList::RANKID_WORLD_BOSS;
constexpr auto kWorldBossSkills = net::LevelEventType::LevelEventWorldBossInitSkill;

struct BossBody {
  int64_t Health() const { return int64_t{bars} * barHealth; }

  int32_t bars = 1;
  int32_t barHealth = 1;
  int32_t attack = 0;
  STORED(BossBody, bars, barHealth, attack)
};

struct BossSettings {
  std::vector<BossBody> bodies;
  BossBody risen;
  STORED(BossSettings, bodies, risen)
};
const DataFile<BossSettings> kBoss("worldboss/boss");

// All roles share it: this round's demon, and how far it has been worn down. One strong role may fell all its bodies,
// so the last one rises again, and nothing wears it down any more: whoever comes later finds it whole.
struct WorldBoss {
  bool HasRisen() const { return stage == std::ssize(kBoss->bodies) && healthLeft == 0; }
  const BossBody& BodyOf(int anyStage) const {
    return HasRisen() && anyStage == stage ? kBoss->risen : kBoss->bodies.at(anyStage - 1);
  }

  int round = 0;
  int bossId = 0;
  int stage = 1;
  int64_t healthLeft = 0;
  STORED(WorldBoss, round, bossId, stage, healthLeft)
};

// The boss falls only with its body, so what is left of the running fight's damage belongs to the body that stands.
struct WorldBossFight {
  int64_t damageToFallen = 0;
  STORED(WorldBossFight, damageToFallen)
};

// The fallen bodies of this round of which a role has had his share.
struct BodyShares {
  std::set<int> stages;
  STORED(BodyShares, stages)
};

bool IsInFight(const Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  return run.IsUnderWay() && run.Row().ChapterType == ChapterType::CHAPTER_TYPE_WORLD_BOSS;
}

// What he does to it counts only when his fight ends.
bool IsStrikingBoss(const Player& player) { return IsInFight(player) && player.Kept<ChapterRun>().stage > 0; }

// Without a change to what is kept, so that anybody may ask before the first fight of a round.
WorldBoss BossOf(const Player& player) {
  const int round = RoundOf(player, kWorldBoss).id;
  const WorldBoss& kept = player.Shared<WorldBoss>();
  if (kept.round == round) return kept;
  Dice dice(static_cast<uint64_t>(round));
  const auto* boss = dice.ByWeight(Table<WorldBossRandLibConfig>().All(), &WorldBossRandLibConfig::Prob);
  return {.round = round,
          .bossId = Require(boss, Refusal::ServerFault).BossID,
          .healthLeft = kBoss->bodies.front().Health()};
}

const WorldBossRandLibConfig& BossRow(const WorldBoss& boss) {
  return Require(Table<WorldBossRandLibConfig>().Get(boss.bossId), Refusal::ServerFault);
}

int64_t DamageBlock() { return std::max(IntParam(FuncIdDef::RecordMaxDamage), 1); }

int64_t DamageToday(const FightsToday& today) { return today.MaxDamageCount * DamageBlock() + today.TotalDamage; }

net::CSWorldBossDataEntry EntryOf(const WorldBoss& boss, int stage) {
  const BossBody& body = boss.BodyOf(stage);
  const bool isWounded = stage == boss.stage && !boss.HasRisen();
  const int64_t health = stage < boss.stage ? 0 : isWounded ? boss.healthLeft : body.Health();
  const auto bars = static_cast<int32_t>((health + body.barHealth - 1) / body.barHealth);
  return {.BossStage = stage,
          .BossHpMaxRecordCnt = bars,
          .BossHp = static_cast<int32_t>(health - int64_t{std::max(bars - 1, 0)} * body.barHealth),
          .BossMaxHpMaxRecordCnt = body.bars,
          .BossMaxHp = body.barHealth};
}

net::CSNotifyWorldBossData ShowBoss(const Player& player) {
  using enum net::WorldBossStatus;
  const WorldBoss boss = BossOf(player);
  const auto status = RoundOf(player, kWorldBoss).isOpen ? WORLD_BOSS_STATUS_START : WORLD_BOSS_STATUS_INIT;
  net::CSNotifyWorldBossData shown = {
      .BossID = boss.bossId, .Status = static_cast<int32_t>(status), .CurrStage = boss.stage};
  for (int stage = 1; stage <= std::ssize(kBoss->bodies); ++stage) shown.BossList.push_back(EntryOf(boss, stage));
  if (boss.HasRisen()) {  // shown as one more, since all that are rewarded have fallen
    net::CSWorldBossDataEntry risen = EntryOf(boss, boss.stage);
    risen.BossStage = ++shown.CurrStage;
    shown.BossList.push_back(risen);
  }
  return shown;
}

std::optional<net::CSNotifyWorldBossActTime> ShowHours(const Player& player) {
  const Round round = RoundOf(player, kWorldBoss);
  return net::CSNotifyWorldBossActTime{static_cast<int32_t>(round.openTime), static_cast<int32_t>(round.endTime)};
}

// To everybody in the game who may fight it, too; a beginner would wonder.
void Tell(Player& player, const std::string& text, const std::vector<std::string>& params) {
  net::CSBroadcastNotifyRes news = {.Type = net::BroadcastType::kWorldBoss, .Msg = text};
  news.FormatMsg.Params.assign(params);
  for (Role* role : AllRoles(player.GetServer())) {
    if (!role->isInGame || role->isComputer) continue;
    Player hearer = player.Other(role->Base().RoleID);
    if (IsFunctionOpen(hearer, FuncType::FUNC_TYPE_SJG)) hearer.PushAfter(news);
  }
}

RankScore ScoreOf(int64_t damage) {
  return {static_cast<int32_t>(damage / DamageBlock()), static_cast<int32_t>(damage % DamageBlock())};
}

const WorldBossStageBootyConfig* RewardsOfBody(int stage) {
  const auto rows = Table<WorldBossStageBootyConfig>().Where(&WorldBossStageBootyConfig::Stage, stage);
  return rows.empty() ? nullptr : rows.front();
}

void GiveShare(Player& fighter, int stage) {
  const WorldBossStageBootyConfig* row = RewardsOfBody(stage);
  if (row == nullptr || !ThisRound<BodyShares>(fighter, kWorldBoss).stages.insert(stage).second) return;
  AddToMail(fighter, {.sender = "诛魔盟",
                      .title = "法相已破",
                      .content = "天下同仇，凶兽的法相已被斩落。此役有少侠一份功劳，薄礼请收下。",
                      .attachment = Rewards::Roll(row->BootyID, fighter.Base().Level, fighter.Luck())});
}

void RewardFall(Player& victor, const WorldBoss& boss, int stage) {
  const WorldBossStageBootyConfig* row = RewardsOfBody(stage);
  if (row == nullptr) return;
  for (Role* role : AllRoles(victor.GetServer())) {
    Player fighter = victor.Other(role->Base().RoleID);
    const bool hasFought = IsStrikingBoss(fighter) || DamageToday(std::as_const(fighter).Kept<FightsToday>()) > 0;
    if (!role->isComputer && hasFought) GiveShare(fighter, stage);
  }
  AddToMail(victor, {.sender = "诛魔盟",
                     .title = "最后一击",
                     .content = "少侠一击定乾坤，亲手斩落凶兽的法相，特此嘉奖。",
                     .attachment = Rewards::Roll(row->LastAttackBootyID, victor.Base().Level, victor.Luck())});
  Tell(victor, "【{0}】一击定乾坤，斩落{1}第{2}重法相！",
       {victor.Base().RoleName, BossRow(boss).BossName, std::to_string(stage)});
}

class WorldBossMode : public BossMode {
 public:
  WorldBossMode() : BossMode(kWorldBossSkills, [] { return IntParam(FuncIdDef::WorldBossInitSkillNum); }) {}

  void Admit(Player& player, const ChapterConfig&) const override {
    RequireOpen(player, kWorldBoss);
    auto& today = player.Synced<FightsToday>();
    const int allowed = IntParam(FuncIdDef::WorldBossDailyBattleNum) + today.BuyBattleNum + today.WatchAdNum;
    Require(++today.BattleCount <= allowed, "今日讨伐次数已用完");
    player.Kept<WorldBossFight>() = {};
  }

  // Others may have felled more bodies meanwhile.
  int NextStage(const Player& player) const override {
    return std::max(BossMode::NextStage(player), BossOf(player).stage);
  }

  void AddBoss(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    const WorldBoss boss = BossOf(player);
    const net::CSWorldBossDataEntry entry = EntryOf(boss, push.Stage);
    const int32_t attack = boss.BodyOf(push.Stage).attack;
    push.MapID = MapWithBoss(player, BossRow(boss).MonsterID);
    push.HasWorldBossData = 1;
    push.WorldBossData = {.HpMaxRecordCnt = entry.BossHpMaxRecordCnt,
                          .HP = entry.BossHp,
                          .MaxHpMaxRecordCnt = entry.BossMaxHpMaxRecordCnt,
                          .MaxHP = entry.BossMaxHp,
                          .Damage = attack,
                          .AttrData = {.MaxHP = entry.BossMaxHp,
                                       .Damage = BattleCore::FP(attack).RawValue(),
                                       .HpCount = entry.BossMaxHpMaxRecordCnt}};
  }

  void OnStageWon(Player& player, net::CSLevelFinStageRes& answer) const override {
    BossMode::OnStageWon(player, answer);
    const int stage = player.Kept<ChapterRun>().stage;
    if (stage == 0) return;
    player.Kept<WorldBossFight>().damageToFallen = DamageInChapter(player);
    WorldBoss boss = BossOf(player);
    // Another was quicker, or he has taken up a fight of the round before.
    if (boss.stage != stage || boss.HasRisen()) return;
    RewardFall(player, boss, stage);
    boss.healthLeft = 0;
    if (stage < std::ssize(kBoss->bodies)) {
      boss.healthLeft = kBoss->bodies[stage].Health();
      boss.stage = stage + 1;
    }
    player.Shared<WorldBoss>() = boss;
  }

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    const ChapterRun& run = player.Kept<ChapterRun>();
    WorldBoss boss = BossOf(player);
    if (run.stage == boss.stage && !run.IsStageWon() && !boss.HasRisen()) {
      // Only a blow that ends the stage kills.
      const int64_t damage = DamageInChapter(player) - player.Kept<WorldBossFight>().damageToFallen;
      boss.healthLeft = std::max<int64_t>(boss.healthLeft - damage, 1);
      player.Shared<WorldBoss>() = boss;
    }
    if (run.stage > 0) {
      Rewards::Add(result.BootyAwardList,
                   Rewards::Roll(run.StageRow().WorldBossBootyID, player.Base().Level, player.Luck()));
    }
    CountDamage(player, DamageInChapter(player), BossRow(boss).BossName);
    const auto& today = player.Synced<FightsToday>();
    // Also of the bodies that fell before he came.
    const int fallenCount = boss.HasRisen() ? boss.stage : boss.stage - 1;
    for (int stage = 1; stage <= fallenCount && DamageToday(today) > 0; ++stage) GiveShare(player, stage);
    result.MaxWorldBossDamageCnt = today.MaxDamageCount;
    result.WorldBossTotalDamage = today.TotalDamage;
  }

 private:
  static void CountDamage(Player& player, int64_t damage, const std::string& bossName) {
    if (damage == 0) return;
    auto& today = player.Synced<FightsToday>();
    const int64_t total = DamageToday(today) + damage;
    const int placeBefore = PlaceOf(player, kDamageRanking);
    today.MaxDamageCount = ScoreOf(total)[0];
    today.TotalDamage = ScoreOf(total)[1];
    const std::string& name = player.Base().RoleName;
    Tell(player, "【{0}】讨伐{1}，造成{2}点伤害。", {name, bossName, std::to_string(damage)});
    const int place = PlaceOf(player, kDamageRanking);
    const int lastPlace = static_cast<int>(RankList(player, kDamageRanking).size());
    if (place < (placeBefore != 0 ? placeBefore : lastPlace)) {
      Tell(player, "【{0}】勇冠群雄，跃居诛魔榜第{1}名！", {name, std::to_string(place)});
    }
  }
};

void BuyFight(Player& player, const net::CSBuyBossBattleCountReq&) {
  RequireOpen(player, kWorldBoss);
  auto& today = player.Synced<FightsToday>();
  Require(++today.BuyBattleNum <= IntParam(FuncIdDef::WorldBossBuyBattleCountMaxNum), "今日购买次数已用完");
  player.Pay(Price::Ladder(IntParam(FuncIdDef::WorldBossBuyBattleNumPriceID), today.BuyBattleNum));
}

void PayFighter(Player& player, int place, const FinalList& list) {
  player.Synced<FightsToday>() = {};
  for (const WorldBossRankBootyConfig& band : Table<WorldBossRankBootyConfig>()) {
    if (place < band.RankMin || place > band.RankMax) continue;
    SendMail(player, {.sender = "诛魔盟",
                      .title = "诛魔榜奖励",
                      .content = Format("{0}月{1}日诛魔，少侠名列第{2}。论功行赏，请查收。", list.lastDay.month,
                                        list.lastDay.day, place),
                      .attachment = Rewards::Roll(band.BootyID, player.Base().Level, player.Luck())});
  }
}

}  // namespace

void RegisterWorldBossService(Server& server) {
  SetChapterMode(server, ChapterType::CHAPTER_TYPE_WORLD_BOSS, std::make_shared<WorldBossMode>());
  // In a fight the client's own count is ahead of this. One that it takes up again after a login begins with it.
  Sync<net::CSNotifyWorldBossData>(server, [](const Player& player) -> std::optional<net::CSNotifyWorldBossData> {
    if (IsInFight(player)) return std::nullopt;
    return ShowBoss(player);
  });
  OnLogin(server, [](Player& player) {
    if (IsInFight(player)) player.Push(ShowBoss(player));
  });
  Sync<FightsToday>(server);
  Sync<net::CSNotifyWorldBossActTime>(server, ShowHours);

  Serve<net::CSBuyBossBattleCountReq>(server, BuyFight);
  FirstSkills::ServeAnswers<net::CSBossReRandSkillReq, net::CSBossConfirmSelectSkillReq>(
      server, kWorldBossSkills, [] { return IntParam(FuncIdDef::WorldBossReRandSkillPriceID); });

  OnAdvert(server, AdType::AD_TYPE_BOSS,
           [](Player& player, const WatchedAdvert&) { ++player.Synced<FightsToday>().WatchAdNum; });
  OnRankScore(server, kDamageRanking,
              [](const Player& player) { return ScoreOf(DamageToday(player.Kept<FightsToday>())); });
  PayPlaces(server, kDamageRanking, RankedDay, PayFighter);
  OnNewDay(server, [](Player& player) {
    const bool isFirstDay = player.Done(Deed::kLoggedIn) == 0;
    if (!isFirstDay) player.Synced<FightsToday>() = {};
  });
  OnVeteran(server, [](Player& player) {
    constexpr int kDamage = 86'400;
    player.Synced<FightsToday>() = {.TotalDamage = kDamage, .BattleCount = 1};
    WorldBoss boss = BossOf(player);
    if (boss.HasRisen()) return;
    boss.healthLeft = std::max<int64_t>(boss.healthLeft - kDamage, 1);
    player.Shared<WorldBoss>() = boss;
  });
}

}  // namespace StandIn
