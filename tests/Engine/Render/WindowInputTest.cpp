/*
 * Hands made-up SDL events to the window's input and checks what reaches touches, buttons, text
 * fields, components and sound. Deliver passes an event on as the window would, with the current
 * screen size, and Finger and WithText build the awkward ones. Some effects come at once with the
 * event, such as a click on release, while others need StepFrames, so the two are mixed with care.
 * Several tests send the pairs of events with which a system puts a game aside and brings it back.
 */
#include "Engine/Render/WindowInput.h"

#include <SDL2/SDL_events.h>

#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Screen.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Paths.h"

namespace Engine {
namespace {

class WindowEvents : public testing::Test {
 protected:
  void Deliver(const SDL_Event& event) { m_input.Deliver(event, Screen::Size()); }

  // In pixels from the upper left corner.
  void Finger(Uint32 type, SDL_FingerID finger, Vector2 at) {
    // SDL gives the places of fingers as parts of the window from 0 to 1, hence the division.
    Deliver(
        {.tfinger = {.type = type, .fingerId = finger, .x = at.x / Screen::Size().x, .y = at.y / Screen::Size().y}});
  }

  template <class TextEvent>
  static TextEvent WithText(TextEvent event, std::string_view text) {
    // Copies no final zero. The rest of the event's array is zero from its initialisation and ends
    // the text, so this must be shorter than the array.
    text.copy(event.text, text.size());
    return event;
  }

  WindowInput m_input;
};

TEST_F(WindowEvents, OneFingerScrollsWhileOthersTap) {
  SceneObject& window = OpenTemplate(R"(
window W
  m_scroll tl 200x500
    Viewport fill clip
      Content top *x2000
  m_btn tr 100x100)");
  const ScrollView& view = ComponentAt<ScrollView>(window, "m_scroll");
  int clicks = 0;
  ObjectHandle(window.Find("m_btn")).click([&clicks] { ++clicks; });

  Finger(SDL_FINGERDOWN, 9001, {100, 400});
  Finger(SDL_FINGERMOTION, 9001, {100, 300});
  Finger(SDL_FINGERDOWN, 77, {700, 50});
  StepFrames(1);
  ASSERT_EQ(Input::Touches().size(), 2u);
  // The system's 77 has become 1: fingers are numbered in the order in which they came down,
  // whatever their own numbers are.
  EXPECT_EQ(Input::Touches()[1].fingerId, 1);
  Finger(SDL_FINGERUP, 77, {700, 50});
  EXPECT_EQ(clicks, 1);

  // This finger moves by 300 within the same view. The scroll must stay at the 100 that the first
  // finger made on its way from 400 to 300.
  Finger(SDL_FINGERDOWN, 78, {50, 400});
  Finger(SDL_FINGERUP, 78, {50, 100});
  StepFrames(10);
  EXPECT_NEAR(view.Scrolled(Axis::Vertical), 100, 0.1) << "a second finger has taken the view from the first";
  Finger(SDL_FINGERUP, 9001, {100, 300});
  StepFrames(1);
  EXPECT_FALSE(view.IsDragged());
  EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(WindowEvents, ComposedTextShowsAtTheCaretButCountsOnlyWhenItIsFinished) {
  LoadContentFolder(TestPaths::Content());
  SceneObject& window = OpenTemplate("window W\n  name =InputBox");
  const InputHandle name(window.Find("name"));
  const Text& label = ComponentAt<Text>(window, "name/Text");
  name.text("云鹤");
  name.focus();
  // Puts the caret between the two characters, where the composed text has to appear.
  name->PressKey(Key::Left);

  Deliver({.edit = WithText(SDL_TextEditingEvent{.type = SDL_TEXTEDITING}, "zhong")});
  // While a text is being composed, Backspace belongs to the input method, so it may take nothing
  // from the field.
  Deliver({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_BACKSPACE}}});
  EXPECT_EQ(label.GetText(), "云zhong鹤");
  EXPECT_EQ(name.text(), "云鹤");
  // The line runs under the five composed letters alone, each .55 of the font size wide.
  EXPECT_NEAR(RectAt(window, "name/Text/Underline").Width(), 5 * 0.55 * label.FontSize(), 0.1);

