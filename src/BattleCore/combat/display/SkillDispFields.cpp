/*
 * Lists, for each record of a skill's display data, the members that can be authored. A reader is
 * passed down from the whole skill to its lists, elements and nested records, with one overload
 * for each record type. Elements first read the fields they share and then their own. Where a type
 * allows a value that the battle can't use, a check follows the read. The authored name is the
 * member's exact spelling, so renaming a member changes the format and existing texts no longer
 * match it.
 */
#include "BattleCore/combat/display/SkillDispFields.h"

#include <algorithm>

#include "BattleCore/combat/display/SkillDispData.h"

// Pairs a field of `record` with its own name, so that the authored name can't differ from the one in the code.
#define FIELD(name) NamedField(#name, record.name)

namespace BattleCore {

void ReadFields(RecordReader& reader, SkillTriggleParam& record) {
  reader.Read(FIELD(m_eventType), FIELD(m_eventTime));
}

// The names here include several conditions side by side, and all of them are read whatever
// m_eventType says.
void ReadFields(RecordReader& reader, SkillRepeatTriggleParam& record) {
  reader.Read(FIELD(m_eventType), FIELD(m_shootId), FIELD(m_triggerSelfId), FIELD(m_translateId),
              FIELD(m_isMissTriggle), FIELD(m_isDeadTriggle), FIELD(m_buffStateIdTrigger), FIELD(m_maskWall),
              FIELD(m_maskGround), FIELD(m_maskItem), FIELD(m_startBattleDelayTime), FIELD(m_startBattleDurTime),
              FIELD(m_addHpTriggle), FIELD(m_hittedMissTriggle), FIELD(m_useSkillTrigger), FIELD(m_shieldGGCD));
}

// The part that every timed element shares. It has a name of its own for a reason: as a ReadFields
// overload, it would also accept, through the base class, an element type that lacks its own
// overload, and that element's own fields would be dropped without an error. The sign of
// m_elemIndex matters later, because merging appends only those elements of a sub-skill whose
// index is negative.
void ReadElementFields(RecordReader& reader, SkillElemData& record) {
  reader.Read(FIELD(m_elemIndex), FIELD(m_isMasterElement), FIELD(m_triggerType), FIELD(m_triggleStart),
              FIELD(m_triggleStop), FIELD(m_triggleRepeat));
}

void ReadFields(RecordReader& reader, SkillImpactMoveData& record) {
  reader.Read(FIELD(m_moveType), FIELD(m_moveDist), FIELD(m_moveTime), FIELD(m_moveAccTime));
}

void ReadFields(RecordReader& reader, SkillImpactAudioData& record) {
  reader.Read(FIELD(m_audioMatType), FIELD(m_customAudioMatId));
}

// Shared by bullets, light chains and shoot points, so a field added here can be authored in all
// three. The spelling m_impcatMinInteravl is part of the format.
void ReadFields(RecordReader& reader, SkillImpactData& record) {
  reader.Read(FIELD(m_damageType), FIELD(m_ImpactType), FIELD(m_impcatMinInteravl), FIELD(m_shootId),
              FIELD(m_backOffDist), FIELD(m_backOffTime), FIELD(m_backAccTime), FIELD(m_backOffInterval),
              FIELD(m_moveData), FIELD(m_damageIndex), FIELD(m_damageRatio), FIELD(m_fiveEleDamageRatio),
              FIELD(m_impactAudio), FIELD(m_damageWhenCasterDeath));
  // The member is a plain number, so the range has to be checked by hand: 3 passes, 4 and -1
  // don't. The check must come after the read, since until then the record holds only its default.
  reader.Require(record.m_damageIndex >= 0 && record.m_damageIndex < SkillImpactData::kDamageIndexCount,
                 "m_damageIndex", "must be one of the skill's four damage definitions, 0 to 3");
}

void ReadFields(RecordReader& reader, SkillShootCenterParam& record) { reader.Read(FIELD(m_distance)); }

void ReadFields(RecordReader& reader, SkillAttackRange& record) { reader.Read(FIELD(m_radiusOut), FIELD(m_angle)); }

void ReadFields(RecordReader& reader, SkillAttackRect& record) { reader.Read(FIELD(m_length), FIELD(m_width)); }

// Only the width is authored for this shape; unlike the rectangle, it has no length to read.
void ReadFields(RecordReader& reader, SkillAttackDynamicRay& record) { reader.Read(FIELD(m_width)); }

// The parameters of each shape are read whichever one m_type selects. Both shoot points and the
// shot area that a bullet carries use this record.
void ReadFields(RecordReader& reader, SkillShootTestParam& record) {
  reader.Read(FIELD(m_type), FIELD(m_centerParam), FIELD(m_range), FIELD(m_rect), FIELD(m_dynamicRay));
}

void ReadFields(RecordReader& reader, SkillShootPointFireCount& record) {
  reader.Read(FIELD(m_fireCount), FIELD(m_delayStart), FIELD(m_fireInterval), FIELD(m_minTargetImpactDurTime));
}

// All four masks start as true, so a text names only what the bullet should ignore: with
// m_maskWall written as false, the ground, items and actors still count.
void ReadFields(RecordReader& reader, SkillBulletHitLayerMask& record) {
  reader.Read(FIELD(m_maskWall), FIELD(m_maskGround), FIELD(m_maskItem), FIELD(m_maskActor));
}

void ReadFields(RecordReader& reader, SkillBulletEffect& record) { reader.Read(FIELD(m_templatePath), FIELD(m_scale)); }

// Leaving out m_distanceEnemy isn't the same as writing 0: the default is -1, and a negative
// distance means no limit.
void ReadFields(RecordReader& reader, SkillBulletPosition& record) {
  reader.Read(FIELD(m_type), FIELD(m_shootPoint), FIELD(m_posOffset), FIELD(m_posOffsetNormal), FIELD(m_fireDir),
              FIELD(m_distanceEnemy));
}

void ReadFields(RecordReader& reader, SkillFlyBulletMoveMode& record) {
  reader.Read(FIELD(m_flyBulletMoveType), FIELD(m_minDegree), FIELD(m_maxDegree), FIELD(m_selectMinTime),
              FIELD(m_selectMaxTime), FIELD(m_degreeChangeSpeed));
}

void ReadFields(RecordReader& reader, SkillBulletGroup& record) {
  reader.Read(FIELD(m_groupType), FIELD(m_fixedDir), FIELD(m_fixDirDamageRatio), FIELD(m_fixDirFiveEleDamageRatio),
              FIELD(m_fixDirParallelBulletNum), FIELD(m_autoDegreeCount), FIELD(m_autoDegreeDelta),
              FIELD(m_autoParallelBulletCount), FIELD(m_degreeRandomDeltaMin), FIELD(m_degreeRandomDeltaMax),
              FIELD(m_fireOffset), FIELD(m_needSeqFire));
  // DirMax only marks the end of the five real directions, but it is an enumerator like them, so a
  // text could name it. One occurrence anywhere in the list fails the check, while an empty list
  // passes. The lengths of the lists beside m_fixedDir aren't compared here: they may be shorter,
  // and copying for a merge fills them up.
  reader.Require(std::ranges::count(record.m_fixedDir, SkillFixedBulletDir::DirMax) == 0, "m_fixedDir",
                 "must not be DirMax");
}

// The fire group is a nested record, so its check on directions applies here as well. Not
// everything authored here reaches a merged skill: copying sets m_bulletType,
// m_rayBulletSourcePosMoveType and the second to fourth effects back to their defaults, while
// m_bulletEffect is kept.
void ReadFields(RecordReader& reader, SkillBulletData& record) {
  reader.Read(
      FIELD(m_bulletType), FIELD(m_rayBulletSourcePosMoveType), FIELD(m_flyBulletMoveMode), FIELD(m_bulletEffect),
      FIELD(m_bulletEffect2), FIELD(m_bulletEffect3), FIELD(m_bulletEffect4), FIELD(m_position), FIELD(m_flyBack),
      FIELD(m_parallelBulletDist), FIELD(m_seqTimeBulletNum), FIELD(m_seqTimeBulletInterval), FIELD(m_seqDistanceRatio),
      FIELD(m_fireGroup), FIELD(m_syncRotForward), FIELD(m_shootRange), FIELD(m_delayMove), FIELD(m_delayShowBullet),
      FIELD(m_stopDurTime), FIELD(m_initMoveSpeed), FIELD(m_acceSpeed), FIELD(m_hasGravity), FIELD(m_gravity),
      FIELD(m_gravityHitFriction), FIELD(m_lockTarget), FIELD(m_lockTargetDegreeSpeed), FIELD(m_sceneReflectCount),
      FIELD(m_hitActorType), FIELD(m_outRangeAction), FIELD(m_reflectEnemyCount), FIELD(m_reflectEnemyDistance),
      FIELD(m_hitScenedelayDestroy), FIELD(m_hitSceneDamageRatio), FIELD(m_hitActorDamageRatio));
}

void ReadFields(RecordReader& reader, SkillBulletTestParam& record) {
  reader.Read(FIELD(m_type), FIELD(m_radius), FIELD(m_hasShootPoint), FIELD(m_shootTestParam), FIELD(m_shootFireCount));
}

void ReadFields(RecordReader& reader, SkillElemBullet& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_layerMask), FIELD(m_bulletData), FIELD(m_impactData), FIELD(m_bulletTestParam));
}

