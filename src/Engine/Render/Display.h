// Where frames are drawn: a window on the desktop or the phone, or memory alone. Both give the same picture.
#pragma once

#include <memory>
#include <string>

#include "Engine/Io/Pictures.h"
#include "Engine/Math/Rect.h"

namespace Engine {

// While one exists, its OpenGL ES 3 context is current and its surface is the target.
class Display {
 public:
  // Both throw GameError with the reason, such as that the machine has no screen.
  static std::unique_ptr<Display> OpenWindow(const std::string& title, int width, int height);
  static std::unique_ptr<Display> OpenHeadless(int width, int height);

  virtual ~Display() = default;

  virtual Vector2 PixelSize() const = 0;
  // A picture in memory takes the screen's size, while a window tells the screen its own.
  virtual void FollowScreen() {}
  // Hands what the player did since the last call to the pointer, the keys and the focused input field. False if that
  // was nothing.
  virtual bool DeliverInput() = 0;
  // Whether the processor does the drawing, for want of a graphics card.
  bool IsSoftware() const;
  // Whether the next frame finds the surface as the last one left it, so that it need only draw what differs.
  virtual bool KeepsPicture() const = 0;
  // Whether the system has lost some of the picture, or asked for it again, since the last call.
  virtual bool TakeExposure() { return false; }
  // False while the player can't see it at all.
  virtual bool IsInSight() const { return true; }
  // Makes the surface the target.
  virtual void BeginFrame();
  void Clear(const Rect& area);
  // Before Present: what has been drawn.
  Pictures::Pixels ReadPixels() const;
  virtual void Present() = 0;

  // Sleeps until the player does something, another thread calls Wake, or the time is over.
  virtual void AwaitInput(double seconds) = 0;
  virtual void Wake() = 0;

 protected:
  static void ReportGraphicsDevice();

 private:
  virtual unsigned Framebuffer() const = 0;
};

}  // namespace Engine
