// Transformations and their bonds: activating, raising and fielding them, and what they give the role and his battles.
#include "GameProto/Params.h"
#include "GameProto/ResDef/BianShenFuncID.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Forms = net::CSNotifyBianShenData;
using Form = net::CSBianShenEntry;
using Bond = net::CSBianShenBondEntry;

// Keeps a role's transformations and bonds in a single Forms message, which is both the stored
// state and what is pushed to the client. A request finds its entry, checks and changes it in
// place, and then sends that entry alone through TellChanged, while a login sends everything with
// IsTotal set. Stars open skills through OpenSkills, and bonds ask for members and their stars.
// The attributes, the battle data and the demand for goods are all worked out from the same Forms
// whenever they are asked for.
struct VeteranForms {
  Forms forms;
  RewardList goods;
  STORED(VeteranForms, forms, goods)
};
const DataFile<VeteranForms> kVeteranForms("bianshen/veteran");

// The reference leads into the stored list, so what a handler changes through it is kept without
// being written back.
Form& OwnedForm(Player& player, int64_t type) {
  return Growth::Owned(player.Kept<Forms>().BianShenList, &Form::BianShenType, type);
}

// The client hears of what has changed, and keeps the rest.
void TellChanged(Player& player, const Form& form) { player.Push(Forms{.BianShenList = {form}}); }
void TellChanged(Player& player, const Bond& bond) { player.Push(Forms{.BianShenBondList = {bond}}); }

// Each position comes by itself with its star.
void OpenSkills(Form& form) {
  // Adds what the present star allows and takes nothing away, so it can be called again at any
  // time. Callers have to set the star first.
  for (const auto* skill :
       Table<BianShenSkillActivateConfig>().Where(&BianShenSkillActivateConfig::BianShenType, form.BianShenType)) {
    // Reaching the star is enough: a position that needs 3 opens at 3.
    if (skill->NeedBianShenStarLv > form.StarLevel) continue;
    auto& level = FindOrAdd(form.BianShenSkillList, &net::CSBianShenSkillEntry::SkillPos, skill->SkillPos).Level;
    // A new position starts at 1, and one already raised to 5 stays at 5.
    level = std::max(level, 1u);
  }
}

void ActivateForm(Player& player, const net::CSActivateBianShenReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_BIANSHEN), "变身尚未开启");
  const auto& row = Require(Table<BianShenBaseConfig>().Find(request.BianShenType), "没有这个化身");
  Form& form = Growth::Activate(player, player.Kept<Forms>().BianShenList, &Form::BianShenType, request.BianShenType,
                                Price::Goods(row.ActivateItemID, row.ActivateItemCnt));
  // Both start at 1, because a level of 0 stands for a form that the role doesn't have, as in
  // AddFormDemand. OpenSkills reads the star, so it follows.
  form.Level = form.StarLevel = 1;
  OpenSkills(form);
  TellChanged(player, form);
}

void FieldForm(Player& player, const net::CSWearBianShenReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  Growth::Wear(player.Kept<Forms>().BianShenList, form, &Form::IsWear, IntParam(BianShenFuncID::FightBianShenCnt));
  TellChanged(player, form);
}

void RestForm(Player& player, const net::CSUnWearBianShenReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  Require(form.IsWear != 0, "尚未出战");
  form.IsWear = 0;
  TellChanged(player, form);
}

void RaiseForm(Player& player, const net::CSBianShenUpLvReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  Growth::Raise(player, form.Level,
                [&](uint32_t level) { return Table<BianShenLevelConfig>().Find(form.BianShenType, level); });
  TellChanged(player, form);
}

void RaiseStar(Player& player, const net::CSBianShenUpStarLvReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  // Two rows matter here. At star 3, row 4 only has to exist, to show that there is a next star,
  // while the needed level and the cost come from row 3.
  Require(Table<BianShenUpStarLvConfig>().Find(form.BianShenType, form.StarLevel + 1), "已突破至最高阶");
  const auto& star =
      Require(Table<BianShenUpStarLvConfig>().Get(form.BianShenType, form.StarLevel), Refusal::ServerFault);
  Require(form.Level >= star.MinBianShenLv, Format("化身须先达到{0}级", star.MinBianShenLv));
  // The costs in the list are alternatives, of which the client names one. The amount is taken
  // from the table, so an item outside the list is refused.
  const auto& cost =
      Require(FindIn(star.UpStarCostList, &BianShenUpStarCostItemCfg::ItemID, request.UseItemID), "此物不能用于突破");
  player.Pay(Price::Goods(cost.ItemID, cost.ItemCnt));
  ++form.StarLevel;
  OpenSkills(form);
  TellChanged(player, form);
}