void ReadFields(RecordReader& reader, SkillAnimationTime& record) {
  reader.Read(FIELD(m_durTime), FIELD(m_animationClipPath));
}

// m_needAimToTargetDir and m_prepareAnim take effect only in data used as loaded, because copying
// resets them. Merging takes animations from the main skill alone, so those authored in a
// sub-skill aren't added.
void ReadFields(RecordReader& reader, SkillElemAnimation& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_dispType), FIELD(m_needAimToTargetDir), FIELD(m_prepareAnim), FIELD(m_animatorId),
              FIELD(m_animatorTime));
}

void ReadFields(RecordReader& reader, SkillDummyParam& record) { reader.Read(FIELD(m_pos), FIELD(m_posOffset)); }

void ReadFields(RecordReader& reader, SkillEffectPosition& record) {
  reader.Read(FIELD(m_posMode), FIELD(m_dummyParam), FIELD(m_dirType), FIELD(m_syncRotateWithDummy));
}

void ReadFields(RecordReader& reader, SkillEffectInfo& record) {
  reader.Read(FIELD(m_templatePath), FIELD(m_scale), FIELD(m_lifeTime), FIELD(m_delayShowTime),
              FIELD(m_delayDestroyTime), FIELD(m_isLocalTrailEffect));
}

// A replacement path for the hit effect goes into m_effectInfo alone; the other four infos keep
// the paths authored here.
void ReadFields(RecordReader& reader, SkillElemEffect& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_position), FIELD(m_effectInfo), FIELD(m_effectInfo2), FIELD(m_effectInfo3), FIELD(m_effectInfo4),
              FIELD(m_effectInfo5));
}

