/*
 * Turns SDL events into calls to the game's input, the pointer, the focused field and the pause
 * handling. Deliver sorts them by type; mouse and fingers both end in Point, which gives each
 * contact either to the debug windows or to the game. Positions are first converted to the
 * screen's unit, with y up and without the bars beside the picture. Presses outlast single events,
 * so the mouse button, the finger slots and the debug pointer are remembered, and a pause ends
 * them all through LetGoOfAll.
 */
#include "Engine/Render/WindowInput.h"

#include <SDL.h>

#include <algorithm>

#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Host/Application.h"
#include "Engine/Io/Preferences.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/TapGuard.h"

namespace Engine {
namespace {

using SystemText = std::unique_ptr<char, decltype(&SDL_free)>;

constexpr std::pair<SDL_Keycode, Key> kKeys[] = {
    {SDLK_ESCAPE, Key::Escape},  {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter}, {SDLK_DELETE, Key::Delete},  {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_TAB, Key::Tab},        {SDLK_SPACE, Key::Space},    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},      {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},
    {SDLK_HOME, Key::Home},      {SDLK_END, Key::End},        {SDLK_F1, Key::F1},
    {SDLK_F6, Key::F6},          {SDLK_F7, Key::F7},          {SDLK_F8, Key::F8},
};

// They steer by their places, whatever letters the keyboard has there.
constexpr std::pair<SDL_Scancode, Key> kSteeringKeys[] = {
    {SDL_SCANCODE_W, Key::W}, {SDL_SCANCODE_A, Key::A}, {SDL_SCANCODE_S, Key::S}, {SDL_SCANCODE_D, Key::D}};

// A stick at rest is never quite in the middle.
constexpr float kPadDeadZone = 0.2f;

// Does nothing without a focused field or without a text, so callers need to check neither.
void Edit(void (InputField::*edit)(std::string_view), const char* text) {
  if (InputField* field = InputField::Focused(); field && text) (field->*edit)(text);
}

// The order decides who gets a key: first the input method, then the field's shortcuts, then the
// game, and the field once more for keys such as the arrows.
void PressKey(const SDL_KeyboardEvent& event) {
  InputField* field = InputField::Focused();
  // The keys are the input method's until it has finished.
  if (field && field->IsComposing()) return;
  if (field && event.keysym.sym == SDLK_v && (event.keysym.mod & KMOD_CTRL) != 0) {
    // The temporary owner lives until Type has returned, and frees the clipboard's text only then.
    return Edit(&InputField::Type, SystemText(SDL_GetClipboardText(), SDL_free).get());
  }
  if (field && event.keysym.sym == SDLK_a && (event.keysym.mod & KMOD_CTRL) != 0) return field->PressKey(Key::A);
  for (const auto& [place, key] : kSteeringKeys) {
    // A held key is reported once. While a field has the focus, these letters are only text and
    // steer nothing.
    if (place == event.keysym.scancode && !event.repeat && !field) Input::ReportKeyDown(key);
  }
  for (const auto& [code, key] : kKeys) {
    if (code != event.keysym.sym) continue;
    // An escape that ends the editing must not also close the window.
    if (!event.repeat && !(field && key == Key::Escape)) Input::ReportKeyDown(key);
    // Repeats reach the field, unlike the game: a held backspace goes on deleting.
    if (field) field->PressKey(key);
  }
}

// Unlike a press, a release is reported whether or not a field has the focus. Otherwise a key held
// while a field gains the focus would stay down for the game.
void ReleaseKey(const SDL_KeyboardEvent& event) {
  for (const auto& [place, key] : kSteeringKeys) {
    if (place == event.keysym.scancode) Input::ReportKeyUp(key);
  }
  for (const auto& [code, key] : kKeys) {
    if (code == event.keysym.sym) Input::ReportKeyUp(key);
  }
}

}  // namespace

