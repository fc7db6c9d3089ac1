/*
 * Shows what a hit does to a fighter: numbers, sound, hit effect, squash, flash, flinch and fades.
 * Awake waits for the entity to bind its impact interface and then hangs a callback on it, through
 * which each impact reaches ProcessEntityImpact. The short effects run on as global routines and a
 * frame timer, whose handles are kept here so that they can be stopped or left to finish. Flash
 * and buff rim share one highlight in the shader, and the fades for invisibility and death share
 * one alpha. InitMonster comes after Awake, since it reads the body's config.
 */
#include "GameLogic/battle/visual/SkillImpactCmptVisual.h"

#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Math/AnimationCurve.h"
#include "Engine/Math/Blend.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/DamageTips.h"
#include "GameLogic/battle/visual/HitScaleCurveMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/audio/AudioConfigMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectPos.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/ResDef/MonsterCfg.h"

namespace TzGame {
namespace {

using BattleCore::DamageInfo;
using BattleCore::SkillImpactData;
using BattleCore::SkillImpactType;

constexpr float kHitEffectSeconds = 2;
constexpr float kFlashSeconds = 0.2f;
constexpr float kInvisibilityFadeSeconds = 0.2f;

// The skill's side of the table of hit sounds; 0 is silence.
int SkillMaterialOf(const BattleCore::SkillImpactAudioData& audio) {
  // The fixed types give 1 to 5 and the rest bring their own number: a custom id of 7 gives 7, and
  // one below 1 is as silent as 0.
  switch (audio.m_audioMatType) {
    using enum BattleCore::SkillImpactAudioMatType;
    case AudioMatNone: return 0;
    case AudioMatNormal: return 1;
    case AudioMatShan: return 2;
    case AudioMatFeiDao: return 3;
    case AudioMatJian: return 4;
    case AudioMatNu: return 5;
    default: return audio.m_customAudioMatId;
  }
}

bool MakesFlinch(SkillImpactType type) {
  return type == SkillImpactType::HIT_RECOVERY || type == SkillImpactType::HIT_BACKOFF ||
         type == SkillImpactType::HIT_MOVE;
}

}  // namespace

void SkillImpactCmptVisual::Awake() {
  GameActor& actor = OwnActor();
  m_body = actor.Display().DisplayInfo().BodyModelConfig;
  // The bias is stored negated, so 0.5 in the config becomes -0.5. DisplayFlashEffect relies on
  // that when it takes the lower of two biases.
  m_hitHighLight = {{m_body->HitFlashColorR, m_body->HitFlashColorG, m_body->HitFlashColorB}, -m_body->HitFlashBias};
  m_shaderEffect.Init(&actor);
  actor.Event.AnimImpactEnd += Bind<&SkillImpactCmptVisual::OnImpactAnimEnd>(this);
  actor.Event.BuffImpactInvsible += Bind<&SkillImpactCmptVisual::OnEnterInvisible>(this);
  actor.Event.BuffImpactRimEffect += Bind<&SkillImpactCmptVisual::OnBuffRimEffectChanged>(this);
  AddEntityEventListener(EntityVisualEvent::ACTOR_BIND_SKILLIMPACT,
                         Bind<&SkillImpactCmptVisual::OnBindSkillImpactVisual>(this));
}

// The routines are global and do not end with this component; left running, they would go on using
// its members and its actor.
void SkillImpactCmptVisual::OnDestroy() {
  m_flashCort.Stop();
  m_fadeCort.Stop();
  m_hitRecoveryCort.Stop();
  GameTimerMgr::Instance().DestroyTimer(m_hitTimer);
}

// Keeps a pointer to the row, which must therefore outlive the component. Without this call there
// is no flinch, no squash and no death effect.
void SkillImpactCmptVisual::InitMonster(const ResDef::MonsterCfg& cfgData) {
  m_monster = &cfgData;
  // The time is a divisor in OnHitTimer, so a body with none gets no curve, and DisplayHitScale
  // then does nothing.
  if (m_body->HitScaleCurve.empty() || m_body->HitScaleCurveTime <= 0) return;
  m_hitCurve = HitScaleCurveMgr::Instance().GerHitScaleCurveData(m_body->HitScaleCurve);
}

void SkillImpactCmptVisual::OnBindSkillImpactVisual(const EntityVisualEventParam& param) {
  const auto* bind = std::get_if<BattleCore::EntityBindSkillImpactParam>(&param);
  if (!bind) return;
  // The callback belongs to the entity's side and may be called after this component is gone,
  // hence the Ref that is tested first.
  bind->visualInter->OnSkillImpact = [self = Ref(this)](uint32_t casterId, const DamageInfo& damage,
                                                        const SkillImpactData& impact, const auto* source) {
    if (!self) return;
    self->ProcessEntityImpact(casterId, damage, impact);
    // Only the death of the actor under control is reported, with skill 0 when the hit has no
    // source.
    if (!damage.isDead || !ActorHelper::IsCtrlActor(self->OwnActor())) return;
    LevelMgr::Instance().SetHeroFelledBy(source ? source->m_skillId : 0);
  };
}

void SkillImpactCmptVisual::ProcessEntityImpact(uint32_t casterActorID, const DamageInfo& damage,
                                                const SkillImpactData& impact) {
  // A gain of MP shows its number and nothing else. In the guard blitz the numbers of damage are
  // left out, but this one still appears.
  if (damage.addMP > 0) return DamageTips::CreateDamageTips(OwnActor(), damage, casterActorID);
  if (!BattleSys::Instance().IsGuardBlitz()) DamageTips::CreateDamageTips(OwnActor(), damage, casterActorID);
  IActorLogicEvent::OnActorDamage(&OwnActor(), damage);
  PlayImpactAudio(impact.m_impactAudio);
  ProcessImpactEffect(damage, impact);
}

void SkillImpactCmptVisual::ProcessImpactEffect(const DamageInfo& damage, const SkillImpactData& impact) {
  if (damage.isDead || damage.damage < 1) return GameTimerMgr::Instance().DestroyTimer(m_hitTimer);

  DisplayHitEffect();
  if (damage.sourceType == BattleCore::DamageSourceType::SourceBullet) {
    // Comes before the test for HIT_NO_IMPACT, so a bullet of that type still squashes the body;
    // only flash and flinch are held back.
    DisplayHitScale(BattleCoreUtil::TsToVec(damage.impactDir));
  }
  if (impact.m_ImpactType == SkillImpactType::HIT_NO_IMPACT) return;

  RoutineMgr& routines = RoutineMgr::Instance();
  // A flash under way is left to finish, so rapid hits do not stretch it. The flinch below follows
  // the same rule.
  if (!m_flashCort.IsRunning()) m_flashCort = routines.StartGlobalRoutine("DisplayFlashEffect", DisplayFlashEffect());
  if (MakesFlinch(impact.m_ImpactType) && m_monster && !m_monster->NoRecover && !m_hitRecoveryCort.IsRunning()) {
    m_hitRecoveryCort = routines.StartGlobalRoutine("hitRecovery", HitRecovery());
  }
}

void SkillImpactCmptVisual::PlayImpactAudio(const BattleCore::SkillImpactAudioData& audio) const {
  const int skillMaterial = SkillMaterialOf(audio);
  // Both sides need a material, the skill and the body; either one below 1 makes the hit silent.
  if (skillMaterial < 1 || m_body->HitSoundMatId < 1) return;
  const int soundId = AudioConfigMgr::Instance().GetHitSoundId(skillMaterial, m_body->HitSoundMatId);
  if (soundId == 0) return;
  AudioSys::Instance().GameMgr().PlayWorldSoundEffect(GameAudioMixType::Skill, soundId, OwnActor().Position());
}

void SkillImpactCmptVisual::DisplayHitEffect() const {
  const ResDef::ModelConfig* body = OwnActor().Display().DisplayInfo().BodyModelConfig;
  const Transform* breast = OwnActor().GetDummyPoint(DummyPoint::DM_ACTOR_S_BREAST);
  if (!body || !breast || body->HitEffect.empty()) return;
  EffectSys::Instance().CreateWorldPosEffect(
      body->HitEffect, breast->Position(), breast->Rotation(),
      {.duration = kHitEffectSeconds, .numLimit = {EffectNumLimitType::HitEffect}});
}

// A hit during a squash turns it, but does not start it again.
void SkillImpactCmptVisual::DisplayHitScale(Vector3 worldDirection) {
  if (!m_hitCurve) return;
  m_worldDir = worldDirection;
  GameTimerMgr& timers = GameTimerMgr::Instance();
  // Only the timer is replaced, so that there is never a second one. The time already run stays: a
  // hit 0.1 seconds into a squash goes on from 0.1 with the new direction.
  timers.DestroyTimer(m_hitTimer);
  m_hitTimer = timers.CreateLoopFrameTimer("SkillImpactCmptVisual", Bind<&SkillImpactCmptVisual::OnHitTimer>(this));
}

// Runs once a frame. Despite its name m_hitStartTime holds the seconds already run: 0.1 of a curve
// time of 0.2 reads the curve at 0.5. Past the end it goes back to 0 for the next hit, and a swell
// of 0 makes the body even again.
void SkillImpactCmptVisual::OnHitTimer() {
  const AnimationCurve* curve = m_hitCurve->GetAnimationCurve();
  if (!curve || m_hitStartTime > m_body->HitScaleCurveTime) {
    GameTimerMgr::Instance().DestroyTimer(m_hitTimer);
    m_hitStartTime = 0;
    return SetHitScaleImpact(0);
  }
  SetHitScaleImpact(curve->Evaluate(Clamp01(m_hitStartTime / m_body->HitScaleCurveTime)));
  m_hitStartTime += GameTime::deltaTime;
}

// The body is scaled and not the root, whose scale follows the entity's in every frame of a move.
void SkillImpactCmptVisual::SetHitScaleImpact(float swell) const {
  const SceneObject* body = OwnActor().Display().GetModelGo(ModelType::MainModelType);
  if (!body || m_monster->ModelScale <= 0) return;
  // Brings the direction into the actor's own axes, so the body stretches along the hit however he
  // is turned. Height is never changed, which makes y the measure for the other two. With a swell
  // of 0.3, a ModelScale of 1.5 and a hit of length 1 from straight ahead, the push is 0.2 along
  // z, and a y of 1.5 gives the scale (1.5, 1.5, 1.8).
  const Vector3 push = OwnActor().Rotation().Inverse() * m_worldDir * (swell / m_monster->ModelScale);
  Transform& transform = body->GetTransform();
  transform.SetLocalScale(Vector3{1 + std::abs(push.x), 1, 1 + std::abs(push.z)} * transform.LocalScale().y);
}

Routine SkillImpactCmptVisual::DisplayFlashEffect() {
  co_await NextFrame();
  BuffVisualHighLightData flash = m_hitHighLight;
  // A rim from a buff shines through the flash: the colours add up and the lower bias counts, so
  // -0.5 and -0.2 give -0.5.
  if (const auto& rim = m_buffRimEffect) flash = {flash.m_color + rim->m_color, std::min(flash.m_bias, rim->m_bias)};
  ShowHighLight(flash);
  co_await Seconds(kFlashSeconds);
  // Reads the rim after the wait, so one that came or went during the flash is respected; without
  // one the highlight goes off.
  ShowHighLight(m_buffRimEffect);
}

// Holds the parameter at 1 for a single frame, enough to trigger the flinch without asking for it
// again.
Routine SkillImpactCmptVisual::HitRecovery() const {
  OwnActor().Animator().SetInteger(AnimatorParamDefine::ImpactId, 1);
  co_await NextFrame();
  OwnActor().Animator().SetInteger(AnimatorParamDefine::ImpactId, 0);
}

void SkillImpactCmptVisual::ShowFade(float seconds, bool invisible) {
  // Two fades at once would both write the alpha, so the newer one takes over.
  m_fadeCort.Stop();
  m_fadeCort = RoutineMgr::Instance().StartGlobalRoutine("fade", Fade(seconds, invisible));
}

Routine SkillImpactCmptVisual::Fade(float seconds, bool invisible) {
  co_await NextFrame();
  // With 0.05 of 0.2 seconds left, the alpha is 0.25 on the way out and 0.75 on the way in. A time
  // of 0 skips the loop, and so the division.
  for (float left = seconds; left > 0; left -= GameTime::deltaTime) {
    m_shaderEffect.SetAlpha(true, invisible ? left / seconds : 1 - left / seconds);
    co_await NextFrame();
  }
  // One who has faded out keeps the last trace of his shape.
  if (!invisible) m_shaderEffect.SetAlpha(false, 0);
}

void SkillImpactCmptVisual::ShowHighLight(std::optional<BuffVisualHighLightData> light) {
  if (light) {
    m_shaderEffect.HighLightColor = light->m_color;
    m_shaderEffect.HighLightBias = light->m_bias;
  }
  m_shaderEffect.SetHighLightOn(light.has_value());
}

void SkillImpactCmptVisual::OnBuffRimEffectChanged(std::optional<BuffVisualHighLightData> rimEffect) {
  m_buffRimEffect = rimEffect;
  // When the rim goes during a flash, the plain hit colour stays until the routine ends; a new rim
  // is shown at once.
  ShowHighLight(!rimEffect && m_flashCort.IsRunning() ? m_hitHighLight : rimEffect);
}

void SkillImpactCmptVisual::OnEnterInvisible(bool entering) {
  // The dead are left out, as this would stop the fade that OnImpactAnimEnd starts for them.
  if (!OwnActor().BindEntity->IsDied()) ShowFade(kInvisibilityFadeSeconds, entering);
}

// Ends the flinch for everyone; what follows is for dead monsters, whose death effect and fade
// thus wait until the impact animation is over.
void SkillImpactCmptVisual::OnImpactAnimEnd() {
  OwnActor().Animator().SetInteger(AnimatorParamDefine::ImpactId, 0);
  if (!m_monster || !OwnActor().BindEntity->IsDied()) return;
  if (const ResDef::ModelEffectConfig& soul = m_body->DeathEffect; !soul.Path.empty()) {
    EffectSys::Instance().CreateWorldPosEffect(soul.Path, EffectUtil::GetDummyPointPosition(OwnActor(), soul.Dummy),
                                               Quaternion(), {.scale = soul.Scale, .duration = soul.DurTime});
  }
  if (m_body->DeathFadeOutDurTime > 0) ShowFade(m_body->DeathFadeOutDurTime, /*invisible=*/true);
}

}  // namespace TzGame