// Copying resets m_effectInfo and m_rotateDegree, so a merged skill has the default look and angle
// whatever is authored here.
void ReadFields(RecordReader& reader, SkillElemLineEffect& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_effectInfo), FIELD(m_rotateDegree), FIELD(m_dummyParam), FIELD(m_checkRaycast),
              FIELD(m_maxCheckReflectCount), FIELD(m_maxDistance), FIELD(m_raycastMask));
}

void ReadFields(RecordReader& reader, SkillElemSoundConfig& record) {
  reader.Read(FIELD(m_soundResId), FIELD(m_posType));
}

void ReadFields(RecordReader& reader, SkillElemSound& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_audioConfig));
}

void ReadFields(RecordReader& reader, SkillHideInfo& record) { reader.Read(FIELD(m_hideType), FIELD(m_durationTime)); }

// Neither copying nor merging carries these elements over, so they exist only in the data as
// loaded.
void ReadFields(RecordReader& reader, SkillElemHideObj& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_hideInfo));
}

void ReadFields(RecordReader& reader, SkillElemShakeCamera& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_shakeType), FIELD(m_shakeActor), FIELD(m_shakeDist));
}

void ReadFields(RecordReader& reader, SkillElemBuff& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_objectType), FIELD(m_buffIdSourceType), FIELD(m_buffId), FIELD(m_buffIndex),
              FIELD(m_canRepeatAddStack));
}

