/*
 * Builds the battle lazily around data that a test collects first: the first call that needs the
 * battle writes the skills to the tables, spawns the hero and marks the length of the log. Later
 * calls get the same battle until it is ended. Hits go from an enemy's SkillImpacted event through
 * its own listener into one list, which the test takes out in portions. Skills, walls and heroSpec
 * must therefore be set before anything that reaches Battle().
 */
#include "BattleCore/combat/SkillFixture.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/combat/bullets/BulletMgr.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "GameProto/BattleCore/BuffConfig.h"
#include "QorProtoBase/Text.h"

namespace BattleCore {

SkillBaseConfg& SkillFixture::ActiveSkill(uint32_t skillId, std::string_view lists) {
  // When a key is repeated, the last one counts.
  driver.PutSkillDisp(skillId, Format(R"({{"m_allElemAnimation": [{{"m_needAimToTargetDir": false,
                                           "m_animatorTime": {{"m_durTime": 1}}}}]{0}{1}}})",
                                      lists.empty() ? "" : ",", lists));
  // A deque keeps earlier references valid while it grows at the end, so a test may hold several
  // skills and change them until the battle starts. The table then gets a copy.
  SkillBaseConfg& skill = m_skills.emplace_back();
  skill.SkillID = skill.SkillDispID = skillId;
  skill.AttrDamageData[0].AttrType = 1;
  skill.AttrDamageData[0].Param1 = 1;
  return skill;
}

SkillBaseConfg& SkillFixture::AttachedSkill(uint32_t skillId, std::string_view lists) {
  SkillBaseConfg& skill = ActiveSkill(skillId, lists);
  skill.SkillType = 1;
  return skill;
}

void SkillFixture::Buffs(std::initializer_list<int32_t> buffIds) {
  constexpr uint8_t kAddsAStack = 3;
  std::vector<BuffConfig> buffs;
  std::vector<BuffAttrConfig> levels;
  for (const int32_t buffId : buffIds) {
    BuffConfig& buff = buffs.emplace_back();
    buff.BuffID = buffId;
    buff.TimeType = static_cast<uint8_t>(BuffTimeType::BUFF_TIME_INFINIT);
    buff.ReplaceType = kAddsAStack;
    for (const int32_t stack : {1, 2}) {
      levels.emplace_back().BuffID = buffId;
      levels.back().StackNum = stack;
    }
  }
  driver.tables.Put(buffs);
  driver.tables.Put(levels);
}

TestBattle& SkillFixture::Battle() {
  if (!m_battle) {
    if (!m_skills.empty()) driver.tables.Put(std::vector(m_skills.begin(), m_skills.end()));
    m_battle.emplace(TestBattleOptions{.fps = kTicksPerSecond, .prepare = RecordVisuals});
    m_hero = m_battle->Spawn(heroSpec);
    // What was logged before this mark, the hero's spawning included, is left out of Problems().
    m_logLengthAtStart = m_log.Text().size();
  }
  return *m_battle;
}

ActorEntity* SkillFixture::Hero() {
  Battle();
  return m_hero;
}

ActorEntity* SkillFixture::Enemy(FP x, FP z) {
  ActorEntity* enemy = Battle().Spawn({.position = {x, 0, z}, .maxHp = 1'000'000});
  // The index is read before the enemy is appended, so the first one gets 0. The event keeps the
  // listener's address, which the deque does not move.
  HitListener& listener = m_hitListeners.emplace_back(HitListener{this, static_cast<int>(m_enemies.size())});
  enemy->Event.AddEventListener<ActorEntityEventType::SkillImpacted, &HitListener::OnHit>(&listener);
  return m_enemies.emplace_back(enemy);
}

void SkillFixture::HitListener::OnHit(ActorEntity*, DamageInfo& damage, const SkillImpactData&,
                                      const SkillImpactSource*) {
  fixture->m_hits.push_back({enemy, damage.damage, fixture->Context().time});
}

// The box is centred 1 behind the face and is 2 deep: a wall at 5 reaches from z = 5 to 7.
void SkillFixture::WallAt(FP z) { driver.AddBox({0, z + 1}, {60, 2}); }

void SkillFixture::RunUntil(FP time) {
  while (Context().time < time) Tick();
}

const std::vector<Bullet*>& SkillFixture::Bullets() { return Context().bulletMgr->Bullets(); }

int32_t SkillFixture::StackOf(const ActorEntity* actor, int32_t buffId) {
  const BufferItem* buff = actor->BuffMgr->FindBuff(buffId);
  return buff ? buff->BuffStackNum : 0;
}

std::vector<std::pair<int, int32_t>> SkillFixture::EnemyHits() {
  std::vector<std::pair<int, int32_t>> hits;
  for (const Hit& hit : TakeHits()) hits.emplace_back(hit.enemy, hit.damage);
  return hits;
}

// A message of several lines counts once for each line that is neither empty nor begins with INFO.
std::vector<std::string> SkillFixture::Problems() const {
  std::vector<std::string> lines = Split(m_log.Text().substr(m_logLengthAtStart), '\n');
  std::erase_if(lines, [](const std::string& line) { return line.empty() || line.starts_with("INFO"); });
  return lines;
}

}  // namespace BattleCore
