/*
 * Feeds a change tracker with the areas of drawn things, frame by frame, and checks which parts of
 * the picture it wants drawn again. The later tests check the same through a whole window loop:
 * Taker captures a frame that was built upon the one before, and its bytes are compared with those
 * of TakeShot. Counts of draw calls then tell whether layers that stand still are copied. Frames
 * can't be reordered within a test, since what one reports depends on what the one before has
 * shown.
 */
#include "Engine/Render/PictureChanges.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Render/Camera.h"
#include "Engine/Render/ScreenCapture.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Support/Engine/InlineTemplates.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Vector2 kScreen{320, 640};
constexpr Rect kWhole{0, 0, 320, 640};

// The number stands in for all that decides how a thing looks: the same area with another number
// counts as changed.
struct Noted {
  Rect area;
  uint64_t looks;
};

// Runs one whole frame. The list gives the order of painting, and the answer is what must be drawn
// again compared with the frame before.
std::vector<Rect> Frame(PictureChanges& changes, std::initializer_list<Noted> things, Vector2 screen = kScreen) {
  changes.BeginFrame(screen);
  for (const Noted& thing : things) changes.Note(thing.area, thing.looks);
  return changes.EndFrame();
}

TEST(PictureChanges, TheyCoverWhatCameWentOrChangedItsPlaceInTheOrder) {
  // Answers are widened to squares of 32 pixels and cut at the screen's edge. The lamp at 40 to 50
  // gives 32 to 64. The moon spans 250 to 300 by 600 to 690, which gives 224 to 320 by 576 to 640.
  const Noted paper{kWhole, 1}, lamp{{40, 40, 10, 10}, 2}, moon{{250, 600, 50, 90}, 3};
  PictureChanges changes;
  EXPECT_THAT(Frame(changes, {paper, lamp}), ElementsAre(kWhole));
  EXPECT_THAT(Frame(changes, {paper, lamp}), IsEmpty());
  EXPECT_THAT(Frame(changes, {paper, {lamp.area, 9}}), ElementsAre(Rect{32, 32, 32, 32}));
  EXPECT_THAT(Frame(changes, {paper, moon}), ElementsAre(Rect{32, 32, 32, 32}, Rect{224, 576, 96, 64}));
  // The two have changed places, but the smaller area is enough: outside the moon nothing
  // overlaps, so the paper looks as before.
  EXPECT_THAT(Frame(changes, {moon, paper}), ElementsAre(Rect{224, 576, 96, 64}));
  // This one starts at x = 400, beyond the width of 320, and so it costs nothing.
  EXPECT_THAT(Frame(changes, {moon, paper, {{400, 0, 90, 90}, 4}}), IsEmpty());
  changes.Forget();
  EXPECT_THAT(Frame(changes, {moon, paper}), ElementsAre(kWhole));
  // Another screen size leaves nothing of the old picture to build upon, just as after Forget.
  EXPECT_THAT(Frame(changes, {moon, paper}, {320, 600}), ElementsAre(Rect{0, 0, 320, 600}));
  // The second round is the one that counts: it notes the same as the first, yet the area must be
  // reported again.
  for (int frame = 0; frame < 2; ++frame) {
    changes.BeginFrame(kScreen);
    changes.NoteRestless(lamp.area);
    EXPECT_THAT(changes.EndFrame(), testing::Not(IsEmpty()));
  }
}

struct Taker : RefTarget {
  Pictures::Pixels Take(WindowLoop& loop) {
    // The answer arrives while the frame is drawn, so the picture is there when DrawFrame returns.
    ScreenCapture::Ask({this, [this](const Pictures::Pixels& shot) { picture = shot; }});
    loop.DrawFrame();
    return picture;
  }

  Pictures::Pixels picture;
};

