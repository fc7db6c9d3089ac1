// A display without any window system, through EGL.
#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>

#include <chrono>
#include <optional>
#include <thread>

#include "Engine/Render/Display.h"
#include "Engine/Render/DrawingBuffer.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

// Its context is current without any surface, so there is no default framebuffer to draw into;
// m_buffer takes that place, and Framebuffer hands it out.
class HeadlessDisplay : public Display {
 public:
  HeadlessDisplay(int width, int height) : m_size{static_cast<float>(width), static_cast<float>(height)} {
    // The context comes first, because GL calls need a current one.
    OpenContext();
    m_buffer.emplace(m_size);
    ReportGraphicsDevice();
  }

  // The driver stays loaded: it is the whole process's, and unloading it loses memory of its own.
  ~HeadlessDisplay() override {
    // Freed by hand while the context is still current; as a member it would go only after the
    // destructor's body, when the context is gone.
    m_buffer.reset();
    eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(m_display, m_context);
  }

  Vector2 PixelSize() const override { return m_size; }
  void FollowScreen() override {
    // The old buffer is destroyed and a new one built only when the size differs, so its picture
    // is lost at that moment.
    if (m_size != Screen::Size()) m_buffer.emplace(m_size = Screen::Size());
  }
  bool DeliverInput() override { return false; }
  bool KeepsPicture() const override { return true; }
  // There is nothing to swap; this waits until the driver has finished all drawing.
  void Present() override { glFinish(); }
  // Sleeps for the full time, since no input comes and Wake does nothing.
  void AwaitInput(double seconds) override { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); }
  void Wake() override {}

 private:
  unsigned Framebuffer() const override { return m_buffer->Framebuffer(); }

  void OpenContext() {
    // A surface type of 0 asks for no kind of surface. Left out, it would default to
    // configurations that can draw to windows.
    constexpr EGLint kConfig[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, 0, EGL_NONE};
    constexpr EGLint kContext[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    m_display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    EGLConfig config = nullptr;
    EGLint configCount = 0;
    // Each step runs only if the one before succeeded; otherwise m_context stays EGL_NO_CONTEXT
    // and the check below throws.
    if (eglInitialize(m_display, nullptr, nullptr) && eglBindAPI(EGL_OPENGL_ES_API) &&
        eglChooseConfig(m_display, kConfig, &config, 1, &configCount)) {
      m_context = eglCreateContext(m_display, config, EGL_NO_CONTEXT, kContext);
    }
    if (m_context == EGL_NO_CONTEXT || !eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, m_context)) {
      throw GameError("no driver draws OpenGL ES 3 without a screen (packages libegl-mesa0 and libgl1-mesa-dri)");
    }
  }

  Vector2 m_size;
  EGLDisplay m_display = EGL_NO_DISPLAY;
  EGLContext m_context = EGL_NO_CONTEXT;
  std::optional<DrawingBuffer> m_buffer;
};

}  // namespace

std::unique_ptr<Display> Display::OpenHeadless(int width, int height) {
  return std::make_unique<HeadlessDisplay>(width, height);
}

}  // namespace Engine
