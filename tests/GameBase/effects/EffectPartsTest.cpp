/*
 * Builds small effects from template text and watches them over a number of frames. OpenEffect
 * registers the components, stores the text as a template and returns an instance; the tests then
 * set controllers or let frames pass, and read line points, particle counts and active flags. Time
 * is stepped by hand, so delays and fading can be checked against exact frame counts. Several
 * tests switch an effect off and on again, because an instance has to be whole at its next use.
 */
#include <gmock/gmock.h>

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Animation/SimpleAnimation.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/effects/ComplexLineRenderController.h"
#include "GameBase/effects/EffectComponents.h"
#include "GameBase/effects/EffectDestroyCtr.h"
#include "GameBase/effects/LineRenderController.h"
#include "GameBase/effects/LocalTrailRender.h"
#include "Support/Engine/InlineTemplates.h"

namespace TzGame {
namespace {

SceneObject& OpenEffect(const std::string& words) {
  RegisterEffectComponents();
  // The words continue the root object's line, so leading components belong to the root, and
  // indented lines after a line break become its children.
  TemplateLibrary::Instance().AddFile("Fx/Test.ui", "object Test " + words);
  return *TemplateLibrary::Instance().Instantiate("Fx/Test");
}

TEST(LineControllers, TheStraightOneDrawsWhatItWasToldBeforeItsStartAndThenFollowsItsEnds) {
  SceneObject& effect = OpenEffect("+Line +LineRenderController\n  end at=0,0,3");
  auto& controller = *effect.Get<LineRenderController>();
  // The controller has not started yet, so it must keep these points and draw them in its first
  // frame. Once Head and Tail are set, they take over.
  controller.SetPosition({1, 0, 0}, {2, 0, 0});
  Frame::Step();
  EXPECT_EQ(effect.Get<Line>()->points, (std::vector<Vector3>{{1, 0, 0}, {2, 0, 0}}));
  controller.Head = effect.GetTransform();
  controller.Tail = effect.Find("end")->GetTransform();
  Frame::Step();
  EXPECT_EQ(effect.Get<Line>()->points, (std::vector<Vector3>{{}, {0, 0, 3}}));
}

TEST(LineControllers, TheCurvedOneArchesBetweenTheFirstTwoPoints) {
  // The template names no Line; the controller has to bring one along.
  SceneObject& effect = OpenEffect("+ComplexLineRenderController");
  auto& controller = *effect.Get<ComplexLineRenderController>();
  controller.BeginSetPoint();
  for (const float x : {0.0f, 10.0f, 99.0f}) controller.AddPoint({x, 0, 0});
  controller.EndSetPoint();
  Frame::Step();
  const std::vector<Vector3>& points = effect.Get<Line>()->points;
  // Twelve points make 11 equal parts and the third given point, 99, is ignored. Index 5 is at
  // 5/11 of the way, so x is 50/11 and the height is about sin(5/11 * 180°) = 0.99.
  ASSERT_EQ(points.size(), 12u);
  EXPECT_NEAR((points[11] - Vector3{10, 0, 0}).Length(), 0, 1e-4);
  EXPECT_NEAR(points[5].x, 50.0 / 11, 1e-4);
  EXPECT_NEAR(points[5].y, 0.99, 0.001);

  // After its start the controller redraws at once, without a frame. Equal ends must still give
  // the arch, here 1 + 0.99.
  controller.SetPosition({1, 1, 1}, {1, 1, 1});
  EXPECT_NEAR((points[5] - Vector3{1, 1.99f, 1}).Length(), 0, 0.001);
}

TEST(LocalTrail, ItKeepsTheNewestPointsShrinksAtRestAndTravelsWithItsAnchor) {
  SceneObject& effect = OpenEffect("+Line +LocalTrailRender time=0");
  auto& trail = *effect.Get<LocalTrailRender>();
  const Line& line = *effect.Get<Line>();
  Transform& hero = SceneObject::Create("hero").GetTransform();
  trail.objToFollow = SceneObject::Create("blade", &hero.Object()).GetTransform();
  trail.SetAnchorTransform(&hero);
  Frame::Step();
  // Eleven moves exceed the limit of ten points, so x 1 is dropped and 2 to 11 remain. Moving the
  // hero adds no point, because the blade is at rest relative to its anchor, but it carries the
  // whole trail to z 50.
  for (int step = 1; step <= 11; ++step) {
    trail.objToFollow->SetLocalPosition({static_cast<float>(step), 0, 0});
    Frame::Step();
  }
  hero.SetPosition({0, 0, 50});
  Frame::Step();
  ASSERT_EQ(line.points.size(), 10u);
  EXPECT_EQ(line.WorldPoints().front(), (Vector3{2, 0, 50}));

  // With a time of 0 the trail did not shrink. Now a step of 0.1 out of 0.5 moves the oldest point
  // a fifth of the way to the next one, from 2 to 2.2.
  trail.m_time = 0.5f;
  Frame::Step(0.1);
  EXPECT_FLOAT_EQ(line.points.front().x, 2.2f);
  StepFrames(200, 0.1);
  EXPECT_EQ(line.points.size(), 1u);
  effect.SetActive(false);
  EXPECT_TRUE(line.points.empty());
}

TEST(EffectDestroyCtr, AnEffectIsWoundDownAndWholeAgainAtItsNextUse) {
  SceneObject& effect = OpenEffect(
      "+EffectDestroyCtr DestroyImmediatelyObjects=core DestroyLateParticles=smoke DestroyAnimators=smoke\n"
      "  core\n  smoke +Particles burst=2 rate=100 life=9,9 +Animator");
  const Particles& smoke = *effect.GetBelow<Particles>();
  // The emitter is stopped before its first frame, so the rate of 100 adds nothing, while the
  // burst of 2 still appears and lives on.
  effect.Get<EffectDestroyCtr>()->DelayDestroy();
  StepFrames(5);
  EXPECT_FALSE(effect.Find("core")->IsActive());
  EXPECT_EQ(smoke.Count(), 2u);
  EXPECT_TRUE(effect.GetBelow<Animator>()->GetBool(Animator::StringToHash("Destroy")));

  effect.SetActive(false);
  effect.SetActive(true);
  StepFrames(5);
  EXPECT_TRUE(effect.Find("core")->IsActive());
  EXPECT_GT(smoke.Count(), 2u);
}

TEST(EffectTimeDelay, ASwitchIsUndoneOnDisableAndOneThatIsPendingMissesTheNextUse) {
  SceneObject& effect = OpenEffect("+EffectTimeDelay ModeSet=ObjectOn timeDelay=.5 trans=flash\n  flash hide");
  const SceneObject& flash = *effect.Find("flash");
  // After 0.4 of the 0.5 seconds the effect is switched off. If the wait were carried over, the
  // flash would come early in the next five frames; instead it begins anew.
  StepFrames(4, 0.1);
  effect.SetActive(false);
  effect.SetActive(true);
  StepFrames(5, 0.1);
  EXPECT_FALSE(flash.IsActive());
  StepFrames(2, 0.1);
  EXPECT_TRUE(flash.IsActive());
  effect.SetActive(false);
  EXPECT_FALSE(flash.IsActive());
}

TEST(EffectTimeDelay, ItStartsEmittersAndClips) {
  AnimatorLibrary::AddFile("Fx/Test.anim", "clip spin 9\ncontroller Spin\n  spin");
  // A trans of "." means the object itself and ".." its parent, so c stops the animation that b
  // started on itself. The leading line break leaves the root without components.
  SceneObject& effect = OpenEffect(
      "\n  a +Particles plays=false +EffectTimeDelay ModeSet=EmitterOn timeDelay=.2 trans=.\n"
      "  b +SimpleAnimation controller=Fx/Spin plays=false +EffectTimeDelay ModeSet=AnimationStart trans=.\n"
      "    c +EffectTimeDelay ModeSet=AnimationStop timeDelay=.3 trans=..");
  StepFrames(2, 0.1);
  EXPECT_EQ(effect.GetBelow<Particles>()->Count(), 0u);
  EXPECT_TRUE(effect.GetBelow<SimpleAnimation>()->IsPlaying());
  StepFrames(3, 0.1);
  EXPECT_EQ(effect.GetBelow<Particles>()->Count(), 1u);
  EXPECT_FALSE(effect.GetBelow<SimpleAnimation>()->IsPlaying());
}

}  // namespace
}  // namespace TzGame
