// Draws what the cameras see, and the models and effects that stand in windows. Lives while the graphics context does.
#pragma once

#include <functional>
#include <span>

#include "Engine/Render/Gpu/BackdropPainter.h"
#include "Engine/Render/Gpu/ScenePass.h"
#include "Engine/Ui/DrawInterface.h"

namespace Engine {

class SceneRenderer {
 public:
  explicit SceneRenderer(Driver driver);

  // Takes up what the cameras and the windows show now, for the calls below. Unless it waits for all, a frame leaves
  // out what is still being baked or painted.
  void Gather(std::vector<InterfaceInset> insets, bool waitsForAll);
  // In place of all calls of a frame that nobody sees.
  void SkipFrame();
  bool LacksSomething() const { return m_gpu.lacksSomething; }
  bool ShowsStage() const;
  // Whether the cameras see something that differs from the last frame, and so must be drawn for each area anew.
  bool ShowsMovingStage() const { return ShowsStage() && !m_stageStands; }
  // Whether so many areas cost more than the whole screen, or can't be drawn by themselves.
  bool WantsWholeScreen(size_t areaCount) const { return ShowsMovingStage() && (m_samples > 1 || areaCount > 1); }
  // False, and then nothing has been noted, if all of the screen may look different in every frame.
  bool NoteCameras(PictureChanges& changes);
  void NoteInset(size_t index, PictureChanges& changes);

  // With the display's surface as the target. All that is drawn until the end of the frame gets the samples.
  void BeginFrame(Vector2 screenSize);
  // What follows is drawn in this part of the screen alone.
  void BeginArea(const Rect& area);
  void DrawCameras();
  void DrawInset(size_t index);
  // Calls `draw` for the whole screen when the looks are new, and only copies its picture while they stay.
  void DrawStill(uint64_t looks, const std::function<void()>& draw);
  void ForgetStill() { m_still = nullptr; }
  void EndFrame();

  DrawCounts Counts() const { return m_gpu.geometry.counts; }

 private:
  struct View {
    Ref<Camera> camera;
    Lens lens;
    std::vector<DrawItem> items;
    std::vector<Ref<const Backdrop>> backdrops;
    std::unique_ptr<ScenePass> pass;

    bool SeesSomething() const { return !pass->IsEmpty() || !backdrops.empty(); }
  };

  std::unique_ptr<ScenePass> NewPass(const Lens& lens, const Camera* camera);
  void EndPasses();
  void GatherView(Camera& camera);
  std::shared_ptr<RenderTexture> PaintStill(const std::function<void()>& draw);
  RenderTexture::Layout ScreenLayout() const;
  void DrawView(const View& view);
  void DrawDebugLines(const Camera& camera, const Lens& lens);

  // Each pixel is the mean of so many.
  int m_samples;
  Gpu m_gpu;
  BackdropPainter m_backdrops;
  std::vector<InterfaceInset> m_insets;
  std::vector<std::unique_ptr<ScenePass>> m_insetPasses;
  // Earlier frames have used these, and the next ones take over their memory.
  std::vector<std::unique_ptr<ScenePass>> m_endedPasses;
  std::vector<View> m_views;
  uint64_t m_stageLooks = 0;
  bool m_stageStands = false;
  bool m_lackedSomething = false;
  std::shared_ptr<RenderTexture> m_still;
  uint64_t m_stillLooks = 0;
  // The cameras with a render texture have drawn into it in this frame.
  bool m_texturesAreFilled = false;
  // Stands for the screen while a frame with several samples is drawn. Its areas then go into the picture, which keeps
  // what the frames before have drawn; where the card can, it is the picture.
  std::shared_ptr<RenderTexture> m_smoothScreen, m_picture;
  std::vector<Rect> m_areas;
  int m_surface = 0;
};

}  // namespace Engine