  Deliver({.text = WithText(SDL_TextInputEvent{.type = SDL_TEXTINPUT}, "中")});
  EXPECT_EQ(name.text(), "云中鹤");
  EXPECT_EQ(window.Find("name/Text/Underline"), nullptr);

  // Leaving the field finishes what was being composed at the caret, instead of throwing it away.
  name->Compose("人");
  name->Unfocus();
  EXPECT_EQ(name.text(), "云中人鹤") << "what the player saw is lost";
}

TEST_F(WindowEvents, APasswordThatAnInputMethodHasTouchedIsDroppedAndThePressDoesNothingElse) {
  LoadContentFolder(TestPaths::Content());
  SceneObject& window =
      OpenTemplate("window W\n  password =InputBox tl +InputField content=Password\n  m_btn br 100x100");
  const InputHandle password(window.Find("password"));
  int clicks = 0;
  ObjectHandle(window.Find("m_btn")).click([&clicks] { ++clicks; });
  std::vector<std::string> ends;
  // Both kinds of end go into one list, so that it shows their order and that a dropped password
  // isn't reported as ended, too.
  password.ended([&ends](const std::string& text) { ends.push_back(text); });
  password->onDropped += [&ends] { ends.push_back("dropped"); };
  const auto compose = [this](std::string_view text) {
    Deliver({.edit = WithText(SDL_TextEditingEvent{.type = SDL_TEXTEDITING}, text)});
  };
  const auto type = [this](std::string_view text) {
    Deliver({.text = WithText(SDL_TextInputEvent{.type = SDL_TEXTINPUT}, text)});
  };
  const auto pressButton = [&window] {
    StepFrames(60);
    // An empty answer means that the tap itself had no complaint. Whether the button took it is
    // told by the count of clicks.
    EXPECT_EQ(Tap(window, "m_btn"), "");
  };

  // First round: the composition is still open when the button is pressed.
  password.focus();
  type("a1");
  compose("密码");
  pressButton();
  EXPECT_EQ(password.text(), "") << "he would type the rest of it behind what is left";
  password.focus();
  // Second round: the composition is finished and plain digits follow, yet the whole text is
  // dropped, and the press still makes no click.
  compose("密码");
  type("密码");
  compose("");
  type("23");
  pressButton();
  EXPECT_EQ(password.text(), "");
  EXPECT_EQ(clicks, 0);

  password.focus();
  compose("密码");
  type("密码");
  compose("");
  // Third round: two strokes remove the two composed characters. What then comes from the input
  // method is the same plain letters it showed, so the text is kept, its end is reported and the
  // press clicks.
  Deliver({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_BACKSPACE}}});
  Deliver({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_BACKSPACE}}});
  compose("mima");
  type("mima");
  pressButton();
  EXPECT_THAT(ends, testing::ElementsAre("dropped", "dropped", "mima"));
  EXPECT_EQ(clicks, 1);
}

TEST_F(WindowEvents, SteeringKeysGoByTheirPlacesAndShortcutsByTheirLetters) {
  LoadContentFolder(TestPaths::Content());
  const auto press = [this](SDL_Scancode place, SDL_Keycode letter, Uint16 modifiers = 0) {
    Deliver({.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = letter, .mod = modifiers}}});
    StepFrames(1);
  };
  // The place of W steers although the key says Z. The key in the place of Z, which says W, must
  // not.
  press(SDL_SCANCODE_W, SDLK_z);  // as a French keyboard has it
  EXPECT_EQ(Input::Axes(), (Vector2{0, 1}));
  Deliver({.key = {.type = SDL_KEYUP, .keysym = {.scancode = SDL_SCANCODE_W, .sym = SDLK_z}}});
  press(SDL_SCANCODE_Z, SDLK_w);
  EXPECT_EQ(Input::Axes(), Vector2());

  const InputHandle name(OpenTemplate("window W\n  name =InputBox").Find("name"));
  name.text("鹤");
  name.focus();
  // The place of A, but the letter Q: had this selected all, the typed character would have
  // replaced the old one instead of following it.
  press(SDL_SCANCODE_A, SDLK_q, KMOD_LCTRL);
  name->Type("云");
  EXPECT_EQ(name.text(), "鹤云");
  // Now the letter is A, so all is selected. The plain key after it must leave the selection
  // alone, and the typed z replaces everything.
  press(SDL_SCANCODE_Q, SDLK_a, KMOD_LCTRL);
  press(SDL_SCANCODE_W, SDLK_z);
  name->Type("z");
  EXPECT_EQ(name.text(), "z");
}

