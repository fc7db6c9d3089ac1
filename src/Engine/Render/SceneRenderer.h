// Draws what the cameras see, and the models and effects that stand in windows. Lives while the graphics context does.
#pragma once

#include <span>

#include "Engine/Render/Gpu/BackdropPainter.h"
#include "Engine/Ui/DrawInterface.h"

namespace Engine {

class SceneRenderer {
 public:
  explicit SceneRenderer(int samplesPerPixel) : m_samples(samplesPerPixel) {}

  // With the display's surface as the target. All that is drawn until the end of the frame gets the samples.
  void BeginFrame(Vector2 screenSize);
  void DrawCameras(std::span<const InterfaceInset> windows);
  void DrawInset(const InterfaceInset& inset);
  void EndFrame();

  DrawCounts Counts() const { return m_gpu.geometry.counts; }

 private:
  void DrawCamera(Camera& camera, std::vector<DrawItem> items);
  void DrawDebugLines(const Camera& camera, const Lens& lens);

  int m_samples;
  Gpu m_gpu;
  BackdropPainter m_backdrops{m_gpu};
  // Stands for the screen while a frame with several samples is drawn.
  std::shared_ptr<RenderTexture> m_smoothScreen;
  int m_surface = 0;
};

}  // namespace Engine