// Only a position that is not there yet, although its star is reached. So far none is.
void ActivateSkill(Player& player, const net::CSActivateBianShenSkillReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  Require(!FindIn(form.BianShenSkillList, &net::CSBianShenSkillEntry::SkillPos, request.SkillPos), "已经领悟过了");
  OpenSkills(form);
  // OpenSkills opens whatever the star allows, not just the position asked for, so a second look
  // is needed to tell whether that one is among them.
  Require(FindIn(form.BianShenSkillList, &net::CSBianShenSkillEntry::SkillPos, request.SkillPos), "突破的阶数不足");
  TellChanged(player, form);
}

void RaiseSkill(Player& player, const net::CSBianShenSkillUpLvReq& request) {
  Form& form = OwnedForm(player, request.BianShenType);
  auto& skill = Require(FindIn(form.BianShenSkillList, &net::CSBianShenSkillEntry::SkillPos, request.SkillPos),
                        "尚未领悟这门神通");
  // The skill's rows are found by form, level and position, in that order; two positions of one
  // form can thus have different costs at the same level.
  const auto& next = Growth::Raise(player, skill.Level, [&](uint32_t level) {
    return Table<BianShenSkillLvUpConfig>().Find(form.BianShenType, level, skill.SkillPos);
  });
  Require(form.Level >= next.NeedBianShenLv, Format("化身须先达到{0}级", next.NeedBianShenLv));
  TellChanged(player, form);
}

// The slots of a bond that count, for its activation as well as for its bonus. The span points
// into the given row and is valid only as long as that is.
std::span<const uint32_t> MemberSlots(const BianShenBondBaseConfig& bond) {
  const auto count = static_cast<size_t>(IntParam(BianShenFuncID::ActivateBondNeedBianShenCnt));
  // The smaller number keeps first() within the array: a parameter of 3 takes three of four slots,
  // and one of 9 takes all four.
  return std::span(bond.BianShenType).first(std::min(count, std::size(bond.BianShenType)));
}

void RequireMembers(const Player& player, const BianShenBondBaseConfig& bond, uint32_t star) {
  for (const uint32_t type : MemberSlots(bond)) {
    // An empty slot asks for no member.
    if (type == 0) continue;
    const Form& member =
        Require(FindIn(player.Kept<Forms>().BianShenList, &Form::BianShenType, type), "所需的化身尚未集齐");
    Require(member.StarLevel >= star, "成员突破的阶数不足");
  }
}

void ActivateBond(Player& player, const net::CSBianShenBondActivateReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_BIANSHEN_BOND), "羁绊尚未开启");
  const auto& row = Require(Table<BianShenBondBaseConfig>().Find(request.BondID), "没有这种羁绊");
  auto& bonds = player.Kept<Forms>().BianShenBondList;
  // Has to come before FindOrAdd, which would hand back the existing bond and let its level be set
  // to 1 again.
  Require(!FindIn(bonds, &Bond::BondID, request.BondID), "已经激活过了");
  // A star of 0 asks only that the members are there.
  RequireMembers(player, row, 0);
  Bond& bond = FindOrAdd(bonds, &Bond::BondID, request.BondID);
  bond.Level = 1;
  TellChanged(player, bond);
}

void RaiseBond(Player& player, const net::CSBianShenBondUpLevelReq& request) {
  Bond& bond = Growth::Owned(player.Kept<Forms>().BianShenBondList, &Bond::BondID, request.BondID);
  const auto rowAt = [&](int32_t level) { return Table<BianShenBondLevelConfig>().Find(bond.BondID, level); };
  // The stars that the members need stand in the row of the present level: going from 2 to 3 is
  // checked against row 2.
  const auto& now = Require(rowAt(bond.Level), Refusal::ServerFault);
  RequireMembers(player, Require(Table<BianShenBondBaseConfig>().Get(bond.BondID), Refusal::ServerFault), now.StarLv);
  Growth::Raise(player, bond.Level, rowAt);
  TellChanged(player, bond);
}

void AddFormDemand(const Player& player, Demand& demand) {
  const Forms& forms = player.Kept<Forms>();
  // A form that the role lacks reads as level 0 and star 0, so all of its rows are still ahead.
  const auto formOf = [&](const auto& row) -> const Form& {
    return Growth::UnitOrNone(forms.BianShenList, &Form::BianShenType, row.BianShenType);
  };
  for (const BianShenBaseConfig& row : Table<BianShenBaseConfig>()) {
    // A form already active adds 0 and is not skipped, so its item is named to the demand all the
    // same.
    demand.Add(row.ActivateItemID, formOf(row).Level == 0 ? row.ActivateItemCnt : 0);
  }
  for (const BianShenUpStarLvConfig& star : Table<BianShenUpStarLvConfig>()) {
    // The row of the present star is included, because RaiseStar pays from it: at star 3, rows 3
    // and up are still to be paid. Each of the alternative costs is counted in full.
    const bool isAhead = star.StarLv >= formOf(star).StarLevel;
    for (const BianShenUpStarCostItemCfg& cost : star.UpStarCostList)
      demand.Add(cost.ItemID, isAhead ? cost.ItemCnt : 0);
  }
  Growth::AddDemand(demand, &BianShenLevelConfig::BianShenLevel, [&](const auto& row) { return formOf(row).Level; });
  Growth::AddDemand(demand, &BianShenSkillLvUpConfig::SkillLv, [&](const auto& row) {
    // Two lookups in a row: the form, then its skill. If either is missing, the level is 0 and the
    // skill's whole path counts.
    return Growth::UnitOrNone(formOf(row).BianShenSkillList, &net::CSBianShenSkillEntry::SkillPos, row.SkillPos).Level;
  });
  Growth::AddDemand(demand, &BianShenBondLevelConfig::BondLevel, [&](const auto& row) {
    return Growth::UnitOrNone(forms.BianShenBondList, &Bond::BondID, row.BondID).Level;
  });
}

