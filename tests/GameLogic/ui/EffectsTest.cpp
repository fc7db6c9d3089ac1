/*
 * Follows UI effects from their config row to their end: scale, place, sorting order, clipping and
 * removal, and then how long a screen grab lasts. Clipping leaves its rectangle in the renderer's
 * material, so the clip tests attach a renderer of their own and read the rectangle back from
 * there. Masks are moved or resized first, and then a little time is run, because the clip manager
 * takes up the change as frames pass. The grab test needs no window and sets the frame count by
 * hand.
 */
#include "GameBase/post/QorPostProcessStack.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/scene/post/DistortGrapEffect.h"
#include "GameLogic/ui/effects/TopEffectUI.h"
#include "GameLogic/ui/effects/UIClipEffectMgr.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"
#include "GameLogic/ui/effects/UIEffectWidget.h"
#include "GameProto/ResDef/CommonEffectConfig.h"
#include "UI/common/Rewards.ui.h"
#include "WindowFixture.h"

namespace TzGame {
namespace {

using enum CommonEffectID;

struct Effects : WindowFixture {
  static SceneObject& Mask(SceneObject* parent, Vector2 position) {
    UiRect& mask = UiRect::Create("mask", parent);
    mask.SetAnchoredPosition(position);
    mask.SetClips(true);
    return mask.Object();
  }

