/*
 * Sends presses, moves and releases to windows built from templates and checks which control hears
 * of them, in what order, and why a tap may come to nothing. Much of it concerns the guard that
 * refuses a tap when the control under the finger has changed too recently for the player to have
 * noticed. The guard remembers earlier taps and counts frames, so tests step about 20 frames to
 * get clear of the previous tap and 6 or 12 to stay within its reach. The last test uses the same
 * templates to look for layout faults without any tap.
 */
#include "Engine/Ui/Pointer.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Ui/EventTrigger.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/TapGuard.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/UiRect.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

// The names are looked up by the action's number, so their order must match that of PointerAction.
// The trace is held by reference and must live as long as events can still arrive.
void Record(SceneObject& object, std::initializer_list<PointerAction> actions, std::string& trace) {
  static const char* const kNames[] = {"down", "up", "click", "exit", "begin", "drag", "end"};
  for (const PointerAction action : actions) {
    object.GetOrAdd<EventTrigger>().Add(action, [&trace, action](const PointerEvent&) {
      trace += std::string(kNames[static_cast<int>(action)]) + " ";
    });
  }
}

// An empty answer means that the tap arrived; otherwise Tap tells the reason and no click may
// follow. What counts as cover is the point here: a nearly transparent veil (#00000003) covers,
// while a "nohit" glow, a plain label and an image without colour do not. The 10x400 veil turned
// by 90 degrees lies flat beside the button and misses it, and order=1 lifts a node above later
// ones.
TEST(Pointer, ATapArrivesOrSaysWhyNot) {
  const std::pair<std::string, std::string> cases[] = {
      {"  m_btn\n    icon fill #ff0000", ""},
      {"  m_btn\n  label fill \"text\"", ""},
      {"  m_btn\n  glow fill #ff0000 nohit", ""},
      {"  m_btn\n  m_imgEmpty fill", ""},
      {"  m_btn order=1\n  veil fill #000000", ""},
      {"  m_btn\n  veil 10x400 tl 450,600 #000000", ""},
      {"  m_btn\n  veil 10x400 cc 0,100 pivot=.5,.5 rot=90 #000000", ""},
      {"  m_btn\n  veil fill #00000003", "m_btn is covered by veil"},
      {"  veil fill #000000 order=1\n  m_btn", "m_btn is covered by veil"},
      {"  m_btn\n    inner fill :btn", "m_btn is covered by m_btn/inner"},
      {"  m_btn hide", "m_btn is hidden"},
      {"  m_btn tl -200,0", "m_btn is off the screen"},
      {"  other", "m_btn does not exist"},
  };
  for (const auto& [nodes, answer] : cases) {
    SceneObject& window = OpenTemplate("window W\n" + nodes);
    int clicks = 0;
    ObjectHandle(window.Find("m_btn")).click([&clicks] { ++clicks; });
    EXPECT_EQ(Tap(window, "m_btn"), answer) << nodes;
    EXPECT_EQ(clicks, answer.empty() ? 1 : 0) << nodes;
    SceneObject::Destroy(&window);
    // Waits until the last tap no longer counts, or the next case's button, new at the same place,
    // could be refused.
    StepFrames(20);
  }
}

// The screen is 1334 high and y counts upwards, so 1309 is 25 below the top. The second point lies
// on the 200x200 button but outside the 50x50 mask that clips it.
TEST(Pointer, ClippedPartsTakeNoTaps) {
  SceneObject& window = OpenTemplate("window W\n  mask tl 50x50 clip\n    m_btn tl 200x200");
  EXPECT_EQ(Pointer::HitTest({25, 1309}), window.Find("mask/m_btn"));
  EXPECT_EQ(Pointer::HitTest({100, 1309}), nullptr);
}