// What the bonds add to a member's attributes.
float BondBonusOf(const Forms& forms, uint32_t type) {
  float bonus = 0;
  for (const Bond& bond : forms.BianShenBondList) {
    const auto* row = Table<BianShenBondBaseConfig>().Get(bond.BondID);
    const auto* level = Table<BianShenBondLevelConfig>().Get(bond.BondID, bond.Level);
    // A form counts once for a bond, even if it stood in two of its slots. A bond whose rows are
    // missing adds nothing.
    if (row && level && std::ranges::count(MemberSlots(*row), type) > 0) bonus += level->Addition;
  }
  return bonus;
}

void AddFormAttributes(const Player& player, Attributes& attributes) {
  const Forms& forms = player.Kept<Forms>();
  for (const Form& form : forms.BianShenList) {
    // The bonuses are summed before they multiply: bonds of 0.1 and 0.05 give 1.15 times the
    // attributes. They apply to the level's and the star's attributes alike.
    const float times = 1 + BondBonusOf(forms, form.BianShenType);
    // Just the row of the present level is added, and likewise for the star, so a row must hold
    // the total up to there and not the step from the one before.
    const auto* level = Table<BianShenLevelConfig>().Get(form.BianShenType, form.Level);
    const auto* star = Table<BianShenUpStarLvConfig>().Get(form.BianShenType, form.StarLevel);
    if (level) attributes.Add(level->AttrList, times);
    if (star) attributes.Add(star->AttrList, times);
  }
}

// All of them go along, since some skills work without being fielded; those that are can be used once in a chapter.
void AddFormsToBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  const Forms& forms = player.Kept<Forms>();
  for (const Form& form : forms.BianShenList) {
    net::CSBianShenBaseEntry entry{static_cast<int32_t>(form.BianShenType), form.StarLevel};
    for (const net::CSBianShenSkillEntry& skill : form.BianShenSkillList) {
      const auto* row = Table<BianShenSkillLvUpConfig>().Get(form.BianShenType, skill.Level, skill.SkillPos);
      // Leaves out this skill but still sends the form.
      if (row == nullptr) continue;
      for (const uint32_t battleSkill : row->BianShenSkillList) {
        // Zeros fill unused places in the row and are no skills.
        if (battleSkill != 0) entry.BianShenSkillList.push_back(battleSkill);
      }
    }
    hero.BaseData.BianShenList.push_back(entry);
    if (form.IsWear != 0) hero.ActorRunData.BianShenList.push_back({entry.BianShenType, 1, 0});
  }
  for (const Bond& bond : forms.BianShenBondList) hero.BaseData.BianShenBondList.push_back({bond.BondID, bond.Level});
}

}  // namespace

void RegisterBianShenService(Server& server) {
  Serve<net::CSActivateBianShenReq>(server, ActivateForm);
  Serve<net::CSWearBianShenReq>(server, FieldForm);
  Serve<net::CSUnWearBianShenReq>(server, RestForm);
  Serve<net::CSBianShenUpLvReq>(server, RaiseForm);
  Serve<net::CSActivateBianShenSkillReq>(server, ActivateSkill);
  Serve<net::CSBianShenSkillUpLvReq>(server, RaiseSkill);
  Serve<net::CSBianShenUpStarLvReq>(server, RaiseStar);
  Serve<net::CSBianShenBondActivateReq>(server, ActivateBond);
  Serve<net::CSBianShenBondUpLevelReq>(server, RaiseBond);
  OnLoginAndReconnect(server, [](Player& player) {
    // A copy, so that IsTotal is set for this push and doesn't get into the stored state, from
    // which later changes are made.
    Forms all = player.Kept<Forms>();
    all.IsTotal = 1;
    player.Push(all);
  });
  OnAttributes(server, AddFormAttributes);
  OnDemand(server, AddFormDemand);
  OnBattleData(server, AddFormsToBattle);
  OnVeteran(server, [](Player& player) {
    Forms& forms = player.Kept<Forms>();
    forms = kVeteranForms->forms;
    // Adds the positions that the stars from the file allow but its list lacks. Levels given in
    // the file are kept.
    for (Form& form : forms.BianShenList) OpenSkills(form);
    player.Grant(kVeteranForms->goods);
  });
}

}  // namespace StandIn