void ReadFields(RecordReader& reader, SkillElemClear& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_clearType));
}

void ReadFields(RecordReader& reader, SkillElemSummonNpc& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_npcResID), FIELD(m_summonNpcCount), FIELD(m_range), FIELD(m_shootID));
}

// m_maxDis is reset when the element is copied; the other parameters survive.
void ReadFields(RecordReader& reader, SkillTranslateParam& record) {
  reader.Read(FIELD(m_actorType), FIELD(m_destType), FIELD(m_gravity), FIELD(m_initSpeed), FIELD(m_accelSpeed),
              FIELD(m_maxDis), FIELD(m_triggerSkillFinish), FIELD(m_colliderStopWithActor), FIELD(m_translateId));
}

void ReadFields(RecordReader& reader, SkillElemTranslate& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_transParam));
}

void ReadFields(RecordReader& reader, SkillRotateCurveData& record) {
  reader.Read(FIELD(m_cycleCount), FIELD(m_curve), FIELD(m_curveDurTime));
}

// Copying the main skill leaves its rotations out, while merging appends those of a sub-skill that
// have a negative index.
void ReadFields(RecordReader& reader, SkillElemRotate& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_mode), FIELD(m_curveData), FIELD(m_rotateAimSpeed));
}

void ReadFields(RecordReader& reader, SkillShootPointRotateExParam& record) {
  reader.Read(FIELD(m_distType), FIELD(m_targetDis), FIELD(m_initSpeed), FIELD(m_acceleration));
}

void ReadFields(RecordReader& reader, SkillShootPointRotateParam& record) {
  reader.Read(FIELD(m_initRotate), FIELD(m_distance), FIELD(m_moveRotateSpeed), FIELD(m_exParam));
}

// The authored name is m_rotateParma, exactly as the member is spelled.
void ReadFields(RecordReader& reader, SkillShootPointPosition& record) {
  reader.Read(FIELD(m_type), FIELD(m_shootPoint), FIELD(m_posOffset), FIELD(m_moveType), FIELD(m_rotateParma));
}

void ReadFields(RecordReader& reader, SkillShootPointLife& record) {
  reader.Read(FIELD(m_lifeType), FIELD(m_lifeTime));
}

// Copying resets m_shareFireInterval and m_disableImpact, besides the fields that the nested
// impact data loses.
void ReadFields(RecordReader& reader, SkillElemShootPoint& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_targetType), FIELD(m_position), FIELD(m_shootPointLife), FIELD(m_shootTestParam),
              FIELD(m_shootFireCount), FIELD(m_shareFireInterval), FIELD(m_effectInfo), FIELD(m_disableImpact),
              FIELD(m_impactData));
}

// m_moveType is the one field of this position that a copy doesn't keep.
void ReadFields(RecordReader& reader, SkillLightChainPosition& record) {
  reader.Read(FIELD(m_type), FIELD(m_moveType), FIELD(m_shootPoint), FIELD(m_posOffset), FIELD(m_targetType),
              FIELD(m_selectTargetMode), FIELD(m_maxSelectTargetCount), FIELD(m_chainFirstSelectDist),
              FIELD(m_chainReflectDistance));
}

void ReadFields(RecordReader& reader, SkillLightChainData& record) {
  reader.Read(FIELD(m_lightingEffect), FIELD(m_startEffect), FIELD(m_position), FIELD(m_seqTimeBulletNum),
              FIELD(m_seqTimeBulletInterval), FIELD(m_delayMove), FIELD(m_reflectCount), FIELD(m_moveNodeTime),
              FIELD(m_lifeTime), FIELD(m_hitActorDamageRatio));
}

