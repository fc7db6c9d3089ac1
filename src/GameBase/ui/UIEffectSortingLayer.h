// Draws the effects below it just above the canvas that they stand on.
#pragma once

#include "Engine/Ui/Canvas.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIEffectSortingLayer : public Component {
 public:
  static constexpr std::string_view kTypeName = "UIEffectSortingLayer";

  // To be called when the canvas's order has changed. The first canvas found is kept, wherever the object goes.
  void ResetLayer();

  void ListFields(Fields& fields) override;
  void OnEnabled() override { ResetLayer(); }
  void OnStart() override { ResetLayer(); }

  // Above the canvas's.
  int m_sortOrder = 0;

 private:
  Ref<Canvas> m_cacheCanvas;
};

}  // namespace TzGame
