// Summoned beasts: activating, raising, awakening and placing them, the fire of their stove, and what they give the
// role and his battles.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/rules/SummonWorth.h"
#include "standin/Service.h"
#include "standin/play/Transaction.h"
#include "standin/rules/Growth.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Summons = net::CSNotifySummonData;
using Summon = net::CSSummonEntry;
using Places = net::CSNotifySummonFightData;

// A new role starts at level 1, so StoveRow finds a row before anything is raised. The fire itself
// is not here but in a currency balance; collectedUntil only marks the time up to which minutes
// were already counted.
struct SummonStove {
  uint32_t level = 1;
  uint32_t collectedUntil = 0;  // 0: not yet
  STORED(SummonStove, level, collectedUntil)
};

// The ready-made state that the OnVeteran handler below copies into a role. The skill lists in it
// may be incomplete, since LearnSkills runs over each beast afterwards.
struct VeteranSummons {
  Summons summons;
  Places places;
  uint32_t stoveLevel = 1;
  uint32_t fire = 0;
  RewardList goods;
  STORED(VeteranSummons, summons, places, stoveLevel, fire, goods)
};
const DataFile<VeteranSummons> kVeteranSummons("summon/veteran");

// The reference leads into the kept list, so what callers change on it is changed in the role's
// own data, without writing it back.
Summon& OwnedSummon(Player& player, int64_t summonId) {
  return Growth::Owned(player.Kept<Summons>().SummonList, &Summon::SummonID, summonId);
}

// The level comes from the role's data and not from a request, so a missing row counts as a server
// fault rather than a refusal the player could act on.
const SummonStoveConfig& StoveRow(const Player& player) {
  return Require(Table<SummonStoveConfig>().Get(player.Kept<SummonStove>().level), Refusal::ServerFault);
}

// Can be run again at any time: a new skill starts at 1, while one already raised to 3 stays
// there, as max(3, 1) is 3. Skills whose unlock level is not reached are passed over, and none is
// ever removed.
void LearnSkills(Summon& summon) {
  for (const SummonSkillConfig* skill : SummonWorth::SkillsOf(summon.SummonID)) {
    if (skill->UnlockiLv > summon.Level) continue;
    uint32_t& level = FindOrAdd(summon.SkillList, &net::CSSummonSkillEntry::SkillType, skill->SkillType).Level;
    level = std::max(level, 1u);
  }
}

void ActivateSummon(Player& player, const net::CSActivateSummonReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_SUMMON), "召唤尚未开启");
  // The row is needed before Activate, because the price is built from it.
  const auto& row = Require(Table<SummonBaseConfig>().Find(request.SummonID), "没有这只召唤兽");
  Summon& summon = Growth::Activate(player, player.Kept<Summons>().SummonList, &Summon::SummonID, request.SummonID,
                                    Price::Goods(row.ActivateItemID, row.ActivateItemCnt));
  // Must come before LearnSkills, which compares each unlock level with this one.
  summon.Level = 1;
  LearnSkills(summon);
}

// Growth::Raise works on the level by reference, so LearnSkills already sees the new level and
// adds the skills that it unlocks.
void RaiseSummon(Player& player, const net::CSSummonUpLvReq& request) {
  Summon& summon = OwnedSummon(player, request.SummonID);
  Growth::Raise(player, summon.Level,
                [&](uint32_t level) { return Table<SummonLevelConfig>().Find(summon.SummonID, level); });
  LearnSkills(summon);
}

// The first level awakens the form.
void RaiseForm(Player& player, const net::CSSummonAwakeUpLvReq& request) {
  Summon& summon = OwnedSummon(player, request.SummonID);
  const auto rowAt = [&](uint32_t level) {
    return Table<SummonAwakeConfig>().Find(request.SummonID, request.AwakeType, level);
  };
  // Level 0 must have a row for each form that exists. Asking for it before FindOrAdd keeps an
  // unknown AwakeType in a request from leaving an entry in the beast's list.
  Require(rowAt(0), "没有这种形态");
  auto& form = FindOrAdd(summon.AwakeList, &net::CSSummonAwakeEntry::AwakeType, request.AwakeType);
  Growth::Raise(player, form.Level, rowAt);
}

