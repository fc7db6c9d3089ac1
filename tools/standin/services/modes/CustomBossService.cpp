// The custom boss: a role chooses a boss and how hard it shall be, and is paid by the hardest that he beats in a day.
#include "GameProto/Params.h"
#include "GameProto/ResDef/CustomBossAwardConfig.h"
#include "GameProto/ResDef/CustomBossBuffConfig.h"
#include "GameProto/ResDef/CustomBossConfig.h"
#include "GameProto/ResDef/CustomBossFuncID.h"
#include "GameProto/net/CustomBossMessages.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/services/modes/BossMode.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace ResDef;
using BestToday = net::CSNotifyCustomBossPlayerData;

constexpr auto kCustomBoss = ActivityType::ACTIVITY_TYPE_CUSTOM_BOSS;
constexpr auto kCustomBossSkills = net::LevelEventType::LevelEventCustomBossInitSkill;
constexpr size_t kMostRecords = 50;
constexpr size_t kFirstRecords = 6;

// A `bossId` of 0 means that he has chosen none yet; Admit refuses on that.
struct ChosenBoss {
  int bossId = 0;
  std::vector<uint32_t> buffs;
  STORED(ChosenBoss, bossId, buffs)
};

struct BossVictories {
  std::vector<net::CsCustomBossGlobalRecord> records;  // the newest first
  STORED(BossVictories, records)
};

std::vector<const CustomBossBuffConfig*> BuffsOf(int bossId) {
  return Table<CustomBossBuffConfig>().Where(&CustomBossBuffConfig::BossID, bossId);
}

// The bosses take turns in being weak. 0 for one who isn't.
uint32_t WeakEndOf(size_t place, uint32_t now) {
  // With a gap of 100, a weak time of 30 and three bosses, moment 720 falls in turn 7. 7 % 3 = 1,
  // so the boss at place 1 is weak until 730. At 735 nobody is, and at 800 the turn passes to
  // place 2. A weak time longer than the gap is cut off by that change.
  const auto gap = static_cast<uint32_t>(IntParam(CustomBossFuncID::CustomBossWeakCD));
  const uint32_t turn = now / gap;
  const uint32_t end = turn * gap + IntParam(CustomBossFuncID::CustomBossWeakTime);
  return turn % Table<CustomBossConfig>().All().size() == place && now < end ? end : 0;
}

std::optional<net::CSNotifyCustomBossData> ShowBosses(const Player& player) {
  net::CSNotifyCustomBossData shown = {.IsTotal = 1};
  const std::span<const CustomBossConfig> bosses = Table<CustomBossConfig>().All();
  for (size_t place = 0; place < bosses.size(); ++place) {
    const uint32_t weakEnd = WeakEndOf(place, player.Now());
    shown.BossList.push_back({static_cast<uint32_t>(bosses[place].BossID), weakEnd != 0, weakEnd});
  }
  return shown;
}

void ChooseBoss(Player& player, const net::CSCustomBossCustomReq& request) {
  RequireOpen(player, kCustomBoss);
  Require(Table<CustomBossConfig>().Find(request.BossID), "没有这个首领");
  const std::vector<const CustomBossBuffConfig*> allowed = BuffsOf(static_cast<int>(request.BossID));
  // A set drops repeated buffs and puts the rest in order, so the kept list has each one once.
  const std::set<uint32_t> buffs(request.BuffList.begin(), request.BuffList.end());
  for (const uint32_t buff : buffs) {
    Require(std::ranges::any_of(allowed, [&](const auto* row) { return std::cmp_equal(row->BuffID, buff); }),
            "此首领没有这项强化");
  }
  // Stored after the last check, so a refused choice leaves the former one standing.
  player.Kept<ChosenBoss>() = {static_cast<int>(request.BossID), {buffs.begin(), buffs.end()}};
}

