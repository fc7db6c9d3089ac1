// A display in a window of the system, through SDL.
#define EGL_NO_X11
#include <EGL/egl.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <optional>

#include "Engine/Render/Display.h"
#include "Engine/Render/DrawingBuffer.h"
#include "Engine/Render/Quality.h"
#include "Engine/Render/WindowInput.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr float kLargestShareOfDesktop = 0.9f;
// Width by height. No tablet is wider; a desktop that arranges windows by itself may ask for more, and then sees bars.
constexpr float kWidestPicture = 0.75f;

void StartVideo() {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  const std::string_view driver = started ? SDL_GetCurrentVideoDriver() : "";
  if (!started || driver == "offscreen" || driver == "dummy") {
    throw GameError("there is no display to open a window on; --shot FILE draws into a picture instead");
  }
  SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);  // where it fails, there are no game pads
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
    SDL_GL_SetAttribute(channel, 8);
}

float ScaleToFitDesktop(int height) {
  SDL_Rect desktop;
  if (SDL_GetDisplayUsableBounds(0, &desktop) != 0 || desktop.h >= height) return 1;
  return static_cast<float>(desktop.h) * kLargestShareOfDesktop / static_cast<float>(height);
}

// An input method offers its candidates beside this place.
SDL_Rect PlaceInWindow(const UiRect& rect, Vector2 windowSize) {
  const float scale = windowSize.y / Screen::Size().y;
  const Vector2 bar{(windowSize.x - Screen::Size().x * scale) / 2, 0};
  const Vector2 lowerLeft = Screen::FromWorld(rect.WorldCorners()[0]) * scale + bar;
  const Vector2 upperRight = Screen::FromWorld(rect.WorldCorners()[2]) * scale + bar;
  return {static_cast<int>(lowerLeft.x), static_cast<int>(windowSize.y - upperRight.y),
          static_cast<int>(upperRight.x - lowerLeft.x), static_cast<int>(upperRight.y - lowerLeft.y)};
}

class WindowDisplay : public Display {
 public:
  WindowDisplay(const std::string& title, int width, int height) {
    StartVideo();
    const float scale = ScaleToFitDesktop(height);
    const auto scaled = [scale](int extent) { return static_cast<int>(static_cast<float>(extent) * scale); };
    m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, scaled(width),
                                scaled(height), SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE);
    m_context = m_window ? SDL_GL_CreateContext(m_window) : nullptr;
    if (!m_context) throw GameError(std::string("no window with OpenGL ES 3 can be opened: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(Quality::Current().vSyncCount);
    SDL_StopTextInput();
    ReportGraphicsDevice();
    // A graphics card would copy the picture for this, and draws it anew as quickly.
    m_keepsPicture = IsSoftware() && eglSurfaceAttrib(eglGetCurrentDisplay(), eglGetCurrentSurface(EGL_DRAW),
                                                      EGL_SWAP_BEHAVIOR, EGL_BUFFER_PRESERVED) == EGL_TRUE;
  }

  ~WindowDisplay() override {
    m_framed.reset();
    SDL_GL_DeleteContext(m_context);
    SDL_DestroyWindow(m_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  Vector2 PixelSize() const override { return WithoutBars(Measure(SDL_GL_GetDrawableSize)); }

  bool DeliverInput() override {
    bool wasActive = false;
    const Vector2 windowSize = Measure(SDL_GetWindowSize);
    for (SDL_Event event; SDL_PollEvent(&event) != 0;) {
      wasActive |= event.type >= SDL_KEYDOWN && event.type < SDL_CLIPBOARDUPDATE;
      m_wasExposed |= event.type == SDL_WINDOWEVENT || event.type == SDL_RENDER_TARGETS_RESET;
      m_input.Deliver(event, windowSize, WithoutBars(windowSize).x / windowSize.x);
    }
    FollowFocus(windowSize);
    ReleaseKeys();
    return wasActive;
  }

  bool KeepsPicture() const override { return m_keepsPicture || m_framed; }
  bool TakeExposure() override { return std::exchange(m_wasExposed, false); }
  bool IsInSight() const override {
    return (SDL_GetWindowFlags(m_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) == 0;
  }

  void BeginFrame() override {
    const Vector2 windowSize = Measure(SDL_GL_GetDrawableSize);
    const Vector2 size = WithoutBars(windowSize);
    if (size == windowSize) {
      m_framed.reset();
    } else if (!m_framed || m_framed->Size() != size) {
      m_framed.emplace(size);
    }
    Display::BeginFrame();
  }
  void Present() override {
    if (m_framed) m_framed->ShowInWindow(Measure(SDL_GL_GetDrawableSize));
    SDL_GL_SwapWindow(m_window);
  }
  void AwaitInput(double seconds) override { SDL_WaitEventTimeout(nullptr, static_cast<int>(seconds * 1000)); }
  void Wake() override {
    SDL_Event event{.type = SDL_USEREVENT};
    SDL_PushEvent(&event);
  }

 private:
  unsigned Framebuffer() const override { return m_framed ? m_framed->Framebuffer() : 0; }

  static Vector2 WithoutBars(Vector2 window) {
    return {std::min(window.x, std::round(window.y * kWidestPicture)), window.y};
  }

  Vector2 Measure(void (*getSize)(SDL_Window*, int*, int*)) const {
    int width = 0;
    int height = 0;
    getSize(m_window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  // The system's text input, with a phone's keyboard, is on for as long as a field has the focus.
  void FollowFocus(Vector2 windowSize) {
    const bool keyboardWasClosed = m_editedField && SDL_IsTextInputActive() == SDL_FALSE;
    if (keyboardWasClosed) m_editedField->Unfocus();
    InputField* field = InputField::Focused();
    if (field) TellPlace(PlaceInWindow(field->GetRect(), windowSize));
    if (field && field == m_editedField && !keyboardWasClosed) return;
    // Stopping also drops what was being composed for the field before.
    if (SDL_IsTextInputActive() == SDL_TRUE) {
      SDL_StopTextInput();
      m_missesReleases = true;
    }
    m_editedField = field;
    if (field) SDL_StartTextInput();
  }

  void TellPlace(const SDL_Rect& place) {
    if (SDL_RectEquals(&place, &m_toldPlace) == SDL_TRUE) return;
    m_toldPlace = place;
    SDL_SetTextInputRect(&place);
  }

  // The input method may have kept the release of a key for itself. An escape that is still held would come down once
  // more, and close the window, too.
  void ReleaseKeys() {
    if (!m_missesReleases || SDL_GetKeyboardState(nullptr)[SDL_SCANCODE_ESCAPE] != 0) return;
    m_missesReleases = false;
    SDL_ResetKeyboard();
  }

  SDL_Window* m_window = nullptr;
  SDL_GLContext m_context = nullptr;
  std::optional<DrawingBuffer> m_framed;  // while there are bars beside the picture
  bool m_keepsPicture = false;
  bool m_wasExposed = true;
  bool m_missesReleases = false;
  WindowInput m_input;
  Ref<InputField> m_editedField;
  SDL_Rect m_toldPlace{};  // to the input method
};

}  // namespace

std::unique_ptr<Display> Display::OpenWindow(const std::string& title, int width, int height) {
  return std::make_unique<WindowDisplay>(title, width, height);
}

}  // namespace Engine
