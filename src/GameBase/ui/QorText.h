// A text that can show and hide its object.
#pragma once

#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class QorText : public Text {
 public:
  static constexpr std::string_view kTypeName = "QorText";

  void SetActive(bool value) { Object().SetActive(value); }
};

}  // namespace TzGame
