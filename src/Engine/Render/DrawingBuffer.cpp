/*
 * Draws into a framebuffer of its own, with RGBA8 colour and 24-bit depth, and copies the colour
 * unscaled into framebuffer 0, the window's. The constructor leaves the new framebuffer bound, and
 * ShowInWindow leaves both bindings changed and the scissor test off.
 */
#include "Engine/Render/DrawingBuffer.h"

#include <GLES3/gl3.h>

namespace Engine {

DrawingBuffer::DrawingBuffer(Vector2 size) : m_size(size) {
  glGenFramebuffers(1, &m_framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
  glGenRenderbuffers(static_cast<GLsizei>(m_attached.size()), m_attached.data());
  const auto attach = [size](unsigned buffer, GLenum place, GLenum format) {
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorage(GL_RENDERBUFFER, format, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
  };
  attach(m_attached[0], GL_COLOR_ATTACHMENT0, GL_RGBA8);
  attach(m_attached[1], GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24);
}

DrawingBuffer::~DrawingBuffer() {
  glDeleteFramebuffers(1, &m_framebuffer);
  glDeleteRenderbuffers(static_cast<GLsizei>(m_attached.size()), m_attached.data());
}

void DrawingBuffer::ShowInWindow(Vector2 windowSize) const {
  const auto width = static_cast<GLint>(m_size.x);
  const auto height = static_cast<GLint>(m_size.y);
  // A window 1920 wide and a buffer 1440 wide give 240. A wider buffer gives a negative number,
  // and both its sides are cut off.
  const auto left = static_cast<GLint>((windowSize.x - m_size.x) / 2);
  // The scissor rectangle would limit the clear and the copy alike.
  glDisable(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, m_framebuffer);
  glBlitFramebuffer(0, 0, width, height, left, 0, left + width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace Engine
