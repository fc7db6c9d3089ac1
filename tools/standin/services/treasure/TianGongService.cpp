// TianGong: activating, raising, advancing and fielding its units, the links between them, and what they give the role.
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/MartialArtsMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Units = net::CSNotifyTianGongData;
using Unit = net::CSTianGongEntry;
using net::LianXieState;

// What TianGongLianXieConfig::ActivateType counts.
enum class LinkCondition : uint32_t { AnyUnits = 1, NamedUnits = 2 };

// It keeps the units, and of the links those that are active.
struct VeteranTianGong {
  Units state;
  // Granted on top of what the role has, while state overwrites its units whole.
  RewardList goods;
  STORED(VeteranTianGong, state, goods)
};

const DataFile<VeteranTianGong> kVeteranTianGong("tiangong/veteran");

// Judges by the stars of the units owned; neither their level nor whether one is fielded matters.
// With TianGongStarLv 2 and TianGongNeedCnt 3, units at stars 1, 2, 2 and 4 meet an AnyUnits link,
// since three of them have 2 or more.
bool IsLinkMet(const Player& player, const TianGongLianXieConfig& link) {
  const auto& units = player.Kept<Units>().TianGongList;
  const auto hasStar = [&](const Unit& unit) { return unit.StarLv >= link.TianGongStarLv; };
  if (static_cast<LinkCondition>(link.ActivateType) == LinkCondition::AnyUnits)
    return std::cmp_greater_equal(std::ranges::count_if(units, hasStar), link.TianGongNeedCnt);
  // An ActivateType other than AnyUnits is judged by the named list. An ID of 0 passes without a
  // unit, so only the other places ask for one.
  return std::ranges::all_of(link.TianGongTypeList, [&](uint32_t id) {
    const Unit* unit = FindIn(units, &Unit::TianGongType, id);
    return id == 0 || (unit != nullptr && hasStar(*unit));
  });
}

// Being in the kept list is what makes a link active; the state stored in the entry is not read.
// Nor is the condition tested again, so an active link stays so whatever becomes of the units.
bool IsLinkActive(const Player& player, const TianGongLianXieConfig& link) {
  return FindIn(player.Kept<Units>().LianXieList, &net::CSLianXieEntry::LianXieID, link.LianXieID) != nullptr;
}

// A link raises what the levels of all units give; stars come on top.
void AddTianGongAttributes(const Player& player, Attributes& sum) {
  // Links add to one factor instead of multiplying each other: BaseAttrAdd 0.1 and 0.05 make 1.15.
  // With no active link it stays 1.
  float factor = 1;
  for (const TianGongLianXieConfig& link : Table<TianGongLianXieConfig>()) {
    if (IsLinkActive(player, link)) factor += link.BaseAttrAdd;
  }
  for (const Unit& unit : player.Kept<Units>().TianGongList) {
    if (const auto* level = Table<TianGongBaseLevelConfig>().Get(unit.TianGongType, unit.Level)) {
      sum.Add(level->AttrList, factor);
      sum.Add(static_cast<ActorAttrDataType>(level->SpecialAttrID), level->SpecialAttrValue * factor,
              static_cast<ActorAttrAddType>(level->SpecialAttrType));
    }
    if (const auto* star = Table<TianGongJinJieConfig>().Get(unit.TianGongType, unit.StarLv))
      sum.Add(star->AddAttrList);
  }
}

// Works on a copy, because the client is sent every link with its state while the kept list may
// hold active ones only: IsLinkActive takes presence there for active. FightVal counts these
// attributes alone, not those the role has from elsewhere.
Units TianGongOf(const Player& player) {
  Attributes sum;
  AddTianGongAttributes(player, sum);
  Units message = player.Kept<Units>();
  message.IsTotal = 1;
  message.FightVal = sum.FightValue();
  message.LianXieList.clear();
  for (const TianGongLianXieConfig& link : Table<TianGongLianXieConfig>()) {
    // Active is asked first, so a link already activated is not shown as merely Ready. Ready is
    // the state in which ActivateLink accepts it.
    const LianXieState state = IsLinkActive(player, link) ? LianXieState::Active
                               : IsLinkMet(player, link)  ? LianXieState::Ready
                                                          : LianXieState::Shut;
    message.LianXieList.push_back({link.LianXieID, static_cast<uint8_t>(state)});
  }
  return message;
}

void ActivateUnit(Player& player, const net::CSActivateTianGongReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_TIANGONG), "天工尚未开启");
  const auto& type = Require(Table<TianGongTypeConfig>().Find(request.TianGongType), "没有这件天工");
  // Level 1 also tells AddTianGongDemand that the unit is made, since it takes level 0 for one
  // still to be paid for.
  Growth::Activate(player, player.Kept<Units>().TianGongList, &Unit::TianGongType, type.TianGongID,
                   Price::Goods(type.ActivateItemID, type.ActivateItemCnt))
      .Level = 1;
}

void AdvanceUnit(Player& player, Unit& unit) {
  const Table<TianGongJinJieConfig> stars;
  // The next star's row only proves that there is one; the demands and the price stand in the row
  // of the present star. Going from star 2 to 3 needs row 3 to exist and pays by row 2.
  Require(stars.Find(unit.TianGongType, unit.StarLv + 1) != nullptr, "已臻化境，无可再进");
  const auto& star = Require(stars.Get(unit.TianGongType, unit.StarLv), Refusal::ServerFault);
  Require(unit.Level >= star.OpenLv, Format("天工须达{0}级", star.OpenLv));
  for (const TianGongJueXueData& needed : star.NeedJueXueList) {
    const auto* art = FindIn(player.Synced<net::CSNotifyWuXueData>().WuXueList, &net::CSWuXueEntry::WuXueID, needed.ID);
    const auto& row = Require(Table<WuXueBaseConfig>().Get(needed.ID), Refusal::ServerFault);
    Require(art != nullptr && art->WuXueLevel >= needed.Lv, Format("{0}须达{1}级", row.Name, needed.Lv));
  }
  // Paid after the demands are checked, so an unmet one costs nothing, and before the star rises.
  player.Pay(star);
  ++unit.StarLv;
}

