/*
 * Mirrors the battle's element handles for one cast: it turns them into effects, line effects and
 * sounds at the caster. The constructor fills the battle's callback table, and the battle drives
 * everything after that through a handle id. Creating a handle only records it. Starting it plays
 * the element and keeps the effect id, which stopping gives back to the effect system. Destroying
 * a handle, or the whole object, stops whatever is still running.
 */
#include "GameLogic/battle/visual/SkillPlayDataVisual.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/visual/SkillEffectHandleComm.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/scene/render/ActorLayer.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

SkillPlayDataVisual::SkillPlayDataVisual(GameActor& caster, uint32_t skillId,
                                         BattleCore::SkillPlayVisualInterface& visualInter)
    : m_casterActor(caster), m_skillId(skillId) {
  // One generic lambda serves all three kinds, because the type of the element picks the variant's
  // alternative. Only its address is stored, so the element must outlive the handle.
  const auto addHandle = [this](uint32_t gid, const auto& element) { m_listHandle.push_back({gid, &element}); };
  visualInter = {
      .OnCreateEffectHandle = {this, addHandle},
      .OnCreateLineEffectHandle = {this, addHandle},
      .OnCreateSoundHandle = {this, addHandle},
      .OnHandleStart = Bind<&SkillPlayDataVisual::OnHandleStart>(this),
      .OnHandleStop = Bind<&SkillPlayDataVisual::OnHandleStop>(this),
      .OnHandleDestroy = Bind<&SkillPlayDataVisual::OnHandleDestroy>(this),
  };
}

SkillPlayDataVisual::~SkillPlayDataVisual() { std::ranges::for_each(m_listHandle, Stop); }

// An unknown id is logged and gives null, so each caller must check. The pointer goes into the
// vector and is good only until a handle is added or erased.
SkillPlayDataVisual::SkillHandleVisual* SkillPlayDataVisual::FindHandle(uint32_t handleGID) {
  auto* handle = FindIn(m_listHandle, &SkillHandleVisual::m_skillHandleGID, handleGID);
  if (handle != nullptr) return handle;
  DLogger::Error("find handle failed: {0}, SkillID[{1}]", handleGID, m_skillId);
  return nullptr;
}

void SkillPlayDataVisual::OnHandleStart(uint32_t handleGID) {
  SkillHandleVisual* handle = FindHandle(handleGID);
  if (!handle) return;
  // The flag is taken on the first start and also cleared by a stop. So a handle plays at most
  // once, and one that was stopped before its start never plays.
  if (!std::exchange(handle->m_mayStart, false)) {
    // The names are indexed by the variant's alternative, so they must keep the order of the types
    // in m_elemData.
    constexpr const char* kKinds[] = {"SkillEffectHandleVisual", "SkillLineEffectHandleVisual",
                                      "SkillSoundHandleVisual"};
    return DLogger::Error("invalid status skillId[{0}] element Type[{1}]", m_skillId,
                          kKinds[handle->m_elemData.index()]);
  }
  handle->m_effectId = std::visit([this](const auto* element) { return Play(*element); }, handle->m_elemData);
}

void SkillPlayDataVisual::OnHandleStop(uint32_t handleGID) {
  if (SkillHandleVisual* handle = FindHandle(handleGID)) Stop(*handle);
}

void SkillPlayDataVisual::OnHandleDestroy(uint32_t handleGID) {
  SkillHandleVisual* handle = FindHandle(handleGID);
  if (!handle) return;
  // The stop must come first, since the erase throws away the effect id. The pointer's distance
  // from the start of the vector gives the index: the second handle gives 1.
  Stop(*handle);
  m_listHandle.erase(m_listHandle.begin() + (handle - m_listHandle.data()));
}

void SkillPlayDataVisual::Stop(SkillHandleVisual& handle) {
  handle.m_mayStart = false;
  // The id is swapped for 0, so stopping twice, or stopping and then destroying, does not pass the
  // same effect on again.
  EffectSys::Instance().DelayDetroyEffect(std::exchange(handle.m_effectId, 0));
}

uint64_t SkillPlayDataVisual::Play(const BattleCore::SkillElemEffect& element) const {
  using enum BattleCore::SkillEffectPosMode;
  const SkillEffectHandleComm effect(element, /*mustLifeTime=*/0);
  // A cast has neither a target that was hit nor a wall.
  if (const auto mode = effect.PosMode();
      mode == SKILL_EFFECT_TARGET_POS || mode == SKILL_EFFECT_FOLLOW_TARGET || mode == SKILL_EFFECT_HIT_POS) {
    // This only warns. The effect is still created below, at the caster.
    DLogger::Warning("invalid pos mode: {0}", EnumName(mode));
  }
  return effect.CreateCasterEffect(&m_casterActor);
}

uint64_t SkillPlayDataVisual::Play(const BattleCore::SkillElemLineEffect& element) const {
  const BattleCore::SkillEffectInfo& info = element.m_effectInfo;
  // Without the raycast check the mask is 0, which selects no collider layer.
  const uint32_t mask = element.m_checkRaycast ? ActorLayer::GetSceneColliderLayerMask(element.m_raycastMask) : 0;
  return EffectSys::Instance().CreateLineRenderEffect(
      info.m_templatePath, EffectPos(m_casterActor, element.m_dummyParam),
      Quaternion::AngleAxis(element.m_rotateDegree.AsFloat(), Vector3::Up()),
      {.scale = info.m_scale.AsFloat(),
       .duration = info.m_lifeTime.AsFloat(),
       .delayDestroy = info.m_delayDestroyTime.AsFloat(),
       .syncRot = true,
       .numLimit = {EffectNumLimitType::SkillEffect}},
      {.colliderLayerMask = static_cast<int32_t>(mask),
       .colliderCount = element.m_maxCheckReflectCount,
       .maxDistance = element.m_maxDistance.AsFloat()});
}

uint64_t SkillPlayDataVisual::Play(const BattleCore::SkillElemSound& element) const {
  AudioSys::Instance().GameMgr().PlayWorldSoundEffect(GameAudioMixType::Skill, element.m_audioConfig.m_soundResId,
                                                      m_casterActor.Position());
  // With 0 as its id a sound leaves nothing to stop later. Its position is read once, at the
  // start, so it does not follow the caster.
  return 0;
}

}  // namespace TzGame
