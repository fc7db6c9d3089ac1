#include "Support/BattleCore/Skirmish.h"

#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "GameProto/BattleCore/AITaskConfig.h"

namespace BattleCore {
namespace {

using PathFinding::Cell;

constexpr int32_t kColumns = 22;
constexpr int32_t kRows = 34;
constexpr uint32_t kChaser = 1;
constexpr uint32_t kThrower = 2;
constexpr int kTicksOfAWhim = 45;

bool HoldsBox(Cell cell) { return cell.x % 6 == 3 && cell.y % 6 == 3; }

TSVector2 CenterOf(Cell cell) { return {cell.x + FP::Half, (cell.y + FP::Half) * MoveUtil::ActorPosScale}; }

}  // namespace

Skirmish::Skirmish(Cast cast) : m_grid(kColumns, kRows, HoldsBox) {
  PutTables();
  BuildWalls();
  m_battle.emplace();
  m_battle->Logic().findPath = [this](auto& start, auto& end, auto& way) { FindWay(start, end, way); };

  PlayerCreateParam role = NewHero();
  role.HP = role.m_baseAttrData.MaxHP = 1'000'000'000;
  role.m_baseAttrData.CritAtkRatio = role.m_baseAttrData.DodgeRatio = FP::EN1;
  m_hero = SpawnHero(*m_battle, role, AnyFreePlace());
  for (int i = 0; i < cast.chasers + cast.throwers; ++i) {
    SpawnMonster(*m_battle, i < cast.chasers ? kChaser : kThrower, AnyFreePlace());
  }
}

void Skirmish::Tick() {
  if (m_tick % kTicksOfAWhim == 0) {
    const bool runs = m_tick / kTicksOfAWhim % 2 == 0;
    ActorEntityEventHelper::SendCtrlMove(m_hero, runs, ToGround(AnyFreePlace() - m_hero->Position()).normalized());
  }
  ++m_tick;
  m_battle->Tick();
}

void Skirmish::PutTables() {
  m_driver.tables.PutJson<MonsterCfg>(R"([
      {"MonsterID": 1, "ModelID": 2, "Hp": 1000000000, "HpCount": 1, "Atk": 20, "MoveSpeed": 2, "AITaskID": 10,
       "NeedFlock": 1, "CanColliderDamage": 1, "ColliderDamage": {"AttrType": 1, "Param1": 1}},
      {"MonsterID": 2, "ModelID": 2, "Hp": 1000000000, "HpCount": 1, "Atk": 20, "MoveSpeed": 2, "AITaskID": 20,
       "NeedFlock": 1, "Skills": [2001]}])");
  m_driver.tables.PutJson<AITaskConfig>(R"([
      {"ID": 1, "Type": 11},
      {"ID": 10, "Type": 101, "Param": [1], "SubAIList": [11, 12]},
      {"ID": 11, "Type": 12},
      {"ID": 12, "Type": 4, "Param": [0.5, 2]},
      {"ID": 20, "Type": 101, "Param": [1], "SubAIList": [11, 21]},
      {"ID": 21, "Type": 102, "Param": [1, 5], "SubAIList": [22, 23]},
      {"ID": 22, "Type": 4, "Param": [4, 1]},
      {"ID": 23, "Type": 2, "Param": [1]}])");
}

void Skirmish::BuildWalls() {
  for (int32_t y = 0; y <= kRows + 1; ++y) {
    for (int32_t x = 0; x <= kColumns + 1; ++x) {
      const bool isBorder = x == 0 || y == 0 || x > kColumns || y > kRows;
      if (!isBorder && !HoldsBox({x, y})) continue;
      m_driver.AddBox(CenterOf({x, y}), {1, MoveUtil::ActorPosScale},
                      isBorder ? "Collider_Boundary" : "Collider_Scene_Box");
    }
  }
}

void Skirmish::FindWay(const TSVector& start, const TSVector& end, std::vector<TSVector>& way) {
  const auto onGrid = [](const TSVector& point) { return TSVector2(point.x, point.z / MoveUtil::ActorPosScale); };
  for (const Cell cell : m_grid.FindingPath(onGrid(start), onGrid(end))) way.push_back(FromGround(CenterOf(cell)));
}

TSVector Skirmish::AnyFreePlace() {
  const int32_t x = m_script.Next(1, kColumns);
  const int32_t y = m_script.Next(1, kRows);
  return FromGround(CenterOf({HoldsBox({x, y}) ? x + 1 : x, y}));
}

}  // namespace BattleCore
