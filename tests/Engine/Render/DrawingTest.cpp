/*
 * Draws small windows without a screen and checks the resulting pixels, along with the caching of
 * painted pictures and the reading of sprite files. The Drawing fixture owns the window loop;
 * Shoot opens a window from template text, takes a picture of it and removes the window again.
 * Checks shared by both ways of drawing are methods of the fixture, so that each runs once in the
 * plain mode and once as on a card. The other tests look at the tile cache, debug windows and
 * sprites directly.
 */
#include "Engine/Render/DebugWindows.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/SpritePainter.h"
#include "Engine/Render/TileCache.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/WarmUp.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"
#include "Support/Paths.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// "rrggbb", counted from the upper left corner.
std::string ColorAt(const Pictures::Pixels& shot, int x, int y) {
  // Rows follow one another from the top with four bytes per pixel; the fourth, alpha, is left out
  // of the text. The point must lie within the picture.
  const uint8_t* pixel = &shot.rgba[static_cast<size_t>(y * shot.width + x) * 4];
  return Format("{0:x2}{1:x2}{2:x2}", int{pixel[0]}, int{pixel[1]}, int{pixel[2]});
}

// Counts exact matches only, so blended pixels at edges are left out and tests ask for a minimum,
// not for an exact number.
int CountOf(const Pictures::Pixels& shot, std::string_view color) {
  int count = 0;
  for (int y = 0; y < shot.height; ++y) {
    for (int x = 0; x < shot.width; ++x) count += ColorAt(shot, x, y) == color;
  }
  return count;
}

class Drawing : public testing::Test {
 protected:
  // With 100 by 100 pixels, coordinates in the tests can be read as percentages.
  explicit Drawing(bool asOnACard = false) : m_loop({.size = {100, 100}, .headless = true, .asOnACard = asOnACard}) {}

  void CheckEachLook();
  void CheckListEnds();

  // The nodes must be indented by two spaces to become children of the white window. It is
  // destroyed after the shot, so the next one starts without it.
  Pictures::Pixels Shoot(const std::string& nodes) {
    SceneObject& window = OpenTemplate("window W #ffffff\n" + nodes);
    Pictures::Pixels shot = m_loop.TakeShot();
    SceneObject::Destroy(&window);
    return shot;
  }

  WindowLoop m_loop;
};

// There one shader draws whatever comes.
struct DrawingOnACard : Drawing {
  DrawingOnACard() : Drawing(/*asOnACard=*/true) {}
};

TEST_F(Drawing, EachLookReachesThePixels) { CheckEachLook(); }
TEST_F(DrawingOnACard, EachLookReachesThePixels) { CheckEachLook(); }

TEST_F(Drawing, AListFadesOutWhereItGoesOn) { CheckListEnds(); }
TEST_F(DrawingOnACard, AListFadesOutWhereItGoesOn) { CheckListEnds(); }

void Drawing::CheckListEnds() {
  // How white a red list is at its upper end, and 15 and 2 pixels above its lower one.
  const auto whiteness = [this](const std::string& list, int top, int bottom, int firstRow = 200) {
    const Pictures::Pixels shot =
        Shoot(Format("  list {0} :scroll\n    view fill clip\n      all top *x~ :v\n"
                     "        one *x{1} #ff0000\n        two *x200 #ff0000",
                     list, firstRow));
    // The byte at offset 1 is green, which is 0 in the red rows and 255 in white, so it measures
    // the fading directly.
    const auto at = [&shot](int y) { return int{shot.rgba[static_cast<size_t>(y * shot.width + 50) * 4 + 1]}; };
    return std::array{at(top + 1), at(bottom - 15), at(bottom - 2)};
  };
  // The list ends at 90 and its rows go on to 400. It is half faded 15 pixels above the end and
  // nearly white at 2, while the upper end, where nothing is hidden, stays red.
  const auto [top, inside, bottom] = whiteness("fill 10", 10, 90);
  EXPECT_EQ(top, 0);
  EXPECT_NEAR(inside, 128, 10);
  EXPECT_GT(bottom, 220);
  EXPECT_THAT(whiteness("fill", 0, 100), ElementsAre(0, 0, 0)) << "it runs off the screen";
  // The first row is 80 high and fills the view exactly, so the edge falls between two rows.
  EXPECT_THAT(whiteness("fill 10", 10, 90, 80), ElementsAre(0, 0, 0)) << "no row is cut";
}

