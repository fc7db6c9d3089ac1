// A display in a window of the system, through SDL.
#include <SDL.h>

#include <algorithm>
#include <optional>

#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Host/Application.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Render/Display.h"
#include "Engine/Render/Quality.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Pointer.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr float kLargestShareOfDesktop = 0.9f;
constexpr std::pair<SDL_Keycode, Key> kKeys[] = {
    {SDLK_ESCAPE, Key::Escape},  {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter}, {SDLK_DELETE, Key::Delete},  {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_TAB, Key::Tab},        {SDLK_SPACE, Key::Space},    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},      {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},
    {SDLK_HOME, Key::Home},      {SDLK_END, Key::End},
};

enum class Contact { Begins, Moves, Ends };

void StartVideo() {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  const std::string_view driver = started ? SDL_GetCurrentVideoDriver() : "";
  if (!started || driver == "offscreen" || driver == "dummy") {
    throw GameError("there is no display to open a window on; --shot FILE draws into a picture instead");
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
    SDL_GL_SetAttribute(channel, 8);
}

float ScaleToFitDesktop(int height) {
  SDL_Rect desktop;
  if (SDL_GetDisplayUsableBounds(0, &desktop) != 0 || desktop.h >= height) return 1;
  return static_cast<float>(desktop.h) * kLargestShareOfDesktop / static_cast<float>(height);
}

void PressKey(const SDL_KeyboardEvent& event) {
  InputField* field = InputField::Focused();
  if (field && event.keysym.sym == SDLK_v && (event.keysym.mod & KMOD_CTRL) != 0) {
    const std::unique_ptr<char, decltype(&SDL_free)> pasted(SDL_GetClipboardText(), SDL_free);
    return field->Type(pasted ? pasted.get() : "");
  }
  for (const auto& [code, key] : kKeys) {
    if (code != event.keysym.sym) continue;
    // An escape that ends the editing must not also close the window.
    if (!event.repeat && !(field && key == Key::Escape)) Input::ReportKeyDown(key);
    if (field) field->PressKey(key);
  }
}

class WindowDisplay : public Display {
 public:
  WindowDisplay(const std::string& title, int width, int height) {
    StartVideo();
    const float scale = ScaleToFitDesktop(height);
    const auto scaled = [scale](int extent) { return static_cast<int>(static_cast<float>(extent) * scale); };
    m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, scaled(width),
                                scaled(height), SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    m_context = m_window ? SDL_GL_CreateContext(m_window) : nullptr;
    if (!m_context) throw GameError(std::string("no window with OpenGL ES 3 can be opened: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(Quality::Current().vSyncCount);
    SDL_StopTextInput();
    ReportGraphicsDevice();
  }

  ~WindowDisplay() override {
    SDL_GL_DeleteContext(m_context);
    SDL_DestroyWindow(m_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }

  Vector2 PixelSize() const override { return Measure(SDL_GL_GetDrawableSize); }

  void DeliverInput() override {
    for (SDL_Event event; SDL_PollEvent(&event) != 0;) Deliver(event);
    const bool wantsText = InputField::Focused() != nullptr;
    if (wantsText == (SDL_IsTextInputActive() == SDL_TRUE)) return;
    wantsText ? SDL_StartTextInput() : SDL_StopTextInput();
  }

  void Present() override { SDL_GL_SwapWindow(m_window); }

 private:
  unsigned Framebuffer() const override { return 0; }

  Vector2 Measure(void (*getSize)(SDL_Window*, int*, int*)) const {
    int width = 0;
    int height = 0;
    getSize(m_window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  // From shares of the window, counted from its upper left corner.
  Vector2 ToScreen(float across, float down) const { return Scaled(Vector2{across, 1 - down}, PixelSize()); }

  Vector2 MouseToScreen(int x, int y) const {
    const Vector2 size = Measure(SDL_GetWindowSize);
    return ToScreen(static_cast<float>(x) / size.x, static_cast<float>(y) / size.y);
  }

  void Deliver(const SDL_Event& event) {
    switch (event.type) {
      case SDL_QUIT: return Application::Quit();
      case SDL_APP_WILLENTERBACKGROUND: return Frame::NotifyPause(true);
      case SDL_APP_DIDENTERFOREGROUND: return Frame::NotifyPause(false);
      case SDL_KEYDOWN: return PressKey(event.key);
      case SDL_TEXTINPUT:
        if (InputField* field = InputField::Focused()) field->Type(event.text.text);
        return;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) return;
        m_mouseIsDown = event.type == SDL_MOUSEBUTTONDOWN;
        m_mouse = MouseToScreen(event.button.x, event.button.y);
        return Point(Pointer::kMouseId, m_mouse, m_mouseIsDown ? Contact::Begins : Contact::Ends);
      case SDL_MOUSEMOTION:
        m_mouse = MouseToScreen(event.motion.x, event.motion.y);
        return m_mouseIsDown ? Point(Pointer::kMouseId, m_mouse, Contact::Moves)
                             : Pointer::Move(Pointer::kMouseId, m_mouse);
      case SDL_MOUSEWHEEL:
        return Pointer::TurnWheel(m_mouse, {static_cast<float>(event.wheel.x), static_cast<float>(event.wheel.y)});
      case SDL_FINGERDOWN: return Touch(event.tfinger, Contact::Begins);
      case SDL_FINGERMOTION: return Touch(event.tfinger, Contact::Moves);
      case SDL_FINGERUP: return Touch(event.tfinger, Contact::Ends);
      default: return;
    }
  }

  // The system numbers fingers as it likes; the game gets the smallest free number.
  void Touch(const SDL_TouchFingerEvent& event, Contact contact) {
    auto slot = std::find(m_fingers.begin(), m_fingers.end(), event.fingerId);
    if (slot == m_fingers.end() && contact == Contact::Begins) slot = std::find(m_fingers.begin(), slot, std::nullopt);
    if (slot == m_fingers.end()) return;
    *slot = contact == Contact::Ends ? std::nullopt : std::optional(event.fingerId);
    Point(static_cast<int>(slot - m_fingers.begin()), ToScreen(event.x, event.y), contact);
  }

  // A press that begins on a debug window is that window's until it ends.
  void Point(int id, Vector2 position, Contact contact) {
    if (contact == Contact::Begins && DebugWindows::CoversPoint(position)) m_debugPointer = id;
    if (m_debugPointer == id) {
      DebugWindows::ReportPointer(position, contact != Contact::Ends);
      if (contact == Contact::Ends) m_debugPointer.reset();
    } else if (contact == Contact::Ends) {
      Input::ReportTouchEnd(id);
      Pointer::Release(id, position);
    } else {
      Input::ReportTouch({id, position});
      contact == Contact::Begins ? Pointer::Press(id, position) : Pointer::Move(id, position);
    }
  }

  static constexpr size_t kMostFingers = 10;

  SDL_Window* m_window = nullptr;
  SDL_GLContext m_context = nullptr;
  Vector2 m_mouse;
  bool m_mouseIsDown = false;
  std::array<std::optional<SDL_FingerID>, kMostFingers> m_fingers;
  std::optional<int> m_debugPointer;
};

}  // namespace

std::unique_ptr<Display> Display::OpenWindow(const std::string& title, int width, int height) {
  return std::make_unique<WindowDisplay>(title, width, height);
}

}  // namespace Engine