  // The material is made new for each renderer, so a clip rectangle written for one test object
  // cannot show up on another.
  static Renderer& AddRenderer(SceneObject& object) {
    Renderer& renderer = object.Add<Renderer>();
    renderer.SetSharedMaterials({std::make_shared<Material>()});
    return renderer;
  }
};

using EffectRows = HeadlessGame;

TEST_F(EffectRows, GiveTheTemplateAndTheScale) {
  // The parameter 2 is appended to the path of the row, which gives this name. No such template
  // exists, and the logged miss is expected.
  AllowMissing("template: UI/eff_PinZhiZi2");
  tables.PutJson<ResDef::CommonEffectConfig>(R"([{"ID": 1, "EffectPath": "UI/eff_PinZhiZi", "Scale": 1.5}])");
  StartGame();
  UIEffectHelper& helper = UIEffectHelper::Instance();
  UiRect& holder = UiRect::Create("holder", UISys::Mgr().CanvasObject());
  // With the pivot in a corner the centre of the holder lies apart from its pivot, so equal
  // centres prove that the effect sits in the middle of the rectangle.
  holder.SetPivot({1, 1});

  const Ref<SceneObject> effect = helper.CreateUIEffectGoById(EffectReviveID, &holder.Object());
  EXPECT_EQ(effect->GetTransform().LocalScale().x, 1.5f);
  EXPECT_EQ(UiRect::Of(effect)->CenterOnScreen(), holder.CenterOnScreen());
  EXPECT_EQ(helper.CreateUIEffectGoByIdParam(EffectReviveID, &holder.Object(), 2), nullptr);
  EXPECT_EQ(helper.CreateUIEffectGoById(EffectOpenGate, &holder.Object()), nullptr);
  EXPECT_EQ(log->Count("get config CommonEffectConfig fail id 2!"), 1);

  helper.DestroyGoUiEffect(&holder.Object());
  EXPECT_TRUE(effect) << "what it did not make is left alone";
  helper.DestroyGoUiEffect(effect);
  EXPECT_FALSE(effect);
}

TEST_F(Effects, OnTopTheyRunThroughAPauseAndANamedSourcePlaysOnce) {
  Clock::SetScale(0);
  // Of four calls three play: the second "bag" is dropped while the first still runs, but an empty
  // source is not held back by another empty one.
  for (const char* source : {"bag", "bag", "", ""}) TopEffectUIMgr::Instance().PlayUIEffect(EffectGetGold, source);
  // A reference to the live list, so the later size checks see effects come and go without asking
  // again.
  const std::vector<SceneObject*>& playing = Open<TopEffectUI>()->m_rectTopAnchors->Children();
  ASSERT_EQ(playing.size(), 3u);
  RunFor(0.45);
  EXPECT_NEAR(UiRect::Of(playing[0]->Find("burst/c"))->AnchoredPosition().y, 150, 10);
  RunFor(0.6);
  EXPECT_TRUE(playing.empty());
  // Once its effect has ended, the name may play again.
  TopEffectUIMgr::Instance().PlayUIEffect(EffectGetGold, "bag");
  EXPECT_EQ(playing.size(), 1u);
}

TEST_F(Effects, TheirRenderersFollowTheWindowsOrder) {
  // Lies beneath the ground window, whose order drops by one window's share when this one closes.
  UISys::Mgr().ShowWindow<GetRewardUI_tpl>();
  UIWindow& window = Ground();
  const Renderer& renderer = AddRenderer(*PlayEffect(window, window.rootObject(), EffectRedPoint, 3));
  RunFrame();
  const int before = renderer.sortingOrder;
  // No frame runs between the closing and the checks, so the new order must reach the renderer at
  // once.
  UISys::Mgr().CloseWindow<GetRewardUI_tpl>();
  EXPECT_EQ(renderer.sortingOrder, window.SortingOrder() + 3);
  EXPECT_EQ(renderer.sortingOrder, before - kSortingOrdersPerWindow);
}

TEST_F(Effects, AHostClipsThemToItsScrollView) {
  SceneObject& view = UiRect::Create("view", Ground().rootObject()).Object();
  SceneObject& viewport = Mask(&view, {10, 0});
  UIEffectWidget* host = Ground().CreateWidget<UIEffectWidget>(&viewport);
  const Renderer& renderer = AddRenderer(*host->CreateUIEffectGo(&viewport, EffectRedPoint, 1));
  host->SetScrollRect(&view.Add<ScrollView>());
  // The viewport is 100 by 100 around x = 10, hence -40 to 60 across and -50 to 50 upwards.
  EXPECT_EQ(renderer.SharedMaterial()->clipRect, (Vector4{-40, -50, 60, 50}));
}

TEST_F(Effects, AreClippedToWhatAllMasksLeaveOpen) {
  SceneObject& inner = Mask(&Mask(Ground().rootObject(), {}), {});
  SceneObject& effect = SceneObject::Create("effect", &inner);
  const Renderer& renderer = AddRenderer(effect);
  UIClipEffectMgr::Instance().CheckClipEffect(&effect);

  // Both masks are 100 wide. At x = 30 the inner one covers -20 to 80, and the outer one cuts that
  // at 50. At 100 they touch in a strip of no width, and at 101 they miss each other, which gives
  // the zero rectangle.
  for (const auto& [x, open] :
       {std::pair<float, Vector4>{30, {-20, -50, 50, 50}}, {100, {50, -50, 50, 50}}, {101, {}}}) {
    UiRect::Of(&inner)->SetAnchoredPosition({x, 0});
    RunFor(0.1);
    EXPECT_EQ(renderer.SharedMaterial()->clipRect, open) << x;
  }

  // At x = 101 and 110 wide the inner mask starts at 101 - 55 = 46, so 46 to 50 would be open.
  // Resizing a mask does not trigger a new reckoning, though; the change of the effect's active
  // state below does.
  UiRect::Of(&inner)->SetSize({110, 100});
  RunFor(0.1);
  EXPECT_EQ(renderer.SharedMaterial()->clipRect, Vector4()) << "the effect itself has not moved";
  effect.SetActive(false);
  RunFor(0.1);
  EXPECT_EQ(renderer.SharedMaterial()->clipRect, (Vector4{46, -50, 50, 50}));

  UIClipEffectMgr::Instance().RmvScrollRect(&effect);
  // Unset differs from the zero rectangle above: unset means no clipping, zero means that nothing
  // is left open.
  EXPECT_FALSE(renderer.SharedMaterial()->clipRect);
}

// The request at 103 prolongs the one at 100, which alone would last through 105. The last
// grabbing frame is 103 + 5 = 108, and 109 is off.
TEST(ScreenGrab, StaysOnThroughTheFifthFrameAfterTheLastRequest) {
  QorPostProcessStack stack(/*isSupportMRT=*/false);
  DistortGrapCtrl control(stack);
  for (int frame = 100; frame <= 109; ++frame) {
    GameTime::frameCount = frame;
    if (frame == 100 || frame == 103) control.OnRequestGrapScreen(frame);
    control.OnUpdate();
    EXPECT_EQ(control.IsGrabbing(), frame <= 108) << frame;
  }
}

}  // namespace
}  // namespace TzGame