TEST(Pointer, ActionsComeInOrder) {
  using enum PointerAction;
  SceneObject& window = OpenTemplate("window W\n  pad 400x400\n    key 100x100");
  std::string trace;
  Record(*window.Find("pad/key"), {Down, Up, Click, Exit}, trace);
  // Hands over the trace and empties it, so each step is compared on its own.
  const auto traceOf = [&trace] { return std::exchange(trace, ""); };

  // The qualifier is needed because the enumerator Drag, brought in by "using enum", hides the
  // function. The key reaches 50 to each side: a drag of 30 ends on it and clicks, one of 80
  // leaves it and does not.
  Engine::Drag(*window.Find("pad/key"), {30, 0});
  EXPECT_EQ(traceOf(), "down up click ") << "nobody wants the drag";
  Engine::Drag(*window.Find("pad/key"), {80, 0});
  EXPECT_EQ(traceOf(), "down exit up ");
  Pointer::Move(Pointer::kMouseId, RectAt(window, "pad/key").CenterOnScreen());
  Pointer::Move(Pointer::kMouseId, {1, 1});
  EXPECT_EQ(traceOf(), "exit ");

  // Once the parent listens for drags, a move of 30 becomes a drag: the key gets its "up" before
  // "begin" and no click. A move of 12 is still taken for a tap.
  Record(*window.Find("pad"), {BeginDrag, PointerAction::Drag, EndDrag}, trace);
  Engine::Drag(*window.Find("pad/key"), {12, 0});
  EXPECT_EQ(traceOf(), "down up click ") << "a trembling finger";
  Engine::Drag(*window.Find("pad/key"), {30, 0});
  EXPECT_EQ(traceOf(), "down up begin drag end ");
}

// A control that got "down" also gets its "up", even if its window was hidden in between, so it
// cannot stay pressed. The click is dropped.
TEST(Pointer, APressEndsAlsoForWhatHasBeenHiddenMeanwhile) {
  using enum PointerAction;
  SceneObject& window = OpenTemplate("window W\n  key 100x100");
  std::string trace;
  Record(*window.Find("key"), {Down, Up, Click}, trace);
  const Vector2 center = RectAt(window, "key").CenterOnScreen();
  Pointer::Press(Pointer::kMouseId, center);
  window.SetActive(false);
  Pointer::Release(Pointer::kMouseId, center);
  EXPECT_EQ(trace, "down up ");
}

TEST(Pointer, ASecondTapHitsNothingThatItsPlayerCannotHaveSeen) {
  SceneObject& window = OpenTemplate(R"(
window W
  m_btnBuy 100x100
  m_btnClose 100x100 hide
  m_btnOpen 100x100
  m_btnBeside 100x100 cc 60,0
  m_itemBag 100x100)");
  // Sorts controls for the guard: closing and informing ones may be tapped at once after a change,
  // acting ones must first have been on view for a while.
  TapGuard::PurposeOfTap() = [](const SceneObject& control) {
    return control.Name() == "m_btnClose"  ? TapGuard::TapPurpose::Close
           : control.Name() == "m_itemBag" ? TapGuard::TapPurpose::Inform
                                           : TapGuard::TapPurpose::Act;
  };
  const Vector2 place = RectAt(window, "m_btnOpen").CenterOnScreen();
  static constexpr const char* names[] = {"m_btnBuy", "m_btnClose", "m_btnOpen", "m_btnBeside", "m_itemBag"};
  std::string clicked;
  for (const char* name : names) {
    // Skipping five characters strips "m_btn"; from "m_itemBag" it leaves "mBag", which is why
    // that odd name is expected below.
    ObjectHandle(window.Find(name)).click([&clicked, name] { clicked += std::string(name + 5) + " "; });
  }
  int finger = 0;
  const auto tap = [&](Vector2 where) {
    Pointer::Press(++finger, where);
    Pointer::Release(finger, where);
    return std::exchange(clicked, "");
  };
  // Shows just the named control and hides the other four, like one window giving way to another.
  const auto leave = [&window](const std::string& shown) {
    for (const char* name : names) {
      window.Find(name)->SetActive(name == shown);
    }
  };
  leave("m_btnOpen");
  EXPECT_EQ(tap(place) + tap(place), "Open Open ") << "what is repeated on purpose";
  leave("m_btnBuy");
  StepFrames(12);
  EXPECT_EQ(tap(place + Vector2{10, 10}), "") << "a new control under a finger that trembles";
  leave("m_btnClose");
  EXPECT_EQ(tap(place), "Close ") << "one window after another";
  // The tap lies 60 from the one before, far enough for a newly shown control to take it without
  // waiting.
  leave("m_btnBeside");
  EXPECT_EQ(tap(place + Vector2{60, 0}), "Beside ");
  leave("m_btnBuy");
  StepFrames(12);
  // Only 20 from the last accepted tap, so it is refused after 12 frames. After 12 more it passes,
  // which would fail if the refused tap had started the wait again, since 12 frames alone were too
  // few.
  EXPECT_EQ(tap(place + Vector2{40, 0}), "");
  StepFrames(12);
  EXPECT_EQ(tap(place + Vector2{40, 0}), "Buy ") << "the refused tap began no new time";

  // Makes even the control that was just tapped wait, as if it were new. By default this holds
  // near the last tap only: Beside, hit 60 further on, still answers. With WholeScreen the
  // distance no longer helps, nor does being a closing control.
  TapGuard::LetBeSeen();
  EXPECT_EQ(tap(place), "") << "the button sells something else now";
  leave("m_btnBeside");
  EXPECT_EQ(tap(place + Vector2{100, 0}), "Beside ");
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen);
  leave("m_btnClose");
  StepFrames(12);
  EXPECT_EQ(tap(place), "") << "a window has come up by itself";
  StepFrames(12);
  EXPECT_EQ(tap(place), "Close ");
  leave("m_itemBag");
  EXPECT_EQ(tap(place), "mBag ") << "who reads one item after another";

  leave("m_btnOpen");
  StepFrames(20);
  EXPECT_EQ(tap(place), "Open ");
  leave("m_btnBuy");
  // Half a second passes within a single frame. Time alone does not count: the player can have
  // seen the new button only once it was drawn.
  Frame::Step(0.5);
  EXPECT_EQ(tap(place), "") << "the new window was drawn only now";
  StepFrames(20);
  // Both fingers press before either lets go. The first release clicks and the second, after
  // LetBeSeen, must not, so there is one "Buy" in all.
  Pointer::Press(1, place);
  Pointer::Press(2, place);
  Pointer::Release(1, place);
  TapGuard::LetBeSeen();
  Pointer::Release(2, place);
  EXPECT_EQ(clicked, "Buy ") << "two fingers";
}

