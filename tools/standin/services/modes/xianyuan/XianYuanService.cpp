// The XianYuan: seats that roles take from their guards or from each other, and the XianJing that each fills into its
// holder's box. With each round of the activity the seats fall back to their guards.
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "GameProto/net/XianYuanMessages.h"
#include "GameProto/net/XianYuanRedNodeType.h"
#include "QorFixLib/FP.h"
#include "standin/play/ComputerRoles.h"
#include "standin/play/Transaction.h"
#include "standin/rules/Calendar.h"
#include "standin/services/modes/BossMode.h"

namespace StandIn {
namespace {

using namespace ResDef;
using enum XianYuanParam;
using Record = net::CSXianYuanBattleRecordEntry;

// Lets roles fight for seats that fill a box with XianJing by the minute. A list shared by all
// players says who sits where, while each role's SeatHolder keeps his box, his chosen battle and
// his records. ChooseSeat notes a target, Admit turns it into the present battle, AddBoss sets up
// the defender, and Finish passes a win to TakeSeat or a defeat to RecordDefeat. Changes of seat
// go through SitDown, which settles the box and updates both the shared list and the SeatHolder.
// PassDay clears a seat when the round has changed and otherwise sends a rival for it.
constexpr auto kXianYuan = ActivityType::ACTIVITY_TYPE_XIANYUAN;
constexpr auto kXianJing = CurrencyType::CURRENCY_XIANJING;
constexpr auto kSeatSkills = net::LevelEventType::LevelEventXianYuanInitSkill;
constexpr size_t kMostRecords = 10;
const std::string kFights = "XianYuan fights";
const std::string kBoughtFights = "XianYuan fights bought";

using enum net::XianYuanOutcome;

struct Seat {
  uint32_t xianYuanId = 0;  // 0: none
  uint32_t rank = 0;
  // Gives equality as well, by which HolderOf and SitDown find a seat in the list.
  auto operator<=>(const Seat&) const = default;
  STORED(Seat, xianYuanId, rank)
};

// Each round begins with computer roles on the seats that the file gives them.
struct Holders {
  struct Entry {
    Seat seat;
    uint64_t roleId = 0;
    STORED(Entry, seat, roleId)
  };
  std::vector<Entry> entries;
  // The round that the entries belong to. AllHolders starts the list afresh when it differs from
  // the present one.
  int round = 0;
  STORED(Holders, entries, round)
};

struct SeatHolder {
  Seat seat;
  Seat chosen;  // for the next battle
  Seat fought;  // in the present one; an earlier chapter may end only when the next begins
  // The round that PassDay saw last, kept apart from Holders::round because every role goes
  // through his own day.
  int round = 0;
  uint32_t startTime = 0;    // of filling the box from this seat
  uint32_t emptiedTime = 0;  // since then
  // Minutes already settled from earlier seats since the box was last emptied. They count against
  // the storage time, so changing seats doesn't win more of it.
  uint32_t storedMinutes = 0;
  // Settled as an amount, since the earlier seats may have had another yield than the present one.
  uint32_t storedXianJing = 0;
  bool hasNews = false;
  bool wasReset = false;
  // Runs on over all battles, won or lost. Finish splits it into blocks for the result.
  int64_t totalDamage = 0;
  std::vector<Record> records;  // the latest first
  STORED(SeatHolder, seat, chosen, fought, round, startTime, emptiedTime, storedMinutes, storedXianJing, hasNews,
         wasReset, totalDamage, records)
};

struct XianYuanFile {
  // These belong to the computer's roles, the strongest first.
  std::vector<Seat> rivals;
  Seat veteranSeat;
  int veteranHours = 0;
  std::vector<Record> veteranRecords;  // RecordTime: the hours since then
  STORED(XianYuanFile, rivals, veteranSeat, veteranHours, veteranRecords)
};
const DataFile<XianYuanFile> kXianYuanFile("xianyuan/seats");

const XianYuanRankConfig& SeatRow(const Seat& seat) {
  return Require(Table<XianYuanRankConfig>().Find(seat.xianYuanId, seat.rank), "没有这一席");
}

// XianJing in a minute.
uint32_t YieldOf(const Seat& seat) { return seat.xianYuanId != 0 ? SeatRow(seat).OccupyXianJingCnt : 0; }

// Several seats of a XianYuan yield the same.
bool IsBetter(const Seat& seat, const Seat& other) {
  // The ranks are swapped on purpose, so that at equal yield the smaller rank number wins: with
  // yields of 5, rank 2 against rank 3 compares (5, 3) with (5, 2) and is better. A seat is not
  // better than itself, and no seat at all, with its yield of 0, loses to any that yields
  // something.
  return std::pair(YieldOf(seat), other.rank) > std::pair(YieldOf(other), seat.rank);
}

// Every lookup of seats comes through here, so the list is brought up to date at its first use in
// a round, whichever player causes it. The reference leads into shared state: what one player
// changes, all see.
Holders& AllHolders(Player& player) {
  Holders& holders = player.Shared<Holders>();
  const int round = RoundOf(player, kXianYuan).id;
  // The exchange stores the new round while it compares the old one, so the list is rebuilt once
  // in a round and later calls only drop the roles that are gone. Their seats fall to the guards.
  if (std::exchange(holders.round, round) == round) {
    std::erase_if(holders.entries, [&](const auto& entry) { return player.GetServer().IsGone(entry.roleId); });
    return holders;
  }
  holders.entries.clear();
  const std::vector<Role*> rivals = ComputerRoles(player.GetServer());
  // The file's seats start with the strongest holder and the roles are taken from the back, so the
  // pairs are right only while ComputerRoles puts its strongest last.
  auto rival = rivals.rbegin();
  for (const Seat& seat : kXianYuanFile->rivals) {
    // With three seats in the file and two roles, the third seat gets no entry, and HolderOf then
    // answers 0 for it.
    if (rival != rivals.rend()) holders.entries.push_back({seat, (*rival++)->Base().RoleID});
  }
  return holders;
}

// None for a role without one. The computer's roles keep nothing themselves.
Seat SeatOf(Player& player, uint64_t roleId) {
  const Holders::Entry* entry = FindIn(AllHolders(player).entries, &Holders::Entry::roleId, roleId);
  return entry ? entry->seat : Seat();
}

// 0 for the guard.
uint64_t HolderOf(Player& player, const Seat& seat) {
  for (const Holders::Entry& entry : AllHolders(player).entries) {
    if (entry.seat == seat) return entry.roleId;
  }
  return 0;
}

void AddRecord(Player& player, net::XianYuanOutcome outcome, const Seat& seat, const std::string& name = {}) {
  SeatHolder& own = player.Kept<SeatHolder>();
  own.records.insert(own.records.begin(), {.RecordTime = player.Now(),
                                           .XianYuanID = seat.xianYuanId,
                                           .XianYuanRank = seat.rank,
                                           .Name = name,
                                           .Status = static_cast<int32_t>(outcome)});
  // Cuts off the oldest, as new records go in front: the eleventh pushes out the first.
  own.records.resize(std::min(own.records.size(), kMostRecords));
  own.hasNews = true;
}

// Whole minutes that the present seat has filled since the role sat down or last emptied the box,
// as far as there is storage time left. Nothing is counted up in the background; it is worked out
// from the times whenever someone asks.
uint32_t MinutesFilled(const Player& player) {
  const SeatHolder& own = player.Kept<SeatHolder>();
  if (own.seat.xianYuanId == 0) return 0;
  // SitDown sets emptiedTime to 0, so if it is set, it is later than startTime and is the one to
  // count from.
  const uint32_t since = own.emptiedTime != 0 ? own.emptiedTime : own.startTime;
  const uint32_t limit = IntParam(XIANYUAN_PARAM_BOX_STORAGE_MAX_TIME) * 60;
  // With a storage time of 8 hours the limit is 480 minutes. If 100 are stored and 500 have
  // passed, the seat has filled 380. The inner minimum keeps the unsigned subtraction from
  // wrapping should more be stored than the limit allows.
  return std::min((player.Now() - since) / 60, limit - std::min(own.storedMinutes, limit));
}

uint32_t XianJingInBox(const Player& player) {
  const SeatHolder& own = player.Kept<SeatHolder>();
  // Only the running minutes are multiplied by the present yield: 200 stored and 30 minutes at 4
  // make 320.
  return own.storedXianJing + MinutesFilled(player) * YieldOf(own.seat);
}

// What the old seat has given stays in the box.
void SitDown(Player& player, const Seat& seat) {
  SeatHolder& own = player.Kept<SeatHolder>();
  // The amount must be settled before the minutes, and both before the times and the seat change.
  // With a limit of 480 minutes, all filled by this seat, adding them to storedMinutes first would
  // leave no room in MinutesFilled, and the amount would come out as 0.
  own.storedXianJing = XianJingInBox(player);
  own.storedMinutes += MinutesFilled(player);
  own.emptiedTime = 0;
  own.startTime = player.Now();
  own.seat = seat;
  std::vector<Holders::Entry>& entries = AllHolders(player).entries;
  // Removes the role's old entry as well as the entry of whoever holds the new seat, so that a
  // role has one seat and a seat one holder. The loser's own SeatHolder is left as it is, and
  // TakeSeat settles it.
  std::erase_if(entries,
                [&](const Holders::Entry& entry) { return entry.roleId == player.Id() || entry.seat == seat; });
  // Giving up a seat passes the empty Seat, which must not enter the list as though someone held
  // it.
  if (seat.xianYuanId != 0) entries.push_back({seat, player.Id()});
}

// Who has lost it gets the seat that the other had.
void TakeSeat(Player& player, const Seat& seat) {
  // Both lookups have to come before SitDown, which takes the loser and the old seat out of the
  // list.
  const uint64_t loserId = HolderOf(player, seat);
  // Asked of the shared list and not of the SeatHolder, because a computer's role that got its
  // seat at the start of the round has it only there.
  const Seat left = SeatOf(player, player.Id());
  SitDown(player, seat);
  // Nobody is there to take over the old seat, so it goes back to its guard.
  if (loserId == 0) return AddRecord(player, TookFromGuard, seat);
  Player loser = player.Other(loserId);
  // The loser's SeatHolder still names the lost seat here, so his box is settled at that seat's
  // yield before he gets the other one, or none.
  SitDown(loser, left);
  AddRecord(player, TookFromPlayer, seat, loser.Base().RoleName);
  AddRecord(loser, LostSeat, left, player.Base().RoleName);
}

void RecordDefeat(Player& player, const Seat& seat) {
  // The holder is looked up when the battle ends, so the record names whoever has the seat by
  // then, even if another had it at the start.
  const uint64_t holderId = HolderOf(player, seat);
  if (holderId == player.Id()) return;  // they have changed seats during the battle
  if (holderId == 0) return AddRecord(player, LostToGuard, seat);
  Player holder = player.Other(holderId);
  AddRecord(player, LostToPlayer, seat, holder.Base().RoleName);
  AddRecord(holder, KeptSeat, {}, player.Base().RoleName);
}

// What it takes to have his seat. In ranks, a computer's role counts for more than it brings to a fight.
uint32_t StrengthOf(const Player& holder) { return static_cast<uint32_t>(AttributesOf(holder).FightValue()); }

int FightsLeft(const Player& player) {
  // With 5 a day, 2 bought and 4 fought, 3 are left. Both counts belong to the day, so bought
  // fights that are not used lapse with it.
  return IntParam(XIANYUAN_PARAM_DAILY_BATTLE_NUM) +
         static_cast<int>(player.Count(Period::Day, kBoughtFights) - player.Count(Period::Day, kFights));
}

class XianYuanMode : public BossMode {
 public:
  XianYuanMode() : BossMode(kSeatSkills, [] { return IntParam(XIANYUAN_PARAM_BATTLE_RANDOM_SKILL_COUNT); }) {}

