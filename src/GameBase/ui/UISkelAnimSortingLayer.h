// Sets the drawing order of a skeletal animation that is shown in a window. An empty layer name keeps the layer.
#pragma once

#include <span>
#include <vector>

#include "Engine/Render/Renderer.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

enum class RendererList { Cached, Refreshed };

class UISkelAnimSortingLayer : public Component {
 public:
  static constexpr std::string_view kTypeName = "UISkelAnimSortingLayer";

  static void ResetLayer(std::span<const Ref<Renderer>> renderers, int order, std::string_view sortingLayer);
  static void AddOrder(std::span<const Ref<Renderer>> renderers, int order, std::string_view sortingLayer);

  // For all renderers below it, inactive ones included.
  void ResetLayer(int order, std::string_view sortingLayer, RendererList list);

 private:
  std::vector<Ref<Renderer>> m_renderers;
};

}  // namespace TzGame
