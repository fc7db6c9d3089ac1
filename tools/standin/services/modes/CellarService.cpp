// The five-element cellar: each round begins on the first floor with a number of picks. A floor's cards are shuffled
// and turned one by one; whoever beats its boss may go down by the portal, or take the final award on the last floor.
#include <numeric>

#include "GameProto/Params.h"
#include "GameProto/ResDef/CustomBossFuncID.h"
#include "GameProto/ResDef/WuXingDungeonFuncID.h"
#include "GameProto/net/WXDungeonBossStateGroup.h"
#include "GameProto/net/WXDungeonEventTypeGroup.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "QorFixLib/FP.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/services/modes/BossMode.h"
#include "standin/services/shop/LimitedGoods.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using ResDef::WuXingDungeonFuncID;
using enum net::WXDungeonBossStateGroup;
using enum net::WXDungeonEventTypeGroup;

struct CellarBuff {
  int id = 0;
  std::string icon;
  std::string text;
  STORED(CellarBuff, id, icon, text)
};

// A floor's number is its place in the file's list, counted from 1. `hp` and `damage` are the
// boss's figures for a role of level 1; StrengthOf raises them. `boss` is also the key by which
// NewsOfFloor picks out a floor's victories, so floors that shared a boss would share their news.
struct CellarFloor {
  int boss = 0;
  std::string name;
  std::string icon;
  int hp = 0;
  int damage = 0;
  RewardList spoils;
  std::vector<int> buffs;
  std::vector<RewardList> treasures;
  STORED(CellarFloor, boss, name, icon, hp, damage, spoils, buffs, treasures)
};

struct CellarFile {
  float hpPerLevel = 0;
  float damagePerLevel = 0;
  std::vector<CellarBuff> buffs;
  std::vector<CellarFloor> floors;
  RewardList finalAward;
  std::vector<LimitedGoods> gifts;
  STORED(CellarFile, hpPerLevel, damagePerLevel, buffs, floors, finalAward, gifts)
};

// Stored decks hold bare card numbers, and CardsOn works out what they stand for from this file at
// each call. Reordering or removing a floor's buffs or treasures therefore changes cards that
// already lie open in running rounds, and a deck longer than the new list makes `cards.at` throw.
const DataFile<CellarFile> kCellar("cellar/floors");

// A role's way through one round.
struct CellarRound {
  int floor = 1;
  int picksUsed = 0;  // less those that he has bought
  bool isExploring = false;
  bool isBossDefeated = false;
  bool isAwardTaken = false;
  std::vector<int> deck;  // at each place the number of a card of the floor
  std::set<int> turned;   // places
  STORED(CellarRound, floor, picksUsed, isExploring, isBossDefeated, isAwardTaken, deck, turned)
};

// The round in which his fight began, as it was then. Midnight may end it before the boss has fallen.
struct CellarFight {
  int roundId = 0;
  CellarRound round;
  STORED(CellarFight, roundId, round)
};

// The latest last.
struct CellarNews {
  std::vector<net::CSWuXingDungeonRecord> records;
  STORED(CellarNews, records)
};

constexpr auto kCellarActivity = ResDef::ActivityType::ACTIVITY_TYPE_WUXING_DUNGEON;
constexpr auto kCellarFirstSkills = net::LevelEventType::LevelEventWXDungeonInitSkill;
constexpr size_t kMostNews = 20;
constexpr const char* kCellarFights = "cellar fights";

int LastFloor() { return static_cast<int>(kCellar->floors.size()); }

// Floors count from 1, the list from 0. A floor of 0 wraps round to a huge index, so `at` throws
// for it just as for a floor past the last.
const CellarFloor& FloorOf(const CellarRound& round) {
  return kCellar->floors.at(static_cast<size_t>(round.floor) - 1);
}

