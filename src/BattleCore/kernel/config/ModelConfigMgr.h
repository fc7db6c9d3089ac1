// The measures of actors' models, and the bullets and hit effects of weapons' models.
#pragma once

#include "GameProto/BattleCore/ModelConfig.h"
#include "GameProto/BattleCore/WeaponClothModelConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class ModelConfigMgr : public Singleton<ModelConfigMgr> {
 public:
  // A miss is logged, except for the id 0.
  const ModelConfig* GetModelConfig(uint32_t modelID) const;
  const WeaponClothModelConfig* GetWeaponModelConfig(uint32_t modelID) const { return m_weaponModels.Find(modelID); }

  // Has both tables read again at their next use.
  void Clear();

 private:
  ResDictionary<uint32_t, ModelConfig> m_models{&ModelConfig::ModelID};
  ResDictionary<uint32_t, WeaponClothModelConfig> m_weaponModels{&WeaponClothModelConfig::ModelID};
};

}  // namespace BattleCore
