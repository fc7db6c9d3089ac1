/*
 * Builds small windows from inline template text and compares the places the layout gives their
 * objects with places worked out by hand. A place reads "x,y WxH" and counts from the screen's top
 * left corner with y downwards, whereas anchored positions, local positions and pointer
 * coordinates count y upwards. Groups take in a changed text, size or active state when the next
 * frame is stepped, so those tests step before they measure. Screen size and notch are shared
 * state that the scaled canvases follow without a step.
 */
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Text.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/InlineTemplates.h"

namespace Engine {
namespace {

// Inactive children are left out, so a case with a "hide" child expects fewer places than it has
// children.
std::string PlacesOfChildren(const SceneObject& parent) {
  std::string places;
  for (const SceneObject* child : parent.Children()) {
    if (child->IsActive()) places += (places.empty() ? "" : " | ") + PlaceOf(*UiRect::Of(child));
  }
  return places;
}

TEST(Layout, GroupsPlaceTheirActiveChildren) {
  struct Case {
    std::string group;
    std::vector<std::string> children;
    std::string groupPlace;
    std::string places;
  };
  // In the first case the hidden child takes neither room nor gap: 5+20+10+40+5 gives 80. In the
  // third, the two "*" widths share what is left, (100-20-2*10)/2 = 30 each. The "free" child of
  // the fourth keeps its own 1,2 and adds nothing to the height of 30+10. In the fifth, three 20px
  // characters need 60, wrap at 50 and so make two lines, 40 high. The grid without "cols" fits
  // two columns into 22, as 10+2+10.
  const Case cases[] = {
      {"~x~ :h gap=10 pad=5", {"20x30", "40x10 hide", "40x10"}, "0,0 80x40", "5,5 20x30 | 35,5 40x10"},
      {"100x50 :h in=rb", {"20x30", "40x10"}, "0,0 100x50", "40,20 20x30 | 60,40 40x10"},
      {"100x50 :h gap=10", {"20x*", "*x10", "*x10"}, "0,0 100x50", "0,0 20x50 | 30,0 30x10 | 70,0 30x10"},
      {"60x~ :v in=c", {"20x30", "tl 1,2 9x9 free", "40x10"}, "0,0 60x40", "20,0 20x30 | 1,2 9x9 | 10,30 40x10"},
      {"50x~ :v", {"*x~ \"一二三\" 20px lh=1 wrap", "10x10"}, "0,0 50x50", "0,0 50x40 | 0,40 10x10"},
      {"~x~ :grid cols=2 gap=2,4", {"10x10", "10x10", "10x10"}, "0,0 22x24", "0,0 10x10 | 12,0 10x10 | 0,14 10x10"},
      {"22x~ :grid gap=2", {"10x10", "10x10", "10x10"}, "0,0 22x22", "0,0 10x10 | 12,0 10x10 | 0,12 10x10"},
      {"~x~ :grid gap=2", {}, "0,0 0x0", ""},
  };
  for (const Case& test : cases) {
    std::string text = "window W\n  group tl " + test.group;
    for (const std::string& child : test.children) text += "\n    child " + child;
    const UiRect& group = RectAt(OpenTemplate(text), "group");
    EXPECT_EQ(PlaceOf(group), test.groupPlace) << test.group;
    EXPECT_EQ(PlacesOfChildren(group.Object()), test.places) << test.group;
  }
}

// The text knows its new width of 3*20 = 60 at once, but the row only follows in the next frame,
// to 60+20 = 80. Hiding the label leaves the icon's 20.
TEST(Layout, FollowsChangesWithinTheFrame) {
  const SceneObject& window = OpenTemplate("window W\n  row tr ~x20 :h\n    label ~x20 \"一\" 20px\n    icon 20x20");
  Text& label = ComponentAt<Text>(window, "row/label");
  label.SetText("一二三");
  EXPECT_EQ(label.PreferredWidth(), 60);
  StepFrames(1);
  EXPECT_EQ(RectAt(window, "row").Width(), 80);
  label.Object().SetActive(false);
  StepFrames(1);
  EXPECT_EQ(RectAt(window, "row").Width(), 20);
}

// Each step changes something that nobody has told the layout of.
TEST(Layout, LooksAgainAtEachBranchThatHasChanged) {
  const SceneObject& window = OpenTemplate(
      "window W\n  row tl ~x20 :h\n    page ~x20 :h\n      label ~x20 \"一\" 20px\n"
      "  shelf tl 0,50 ~x20 :h\n    icon 30x20\n  wide tl 0,99 100x20\n    list fill :h in=r\n      dot 10x10");
  SceneObject& page = RectAt(window, "row/page").Object();
  SceneObject& icon = RectAt(window, "shelf/icon").Object();
  Text& label = ComponentAt<Text>(window, "row/page/label");
  // The dot's local x counts from the middle of its list, so adding 50 gives its centre from the
  // left edge while "wide" is 100 across: 45+50 = 95. The 50 stays fixed, so at width 140 the
  // centre lies 65 from the middle and the answer is 115, not 135.
  const auto widths = [&window] {
    StepFrames(1);
    return Format("{0} {1} {2}", RectAt(window, "row").Width(), RectAt(window, "shelf").Width(),
                  RectAt(window, "wide/list/dot").LocalPosition().x + 50);
  };
  EXPECT_EQ(widths(), "20 30 95");
  page.SetActive(false);
  EXPECT_EQ(widths(), "0 30 95");
  // A text changed inside a hidden page must not widen the row yet, but must not be forgotten
  // either: once the page shows again, the row is 60.
  label.SetText("一二三");
  EXPECT_EQ(widths(), "0 30 95");
  page.SetActive(true);
  EXPECT_EQ(widths(), "60 30 95");
  // Moving the icon touches two branches at once: the row gains its 30 and the shelf it left
  // shrinks to 0.
  icon.SetParent(&page);
  EXPECT_EQ(widths(), "90 0 95");
  RectAt(window, "wide").SetSize({140, 20});
  EXPECT_EQ(widths(), "90 0 115");
  SceneObject::Destroy(&icon);
  EXPECT_EQ(widths(), "60 0 115");
  label.SetEnabled(false);
  EXPECT_EQ(widths(), "0 0 115");
}

// The label's insets of 10 and 20 are added to its text. One character asks for 20+30 = 50 and is
// raised to the minimum 60, three ask for 90, and six ask for 150 and are cut to 120.
TEST(Layout, SizesFollowTheirContentWithinLimits) {
  const SceneObject& window =
      OpenTemplate("window W\n  plate tr 60~120x50\n    back fill\n      label fill 10,0,20,0 \"一\" 20px shrink");
  Text& label = ComponentAt<Text>(window, "plate/back/label");
  for (const auto& [text, width] : {std::pair{"一", 60.0f}, {"一二三", 90.0f}, {"一二三四五六", 120.0f}}) {
    label.SetText(text);
    StepFrames(1);
    EXPECT_EQ(RectAt(window, "plate").Width(), width) << text;
  }
}

TEST(Layout, TextsOfAListsCellsShrinkTogether) {
  const SceneObject& window =
      OpenTemplate("window W\n  list 300x300 :v\n    cell 100x50\n      name fill \"\" 25px lh=1 shrink");
  SceneObject& cell = *window.Find("list/cell");
  const SceneObject* cells[] = {&cell, &cell.Copy(cell.Parent()), &cell.Copy(cell.Parent())};
  // Takes one text for each of the three cells; the pointer walks through the list unchecked, so a
  // shorter list would be read past its end.
  const auto sizes = [&cells](std::initializer_list<const char*> texts) {
    const char* const* next = texts.begin();
    for (const SceneObject* shown : cells) shown->GetBelow<Text>()->SetText(*next++);
    StepFrames(1);
    std::vector<float> heights;
    // A cell's size can depend on cells meshed after it, so only the heights of the second pass
    // are kept, when each cell has been meshed with its new text. With lh=1 the height of a line
    // is its font size.
    for (int frame = 0; frame < 2; ++frame) {
      heights.clear();
      for (const SceneObject* shown : cells) {
        shown->GetBelow<Text>()->Mesh(1);
        heights.push_back(shown->GetBelow<Text>()->PreferredHeight());
      }
    }
    return heights;
  };
  // Five characters fit a width of 100 at size 20, and the shorter texts follow down to it; four
  // fit at the full 25. Six need 16, but the others stop at 20 instead of following.
  EXPECT_THAT(sizes({"一", "一二", "一二三四五"}), testing::Each(20));
  EXPECT_THAT(sizes({"一", "一二", "一二三四"}), testing::Each(25));
  EXPECT_THAT(sizes({"一", "一二三四五六", "一二"}), testing::ElementsAre(20, 16, 20)) << "a long one stays alone";

  window.Find("list")->Children()[1]->SetActive(false);
  Text& first = *cell.GetBelow<Text>();
  first.Mesh(1);
  EXPECT_EQ(first.PreferredHeight(), 25) << "the long one has gone";
}

// SetAnchors moves the reference point to the box's bottom right corner, which lies at (200,-100)
// from its top left. The same spot (30,-20) is then (30-200, -20+100) = (-170,80) from the anchor,
// and the place on screen is unchanged.
TEST(Layout, LocalAndAnchoredPositionsAgreeWithYUp) {
  UiRect& rect = RectAt(OpenTemplate("window W\n  box tl 200x100\n    dot tl 10x10"), "box/dot");
  rect.SetAnchoredPosition({30, -20});
  EXPECT_EQ(PlaceOf(rect), "30,20 10x10");
  rect.SetAnchors({1, 0}, {1, 0});
  rect.SetLocalPosition({30, -20, 0});
  EXPECT_EQ(rect.AnchoredPosition(), (Vector2{-170, 80}));
  EXPECT_EQ(PlaceOf(rect), "30,20 10x10");
}

// The canvas scales by 2 here, but the notch counts in screen pixels: the bar becomes 50*2+80 =
// 180 high and still starts at the top, while the body starts below the notch. A copied window
// must react in the same way.
TEST(Layout, AScaledCanvasFollowsTheScreenAndItsNotch) {
  Screen::SetSize({1500, 3000});
  Screen::SetNotchHeight(80);
  const SceneObject& window = OpenTemplate("window W +CanvasScaler\n  bar top *x50 notch\n  body fill notch");
  EXPECT_EQ(PlacesOfChildren(window), "0,0 1500x180 | 0,80 1500x2920");
  EXPECT_EQ(PlacesOfChildren(window.Copy()), "0,0 1500x180 | 0,80 1500x2920");
  Screen::SetNotchHeight(0);
  EXPECT_EQ(PlacesOfChildren(window), "0,0 1500x100 | 0,0 1500x3000");
}

// The height gives the scale, 2668/1334 = 2, so the 750 wide design takes 1500 and stands
// (2000-1500)/2 = 250 from the left.
TEST(Layout, OnAWideScreenTheDesignStandsInTheMiddleAndItsGroundsFillTheWidth) {
  Screen::SetSize({2000, 2668});
  const SceneObject& window = OpenTemplate(
      "window W +Canvas +CanvasScaler\n  ground fill #ffffff\n  bar bot *x50 #ffffff\n  card tl 20,30 100x100 #ffffff\n"
      "  tab tr 0,30 100x100 #ffffff");
  EXPECT_EQ(PlacesOfChildren(window), "250,0 1500x2668 | 250,2568 1500x100 | 290,60 200x200 | 1550,60 200x200");
  // Hits reach further than the reported places: x = 1990 lies beyond the tab's right edge of 1750
  // and still finds it. The card, set 20 in from the design's edge, gets no such margin, so 280
  // finds the ground.
  const auto hit = [](Vector2 point) {
    const SceneObject* object = Pointer::HitTest(point);
    return object ? object->Name() : "nothing";
  };
  EXPECT_EQ(hit({10, 1000}), "ground");
  EXPECT_EQ(hit({1990, 50}), "bar");
  EXPECT_EQ(hit({280, 2500}), "ground");
  EXPECT_EQ(hit({300, 2500}), "card");
  EXPECT_EQ(hit({1990, 2500}), "tab");

  Screen::SetSize({750, 1334});
  EXPECT_EQ(PlacesOfChildren(window), "0,0 750x1334 | 0,1284 750x50 | 20,30 100x100 | 650,30 100x100");
}

// Scaled by 2, the figure is 800x1000. The 200 pixels above the design's 2668 make it 1200 high, a
// factor of 1.2; a notch of 200 uses up that room again. At 4000 the room would allow more, but
// most=1.4 stops it at 1400.
TEST(Layout, AFigureGrowsIntoTheRoomOfATallScreen) {
  Screen::SetSize({1500, 2868});
  const SceneObject& window = OpenTemplate("window W +CanvasScaler\n  figure cc 0,0 400x500 +TallScale most=1.4");
  EXPECT_EQ(PlacesOfChildren(window), "270,834 960x1200");
  Screen::SetNotchHeight(200);
  EXPECT_EQ(PlacesOfChildren(window), "350,934 800x1000");
  Screen::SetSize({1500, 4000});
  EXPECT_EQ(PlacesOfChildren(window), "190,1300 1120x1400");
}

}  // namespace
}  // namespace Engine
