// Makes its object larger on a screen that is taller than the design, so that it fills the room that is gained there.
#pragma once

#include "Engine/Ui/UiRect.h"

namespace Engine {

class TallScale : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "TallScale";

  // Follows a change of the notch or of the screen's size.
  void Apply();

  void ListFields(Fields& fields) override;
  void OnEnabled() override { Apply(); }

 private:
  float m_most = 1.4f;
};

}  // namespace Engine
