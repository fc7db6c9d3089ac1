/*
 * Looks up an effect's row in the config table; on a miss it logs the id and answers null, which
 * callers must check.
 */
#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameProto/Table.h"

namespace TzGame {

const ResDef::CommonEffectConfig* CommonEffectConfigMgr::GetCommonEffectConfig(CommonEffectID effectId) const {
  const auto* effect = Table<ResDef::CommonEffectConfig>().Find(effectId);
  if (effect == nullptr) DLogger::Error("get config {0} fail id {1}!", ResDef::CommonEffectConfig::kName, effectId);
  return effect;
}

}  // namespace TzGame