void CompareGrownPictures(bool asOnACard) {
  WindowLoop loop({.size = {200, 200}, .headless = true, .asOnACard = asOnACard});
  SceneObject& window = OpenTemplate(R"(window W #ffffff
  list tl 90x90 clip
    lamp 60x60 #ff0000 r=9
  pale br 80x80 #00ff0080
  text "国国" 30px #000000 line=#0000ff)");
  Taker taker;
  Pictures::Pixels last = taker.Take(loop);
  // The third place has half pixels, where smoothed edges fall differently than at whole ones. One
  // thing moves per frame, so the rest of the picture has to be kept from earlier frames.
  for (const Vector2 place : {Vector2{0, 0}, Vector2{70, -60}, Vector2{71.5f, -60.5f}, Vector2{-40, 20}}) {
    for (const char* name : {"lamp", "text", "pale"}) {
      UiRect::Of(window.FindBelow(name))->SetAnchoredPosition(place);
      const Pictures::Pixels grown = taker.Take(loop);
      EXPECT_EQ(grown.rgba, loop.TakeShot().rgba) << name << " at " << place.x;
      last = grown;
    }
  }
  SceneObject::Destroy(&window);
  // An empty scene must clear what the window has left behind. Without the comparison with the
  // last picture, two equally stale ones would pass.
  EXPECT_NE(taker.Take(loop).rgba, last.rgba);
  EXPECT_EQ(taker.picture.rgba, loop.TakeShot().rgba);
}

TEST(PictureChanges, APictureThatGrewInPartsEqualsOneThatWasDrawnAtOnce) { CompareGrownPictures(false); }
TEST(PictureChanges, SoItDoesWithTheSamplesOfAGraphicsCard) { CompareGrownPictures(true); }

// As in a pause. Answers the scene's draw calls of each frame.
std::vector<int> MoveWindowsOverAStage(bool asOnACard) {
  WindowLoop loop({.size = {200, 200}, .headless = true, .asOnACard = asOnACard});
  Camera& camera = SceneObject::Create("Camera").Add<Camera>();
  camera.orthographicSize = 5;
  camera.nearClipPlane = -50;
  TemplateLibrary::Instance().AddFile("Test/Stage.ui", "object Stage +Model\n  box +Box size=4,8,4 color=#ff0000");
  SceneObject& stage = *TemplateLibrary::Instance().Instantiate("Test/Stage");
  SceneObject& window = OpenTemplate("window W\n  lamp 60x60 #00ff0080\n  moon tl 30x30 #ffff00");
  Taker taker;
  std::vector<int> drawCalls;
  for (const float place : {0, 9, 18, 27, 36, 45}) {
    // This is the fourth of six frames. The stage moves once, so the kept copy is worthless and
    // the counts start again as in the first frame.
    if (place == 27) stage.GetTransform().SetPosition({1, 0, 0});
    for (const char* name : {"lamp", "moon"}) UiRect::Of(window.FindBelow(name))->SetAnchoredPosition({place, -place});
    const Pictures::Pixels grown = taker.Take(loop);
    drawCalls.push_back(loop.SceneCounts().drawCalls);
    // On a card the copied edges have lost their samples.
    EXPECT_TRUE(asOnACard || grown.rgba == loop.TakeShot().rgba) << place;
  }
  return drawCalls;
}

// In software the box and its outline are two calls. The second frame draws what the third one copies.
TEST(PictureChanges, AStageThatStandsStillIsCopiedBelowWhatChangesInTheWindows) {
  EXPECT_THAT(MoveWindowsOverAStage(false), ElementsAre(2, 2, 0, 2, 2, 0));
}
// There each copy is a call, too, and one more shows the picture.
TEST(PictureChanges, SoItIsOnAGraphicsCard) { EXPECT_THAT(MoveWindowsOverAStage(true), ElementsAre(2, 4, 3, 2, 4, 3)); }

TEST(PictureChanges, InSoftwareWhatLiesBelowATurningModelIsSoonCopied) {
  WindowLoop loop({.size = {200, 200}, .headless = true});
  TemplateLibrary::Instance().AddFile("Test/Cube.ui", "object Cube +Model\n  box +Box size=60,60,60 color=#ff0000");
  SceneObject& window = OpenTemplate("window W\n  ground fill 20 #0000ff\n  stand 60x60\n  sign tl 90x90 #ffff0080");
  SceneObject& model = *TemplateLibrary::Instance().Instantiate("Test/Cube");
  model.SetParent(window.FindBelow("stand"));
  Taker taker;
  std::vector<int> calls;
  for (int frame = 0; frame < 12; ++frame) {
    // Twelve frames turn the cube from 0 to 77 degrees, short of the 90 at which it would look as
    // at the start, so the model differs in each frame.
    model.GetTransform().SetLocalRotation(Quaternion::Euler({0, 7.f * frame, 0}));
    const Pictures::Pixels grown = taker.Take(loop);
    calls.push_back(loop.InterfaceCalls());
    EXPECT_EQ(grown.rgba, loop.TakeShot().rgba) << frame;
  }
  EXPECT_LT(calls.back(), calls.front());
}

}  // namespace
}  // namespace Engine
