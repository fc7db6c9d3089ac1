/*
 * Builds particle, trail and line effects from template text, moves time on by hand and checks
 * what they hold or draw. Particles are driven by Simulate and the trail by whole frames, because
 * it depends on the game clock. Drawn results are compared as boxes around the vertices, which
 * shows position, scale and width at once.
 */
#include <gmock/gmock.h>

#include "Engine/Effects/Line.h"
#include "Engine/Effects/Particles.h"
#include "Engine/Effects/Trail.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Template/TemplateLibrary.h"

namespace Engine {
namespace {

// The same path is used for each call, so a later text takes the place of the earlier template.
// The effect may sit on the object itself or below it.
template <class T>
T& EffectOf(const std::string& words) {
  TemplateLibrary::Instance().AddFile("Fx/Test.ui", "object Test " + words);
  return *TemplateLibrary::Instance().Instantiate("Fx/Test")->GetBelow<T>();
}

// The corners of a box about all that it draws, seen from the front.
std::pair<Vector2, Vector2> DrawnBounds(const QuadRenderer& effect) {
  EffectLayers layers;
  effect.Draw(layers);
  // If nothing is drawn the box stays inside out, at 1e9 and -1e9, and matches no expected one.
  Vector2 low{1e9, 1e9}, high = -low;
  for (const Quads::Vertex& vertex : layers.air.vertices) {
    low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
    high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
  }
  return {low, high};
}

TEST(Particles, TheyPlayOnActivationAndStartAgainWithTheNext) {
  Particles& particles = EffectOf<Particles>("+Particles burst=3 rate=10 seconds=.5 delay=1 life=2,2");
  particles.Simulate(0.9f);
  EXPECT_EQ(particles.Count(), 0u);
  particles.Simulate(1);
  // The burst gives 3 and half a second at rate 10 gives 5 more. At 1.9 seconds the oldest is 0.9
  // old, so all 8 are alive.
  EXPECT_EQ(particles.Count(), 8u);
  particles.Object().SetActive(false);
  particles.Object().SetActive(true);
  particles.Simulate(1.05f);
  // The delay runs again after activation. Only the burst is out 0.05 seconds later, and the old 8
  // are gone.
  EXPECT_EQ(particles.Count(), 3u);
  particles.Simulate(9999);
  EXPECT_EQ(particles.Count(), 0u);
}

TEST(Particles, WhatIsEmittedLivesOnAndWhatWasLeftOutIsNotMadeUpFor) {
  Particles& particles = EffectOf<Particles>("+Particles burst=0 rate=10 life=9,9 plays=false");
  particles.Simulate(1);
  particles.Play();
  particles.Simulate(0.55f);
  particles.SetEmission(false);
  particles.Simulate(1);
  particles.SetEmission(true);
  particles.Simulate(0.1f);
  // Five come in 0.55 seconds, none while emission is off, and one more in the last 0.1. Making up
  // for the pause would give 16.
  EXPECT_EQ(particles.Count(), 6u);
  particles.Stop();
  particles.Simulate(1);
  EXPECT_EQ(particles.Count(), 6u);
}

TEST(Particles, TheyFollowTheirObjectsPlaceAndScaleUnlessLeftBehind) {
  for (const bool follows : {true, false}) {
    Particles& particles = EffectOf<Particles>(std::string("scale=3 +Particles follows=") + (follows ? "1" : "0"));
    particles.Simulate(0.1f);
    particles.GetTransform().SetPosition({10, 0, 0});
    // Scale 3 puts the edge 1.5 from the centre. A particle left behind keeps its place when the
    // object moves to 10.
    EXPECT_EQ(DrawnBounds(particles).second, (Vector2{follows ? 11.5f : 1.5f, 1.5f}));
  }
}

TEST(Trail, ItKeepsTheLastMomentsAndDoesNotGrowWhileTheGameIsPaused) {
  Trail& trail = EffectOf<Trail>("+Trail seconds=.25 width=1");
  for (int x = 1; x <= 5; ++x) {
    trail.GetTransform().SetPosition({static_cast<float>(x), 0, 0});
    Frame::Step(0.1);
  }
  Clock::SetScale(0);
  Frame::Step(0.1);
  trail.widthFactor = 2;
  // The points at 5, 4 and 3 are 0, 0.1 and 0.2 seconds old, and the one at 2 is past 0.25. The
  // paused frame neither adds nor ages a point.
  EXPECT_EQ(trail.Points().size(), 3u);
  EXPECT_EQ(DrawnBounds(trail), std::pair(Vector2{3, -1}, Vector2{5, 1}));
}

TEST(Line, ALayerShowsThePointsOfItsBeamInThatOnesSpace) {
  // The repeated last point must add nothing to the drawn box.
  Line& beam = EffectOf<Line>("at=5,0,0 +Line points=0,0,0;2,0,0;2,0,0\n  core +Line along=.. width=1");
  const Line& core = *beam.Object().Find("core")->Get<Line>();
  EXPECT_EQ(DrawnBounds(core), std::pair(Vector2{0, -0.5f}, Vector2{2, 0.5f}));
  // The points now count from the beam's place at x = 5, and the core follows although its own
  // setting is untouched.
  beam.inWorldSpace = false;
  EXPECT_EQ(DrawnBounds(core), std::pair(Vector2{5, -0.5f}, Vector2{7, 0.5f}));
}

}  // namespace
}  // namespace Engine
