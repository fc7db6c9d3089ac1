/*
 * Finds the rows for models and effects, and the model that goes with a body type and its clothes.
 * A player's look takes two steps: GetPlayerModelId turns the pair into a model id, and
 * GetModelConfig turns that id into a row.
 */
#include "GameLogic/config/ModelConfigMgr.h"

#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameProto/Table.h"

namespace TzGame {

using namespace ResDef;

const ModelConfig* ModelConfigMgr::GetModelConfig(uint32_t modelId) const {
  // Leaving before the lookup keeps the log free of errors for ids that are 0 on purpose.
  if (modelId == 0) return nullptr;
  const ModelConfig* row = Table<ModelConfig>().Find(modelId);
  if (!row) DLogger::Error("get model config failed, id {0}", modelId);
  return row;
}

uint32_t ModelConfigMgr::GetPlayerModelId(RoleBodyType bodyType, uint32_t clothId) const {
  const auto* row = Table<PlayerModelPairConfig>().Get(bodyType, clothId);
  // The 0 of a missing pair can be passed on to GetModelConfig, which answers it with null and
  // logs nothing more.
  return row ? row->ModelID : 0;
}

const WeaponClothModelConfig* ModelConfigMgr::GetWeaponModelConfig(uint32_t modelId) const {
  return Table<WeaponClothModelConfig>().Find(modelId);
}

const SkelAnimModelConfig* ModelConfigMgr::GetSkelAnimModelCfg(uint32_t modelId) const {
  return Table<SkelAnimModelConfig>().Get(modelId);
}

const ActorEffectConfig* ModelConfigMgr::GetActorEffectCfg(uint32_t id) const {
  return Table<ActorEffectConfig>().Get(id);
}

const FaBaoEffectConfig* ModelConfigMgr::GetFabaoEffectCfg(uint32_t id) const {
  return Table<FaBaoEffectConfig>().Get(id);
}

const FashionKindEffectConfig* ModelConfigMgr::GetFashionKindEffectCfg(uint32_t id) const {
  return Table<FashionKindEffectConfig>().Get(id);
}

bool ModelConfigMgr::SetGoAnimator(Engine::SceneObject& model, const std::string& path) {
  return DEngineUtil::SetAnimatorController(model, path);
}

void ModelConfigMgr::Clear() {
  // Only these four tables are reloaded; those of skeleton animations, actor effects and FaBao
  // effects are left as they are.
  Table<ModelConfig>().Reload();
  Table<PlayerModelPairConfig>().Reload();
  Table<WeaponClothModelConfig>().Reload();
  Table<FashionKindEffectConfig>().Reload();
}

}  // namespace TzGame
