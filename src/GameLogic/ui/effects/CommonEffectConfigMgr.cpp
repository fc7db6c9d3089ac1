#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"

#include "GameLogic/app/DLogger.h"

namespace TzGame {

const ResDef::CommonEffectConfig* CommonEffectConfigMgr::GetCommonEffectConfig(CommonEffectID effectId) const {
  const ResDef::CommonEffectConfig* effect = m_effects.Find(static_cast<uint32_t>(effectId));
  if (effect == nullptr) DLogger::Error("get config {0} fail id {1}!", ResDef::CommonEffectConfig::kName, effectId);
  return effect;
}

}  // namespace TzGame