int PicksLeft(const CellarRound& round) {
  return IntParam(WuXingDungeonFuncID::WX_DUNGEON_INIT_ITEM_COUNT) - round.picksUsed;
}

// Gives the stored round itself, so what the request handlers change through it lasts. They come
// through here to be refused while the cellar is closed; Finish calls ThisRound directly, because
// a fight may end after closing.
CellarRound& OpenRound(Player& player) {
  RequireOpen(player, kCellarActivity);
  return ThisRound<CellarRound>(player, kCellarActivity);
}

net::CSWuXingDungeonEventData CardOf(net::WXDungeonEventTypeGroup type, int value, const std::string& icon,
                                     const std::string& text = {}, const RewardList& rewards = {}) {
  return {.EventType = static_cast<uint8_t>(type),
          .EventVal = value,
          .BootyAwardList = rewards,
          .Icon = icon,
          .Desc = text};
}

// In the order of the preview. The last one leads down, or holds the final award.
std::vector<net::CSWuXingDungeonEventData> CardsOn(const CellarRound& round) {
  // The deck's numbers index this list, so its order must stay the same between calls. A floor
  // with 3 buffs and 3 treasures has the boss as card 0, buffs as 1 to 3, treasures as 4 to 6 and
  // the way down as 7.
  const CellarFloor& floor = FloorOf(round);
  std::vector<net::CSWuXingDungeonEventData> cards = {
      CardOf(WX_DUNGEON_EVENT_TYPE_BOSS, floor.boss, floor.icon, floor.name)};
  for (const int id : floor.buffs) {
    const CellarBuff& buff = Require(FindIn(kCellar->buffs, &CellarBuff::id, id), Refusal::ServerFault);
    cards.push_back(CardOf(WX_DUNGEON_EVENT_TYPE_BUFF, id, buff.icon, buff.text));
  }
  for (const RewardList& treasure : floor.treasures) {
    cards.push_back(CardOf(WX_DUNGEON_EVENT_TYPE_BOOTY, 0, "", "", treasure));
  }
  cards.push_back(round.floor < LastFloor()
                      ? CardOf(WX_DUNGEON_EVENT_TYPE_PORTAL, round.floor + 1, "wk_portal")
                      : CardOf(WX_DUNGEON_EVENT_TYPE_FINALAWARD, 0, "chest_gold", "", kCellar->finalAward));
  return cards;
}

// Place leads to card number through the deck, and card number to card through CardsOn. Before the
// shuffle nothing is turned, so the empty deck isn't touched and the answer is false.
bool HasTurned(const CellarRound& round, net::WXDungeonEventTypeGroup type) {
  const auto cards = CardsOn(round);
  return std::ranges::any_of(round.turned, [&](int place) { return cards.at(round.deck.at(place)).EventType == type; });
}

// Defeat is tested first because the boss's card stays turned after his fall. Otherwise he would
// still count as open, and Admit would let the role fight him again.
int BossStateOf(const CellarRound& round) {
  if (round.isBossDefeated) return static_cast<int>(WX_DUNGEON_BOSS_STATE_DEFEAT);
  return static_cast<int>(HasTurned(round, WX_DUNGEON_EVENT_TYPE_BOSS) ? WX_DUNGEON_BOSS_STATE_OPEN
                                                                       : WX_DUNGEON_BOSS_STATE_HIDEN);
}

std::vector<int> BuffsOf(const CellarRound& round) {
  const auto cards = CardsOn(round);
  std::vector<int> buffs;
  for (const int place : round.turned) {
    const net::CSWuXingDungeonEventData& card = cards.at(round.deck.at(place));
    if (card.EventType == WX_DUNGEON_EVENT_TYPE_BUFF) buffs.push_back(card.EventVal);
  }
  return buffs;
}

