/*
 * Renders a small scene without a window and reads the middle row of the picture to see what each
 * post effect does to it. The camera is registered with the post process manager, and effects are
 * added to its stack per camera. Each reading of a row runs one whole frame, so a change to the
 * stack or its parameters shows in the next row. Tests compare such rows with a plain one or look
 * at single pixels.
 */
#include "Engine/Frame/Frame.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/post/QorPostProcessStackDebug.h"
#include "GameBase/post/SuperBlurEffect.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/scene/post/PostProcessMgr.h"
#include "Support/Engine/LogCapture.h"
#include "Support/startup/GameResources.h"
#include "startup/ServiceRegistration.h"

namespace TzGame {
namespace {

// On black, two white bars of 32 pixels: the left one glows, the right one is only lit.
class PostEffects : public testing::Test {
 protected:
  static constexpr size_t kSide = 256;
  // The picture is 8 units wide, so a unit has 32 pixels and x 0 lies at 128. The lamp covers 48
  // to 80 and the wall 176 to 208, so both places beside them are 4 pixels outside and black
  // unless something spreads.
  static constexpr size_t kInLamp = 64, kBesideLamp = 84, kBesideWall = 212;

  PostEffects() {
    BaseLibMgr::InitLib();
    QorPlatform::Init();
    TemplateLibrary::Instance().AddFile("Test/Bars.ui", R"(
object Bars +Light sun=#ffffff shade=#ffffff
  eye at=0,0,-5 +Camera size=4
  bars +Model
    lamp at=-2,0,0 +Box size=1,9,1 round=0 line=0 color=#ffffff glow=1
    wall at=2,0,0 +Box size=1,9,1 round=0 line=0 color=#ffffff
object Haze
  haze at=-1,0,-1 +Particles size=4,4 shader=Qorwin/Effect/Distort +QorDistortEffect)");
    camera = TemplateLibrary::Instance().Instantiate("Test/Bars")->GetBelow<Camera>();
    PostProcessMgr::Instance().RegCamera(camera);
  }
  // Every test ends with this check, so one that only draws a frame still fails on a logged
  // problem.
  ~PostEffects() override { EXPECT_THAT(log.Problems(), testing::IsEmpty()); }

  static QorPostProcessStack& Stack() { return PostProcessMgr::Instance().Stack(); }
  // The red of the next frame's middle row.
  std::vector<int> Row() {
    // The order of a frame: the clocks move first, then the manager updates the effects, and only
    // then is the picture taken.
    Frame::Step();
    GameTime::StartFrame();
    PostProcessMgr::Instance().Update();
    const Pictures::Pixels shot = loop.TakeShot();
    std::vector<int> row;
    // Four bytes a pixel, red first: row 128 starts at pixel 128 * 256.
    for (size_t x = 0; x < kSide; ++x) row.push_back(shot.rgba[(kSide / 2 * kSide + x) * 4]);
    return row;
  }

  WindowLoop loop{{.size = {kSide, kSide}, .headless = true}};
  GameResources resources;
  LogCapture log;
  Camera* camera = nullptr;
};

TEST_F(PostEffects, EachSpreadsWhatItShould) {
  const struct {
    int type;
    bool spreadsLamp, spreadsWall;
  } cases[] = {{PostEffectType::Gray, false, false},
               {PostEffectType::Bloom, true, false},
               {PostEffectType::SceneBloom, true, true},
               {PostEffectType::Blur, true, true}};
  EXPECT_EQ(Camera::Main(), camera) << "not the one that only clears";
  EXPECT_EQ(Stack().GetBloomParam()->resolution, QorBloomEffectParam::Resolution::High) << "from its file";
  for (const auto& [type, spreadsLamp, spreadsWall] : cases) {
    Stack().AddCameraEffect(camera, type);
    const std::vector<int> row = Row();
    EXPECT_GT(row[kInLamp], 150) << type;
    EXPECT_EQ(row[kBesideLamp] > 15, spreadsLamp) << type;
    EXPECT_EQ(row[kBesideWall] > 15, spreadsWall) << type;
    // Effects stay with the camera until they are cleared, and the next case would show both.
    Stack().ClearCameraEffect(camera);
  }
}

TEST_F(PostEffects, ABlurWithoutIterationsLeavesThePlainPicture) {
  const std::vector<int> plain = Row();
  // The parameter belongs to the stack, so changes made through this reference reach the next row
  // without adding the effect again.
  BlurEffectParam& blur = dynamic_cast<BlurEffectParam&>(*Stack().GetParam(PostEffectType::Blur));
  Stack().AddCameraEffect(camera, PostEffectType::Blur);
  for (const BlurKernelSize kernel : {BlurKernelSize::Small, BlurKernelSize::Medium}) {
    blur.kernelSize = kernel;
    EXPECT_NE(Row(), plain);
  }
  blur.iterations = 0;
  EXPECT_EQ(Row(), plain);
}

TEST_F(PostEffects, TheBloomShowsItsStepsForDebugging) {
  using enum BloomDebugMode;
  const std::vector<int> plain = Row();
  Stack().AddCameraEffect(camera, PostEffectType::Bloom);
  for (const BloomDebugMode mode : {DebugModeRaw, DebugModeLuminanceInput, DebugModeLuminance, DebugModeBloomOnly}) {
    QorPostProcessStackDebugUtil::StartDebug(&Stack());
    QorPostProcessStackDebug::Instance().SetBloomDebugMode(mode);
    // The mode is set while debugging is on for the stack, and must still act after debugging has
    // been ended.
    QorPostProcessStackDebugUtil::StartDebug(nullptr);
    const std::vector<int> row = Row();
    EXPECT_GT(row[kInLamp], 100);
    // Only the raw step equals the picture without bloom, and only the bloom by itself has light
    // beside the lamp.
    EXPECT_EQ(row == plain, mode == DebugModeRaw);
    EXPECT_EQ(row[kBesideLamp] > 15, mode == DebugModeBloomOnly);
  }
  QorPostProcessStackDebugUtil::StartDebug(&Stack());
  loop.DrawFrame();
}

TEST_F(PostEffects, WhatDistortsGetsACopyOfThePictureFromItsFirstFrameOnAndNoLonger) {
  const std::vector<int> plain = Row();
  SceneObject* haze = TemplateLibrary::Instance().Instantiate("Test/Haze");
  const std::vector<int> first = Row();
  EXPECT_NE(first, plain);
  // The haze is 4 wide around x -1 and so ends at pixel 160. The comparison starts at 170, where
  // nothing may have changed.
  EXPECT_TRUE(std::equal(plain.begin() + kSide * 2 / 3, plain.end(), first.begin() + kSide * 2 / 3)) << "beside it";
  SceneObject::Destroy(haze);
  // Looked at for several frames, since the copy may be given up later than the haze, and the
  // picture must stay the same throughout.
  for (int frame = 0; frame < 7; ++frame) EXPECT_EQ(Row(), plain);
  EXPECT_FALSE(camera->targetTexture);

  // An unregistered camera gets no copy of the picture, so the new haze must draw nothing at all.
  PostProcessMgr::Instance().UnRegCamera(camera);
  TemplateLibrary::Instance().Instantiate("Test/Haze");
  EXPECT_EQ(Row(), plain) << "unseen without a copy";
}

}  // namespace
}  // namespace TzGame
