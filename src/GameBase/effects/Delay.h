// Hides its object at each activation, and shows it some game time later.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Reusable.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class Delay : public Component, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "Delay";

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnReturnedToPool(const SceneObject& instance) override;

  float delayTime = 1;

 private:
  void Reappear();

  bool m_enableMySelf = false;
  bool m_isHiding = false;
};

}  // namespace TzGame