std::optional<net::CSNotifyWXDungeonFloorShowData> CellarPreview(const Player& player) {
  if (!RoundOf(player, kCellarActivity).isOpen) return std::nullopt;
  const auto& round = ThisRound<CellarRound>(player, kCellarActivity);
  const CellarFloor& floor = FloorOf(round);
  net::CSNotifyWXDungeonFloorShowData preview = {
      .CurrFloorID = round.floor, .BossID = floor.boss, .BossBootyList = floor.spoils, .BossDesc = floor.name};
  preview.ShowEventList.assign(CardsOn(round));
  return preview;
}

std::optional<net::CSNotifyWXDungeonFloorData> CellarFloorNow(const Player& player) {
  if (!RoundOf(player, kCellarActivity).isOpen) return std::nullopt;
  const auto& round = ThisRound<CellarRound>(player, kCellarActivity);
  net::CSNotifyWXDungeonFloorData floor = {.CurrFloorID = round.floor,
                                           .HeZuiChu = PicksLeft(round),
                                           .IsExplore = round.isExploring,
                                           .BossState = static_cast<uint8_t>(BossStateOf(round)),
                                           .IsAwardFinalBoss = round.isAwardTaken};
  floor.BuffList.assign(BuffsOf(round));
  const auto cards = CardsOn(round);
  // The client gets one entry for each place. An unturned one goes out as a blank card, so its
  // place is known but not its content; before the shuffle the deck is empty and so is the list.
  for (int place = 0; std::cmp_less(place, round.deck.size()); ++place) {
    floor.EventList.push_back(round.turned.contains(place) ? cards.at(round.deck[place])
                                                           : net::CSWuXingDungeonEventData());
  }
  return floor;
}

net::CSNotifyWXDungeonGiftData CellarGifts(const Player& player) {
  const auto& bought = ThisRound<Purchases>(player, kCellarActivity);
  net::CSNotifyWXDungeonGiftData gifts;
  for (const LimitedGoods& gift : kCellar->gifts) {
    gifts.GiftList.push_back({gift.goodsId, gift.limit, bought.CountOf(player, gift.goodsId).total});
  }
  return gifts;
}

void ShuffleFloor(Player& player) {
  CellarRound& round = OpenRound(player);
  // A second shuffle would put other cards under the places already turned, and so change what he
  // has found.
  Require(!round.isExploring, "本层已经洗过牌了");
  round.isExploring = true;
  round.deck.resize(CardsOn(round).size());
  std::iota(round.deck.begin(), round.deck.end(), 0);
  // Walks from the back and swaps each place with a random one at or before it, which makes all
  // orders equally likely if `Below(i)` draws evenly from 0 to i - 1. Eight cards take seven
  // swaps.
  for (size_t i = round.deck.size(); i > 1; --i) {
    std::swap(round.deck[i - 1], round.deck[static_cast<size_t>(player.Luck().Below(static_cast<int64_t>(i)))]);
  }
}

net::CSExploreWXDungeonRes TurnCard(Player& player, const net::CSExploreWXDungeonReq& request) {
  CellarRound& round = OpenRound(player);
  Require(round.isExploring, "先洗牌，再翻牌");
  Require(request.EventIndex >= 0 && std::cmp_less(request.EventIndex, round.deck.size()), "没有这张牌");
  const int cost = IntParam(WuXingDungeonFuncID::WX_DUNGEON_EXPLORE_ITEM_COST);
  Require(PicksLeft(round) >= cost, "探宫铲已经用完");
  // `insert` tests for a turned card and marks this one in a single step, so it must follow the
  // check of the picks: a request refused for want of picks would otherwise leave the card turned.
  Require(round.turned.insert(request.EventIndex).second, "这张牌已经翻开");
  round.picksUsed += cost;
  net::CSExploreWXDungeonRes answer = {.EventIndex = request.EventIndex,
                                       .Event = CardsOn(round).at(round.deck.at(request.EventIndex))};
  // The final award waits until the boss has fallen.
  if (answer.Event.EventType == WX_DUNGEON_EVENT_TYPE_FINALAWARD) answer.Event.BootyAwardList = {};
  answer.Event.BootyAwardList = player.Grant(answer.Event.BootyAwardList);
  return answer;
}

