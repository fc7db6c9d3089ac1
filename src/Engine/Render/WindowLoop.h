// The program's window and its loop. Make it before any window of the game, which needs the screen's size and the
// fonts:
//
//   WindowLoop loop({.title = "Game"});
//   StartTheGame();
//   loop.Run();
#pragma once

#include <memory>
#include <string>

#include "Engine/Io/Pictures.h"
#include "Engine/Render/DrawCounts.h"
#include "Engine/Render/DrawPieces.h"
#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/TileCache.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class Display;
class DrawListRenderer;
class SceneRenderer;
struct InterfaceInset;

struct WindowOptions {
  std::string title;
  // A window that would not fit the desktop is made smaller.
  Vector2 size = Screen::kDesignSize;
  // No window is opened, and frames are drawn only for a shot.
  bool headless = false;
  // Draws as on a graphics card, though there may be none: with four samples a pixel, and numbers of half the length.
  bool asOnACard = false;
};

class WindowLoop : public RefTarget {
 public:
  // Throws GameError, with a message for the user, without a display, a driver or the fonts.
  explicit WindowLoop(const WindowOptions& options);
  ~WindowLoop();

  // Frames at the target frame rate, until the program is asked to end.
  void Run();
  // The same, but no longer than until `isDone` or for so many real seconds. Answers `isDone`.
  bool RunUntil(const Delegate<bool()>& isDone, double timeoutSeconds);

  // Shows what stands now. Only what differs from the last frame is drawn, which is often nothing.
  void DrawFrame();
  // Draws all of it.
  Pictures::Pixels TakeShot();
  void SaveShot(const std::string& pngPath);

  // What the last frame has drawn, without the interface.
  DrawCounts SceneCounts() const;
  // The interface's own draw calls.
  int InterfaceCalls() const;

 private:
  // A frame is drawn in steps: the cameras, and then by turns a stretch of the interface and an inset, which is a model
  // or an effect in a window.
  struct Step {
    enum Kind { Cameras, Interface, Inset } kind;
    size_t inset = 0;
    size_t firstIndex = 0, endIndex = 0;  // of the interface's list
  };
  struct Looks {
    uint64_t value = 0;  // of the step and all before it
    int framesBefore = 0;
  };

  void DeliverInput();
  bool IsIdle() const;
  // For a second or longer nobody has touched anything.
  bool IsLeftAlone() const;
  // Takes up what stands now.
  std::vector<Rect> FindChanges(TileCache::Patience patience);
  std::vector<InterfaceInset> ListInterface(TileCache::Patience patience);
  void ListSteps(std::span<const InterfaceInset> insets);
  void NoteStep(const Step& step, Looks& looks);
  // How many of the first steps have looked the same for some frames.
  size_t CountStillSteps() const;
  // The first ones, if still, are copied from a picture.
  void Paint(std::span<const Rect> areas, size_t stillSteps);
  void Draw(std::span<const Step> steps, const Rect& area);
  // Before a pause, which then is so much shorter.
  void ReturnMemory();

  std::unique_ptr<Display> m_display;
  std::unique_ptr<DrawListRenderer> m_renderer;
  std::unique_ptr<SceneRenderer> m_scene;
  DrawList m_list;
  DrawPieces m_pieces;
  PictureChanges m_changes;
  std::vector<Step> m_steps;
  std::vector<Looks> m_looks;  // of each step
  int m_stillFramesOfInterface;
  bool m_drawsInParts = false;
  // Some are still being painted.
  bool m_lacksPictures = false;
  // The last frame looked like the one before.
  bool m_isStill = false;
  double m_lastInputTime = 0;
};

}  // namespace Engine