void ReadFields(RecordReader& reader, SkillElemLightChain& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_chainData), FIELD(m_impactData));
}

void ReadFields(RecordReader& reader, SkillRuleEventTriggerShoot& record) { reader.Read(FIELD(m_shootId)); }

void ReadFields(RecordReader& reader, SkillRuleEventTriggerHitScene& record) {
  reader.Read(FIELD(m_shootId), FIELD(m_type), FIELD(m_posOffset), FIELD(m_range), FIELD(m_triggerCount));
}

void ReadFields(RecordReader& reader, SkillRuleEventHitRandomTriggerHit& record) {
  reader.Read(FIELD(m_random), FIELD(m_shootId));
}

void ReadFields(RecordReader& reader, SkillRuleEventSelectRandomEnemy& record) {
  reader.Read(FIELD(m_shootId), FIELD(m_durTime), FIELD(m_randomRate), FIELD(m_distance));
}

// The start delay and the cool time are lost in a copy, whereas m_intervalTime and m_tickCount
// stay as authored.
void ReadFields(RecordReader& reader, SkillRuleEventSelfTrigger& record) {
  reader.Read(FIELD(m_loopType), FIELD(m_tickCount), FIELD(m_runWhenTrigger), FIELD(m_delayStartTime),
              FIELD(m_intervalTime), FIELD(m_coolTime), FIELD(m_randomRate), FIELD(m_triggerSelfId));
}

// One record holds the parameters of every kind of event, and all are read whatever m_eventType
// is. A new kind needs a nested record with its own overload and a line in this list.
void ReadFields(RecordReader& reader, SkillElemRuleEvent& record) {
  ReadElementFields(reader, record);
  reader.Read(FIELD(m_eventType), FIELD(m_triggerShootEvent), FIELD(m_triggerHitScene), FIELD(m_hitRandomTriggerHit),
              FIELD(m_selectRandomEnemy), FIELD(m_selfTriggerEvent), FIELD(m_isAddFaBaoTriggerRatio),
              FIELD(m_triggerNeedCount));
}

void ReadFields(RecordReader& reader, SkillModifyAddBulletDir& record) {
  reader.Read(FIELD(m_bulletDir));
  // The check also runs when the text leaves the field out, so the member's default has to be a
  // real direction.
  reader.Require(record.m_bulletDir != SkillFixedBulletDir::DirMax, "m_bulletDir", "must not be DirMax");
}

void ReadFields(RecordReader& reader, SkillModifyAddBulletReflectTarget& record) {
  reader.Read(FIELD(m_reflectDistance));
}

// This is a change to the main skill's bullets and not a timed element, so the shared element
// fields aren't read and can't be authored for it.
void ReadFields(RecordReader& reader, SkillSubElemBullet& record) {
  reader.Read(FIELD(m_changeType), FIELD(m_addBulletDir), FIELD(m_addBulletEffect), FIELD(m_addBulletReflectTarget));
}

// The root of the format and the one overload that other code can call through the header. A new
// list must be named here to be loadable, and must also be added to the merge code if actors'
// copies are to have it. The last list is spelled with a capital A, unlike its neighbours.
void ReadFields(RecordReader& reader, SkillDispData& record) {
  reader.Read(FIELD(m_allElemAnimation), FIELD(m_allRuleEvent), FIELD(m_allElemEffect), FIELD(m_allElemShootPoint),
              FIELD(m_allElemBullet), FIELD(m_allElemTranslate), FIELD(m_allElemBuff), FIELD(m_allElemShakeCamera),
              FIELD(m_allElemSound), FIELD(m_allElemRotate), FIELD(m_allElemSummonNpc), FIELD(m_allElemLineEffect),
              FIELD(m_allElemLightChain), FIELD(m_allElemClear), FIELD(m_allSubElemBullet), FIELD(m_AllElemHideObj));
}

}  // namespace BattleCore
