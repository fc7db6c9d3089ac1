/*
 * Drives a battle of plain actors with a repeatable script. Prepare gives the driver the walls,
 * pillars and poison buff, which have to be there before a crowd's battle starts. The constructor
 * hooks RunScript and a grid path finder into the level logic and fills the places. The script
 * draws from the battle's own random stream, so a changed order of draws changes the rest of the
 * run, which Hash is there to show.
 */
#include "Support/BattleCore/ScriptedCrowd.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "GameProto/BattleCore/BuffRows.h"

namespace BattleCore {
namespace {

using PathFinding::Cell;

constexpr size_t kActorCount = 50;
constexpr int32_t kYardSize = 24;  // in cells, each one unit wide and centred on its own numbers
constexpr int32_t kPoisonBuffId = 1;
constexpr uint32_t kTicksBetweenBlows = 20;
constexpr FP kReach = 2;

// Pillars stand at x 5, 10, 15, 20 and y 4, 8 and so on to 24. The colliders, the path grid and
// the free spots share this rule and so agree.
bool IsPillar(Cell cell) { return cell.x % 5 == 0 && cell.y % 4 == 0; }

}  // namespace

void ScriptedCrowd::Prepare(TestDriver& driver) {
  // Cells 1 to 24 reach from 0.5 to 24.5, so walls one unit thick at 0 and 25 touch them. Centred
  // on 12.5 and 26 long, they also close the corners.
  const FP middle = FP(kYardSize + 1) / 2;
  for (const int32_t edge : {0, kYardSize + 1}) {
    driver.AddBox({edge, middle}, {1, kYardSize + 2});
    driver.AddBox({middle, edge}, {kYardSize + 2, 1});
  }
  for (int32_t x = 1; x <= kYardSize; ++x) {
    for (int32_t y = 1; y <= kYardSize; ++y) {
      if (IsPillar({x, y})) driver.AddBox({x, y}, {1, 1}, "Collider_Scene_Box");
    }
  }

  driver.tables.PutJson<BuffConfig>(R"([{"BuffID": 1}])");
  driver.tables.PutJson<BuffAttrConfig>(R"([{"BuffID": 1, "StackNum": 1, "DurTime": 2,
      "DotDamageData": {"AttrType": 14, "Param1": 0.1}, "DotTickConfig": {"TickTime": 0.5},
      "AttrData": [{"DataType": 18, "AddType": 2, "Value": -0.3}]}])");
}

ScriptedCrowd::ScriptedCrowd(Script script, int32_t seed)
    : m_script(script), m_battle({.seed = seed}), m_grid(kYardSize, kYardSize, IsPillar) {
  m_blow.AttrType = 1;
  m_blow.Param1 = 1;
  m_impact.m_ImpactType = SkillImpactType::HIT_BACKOFF;
  m_impact.m_backOffDist = 1;

  m_battle.Logic().onUpdate = [this] { RunScript(); };
  // Cells are centred on their own numbers, so a cell's x and y serve as the world's x and z
  // without conversion.
  m_battle.Logic().findPath = [this](const TSVector& start, const TSVector& end, std::vector<TSVector>& path) {
    for (const Cell cell : m_grid.FindingPath(ToGround(start), ToGround(end))) path.emplace_back(cell.x, 0, cell.y);
  };
  for (size_t place = 0; place < kActorCount; ++place) m_actors.push_back(SpawnAt(place));
}

ActorEntity* ScriptedCrowd::SpawnAt(size_t place) {
  const bool attacks = place % 2 == 0;
  const auto setUp = [](ActorEntity& actor) {
    ActorAttrValues& attr = actor.Data->m_baseData;
    attr.CritAtkRatio = attr.DodgeRatio = attr.BlockDamageRatio = 2 * FP::EN1;
    attr.CritAtkMulti = attr.BlockDamage = FP::Half;
    actor.ConfigData.m_diedDestroyTime = 1;
  };
  ActorEntity* actor = m_battle.Spawn({.side = attacks ? ActorEntitySide::SideAtk : ActorEntitySide::SideDef,
                                       .position = RandomFreeSpot(),
                                       .setUp = setUp});
  actor->MoveCmpt->SetCanBlockOther(true);
  actor->MoveCmpt->SetCanPushOtherEnemy(attacks);
  actor->MoveCmpt->SetNeedFlockWithSelfSide(!attacks);
  return actor;
}

TSVector ScriptedCrowd::RandomFreeSpot() {
  TSRandom& random = m_battle.Context().random;
  Cell cell;
  do {
    cell.x = random.Next(1, kYardSize + 1);
    cell.y = random.Next(1, kYardSize + 1);
  } while (IsPillar(cell));
  return {cell.x, 0, cell.y};
}

void ScriptedCrowd::RunScript() {
  const uint32_t tick = m_battle.Core().CurrFrameId();
  for (size_t place = 0; place < m_actors.size(); ++place) {
    // A place is refilled once its actor is gone, on the same side as before; one that has died
    // but still exists is skipped below until then.
    if (!alive(m_actors[place])) m_actors[place] = SpawnAt(place);
    ActorEntity* actor = m_actors[place];
    if (actor->IsDied()) continue;
    if (actor->CurrState() == ActorStateID::Idle) ActorEntityEventHelper::SendCtrlMoveToPos(actor, RandomFreeSpot(), 0);
    // The place shifts the turn, which spreads the blows: at tick 40 the places 0, 20 and 40
    // strike, at tick 41 the places 19 and 39.
    if (m_script == Script::WalkAndFight && (tick + place) % kTicksBetweenBlows == 0) Strike(actor);
  }
}

void ScriptedCrowd::Strike(ActorEntity* actor) {
  ActorEntity* enemy =
      m_battle.Actors().FindNearActor(actor->Position(), ActorEntityHelper::GetEnemySide(actor), kReach, nullptr);
  if (!enemy) return;

  DamageInfo hit{.impactDir = enemy->Position() - actor->Position()};
  // The damage has to be worked out first, because the impact event carries hit on and the poison
  // depends on its isCrit.
  m_battle.Context().damageHelper->CalWeaponDamage({.sourceActor = actor, .targetActor = enemy}, hit, 1, m_blow, 1);
  ActorEntityEventHelper::SendSkillImpacted(enemy, actor, hit, m_impact, nullptr);
  if (hit.isCrit) enemy->BuffMgr->AddBuff(kPoisonBuffId, actor);
}

uint64_t ScriptedCrowd::Hash() const {
  constexpr uint64_t kPrime = 0x100000001B3;
  uint64_t hash = m_battle.Context().random.DrawCount();
  for (const ActorEntity* actor : m_battle.Actors().GetAllActors()) {
    const TSVector& position = actor->Position();
    for (const FP value : {FP(actor->ActorID), position.x, position.z, actor->Forward().x, FP(actor->Data->HP())}) {
      // Multiplying after each exclusive or makes the result depend on the order of actors and
      // values; the unsigned product wraps on overflow by definition.
      hash = (hash ^ static_cast<uint64_t>(value.RawValue())) * kPrime;
    }
  }
  return hash;
}

}  // namespace BattleCore
