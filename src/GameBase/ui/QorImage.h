// An image that can show and hide its object.
#pragma once

#include "Engine/Ui/Image.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class QorImage : public Image {
 public:
  static constexpr std::string_view kTypeName = "QorImage";

  void SetActive(bool value) { Object().SetActive(value); }
};

}  // namespace TzGame
