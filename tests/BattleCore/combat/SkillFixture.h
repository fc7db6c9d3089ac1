// A battle for tests of skills and bullets. A test first defines its skills; the battle starts when it is first used.
#pragma once

#include <gmock/gmock.h>

#include <deque>
#include <optional>

#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/Format.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {

// The hero stands at the origin. He and his enemies face +z and deal 100 with a plain hit; none of them acts alone.
class SkillFixture : public testing::Test {
 protected:
  // A power of two, so that halves and quarters of a second fall on ticks exactly.
  static constexpr int32_t kTicksPerSecond = 32;

  struct Hit {
    int enemy;  // its index among Enemies()
    int32_t damage;
    FP time;
  };

  // `lists` is the inside of a skill's JSON object. Unless it has animations, an active skill gets one of a second,
  // without aiming.
  SkillBaseConfg& ActiveSkill(uint32_t skillId, std::string_view lists = {});
  SkillBaseConfg& AttachedSkill(uint32_t skillId, std::string_view lists = {});
  // Buffs that last and do nothing, with up to two stacks.
  void Buffs(std::initializer_list<int32_t> buffIds);

  TestBattle& Battle();
  void EndBattle() { m_battle.reset(); }
  BattleContext& Context() { return Battle().Context(); }
  ActorEntity* Hero();
  SkillCaster& Caster() { return *Hero()->Caster; }
  ActorEntity* Enemy(FP x, FP z);
  const std::vector<ActorEntity*>& Enemies() const { return m_enemies; }
  // A long wall across the z axis, whose near face stands there. Before the battle starts.
  void WallAt(FP z);

  void Cast(uint32_t skillId, ActorEntity* target = nullptr) { Caster().PlaySkill(skillId, target); }
  void Kill(ActorEntity* actor) { Battle().Hit(actor, actor->Data->HP()); }
  void Tick(int32_t count = 1) { Battle().Tick(count); }
  void RunUntil(FP time);

  const std::vector<Bullet*>& Bullets();
  uint64_t Draws() { return Context().random.DrawCount(); }
  static int32_t StackOf(const ActorEntity* actor, int32_t buffId);
  // The hits on enemies since the last call; EnemyHits gives only enemy and damage.
  std::vector<Hit> TakeHits() { return std::exchange(m_hits, {}); }
  std::vector<std::pair<int, int32_t>> EnemyHits();
  bool Logged(std::string_view piece) const { return m_log.Has(piece); }
  // The warnings and errors since the battle has started.
  std::vector<std::string> Problems() const;

  TestDriver driver;
  PlainActorSpec heroSpec{.type = ActorEntityType::eGamePlayer, .side = ActorEntitySide::SideAtk};

 private:
  struct HitListener {
    void OnHit(ActorEntity*, DamageInfo& damage, const SkillImpactData&, const SkillImpactSource*);

    SkillFixture* fixture;
    int enemy;
  };

  BattleLog m_log;
  size_t m_logLengthAtStart = 0;
  std::deque<SkillBaseConfg> m_skills;
  std::deque<HitListener> m_hitListeners;
  std::vector<Hit> m_hits;
  ActorEntity* m_hero = nullptr;
  std::vector<ActorEntity*> m_enemies;
  std::optional<TestBattle> m_battle;
};

}  // namespace BattleCore