TEST(Pointer, AControlThatSaysSomethingElseTakesNoSecondTap) {
  struct Case {
    const char* node;
    const char* text;
    int clicks;
  };
  // The first tap rewrites a text and the second follows 6 frames later. A new caption, or a new
  // heading in the same row, makes the button mean something else and blocks it. A caption in
  // which only the count differs ("1" to "二") does not, nor does one that becomes empty.
  for (const auto& [node, text, clicks] :
       {Case{"caption", "撤下", 1}, {"heading", "白虎", 1}, {"caption", "上阵二次", 2}, {"caption", "", 2}}) {
    SceneObject& window = OpenTemplate(R"(
window W
  m_scroll 500x500
    Viewport fill clip
      Content top *x500
        row top *x200
          heading tl 200x40 "青龙" 26px
          m_btnFight br 200x80
            caption fill "上阵1次" 30px)");
    int clickCount = 0;
    ObjectHandle(window.FindBelow("m_btnFight")).click([&] {
      ++clickCount;
      window.FindBelow(node)->Get<Text>()->SetText(text);
    });
    const Vector2 place = Ref(UiRect::Of(window.FindBelow("m_btnFight")))->CenterOnScreen();
    for (int tap = 0; tap < 2; ++tap) {
      Pointer::Press(Pointer::kMouseId, place);
      Pointer::Release(Pointer::kMouseId, place);
      StepFrames(6);
    }
    EXPECT_EQ(clickCount, clicks) << text;
    SceneObject::Destroy(&window);
    StepFrames(20);
  }
}

TEST(Pointer, ALooseSecondTapMayLieAnywhereOnTheControlThatTookTheFirst) {
  // The taps lie 200 apart, too far to count as the same place. On the 300 wide button, which
  // reaches 150 to each side, both still fall on the control that took the first, so the second is
  // refused. A control filling the screen does not extend the guard like that.
  for (const auto& [first, clicks] : {std::pair{"300x100", 0}, {"fill", 1}}) {
    SceneObject& window = OpenTemplate(Format("window W\n  m_btnBuy 300x100 hide\n  m_btnLeave {0}", first));
    int clickCount = 0;
    ObjectHandle(window.Find("m_btnBuy")).click([&clickCount] { ++clickCount; });
    ObjectHandle(window.Find("m_btnLeave")).click([&window] {
      window.Find("m_btnLeave")->SetActive(false);
      window.Find("m_btnBuy")->SetActive(true);
    });
    const Vector2 center = Screen::Size() / 2;
    for (const float side : {-1.f, 1.f}) {
      Pointer::Press(Pointer::kMouseId, center + Vector2{100 * side, 0});
      Pointer::Release(Pointer::kMouseId, center + Vector2{100 * side, 0});
      StepFrames(6);
    }
    EXPECT_EQ(clickCount, clicks) << first;
    SceneObject::Destroy(&window);
    StepFrames(20);
  }
}