// From shares of the window, counted from its upper left corner.
Vector2 WindowInput::ToScreen(float across, float down) const {
  // With a share of 0.5 the picture spans 0.25 to 0.75 of the window: 0.25 becomes (0.25 - 0.5) /
  // 0.5 + 0.5 = 0, and 0.75 becomes 1. A point on a bar falls below 0 or above 1 and is not
  // clamped.
  return Scaled(Vector2{(across - .5f) / m_shownShare + .5f, 1 - down}, Screen::Size());
}

Vector2 WindowInput::MouseToScreen(int x, int y, Vector2 windowSize) const {
  return ToScreen(static_cast<float>(x) / windowSize.x, static_cast<float>(y) / windowSize.y);
}

void WindowInput::Deliver(const SDL_Event& event, Vector2 windowSize, float shownShare) {
  m_shownShare = shownShare;
  switch (event.type) {
    // Pausing first ends all presses and flushes the preferences before the program is asked to
    // quit.
    case SDL_QUIT: SetPaused(true); return Application::Quit();
    case SDL_APP_WILLENTERBACKGROUND: return SetPaused(true);
    case SDL_APP_DIDENTERFOREGROUND:
      SetPaused(false);
      // What shows on the return must be seen before a tap counts.
      return TapGuard::LetBeSeen(TapGuard::Place::WholeScreen);
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) SetPaused(true);
      if (event.window.event == SDL_WINDOWEVENT_RESTORED) SetPaused(false);
      return;
    case SDL_KEYDOWN: return PressKey(event.key);
    case SDL_KEYUP: return ReleaseKey(event.key);
    case SDL_CONTROLLERDEVICEADDED: SDL_GameControllerOpen(event.cdevice.which); return;
    case SDL_CONTROLLERDEVICEREMOVED:
      SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
      // A pad unplugged with its stick tilted sends no more motion, and would steer on without
      // this.
      return Input::ReportPadStick(m_padStick = {});
    case SDL_CONTROLLERAXISMOTION: return TiltPad(event.caxis);
    case SDL_TEXTINPUT: return Edit(&InputField::Type, event.text.text);
    case SDL_TEXTEDITING: return Edit(&InputField::Compose, event.edit.text);
    // For the extended event SDL leaves freeing the text to the receiver; the owner does so after
    // Compose.
    case SDL_TEXTEDITING_EXT: return Edit(&InputField::Compose, SystemText(event.editExt.text, SDL_free).get());
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) return;
      m_mouse = MouseToScreen(event.button.x, event.button.y, windowSize);
      m_mouseIsDown = event.type == SDL_MOUSEBUTTONDOWN;
      // This release belongs to a press that was never passed on, so the press is made up first
      // and the pair still makes a click. End() stands first in the condition, so that it also
      // runs when the button goes down.
      if (m_lostPress.End() && !m_mouseIsDown) Point(Pointer::kMouseId, m_mouse, Contact::Begins);
      return Point(Pointer::kMouseId, m_mouse, m_mouseIsDown ? Contact::Begins : Contact::Ends);
    case SDL_MOUSEMOTION:
      m_mouse = MouseToScreen(event.motion.x, event.motion.y, windowSize);
      Input::ReportMouse(m_mouse);
      // Must come before the choice below: it may set m_mouseIsDown, and then this motion already
      // counts as a drag.
      PressAgain();
      return m_mouseIsDown ? Point(Pointer::kMouseId, m_mouse, Contact::Moves)
                           : Pointer::Move(Pointer::kMouseId, m_mouse);
    case SDL_MOUSEWHEEL:
      Input::ReportWheel(static_cast<float>(event.wheel.y));
      return Pointer::TurnWheel(m_mouse, {static_cast<float>(event.wheel.x), static_cast<float>(event.wheel.y)});
    case SDL_FINGERDOWN: return Touch(event.tfinger, Contact::Begins);
    case SDL_FINGERMOTION: return Touch(event.tfinger, Contact::Moves);
    case SDL_FINGERUP: return Touch(event.tfinger, Contact::Ends);
    default: return;
  }
}

