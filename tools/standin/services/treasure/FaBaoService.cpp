// Magic treasures: activating, raising and wearing them, their skills, and what they and their spirits give the role.
#include "GameProto/ResDef/BuffAttrConfig.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSPublicRoleData.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/rules/FaBaoSpirits.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/treasure/Treasures.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Treasures::Treasure;
using Skill = net::CSFaBaoSkillEntry;

// The level here is the skill's own, not the treasure's. Null when the table has no such row.
const FaBaoSkillLvUpConfig* SkillRowOf(const Treasure& treasure, const Skill& skill) {
  return Table<FaBaoSkillLvUpConfig>().Get(treasure.FaBaoType, skill.Level, skill.SkillPos);
}

// Goes in two steps: the skill's type, level and position give a row, and that row names the
// library entry. A raised skill may therefore point to another entry altogether.
const RandomSkillLibraryConfig* LibraryRowOf(const Treasure& treasure, const Skill& skill) {
  const auto* row = SkillRowOf(treasure, skill);
  return row != nullptr ? Table<RandomSkillLibraryConfig>().Get(row->SkillLibraryID) : nullptr;
}

// Takes only the skills that work as a buff. Those that attach a battle skill are left to
// TakeTreasuresIntoBattle.
void AddSkillAttributes(const Treasure& treasure, Attributes& sum) {
  for (const Skill& skill : treasure.FaBaoSkillList) {
    const auto* row = LibraryRowOf(treasure, skill);
    if (row == nullptr || row->Type != RandomSkillType::BuffIDType) continue;
    // The buff's level is fixed at 1, as the skill's level has already had its say in choosing the
    // library entry.
    if (const auto* buff = Table<BuffAttrConfig>().Get(row->BuffID, 1)) sum.Add(buff->AttrData);
  }
}

void AddSpiritAttributes(const Treasure& treasure, Attributes& sum) {
  for (const net::CSFaBaoSpiritEntry& spirit : treasure.FaBaoSpiritList) {
    sum.Add(FaBaoSpirits::AttributesOf(spirit, spirit.Level));
    // Both lists hold ids of the same table, so one loop serves them.
    for (const auto* list : {&spirit.EchoAttrList, &spirit.ExclusiveAttrList}) {
      for (const int32_t attrId : *list) {
        const auto* bonus = Table<FaBaoSpiritAttrConfig>().Get(attrId);
        // A bonus of type 0 works in every treasure, another only in its own type. One made for
        // type 3 adds nothing while its spirit sits in type 5, yet stays on the spirit and counts
        // once it moves to type 3.
        if (bonus && (bonus->FaBaoType == 0 || bonus->FaBaoType == treasure.FaBaoType)) sum.Add(bonus->AttrList);
      }
    }
  }
}

// Only skills want it worn.
void AddTreasureAttributes(const Player& player, Attributes& sum) {
  for (const Treasure& treasure : Treasures::Of(player)) {
    // A level without a row adds nothing itself, but the spirits and skills below still count.
    if (const auto* level = Table<FaBaoLevelConfig>().Get(treasure.FaBaoType, treasure.Level)) sum.Add(level->AttrList);
    AddSpiritAttributes(treasure, sum);
    if (treasure.IsWear != 0) AddSkillAttributes(treasure, sum);
  }
}

// Gives types only, in the order of the kept list. Battle data and show data both take it from
// here, so they agree on what is worn.
List<uint32_t> WornTreasures(const Player& player) {
  List<uint32_t> worn;
  for (const Treasure& treasure : Treasures::Of(player)) {
    if (treasure.IsWear != 0) worn.push_back(treasure.FaBaoType);
  }
  return worn;
}

void TakeTreasuresIntoBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  hero.BaseData.WearFaBaoList = WornTreasures(player);
  for (const Treasure& treasure : Treasures::Of(player)) {
    if (treasure.IsWear == 0) continue;
    for (const Skill& skill : treasure.FaBaoSkillList) {
      const auto* row = LibraryRowOf(treasure, skill);
      // Buff skills are passed over here because their effect is already in the attributes. What
      // goes into battle is the id of the library entry, not the skill's position.
      if (row && row->Type == RandomSkillType::AttachSkillIDType)
        hero.ActorRunData.FiveElemActiveSkillList.push_back(row->ID);
    }
  }
}

