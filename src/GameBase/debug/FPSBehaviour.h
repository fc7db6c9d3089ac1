// The small window with the frame rate, the memory in use and the resource system's counts.
#pragma once

#include <string>

#include "Engine/Math/Color.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class FPSBehaviour : public Component {
 public:
  static constexpr std::string_view kTypeName = "FPSBehaviour";

  // Ends the line from the next refresh on.
  void SetCustomShowText(std::string_view text) { m_customText = text; }
  // Such as "57.3Q(2-0-45)M(C312)A(120)GP(35-80-2-10)B:30/2".
  std::string ShownText() const;
  Color Tint() const { return m_color; }

  void OnStart() override { StartRoutine(RefreshForEver()); }
  void OnUpdate() override;
  void OnDebugWindows() override;

  Rect startRect{10, 10, 100, 80};
  bool allowDrag = true;
  // Seconds of game time between two refreshes.
  float frequency = 0.5f;
  int nbDecimal = 1;

 private:
  Routine RefreshForEver();
  void Refresh();

  float m_seconds = 0;
  int m_frames = 0;
  Color m_color;
  std::string m_line;
  std::string m_customText;
};

}  // namespace TzGame
