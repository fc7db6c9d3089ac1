/*
 * Ages particles in short steps and draws each as one quad. Play resets the age and the count of
 * births; Simulate, fed with game time by OnUpdate, then runs Step, which moves the living, drops
 * those past their life and lets EmitDue make up the births that are due. With `follows` a
 * particle is kept in its object's space, else in the world's, and Step, Emit and Draw must agree
 * on that.
 */
#include "Engine/Effects/Particles.h"

#include <limits>

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"
#include "Engine/Math/Random.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"

namespace Engine {
namespace {

// A long time is passed in steps, or all that is born in it would lie in one place.
constexpr float kLongestStepSeconds = 0.05f;
constexpr float kMostSteps = 100;
// Each particle stands this part of a turn from the one before: any number of them lies evenly round the circle.
constexpr float kGoldenShare = .618f;

}  // namespace

void Particles::Play() {
  // m_isPlaying stays true after the last birth, so this asks whether births are still to come. A
  // burst whose particles have all died can thus be played again without Stop.
  const bool hasMoreToCome = m_age < 0 || (rate > 0 && (seconds <= 0 || m_age < seconds));
  if (m_isPlaying && (hasMoreToCome || !m_particles.empty())) return;
  const bool lasts = life.y <= 0;
  // Particles without an end are not removed by Step, so a new start would pile a second set on
  // the first. Those with a life may fly on.
  if (lasts) m_particles.clear();
  const auto place = static_cast<int>(GetTransform().LocalPosition().x * 9);
  // For lasting ones the dice depend on the seed, the burst and the place along x: seed 1, burst
  // 10 and x = 2 give 1 + 310 + 18 + 900 = 1229 each time. The others get a random start.
  m_dice = Dice(seed + (lasts ? burst * 31 + place + 900 : Random::Range(0, std::numeric_limits<int>::max())));
  // A negative age is the delay still to pass; EmitDue does nothing until it reaches zero.
  m_age = -delay;
  m_born = 0;
  m_isPlaying = true;
  // The others wait for the first step, by which their object has been put into its place.
  if (follows) EmitDue();
}

void Particles::Simulate(float passedSeconds) {
  // A time of 0.12 s becomes 3 steps of 0.04 s. Beyond 5 s the count stays at 100 and the steps
  // grow longer. There is at least one step, even for no time.
  const auto steps = static_cast<int>(std::clamp(std::ceil(passedSeconds / kLongestStepSeconds), 1.0f, kMostSteps));
  for (int i = 0; i < steps; ++i) Step(std::max(passedSeconds, 0.0f) / static_cast<float>(steps));
}

void Particles::OnEnabled() {
  if (plays) Play();
}

void Particles::OnUpdate() { Simulate(Clock::Delta()); }

void Particles::OnDisabled() {
  Stop();
  m_particles.clear();
}

void Particles::Step(float delta) {
  if (!m_particles.empty()) {
    const Quaternion swirl = Quaternion::AngleAxis(follows ? orbit * delta : 0, Vector3::Up());
    // An exponential slows the particles equally however the time is cut into steps.
    const float keptSpeed = std::exp(-drag * delta);
    for (Particle& particle : m_particles) {
      particle.age += delta;
      particle.angle += spin * delta;
      particle.velocity = particle.velocity * keptSpeed - Vector3{0, gravity * delta, 0};
      particle.position += particle.velocity * delta;
      if (orbit != 0) particle.position = swirl * particle.position;
    }
    std::erase_if(m_particles, [](const Particle& each) { return each.life > 0 && each.age > each.life; });
  }
  if (!m_isPlaying) return;
  m_age += delta;
  // Births come after the ageing, so a new particle is still at age 0 and at its birthplace when
  // this step ends.
  EmitDue();
}

void Particles::EmitDue() {
  if (m_age < 0) return;
  // The total since Play, not the share of this step, so that fractions of a birth are not lost:
  // burst 2 and rate 10 at 0.35 s give 2 + 3 = 5.
  const int64_t due = burst + static_cast<int64_t>(rate * (seconds > 0 ? std::min<double>(m_age, seconds) : m_age));
  for (; m_emits && m_born < due && m_particles.size() < kMostAlive; ++m_born) Emit(m_born);
  // Births left out because emission is off or the limit is reached count as done; otherwise they
  // would all come at once later.
  m_born = due;
}

void Particles::Emit(int64_t number) {
  const float turns = static_cast<float>(number % 1000) * kGoldenShare + m_dice.Share() * .1f;
  const float turn = 2 * std::numbers::pi_v<float> * turns;
  // On a ring the direction stays level; without one it also tilts up or down, and `outwards *
  // ring` is zero, so the birthplace comes from `area` alone.
  const float height = ring > 0 ? 0 : m_dice.Signed() * .8f;
  const Vector3 outwards = Vector3{std::cos(turn), height, std::sin(turn)}.Normalized();
  // The dice are rolled in the order of these members. Another roll in between would change how
  // every lasting set with a given seed is strewn.
  Particle particle{.position = outwards * ring + m_dice.Within(area),
                    .velocity = velocity + outwards * m_dice.Between(speed),
                    .age = 0,
                    .life = m_dice.Between(life),
                    .scale = 1 + vary * m_dice.Signed(),
                    .angle = angle + wobble * m_dice.Signed()};
  if (!follows) {
    const Affine toWorld = Affine::World(GetTransform());
    particle.position = toWorld.Point(particle.position);
    particle.velocity = toWorld.Direction(particle.velocity);
  }
  m_particles.push_back(particle);
}

// One that lasts takes its colour from its size instead of its age.
Color Particles::ColorOf(const Particle& particle) const {
  // Maps the size onto the colour run: with vary 0.2, scale 0.8 gives 0, scale 0.9 gives 0.25 and
  // scale 1.2 gives 1.
  if (particle.life <= 0) return color.At(vary > 0 ? (particle.scale - 1) / vary / 2 + .5f : 0);
  constexpr float kTiny = 1e-3f;
  const float share = particle.age / particle.life;
  const Color tint = color.At(share);
  // kTiny prevents a division by zero and lets a fade.x of 0 start at full alpha. With a fade.y of
  // 0.4, about half the alpha is left at share 0.8.
  return tint.WithAlpha(tint.a * Clamp01((share + kTiny) / (fade.x + kTiny)) * Clamp01((1 - share) / (fade.y + kTiny)));
}

void Particles::Draw(EffectLayers& layers) const {
  if (m_particles.empty()) return;
  const Tile tile = SceneAtlas::Find(sprite);
  const Affine own = layers.view * Affine::World(GetTransform());
  const Affine& space = follows ? own : layers.view;
  const float scale = own.y.Length();
  const bool lies = face == Facing::Ground || face == Facing::Flat;
  // Lying sprites are spanned by the object's own x and z axes as the view sees them; the others
  // by the view's right and up, so they face the camera.
  const Vector3 x = lies ? own.x : Vector3::Right() * scale;
  const Vector3 y = lies ? own.z : Vector3::Up() * scale;
  const Vector3 nearer{0, 0, face == Facing::Ground ? 0 : -front * scale};
  Quads& quads = face == Facing::Ground ? layers.ground : layers.air;

  for (const Particle& particle : m_particles) {
    const float lifeLeft = particle.life > 0 ? 1 - particle.age / particle.life : 1;
    // Growth is fast at first and slows down: halfway through life 1 - 0.125 = 0.875 of it is
    // done, so a size from 1 to 3 stands at 2.75. Lasting ones keep size.x.
    const float half = Lerp(size.x, size.y, 1 - lifeLeft * lifeLeft * lifeLeft) * particle.scale / 2;
    const float radians = particle.angle * kRadiansPerDegree;
    const Vector2 up = face == Facing::Motion ? space.Direction(particle.velocity).XY().Normalized()
                                              : Vector2{std::sin(radians), std::cos(radians)};
    quads.Add(space.Point(particle.position) + nearer, (x * up.y - y * up.x) * half,
              (x * up.x + y * up.y) * (half * aspect), tile, ColorOf(particle), glow);
  }
}

void Particles::ListFields(Fields& fields) {
  EffectRenderer::ListFields(fields);
  fields("plays", plays);
  fields("burst", burst);
  fields("rate", rate);
  fields("seconds", seconds);
  fields("delay", delay);
  fields("life", life);
  fields("size", size);
  fields("fade", fade);
  fields("aspect", aspect);
  fields("vary", vary);
  fields("area", area);
  fields("ring", ring);
  fields("speed", speed);
  fields("velocity", velocity);
  fields("gravity", gravity);
  fields("drag", drag);
  fields("orbit", orbit);
  fields("angle", angle);
  fields("wobble", wobble);
  fields("spin", spin);
  fields("face", face);
  fields("follows", follows);
  fields("seed", seed);
}

}  // namespace Engine