// The second tap also falls within the row that took the first, yet it passes: the inner button
// was on view all along and nothing has changed.
TEST(Pointer, WhoTapsARowMayPressItsButtonAtOnce) {
  SceneObject& window = OpenTemplate("window W\n  m_btnRow 300x100\n    m_btnWear 60x60 cc 100,0");
  std::string clicked;
  for (const char* name : {"m_btnRow", "m_btnWear"}) {
    ObjectHandle(window.FindBelow(name)).click([&clicked, name] { clicked += Format("{0} ", name); });
  }
  for (const float x : {-100.f, 100.f}) {
    Pointer::Press(Pointer::kMouseId, Screen::Size() / 2 + Vector2{x, 0});
    Pointer::Release(Pointer::kMouseId, Screen::Size() / 2 + Vector2{x, 0});
    StepFrames(6);
  }
  EXPECT_EQ(clicked, "m_btnRow m_btnWear ");
}

TEST(Pointer, APressThatIsRefusedDoesNothingNorDoesItsDoubleTap) {
  SceneObject& window = OpenTemplate("window W\n  m_btnBuy");
  const Vector2 place = RectAt(window, "m_btnBuy").CenterOnScreen();
  int clickCount = 0;
  ObjectHandle(window.Find("m_btnBuy")).click([&clickCount] { ++clickCount; });
  const auto tap = [&] {
    Pointer::Press(Pointer::kMouseId, place);
    Pointer::Release(Pointer::kMouseId, place);
    return std::exchange(clickCount, 0);
  };
  StepFrames(60);
  // Without a press under way there is nothing to refuse; the call says so and must not spoil the
  // next tap.
  EXPECT_FALSE(Pointer::RefusePress());
  EXPECT_EQ(tap(), 1) << "no press was under way";
  StepFrames(60);
  // The handler belongs to Pointer, not to the window, and has to be cleared again. A press
  // refused in this way still starts the wait: the tap 12 frames later fails although the handler
  // is gone, and the one after 24 frames passes.
  Pointer::OnPress() += [](SceneObject*) { Pointer::RefusePress(); };
  EXPECT_EQ(tap(), 0);
  Pointer::OnPress().Clear();
  StepFrames(12);
  EXPECT_EQ(tap(), 0);
  StepFrames(12);
  EXPECT_EQ(tap(), 1);
}

TEST(Pointer, AListenerMayCloseItsWindowOrFail) {
  SceneObject& window = OpenTemplate("window W\n  m_btnFail tl\n  m_btnClose");
  const LogCapture log;
  ObjectHandle(window.Find("m_btnFail")).click([] { throw GameError("broken listener"); });
  ObjectHandle(window.Find("m_btnClose")).click([&window] { SceneObject::Destroy(&window); });
  EXPECT_EQ(Tap(window, "m_btnFail"), "");
  EXPECT_TRUE(log.Has("broken listener"));
  // Taken beforehand, because the click destroys the window and its rects. The later move and hit
  // test check that the pointer keeps no hold on the destroyed button.
  const Vector2 center = RectAt(window, "m_btnClose").CenterOnScreen();
  Pointer::Press(Pointer::kMouseId, center);
  Pointer::Release(Pointer::kMouseId, center);
  StepFrames(1);
  Pointer::Move(Pointer::kMouseId, {1, 1});
  EXPECT_EQ(Pointer::HitTest(center), nullptr);
  // The exception is logged once and does not reach the caller; closing the window adds no further
  // problem.
  EXPECT_EQ(log.Problems().size(), 1u);
}

TEST(Inspection, FindsWhatTheEyeWould) {
  SceneObject& window = OpenTemplate(R"(
window W
  backdrop fill #000000 :btn
  panel 500x500 #ffffff
    wide 50x30 "一二三" 20px
    high 50x30 "一二三" 20px wrap
    shrunk 50x30 "一二三" 20px shrink
    m_btnUnder tl
    lid tl #ffffff
    m_scroll br 100x100
      Viewport fill clip
        Content top *x900
          m_btnFarDown bl
  m_btnOutside tr -200,0
  m_btnHidden tr -200,0 hide)");
  // "wide" needs 3*20 = 60, and "high" wraps into two lines of 26. Not reported are the text that
  // may shrink, the hidden button, and the button far down in the scroll view, which can be
  // scrolled to.
  EXPECT_THAT(FindLayoutFaults(window),
              testing::ElementsAre("panel/wide has a text 60 wide in 50", "panel/high has a text 52 high in 30",
                                   "panel/m_btnUnder is covered by panel/lid", "m_btnOutside is off the screen"));
}

}  // namespace
}  // namespace Engine