  void Admit(Player& player, const ChapterConfig&) const override {
    RequireOpen(player, kXianYuan);
    SeatHolder& own = player.Kept<SeatHolder>();
    // Choosing counts for one battle: the choice is cleared as it is taken over, and the next
    // battle needs another ChooseSeat.
    own.fought = std::exchange(own.chosen, {});
    Require(own.fought.xianYuanId != 0, "请先选定要挑战的席位");
    // ChooseSeat has checked this too, but fights may have been used up between the choice and the
    // start.
    Require(FightsLeft(player) > 0, "今日挑战次数已用完");
    ++player.Count(Period::Day, kFights);
  }

  // A player's seat is defended by the guard with that player's own strength.
  void AddBoss(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    const Seat& seat = player.Kept<SeatHolder>().fought;
    const XianYuanRankConfig& row = SeatRow(seat);
    push.HasXianYuanData = 1;
    push.XianYuanData = {seat.xianYuanId, seat.rank, row.MonsterID};
    const uint64_t holderId = HolderOf(player, seat);
    // Without a holder no attributes are sent along, and the row's monster is all that describes
    // the guard.
    if (holderId == 0) return;
    const net::CSActorAttrData& holder = player.Other(holderId).Data().AttrData;
    for (const XianYuanRankInheritVal& share : row.InheritValList) {
      const auto type = static_cast<ActorAttrDataType>(share.ID);
      // MaxHp and Damage are the two that a guard can inherit. Any other type gives 0 and is
      // passed over below.
      const float value = type == ActorAttrDataType::MaxHp    ? holder.MaxHP
                          : type == ActorAttrDataType::Damage ? holder.Damage
                                                              : 0;
      if (value == 0) continue;
      // The share is a plain factor: 10000 MaxHP at 0.5 gives 5000, which is sent as the raw value
      // of a fixed-point number.
      push.XianYuanData.Attr.push_back(
          {static_cast<uint32_t>(share.ID), BattleCore::FP::FromFloat(value * share.percent).RawValue()});
    }
  }

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    constexpr int kBootyOfWin = 0, kBootyOfDefeat = 1;
    SeatHolder& own = player.Kept<SeatHolder>();
    const Seat seat = own.fought;
    // At least 1, since it divides the damage below: a total of 2,500,000 in blocks of 1,000,000
    // is sent as 2 and 500,000.
    const int64_t block = std::max(IntParam(FuncIdDef::RecordMaxDamage), 1);
    own.totalDamage += DamageInChapter(player);
    result.XianYuanID = seat.xianYuanId;
    result.MaxWorldBossDamageCnt = static_cast<int32_t>(own.totalDamage / block);
    result.WorldBossTotalDamage = static_cast<int32_t>(own.totalDamage % block);
    const bool isWon = result.IsFinChapter != 0;
    // Admit has already counted this battle, so with a limit of 5 the fifth still brings booty and
    // the sixth does not.
    if (player.Count(Period::Day, kFights) <= IntParam(XIANYUAN_PARAM_DAILY_MAX_BATTLE_BOOTY_NUM)) {
      // The booty of a defeat has the number after that of a win: 300 for a win makes 301 for a
      // defeat.
      const int booty = player.Kept<ChapterRun>().Row().BootyID + (isWon ? kBootyOfWin : kBootyOfDefeat);
      Rewards::Add(result.BootyAwardList, Rewards::Roll(booty, player.Base().Level, player.Luck()));
    }