void ActivateTreasure(Player& player, const net::CSActivateFaBaoReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_FA_BAO), "法宝尚未开启");
  const auto& row = Require(Table<FaBaoBaseConfig>().Find(request.FaBaoType), "没有这件法宝");
  auto& treasures = player.Kept<Treasures::All>().FaBaoList;
  // The new entry gets its level at once, through the reference that Activate returns. The sort
  // below moves entries about, and afterwards the reference could show another treasure.
  Growth::Activate(player, treasures, &Treasure::FaBaoType, row.FaBaoType,
                   Price::Goods(row.ActivateItemID, row.ActivateItemCnt))
      .Level = 1;
  // As the client's window sorts them, so that they hang on the same side everywhere.
  std::ranges::sort(treasures, std::greater(), &Treasure::FaBaoType);
  // Looked up again by type, since the sort may have moved it.
  Treasures::Tell(player, *FindIn(treasures, &Treasure::FaBaoType, row.FaBaoType));
}

// Works on a copy, so that the mark of a complete list goes into the message and not into what is
// kept. Tell sends a single treasure without that mark.
void TellAllTreasures(Player& player) {
  Treasures::All all = player.Kept<Treasures::All>();
  all.IsTotal = 1;
  player.Push(all);
}

// Serves a request about a treasure that the role has, and tells the client what has become of it.
template <class Request, class Change>
void ServeOnTreasure(Server& server, Change change) {
  Serve<Request>(server, [change](Player& player, const Request& request) {
    // The reference has to last until Tell, so a change passed in here may alter the treasure but
    // must not add, remove or sort entries of the list that holds it.
    Treasure& treasure = Treasures::Owned(player, request.FaBaoType);
    change(player, treasure, request);
    Treasures::Tell(player, treasure);
  });
}

// Needs the whole list and not just this treasure, because the limit applies to all that are worn
// together.
void WearTreasure(Player& player, Treasure& treasure, const net::CSWearFaBaoReq&) {
  Growth::Wear(player.Kept<Treasures::All>().FaBaoList, treasure, &Treasure::IsWear,
               static_cast<int>(Treasures::Params().FightFaBaoCnt));
}

// Its level and spirits go on giving attributes; only its skills fall silent.
void TakeOffTreasure(Player&, Treasure& treasure, const net::CSUnWearFaBaoReq&) {
  Require(treasure.IsWear != 0, "这件法宝没有佩戴");
  treasure.IsWear = 0;
}

void RaiseTreasure(Player& player, Treasure& treasure, const net::CSFaBaoUpLvReq&) {
  // The lambda fixes the treasure's type and leaves the level as the one key for Growth::Raise to
  // supply.
  Growth::Raise(player, treasure.Level,
                [&](uint32_t level) { return Table<FaBaoLevelConfig>().Find(treasure.FaBaoType, level); });
}

void LearnTreasureSkill(Player& player, Treasure& treasure, const net::CSActivateFaBaoSkillReq& request) {
  const auto& step =
      Require(Table<FaBaoSkillActivateConfig>().Find(treasure.FaBaoType, request.SkillPos), "没有这门神通");
  Require(!FindIn(treasure.FaBaoSkillList, &Skill::SkillPos, request.SkillPos), "已经领悟过了");
  Require(treasure.Level >= step.NeedFaBaoLv, Format("法宝须先达到{0}级", step.NeedFaBaoLv));
  // Paid only after every check has passed, so a refusal costs nothing.
  player.Pay(step);
  // A learned skill starts at level 1, which lets AddTreasureDemand read level 0 as not learned.
  treasure.FaBaoSkillList.push_back({step.SkillPos, 1});
}

void RaiseTreasureSkill(Player& player, Treasure& treasure, const net::CSFaBaoSkillUpLvReq& request) {
  // The position is enough to find a skill, as LearnTreasureSkill admits one per position in a
  // treasure.
  Skill& skill = Require(FindIn(treasure.FaBaoSkillList, &Skill::SkillPos, request.SkillPos), "尚未领悟这门神通");
  const auto& next = Growth::Raise(player, skill.Level, [&](uint32_t level) {
    return Table<FaBaoSkillLvUpConfig>().Find(treasure.FaBaoType, level, skill.SkillPos);
  });
  Require(treasure.Level >= next.NeedFaBaoLv, Format("法宝须先达到{0}级", next.NeedFaBaoLv));
}