// The last floor has no portal card, so the first check also keeps the round from going past it.
void GoDown(Player& player) {
  CellarRound& round = OpenRound(player);
  Require(HasTurned(round, WX_DUNGEON_EVENT_TYPE_PORTAL), "先翻出通往下一层的门");
  Require(round.isBossDefeated, "击败本层首领，门才会打开");
  // Naming just two fields resets the rest: the new floor is unshuffled, its boss unbeaten and no
  // buff carried along. Used picks stay used, as they are counted for the whole round.
  round = {.floor = round.floor + 1, .picksUsed = round.picksUsed};
}

void BuyPicks(Player& player, const net::CSBuyWXDungeonExploreItemReq& request) {
  using enum WuXingDungeonFuncID;
  CellarRound& round = OpenRound(player);
  Require(request.BuyCount == 1, "每次只能购买一份");
  Require(PicksLeft(round) <= 0, "探宫铲尚有剩余，用完再买不迟");
  player.Pay(static_cast<Currency>(IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_MONEY_TYPE)),
             IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_MONEY_COUNT));
  round.picksUsed -= IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_COUNT);
}

// Shared by Finish and the round's end, which both give the award without being asked.
// TakeFinalAward tests the same three conditions one by one, to name the one that fails.
bool HasFinalAward(const CellarRound& round) {
  return HasTurned(round, WX_DUNGEON_EVENT_TYPE_FINALAWARD) && round.isBossDefeated && !round.isAwardTaken;
}

net::CSAwardWXDungeonFinalBossRes TakeFinalAward(Player& player, const net::CSAwardWXDungeonFinalBossReq&) {
  CellarRound& round = OpenRound(player);
  Require(HasTurned(round, WX_DUNGEON_EVENT_TYPE_FINALAWARD), "先翻出本轮大奖");
  Require(round.isBossDefeated, "击败本层首领，方可领取大奖");
  // Marks and tests at once. It has to come last, or a request refused for a missing card or a
  // standing boss would use up the award.
  Require(!std::exchange(round.isAwardTaken, true), "本轮大奖已经领取");
  return {.BootyAwardList = player.Grant(kCellar->finalAward)};
}

// The computer's roles are spread over the floors, and have each beaten the boss of theirs.
std::vector<const Role*> ComputersOn(const Player& player, int floor) {
  std::vector<const Role*> roles;
  const int shift = RoundOf(player, kCellarActivity).day + static_cast<int>(DayOf(player.Now()));
  int number = shift;
  for (const Role* role : ComputerRoles(player.GetServer())) {
    // With 5 floors and a shift of 7 the first role stands on floor 7 % 5 + 1 = 3, the next on 4,
    // then 5, then 1. The shift follows the date, so the roles move without anything being stored.
    if (number++ % LastFloor() + 1 == floor) roles.push_back(role);
  }
  return roles;
}

net::CSWuXingDungeonRecord VictoryOf(const net::CSRoleBaseData& role, const CellarFloor& floor, uint32_t time) {
  return {.DefeatTime = time,
          .BossID = floor.boss,
          .BossName = floor.name,
          .RoleID = role.RoleID,
          .RoleName = role.RoleName,
          .BirthSvrID = static_cast<uint16_t>(role.WorldID),
          .BootyAwardList = floor.spoils};
}

