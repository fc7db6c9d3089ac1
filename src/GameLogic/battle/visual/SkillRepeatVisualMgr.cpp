/*
 * Plays the repeat elements of one actor whenever the battle reports a hit on a target, a hit on
 * the scene, a finished move or a trigger of his own. Elements are registered under a handle id
 * and may fire many times until that handle is destroyed. Each event looks up its element and acts
 * by its kind: an effect is created, a sound is played, or the owner's treasures are hidden for a
 * while. Hiding is one state shared by all handles, kept in m_needRecovery.
 */
#include "GameLogic/battle/visual/SkillRepeatVisualMgr.h"

#include <memory>

#include "BattleCore/combat/skills/SkillTriggleShootData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/visual/SkillEffectHandleComm.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/audio/AudioSys.h"

namespace TzGame {
namespace {

using BattleCore::SkillElemEffect;
using BattleCore::SkillElemHideObj;
using BattleCore::SkillElemSound;
using BattleCore::SkillSoundPosType;

// Nobody stops a repeat effect, so each needs a lifetime.
constexpr float kRepeatEffectSeconds = 5;
constexpr float kShortestHiding = 0.001f;

// Gives null both for a null element and for one of another kind, so the result of a failed lookup
// can be passed straight in.
template <class Kind, class Element>
const Kind* ElementAs(const Element* element) {
  const Kind* const* held = element ? std::get_if<const Kind*>(element) : nullptr;
  return held ? *held : nullptr;
}

}  // namespace

SkillRepeatVisualMgr::SkillRepeatVisualMgr(GameActor& actor) : m_ownActor(actor) {}

void SkillRepeatVisualMgr::Serve(GameActor& actor, BattleCore::SkillRepeatVisualInterface& visualInter) {
  const auto manager = std::make_shared<SkillRepeatVisualMgr>(actor);
  // Each of the three create callbacks holds a copy of this lambda, and with it a share of the
  // manager. The callbacks bound below get a plain pointer, so they rely on at least one of these
  // copies staying alive.
  const auto addHandle = [manager](uint32_t handleGID, uint32_t /*skillId*/, const auto& element) {
    manager->m_listHandle[handleGID] = &element;
  };
  visualInter = {
      .OnCreateEffectHandle = addHandle,
      .OnCreateSoundHandle = addHandle,
      .OnCreateHideObjHandle = addHandle,
      .OnDestroyHandle = Bind<&SkillRepeatVisualMgr::OnDestroyHandle>(manager.get()),
      .OnSelfDestroy = Bind<&SkillRepeatVisualMgr::RecoveryVisible>(manager.get()),
      .OnShootTarget = Bind<&SkillRepeatVisualMgr::OnShootTarget>(manager.get()),
      .OnTranslateFinish = Bind<&SkillRepeatVisualMgr::OnSelfTrigger>(manager.get()),
      .OnHitScene = Bind<&SkillRepeatVisualMgr::OnHitScene>(manager.get()),
      .OnSelfTrigger = Bind<&SkillRepeatVisualMgr::OnSelfTrigger>(manager.get()),
  };
}

// A failed lookup is reported and gives null. The skill id serves only the message.
const SkillRepeatVisualMgr::Element* SkillRepeatVisualMgr::FindHandle(uint32_t handleGID, uint32_t skillId) const {
  if (const auto handle = m_listHandle.find(handleGID); handle != m_listHandle.end()) return &handle->second;
  DLogger::EditorFatal("find repeat visual handle failed:{0}, SKillID[{1}]", handleGID, skillId);
  return nullptr;
}

void SkillRepeatVisualMgr::OnDestroyHandle(uint32_t handleGID, uint32_t skillId) {
  // The treasures must not stay hidden once the element that hid them is gone, so they return now
  // and not when the timer ends. Erasing an unknown id does nothing.
  if (ElementAs<SkillElemHideObj>(FindHandle(handleGID, skillId))) RecoveryVisible();
  m_listHandle.erase(handleGID);
}

void SkillRepeatVisualMgr::OnShootTarget(uint32_t handleGID, uint32_t skillId,
                                         const BattleCore::SkillShootTargetData& shot) {
  const Element* element = FindHandle(handleGID, skillId);
  // The null check on the element matters here, because the last branch below dereferences its
  // result without a test.
  if (!element || !shot.m_target) return;
  GameActor* target = ActorManager::Instance().GetActorByEntity(shot.m_target);
  if (!target) {
    return DLogger::Error("OnShootTarget find actor failed, ActorID[{0}] Type[{1}]", shot.m_target->ActorID,
                          EnumName(shot.m_target->ActorType()));
  }

  if (const auto* effect = ElementAs<SkillElemEffect>(element)) {
    SkillEffectHandleComm(*effect, kRepeatEffectSeconds).CreateTargetEffect(m_ownActor, *target, skillId);
  } else if (const auto* sound = ElementAs<SkillElemSound>(element)) {
    // A sound is heard at the target only if its data says so. With any other position type it
    // comes from the owner.
    const bool isAtTarget = sound->m_audioConfig.m_posType == SkillSoundPosType::SoundTarget;
    PlaySound(*sound, isAtTarget ? target : m_ownActor.Get());
  } else {
    // Neither an effect nor a sound, so the element must be the third alternative of the variant,
    // and the cast can't give null.
    HideTreasures(ElementAs<SkillElemHideObj>(element)->m_hideInfo.m_durationTime.AsFloat());
  }
}

void SkillRepeatVisualMgr::OnHitScene(uint32_t handleGID, uint32_t skillId, const BattleCore::HitWallTriggerData& hit) {
  // This may be null. Both casts below then give null too, and nothing happens. A hide element
  // also does nothing on a wall hit.
  const Element* element = FindHandle(handleGID, skillId);
  const Vector3 hitPos = BattleCoreUtil::TsToVec(hit.hitPos);
  if (const auto* effect = ElementAs<SkillElemEffect>(element)) {
    SkillEffectHandleComm(*effect, kRepeatEffectSeconds)
        .CreateHitEffect(m_ownActor, hitPos, BattleCoreUtil::TsToVec(hit.hitNormal));
  } else if (const auto* sound = ElementAs<SkillElemSound>(element)) {
    if (sound->m_audioConfig.m_posType == SkillSoundPosType::SoundHitPos) return PlaySound(*sound, hitPos);
    PlaySound(*sound, m_ownActor.Get());
  }
}

// Serves both the end of a move and the actor's own trigger. Hide elements are ignored here, since
// only a shot at a target hides the treasures.
void SkillRepeatVisualMgr::OnSelfTrigger(uint32_t handleGID, uint32_t skillId) {
  const Element* element = FindHandle(handleGID, skillId);
  if (const auto* effect = ElementAs<SkillElemEffect>(element)) {
    // An effect that follows the caster is not created on this path.
    if (effect->m_position.m_posMode == BattleCore::SkillEffectPosMode::SKILL_EFFECT_FOLLOW_CASTER) return;
    SkillEffectHandleComm(*effect, kRepeatEffectSeconds).CreateCasterEffect(m_ownActor);
  } else if (const auto* sound = ElementAs<SkillElemSound>(element)) {
    PlaySound(*sound, m_ownActor.Get());
  }
}

void SkillRepeatVisualMgr::PlaySound(const SkillElemSound& sound, Vector3 position) {
  AudioSys::Instance().GameMgr().PlayWorldSoundEffect(GameAudioMixType::Skill, sound.m_audioConfig.m_soundResId,
                                                      position);
}

// A null actor makes no sound. That covers an owner who is gone while his bullets still fly.
void SkillRepeatVisualMgr::PlaySound(const SkillElemSound& sound, const GameActor* actor) {
  if (actor) PlaySound(sound, actor->Position());
}

// When several timers run, the earliest brings them back.
void SkillRepeatVisualMgr::HideTreasures(float seconds) {
  // A duration of zero, or under a millisecond, hides nothing and starts no timer.
  if (seconds < kShortestHiding) return;
  m_needRecovery = true;
  ShowTreasures(false);
  GameTimerMgr::Instance().CreateOnceTimer("SkillRepeatHideObjHandleVisual", seconds,
                                           Bind<&SkillRepeatVisualMgr::RecoveryVisible>(this));
}

void SkillRepeatVisualMgr::RecoveryVisible() {
  // The flag lets just one caller restore the treasures. With hits at 0 and 1 seconds that each
  // hide for 2, the timer at 2 shows them and the one at 3 finds the flag cleared.
  if (std::exchange(m_needRecovery, false)) ShowTreasures(true);
}

void SkillRepeatVisualMgr::ShowTreasures(bool visible) const {
  // Timers and battle callbacks may come after the actor has left the scene.
  if (!m_ownActor) return;
  m_ownActor->Display().SetModelVisibleByType(visible, ModelType::FaBaoModelTypeLeft);
  m_ownActor->Display().SetModelVisibleByType(visible, ModelType::FaBaoModelTypeRight);
}

}  // namespace TzGame