void AddTianGongDemand(const Player& player, Demand& demand) {
  const auto& units = player.Kept<Units>().TianGongList;
  const auto unitOf = [&](uint32_t id) -> const Unit& { return Growth::UnitOrNone(units, &Unit::TianGongType, id); };
  for (const TianGongTypeConfig& type : Table<TianGongTypeConfig>()) {
    // A unit already made adds 0, as its goods are needed only once.
    demand.Add(type.ActivateItemID, unitOf(type.TianGongID).Level == 0 ? type.ActivateItemCnt : 0);
  }
  // One table holds the levels of all units, so each row is compared with the level of its own
  // unit.
  Growth::AddDemand(demand, &TianGongBaseLevelConfig::TianGongLevel,
                    [&](const auto& row) { return unitOf(row.TianGongType).Level; });
  Growth::AddDemand(demand, &TianGongJinJieConfig::StarLv,
                    [&](const auto& row) { return unitOf(row.TianGongID).StarLv; });
}

void ActivateLink(Player& player, const net::CSLianXieActivateReq& request) {
  const auto& link = Require(Table<TianGongLianXieConfig>().Find(request.LianXieID), "没有这种连携");
  // Keeps the list to one entry a link. Activation has conditions but no price, so no payment
  // follows.
  Require(!IsLinkActive(player, link), "连携已经激活");
  Require(IsLinkMet(player, link), Format("激活条件：{0}", link.CondDesc));
  player.Kept<Units>().LianXieList.push_back({link.LianXieID, static_cast<uint8_t>(LianXieState::Active)});
}

template <class Request>
void ServeOnUnit(Server& server, const std::function<void(Player&, Unit&)>& change) {
  // The handler runs after this function has returned, hence its own copy of change. That function
  // gets the kept unit itself, so what it writes stays.
  Serve<Request>(server, [change](Player& player, const Request& request) {
    auto& units = player.Kept<Units>().TianGongList;
    change(player, Require(FindIn(units, &Unit::TianGongType, request.TianGongType), "这件天工尚未造出"));
  });
}

// The unit that fights lends the skill of its star, and whatever its stars have unlocked; links help always.
void TakeTianGongIntoBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  const auto learn = [&hero](uint32_t skillId) {
    if (skillId != 0) hero.ActorRunData.FiveElemActiveSkillList.push_back(skillId);
  };
  for (const TianGongLianXieConfig& link : Table<TianGongLianXieConfig>()) {
    if (IsLinkActive(player, link)) learn(link.FuShenSkillID);
  }
  const Unit* fighting = FindIn(player.Kept<Units>().TianGongList, &Unit::IsWear, 1);
  if (fighting == nullptr) return;
  hero.BaseData.TianGongData.CurTianGongData.TianGongID = fighting->TianGongType;
  for (const auto* star :
       Table<TianGongJinJieConfig>().Where(&TianGongJinJieConfig::TianGongID, fighting->TianGongType)) {
    // At star 3 the rows of stars 0 to 3 count: each that has IsShowEffect gives its
    // FuShenSkillID, but only row 3 gives its JiejiSkillID. Star 0 gives no JiejiSkillID even when
    // it is the present one.
    if (star->StarLv > fighting->StarLv) continue;
    if (star->IsShowEffect != 0) learn(star->FuShenSkillID);
    if (star->StarLv != 0 && star->StarLv == fighting->StarLv) learn(star->JiejiSkillID);
  }
}

}  // namespace

void RegisterTianGongService(Server& server) {
  Sync<Units>(server, TianGongOf);
  Serve<net::CSActivateTianGongReq>(server, ActivateUnit);
  ServeOnUnit<net::CSWearTianGongReq>(
      server, [](Player& player, Unit& unit) { Growth::Wear(player.Kept<Units>().TianGongList, unit, &Unit::IsWear); });
  ServeOnUnit<net::CSUnWearTianGongReq>(server, [](Player&, Unit& unit) {
    Require(unit.IsWear != 0, "这件天工没有出战");
    unit.IsWear = 0;
  });
  ServeOnUnit<net::CSTianGongUpLvReq>(server, [](Player& player, Unit& unit) {
    // The lookup is bound to this unit's type, so Raise is shown only the level rows of that one.
    Growth::Raise(player, unit.Level,
                  [&](uint32_t level) { return Table<TianGongBaseLevelConfig>().Find(unit.TianGongType, level); });
  });
  ServeOnUnit<net::CSTianGongUpStarLvReq>(server, AdvanceUnit);
  Serve<net::CSLianXieActivateReq>(server, ActivateLink);
  OnAttributes(server, AddTianGongAttributes);
  OnDemand(server, AddTianGongDemand);
  OnBattleData(server, TakeTianGongIntoBattle);
  OnVeteran(server, [](Player& player) {
    player.Kept<Units>() = kVeteranTianGong->state;
    player.Grant(kVeteranTianGong->goods);
  });
}

}  // namespace StandIn