void WearForm(Player& player, const net::CSWearSummonAwakeReq& request) {
  Summon& summon = OwnedSummon(player, request.SummonID);
  // An entry in AwakeList is not enough: RaiseForm adds it before the level is raised, so only a
  // level above 0 counts as awakened.
  Require(SummonWorth::AwakeLevelOf(summon, request.AwakeType) > 0, "这种形态尚未觉醒");
  Require(summon.AwakeType != request.AwakeType, "已在使用中");
  summon.AwakeType = request.AwakeType;
}

void TakeOffForm(Player& player, const net::CSUnWearSummonAwakeReq& request) {
  Summon& summon = OwnedSummon(player, request.SummonID);
  // 0 stands for no form in use. Without the first test, a request with type 0 would match a beast
  // that wears nothing.
  Require(summon.AwakeType != 0 && summon.AwakeType == request.AwakeType, "并未使用这种形态");
  summon.AwakeType = 0;
}

void RaiseSummonSkill(Player& player, const net::CSSummonSkillUpLvReq& request) {
  Summon& summon = OwnedSummon(player, request.SummonID);
  // Only a skill that LearnSkills has already entered can be raised, so the beast's level decides
  // what may be trained, and this method adds no entries itself.
  auto& skill =
      Require(FindIn(summon.SkillList, &net::CSSummonSkillEntry::SkillType, request.SkillType), "尚未领悟这门神通");
  Growth::Raise(player, skill.Level, [&](uint32_t level) {
    return Table<SummonSkillConfig>().Find(summon.SummonID, skill.SkillType, level);
  });
}

// For each row of the three tables it reports how far the role's matching beast, form or skill has
// come, next to the level of the row itself. It only reads.
void AddSummonDemand(const Player& player, Demand& demand) {
  const auto& summons = player.Kept<Summons>().SummonList;
  // The written return type matters: with a plain auto the lambda would return a copy of the whole
  // beast for each row.
  const auto summonOf = [&](const auto& row) -> const Summon& {
    return Growth::UnitOrNone(summons, &Summon::SummonID, row.SummonID);
  };
  Growth::AddDemand(demand, &SummonLevelConfig::Level, [&](const auto& row) { return summonOf(row).Level; });
  Growth::AddDemand(demand, &SummonAwakeConfig::Level,
                    [&](const auto& row) { return SummonWorth::AwakeLevelOf(summonOf(row), row.SummonAwakeType); });
  Growth::AddDemand(demand, &SummonSkillConfig::SkillLv,
                    [&](const auto& row) { return SummonWorth::SkillLevelOf(summonOf(row), row.SkillType); });
}

// One that stands elsewhere moves.
void PlaceSummon(Player& player, const net::CSWearSummonReq& request) {
  const Summon& summon = OwnedSummon(player, request.SummonID);
  Require(request.Idx >= 0, "请先选择一个位置");
  // The stove's row limits the places: with a FightCnt of 3, indexes 0 to 2 are accepted. The sign
  // was tested before, as the index is used on the list below.
  Require(std::cmp_less(request.Idx, StoveRow(player).FightCnt), "这个位置尚未开启");
  // The list grows only as far as it is needed, with 0 for an empty place. For index 2 in a list
  // of one, two zeros are added, so that the reads below stay within it.
  auto& places = player.Synced<Places>().FightList;
  while (std::cmp_less_equal(places.size(), request.Idx)) places.push_back(0);
  Require(places[request.Idx] != summon.SummonID, "它已在这个位置上");
  // The old place is cleared first; the other way round, the new one would be cleared too. Moving
  // 7 to index 2 in [7, 0, 9] gives [0, 0, 9], then [0, 0, 7], and 9 no longer stands anywhere.
  std::ranges::replace(places, summon.SummonID, 0u);
  places[request.Idx] = summon.SummonID;
}

void TakeOutSummon(Player& player, const net::CSUnWearSummonReq& request) {
  // The field is signed, and a negative number would turn into a large unsigned one in the search
  // below.
  Require(request.SummonID >= 0, "请先选择一个位置");
  auto& places = player.Synced<Places>().FightList;
  const auto place = std::ranges::find(places, static_cast<uint32_t>(request.SummonID));
  // Searching for 0 would find an empty place, so it is ruled out. The place found is then set to
  // 0 rather than erased, which keeps the other beasts at their indexes.
  Require(request.SummonID != 0 && place != places.end(), "这个位置上没有召唤兽");
  *place = 0;
}

