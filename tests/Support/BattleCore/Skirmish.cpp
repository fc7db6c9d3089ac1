/*
 * Runs an endless fight on a walled field of 22 by 34 cells. The constructor fills the driver's
 * tables, builds the walls and only then starts the battle, which gets both from the driver; after
 * that it hooks in the path finder and spawns the hero and the cast. Tick steers the hero and
 * moves the battle one step on. Places come from m_script, a random source apart from the battle's
 * own, so equal casts get the same places in the same order.
 */
#include "Support/BattleCore/Skirmish.h"

#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "GameProto/BattleCore/FuncParamConfig.h"
#include "GameProto/BattleCore/ModelConfig.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "GameProto/BattleCore/WeaponConfig.h"

namespace BattleCore {
namespace {

using PathFinding::Cell;

constexpr int32_t kColumns = 22;
constexpr int32_t kRows = 34;
// These three numbers are the MonsterID values of the rows in PutTables and have to change
// together with them.
constexpr uint32_t kChaser = 1;
constexpr uint32_t kThrower = 2;
constexpr uint32_t kBoss = 3;
constexpr int kTicksOfAWhim = 45;

// Boxes stand at x 3, 9, 15, 21 and y 3, 9 and so on to 33, so no two are neighbours and there is
// room between them.
bool HoldsBox(Cell cell) { return cell.x % 6 == 3 && cell.y % 6 == 3; }

// Cell 3, 3 spans 3 to 4 in x, so its centre is 3.5. The other axis is also stretched by
// ActorPosScale, which FindWay has to undo before it asks the grid.
TSVector2 CenterOf(Cell cell) { return {cell.x + FP::Half, (cell.y + FP::Half) * MoveUtil::ActorPosScale}; }

}  // namespace

Skirmish::Skirmish(Cast cast) : m_grid(kColumns, kRows, HoldsBox) {
  PutTables();
  BuildWalls();
  // An optional lets the battle be built this late. The driver is declared before it and is
  // therefore destroyed after it.
  m_battle.emplace();
  m_battle->Logic().findPath = [this](auto& start, auto& end, auto& way) { FindWay(start, end, way); };

  PlayerCreateParam role = NewHero();
  role.HP = role.m_baseAttrData.MaxHP = 1'000'000'000;
  role.m_baseAttrData.CritAtkRatio = role.m_baseAttrData.DodgeRatio = FP::EN1;
  m_hero = SpawnHero(*m_battle, role, AnyFreePlace());
  const auto spawn = [this](int count, uint32_t kind) {
    for (int i = 0; i < count; ++i) SpawnMonster(*m_battle, kind, AnyFreePlace());
  };
  spawn(cast.chasers, kChaser);
  spawn(cast.throwers, kThrower);
  spawn(cast.bosses, kBoss);
}

void Skirmish::Tick() {
  if (m_tick % kTicksOfAWhim == 0) {
    // He runs during ticks 0 to 44, stands from 45 to 89 and runs again from 90. The place below
    // is drawn even when he is to stand, so both cases use up the same number of draws.
    const bool runs = m_tick / kTicksOfAWhim % 2 == 0;
    ActorEntityEventHelper::SendCtrlMove(m_hero, runs, ToGround(AnyFreePlace() - m_hero->Position()).normalized());
  }
  ++m_tick;
  m_battle->Tick();
}

// Its own, so that the stored digest of its fight does not follow the sample content.
void Skirmish::PutTables() {
  m_driver.tables.PutJson<FuncParamConfig>(R"([
      {"FuncID": "MaleDefaultBodyID", "FuncVal": 1}, {"FuncID": "PlayerAIID", "FuncVal": 1},
      {"FuncID": "RecordMaxDamage", "FuncVal": 2000000000}, {"FuncID": "DamageMiniCheckRate", "FuncVal": 0.1},
      {"FuncID": "FlockStatusDistScale", "FuncVal": 1}, {"FuncID": "FlockSlowScale", "FuncVal": 0.5},
      {"FuncID": "PlayerPushMonsterSpeedScale", "FuncVal": 0.5}, {"FuncID": "FlockSlowDurTime", "FuncVal": 0.5},
      {"FuncID": "MonsterPushPlayerSpeedScale", "FuncVal": 0.3}, {"FuncID": "CheckWallDist", "FuncVal": 0.1},
      {"FuncID": "HeroCheckTargetInterval", "FuncVal": 0.5}, {"FuncID": "PlayerMinImpactDurTime", "FuncVal": 0.5},
      {"FuncID": "CheckMonsterColliderDurTime", "FuncVal": 0.1}, {"FuncID": "BulletMaxFlyHeight", "FuncVal": 6}])");
  m_driver.tables.PutJson<ModelConfig>(R"([
      {"ModelID": 1, "BaseMoveSpeed": 3, "CapsuleRadius": 0.5, "CapsuleHeight": 2, "WalkRadius": 0.3,
       "MoveRotSpeed": 360, "ShootRotSpeed": 360},
      {"ModelID": 2, "BaseMoveSpeed": 2, "CapsuleRadius": 0.5, "CapsuleHeight": 2, "WalkRadius": 0.3,
       "MoveRotSpeed": 360, "ShootRotSpeed": 360}])");
  m_driver.tables.PutJson<WeaponConfig>(R"([
      {"WeaponType": "WeaponJian", "AttackSkillID": 1001, "AttackSpeed": 0.5}])");
  m_driver.tables.PutJson<SkillBaseConfg>(R"([
      {"SkillID": 1001, "SkillDispID": 1001, "AttrDamageData": [{"AttrType": 1, "Param1": 1}]},
      {"SkillID": 2001, "SkillDispID": 2001, "DisableMove": 1, "AttrDamageData": [{"AttrType": 1, "Param1": 0.7}]}])");
  m_driver.PutSkillDisp(1001, R"({
      "m_allElemAnimation": [{"m_animatorId": 1, "m_animatorTime": {"m_durTime": 0.5}}],
      "m_allElemBullet": [{"m_triggleStart": {"m_eventType": "TimeEvent", "m_eventTime": 0.2},
        "m_bulletData": {"m_shootRange": 15}, "m_impactData": {"m_shootId": 1}}]})");
  m_driver.PutSkillDisp(2001, R"({
      "m_allElemAnimation": [{"m_animatorId": 1, "m_animatorTime": {"m_durTime": 1.2}}],
      "m_allElemBullet": [{"m_triggleStart": {"m_eventType": "TimeEvent", "m_eventTime": 0.5},
        "m_triggleStop": {"m_eventType": "AnimStopEvent"}, "m_impactData": {"m_shootId": 1},
        "m_bulletData": {"m_seqTimeBulletNum": 2, "m_seqTimeBulletInterval": 0.2, "m_initMoveSpeed": 6,
          "m_fireGroup": {"m_degreeRandomDeltaMin": -3, "m_degreeRandomDeltaMax": 3}, "m_shootRange": 14}}]})");
  // Rows point at each other by number: monster 2 takes model 2, task 20 and skill 2001, which has
  // both a base row and a display above.
  m_driver.tables.PutJson<MonsterCfg>(R"([
      {"MonsterID": 1, "ModelID": 2, "Hp": 1000000000, "HpCount": 1, "Atk": 20, "MoveSpeed": 2, "AITaskID": 10,
       "NeedFlock": 1, "CanColliderDamage": 1, "ColliderDamage": {"AttrType": 1, "Param1": 1}},
      {"MonsterID": 2, "ModelID": 2, "Hp": 1000000000, "HpCount": 1, "Atk": 20, "MoveSpeed": 2, "AITaskID": 20,
       "NeedFlock": 1, "Skills": [2001]},
      {"MonsterID": 3, "ModelID": 2, "Hp": 120, "HpCount": 1000000, "Atk": 20, "MoveSpeed": 2, "AITaskID": 10,
       "IsBoss": 1}])");
  // SubAIList names other rows by ID, and lists may nest: 20 leads to 11 and 21, and 21 leads to
  // 22 and 23.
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
      // The border is the ring just outside the grid, x 0 and 23 and y 0 and 35. Each box added
      // below fills exactly one cell.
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
  // One step in x leaves a box cell and always ends on a free one inside the field: 21 becomes 22,
  // the last column.
  return FromGround(CenterOf({HoldsBox({x, y}) ? x + 1 : x, y}));
}

}  // namespace BattleCore
