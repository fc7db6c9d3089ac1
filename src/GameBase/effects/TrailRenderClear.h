// Empties the trail of its object when it is switched off.
#pragma once

#include "Engine/Effects/Trail.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class TrailRenderClear : public Component {
 public:
  static constexpr std::string_view kTypeName = "TrailRenderClear";

  void OnDisabled() override {
    if (Trail* trail = Object().Get<Trail>()) trail->Clear();
  }
};

}  // namespace TzGame
