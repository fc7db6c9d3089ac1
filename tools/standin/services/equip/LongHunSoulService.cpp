// The dragon soul itself: its level, its skills and the slots that take them into battle, and its tasks.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "standin/rules/Growth.h"
#include "standin/rules/TaskList.h"
#include "standin/services/equip/LongHun.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace LongHun {
namespace {

using namespace ResDef;
using Skills = net::CSNotifyLongHunSkillData;
using SkillSlots = net::CSNotifyLongHunEquipSkillData;

// Raises the dragon soul and its skills for a price, puts learnt skills into battle slots, and
// pays out task rewards. The soul's level lies in the kept Soul record; skill levels and slots lie
// in the very messages that are synced to the client. RaiseSoul tells a deed for each level won,
// and the deed handler in ServeSoul passes it to the task list under this key, which TasksOf and
// ClaimTask read as well. SkillLevelOf links the skill functions: raising, equipping and battle
// data ask it alike.
constexpr const char* kTaskListKey = "longHun";

// A run of levels stops before a breakthrough, which the player makes by itself.
void RaiseSoul(Player& player, const net::CSUpLongHunLevelReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_LONGHUN), "龙魂尚未开启");
  const Table<LongHunLvUpConfig> rows;
  // A reference, so both lambdas below see the new level after each step of the loop.
  uint32_t& level = player.Kept<Soul>().level;
  // The comparison is strict: with a MinPlayerLv of 29 the role must have reached level 30, which
  // is why the refusal below names MinPlayerLv + 1.
  const auto hasRoleLevel = [&] { return player.Base().Level > rows.Find(level)->MinPlayerLv; };
  // Asked after a step, when level is already the new one. Rows with equal TuPoLv belong to one
  // run; a next row with another value ends it.
  const auto mayGoOn = [&] {
    const LongHunLvUpConfig* next = rows.Find(level + 1);
    return next && next->TuPoLv == rows.Find(level)->TuPoLv && hasRoleLevel() &&
           player.CanPay(Price::Of(*rows.Find(level)));
  };
  // Must come before hasRoleLevel, which uses the current row without a check. The row after it
  // must exist too, or there is no level to rise to.
  Require(rows.Find(level) && rows.Find(level + 1), "龙魂已达最高等级");
  Require(hasRoleLevel(), NeedsRoleLevel(rows.Find(level)->MinPlayerLv + 1));
  int steps = request.IsAuto ? 10 : 1;
  // The first step skips mayGoOn, and so it may cross a breakthrough. If levels 8 and 9 have
  // TuPoLv 0 and level 10 has 1, an automatic request at 8 stops at 9; the next one goes from 9 to
  // 10 and on from there.
  do {
    // The price stands in the row of the level that is left, not of the one that is reached.
    player.Pay(*rows.Find(level++));
    player.Did({kRaisedSoul});
  } while (--steps > 0 && mayGoOn());
}

// A skill without an entry has level 0, which stands for not learnt yet. RaiseSkill finds the
// price of the first level in the row for 0, and EquipSkill refuses a 0.
int32_t SkillLevelOf(const Player& player, int32_t skillId) {
  const auto* skill = FindIn(player.Synced<Skills>().SkillList, &net::CSLongHunSkillEntry::SkillID, skillId);
  return skill != nullptr ? skill->Level : 0;
}

void RaiseSkill(Player& player, const net::CSUpLongHunSkillReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_LONGHUN_SKILL), "龙魂技能尚未开启");
  const int32_t level = SkillLevelOf(player, request.SkillID);
  const auto& row = Require(Table<LongHunSkillConfig>().Find(request.SkillID, level), "没有这个龙魂技");
  // The row of the present level holds the price, but the next row must exist as well, or the
  // player would pay for a level without data.
  Require(Table<LongHunSkillConfig>().Find(request.SkillID, level + 1), "已达最高等级");
  player.Pay(row);
  ++FindOrAdd(player.Synced<Skills>().SkillList, &net::CSLongHunSkillEntry::SkillID, request.SkillID).Level;
}

// A skill that is in another slot changes places with this slot's.
void EquipSkill(Player& player, const net::CSEquipLongHunSkillReq& request) {
  const int slotCount = IntParam(FuncIdDef::LongHunSkillEquipMaxCount);
  Require(request.SkillIndex >= 0 && request.SkillIndex < slotCount, "没有这个技能位");
  Require(SkillLevelOf(player, request.SkillID) > 0, "请先选择一个已激活的龙魂技");
  auto& slots = player.Synced<SkillSlots>().SkillList;
  // The list may still be shorter than the number of slots. It must grow before the reference
  // below is taken, since growing can move its elements; new slots hold 0, which means empty.
  slots.resize(static_cast<size_t>(slotCount));
  int32_t& slot = slots[static_cast<size_t>(request.SkillIndex)];
  // With slots {5, 7, 0} and skill 7 for slot 0, this makes {5, 5, 0} and the next line {7, 5, 0}.
  // A skill that is in no slot matches nothing here and simply pushes out the old one.
  std::ranges::replace(slots, request.SkillID, int32_t{slot});
  slot = request.SkillID;
}

void TakeSkillsIntoBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  for (const int32_t skillId : player.Synced<SkillSlots>().SkillList) {
    // Empty slots are left out, so a place in the battle list does not tell the slot. The level is
    // looked up now, so a skill raised after it was equipped fights at its new level.
    if (skillId != 0)
      hero.BaseData.LongHunSkillList.push_back({skillId, static_cast<uint32_t>(SkillLevelOf(player, skillId))});
  }
}

// A row's Behavior.Type counts in this list from 1.
std::vector<Task> SoulTasks() {
  // The order is part of the data's meaning: type 1 is a won stage, 2 a raised soul, 3 a gained
  // piece. A new kind also has to be let through by the deed handler in ServeSoul.
  constexpr std::string_view kDeeds[] = {Deed::kWonStage, kRaisedSoul, kGainedPiece};
  std::vector<Task> tasks;
  for (const LongHunTaskConfig& row : Table<LongHunTaskConfig>()) {
    // A type outside the list would index past its end. Such a row yields no task, so it is
    // neither shown nor claimable.
    if (row.Behavior.Type < 1 || row.Behavior.Type > std::ssize(kDeeds)) continue;
    tasks.push_back({.id = row.TaskID,
                     .deed = std::string(kDeeds[row.Behavior.Type - 1]),
                     .goal = row.MaxProgress,
                     .countsWholeLife = true});
  }
  return tasks;
}

net::CSNotifyLongHunTaskData TasksOf(const Player& player) {
  net::CSNotifyLongHunTaskData message{.IsAll = 1};
  for (const Task& task : SoulTasks()) {
    const TaskProgress progress = player.Kept<TaskList>(kTaskListKey).ProgressOf(player, task);
    message.TaskList.push_back({static_cast<uint32_t>(task.id), static_cast<int32_t>(progress.count),
                                static_cast<int32_t>(task.goal), progress.completeTime, progress.isClaimed});
  }
  return message;
}

net::CSDrawnLongHunTaskAwardRes ClaimTask(Player& player, const net::CSDrawnLongHunTaskAwardReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_LONGHUN_TASK), "龙魂试炼尚未开启");
  // Kept in a local because the task found in it is used by reference until Claim is done.
  const std::vector<Task> tasks = SoulTasks();
  player.Kept<TaskList>(kTaskListKey).Claim(player, Require(FindIn(tasks, &Task::id, request.TaskID), "没有这项试炼"));
  // The row is there, since the task that was just claimed was built from it.
  return {.BootyAwardList = player.GrantBooty(Table<LongHunTaskConfig>().Find(request.TaskID)->BootyID)};
}

void ServeSoul(Server& server) {
  Sync<net::CSNotifyLongHunData>(server, [](const Player& player) {
    return net::CSNotifyLongHunData{LevelOf(player), AttributesOfLevel(player).FightValue()};
  });
  Serve<net::CSUpLongHunLevelReq>(server, RaiseSoul);
  OnDemand(server, [](const Player& player, Demand& demand) {
    Growth::AddDemand(demand, &LongHunLvUpConfig::LongHunLv, [&](const auto&) { return player.Kept<Soul>().level; });
  });
  OnAttributes(server, [](const Player& player, Attributes& sum) { sum.Add(AttributesOfLevel(player)); });

  Sync<Skills>(server, {.IsAll = 1});
  Sync<SkillSlots>(server);
  Serve<net::CSUpLongHunSkillReq>(server, RaiseSkill);
  Serve<net::CSEquipLongHunSkillReq>(server, EquipSkill);
  OnBattleData(server, TakeSkillsIntoBattle);

  Sync<net::CSNotifyLongHunTaskData>(server, TasksOf);
  Serve<net::CSDrawnLongHunTaskAwardReq>(server, ClaimTask);
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Keeps other deeds from building the task list for nothing. These are the same three kinds as
    // in SoulTasks.
    if (deed.kind != Deed::kWonStage && deed.kind != kRaisedSoul && deed.kind != kGainedPiece) return;
    player.Kept<TaskList>(kTaskListKey).Note(player, SoulTasks(), deed);
  });
}

}  // namespace
}  // namespace LongHun

void RegisterLongHunSoulService(Server& server) { LongHun::ServeSoul(server); }

}  // namespace StandIn
