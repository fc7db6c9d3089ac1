// An effect of the table CommonEffectConfig, at a place in the scene.
#pragma once

#include <cstdint>

#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"

namespace TzGame {

// Answers the effect's id; 0 without a row.
inline uint64_t CreateCommonEffect(CommonEffectID id, Vector3 position, Vector3 forward = Vector3::Forward()) {
  const ResDef::CommonEffectConfig* row = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(id);
  if (row == nullptr) return 0;
  const EffectOptions options{.scale = row->Scale, .duration = row->DurTime, .delayDestroy = row->DelayDestroyTime};
  return EffectSys::Instance().CreateWorldPosEffect(row->EffectPath, position, forward, options);
}

}  // namespace TzGame
