// Switches a part of an effect on or off, some game time after each activation.
#pragma once

#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

NAMED_ENUM(EffectTimeDelayMode, int, None, ObjectOn, ObjectOff, EmitterOn, EmitterOff, AnimationStart, AnimationStop);

class EffectTimeDelay : public Component {
 public:
  static constexpr std::string_view kTypeName = "EffectTimeDelay";

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  // Drops a switch that is still to come, and undoes that of an object.
  void OnDisabled() override;

  EffectTimeDelayMode ModeSet = EffectTimeDelayMode::None;
  float timeDelay = 0;
  Ref<Transform> trans;

 private:
  void Act();

  bool m_trigger = false;
};

}  // namespace TzGame
