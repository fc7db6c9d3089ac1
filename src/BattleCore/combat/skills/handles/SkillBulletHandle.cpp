/*
 * Fires the first volley on start and lets its result choose the sequence. If directions are left
 * over, a loop fires them one step at a time; otherwise a loop repeats whole volleys if the
 * element asks for them. Fire builds the parameters afresh on every step, so bullets leave from
 * where the source stands then, and m_rangeRatio carries over between steps.
 */
#include "BattleCore/combat/skills/handles/SkillBulletHandle.h"

#include "BattleCore/combat/bullets/BulletVolley.h"
#include "BattleCore/combat/bullets/RayBullet.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/EntityDummyPoint.h"

namespace BattleCore {

void SkillBulletHandle::OnStart() {
  const SkillBulletData& data = m_elemData.m_bulletData;
  if (Fire(0) > 0) {
    m_sequenceTimer.StartLoop(Context(), "Bullet", data.m_seqTimeBulletInterval, [this] { FireNextDirection(); });
  } else if (data.m_seqTimeBulletNum > 0) {
    m_sequenceTimer.StartLoop(Context(), "Bullet", data.m_seqTimeBulletInterval, [this] { FireNextVolley(); });
  }
}

void SkillBulletHandle::OnStop() {
  m_sequenceTimer.Stop();
  // A ray that has run out may be somebody else's by now. It is ended all the same, as on the server.
  for (RayBullet* ray : m_boundRays) ray->MarkWaitFree();
}

void SkillBulletHandle::FireNextDirection() {
  // The step count is also the index of the first direction to fire: 0 on start, then 1, 2 and so
  // on until none remain.
  if (Fire(++m_sequenceSteps) < 1) m_sequenceTimer.Stop();
}

void SkillBulletHandle::FireNextVolley() {
  Fire(0);
  // Counts the timed volleys only: a number of 3 gives the one from OnStart plus three more.
  if (++m_sequenceSteps >= m_elemData.m_bulletData.m_seqTimeBulletNum) m_sequenceTimer.Stop();
}

int32_t SkillBulletHandle::Fire(int32_t firstDirection) {
  const ActorEntity* source = SourceActor();
  // Returning 0 ends a sequence of directions, while a sequence of volleys goes on counting.
  if (!alive(source)) return 0;

  const SkillBulletData& data = m_elemData.m_bulletData;
  const CreatFlyBulletParam param{
      .elemData = &m_elemData,
      .initPos = source->DmPoint->GetDummyPosition(data.m_position.m_shootPoint, data.m_position.m_posOffset),
      .initForward = source->Forward(),
      .destPos = m_play.destPos,
      .target = ActorEntityHelper::IsDied(m_play.targetActor) ? nullptr : m_play.targetActor,
      .rangeRatio = m_rangeRatio};
  // Changed after the parameters are built, so with a ratio of 0.5 the steps use 1, 0.5 and 0.25.
  m_rangeRatio *= data.m_seqDistanceRatio;
  return FireVolley(BulletBase(), param, firstDirection, &m_boundRays);
}

const ActorEntity* SkillBulletHandle::SourceActor() const {
  const SkillElemPositionType type = m_elemData.m_bulletData.m_position.m_type;
  if (type == SkillElemPositionType::FromCaster) return &Caster();
  return type == SkillElemPositionType::FromTarget ? m_play.targetActor : nullptr;
}

}  // namespace BattleCore
