// Lets code without a component of its own show debug windows.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class DebugOnGuiBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "DebugOnGuiBehaviour";

  void OnDebugWindows() override { m_onGui(); }

  Delegate<void()> m_onGui;
};

}  // namespace TzGame
