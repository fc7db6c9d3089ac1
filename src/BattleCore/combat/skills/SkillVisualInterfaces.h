// The callbacks through which the client follows the effects and sounds of skills. Any of them may be unset.
#pragma once

#include <cstdint>

#include "QorProtoBase/Delegate.h"

namespace BattleCore {

struct HitWallTriggerData;
struct SkillElemEffect;
struct SkillElemHideObj;
struct SkillElemLineEffect;
struct SkillElemSound;
struct SkillShootTargetData;

// Shows one cast. The client binds the calls while it handles ACTOR_SKILL_PLAY.
struct SkillPlayVisualInterface {
  Delegate<void(uint32_t handleGID, const SkillElemEffect&)> OnCreateEffectHandle;
  Delegate<void(uint32_t handleGID, const SkillElemLineEffect&)> OnCreateLineEffectHandle;
  Delegate<void(uint32_t handleGID, const SkillElemSound&)> OnCreateSoundHandle;
  Delegate<void(uint32_t handleGID)> OnHandleStart;
  Delegate<void(uint32_t handleGID)> OnHandleStop;
  Delegate<void(uint32_t handleGID)> OnHandleDestroy;

  void Clear() { *this = {}; }
};

// Shows one actor's repeat elements. The client binds the calls while it handles ACTOR_SKILL_CREATE_REPEAT_MGR; they
// may come after the actor is gone, until OnSelfDestroy.
struct SkillRepeatVisualInterface {
  Delegate<void(uint32_t handleGID, uint32_t skillId, const SkillElemEffect&)> OnCreateEffectHandle;
  Delegate<void(uint32_t handleGID, uint32_t skillId, const SkillElemSound&)> OnCreateSoundHandle;
  Delegate<void(uint32_t handleGID, uint32_t skillId, const SkillElemHideObj&)> OnCreateHideObjHandle;
  Delegate<void(uint32_t handleGID, uint32_t skillId)> OnDestroyHandle;
  Delegate<void()> OnSelfDestroy;
  Delegate<void(uint32_t handleGID, uint32_t skillId, const SkillShootTargetData&)> OnShootTarget;
  Delegate<void(uint32_t handleGID, uint32_t skillId)> OnTranslateFinish;
  Delegate<void(uint32_t handleGID, uint32_t skillId, const HitWallTriggerData&)> OnHitScene;
  Delegate<void(uint32_t handleGID, uint32_t skillId)> OnSelfTrigger;

  void Clear() { *this = {}; }
};

}  // namespace BattleCore
