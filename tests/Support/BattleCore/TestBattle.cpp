/*
 * Starts a battle around a fresh context and lets plain actors be put into it. The constructor
 * registers the level logic without rules, lets the options prepare the context and starts the
 * level; Spawn registers a plain actor kind for the length of one creation. Both kinds are
 * constructed from the context alone, so StartedType and PlainActorSpec hand them their settings
 * through context.Shared and have to be filled before the creation.
 */
#include "Support/BattleCore/TestBattle.h"

#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"

namespace BattleCore {
namespace {

struct StartedType {
  LevelLogicType type = LevelLogicType::BaseType;
};

// Serves when the options bring no input, since StartLevel is given an object and not a pointer.
class NoInput final : public BattleInput {
  void CollectInput(uint32_t) override {}
};

class PlainActor final : public ActorEntity {
 public:
  // Copies the shared spec, because the next Spawn overwrites it while this actor may live on.
  explicit PlainActor(BattleContext& context) : ActorEntity(context), m_spec(context.Shared<PlainActorSpec>()) {}

  ActorEntityType ActorType() const override { return m_spec.type; }
  bool IsBoss() const override { return m_spec.isBoss; }
  HpReport* LastHpReport() override { return m_spec.isBoss ? &m_hpReport : nullptr; }

  EntityTypeDefine GetTypeId() const override {
    return m_spec.type == ActorEntityType::eGamePlayer ? EntityTypeDefine::EntityHero : EntityTypeDefine::EntityMonster;
  }

 private:
  bool OnInitActorAttr() override {
    ActorAttrValues& base = Data->m_baseData;
    base.MaxHP = m_spec.maxHp;
    base.MaxHpCount = m_spec.hpBars;
    base.MaxMP = m_spec.maxMp;
    base.Damage = m_spec.attack;
    base.MoveSpeed = m_spec.moveSpeed;
    base.MagicPoisonRatio = base.MagicThunderRatio = base.MagicFireRatio = base.MagicIceRatio = 1;
    ConfigData.SetCapusRadius(m_spec.radius);
    ConfigData.m_capusHeight = 2;
    m_hpReport = {m_spec.maxHp, m_spec.hpBars};
    if (m_spec.setUp) m_spec.setUp(*this);
    return true;
  }

  bool OnEnterMap() override {
    // ScriptedCrowd uses MoveCmpt right after Spawn, so it has to be set by the time the creation
    // returns.
    MoveCmpt = AddCmpt<ActorMoveCmpt>();
    AddSkillCaster();
    AddCmpt<SkillEntityImpactCmpt>();
    return true;
  }

  const PlainActorSpec m_spec;
  HpReport m_hpReport;
};

}  // namespace

PlainLevelLogic::PlainLevelLogic(BattleContext& context)
    : BattleLevelLogic(context, context.Shared<StartedType>().type) {}

void PlainLevelLogic::FindPath(const TSVector& startPos, const TSVector& endPos, std::vector<TSVector>& movePath) {
  if (findPath) return findPath(startPos, endPos, movePath);
  movePath.push_back(endPos);
}

void PlainLevelLogic::OnUpdate() {
  if (onUpdate) onUpdate();
}

TestBattle::TestBattle(const TestBattleOptions& options)
    : m_input(std::make_unique<NoInput>()),
      m_context(BattleCoreMgr::CreateContext(options.fps, options.seed, options.monsterWeakHpRatio.RawValue())) {
  m_context->Shared<StartedType>().type = options.start.LevelType;
  // With gameRules the game's logic stays registered, and Logic() throws std::bad_cast if that is
  // no PlainLevelLogic.
  if (!options.gameRules) m_context->kinds.RegisterLevelLogic<PlainLevelLogic>(options.start.LevelType);
  if (options.prepare) options.prepare(*m_context);
  BattleCoreMgr::CreateBattle(*m_context)
      ->StartLevel(options.start, options.input ? *options.input : *m_input, options.step ? *options.step : m_step);
}

// Runs while m_context, m_step and m_input still exist; members are destroyed after this body.
TestBattle::~TestBattle() { BattleCoreMgr::DestroyBattle(Core()); }

ActorEntity* TestBattle::Spawn(const PlainActorSpec& spec) {
  ActorEntityCreateData createData;
  createData.m_actorType = spec.type;
  createData.m_side = spec.side;
  createData.m_playerParam = spec.player;
  createData.SetBornPos(spec.position, spec.forward);

  // The plain kind takes the place of the game's for this one creation. Unless the copy is put
  // back, later calls of CreateActorEntity for this type would build plain actors from the spec
  // left over here.
  const BattleKinds gameKinds = m_context->kinds;
  m_context->Shared<PlainActorSpec>() = spec;
  m_context->kinds.RegisterActor<PlainActor>(spec.type);
  ActorEntity* actor = Actors().CreateActorEntity(createData);
  m_context->kinds = gameKinds;
  return actor;
}

void TestBattle::Tick(int32_t count) {
  for (int32_t i = 0; i < count; ++i) Step().StepNext();
}

DamageInfo TestBattle::Hit(ActorEntity* target, int32_t damage, ActorEntity* caster) {
  DamageInfo hit{.damage = damage, .sourceType = DamageSourceType::SourceBullet};
  ActorEntityEventHelper::SendSkillImpacted(target, caster, hit, SkillImpactData{}, nullptr);
  return hit;
}

}  // namespace BattleCore