    if (!isWon) return RecordDefeat(player, seat);
    // Its holder may have changed seats with him during the battle.
    const bool keepsHis = own.seat == seat || IsBetter(own.seat, seat);
    keepsHis ? AddRecord(player, KeptBetterSeat, seat) : TakeSeat(player, seat);
  }
};

void ChooseSeat(Player& player, const net::CSXianYuanBattleReq& request) {
  RequireOpen(player, kXianYuan);
  const Seat seat = {request.XianYuanID, request.XianYuanRank};
  // Called for its refusal alone: a seat without a row in the table can't be chosen.
  SeatRow(seat);
  Require(seat != player.Kept<SeatHolder>().seat, "少侠已坐镇此席");
  Require(FightsLeft(player) > 0, "今日挑战次数已用完");
  player.Kept<SeatHolder>().chosen = seat;
}

net::CSNotifyGlobalXianYuanData ListHolders(Player& player, const net::CSNotifyGlobalXianYuanDataReq& request) {
  net::CSNotifyGlobalXianYuanData answer = {.XianYuanID = request.XianYuanID};
  for (const auto& [seat, roleId] : AllHolders(player).entries) {
    // Only seats in the list are answered, so one that is missing between the two ranks, which
    // both belong to the range, is held by its guard.
    if (seat.xianYuanId != request.XianYuanID) continue;
    if (seat.rank < request.MinXianYuanRank || seat.rank > request.MaxXianYuanRank) continue;
    const Player holder = player.Other(roleId);
    const net::CSRoleBaseData& base = holder.Base();
    answer.DataList.push_back({.XianYuanRank = seat.rank,
                               .FightVal = StrengthOf(holder),
                               .RoleID = roleId,
                               .Name = base.RoleName,
                               .Head = static_cast<uint16_t>(base.HeadFrame),
                               .HeadID = static_cast<uint16_t>(base.Head),
                               .HeadSex = static_cast<uint8_t>(base.BodyType)});
  }
  return answer;
}

net::CSXianYuanAwardBoxRes EmptyBox(Player& player, const net::CSXianYuanAwardBoxReq&) {
  // Taken before anything is reset, as it depends on the stored amount and the times. A role
  // without a seat can still collect what earlier seats have left.
  const uint32_t amount = XianJingInBox(player);
  Require(amount > 0, "宝匣尚空，静候片刻再来");
  SeatHolder& own = player.Kept<SeatHolder>();
  own.storedXianJing = own.storedMinutes = 0;
  // Filling starts again from now, so the part of a minute that had begun is dropped: after 90
  // seconds one minute is paid. startTime stays, as it tells when the role sat down.
  own.emptiedTime = player.Now();
  return {.BootyAwardList = player.Grant(kXianJing, amount)};
}

void BuyFight(Player& player) {
  RequireOpen(player, kXianYuan);
  // The number includes this purchase, so the third of a day is checked as 3 against the limit and
  // priced as the third step of the ladder.
  const int64_t bought = ++player.Count(Period::Day, kBoughtFights);
  Require(bought <= IntParam(XIANYUAN_PARAM_DAILY_MAX_BUY_BATTLE_NUM), "今日增加的次数已达上限");
  player.Pay(Price::Ladder(IntParam(XIANYUAN_PARAM_BATTLE_NUM_PRICEID), bought));
}

void NoteSeen(Player& player, const net::CSXianYuanClearRedNodeReq& request) {
  SeatHolder& own = player.Kept<SeatHolder>();
  // Any type other than the record one clears the note about the reset.
  const bool isRecord = request.RedNodeType == net::XianYuanRedNodeType::XIANYUAN_RED_NODE_TYPE_RECORD;
  (isRecord ? own.hasNews : own.wasReset) = false;
}

// One of the computer's roles with a poorer seat comes for his, and has it if it is the stronger.
void DefendSeat(Player& player) {
  const Seat seat = player.Kept<SeatHolder>().seat;
  std::vector<Role*> rivals = ComputerRoles(player.GetServer());
  // Leaves the rivals whose seat yields less than his. Those without a seat yield 0 and may come
  // too; equal yield is no reason to come.
  std::erase_if(rivals,
                [&](const Role* rival) { return YieldOf(SeatOf(player, rival->Base().RoleID)) >= YieldOf(seat); });
  if (rivals.empty()) return;
  Player rival = player.Other(player.Luck().AnyOf(rivals)->Base().RoleID);
  // At equal strength he keeps the seat. If he loses, TakeSeat gives him the rival's poorer seat,
  // or none if it had none.
  if (StrengthOf(rival) > StrengthOf(player)) return TakeSeat(rival, seat);
  AddRecord(player, KeptSeat, {}, rival.Base().RoleName);
}

// A new round clears all seats.
void PassDay(Player& player) {
  SeatHolder& own = player.Kept<SeatHolder>();
  const int round = RoundOf(player, kXianYuan).id;
  // Must happen before the return for roles without a seat. Otherwise one who sat down later in
  // the round would look like a newcomer to it on the next day and lose his seat.
  const bool isNewRound = std::exchange(own.round, round) != round;
  if (own.seat.xianYuanId == 0) return;
  if (!isNewRound) return DefendSeat(player);
  // The empty seat still settles the box, so what was filled in the old round can be collected.
  SitDown(player, {});
  own.wasReset = true;
}

net::CSNotifyXianYuanData OwnState(const Player& player) {
  const SeatHolder& own = player.Kept<SeatHolder>();
  // The box is sent in parts: the settled minutes and amount, and the times from which the present
  // seat's share follows. The running minutes are not in the stored numbers.
  return {.XianYuanID = own.seat.xianYuanId,
          .XianYuanRank = own.seat.rank,
          .LeftBattleNum = static_cast<uint32_t>(std::max(FightsLeft(player), 0)),
          .XianJing = static_cast<uint32_t>(player.Balance(kXianJing)),
          .BoxCumuStorageTime = own.storedMinutes,
          .BoxCumuStorageCnt = own.storedXianJing,
          .BoxStartStorageTime = own.startTime,
          .LastAwardBoxTime = own.emptiedTime,
          .RecordRedNode = own.hasNews,
          .WeekResetRedNode = own.wasReset,
          .BuyBattleNum = static_cast<int32_t>(player.Count(Period::Day, kBoughtFights)),
          .GetDailyBattleBootyNum = static_cast<int32_t>(player.Count(Period::Day, kFights))};
}

void SeatVeteran(Player& player) {
  // Whoever holds this seat is put out of it as by a won battle.
  TakeSeat(player, kXianYuanFile->veteranSeat);
  SeatHolder& own = player.Kept<SeatHolder>();
  // Without this the next PassDay would take the day for a new round and clear the seat.
  own.round = RoundOf(player, kXianYuan).id;
  // Sitting down has just set the start to now. Moving it back fills the box at once: 5 hours give
  // 300 minutes, as far as the storage time allows.
  own.startTime -= kXianYuanFile->veteranHours * kHour;
  // Replaces the record that TakeSeat has just written, so this has to come after it.
  own.records = kXianYuanFile->veteranRecords;
  // Turns ages into times: a record with 3 gets the time three hours ago.
  for (Record& record : own.records) record.RecordTime = player.Now() - record.RecordTime * kHour;
  own.hasNews = true;
  player.Grant(kXianJing, 1600);
}

}  // namespace

