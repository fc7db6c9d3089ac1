// One painting of a stage's scenery, from the first look at it to the finished picture, a small step at a time.
#pragma once

#include <coroutine>
#include <future>

#include "Engine/Frame/StepwiseWork.h"
#include "Engine/Render/Gpu/Gpu.h"

namespace Engine {

class Camera;

class BackdropPainting {
 public:
  static constexpr int kSamples = 4;

  // All that the picture depends on.
  struct Subject {
    bool operator==(const Subject&) const = default;

    const SceneObject* authored;
    Vector2 groundSize, screenSize;
    Vector3 viewingDirection;
    std::array<Color, 4> lightColors;
  };
  struct Picture {
    Subject subject;
    std::vector<std::shared_ptr<RenderTexture>> strips;  // from the lowest up
    Vector2 halfSize;                                    // in the camera's space
    int64_t lastFrame = 0;                               // in which any stage was seen
  };

  BackdropPainting(Gpu& gpu, Driver driver, const Subject& subject, const Camera& camera);
  BackdropPainting(const BackdropPainting&) = delete;
  BackdropPainting& operator=(const BackdropPainting&) = delete;
  ~BackdropPainting();

  const Subject& GetSubject() const { return m_picture.subject; }
  // Not when it is done or has failed, nor when its scenery went with the scene.
  bool CanGoOn() const { return m_scenery && !m_work.IsDone(); }
  // Does the next step, which leaves the target as it was, and answers whether it was the last. The light may be
  // another object each time.
  bool Continue(const Light& light);
  // It waits for others, or has a long step before it.
  bool EndsFrame() const { return m_endsFrame; }
  // To be called after the last step. None if the atlas has lost the tiles that the painting began with.
  std::optional<Picture> TakePicture();

 private:
  StepwiseWork Paint();
  // Its stages, one after the other.
  StepwiseWork LookAtScenery();
  StepwiseWork BakeModels();
  StepwiseWork PaintShadows();
  StepwiseWork PaintBands();
  StepwiseWork CleanUp();

  std::suspend_always NextFrame();
  template <class Result>
  bool IsReady(const std::future<Result>& result) const;
  bool HasSeenAll();
  bool AreAllBaked() const;
  // What this step draws goes there.
  Lens AimAt(RenderTexture& target);
  Lens AimAtBand(RenderTexture& canvas, int firstRow);
  void DrawModel(const ModelDraw& draw, const Affine& space, const Lens& lens);
  void DrawStrewnAndShadows(const Lens& lens);
  void AddStrip(int rows);

  Gpu& m_gpu;
  const Driver m_driver;
  const int m_atlasGeneration;
  Picture m_picture;
  const Ref<SceneObject> m_scenery;
  Affine m_view;
  Matrix m_projection;
  float m_pixelsPerMetre = 0, m_lineWidth = 0;
  int m_width = 0, m_height = 0;
  bool m_isSharp = false;

  std::vector<Model*> m_models;
  EffectLayers m_strewn;
  std::vector<ModelDraw> m_draws;
  size_t m_cornersWaiting = 0;
  TexturePtr m_shadows;

  const Light* m_light = nullptr;  // of this step
  bool m_endsFrame = false;
  StepwiseWork m_work;
};

}  // namespace Engine
