// Paints a stage's backdrop when a camera first sees it, a little in each frame, and keeps the last few pictures for
// the stages to come.
#pragma once

#include <deque>

#include "Engine/Render/Gpu/BackdropPainting.h"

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
  using Subject = BackdropPainting::Subject;
  using Picture = BackdropPainting::Picture;

  static Subject SubjectOf(const Backdrop& backdrop, const Camera& camera, const Light& light);
  // In the end the first picture is that of the subject; false until then.
  bool GoOnPainting(const Subject& subject, const Camera& camera, const Light& light);
  // Null while there is none.
  const Picture* BestPictureOf(const Subject& subject) const;

  Gpu& m_gpu;
  Driver m_driver;
  std::deque<Picture> m_pictures;

  std::optional<BackdropPainting> m_painting;
  int64_t m_subjectFrame = 0;  // in which its subject was last asked for
};

}  // namespace Engine
