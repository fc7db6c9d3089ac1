// A running battle for a test or a benchmark, with plain actors and a level logic that has no rules.
//
//   TestDriver driver;
//   TestBattle battle;
//   ActorEntity* hero = battle.Spawn({.side = ActorEntitySide::SideAtk, .attack = 50});
//   battle.Tick(30);
#pragma once

#include <functional>
#include <memory>

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/input/BattleInput.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {

// An actor that needs no table row: it moves, casts and takes hits, and has no AI.
struct PlainActorSpec {
  ActorEntityType type = ActorEntityType::eMonster;
  ActorEntitySide side = ActorEntitySide::SideDef;
  TSVector position{};
  TSVector forward = TSVector::forward;
  int32_t maxHp = 1000;
  int32_t hpBars = 1;
  int32_t maxMp = 100;  // it starts with none
  FP attack = 100;
  FP moveSpeed = 3;
  FP radius = FP::Half;
  bool isBoss = false;
  std::optional<PlayerCreateParam> player{};
  // Runs when the attributes above stand in Data->m_baseData, and may change them and ConfigData.
  std::function<void(ActorEntity&)> setUp{};
};

class PlainLevelLogic : public BattleLevelLogic {
 public:
  explicit PlainLevelLogic(BattleContext& context);

  // A straight line, unless the test gives another way.
  void FindPath(const TSVector& startPos, const TSVector& endPos, std::vector<TSVector>& movePath) override;

  std::function<void(const TSVector& start, const TSVector& end, std::vector<TSVector>& path)> findPath;
  std::function<void()> onUpdate;

 private:
  void OnUpdate() override;
};

struct TestBattleOptions {
  int32_t fps = 30;
  int32_t seed = 1;
  FP monsterWeakHpRatio = 0;
  StartLevelParam start{.LevelType = LevelLogicType::NormalLevelType};
  // The game's own logic for the level's type instead of PlainLevelLogic.
  bool gameRules = false;
  // Both must outlive the battle.
  BattleInput* input = nullptr;
  BattleStep* step = nullptr;
  // Runs before the battle is built: the place to register visuals and kinds.
  std::function<void(BattleContext&)> prepare{};
};

class TestBattle {
 public:
  explicit TestBattle(const TestBattleOptions& options = {});
  ~TestBattle();

  BattleContext& Context() const { return *m_context; }
  Battle& Core() const { return *m_context->battle; }
  ActorEntityMgr& Actors() const { return *m_context->actorMgr; }
  PlainLevelLogic& Logic() const { return dynamic_cast<PlainLevelLogic&>(*m_context->logic); }
  BattleStep& Step() const { return *Core().Step(); }

  // The game's own kinds come from Actors().CreateActorEntity.
  ActorEntity* Spawn(const PlainActorSpec& spec = {});
  void Tick(int32_t count = 1);
  // Sends a bullet's hit of so much damage, and gives back what has become of it.
  DamageInfo Hit(ActorEntity* target, int32_t damage, ActorEntity* caster = nullptr);

 private:
  std::unique_ptr<BattleInput> m_input;
  BattleStep m_step;
  std::unique_ptr<BattleContext> m_context;
};

}  // namespace BattleCore
