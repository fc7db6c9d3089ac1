// Paints a stage's backdrop when a camera first sees it, a little in each frame, and keeps the last few pictures for
// the stages to come.
#pragma once

#include <deque>

#include "Engine/Frame/StepwiseWork.h"
#include "Engine/Render/Gpu/Gpu.h"

namespace Engine {

class Backdrop;
class Camera;

class BackdropPainter {
 public:
  BackdropPainter(Gpu& gpu, Driver driver);

  // Before a frame begins, since it draws into targets of its own: a phone's card pays for each change of them.
  void Prepare(const Backdrop& backdrop, const Camera& camera, const Light& light);
  // False while Draw shows nothing.
  bool HasPictureOf(const Backdrop& backdrop) const;
  void Draw(const Backdrop& backdrop, const Camera& camera, const Lens& lens);
  // After all Prepare: lets go of the pictures once no stage has been seen for long.
  void Trim();

 private:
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

  static Subject SubjectOf(const Backdrop& backdrop, const Camera& camera, const Light& light);
  // In the end the first picture is that of the subject.
  StepwiseWork Paint(Subject subject, const Camera& camera);
  // False while it is not finished.
  bool GoOnPainting(const Subject& subject, const Camera& camera, const Light& light);

  Gpu& m_gpu;
  Driver m_driver;
  std::deque<Picture> m_pictures;

  std::optional<StepwiseWork> m_painting;
  Subject m_subject{};
  int64_t m_subjectFrame = 0;  // in which it was last asked for
  // They hold during a step.
  Ref<SceneObject> m_scenery;
  const Light* m_light = nullptr;
  // It waits for others, or has a long step before it.
  bool m_endsFrame = false;
};

}  // namespace Engine