void Drawing::CheckEachLook() {
  // The frame is a blue box with a green border, and the wedge a triangle that fills the upper
  // left half, so turning it by 180 degrees swaps the corners.
  SpriteLibrary::Instance().AddFile("Test.art", R"(
sprite frame
  box r=30 #0000ff line=10,#00ff00
sprite wedge
  path #ff0000 "M0 0H100L0 100Z")");
  // Each case follows from simple geometry: fill=bottom,.3 leaves the lowest 30 rows, so of the
  // four points only (80, 80) is red. Black at alpha .2 over white gives 255 * .8 = 204, or cc.
  // With order=1 the first node lies above the second, which would otherwise cover it.
  const struct {
    const char* nodes;
    // At (5, 5), (50, 5), (30, 50) and (80, 80).
    const char* colors;
  } cases[] = {
      {"  a tl 60x60 #ff0000", "ff0000 ff0000 ff0000 ffffff"},
      {"  a fill img=frame", "ffffff 00ff00 0000ff 0000ff"},
      {"  a fill img=wedge", "ff0000 ff0000 ff0000 ffffff"},
      {"  a fill img=wedge rot=180", "ffffff ffffff ffffff ff0000"},
      {"  a fill #ff0000 circle", "ffffff ff0000 ff0000 ff0000"},
      {"  a fill #ff0000 fill=bottom,.3", "ffffff ffffff ffffff ff0000"},
      {"  a fill #ff0000 fill=clockwise,.5", "ffffff ff0000 ffffff ff0000"},
      {"  a fill grey\n    b fill #ff0000", "464646 464646 464646 464646"},
      {"  a fill alpha=.2\n    b fill #000000", "cccccc cccccc cccccc cccccc"},
      {"  a tl 40x100 clip\n    b 300x300 #ff0000", "ff0000 ffffff ff0000 ffffff"},
      {"  a tl 10x10 #ff0000 order=1\n  b fill #0000ff", "ff0000 0000ff 0000ff 0000ff"},
      {"  a tl 40x40 #ff0000\n  b br 60x60 \"■\" 90px #00ff00\n  c tr 60x40 img=wedge", "ff0000 ff0000 ffffff 00ff00"},
  };
  for (const auto& test : cases) {
    const Pictures::Pixels shot = Shoot(test.nodes);
    EXPECT_EQ(Format("{0} {1} {2} {3}", ColorAt(shot, 5, 5), ColorAt(shot, 50, 5), ColorAt(shot, 30, 50),
                     ColorAt(shot, 80, 80)),
              test.colors)
        << test.nodes;
  }
}

TEST_F(Drawing, TextsShowTheirTagsOutlinesAndGradients) {
  const Pictures::Pixels shot = Shoot("  a \"国<color=#00ff00>国</color>\" 44px bold #ff0000 line=#0000ff");
  // Red is the text's own colour, green comes from the tag and blue from the outline, so losing
  // one of them fails its own check.
  for (const char* color : {"ff0000", "00ff00", "0000ff"}) EXPECT_GT(CountOf(shot, color), 100) << color;

  const Pictures::Pixels tinted = Shoot("  a \"■\" 90px +GradientEffect colorTop=#ff0000 colorBottom=#0000ff");
  // Two lower-case hex digits sort as texts just as their numbers do, so the red part can be
  // compared without being parsed.
  EXPECT_GT(ColorAt(tinted, 50, 30).substr(0, 2), "b0");
  EXPECT_LT(ColorAt(tinted, 50, 70).substr(0, 2), "50");
}

TEST_F(Drawing, AWindowThatWasWarmedUpRasterisesNothingWhenItOpens) {
  SpriteLibrary::Instance().AddFile("Test.art", "sprite wedge free\n  path #ff0000 \"M0 0H100L0 100Z\"");
  SceneObject& canvas =
      OpenTemplate("window Later\n  a fill img=wedge\n  b \"国\" line=#0000ff\nwindow Root +CanvasScaler");
  const SceneObject* later = TemplateLibrary::Instance().Find("UI/Later");
  Routines::Start(WarmUp(later, UiRect::Of(&canvas)));
  // The warming up runs as a routine and moves on only with frames, so it needs a few before its
  // tiles can be counted.
  StepFrames(3);
  // The window must be prepared without being left behind on the canvas.
  EXPECT_TRUE(canvas.Children().empty());
  const size_t tileCount = TileCache::Instance().TileCount();

  later->Copy(&canvas);
  EXPECT_GT(CountOf(m_loop.TakeShot(), "ff0000"), 100);
  // An unchanged count means that the opened window found its picture and text already painted.
  EXPECT_EQ(TileCache::Instance().TileCount(), tileCount);
}

// Each takes 4 MB, and the screen is so small that 32 are kept.
TEST_F(Drawing, WhenPicturesTakeTooMuchMemoryThoseGoThatNobodyHasSeenForLongest) {
  constexpr int kSprites = 10;
  const auto name = [](int number) { return Format("big{0}", number); };
  const auto show = [&](int number) { return ColorAt(Shoot("  a fill img=" + name(number)), 50, 50); };
  std::string art;
  // At 10 pixels per unit the 100-unit square is 1000 by 1000 pixels, or 4 million bytes with four
  // per pixel.
  for (int i = 0; i < kSprites; ++i) art += Format("sprite {0} res=10\n  path #ff0000 \"M0 0H100V100H0Z\"\n", name(i));
  SpriteLibrary::Instance().AddFile("Test.art", art);
  // Ten pictures need 40 MB and 32 are kept, so by the end the earliest have to go.
  for (int i = 0; i < kSprites; ++i) EXPECT_EQ(show(i), "ff0000") << i;
  const size_t tileCount = TileCache::Instance().TileCount();
  // The picture shown last is still there, so the count stays. The first one was dropped and must
  // be painted again, which adds one.
  EXPECT_EQ(show(kSprites - 1), "ff0000");
  EXPECT_EQ(TileCache::Instance().TileCount(), tileCount);
  EXPECT_EQ(show(0), "ff0000");
  EXPECT_EQ(TileCache::Instance().TileCount(), tileCount + 1);
}

// As while a window's size changes.
TEST_F(Drawing, UntilAPictureIsPaintedAnotherSizeOfItIsShown) {
  SpriteLibrary::Instance().AddFile("Test.art", "sprite wedge\n  path #ff0000 \"M0 0H100L0 100Z\"");
  const SpritePtr wedge = SpriteLibrary::Instance().Find("wedge");
  TileCache& tiles = TileCache::Instance();
  const auto widthAt = [&](float size) {
    // A tile may be one area of a larger texture, so its width is its share of the texture's
    // width. Without a texture the result is 0.
    const Tile tile = tiles.Picture(wedge, {size, size});
    return tile.texture ? std::lround((tile.u1 - tile.u0) * static_cast<float>(tile.texture->Pixels().width)) : 0;
  };
  // Asking for a picture that is missing paints nothing yet; it only notes the size for
  // PaintLacking.
  EXPECT_EQ(widthAt(40), 0);
  tiles.PaintLacking(TileCache::Patience::UntilAllIsThere);
  // The request for 80 is answered with the tile of 40 until the next painting, so something can
  // be shown meanwhile.
  EXPECT_EQ(widthAt(80), 40);
  tiles.PaintLacking(TileCache::Patience::UntilAllIsThere);
  EXPECT_EQ(widthAt(80), 80);
}

struct Overlay : Component {
  void OnDebugWindows() override {
    // The place is handed over so that dragging can change it; the test reads the new position
    // from there.
    DebugWindows::Window({.tint = {1, 0, 0, 1}}, place, [] { DebugWindows::Label("Hello"); });
  }

  Rect place{10, 10, 60, 40};
};

TEST_F(Drawing, ADebugWindowLiesOnTopAndCanBeDragged) {
  const Overlay& overlay = SceneObject::Create("overlay").Add<Overlay>();
  StepFrames(1);
  // The window has to be drawn once before it is known where it lies and can be hit.
  m_loop.DrawFrame();
  // The white window fills the screen, so red pixels show that the debug window is drawn after it.
  EXPECT_GT(CountOf(Shoot(""), "ff0000"), 20);
  EXPECT_TRUE(DebugWindows::CoversPoint({20, 60}));
  // Pointer positions count upwards from the bottom, the window's place downwards from the top:
  // (20, 60) is 40 from the top and thus inside. The first report presses, the second drags by 20
  // to the right and 10 down, which takes the corner from (10, 10) to (30, 20).
  for (const Vector2 finger : {Vector2{20, 60}, Vector2{40, 50}}) {
    DebugWindows::ReportPointer(finger, /*isDown=*/true);
    m_loop.DrawFrame();
  }
  EXPECT_EQ(overlay.place.Min(), (Vector2{30, 20}));
}

TEST(Sprites, AMistakeIsReportedWithItsLineAndTheRestIsRead) {
  const LogCapture log;
  SpriteLibrary::Instance().AddFile("Test.art", R"(sprite a
  path #ff0000 "M0 0X5"
  oval 1,2 #ff0000
  box #nocolour
  box #ff0000
sprite b like=nothing
  box #ff0000
sprite a)");
  EXPECT_THAT(log.Problems(),
              ElementsAre(HasSubstr("Test.art:2: not a path"), HasSubstr("Test.art:3: an oval takes"),
                          HasSubstr("Test.art:4: no colour"), HasSubstr("Test.art:6: no sprite nothing"),
                          HasSubstr("Test.art:8: a second sprite a")));
  EXPECT_EQ(SpriteLibrary::Instance().Find("a")->layers.size(), 1u);
}

TEST(Sprites, EveryPictureOfTheGameLoadsAndShowsSomething) {
  const LogCapture log;
  LoadContentFolder(TestPaths::Content());
  // Reads the game's real content, so a mistake in one of its files fails here with its message.
  EXPECT_THAT(log.Problems(), testing::IsEmpty());
  EXPECT_THAT(SpriteLibrary::Instance().All(), testing::Not(testing::IsEmpty()));
  for (const SpritePtr& sprite : SpriteLibrary::Instance().All()) {
    const auto isPath = [](const SpriteLayer& layer) { return layer.kind == SpriteLayer::Kind::Path; };
    // Sprites without a path layer are passed over, as only paths are painted and checked here.
    if (std::none_of(sprite->layers.begin(), sprite->layers.end(), isPath)) continue;
    // One byte above 0 is enough to show that something was painted.
    EXPECT_THAT(PaintSprite(*sprite, 32, 32).bytes, testing::Contains(testing::Gt(0))) << sprite->name;
  }
}

}  // namespace
}  // namespace Engine
