// Shows the scene, on the screen or in a texture. All that are switched on draw, the lowest depth first.
#pragma once

#include <memory>
#include <vector>

#include "Engine/Math/Affine.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Matrix.h"
#include "Engine/Scene/Layers.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class RenderTexture;
struct Shader;

class Camera : public Component {
 public:
  static constexpr std::string_view kTypeName = "Camera";

  // Those that are switched on, in the order in which they draw.
  static std::vector<Camera*> All();
  // The first of them that shows the scene; null when there is none.
  static Camera* Main();
  // Stands for the drawing of the windows, which needs no camera: it is never switched on.
  static Camera& OfInterface();

  // The size of its target.
  Vector2 PixelSize() const;
  float Aspect() const { return PixelSize().x / PixelSize().y; }
  // From the world to its own space, in which it looks along +z. Scale does not count.
  Affine View() const;
  // As shaders have them: looking along -z, with depths from -1 to 1.
  Matrix WorldToCameraMatrix() const;
  Matrix ProjectionMatrix() const;

  // Screen points are pixels from the lower left corner, and the distance along the camera's view.
  Vector3 WorldToScreenPoint(Vector3 worldPoint) const;
  Vector3 ScreenToWorldPoint(Vector3 screenPoint) const;
  // How many pixels a metre takes at that distance.
  float PixelsPerMetre(float distance) const;

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnDisabled() override;

  bool orthographic = true;
  float orthographicSize = 11;  // half of the height that it shows
  float fieldOfView = 60;       // degrees from bottom to top
  float nearClipPlane = .3f, farClipPlane = 100;
  float depth = 0;
  uint32_t cullingMask = Layers::kAll;
  // A clear one leaves what has been drawn before.
  Color clearColor = Color::Clear();
  float lean = 0;     // degrees by which actors tip back, so that their faces show from above
  float line = 1.5f;  // width of an outline, in pixels of the design's screen
  // Sees the renderers below canvases instead of those of the scene.
  bool seesWindows = false;

  // None is the screen. Shaders write what glows into the second, which shares the depth of the first.
  std::shared_ptr<RenderTexture> targetTexture, secondTarget;
  // With one it draws only models, and all with this shader.
  std::shared_ptr<const Shader> replacementShader;
  // Once all that is solid is drawn, before the effects that lie over it; and when it has drawn everything.
  Multicast<void()> onAfterSky, onAfterDraw;
};

}  // namespace Engine
