/*
 * Drives the game's UI widgets without a device: a test opens a small text template, lets frames
 * pass or sends pointer input, and compares the resulting positions, colours, orders or callback
 * traces with fixed values. The fixture registers the widget components first, because the
 * templates attach them by class name after a plus sign. Time moves by the steps a test asks for,
 * so fades and long presses land on exact values. Screen size, clock scale and level of detail are
 * set globally before the widgets that depend on them are exercised.
 */
#include "Engine/Frame/Clock.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Pointer.h"
#include "GameBase/ui/CircleLayoutGroup.h"
#include "GameBase/ui/LodBehaviour.h"
#include "GameBase/ui/UIBreathingLight.h"
#include "GameBase/ui/UIButtonSound.h"
#include "GameBase/ui/UIDragListener.h"
#include "GameBase/ui/UIEffectSortingLayer.h"
#include "GameBase/ui/UIImageEffect.h"
#include "GameBase/ui/UISimpleSorting.h"
#include "GameBase/ui/UISkelAnimSortingLayer.h"
#include "GameBase/ui/WidgetComponents.h"
#include "GameBase/ui/WidgetHandles.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "Support/Engine/InlineTemplates.h"

namespace TzGame {
namespace {

class Widgets : public testing::Test {
 protected:
  Widgets() { RegisterWidgetComponents(); }
};

// A hold of 0.4 s against a threshold of 0.5 s stays a click, while 2 s turns into a long press
// and the click is dropped. A threshold of 0 switches long presses off, so even 2 s is a plain
// click without a start. Slipping 200 units away yields two cancels and neither a long press nor a
// click.
TEST_F(Widgets, ALongPressIsNoClickEvenWhileTheGameIsPaused) {
  const struct {
    float threshold;
    int tenthsHeld;
    Vector2 slip;
    const char* trace;
  } cases[] = {
      {0.5f, 4, {}, "start cancel click "},
      {0.5f, 20, {}, "start long cancel "},
      {0, 20, {}, "click "},
      {0.5f, 20, {200, 0}, "start cancel cancel "},
  };
  // Game time stands still from here on, so the hold has to be measured in unscaled time.
  Clock::SetScale(0);
  for (const auto& test : cases) {
    const QorButtonHandle button(OpenTemplate("window W\n  m_dbtn").Find("m_dbtn"));
    std::string trace;
    button.click([&trace] { trace += "click "; });
    button.longPress(test.threshold, [&trace] { trace += "long "; }, [&trace] { trace += "cancel "; });
    button->onLongPressStart += [&trace] { trace += "start "; };
    const Vector2 center = button.rect()->CenterOnScreen();
    StepFrames(10, 0.1);  // a tap right after the last one would not click anyway
    Pointer::Press(0, center);
    Pointer::Move(0, center + test.slip);
    StepFrames(test.tenthsHeld, 0.1);
    Pointer::Release(0, center + test.slip);
    EXPECT_EQ(trace, test.trace);
    // The callbacks hold a reference to this iteration's trace, so the button must go before the
    // string does.
    SceneObject::Destroy(button.object());
  }
}

TEST_F(Widgets, ClickSoundsAndDragsReachTheirListeners) {
  SceneObject& window = OpenTemplate("window W\n  m_btnClose tl +UIButtonSound m_clickSound=1\n  pad +UIDragListener");
  std::string trace;
  auto& pad = ComponentAt<UIDragListener>(window, "pad");
  pad.OnDragAction = [&trace](const PointerEvent& event) { trace += Format("drag{0} ", event.delta.x); };
  pad.OnEndDragAction = [&trace](const PointerEvent&) { trace += "end "; };
  Drag(pad.Object(), {30, 0});
  UIButtonSound::AddPlaySoundAction([&trace](int sound) { trace += Format("sound{0}", sound); });
  // The click destroys its own window, yet the sound must still be reported; the trace below ends
  // with sound1.
  ObjectHandle(window.Find("m_btnClose")).click([&window] { SceneObject::Destroy(&window); });
  EXPECT_EQ(Tap(window, "m_btnClose"), "");
  EXPECT_EQ(trace, "drag30 end sound1");
}

// Four children stand a quarter turn apart with the first at the top, so b shows the direction:
// (100, 0) by default and (-100, 0) with Left. A rotation of 90 carries b one quarter further, to
// (0, -100), and a radius of 0 puts it at the centre.
TEST_F(Widgets, ACircleRunsEitherWayFromTheTop) {
  for (const auto& [fields, second] : {std::pair{"m_radius=100", Vector2{100, 0}},
                                       {"m_radius=100 m_direction=Left", {-100, 0}},
                                       {"m_radius=100 m_rotate=90", {0, -100}},
                                       {"m_radius=0", {0, 0}}}) {
    const SceneObject& ring = OpenTemplate(Format("window W +CircleLayoutGroup {0}\n  a\n  b\n  c\n  d", fields));
    ring.Get<CircleLayoutGroup>()->Reposition();
    EXPECT_LT((RectAt(ring, "b").LocalPosition().XY() - second).Length(), 0.01f) << fields;
  }
}

// The scale is the ratio between the screen's width-to-height and the default one, taken so that
// it does not fall below 1. The default is 1080/1920 = 0.5625, which gives 0.5625 / (1080/2340) =
// 1.21875 for a tall screen and 0.75 / 0.5625 = 4/3 for a wide one. A default of .5 on a square
// screen gives 1 / 0.5 = 2.
TEST_F(Widgets, ABackgroundGrowsToCoverTheScreen) {
  const std::tuple<Vector2, const char*, float> cases[] = {
      {{1080, 2340}, "UIBackgroundImageStretch", 1.21875f},
      {{1536, 2048}, "UIBackgroundImageStretchEx", 4.0f / 3},
      {{1080, 1920}, "UIBackgroundImageStretch", 1},
      {{1000, 1000}, "UIBackgroundImageStretchEx m_defaultAspect=.5", 2},
  };
  for (const auto& [screen, component, scale] : cases) {
    Screen::SetSize(screen);
    EXPECT_FLOAT_EQ(OpenTemplate(Format("window W +{0}", component)).GetTransform().LocalScale().y, scale);
  }
}

TEST_F(Widgets, ATextBreathesUntilItIsStopped) {
  const SceneObject& label = OpenTemplate("window W \"a\" #ff0000 +UIBreathingLight");
  const Text& text = *label.Get<Text>();
  // Two seconds bring the text back to its full colour, so the next steps start from a known point
  // of the cycle.
  StepFrames(4, 0.5);
  EXPECT_EQ(text.GetColor(), (Color{1, 0, 0, 1}));
  StepFrames(3, 0.25);
  EXPECT_FLOAT_EQ(text.GetColor().a, 0.75f);
  // After Destroy the effect must not start again: the call to show it is ignored, and another
  // quarter second leaves alpha at 0.75.
  label.Get<UIBreathingLight>()->Destroy();
  label.Get<UIBreathingLight>()->ShowBreathingLightEffect();
  StepFrames(1, 0.25);
  EXPECT_FLOAT_EQ(text.GetColor().a, 0.75f);
}

// An id without a text is shown as a number so that it can be traced, whereas id 0 means no lookup
// and keeps the text of the template.
TEST_F(Widgets, AnUnknownTextIdShowsItsNumber) {
  const SceneObject& window = OpenTemplate("window W\n  unknown \"kept\" @987654\n  zero \"kept\" @0");
  EXPECT_EQ(ComponentAt<Text>(window, "unknown").GetText(), "id:987654");
  EXPECT_EQ(ComponentAt<Text>(window, "zero").GetText(), "kept");
}

// Setters just mark the effect as dirty, and the image's look follows when a frame runs; until
// then the old look stays. Setting the value it already has must not mark it again.
TEST_F(Widgets, ImageLooksChangeLateInTheFrame) {
  SceneObject& object = OpenTemplate("window W #ff0000 +UIImageEffect m_circle=true");
  const DrawLook& look = object.Get<Image>()->Look();
  UIImageEffect& effect = *object.Get<UIImageEffect>();
  effect.SetGray(true);
  EXPECT_FALSE(look.grey);
  StepFrames(1);
  EXPECT_TRUE(look.grey && look.circle);
  effect.SetGray(true);
  EXPECT_FALSE(effect.Dirty());
}

// The sort order is relative to the canvas: 10 from the window plus 2 from the component gives 12,
// even for a renderer on a hidden child. A material with queue 2000 is replaced by the renderer's
// own copy at 3000, since changing the shared one would alter its other users. One already at 3100
// is kept as it is, and an empty slot is tolerated.
TEST_F(Widgets, EffectsAreSortedAboveTheirCanvasOnTheirOwnMaterials) {
  SceneObject& window = OpenTemplate("window W order=10\n  effect\n    spark hide");
  const auto opaque = std::make_shared<Material>();
  const auto late = std::make_shared<Material>(Material{.renderQueue = 3100});
  Renderer& renderer = window.Find("effect/spark")->Add<Renderer>();
  renderer.SetSharedMaterials({opaque, nullptr, late});
  auto& sorting = window.Find("effect")->Add<UIEffectSortingLayer>();
  sorting.m_sortOrder = 2;
  sorting.ResetLayer();
  EXPECT_EQ(renderer.sortingOrder, 12);
  EXPECT_EQ(renderer.SharedMaterial(0)->renderQueue, 3000);
  EXPECT_EQ(opaque->renderQueue, 2000);
  EXPECT_EQ(renderer.SharedMaterial(2), late.get());

  // ResetLayer replaces the order of 12 with 5, and AddOrder then adds 3 to reach 8 while the
  // layer stays Front.
  window.Add<UISkelAnimSortingLayer>().ResetLayer(5, "Front", RendererList::Cached);
  UISkelAnimSortingLayer::AddOrder(std::vector<Ref<Renderer>>{renderer}, 3, "");
  EXPECT_EQ(renderer.sortingOrder, 8);
  EXPECT_EQ(renderer.sortingLayer, "Front");
}

// Stacking goes by name, not by order in the template: a (20 high) comes first, so b starts at 20,
// and the box grows to 20 + 10 + 30 = 60. The hidden a0 takes no room. Once a is gone, c moves up
// to 10, right below b.
TEST_F(Widgets, ChildrenAreStackedByNameAndAgainAfterAChange) {
  const SceneObject& window =
      OpenTemplate("window W\n  box tl +UISimpleSorting\n    b 9x10\n    a 9x20\n    c 9x30\n    a0 hide");
  auto& sorting = ComponentAt<UISimpleSorting>(window, "box");
  sorting.ForceSorting();
  EXPECT_EQ(PlaceOf(RectAt(window, "box/b")), "0,20 9x10");
  EXPECT_EQ(PlaceOf(RectAt(window, "box")), "0,0 100x60");
  SceneObject::Destroy(window.Find("box/a"));
  sorting.UpdateSorting();
  EXPECT_EQ(PlaceOf(RectAt(window, "box/c")), "0,10 9x30");
}

TEST_F(Widgets, ANewLevelOfDetailArrivesWhenTheObjectIsEnabled) {
  SceneObject& tree =
      OpenTemplate("object Tree +LodBehaviour m_mediemObjects=twigs m_highObjects=leaves\n  twigs\n  leaves");
  // Changing the level does not touch objects that are already active; the tree picks it up when
  // it is next enabled. At HighLevel the m_mediemObjects are shown and the m_highObjects stay
  // hidden.
  EngineLodMgr::Instance().LodLevel = EngineLodLevel::HighLevel;
  EXPECT_FALSE(tree.Find("twigs")->IsActive());
  tree.SetActive(false);
  tree.SetActive(true);
  EXPECT_TRUE(tree.Find("twigs")->IsActive());
  EXPECT_FALSE(tree.Find("leaves")->IsActive());
}

TEST_F(Widgets, VerticalTextMovesEachCharacterIntoItsColumn) {
  const std::pair<const char*, const char*> cases[] = {
      {"\"一二\\n三\" a=lt +VerticalText", "10,10 10,30 30,10"},
      {"\"一二\\n三\" a=lt +VerticalText hAlign=RightToLeft vAlign=LowerToUpper", "30,30 30,10 10,10"},
      {"\"一二三\\n四\" +VerticalText", "40,30 40,50 40,70 60,50"},
      {"\"一二\\n三\" a=rb lh=2 +VerticalText textSpacing=1.5", "50,60 50,90 90,90"},
      {"\"\\n一\\n\\n二\" a=lt +VerticalText", "10,10 50,10"},
      {"\"一二三四五六\" a=lt +Text truncates=true +VerticalText", "10,10 10,30 10,50 10,70 10,90 30,10"},
  };
  for (const auto& [words, expected] : cases) {
    Text& text = ComponentAt<Text>(OpenTemplate(Format("window W\n  label tl 20px lh=1 {0}", words)), "label");
    const UiMesh& mesh = text.Mesh(1);
    std::vector<std::string> centers;
    for (size_t i = 0; i < mesh.size(); ++i) {
      // Without fonts a quad is only its pen, half an advance left of the cell's centre.
      const Vector2 pen = mesh[i].Center();
      // The mesh and the character list share their index. Characters without width, such as line
      // breaks, would add false centres, and y is negated because it grows upwards in the mesh.
      if (text.Lines().characters[i].width > 0) centers.push_back(Format("{0:F0},{1:F0}", pen.x + 10, -pen.y));
    }
    EXPECT_EQ(Join(centers, " "), expected) << words;
  }
}

}  // namespace
}  // namespace TzGame