void RegisterXianYuanService(Server& server) {
  SetChapterMode(server, ChapterType::CHAPTER_TYPE_XIANYUAN, std::make_shared<XianYuanMode>());
  FirstSkills::ServeAnswers<net::CSXianYuanReRandSkillReq, net::CSXianYuanConfirmSkillReq>(
      server, kSeatSkills, [] { return IntParam(XIANYUAN_PARAM_RERAND_SKILL_PRICEID); });
  Sync<net::CSNotifyXianYuanData>(server, OwnState);
  Serve<net::CSGetXianYuanRecordReq>(server, [](Player& player, const auto&) {
    net::CSGetXianYuanRecordRes answer;
    answer.RecordList.assign(player.Kept<SeatHolder>().records);
    return answer;
  });
  Serve<net::CSNotifyGlobalXianYuanDataReq>(server, ListHolders);
  Serve<net::CSXianYuanAwardBoxReq>(server, EmptyBox);
  Serve<net::CSBuyXianYuanBattleCountReq>(server, [](Player& player, const auto&) { BuyFight(player); });
  Serve<net::CSXianYuanBattleReq>(server, ChooseSeat);
  Serve<net::CSXianYuanClearRedNodeReq>(server, NoteSeen);
  OnNewDay(server, PassDay);
  OnVeteran(server, SeatVeteran);
}

}  // namespace StandIn