net::CSGetWXDungeonRecordRes NewsOfFloor(Player& player, const net::CSGetWXDungeonRecordReq&) {
  const CellarRound& round = OpenRound(player);
  const CellarFloor& floor = FloorOf(round);
  const std::vector<const Role*> computers = ComputersOn(player, round.floor);
  std::vector<net::CSWuXingDungeonRecord> records;
  for (const Role* role : computers) records.push_back(VictoryOf(role->Base(), floor, player.Now()));
  for (const auto& record : std::as_const(player).Shared<CellarNews>().records) {
    if (record.BossID == floor.boss) records.push_back(record);
  }
  // Cuts from the front, where the computers' victories are: 15 of them and 8 real ones make 23,
  // and the first 3 of the computers' drop out.
  if (records.size() > kMostNews) records.erase(records.begin(), records.end() - kMostNews);
  net::CSGetWXDungeonRecordRes answer = {.CurrFloorID = round.floor,
                                         .CurrFloorPlayerCnt = static_cast<int32_t>(computers.size()) + 1};
  answer.RecordList.assign(records);
  return answer;
}

// The cellar is open to beginners too, so its bosses grow with the role.
net::CSActorBattleAttrData StrengthOf(const CellarFloor& floor, uint32_t roleLevel) {
  // A boss of 1000 HP with a share of 0.1 has 1000 * (1 + 10 * 0.1) = 2000 at level 11, and his
  // plain 1000 at level 1. Fractions are cut off. The level becomes a float before 1 is taken off,
  // so level 0 doesn't wrap round.
  const auto grown = [levels = static_cast<float>(roleLevel) - 1](int atFirstLevel, float share) {
    return static_cast<int32_t>(static_cast<float>(atFirstLevel) * (1 + levels * share));
  };
  return {.MaxHP = grown(floor.hp, kCellar->hpPerLevel),
          .Damage = BattleCore::FP(grown(floor.damage, kCellar->damagePerLevel)).RawValue(),
          .HpCount = 1};
}

// One that began before fights noted their round is of the current one.
CellarFight FightOf(const Player& player) {
  const auto& fight = player.Kept<CellarFight>();
  if (fight.roundId != 0) return fight;
  return {RoundOf(player, kCellarActivity).id, ThisRound<CellarRound>(player, kCellarActivity)};
}

// Admit notes the round, and AddBoss and Finish work from that note. Cards turned after he has
// entered therefore don't alter the fight or its spoils.
struct CellarMode : BossMode {
  CellarMode()
      : BossMode(kCellarFirstSkills,
                 [] { return IntParam(WuXingDungeonFuncID::WX_DUNGEON_BATTLE_RANDOM_SKILL_COUNT); }) {}

  void Admit(Player& player, const ResDef::ChapterConfig&) const override {
    const CellarRound& round = OpenRound(player);
    Require(BossStateOf(round) == static_cast<int>(WX_DUNGEON_BOSS_STATE_OPEN), "先翻出本层首领");
    // Counted on entry, so a lost fight uses up a challenge too. The boss's card is checked first,
    // so asking too early costs none.
    Require(++player.Count(Period::Day, kCellarFights) <= IntParam(WuXingDungeonFuncID::WX_DUNGEON_MAX_CHALLENGE_COUNT),
            "今日挑战次数已用完");
    player.Kept<CellarFight>() = {RoundOf(player, kCellarActivity).id, round};
  }

  void AddBoss(Player& player, net::CSLevelNotifyEnterStage& push) const override {
    const CellarRound round = FightOf(player).round;
    const CellarFloor& floor = FloorOf(round);
    push.MapID = MapWithBoss(player, floor.boss);
    push.HasWuXingDungeonData = 1;
    push.WuXingDungeonData.BuffList.assign(BuffsOf(round));
    push.WuXingDungeonData.AttrData = StrengthOf(floor, player.Base().Level);
  }

