// A rectangle that takes taps and draws nothing.
#pragma once

#include "Engine/Ui/Graphic.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class EmptyGraph : public Graphic {
 public:
  static constexpr std::string_view kTypeName = "EmptyGraph";

  EmptyGraph() : Graphic(/*blocksPointer=*/true) {}

 protected:
  void BuildMesh(UiMesh& mesh, float /*pixelsPerUnit*/) override { mesh.clear(); }
};

}  // namespace TzGame
