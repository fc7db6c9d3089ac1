// Asks for a sound when its effect appears; which sound a number means is the listener's business.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Fields.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class EffectSound : public Component {
 public:
  static constexpr std::string_view kTypeName = "EffectSound";

  // There is one listener, which plays them all.
  static inline Delegate<void(int soundId, const Transform& place)> onAppear;

  void OnEnabled() override { onAppear(soundId, GetTransform()); }
  void ListFields(Fields& fields) override { fields("sound", soundId); }

  int soundId = 0;
};

}  // namespace TzGame