TEST_F(WindowEvents, APressEndsWithoutAClickWhenTheWindowIsMinimised) {
  SceneObject& window = OpenTemplate("window W\n  m_btn fill");
  int clicks = 0;
  ObjectHandle(window.Find("m_btn")).click([&clicks] { ++clicks; });
  // A mouse button and a finger are both down, and minimising has to end them both, since their
  // releases may never arrive.
  Deliver({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 50, .y = 50}});
  Finger(SDL_FINGERDOWN, 9001, {100, 400});
  StepFrames(1);
  ASSERT_EQ(Input::Touches().size(), 2u);

  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
  Deliver({.motion = {.type = SDL_MOUSEMOTION, .x = 60, .y = 60}});
  StepFrames(1);
  EXPECT_TRUE(Input::Touches().empty());
  EXPECT_EQ(clicks, 0);

  // SDL reports only the end of the next press.
  Deliver({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = 60, .y = 60}});
  // A release without a press before it therefore counts as a whole click.
  EXPECT_EQ(clicks, 1);
}

TEST_F(WindowEvents, ASecondTapOnTheGamesIconHitsNothingInIt) {
  SceneObject& window = OpenTemplate("window W\n  m_btn tl 100x100");
  int clicks = 0;
  ObjectHandle(window.Find("m_btn")).click([&clicks] { ++clicks; });
  const auto tap = [this] {
    // The finger stays down for three frames, so that the press is seen by frames of its own
    // before it ends.
    Finger(SDL_FINGERDOWN, 1, {50, 50});
    StepFrames(3);
    Finger(SDL_FINGERUP, 1, {50, 50});
  };
  Deliver({.type = SDL_APP_WILLENTERBACKGROUND});
  Frame::Wake(200);
  Deliver({.type = SDL_APP_DIDENTERFOREGROUND});
  // Five frames after the return a tap is still ignored; after 30 more, and those of the first
  // tap, it counts.
  StepFrames(5);
  tap();
  EXPECT_EQ(clicks, 0);
  StepFrames(30);
  tap();
  EXPECT_EQ(clicks, 1);
}

TEST_F(WindowEvents, ComponentsHearOfEachPauseOnce) {
  struct Sleeper : Component {
    void OnPause(bool paused) override { heard.push_back(paused); }
    std::vector<bool> heard;
  };
  const Sleeper& sleeper = SceneObject::Create("sleeper").Add<Sleeper>();
  // Minimising and going to the background overlap here. The second may not announce the pause
  // again, nor may the two ways back each announce its end.
  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
  Deliver({.type = SDL_APP_WILLENTERBACKGROUND});
  Deliver({.type = SDL_APP_DIDENTERFOREGROUND});
  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
  EXPECT_THAT(sleeper.heard, testing::ElementsAre(true, false));
}

TEST_F(WindowEvents, AMinimisedWindowIsSilentWhileItsSoundsPlayOn) {
  SoundSource& source = SceneObject::Create("speaker").Add<SoundSource>();
  // Two samples for each moment, left and right, so the clip lasts one second.
  source.clip = std::make_shared<SoundClip>(SoundClip{std::vector(2 * SoundClip::kFramesPerSecond, 0.8f)});
  source.Play();
  // No sample has this value, so it can't be mistaken for silence or for sound.
  float last = -1;
  SoundDevice::SetRecorder([&last](std::span<const float> samples) { last = samples.back(); });
  Frame::Step(0.1);
  EXPECT_NEAR(last, 0.8f, 0.01f);
  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
  Frame::Step(0.1);
  EXPECT_EQ(last, 0);
  Deliver({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
  // The silent tenth counts as played: .1 + .1 + .7 = .9 of the second, so the sound is still
  // heard. The next .2 carry it past its end.
  Frame::Step(0.7);
  EXPECT_NEAR(last, 0.8f, 0.01f);
  Frame::Step(0.2);
  EXPECT_FALSE(source.IsPlaying());
  // The recorder writes to a local variable and must be gone before that is.
  SoundDevice::SetRecorder(nullptr);
}

}  // namespace
}  // namespace Engine