void WindowInput::TiltPad(const SDL_ControllerAxisEvent& event) {
  // The axis goes from -32768 to 32767, so the lowest value would come out slightly below -1.
  const float tilt = std::max(static_cast<float>(event.value) / SDL_JOYSTICK_AXIS_MAX, -1.0f);
  if (event.axis == SDL_CONTROLLER_AXIS_LEFTX) m_padStick.x = tilt;
  if (event.axis == SDL_CONTROLLER_AXIS_LEFTY) m_padStick.y = -tilt;
  // The length of both axes counts: 0.15 on each gives 0.21 and passes, though neither would
  // alone. m_padStick keeps the small values too, since each event brings only one axis.
  Input::ReportPadStick(m_padStick.Length() > kPadDeadZone ? m_padStick : Vector2());
}

// The system numbers fingers as it likes; the game gets the smallest free number.
void WindowInput::Touch(const SDL_TouchFingerEvent& event, Contact contact) {
  auto slot = std::find(m_fingers.begin(), m_fingers.end(), event.fingerId);
  // If finger 0 is lifted while 1 stays, the next finger gets 0 again. With all ten slots taken
  // the search ends at end(), and the finger is ignored, as are its later events.
  if (slot == m_fingers.end() && contact == Contact::Begins) slot = std::find(m_fingers.begin(), slot, std::nullopt);
  if (slot == m_fingers.end()) return;
  *slot = contact == Contact::Ends ? std::nullopt : std::optional(event.fingerId);
  Point(static_cast<int>(slot - m_fingers.begin()), ToScreen(event.x, event.y), contact);
}

// A press that begins on a debug window is that window's until it ends.
void WindowInput::Point(int id, Vector2 position, Contact contact) {
  // Only one contact at a time can belong to the debug windows. It stays theirs even when it moves
  // off them, so the game never sees half a press.
  if (contact == Contact::Begins && !m_debugPointer && DebugWindows::CoversPoint(position)) m_debugPointer = id;
  if (m_debugPointer == id) {
    const bool isOver = contact == Contact::Ends || contact == Contact::IsLost;
    DebugWindows::ReportPointer(position, !isOver);
    if (isOver) m_debugPointer.reset();
  } else if (contact == Contact::IsLost) {
    Input::ReportTouchEnd(id);
    // A lost contact is cancelled and not released, so it has no position to end at.
    Pointer::Cancel(id);
  } else if (contact == Contact::Ends) {
    Input::ReportTouchEnd(id);
    Pointer::Release(id, position);
  } else {
    Input::ReportTouch({id, position});
    contact == Contact::Begins ? Pointer::Press(id, position) : Pointer::Move(id, position);
  }
}

// Nobody hears when a button or a finger is lifted while the window is out of sight.
void WindowInput::LetGoOfAll() {
  // Clearing the flag while testing it makes a second call do nothing.
  if (std::exchange(m_mouseIsDown, false)) {
    m_lostPress.Begin();
    Point(Pointer::kMouseId, m_mouse, Contact::IsLost);
  }
  for (size_t slot = 0; slot < m_fingers.size(); ++slot) {
    if (std::exchange(m_fingers[slot], std::nullopt)) Point(static_cast<int>(slot), {}, Contact::IsLost);
  }
}

void WindowInput::PressAgain() {
  if (!m_lostPress.FindNextPress()) return;
  m_mouseIsDown = true;
  Point(Pointer::kMouseId, m_mouse, Contact::Begins);
}

// A phone reports each change twice, as the program's and as its window's.
void WindowInput::SetPaused(bool paused) {
  // Only a change goes on, so the second report of the same state neither mutes nor notifies
  // again.
  if (std::exchange(m_paused, paused) == paused) return;
  // Contacts end before the game hears of the pause.
  paused ? LetGoOfAll() : PressAgain();
  SoundDevice::SetMuted(paused);
  Frame::NotifyPause(paused);
  // The system may end a paused program without another word.
  if (paused) Preferences::Flush();
}

}  // namespace Engine
