/*
 * Operates buttons, toggles, sliders, input fields, dropdowns and scroll views as a finger, wheel
 * or keyboard would, then checks what the handles report and where things lie. Tap and Drag act on
 * a node, while direct Pointer calls with frames in between are used where speed or timing
 * matters. The usual path is to open a window from template text, attach callbacks through a
 * handle, act, and compare the collected values. Scroll views need stepped frames to glide, settle
 * and bring their bars up to date.
 */
#include "Engine/Render/Fonts.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Paths.h"

namespace Engine {
namespace {

using testing::ElementsAre;

class Controls : public testing::Test {
 protected:
  // The windows below insert =CheckBox, =InputBox and the like without defining them, so the
  // content folder is loaded before each test opens one.
  Controls() { LoadContentFolder(TestPaths::Content()); }
};

TEST_F(Controls, AButtonThatIsSwitchedOffSwallowsTheClick) {
  SceneObject& window = OpenTemplate("window W :btn\n  m_btn");
  std::string trace;
  ObjectHandle(&window).click([&trace] { trace += "window "; });
  const ButtonHandle button(window.Find("m_btn"));
  button->onClick += [&trace] { trace += "first "; };
  // Setting a click through the handle replaces the one set that way before, but leaves what was
  // added to onClick itself. That is why the trace has first and second, without replaced.
  button.click([&trace] { trace += "replaced "; });
  button.click([&trace] { trace += "second "; });
  EXPECT_EQ(Tap(*button.object()), "");
  // The second tap adds nothing to the trace: neither the button's own callbacks nor the window
  // behind it hear of it.
  button.interactable(false);
  EXPECT_EQ(Tap(*button.object()), "");
  EXPECT_EQ(trace, "first second ");
}

TEST_F(Controls, TogglesReportOnlyRealChanges) {
  SceneObject& window = OpenTemplate(R"(
window W
  box =CheckBox tl
  group ~x100 :h +ToggleGroup
    m_toggleA +Toggle isOn=true
      Checkmark
    m_toggleB)");
  const ToggleHandle box(window.Find("box"));
  std::vector<bool> changes;
  box.changed([&changes](bool on) { changes.push_back(on); });
  box.on(false);
  EXPECT_EQ(Tap(window, "box"), "");
  box.on(true);
  // Setting false on a box that is off and true on one that is on goes unreported, so the tap in
  // between is the only entry.
  EXPECT_THAT(changes, ElementsAre(true));
  EXPECT_EQ(ComponentAt<Image>(window, "box").GetSprite()->name, "check_on");

  EXPECT_EQ(Tap(window, "group/m_toggleB"), "");
  // The second tap does not switch the toggle off, as its group keeps it on.
  EXPECT_EQ(Tap(window, "group/m_toggleB"), "");
  EXPECT_TRUE(ComponentAt<Toggle>(window, "group/m_toggleB").IsOn());
  EXPECT_FALSE(window.Find("group/m_toggleA/Checkmark")->IsActive());
}

TEST_F(Controls, ASliderFollowsTheFingerWithinItsRange) {
  SceneObject& window = OpenTemplate("window W\n  slider =ValueSlider tl 440x60 +Slider maxValue=10 wholeNumbers=true");
  const SliderHandle slider(window.Find("slider"));
  std::vector<float> values;
  slider.changed([&values](float value) { values.push_back(value); });
  Drag(*slider.object(), {85, 0});
  // The handle travels 400 of the 440 units, 40 for each whole number. The press in the middle
  // gives 5, and 85 further is 7.125, rounded to 7. The handle's middle is then at 20+7*40=300,
  // its left edge at 278.
  EXPECT_EQ(PlaceOf(RectAt(window, "slider/Way/Handle")), "278,8 44x44");
  slider.value(99);
  slider.range(0, 4);
  slider.value(std::nanf(""));
  // Pressing gives 5 and dragging 7. Then 99 is held to 10, the narrower range pulls that to 4,
  // and a value that is not a number becomes the lower end, 0.
  EXPECT_THAT(values, ElementsAre(5, 7, 10, 4, 0));
  EXPECT_EQ(RectAt(window, "slider/Back/Track/Fill").Width(), 0);
}

TEST_F(Controls, WhatTheFontsLackCannotBeTypedExceptIntoAPassword) {
  // The fonts have to be loaded first, as they decide which characters the field accepts.
  Fonts::Load();
  const InputHandle name(OpenTemplate("window W\n  name =InputBox").Find("name"));
  name->Type("云😀❤️鹤 ★");
  EXPECT_EQ(name.text(), "云鹤 ★");
  name->SetContent(InputContent::Password);
  name.text("😀");
  EXPECT_EQ(name.text(), "😀");
}

TEST_F(Controls, AnInputFieldEditsWholeCharacters) {
  SceneObject& window = OpenTemplate("window W\n  name =InputBox +InputField characterLimit=5\n  m_btn tl");
  const InputHandle name(window.Find("name"));
  std::vector<std::string> ends;
  name.ended([&ends](const std::string& text) { ends.push_back(text); });
  EXPECT_EQ(Tap(window, "name"), "");
  InputField::Focused()->Type("云a鹤");
  name->PressKey(Key::Left);
  name->PressKey(Key::Backspace);
  name->Type("中\n间太长");
  // Left and Backspace remove the a, so the paste goes in before the last character. The break is
  // dropped, and the limit of 5 counts characters, not bytes, which leaves no room for the paste's
  // last one.
  EXPECT_EQ(name.text(), "云中间太鹤") << "a pasted line break";
  EXPECT_FALSE(window.Find("name/Placeholder")->IsActive());

  EXPECT_EQ(Tap(window, "m_btn"), "");
  EXPECT_EQ(InputField::Focused(), nullptr);
  EXPECT_THAT(ends, ElementsAre("云中间太鹤"));

  name->SetContent(InputContent::Password);
  EXPECT_EQ(ComponentAt<Text>(window, "name/Text").GetText(), "*****");
  name->SetContent(InputContent::Integer);
  name.text("-1a-2");
  // The letter and the second minus are dropped, which leaves a whole number.
  EXPECT_EQ(name.text(), "-12");

  name.focus();
  SceneObject::Destroy(&window);
  EXPECT_EQ(InputField::Focused(), nullptr);
  // Destroying the window takes the focus away without reporting an end, so the count stays at the
  // one from the tap on the button.
  EXPECT_EQ(ends.size(), 1u);
}

TEST_F(Controls, OnlyFieldsForLinesKeepLineBreaks) {
  SceneObject& window = OpenTemplate(
      "window W\n  letter =InputBox +InputField multiLine=true\n  console =InputBox +InputField keepsPastedLines=true");
  for (const char* name : {"letter", "console"}) {
    const InputHandle field(window.Find(name));
    field->Type("a\nb");
    EXPECT_EQ(field.text(), "a\nb") << name;
  }
}

TEST_F(Controls, TabLeadsToTheNextFieldAndWhatIsSelectedIsReplaced) {
  SceneObject& window = OpenTemplate("window W\n  name =InputBox tl +InputField\n  word =InputBox bl +InputField");
  const InputHandle name(window.Find("name"));
  const InputHandle word(window.Find("word"));
  name.text("云中鹤");
  name.focus();
  // This key selects the whole text, so the next typing replaces it. The typing after that finds
  // nothing selected and appends.
  name->PressKey(Key::A);
  name->Type("鹤");
  name->Type("鸣");
  EXPECT_EQ(name.text(), "鹤鸣");
  name->PressKey(Key::A);
  // Left drops the selection and moves one character back from the end, not to the start, so the
  // new character lands between the two.
  name->PressKey(Key::Left);
  name->Type("一");
  EXPECT_EQ(name.text(), "鹤一鸣");
  name->PressKey(Key::A);
  name->PressKey(Key::Backspace);
  EXPECT_EQ(name.text(), "");
  // The order wraps: Tab leads from name to word and from word back to name.
  for (const InputHandle& next : {word, name}) {
    InputField::Focused()->PressKey(Key::Tab);
    EXPECT_EQ(InputField::Focused(), next.get());
  }
}

TEST_F(Controls, ADropdownOpensOverTheWindowAndClosesAgain) {
  SceneObject& window = OpenTemplate("window W\n  choice =DropdownBox bl\n  m_btnAbove bl 0,56 240x300\n  m_btnFar tr");
  const DropdownHandle choice(window.Find("choice"));
  choice.options({"全部", "精良", "稀有"});
  std::vector<int> chosen;
  choice.changed([&chosen](int index) { chosen.push_back(index); });
  EXPECT_EQ(Tap(window, "choice"), "");
  // The list opens over m_btnAbove, so the last option has to win the tap against the button
  // beneath it. Three options make its index 2.
  EXPECT_EQ(Tap(*window.FindBelow("Content")->Children().back()), "");
  EXPECT_THAT(chosen, ElementsAre(2));
  EXPECT_EQ(choice->Caption()->GetText(), "稀有");

  EXPECT_EQ(Tap(window, "choice"), "");
  // A drag over no distance is a press and release on the spot, and outside the list that closes
  // it.
  Drag(*window.Find("m_btnFar"), {});
  EXPECT_FALSE(choice->IsOpen());
}

// The view shows 300 of 1000 units, so 700 is the furthest it scrolls within its bounds.
constexpr char kScroller[] = R"(
window W
  m_scroll tl 200x300
    Viewport fill clip
      Content top *x1000
        m_btn tl 200x200
    bar right 10x* :scrollbar +Scrollbar direction=Vertical
      Handle fill)";

TEST_F(Controls, AScrollViewFollowsADragInsteadOfClicking) {
  SceneObject& window = OpenTemplate(kScroller);
  ScrollView& view = ComponentAt<ScrollView>(window, "m_scroll");
  ObjectHandle(window.FindBelow("m_btn")).click([] { ADD_FAILURE() << "clicked"; });
  Drag(*window.FindBelow("m_btn"), {15, 70});
  StepFrames(1);
  // The view scrolls vertically, so the 15 sideways are lost. The bar's handle takes 300/1000 of
  // its 300, which is 90, and starts at 70*0.3=21.
  EXPECT_EQ(view.Content()->AnchoredPosition(), (Vector2{0, 70}));
  EXPECT_EQ(PlaceOf(RectAt(window, "m_scroll/bar/Handle")), "190,21 10x90");

  ComponentAt<Scrollbar>(window, "m_scroll/bar").SetValue(0);
  // The bar's value runs against the scrolling: 0 is the bottom end.
  EXPECT_EQ(view.Scrolled(Axis::Vertical), 700);
}

TEST_F(Controls, AFlungScrollViewGlidesAndComesToRestAtItsEnd) {
  SceneObject& window = OpenTemplate(kScroller);
  ScrollView& view = ComponentAt<ScrollView>(window, "m_scroll");
  Vector2 finger{100, 1050};
  Pointer::Press(0, finger);
  for (int frame = 0; frame < 5; ++frame) {
    Pointer::Move(0, finger += {0, 50});
    // A frame after each move gives the view a speed to glide with. The finger itself covers just
    // 250, and the glide does the rest up to 700.
    StepFrames(1);
  }
  Pointer::Release(0, finger);
  StepFrames(180);
  EXPECT_EQ(view.Scrolled(Axis::Vertical), 700);

  view.SetMovement(ScrollMovement::Clamped);
  Drag(view.Object(), {0, 100});
  // The view is at its end already, so a clamped one does not follow the finger. Unrestricted, it
  // goes on to 800 and stays there.
  EXPECT_EQ(view.Scrolled(Axis::Vertical), 700);
  view.SetMovement(ScrollMovement::Unrestricted);
  Drag(view.Object(), {0, 100});
  StepFrames(30);
  EXPECT_EQ(view.Scrolled(Axis::Vertical), 800);
}

TEST_F(Controls, APressThatStopsAGlideClicksNothingButMayDrag) {
  SceneObject& window = OpenTemplate(R"(
window W
  outer =ColumnScroll fill
    Viewport/Content
      inner =RowScroll 750x5000
        Viewport/Content
          m_btnBuy 2000x5000)");
  const ScrollView& list = ComponentAt<ScrollView>(window, "outer");
  int clicks = 0;
  ObjectHandle(window.FindBelow("m_btnBuy")).click([&clicks] { ++clicks; });
  const auto fling = [] {
    for (int move = 0; move < 5; ++move) {
      move == 0 ? Pointer::Press(0, {300, 300}) : Pointer::Move(0, {300, 300 + 60.f * static_cast<float>(move)});
      StepFrames(1);
    }
    Pointer::Release(0, {300, 540});
  };
  // The press is held for four frames, and the counter is emptied on return, so each call tells
  // the clicks of one tap.
  const auto tap = [&clicks] {
    Pointer::Press(0, {500, 900});
    StepFrames(4);
    Pointer::Release(0, {500, 900});
    return std::exchange(clicks, 0);
  };
  fling();
  StepFrames(6);
  EXPECT_EQ(tap(), 0);
  const float stopped = list.Scrolled(Axis::Vertical);
  // Six frames later a tap still counts as part of the one that stopped the glide. After 20 more
  // frames the next one clicks.
  StepFrames(6);
  EXPECT_EQ(tap(), 0) << "its double tap";
  StepFrames(20);
  EXPECT_EQ(list.Scrolled(Axis::Vertical), stopped);
  EXPECT_EQ(tap(), 1);

  fling();
  StepFrames(6);
  const float gliding = list.Scrolled(Axis::Vertical);
  Drag(list.Object(), {0, 100});
  // The drag starts from where the press caught the glide, and its full 100 is added without any
  // leftover speed.
  EXPECT_EQ(list.Scrolled(Axis::Vertical), gliding + 100);

  StepFrames(300);
  Pointer::TurnWheel({500, 900}, {0, -1});
  EXPECT_EQ(tap(), 1) << "a wheel leaves it at rest";
  fling();
  StepFrames(180);
  EXPECT_EQ(tap(), 1) << "it has nearly come to rest by itself";
}

TEST_F(Controls, AListWithRowStopsRestsAtWholeRows) {
  SceneObject& window = OpenTemplate(R"(
window W
  list tl 0,0 100x200 :scroll +RowStops rowHeight=100
    Viewport fill clip
      Content top *x~ :v
        rows 100x400)");
  const ScrollView& list = ComponentAt<ScrollView>(window, "list");
  const auto restsAfterDrag = [&](float distance) {
    Drag(list.Object(), {0, distance});
    StepFrames(120);
    return list.Scrolled(Axis::Vertical);
  };
  // The drags add up. From 0, 70 is nearest to row 100; from there 130 falls back to 100, and 160
  // goes on to 200, which is also the end of 400 units in a view of 200.
  EXPECT_EQ(restsAfterDrag(70), 100);
  EXPECT_EQ(restsAfterDrag(30), 100);
  EXPECT_EQ(restsAfterDrag(60), 200);
}

TEST_F(Controls, NestedScrollViewsShareDragsByDirection) {
  SceneObject& window = OpenTemplate(R"(
window W
  pages =RowScroll fill
    Viewport/Content
      list =ColumnScroll 750x*
        Viewport/Content
          rows 750x3000
      next 750x*)");
  const ScrollView& list = *window.FindBelow("list")->Get<ScrollView>();
  Drag(list.Object(), {-5, 60});
  // Both drags start on the inner list. This one is mainly sideways, so it goes to the pages and
  // the list keeps its 60.
  Drag(list.Object(), {-40, 5});
  EXPECT_EQ(list.Scrolled(Axis::Vertical), 60);
  EXPECT_EQ(ComponentAt<ScrollView>(window, "pages").Scrolled(Axis::Horizontal), 40);
}

TEST_F(Controls, TheWheelScrollsTheListBelowARowThatHasNothingToScroll) {
  SceneObject& window = OpenTemplate(R"(
window W
  list =ColumnScroll fill
    Viewport/Content
      short =RowScroll 750x100
        Viewport/Content
          goods 700x100
      long =RowScroll 750x100
        Viewport/Content
          goods 900x100
      rest 750x3000)");
  const ScrollView& list = ComponentAt<ScrollView>(window, "list");
  const auto turnOver = [&](const char* row) {
    Pointer::TurnWheel(Screen::FromWorld(window.FindBelow(row)->GetTransform().Position()), {0, -1});
    return list.Scrolled(Axis::Vertical);
  };
  // A row of 900 in a width of 750 can scroll, so it takes the turn sideways and the list stays.
  // The row of 700 fits, so its turn passes on to the list. One turn is 60 units.
  EXPECT_EQ(turnOver("long"), 0);
  EXPECT_EQ(window.FindBelow("long")->Get<ScrollView>()->Scrolled(Axis::Horizontal), 60);
  EXPECT_EQ(turnOver("short"), 60);
}

}  // namespace
}  // namespace Engine
