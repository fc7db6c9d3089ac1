/*
 * Copies skill elements for merging by copying the whole record and then setting chosen fields
 * back to their defaults. Elements that hold impact or bullet data copy those parts through the
 * helpers here, so the same losses apply wherever such data is nested. A field added to a record
 * is therefore copied faithfully unless it is named in a Forget call.
 */
#include "BattleCore/combat/display/SkillDispClone.h"

namespace BattleCore {

namespace {

// Resets the listed members to what a freshly built Record holds. The defaults come from the
// member initializers, so changing one there also changes what the copies get.
template <class Record, class... Fields>
void Forget(Record& record, Fields Record::*... fields) {
  const Record defaults;
  ((record.*fields = defaults.*fields), ...);
}

// Used for bullets, light chains and shoot points alike. The damage index falls back too, so a
// copy doesn't keep the damage definition that its source chose.
SkillImpactData Clone(const SkillImpactData& source) {
  SkillImpactData copy = source;
  Forget(copy, &SkillImpactData::m_impcatMinInteravl, &SkillImpactData::m_backOffInterval,
         &SkillImpactData::m_damageIndex);
  return copy;
}

SkillBulletData Clone(const SkillBulletData& source) {
  SkillBulletData copy = source;
  Forget(copy, &SkillBulletData::m_bulletType, &SkillBulletData::m_rayBulletSourcePosMoveType,
         &SkillBulletData::m_bulletEffect2, &SkillBulletData::m_bulletEffect3, &SkillBulletData::m_bulletEffect4);
  // Copies always have lists of equal length, which the source needn't have.
  AlignDirectionLists(copy.m_fireGroup);
  return copy;
}

}  // namespace

// resize also cuts. With three directions, the ratios {0.5} become {0.5, 1, 1}; with one
// direction, {0.5, 2} becomes {0.5}.
void AlignDirectionLists(SkillBulletGroup& group) {
  const size_t count = group.m_fixedDir.size();
  group.m_fixDirDamageRatio.resize(count, FP(1));
  group.m_fixDirFiveEleDamageRatio.resize(count, FP(1));
  group.m_fixDirParallelBulletNum.resize(count, 0);
}

SkillElemAnimation Clone(const SkillElemAnimation& source) {
  SkillElemAnimation copy = source;
  Forget(copy, &SkillElemAnimation::m_needAimToTargetDir, &SkillElemAnimation::m_prepareAnim);
  return copy;
}

SkillElemBullet Clone(const SkillElemBullet& source) {
  SkillElemBullet copy = source;
  // The plain copy above has kept every field, so both nested parts must be replaced for their
  // resets to happen.
  copy.m_bulletData = Clone(source.m_bulletData);
  copy.m_impactData = Clone(source.m_impactData);
  return copy;
}

SkillElemLightChain Clone(const SkillElemLightChain& source) {
  SkillElemLightChain copy = source;
  Forget(copy.m_chainData.m_position, &SkillLightChainPosition::m_moveType);
  copy.m_impactData = Clone(source.m_impactData);
  return copy;
}

SkillElemLineEffect Clone(const SkillElemLineEffect& source) {
  SkillElemLineEffect copy = source;
  Forget(copy, &SkillElemLineEffect::m_effectInfo, &SkillElemLineEffect::m_rotateDegree);
  return copy;
}

SkillElemRuleEvent Clone(const SkillElemRuleEvent& source) {
  SkillElemRuleEvent copy = source;
  Forget(copy.m_selfTriggerEvent, &SkillRuleEventSelfTrigger::m_delayStartTime, &SkillRuleEventSelfTrigger::m_coolTime);
  return copy;
}

SkillElemShootPoint Clone(const SkillElemShootPoint& source) {
  SkillElemShootPoint copy = source;
  Forget(copy, &SkillElemShootPoint::m_shareFireInterval, &SkillElemShootPoint::m_disableImpact);
  copy.m_impactData = Clone(source.m_impactData);
  return copy;
}

SkillElemSound Clone(const SkillElemSound& source) {
  SkillElemSound copy = source;
  Forget(copy.m_audioConfig, &SkillElemSoundConfig::m_posType);
  return copy;
}

SkillElemTranslate Clone(const SkillElemTranslate& source) {
  SkillElemTranslate copy = source;
  Forget(copy.m_transParam, &SkillTranslateParam::m_maxDis);
  return copy;
}

SkillElemBuff Clone(const SkillElemBuff& source) { return source; }

SkillElemClear Clone(const SkillElemClear& source) { return source; }

SkillElemEffect Clone(const SkillElemEffect& source) { return source; }

SkillElemRotate Clone(const SkillElemRotate& source) { return source; }

SkillElemShakeCamera Clone(const SkillElemShakeCamera& source) { return source; }

SkillElemSummonNpc Clone(const SkillElemSummonNpc& source) { return source; }

}  // namespace BattleCore