// Shared by the rating and the battle, so both start from the same sum: the beast's level, its
// forms, its share of the master's attributes, and the stove.
Attributes TakenToBattle(const Summon& summon, const Attributes& master, uint32_t stoveLevel) {
  const auto ofMaster = [&master](ActorAttrDataType type) { return std::optional(master.Value(type)); };
  Attributes sum;
  sum.Add(SummonWorth::OfLevel(summon));
  sum.Add(SummonWorth::OfForms(summon));
  sum.Add(SummonWorth::OfMaster(summon, ofMaster));
  sum.Add(SummonWorth::OfStove(stoveLevel));
  return sum;
}

// Fills in a copy, so the ratings and the IsFight marks never enter the kept data and are worked
// out anew on each call.
Summons RatedSummons(const Player& player) {
  Summons rated = player.Kept<Summons>();
  rated.IsAll = 1;
  // Spares a role without beasts the working out of its attributes.
  if (rated.SummonList.empty()) return rated;
  const Attributes master = AttributesOf(player);
  for (Summon& summon : rated.SummonList) {
    const Attributes worth = TakenToBattle(summon, master, player.Kept<SummonStove>().level);
    summon.FightVal = static_cast<int32_t>(worth.FightValue());
    summon.IsFight = std::ranges::count(player.Kept<Places>().FightList, summon.SummonID) > 0;
    // Beasts that stand in no place count too. The values are added after their conversion to
    // whole numbers, as they are shown for each beast.
    rated.FightVal += summon.FightVal;
  }
  return rated;
}

// Joins two sources: the level from the stove's state and the fire from the currency balance.
net::CSNotifySummonStoveData StoveMessage(const Player& player) {
  return {.Level = player.Kept<SummonStove>().level,
          .LingHuo = static_cast<uint32_t>(player.Balance(CurrencyType::CURRENCY_LINGHUO))};
}

void RaiseStove(Player& player, const net::CSSummonStoveUpLvReq&) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_SUMMON), "召唤尚未开启");
  // A higher level acts in two ways: its row sets how many places PlaceSummon accepts, and
  // TakenToBattle adds what the stove gives to each beast.
  Growth::Raise(player, player.Kept<SummonStove>().level,
                [](uint32_t level) { return Table<SummonStoveConfig>().Find(level); });
}

// The amount of the bracket for each minute, also of those away from the game.
void CollectFire(Player& player) {
  if (!IsFunctionOpen(player, FuncType::FUNC_TYPE_SUMMON)) return;
  // Read through the const access, as this runs on each tick; the mutable one is used only once
  // there is something to change.
  const int64_t until = std::as_const(player).Kept<SummonStove>().collectedUntil;
  // Signed 64-bit numbers let the difference turn negative when the clock was set back, instead of
  // wrapping around.
  const int64_t minutes = (int64_t{player.Now()} - until) / kMinute;
  if (until != 0 && minutes == 0) return;
  // Moves on by whole minutes only, so the rest counts towards the next one. With a kMinute of 60,
  // 150 after the last mark gives 2 minutes, and 30 remain.
  player.Kept<SummonStove>().collectedUntil =
      until == 0 || minutes < 0 ? player.Now() : static_cast<uint32_t>(until + minutes * kMinute);
  // On the first tick, or when the clock has gone back by a minute or more, the count just starts
  // afresh from now and nothing is granted.
  if (until == 0 || minutes < 0) return;
  // The rating is worked out only when a minute is due. The bracket of the present value applies
  // to all minutes that have gathered, and if there is none, they are used up without a grant.
  const auto* collection = SummonWorth::CollectionFor(static_cast<uint32_t>(RatedSummons(player).FightVal));
  if (collection == nullptr) return;
  player.Grant(collection->CollectMoneyType, collection->CollectMoneyCnt * minutes);
}

