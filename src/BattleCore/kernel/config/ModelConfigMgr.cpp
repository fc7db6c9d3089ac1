/*
 * Looks up models and drops the loaded tables on request. Id 0 returns null before the table is
 * touched, so it causes no error line.
 */
#include "BattleCore/kernel/config/ModelConfigMgr.h"

#include "QorProtoBase/BLogger.h"

namespace BattleCore {

const ModelConfig* ModelConfigMgr::GetModelConfig(uint32_t modelID) const {
  if (modelID == 0) return nullptr;
  const ModelConfig* model = m_models.Find(modelID);
  if (!model) BLogger::Error("get model config failed, id {0}", modelID);
  return model;
}

void ModelConfigMgr::Clear() {
  m_models.Clear();
  m_weaponModels.Clear();
}

}  // namespace BattleCore
