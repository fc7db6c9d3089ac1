// Shows or hides the finer parts of an object by the level of detail, when the object is created or enabled.
#pragma once

#include <vector>

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class EngineLodLevel { InvalLevel = -1, LowLevel, MediumLevel, HighLevel };

struct EngineLodMgr : Singleton<EngineLodMgr> {
  EngineLodLevel LodLevel = EngineLodLevel::LowLevel;
};

class LodBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "LodBehaviour";

  static EngineLodLevel GetLodlevel() { return EngineLodMgr::Instance().LodLevel; }
  // The high parts are hidden at every level.
  void OnLodLevelChg();
  void ShowMediemObjects(bool show);
  void ShowHighObjects(bool show);

  void ListFields(Fields& fields) override;
  void OnCreated() override { OnLodLevelChg(); }
  void OnEnabled() override;

  std::vector<Ref<SceneObject>> m_mediemObjects;
  std::vector<Ref<SceneObject>> m_highObjects;

 private:
  EngineLodLevel m_currLodLevel = EngineLodLevel::InvalLevel;
};

}  // namespace TzGame
