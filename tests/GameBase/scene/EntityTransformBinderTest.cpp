/*
 * Checks how scene views follow battle entities, and how casts find ground and walls. A binder
 * copies an entity's position and facing to its views on Sync; with a smoothing time the move is
 * put into a static pool, which advances it on each Update. The frames are run by hand, so the
 * share of the way covered can be calculated. A second binder does the same for the two ends of a
 * line, and the cast tests measure against a single box.
 */
#include "GameBase/scene/EntityTransformBinder.h"

#include <gtest/gtest.h>

#include "BattleCore/kernel/entity/Entity.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/effects/LineRenderController.h"
#include "GameBase/scene/DPhysics.h"
#include "GameBase/scene/DTransform.h"

namespace TzGame {
namespace {

struct BareEntity : BattleCore::Entity {
  std::string Name() const override { return "bare"; }
  BattleCore::EntityTypeDefine GetTypeId() const override { return BattleCore::EntityTypeDefine::EntityTrap; }
};

// Hands out just the straight line controller. The other lookups answer null, so a binder must
// manage without them.
struct LineFinder : IScriptBehaviour {
  ILineRenderController* GetLineRenderCmpt(SceneObject* go, bool) override { return go->Get<LineRenderController>(); }
  ILineRenderController* GetComplexLineRenderCmpt(SceneObject*, bool) override { return nullptr; }
  ILocalTrailRender* GetLocalTrailRender(SceneObject*, bool) override { return nullptr; }
  IEffectDestroy* GetEffectDestroyCmpt(SceneObject*) override { return nullptr; }
};

class TransformBinder : public testing::Test {
 protected:
  static void RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
      // The frame is stepped first so that the pool's Update works with the new frame time.
      Frame::Step(1.0 / 60);
      EntityTransformBinderPool::Update();
    }
  }
  void Bind(float smoothSeconds) {
    RunFrames(2);
    binder.Create(entity.transform, smoothSeconds);
    // The view is attached before the entity moves; otherwise there would be no old place from
    // which to smooth.
    binder.AddTrans(view);
    entity.transform.SetPosition({0, 0, 1});
    entity.transform.SetForward({1, 0, 0});
    binder.Sync();
  }

  BareEntity entity;
  SceneObject& parent = SceneObject::Create("parent");
  Transform& view = SceneObject::Create("view", &parent).GetTransform();
  EntityTransformBinder binder;
};

TEST_F(TransformBinder, AViewArrivesInTheSmoothingTimeEvenBelowAStretchedParent) {
  parent.GetTransform().SetLocalScale({1, 1, 1.23f});
  Bind(0.05f);
  // A repeated Sync for the same target must not put a second move into the pool.
  binder.Sync();
  EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 1u);
  // 0.05 seconds are three frames of 1/60, so one frame covers a third. The parent is stretched by
  // 1.23 along z, and the values must still hold in world space.
  RunFrames(1);
  EXPECT_NEAR(view.Position().z, 1 / 3.0f, 1e-4f);
  RunFrames(3);
  EXPECT_NEAR(view.Position().z, 1, 1e-5f);
  EXPECT_NEAR(view.Forward().x, 1, 1e-3f);
  EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 0u);
}

TEST_F(TransformBinder, WithoutSmoothingItJumps) {
  Bind(0);
  EXPECT_EQ(view.Position().z, 1);
  EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 0u);
}

TEST_F(TransformBinder, AMoveEndsWithItsViewOrItsBinder) {
  // A second of smoothing is 60 frames, so the move is still under way when the binder is
  // destroyed.
  Bind(1);
  binder.Destroy();
  EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 0u);
  Bind(1);
  // The view goes with its parent, and the pool has to notice this in its next Update and drop the
  // move.
  SceneObject::Destroy(&parent);
  RunFrames(1);
  EXPECT_EQ(EntityTransformBinderPool::MovingCount(), 0u);
}

TEST_F(TransformBinder, ALineWithoutAnEntityMovesBothItsEnds) {
  Line& line = view.Object().Add<Line>();
  view.Object().Add<LineRenderController>();
  DScriptBehaviour::RegistImp(std::make_shared<LineFinder>());
  LineRenderTransformBinder lines;
  // 0.1 seconds are six frames: after three, x is halfway from 0 to 2, and after six both ends
  // have arrived exactly.
  lines.Create({0, 0, 0}, {0, 0, 9}, 0.1f);
  lines.AddTrans(view);
  RunFrames(1);
  lines.SetTargetSourcePos({2, 0, 0});
  lines.SetTargetDestPos({2, 0, 9});
  RunFrames(3);
  EXPECT_NEAR(line.points.front().x, 1, 0.01f);
  RunFrames(3);
  EXPECT_EQ(line.points, (std::vector<Vector3>{{2, 0, 0}, {2, 0, 9}}));
}

TEST(SceneCasts, FindGroundFromBelowAndAWallThatIsNearerThanTheBodyIsWide) {
  SceneObject& block = SceneObject::Create("block");
  block.Add<BoxCollider>().size = {2, 2, 2};
  // The cast starts far below the box and must still return its top at 1, not its underside.
  EXPECT_NEAR(DPhysics::CastPositionOntoGround({0, -50, 0}, Layers::kAll).value().y, 1, 0.01f);
  // Height and slope are ignored for an actor: start y 9 is far above the box, yet it is hit. The
  // gap from -4 to the face at -1 is 3, less the radius of 0.5. From -1.2 the gap of 0.2 is
  // smaller than the radius, so no step is left.
  EXPECT_NEAR(DPhysics::SphereOrLineCastForActor({-4, 9, 0}, 0.5f, {1, 5, 0}, 9, Layers::kAll).value(), 2.5f, 0.01f);
  EXPECT_EQ(DPhysics::SphereOrLineCastForActor({-1.2f, 0, 0}, 0.5f, {1, 0, 0}, 9, Layers::kAll), 0);

  for (const float startX : {-4.0f, -1.2f}) {
    const auto hit = DPhysics::SphereOrLineCast({startX, 0, 0}, 0.5f, {1, 0, 0}, 9, Layers::kAll);
    EXPECT_NEAR(hit.value().distance, startX == -4 ? 2.5f : 0.2f, 0.01f) << "only a line meets what the sphere is in";
  }
  EXPECT_TRUE(DPhysics::LinecastCheck({-4, 0, 0}, {4, 0, 0}, Layers::kAll));
  EXPECT_FALSE(DPhysics::LinecastCheck({-4, 3, 0}, {4, 3, 0}, Layers::kAll));

  Vector3 vertices[] = {{0, 0, 0}, {5, 0, 0}};
  // The first vertex lands on the box's top at 1 and is raised by 0.12. The second is beside the
  // box, finds no ground and gets the 0.12 alone.
  DTransform::UpdateVertexOnGround(vertices, block.GetTransform(), Layers::kAll);
  EXPECT_NEAR(vertices[0].y, 1.12f, 0.01f);
  EXPECT_FLOAT_EQ(vertices[1].y, 0.12f);
}

}  // namespace
}  // namespace TzGame
