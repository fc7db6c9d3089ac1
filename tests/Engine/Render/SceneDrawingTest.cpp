/*
 * Draws small scenes from inline templates into a window of 100 by 100 pixels without a screen,
 * and reads back single pixels as hex colours. The fixture supplies coloured boxes and a sprite,
 * Set replaces the scene, and Pixel takes a new shot for each call. Colours are chosen so that the
 * one at the middle tells which object has won or which value has reached the shader. Draw calls,
 * the log and the flag of the backdrop painter tell what a colour can't.
 */
#include <chrono>
#include <thread>

#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/DebugLines.h"
#include "Engine/Render/Mesh.h"
#include "Engine/Render/RenderTexture.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "QorProtoBase/Format.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

// The camera shows 10 by 10 metres about the origin, on black.
class SceneDrawing : public testing::Test {
 protected:
  SceneDrawing() {
    SpriteLibrary::Instance().AddFile("Test.art", "sprite square\n  path #ffffff \"M0 0H100V100H0Z\"");
    // Green takes all from Red but its colour, so two boxes at one place differ in nothing else
    // that could decide which is seen.
    TemplateLibrary::Instance().AddFile("Test/Things.ui", R"(
object Red +Model
  box +Box size=4 round=0 color=#ff0000 glow=1 line=0
object Green =Red
  box +Box color=#00ff00
object Blue +SpriteRenderer sprite=square width=4 color=#0000ff)");
    // Half the height of the view: 10 metres on 100 pixels make 10 pixels a metre, and a box of 4
    // metres covers the pixels from 30 to 70.
    m_camera.orthographicSize = 5;
    // The camera stands at the origin amid the things it shows. With a near plane in front of it,
    // those at z = -9 would be cut away.
    m_camera.nearClipPlane = -50;
    m_camera.clearColor = Color::Black();
  }

  // The old scene goes first, as both would be drawn otherwise. The file is added under the same
  // name each time, and the new text takes the place of the old.
  SceneObject& Set(const std::string& nodes) {
    SceneObject::Destroy(m_scene);
    TemplateLibrary::Instance().AddFile("Test/Scene.ui", "object Scene\n" + nodes);
    return *(m_scene = TemplateLibrary::Instance().Instantiate("Test/Scene"));
  }

  // "rrggbb", counted from the upper left corner.
  std::string Pixel(int x = 50, int y = 50) {
    const Pictures::Pixels shot = m_loop.TakeShot();
    // Four bytes a pixel, row after row from the top. The default of 50, 50 lies just beside the
    // exact middle.
    const uint8_t* pixel = &shot.rgba[static_cast<size_t>(y * shot.width + x) * 4];
    // As int, since a uint8_t is a character type and might be written as one.
    return Format("{0:x2}{1:x2}{2:x2}", int{pixel[0]}, int{pixel[1]}, int{pixel[2]});
  }

  // The window loop comes before the camera, and the log last, so it hears what the tests do and
  // not how these two are set up.
  WindowLoop m_loop{{.size = {100, 100}, .headless = true}};
  Camera& m_camera = SceneObject::Create("Camera").Add<Camera>();
  Ref<SceneObject> m_scene;
  LogCapture m_log;
};

TEST_F(SceneDrawing, TheOrderDecidesAndDepthOnlyWithinIt) {
  // Greater z is farther away. In the first case Red at 0 hides Green at 9; with sortingOrder=1
  // the farther Green wins. A group's order of -1 outweighs the 5 of the model within it. What is
  // onGround lies under Red in spite of its order of 5, but above the layer MapBackground. The
  // mirrored Red must still show its outer sides, or the Green of half its size inside it would be
  // seen.
  const std::pair<const char*, const char*> cases[] = {
      {"  a =Red\n  b =Green at=0,0,9", "ff0000"},
      {"  a =Red\n  b =Green at=0,0,9 +Model sortingOrder=1", "00ff00"},
      {"  a =Red +Model sortingOrder=-3\n  b =Green at=0,0,9 +Model sortingOrder=-2", "00ff00"},
      {"  a =Red +Model sortingOrder=9 sortingLayer=MapBackground\n  b =Green at=0,0,9", "00ff00"},
      {"  a =Blue at=0,0,9\n  b =Red", "ff0000"},
      {"  a =Blue at=0,0,-9\n  b =Red", "0000ff"},
      {"  a =Blue at=0,0,9 +SpriteRenderer sortingOrder=1\n  b =Red", "0000ff"},
      {"  a =Blue at=0,0,-9 +SpriteRenderer sortingOrder=-1\n  b =Red", "ff0000"},
      {"  a =Blue +SpriteRenderer color=#ffff00\n  b =Blue at=0,0,9", "ffff00"},
      {"  g +SortingGroup sortingOrder=-1\n    a =Red +Model sortingOrder=5\n  b =Green at=0,0,9", "00ff00"},
      {"  a +MeshFilter mesh=Cube +MeshRenderer onGround=true sortingOrder=5\n  b =Red at=0,0,9", "ff0000"},
      {"  a +MeshFilter mesh=Cube +MeshRenderer onGround=true\n  b =Red +Model sortingLayer=MapBackground", "ffffff"},
      {"  a =Red scale=-1,1,1\n  b =Green scale=.5", "ff0000"},
      {"  a =Red +Model enabled=false\n  b =Green hide", "000000"},
  };
  for (const auto& [nodes, color] : cases) {
    Set(nodes);
    EXPECT_EQ(Pixel(), color) << nodes;
  }
  // A wrong name in a template could leave a colour right by chance, so nothing may have been
  // logged.
  EXPECT_EQ(m_log.Text(), "");
}

TEST_F(SceneDrawing, ABackdropIsPaintedOnceForItsStagesAndHasNoEnd) {
  m_camera.GetTransform().SetLocalRotation(Quaternion::Euler({60, 0, 0}));
  Set("  stage +Backdrop size=12,8\n    floor =Green at=0,-.1,0 scale=4,.01,4 +Model casts=false");
  EXPECT_EQ(Pixel(), "00ff00");
  // The first picture still takes the stage's own calls. Later the count is one, which shows that
  // the finished picture is used.
  EXPECT_GT(m_loop.SceneCounts().drawCalls, 1u);
  SceneObject::Destroy(m_scene);
  // A frame without any stage lies between, so the painted picture has to outlive the stage it was
  // made for.
  m_loop.DrawFrame();
  TemplateLibrary::Instance().Instantiate("Test/Scene");
  // Rows near the upper and the lower edge. Seen at 60 degrees, 10 metres of view cover 10 / sin
  // 60 = 11.5 metres of floor, more than the 8 in the backdrop's size.
  for (const int y : {2, 97}) {
    EXPECT_EQ(Pixel(50, y), "00ff00");
    EXPECT_EQ(m_loop.SceneCounts().drawCalls, 1u);
  }
}

TEST_F(SceneDrawing, EachStageShowsItsOwnBackdropHoweverManyCameBefore) {
  m_camera.GetTransform().SetLocalRotation(Quaternion::Euler({60, 0, 0}));
  // Sizes run from 12 to 17 and the colours alternate, so the picture of the stage before would
  // show the wrong colour.
  for (int stage = 0; stage < 6; ++stage) {
    const char* color = stage % 2 == 0 ? "Green" : "Red";
    Set(Format("  stage +Backdrop size={0},8\n    floor ={1} at=0,-.1,0 scale=4,.01,4 +Model casts=false", 12 + stage,
               color));
    EXPECT_EQ(Pixel(), stage % 2 == 0 ? "00ff00" : "ff0000") << stage;
  }
}

TEST_F(SceneDrawing, FramesGoOnWhileABackdropIsPaintedAndThenShowIt) {
  m_camera.GetTransform().SetLocalRotation(Quaternion::Euler({60, 0, 0}));
  Set("  stage +Backdrop size=12,8\n    floor =Green at=0,-.1,0 scale=4,.01,4 +Model casts=false");
  int frames = 0;
  // The frame comes before the question, as the painting begins with drawing. The pause gives it
  // time, and the limit of 5000 frames turns a hang into a failure.
  do {
    m_loop.DrawFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  } while (Backdrop::isBeingPainted && ++frames < 5000);
  EXPECT_FALSE(Backdrop::isBeingPainted);
  EXPECT_EQ(Pixel(), "00ff00");
  EXPECT_EQ(m_loop.SceneCounts().drawCalls, 1u);
}

TEST_F(SceneDrawing, TwoBackdropsAreBothPaintedAndStayWhileTheyArePaintedAnew) {
  // Starts with a blank and ends with a line break, so that it can follow a name and be put in
  // twice.
  constexpr const char* kStage = " +Backdrop size=12,8\n    floor =Green at=0,-.1,0 scale=4,.01,4 +Model casts=false\n";
  m_camera.GetTransform().SetLocalRotation(Quaternion::Euler({60, 0, 0}));
  // The second stage stands 40 metres aside, far outside the 10 metres in view, and has to be
  // painted all the same.
  Set(Format("  one{0}  two at=40,0,0{0}", kStage));
  for (int frames = 0; frames == 0 || (Backdrop::isBeingPainted && frames < 5000); ++frames) {
    m_loop.DrawFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_FALSE(Backdrop::isBeingPainted);
  // Another angle makes the painted pictures outdated. One frame later no painting may have begun.
  m_camera.GetTransform().SetLocalRotation(Quaternion::Euler({45, 0, 0}));
  m_loop.DrawFrame();
  EXPECT_FALSE(Backdrop::isBeingPainted) << "the old picture still serves";
}

TEST_F(SceneDrawing, InPerspectiveAFloorIsSeenThoughItsOriginLiesBehindTheCamera) {
  m_camera.orthographic = false;
  // Perspective needs a near plane in front of the camera, so the fixture's -50 won't do.
  m_camera.nearClipPlane = .3f;
  // The box of 4 metres is 36 wide at this scale and reaches from z = -23 to 13. Its middle lies
  // behind the camera, but much of it in front, so it can't be left out because of its origin
  // alone.
  Set("  floor =Green at=0,-1,-5 scale=9,.1,9");
  EXPECT_EQ(Pixel(50, 90), "00ff00");
}

TEST_F(SceneDrawing, AModelComesBackFromItsPoolAsItsTemplateWas) {
  // Green stands nearer to the camera, so Red is seen just as long as its order is 1.
  Model& model = *Set("  a =Red +Model sortingOrder=1\n  b =Green at=0,0,-9").GetBelow<Model>();
  model.tint = Color::FromRgb(0x800000);
  EXPECT_EQ(Pixel(), "800000");
  model.sortingOrder = -1;
  model.OwnMaterial()->keywords = {"HIGHLIGHT_ON"};
  // Tint, order and keywords must all go back. A tint left over would give 800000, and an order of
  // -1 would show Green.
  model.OnReturnedToPool(*m_scene);
  EXPECT_EQ(Pixel(), "ff0000");
}

// The graphics card has the only copy of a model's triangles, and no room for these together.
TEST_F(SceneDrawing, AModelIsSeenAgainAfterOthersHaveTakenItsPlace) {
  TemplateLibrary::Instance().AddFile("Test/Crowds.ui", R"(
object GreenCrowd +Model
  box +Box size=4 round=0 color=#00ff00 glow=1 line=0 +Repeat count=80 rows=80
object BlueCrowd +Model
  box +Box size=4 round=0 color=#0000ff glow=1 line=0 +Repeat count=80 rows=80)");
  const std::pair<const char*, const char*> shown[] = {
      {"Red", "ff0000"}, {"GreenCrowd", "00ff00"}, {"BlueCrowd", "0000ff"}, {"Red", "ff0000"}};
  // Red comes twice: the crowds have pushed its triangles out, and the last round must send them
  // again.
  for (const auto& [model, color] : shown) {
    Set(Format("  a ={0}", model));
    EXPECT_EQ(Pixel(), color) << "when it is sent";
    EXPECT_EQ(Pixel(), color) << "from then on";
  }
}

TEST_F(SceneDrawing, ModelsInWindowsStandBetweenTheCanvasesAndAreClipped) {
  // Ends with the equals sign, so each case adds the order itself. At scale 20 the box is 80 wide
  // and reaches from 10 to 90, which covers both pixels that are read.
  const std::string model = "  m =Test/Red scale=20 +Model sortingOrder=";
  // With the window's own order of 10 a model lies over its white ground, but under the siblings
  // that follow it; 9 puts it below the window and 11 above the button. The centred list is 50
  // wide and clips at 25 and 75, so x = 15 stays white. An alpha of .4 lets 255 * .6 = 153 = 0x99
  // of the white through.
  const std::pair<std::string, const char*> cases[] = {
      {model + "10", "ff0000 ff0000"},
      {model + "9", "ffffff ffffff"},
      {model + "10\n  button left 40x* #0000ff", "0000ff ff0000"},
      {model + "11\n  button left 40x* #0000ff", "ff0000 ff0000"},
      {model + "11\n  dialog fill order=20 #0000ff", "0000ff 0000ff"},
      {model + "10\n  dialog fill order=20\n    far =Test/Green at=0,0,150 scale=20 +Model sortingOrder=20",
       "00ff00 00ff00"},
      {"  list cc 50x100 clip\n  " + model + "10", "ffffff ff0000"},
      {"  faded fill alpha=.4\n  " + model + "10", "ff9999 ff9999"},
  };
  for (const auto& [nodes, colors] : cases) {
    SceneObject& window = OpenTemplate("window W #ffffff order=10\n" + nodes);
    EXPECT_EQ(Pixel(15, 50) + " " + Pixel(), colors) << nodes;
    // A window left open would cover or underlie those of the next cases.
    SceneObject::Destroy(&window);
  }

  // The rectangle counts from the middle: x = 15 is 35 to the left of it and beyond -20, while x =
  // 50 is inside.
  OpenTemplate("window W #ffffff\n" + model + "0").GetBelow<Model>()->OwnMaterial()->clipRect = Vector4{-20, -9, 9, 9};
  EXPECT_EQ(Pixel(15, 50) + " " + Pixel(), "ffffff ff0000");
  EXPECT_EQ(m_log.Text(), "");
}

TEST_F(SceneDrawing, AMaterialsValuesReachItsShaderAndAFaultyShaderIsReportedOnce) {
  // The material's own value of 1 beats the global 0 of the same name, .2 * 255 gives 0x33, and a
  // keyword arrives as a uniform of 1. A value that the shader doesn't read is no error.
  Material& material = *Set("  a =Red").GetBelow<Model>()->OwnMaterial();
  material.SetFloat(ShaderPropertyId("_Own"), 1);
  material.SetFloat("_NotRead", 1);
  material.keywords = {"SWITCH"};
  Material::Globals().SetFloat("_Own", 0);
  Material::Globals().SetFloat("_Global", .2f);
  material.shader = Shader::Load(
      "shader \"A\"\nuniform float _Own, _Global, SWITCH;\nvoid main() { Finish(vec3(_Global, _Own, SWITCH), 1.); }");
  EXPECT_EQ(Pixel(), "33ffff");

  material.shader = Shader::Load("shader \"B\"\nvoid main() { nonsense; }");
  // Two shots try the faulty shader twice, but one line in the log is all that may come of it. The
  // model stays visible.
  EXPECT_EQ(Pixel() + Pixel(), "ff0000ff0000");
  EXPECT_THAT(m_log.Problems(), testing::ElementsAre(testing::StartsWith("B, pass 0: a shader does not compile")));
}

TEST_F(SceneDrawing, ACameraFillsTwoTargetsWhichPassesBringToTheScreen) {
  Set("  a =Red\n  b =Green at=0,0,-9 layer=Effect");
  // Green stands in front of Red and would hide it, but the mask leaves its layer out.
  m_camera.cullingMask = ~Layers::Mask(Layers::IndexOf("Effect"));
  m_camera.targetTexture = RenderTexture::Temporary({.width = 100, .height = 100, .hasDepthBuffer = true});
  m_camera.secondTarget = RenderTexture::Temporary({100, 100, RenderTexture::Format::OneChannel});
  Material mix{Shader::Load(R"(shader "Mix"
uniform sampler2D _Glow;
pass 0
void main() { pixel = texture(_MainTex, vUv).gbra; }
pass 2
void main() { pixel = texture(_MainTex, vUv) + vec4(0, texture(_Glow, vUv).r, 0, 0); })")};
  mix.textures["_Glow"] = m_camera.secondTarget;
  m_camera.onAfterDraw += [&] {
    // Source and target are the same texture here, which Blit has to cope with. The pass turns red
    // into blue, and the second one adds the glow as green: 0000ff becomes 00ffff. Beside the box
    // both add nothing to the black. A target of nullptr is the screen.
    Blit(m_camera.targetTexture.get(), m_camera.targetTexture.get(), mix, 0);
    Blit(m_camera.targetTexture.get(), nullptr, mix, 2);
  };
  EXPECT_EQ(Pixel() + " " + Pixel(5, 5), "00ffff 000000");
  EXPECT_EQ(m_log.Text(), "");

  // Nobody holds the first texture, so it is free again at once. A size of 0 counts as 1, hence
  // the next request gets the same one; while that is held, a third must get another.
  const RenderTexture* first = RenderTexture::Temporary({0, 0}).get();
  const auto again = RenderTexture::Temporary({1, 1});
  EXPECT_EQ(again.get(), first);
  EXPECT_NE(RenderTexture::Temporary({1, 1}), again);
}

TEST_F(SceneDrawing, WhatACameraSaysOfAPointIsWhereItIsDrawn) {
  m_camera.GetTransform().SetPosition({1, 8, -10});
  m_camera.GetTransform().LookAt({});
  m_camera.nearClipPlane = 1;
  const Vector3 point{2, 1, 3};
  Set("  a =Red at=2,1,3 scale=.2");
  for (const bool orthographic : {true, false}) {
    m_camera.orthographic = orthographic;
    const Vector3 pixel = m_camera.WorldToScreenPoint(point);
    // Screen points count from the lower edge and shots from the upper one, hence the 99 minus y.
    EXPECT_EQ(Pixel(static_cast<int>(pixel.x), 99 - static_cast<int>(pixel.y)), "ff0000") << orthographic;
    // The way back needs the z that WorldToScreenPoint has put into the pixel, as x and y alone
    // fit a whole line of points.
    EXPECT_LT((m_camera.ScreenToWorldPoint(pixel) - point).Length(), 1e-4);
  }
}

TEST_F(SceneDrawing, DebugLinesLastOneFrame) {
  DebugLines::Add({-5, 0, 0}, {5, 0, 0});
  EXPECT_EQ(Pixel(), "ffffff");
  // Taking shots doesn't end the line's life; the step to the next frame does.
  Frame::Step();
  EXPECT_EQ(Pixel(), "000000");
}

// The fourth large sprite finds no room.
TEST_F(SceneDrawing, ASpriteIsSeenWhileTheAtlasGrowsAndWhenItStartsAgain) {
  Set("  a =Blue");
  const auto large = std::make_shared<Texture>(Bitmap(1000, 1000, Bitmap::Format::Coverage));
  // The sprite is looked at before each new one is added, so the last round sees it after the
  // fourth has made the atlas start again.
  for (int i = 0; i < 5; ++i) {
    EXPECT_EQ(Pixel(), "0000ff") << i;
    SceneAtlas::Find(Sprite::FromTexture("large", large));
  }
}

}  // namespace
}  // namespace Engine
