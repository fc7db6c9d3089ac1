// The models of actors and weapons, and the effects that hang on them.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/ResDef/FaBaoEffectConfig.h"
#include "GameProto/ResDef/FashionKindEffectConfig.h"
#include "GameProto/ResDef/ModelRows.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "QorProtoBase/Singleton.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class ModelConfigMgr : public Singleton<ModelConfigMgr> {
 public:
  // The id 0 names no model; any other miss is logged.
  const ResDef::ModelConfig* GetModelConfig(uint32_t modelId) const;
  // 0, with a log line, for a pair without a row.
  uint32_t GetPlayerModelId(ResDef::RoleBodyType bodyType, uint32_t clothId) const;

  // A miss is silent.
  const ResDef::WeaponClothModelConfig* GetWeaponModelConfig(uint32_t modelId) const;

  // A miss is logged.
  const ResDef::SkelAnimModelConfig* GetSkelAnimModelCfg(uint32_t modelId) const;
  const ResDef::ActorEffectConfig* GetActorEffectCfg(uint32_t id) const;
  const ResDef::FaBaoEffectConfig* GetFabaoEffectCfg(uint32_t id) const;
  const ResDef::FashionKindEffectConfig* GetFashionKindEffectCfg(uint32_t id) const;

  // Gives the model the animator controller at this resource path; false when either is missing.
  static bool SetGoAnimator(Engine::SceneObject& model, const std::string& path);

  // Models, their pairing, weapon models and fashion effects are read again.
  void Clear();
};

}  // namespace TzGame
