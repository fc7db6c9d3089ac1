// Enlarges a background until it covers a screen of another shape than it was drawn for.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIBackgroundImageStretch : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIBackgroundImageStretch";
  static constexpr float kStandardAspect = 9.0f / 16;

  void DoImageStretch(float standardAspect);
  void OnCreated() override { DoImageStretch(kStandardAspect); }
};

class UIBackgroundImageStretchEx : public UIBackgroundImageStretch {
 public:
  static constexpr std::string_view kTypeName = "UIBackgroundImageStretchEx";

  void ListFields(Fields& fields) override;
  void OnCreated() override { DoImageStretch(m_defaultAspect == 0 ? kStandardAspect : m_defaultAspect); }

  float m_defaultAspect = 0;
};

}  // namespace TzGame