// What nobody has won yet, the computer's roles have.
void BeginRecords(Player& player) {
  std::vector<net::CsCustomBossGlobalRecord>& records = player.Shared<BossVictories>().records;
  // Acts on an empty list alone, so it may be called before any reading or writing. Record has to
  // call it before adding a victory: a list that already holds one would keep the computers out.
  if (!records.empty()) return;
  const std::vector<Role*> rivals = ComputerRoles(player.GetServer());
  for (size_t i = 0; i < std::min(kFirstRecords, rivals.size()); ++i) {
    // Takes every third role from the end of the list: of 20 roles those at 19, 16, 13, 10, 7 and
    // 4. Six records thus need at least 16 roles. Times go back an hour with each, which keeps the
    // newest first.
    const net::CSRoleBaseData& rival = rivals[rivals.size() - 1 - i * 3]->Base();
    const std::span<const CustomBossConfig> bosses = Table<CustomBossConfig>().All();
    records.push_back({.BossID = static_cast<uint32_t>(bosses[(i + 1) % bosses.size()].BossID),
                       .DefeatTime = player.Now() - static_cast<uint32_t>(i + 1) * kHour,
                       .RoleID = rival.RoleID,
                       .RoleName = rival.RoleName,
                       .BirthSvrID = static_cast<uint16_t>(rival.WorldID)});
  }
}

// ChooseBoss leaves the choice with the player, and all three overrides read it from there. There
// is no price, so Admit just checks.
class CustomBossMode : public BossMode {
 public:
  CustomBossMode() : BossMode(kCustomBossSkills, [] { return IntParam(CustomBossFuncID::CustomBossInitSkillNum); }) {}

  void Admit(Player& player, const ChapterConfig&) const override {
    RequireOpen(player, kCustomBoss);
    Require(player.Kept<ChosenBoss>().bossId != 0, "请先选定首领");
  }

  void AddBoss(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    const ChosenBoss& chosen = player.Kept<ChosenBoss>();
    const CustomBossConfig& boss = BossRow(chosen);
    // The distance from the first row is the boss's place. It holds because BossRow gives a
    // reference into the table; a copied row would break it.
    const auto place = static_cast<size_t>(&boss - Table<CustomBossConfig>().begin());
    push.MapID = MapWithBoss(player, boss.MonsterID);
    push.HasCustomBossData = 1;
    push.CustomBossData = {.BossID = static_cast<uint32_t>(chosen.bossId),
                           .IsWeak = WeakEndOf(place, player.Now()) != 0};
    push.CustomBossData.BuffList.assign(chosen.buffs);
    if (!push.CustomBossData.IsWeak) return;
    // Goes into the push alone. The kept choice stays as he made it, so weakness doesn't change
    // the hard points that Finish adds up.
    push.CustomBossData.BuffList.push_back(IntParam(CustomBossFuncID::CustomBossWeakBuffID));
  }

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    const ChosenBoss& chosen = player.Kept<ChosenBoss>();
    // A boss of 30 points with chosen buffs of 10 and 15 makes 55. The sum is reported after a
    // defeat too, but the day's best and the records change by a win alone.
    int hardPoint = BossRow(chosen).HardPoint;
    for (const CustomBossBuffConfig* buff : BuffsOf(chosen.bossId)) {
      if (std::ranges::count(chosen.buffs, static_cast<uint32_t>(buff->BuffID)) > 0) hardPoint += buff->HardPoint;
    }
    auto& best = player.Synced<BestToday>().BestHardPointToday;
    if (result.IsFinChapter) {
      best = std::max(best, static_cast<uint32_t>(hardPoint));
      Record(player, chosen.bossId);
    }
    result.CustomBossHardPoint = hardPoint;
    result.CustomBossBestHardPoint = static_cast<int32_t>(best);
  }

 private:
  static const CustomBossConfig& BossRow(const ChosenBoss& chosen) {
    return Require(Table<CustomBossConfig>().Get(chosen.bossId), Refusal::ServerFault);
  }

  static void Record(Player& player, int bossId) {
    BeginRecords(player);
    std::vector<net::CsCustomBossGlobalRecord>& records = player.Shared<BossVictories>().records;
    records.insert(records.begin(), {.BossID = static_cast<uint32_t>(bossId),
                                     .DefeatTime = player.Now(),
                                     .RoleID = player.Id(),
                                     .RoleName = player.Base().RoleName,
                                     .BirthSvrID = static_cast<uint16_t>(player.Base().WorldID)});
    // Bounded by `min`, since a bare `resize` to 50 would fill up a shorter list with blank
    // records.
    records.resize(std::min(records.size(), kMostRecords));
  }
};