void AddTreasureDemand(const Player& player, Demand& demand) {
  const auto& treasures = Treasures::Of(player);
  const auto treasureOf = [&](const auto& row) -> const Treasure& {
    return Growth::UnitOrNone(treasures, &Treasure::FaBaoType, row.FaBaoType);
  };
  // Takes rows of two tables, the one for learning and the one for raising, since both carry a
  // treasure type and a skill position. It goes through treasureOf, so it also answers for a
  // treasure that the role lacks.
  const auto skillLevel = [&](const auto& row) {
    return Growth::UnitOrNone(treasureOf(row).FaBaoSkillList, &Skill::SkillPos, row.SkillPos).Level;
  };
  Growth::AddDemand(demand, &FaBaoLevelConfig::FaBaoLevel, [&](const auto& row) { return treasureOf(row).Level; });
  Growth::AddDemand(demand, &FaBaoSkillLvUpConfig::SkillLv, skillLevel);
  for (const FaBaoSkillActivateConfig& step : Table<FaBaoSkillActivateConfig>()) {
    // A step that needs 20 of an item asks for 20 while the skill is unlearned, and for 0
    // afterwards.
    demand.Add(step.NeedItemID, skillLevel(step) == 0 ? step.NeedItemCnt : 0);
  }
}

// A second treasure of a kind that the role has already.
RewardList ConvertTreasure(Player& player, const GoodsUse& use) {
  // Called for its refusal alone: the result is dropped. The first parameter is the treasure's
  // type, the second the reward to roll.
  Treasures::Owned(player, use.goods.Func.ArrFuncParam[0]);
  // Rolled once and then multiplied, so using three at a time gives three times the same roll, not
  // three different ones.
  return player.Grant(
      Rewards::Times(Rewards::Roll(use.goods.Func.ArrFuncParam[1], player.Base().Level, player.Luck()), use.count));
}

// The first one or two, as far as his own level brings them.
void GiveTreasuresOfOwnLevel(Player& player) {
  const int level = player.Base().Level;
  for (const FaBaoBaseConfig& row : Table<FaBaoBaseConfig>()) {
    // Luck is asked only about treasures that his level has opened.
    if (std::cmp_less(level, row.OpenLevel) || !player.Luck().Chance(6000)) continue;
    auto& treasures = player.Kept<Treasures::All>().FaBaoList;
    // Taken before the new one goes in. With two places, the treasures added at sizes 0 and 1 are
    // worn, and the third is only owned.
    const bool hasPlace = treasures.size() < Treasures::Params().FightFaBaoCnt;
    // The treasure's level grows by one for every two of the role's and stays within 1 and 20.
    // Level 9 gives 0, raised to 1; level 30 gives 21 / 2 = 10; from level 49 on it is 20.
    treasures.push_back({.FaBaoType = row.FaBaoType,
                         .IsWear = static_cast<uint8_t>(hasPlace),
                         .Level = static_cast<uint32_t>(std::clamp((level - 9) / 2, 1, 20))});
  }
}

}  // namespace

namespace Treasures {

const FaBaoParamConfig& Params() { return Table<FaBaoParamConfig>().Only(); }

// Hands out the kept treasure itself, not a copy, so changes made through it last.
Treasure& Owned(Player& player, int64_t type) {
  return Growth::Owned(player.Kept<All>().FaBaoList, &Treasure::FaBaoType, type);
}

void Tell(Player& player, const Treasure& treasure) { player.Push(All{.FaBaoList = {treasure}}); }

}  // namespace Treasures

void RegisterFaBaoService(Server& server) {
  // Not through ServeOnTreasure, which looks for a treasure that the role has, while this one is
  // yet to be gained.
  Serve<net::CSActivateFaBaoReq>(server, ActivateTreasure);
  ServeOnTreasure<net::CSWearFaBaoReq>(server, WearTreasure);
  ServeOnTreasure<net::CSUnWearFaBaoReq>(server, TakeOffTreasure);
  ServeOnTreasure<net::CSFaBaoUpLvReq>(server, RaiseTreasure);
  ServeOnTreasure<net::CSActivateFaBaoSkillReq>(server, LearnTreasureSkill);
  ServeOnTreasure<net::CSFaBaoSkillUpLvReq>(server, RaiseTreasureSkill);
  OnLoginAndReconnect(server, TellAllTreasures);
  OnUse(server, GoodsFuncType::GOODS_FUNCTYPE_FABAO, ConvertTreasure);
  OnAttributes(server, AddTreasureAttributes);
  OnDemand(server, AddTreasureDemand);
  OnBattleData(server, TakeTreasuresIntoBattle);
  // Public data carries the treasures whole, worn or not, while show data below gets only the
  // types of the worn ones.
  OnPublicData(server, [](const Player& player, net::CSPublicRoleData& role) {
    role.FaBaoData.FaBaoList = Treasures::Of(player);
  });
  OnShowData(server,
             [](const Player& player, net::CSRoleBaseShowData& role) { role.WearFaBaoList = WornTreasures(player); });
  OnComputerRole(server, GiveTreasuresOfOwnLevel);
}

}  // namespace StandIn
