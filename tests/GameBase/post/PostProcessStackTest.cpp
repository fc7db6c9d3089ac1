/*
 * Follows the stack that runs picture effects on several cameras. It keeps the cameras sorted by
 * depth, lets the lower ones draw into one shared picture and gives an effect type to a single
 * camera at a time. A spy effect records when it is bound, released and rendered, and the tests
 * compare these records and the camera list after each change. Drawing is imitated by calling
 * onAfterDraw on the cameras from low to high, the order in which the picture passes through them.
 */
#include "Engine/Render/RenderTexture.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/post/QorPostProcessStack.h"
#include "Support/GameBase/BaseLog.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

class PostStack : public testing::Test {
 protected:
  static constexpr int kSpy = PostEffectType::CustomBegin;

  PostStack() {
    stack.AddLogicEffect({.effectType = kSpy,
                          .onBindCamera = [this](Camera* camera) { calls.push_back("bind " + NameOf(camera)); },
                          .onReleaseCamera = [this](Camera* camera) { calls.push_back("release " + NameOf(camera)); },
                          .onRender =
                              [this](RenderTexture& source, RenderTexture*, RenderTexture* target) {
                                // No target means the screen. A target equal to the source means
                                // that the result goes back into the shared picture for the next
                                // camera.
                                calls.push_back(!target ? "to screen" : target == &source ? "back" : "astray");
                              }});
  }

  static std::string NameOf(const Camera* camera) { return camera ? camera->Object().Name() : "gone"; }
  Camera* AddCamera(const char* name, float depth) {
    Camera& camera = SceneObject::Create(name).Add<Camera>();
    // The depth is set before the stack sees the camera, because its place in the list depends on
    // it.
    camera.depth = depth;
    stack.AddCamera(&camera);
    return &camera;
  }
  // The cameras in their order; a star marks those that draw into the shared picture.
  std::string Listed() const {
    std::vector<std::string> names;
    for (const auto& listed : stack.CameraList()) {
      const Camera* camera = listed->GetCamera();
      names.push_back(NameOf(camera) + (camera && camera->secondTarget ? "*" : ""));
    }
    return Join(names, " ");
  }
  // Taking the calls also empties the record, so each check covers just what happened since the
  // one before.
  std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }

  QorPostProcessStack stack{/*isSupportMRT=*/true};
  std::vector<std::string> calls;
};

TEST_F(PostStack, CamerasShareOnePictureUpToTheHighestThatIsActiveAndHasAnEffect) {
  const BaseLog log;
  // High and twin have the same depth; the later one is placed in front, which gives low, twin,
  // high. Adding low again must not list it twice.
  Camera *high = AddCamera("high", 5), *low = AddCamera("low", 0), *twin = AddCamera("twin", 5);
  stack.AddCamera(low);
  stack.AddCamera(nullptr);
  EXPECT_TRUE(log.Has("add camera failed"));
  EXPECT_EQ(Listed(), "low twin high");

  // Sharing reaches up to the highest active camera with an effect, so high is left out until it
  // gets one. Switching it off and on changes this at once, without an Update.
  stack.AddCameraEffect(twin, PostEffectType::Gray);
  EXPECT_EQ(Listed(), "low* twin* high");
  EXPECT_EQ(low->targetTexture, twin->targetTexture);
  stack.AddCameraEffect(high, kSpy);
  EXPECT_EQ(Listed(), "low* twin* high*");
  high->Object().SetActive(false);
  EXPECT_EQ(Listed(), "low* twin* high");
  high->Object().SetActive(true);
  EXPECT_EQ(Listed(), "low* twin* high*");
  // The effect is released while the camera still has its name, yet the dead entry stays in the
  // list as "gone".
  SceneObject::Destroy(&high->Object());
  stack.ClearCameraEffect(twin);
  EXPECT_EQ(Listed(), "low twin gone");
  EXPECT_FALSE(low->targetTexture);
  EXPECT_THAT(TakeCalls(), ElementsAre("bind high", "release high", "bind high", "release high"));
}

TEST_F(PostStack, ATypeRunsOnceOnTheHighestCameraAndOnlyTheTopOneDrawsOnTheScreen) {
  Camera *low = AddCamera("low", 0), *high = AddCamera("high", 1);
  const auto drawBoth = [&] {
    low->onAfterDraw();
    high->onAfterDraw();
  };
  stack.AddPreRenderHandler([this](Camera* camera) { calls.push_back("before " + NameOf(camera)); });
  // Both cameras ask for the spy, but it is bound to high alone. Low therefore leaves no record
  // when it is drawn, not even from the handler.
  stack.AddCameraEffect(high, kSpy);
  stack.AddCameraEffect(low, kSpy);
  drawBoth();
  EXPECT_THAT(TakeCalls(), ElementsAre("bind high", "before high", "to screen"));

  stack.AddCameraEffect(high, PostEffectType::Gray);
  // Losing the type on high hands it down to low. High still has Gray and finishes the picture, so
  // low now writes back instead of drawing to the screen.
  stack.RmvCameraEffect(high, kSpy);
  drawBoth();
  EXPECT_THAT(TakeCalls(), ElementsAre("release high", "bind low", "before low", "back", "before high"));

  stack.RmvCamera(high);
  drawBoth();
  EXPECT_THAT(TakeCalls(), ElementsAre("before low", "to screen"));
}

TEST_F(PostStack, FollowsTheScreenAndLeavesARemovedCameraAsItWas) {
  Camera& mirror = SceneObject::Create("mirror").Add<Camera>();
  // The camera brings its own 8x8 target. While listed it draws at the screen's size, and removal
  // must give this very target back and take the helper component away.
  const auto own = mirror.targetTexture = RenderTexture::Temporary({8, 8});
  stack.AddCamera(&mirror);
  Camera* top = AddCamera("top", 1);
  stack.AddCameraEffect(top, kSpy);
  Screen::SetSize({320, 200});
  stack.Update();
  EXPECT_EQ(mirror.PixelSize(), (Vector2{320, 200}));

  stack.RmvCamera(&mirror);
  EXPECT_EQ(mirror.targetTexture, own);
  EXPECT_FALSE(mirror.Object().Get<CameraCaller>());
  // The handler removes the camera in the middle of that camera's own draw, so the stack must cope
  // with its list changing under it.
  stack.AddPreRenderHandler([this](Camera* camera) { stack.RmvCamera(camera); });
  top->onAfterDraw();
  EXPECT_EQ(Listed(), "");
}

}  // namespace
}  // namespace TzGame
