#include "GameLogic/config/ModelConfigMgr.h"

#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

using namespace ResDef;

struct ModelConfigMgr::Tables {
  ResDictionary<uint32_t, ModelConfig> models{&ModelConfig::ModelID};
  ResDictionary<uint64_t, PlayerModelPairConfig> playerModels{
      KeyOfTwo(&PlayerModelPairConfig::BodyType, &PlayerModelPairConfig::ClothId)};
  ResDictionary<uint32_t, WeaponClothModelConfig> weaponModels{&WeaponClothModelConfig::ModelID};
  ResDictionary<uint32_t, ActorEffectConfig> actorEffects{&ActorEffectConfig::ID};
  ResDictionary<uint32_t, FaBaoEffectConfig> faBaoEffects{&FaBaoEffectConfig::ID};
  ResDictionary<uint32_t, FashionKindEffectConfig> fashionKindEffects{&FashionKindEffectConfig::ID};
  ResDictionary<uint32_t, SkelAnimModelConfig> skeletalModels{&SkelAnimModelConfig::ModelID};
};

ModelConfigMgr::ModelConfigMgr() : m_tables(std::make_unique<Tables>()) {}

ModelConfigMgr::~ModelConfigMgr() = default;

const ModelConfig* ModelConfigMgr::GetModelConfig(uint32_t modelId) const {
  if (modelId == 0) return nullptr;
  const ModelConfig* row = m_tables->models.Find(modelId);
  if (!row) DLogger::Error("get model config failed, id {0}", modelId);
  return row;
}

uint32_t ModelConfigMgr::GetPlayerModelId(RoleBodyType bodyType, uint32_t clothId) const {
  const uint64_t key = ResBinUtil::Make64Key(static_cast<uint32_t>(bodyType), clothId);
  const PlayerModelPairConfig* row = m_tables->playerModels.TryGetValue(key);
  return row ? row->ModelID : 0;
}

const WeaponClothModelConfig* ModelConfigMgr::GetWeaponModelConfig(uint32_t modelId) const {
  return m_tables->weaponModels.Find(modelId);
}

const SkelAnimModelConfig* ModelConfigMgr::GetSkelAnimModelCfg(uint32_t modelId) const {
  return m_tables->skeletalModels.TryGetValue(modelId);
}

const ActorEffectConfig* ModelConfigMgr::GetActorEffectCfg(uint32_t id) const {
  return m_tables->actorEffects.TryGetValue(id);
}

const FaBaoEffectConfig* ModelConfigMgr::GetFabaoEffectCfg(uint32_t id) const {
  return m_tables->faBaoEffects.TryGetValue(id);
}

const FashionKindEffectConfig* ModelConfigMgr::GetFashionKindEffectCfg(uint32_t id) const {
  return m_tables->fashionKindEffects.TryGetValue(id);
}

bool ModelConfigMgr::SetGoAnimator(Engine::SceneObject& model, const std::string& path) {
  return DEngineUtil::SetAnimatorController(model, path);
}

void ModelConfigMgr::Clear() {
  m_tables->models.Clear();
  m_tables->playerModels.Clear();
  m_tables->weaponModels.Clear();
  m_tables->fashionKindEffects.Clear();
}

}  // namespace TzGame
