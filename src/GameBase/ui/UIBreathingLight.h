// Lets the text beside it fade in and out for ever.
#pragma once

#include <optional>

#include "Engine/Frame/Tween.h"
#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIBreathingLight : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIBreathingLight";

  // Starts once only, also after Destroy.
  void ShowBreathingLightEffect();
  void OnUpdateValue(float alpha);
  // Ends the breathing, not the component.
  void Destroy();

  void ListFields(Fields& fields) override;
  void OnStart() override;

  float m_startAlpha = 0.5f;
  float m_endAlpha = 1;
  // Seconds from one to the other.
  float m_animTime = 1.5f;

 private:
  Ref<Text> m_qorText;
  std::optional<TweenId> m_loopTweenId;
  Color m_oldColor;
};

}  // namespace TzGame
