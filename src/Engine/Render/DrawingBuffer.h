// Memory of the graphics driver that takes a display's picture where no window does.
#pragma once

#include <array>

#include "Engine/Math/Vector.h"

namespace Engine {

// Its OpenGL context has to be current for all of its life.
class DrawingBuffer {
 public:
  explicit DrawingBuffer(Vector2 size);
  ~DrawingBuffer();
  DrawingBuffer(const DrawingBuffer&) = delete;
  DrawingBuffer& operator=(const DrawingBuffer&) = delete;

  Vector2 Size() const { return m_size; }
  unsigned Framebuffer() const { return m_framebuffer; }

  // Into the middle of the window; what it doesn't cover becomes black.
  void ShowInWindow(Vector2 windowSize) const;

 private:
  Vector2 m_size;
  unsigned m_framebuffer = 0;
  std::array<unsigned, 2> m_attached{};
};

}  // namespace Engine