  void Finish(Player& player, net::CSFinChapterRes& result) const override {
    if (!player.Kept<ChapterRun>().IsAllCleared()) return;
    auto [roundId, round] = FightOf(player);
    // Marks the copy alone. HasFinalAward below needs the mark, and the stored round gets its own
    // only if it is still the same one.
    round.isBossDefeated = true;
    const CellarFloor& floor = FloorOf(round);
    Rewards::Add(result.BootyAwardList, floor.spoils);
    // If he entered in round 7 and it is still round 7, the stored round is marked and he takes
    // the final award by request. If round 8 has begun, he can't ask for round 7's award any more,
    // so it is added here, provided that he had turned its card before the fight.
    if (roundId == RoundOf(player, kCellarActivity).id) {
      ThisRound<CellarRound>(player, kCellarActivity).isBossDefeated = true;
    } else if (HasFinalAward(round)) {
      Rewards::Add(result.BootyAwardList, kCellar->finalAward);  // he can't take it any more
    }
    std::vector<net::CSWuXingDungeonRecord>& news = player.Shared<CellarNews>().records;
    news.push_back(VictoryOf(player.Base(), floor, player.Now()));
    if (news.size() > kMostNews) news.erase(news.begin());
  }
};

// The cellar has no price of its own.
int ReRollPriceId() { return IntParam(ResDef::CustomBossFuncID::CustomBossRerandSkillPriceid); }

// On the third floor, with some of its cards turned.
void LeadVeteranDown(Player& player) {
  CellarRound& round = ThisRound<CellarRound>(player, kCellarActivity);
  // The eight deck numbers need eight cards on floor 3. Places 0, 1, 3 and 6 show cards 3, 1, 0
  // and 7: card 0 is the boss, so he stands open and unbeaten, and card 7 is the last one.
  round = {.floor = 3, .picksUsed = 16, .isExploring = true, .deck = {3, 1, 4, 0, 6, 2, 7, 5}, .turned = {0, 1, 3, 6}};
}

}  // namespace

void RegisterCellarService(Server& server) {
  // The cards turn with the answer, before the floor shows them lying open.
  Sync<net::CSNotifyWXDungeonFloorShowData>(server, CellarPreview, Pushed::AfterAnswer);
  Sync<net::CSNotifyWXDungeonFloorData>(server, CellarFloorNow, Pushed::AfterAnswer);
  Sync<net::CSNotifyWXDungeonGiftData>(server, CellarGifts, Pushed::AfterAnswer);
  ServeSynced<net::CSGetWXDungeonFloorShowDataReq>(server);
  ServeSynced<net::CSGetWXDungeonFloorDataReq>(server);

  Serve<net::CSWXDungeonBeginExploreReq>(server, [](Player& player, const auto&) { ShuffleFloor(player); });
  Serve<net::CSExploreWXDungeonReq>(server, TurnCard);
  Serve<net::CSEnterWXDungeonNextFloorReq>(server, [](Player& player, const auto&) { GoDown(player); });
  Serve<net::CSBuyWXDungeonExploreItemReq>(server, BuyPicks);
  Serve<net::CSAwardWXDungeonFinalBossReq>(server, TakeFinalAward);
  Serve<net::CSGetWXDungeonRecordReq>(server, NewsOfFloor);

  SetChapterMode(server, ResDef::ChapterType::CHAPTER_TYPE_WUXING, std::make_shared<CellarMode>());
  FirstSkills::ServeAnswers<net::CSWXDungeonReRandSkillReq, net::CSWXDungeonConfirmSkillReq>(server, kCellarFirstSkills,
                                                                                             ReRollPriceId);

  SellLimited(
      server, kCellarActivity, []() -> auto& { return kCellar->gifts; },
      [](auto& player) -> auto& { return ThisRound<Purchases>(player, kCellarActivity); });
  // Covers a role who beat the boss and turned the award but didn't ask for it. An award already
  // taken, or one whose boss still stood, sends nothing.
  OnRoundOver<CellarRound>(server, kCellarActivity, [](Player& player, const CellarRound& round) {
    if (HasFinalAward(round)) SendLeftovers(player, "五行地宫", kCellar->finalAward);
  });
  OnVeteran(server, LeadVeteranDown);
}

}  // namespace StandIn
