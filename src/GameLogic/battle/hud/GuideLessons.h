// The master's lessons, over the HUD of the guide's stages. Each stays until it has been followed.
#pragma once

#include "UI/battle/GuideLessons.ui.h"

namespace TzGame {

class GuideLessons : public GuideLessons_tpl {
 private:
  enum class Lesson { Steer, Strike, Dodge, Charge, Leave };

  void OnCreate() override { Show(CurrentLesson()); }
  void OnUpdate() override;

  Lesson CurrentLesson() const;
  void Show(Lesson lesson) const;

  bool m_hasMetFoes = false;
};

}  // namespace TzGame