// Every owned beast gives to the role, placed or not, and so does each of its forms, worn or not.
// It reads the kept list and not RatedSummons, which itself asks for the role's attributes.
void AddSummonsToRole(const Player& player, Attributes& sum) {
  for (const Summon& summon : player.Kept<Summons>().SummonList) {
    if (const auto* level = Table<SummonLevelConfig>().Get(summon.SummonID, summon.Level)) sum.Add(level->RoleAttrList);
    for (const net::CSSummonAwakeEntry& form : summon.AwakeList) {
      const auto* row = Table<SummonAwakeConfig>().Get(summon.SummonID, form.AwakeType, form.Level);
      if (row != nullptr) sum.Add(row->RoleAttrList);
    }
  }
}

// Nothing ever hits it, and it strikes at its master's pace.
void SendSummonsToBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  using enum ActorAttrDataType;
  net::CSLevelSummonData& called = hero.BaseData.SummonData;
  called.StoveLevel = player.Kept<SummonStove>().level;
  const Attributes master = AttributesOf(player);
  for (const uint32_t summonId : player.Kept<Places>().FightList) {
    const Summon* summon = FindIn(player.Kept<Summons>().SummonList, &Summon::SummonID, summonId);
    // Empty places hold 0 and are left out here, so the list sent to the battle has no gaps and
    // its indexes are not those of the places.
    if (summon == nullptr) continue;
    Attributes attributes = TakenToBattle(*summon, master, called.StoveLevel);
    // This and the next two come on top of TakenToBattle, so the rating shown to the player does
    // not include them.
    attributes.Add(MaxHp, 1);
    attributes.Add(AttackSpeed, master.Value(AttackSpeed));
    attributes.Add(CritAtkMulti, master.Value(CritAtkMulti));
    // The reference is used only within this round, since a later push_back may move the entries.
    auto& beast = called.FightList.push_back({.SummonID = summonId,
                                              .SummonLevel = summon->Level,
                                              .AwakeType = summon->AwakeType,
                                              .AwakeLevel = SummonWorth::AwakeLevelOf(*summon, summon->AwakeType),
                                              .AttrData = BattleAttributesOf(attributes.AsRecord())});
    for (const net::CSSummonSkillEntry& skill : summon->SkillList) {
      beast.SkillList.push_back({skill.SkillType, skill.Level});
    }
  }
}

}  // namespace

void RegisterSummonService(Server& server) {
  Sync<Summons>(server, RatedSummons);
  Sync<Places>(server);
  Sync<net::CSNotifySummonStoveData>(server, StoveMessage);
  Serve<net::CSActivateSummonReq>(server, ActivateSummon);
  Serve<net::CSWearSummonReq>(server, PlaceSummon);
  Serve<net::CSUnWearSummonReq>(server, TakeOutSummon);
  Serve<net::CSSummonUpLvReq>(server, RaiseSummon);
  Serve<net::CSSummonAwakeUpLvReq>(server, RaiseForm);
  Serve<net::CSWearSummonAwakeReq>(server, WearForm);
  Serve<net::CSUnWearSummonAwakeReq>(server, TakeOffForm);
  Serve<net::CSSummonSkillUpLvReq>(server, RaiseSummonSkill);
  Serve<net::CSSummonStoveUpLvReq>(server, RaiseStove);
  OnTick(server, CollectFire);
  OnAttributes(server, AddSummonsToRole);
  OnDemand(server, AddSummonDemand);
  OnBattleData(server, SendSummonsToBattle);
  // Ranks by the same total that the client receives, worked out from the current state and not
  // from a stored score.
  OnRankScore(server, net::CSRankIDCommonList::RANKID_PLAYER_SUMMON,
              [](const Player& player) { return RankScore{RatedSummons(player).FightVal}; });
  OnVeteran(server, [](Player& player) {
    player.Kept<Summons>().SummonList = kVeteranSummons->summons.SummonList;
    // Needs the list from the line above, and gives each beast the skills of its level that the
    // data file does not list.
    for (Summon& summon : player.Kept<Summons>().SummonList) LearnSkills(summon);
    player.Synced<Places>().FightList = kVeteranSummons->places.FightList;
    player.Kept<SummonStove>().level = kVeteranSummons->stoveLevel;
    player.SetBalance(CurrencyType::CURRENCY_LINGHUO, kVeteranSummons->fire);
    player.Grant(kVeteranSummons->goods);
  });
}

}  // namespace StandIn