// If his best is 90 and he has taken the tier of 40, tiers of 40, 80 and 120 leave just the 80.
// The pointers lead into the table, so they outlast the `today` they were judged by.
std::vector<const CustomBossAwardConfig*> UnclaimedAwards(const BestToday& today) {
  std::vector<const CustomBossAwardConfig*> unclaimed;
  for (const CustomBossAwardConfig& tier : Table<CustomBossAwardConfig>()) {
    const bool isReached = std::cmp_less_equal(tier.HardPoint, today.BestHardPointToday);
    const bool isTaken = FindIn(today.AwardList, &net::CsCustomBossAwardEntry::HardPoint, tier.HardPoint) != nullptr;
    if (isReached && !isTaken) unclaimed.push_back(&tier);
  }
  return unclaimed;
}

net::CSCustomBossAwardRes TakeAwards(Player& player, const net::CSCustomBossAwardReq& request) {
  RequireOpenOrInGrace(player, kCustomBoss);
  auto& today = player.Synced<BestToday>();
  net::CSCustomBossAwardRes answer;
  // The list is complete before the loop starts, so marking tiers as taken inside it doesn't
  // disturb it. Without `IsAll` the hard point asked for names the single tier wanted.
  for (const CustomBossAwardConfig* tier : UnclaimedAwards(today)) {
    if (!request.IsAll && !std::cmp_equal(tier->HardPoint, request.HardPoint)) continue;
    today.AwardList.push_back({static_cast<uint32_t>(tier->HardPoint)});
    Rewards::Add(answer.BootyAwardList, player.GrantBooty(tier->BootyID));
  }
  Require(!answer.BootyAwardList.AwardItem.empty(), "没有可领取的奖励");
  return answer;
}

net::CSGetCustomBossRecordRes ListVictories(Player& player, const net::CSGetCustomBossRecordReq&) {
  BeginRecords(player);
  net::CSGetCustomBossRecordRes answer;
  answer.RecordList.assign(std::as_const(player).Shared<BossVictories>().records);
  return answer;
}

}  // namespace

void RegisterCustomBossService(Server& server) {
  SetChapterMode(server, ChapterType::CHAPTER_TYPE_CUSTOM_BOSS, std::make_shared<CustomBossMode>());
  Sync<net::CSNotifyCustomBossData>(server, ShowBosses);
  Sync<BestToday>(server);

  Serve<net::CSCustomBossCustomReq>(server, ChooseBoss);
  FirstSkills::ServeAnswers<net::CSCustomBossReRandSkillReq, net::CSCustomBossConfirmSkillReq>(
      server, kCustomBossSkills, [] { return IntParam(CustomBossFuncID::CustomBossRerandSkillPriceid); });
  Serve<net::CSCustomBossAwardReq>(server, TakeAwards);
  Serve<net::CSGetCustomBossRecordReq>(server, ListVictories);

  OnGrace(server, kCustomBoss,
          [](const Player& player) { return !UnclaimedAwards(player.Synced<BestToday>()).empty(); });
  OnNewDay(server, [](Player& player) {
    const bool isFirstDay = player.Done(Deed::kLoggedIn) == 0;
    if (isFirstDay) return;
    RewardList rewards;
    // The exchange clears the day and hands its old record over to be judged in one step, so
    // nothing of yesterday can be claimed again.
    for (const CustomBossAwardConfig* tier : UnclaimedAwards(std::exchange(player.Synced<BestToday>(), {}))) {
      // Rolled and not granted, because SendLeftovers is to carry the rewards.
      Rewards::Add(rewards, Rewards::Roll(tier->BootyID, player.Base().Level, player.Luck()));
    }
    SendLeftovers(player, "伏魔擂", rewards);
  });
  OnVeteran(server, [](Player& player) {
    // Tiers of 40 and 80 are taken; any tier above 80 and up to 210 is left to claim.
    player.Synced<BestToday>() = {.BestHardPointToday = 210, .AwardList = {{40}, {80}}};
  });
}

}  // namespace StandIn
