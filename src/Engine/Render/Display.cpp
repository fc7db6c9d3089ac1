/*
 * Holds what a window and a surface in memory have in common: it makes the surface's framebuffer
 * the target, clears a part of it, reads the picture back and tells Device about the driver. The
 * size and the framebuffer come from the derived class and are asked for again at each use, so
 * they may change between frames. Each function here calls OpenGL and so needs the current
 * context.
 */
#include "Engine/Render/Display.h"

#include <GLES3/gl3.h>

#include "Engine/Host/Device.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

std::string DriverText(GLenum name) {
  const GLubyte* text = glGetString(name);
  // glGetString gives null on an error, and a std::string must not be built from null.
  return text ? reinterpret_cast<const char*>(text) : "";
}

}  // namespace

bool Display::IsSoftware() const {
  const std::string driver = DriverText(GL_RENDERER);
  return Contains(driver, "llvmpipe") || Contains(driver, "softpipe") || Contains(driver, "SwiftShader");
}

void Display::BeginFrame() {
  const Vector2 size = PixelSize();
  glBindFramebuffer(GL_FRAMEBUFFER, Framebuffer());
  glViewport(0, 0, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
}

void Display::Clear(const Rect& area) {
  glEnable(GL_SCISSOR_TEST);
  // glClear ignores the viewport but keeps to the scissor, so this alone limits it to the area.
  glScissor(static_cast<GLint>(area.x), static_cast<GLint>(area.y), static_cast<GLsizei>(area.width),
            static_cast<GLsizei>(area.height));
  glClearColor(0.06f, 0.09f, 0.11f, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glDisable(GL_SCISSOR_TEST);
}

Pictures::Pixels Display::ReadPixels() const {
  glBindFramebuffer(GL_FRAMEBUFFER, Framebuffer());
  Pictures::Pixels shot{static_cast<int>(PixelSize().x), static_cast<int>(PixelSize().y), {}};
  const auto rowBytes = static_cast<size_t>(shot.width) * 4;
  Bytes bottomUp(rowBytes * static_cast<size_t>(shot.height));
  glReadPixels(0, 0, shot.width, shot.height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
  shot.rgba.reserve(bottomUp.size());
  // OpenGL gives the lowest row first, so rows are copied from the last to the first. With two
  // rows of 8 bytes, `end` is 16 and then 8, which appends bytes 8 to 15 and then 0 to 7.
  for (size_t end = bottomUp.size(); end > 0; end -= rowBytes) {
    shot.rgba.insert(shot.rgba.end(), bottomUp.data() + end - rowBytes, bottomUp.data() + end);
  }
  return shot;
}

void Display::ReportGraphicsDevice() {
  GLint renderTargetCount = 0;
  glGetIntegerv(GL_MAX_DRAW_BUFFERS, &renderTargetCount);
  // The context is OpenGL ES 3, which has that shading language and instancing on every device.
  Device::SetGraphics({.name = DriverText(GL_RENDERER),
                       .vendor = DriverText(GL_VENDOR),
                       .version = DriverText(GL_VERSION),
                       .shaderLevel = 30,
                       .renderTargetCount = renderTargetCount,
                       .supportsInstancing = true});
}

}  // namespace Engine
