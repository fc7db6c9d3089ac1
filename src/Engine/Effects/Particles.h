// Sprites that are born, fly, grow and fade. They play when they are switched on, each time from the start.
#pragma once

#include "Engine/Effects/EffectRenderer.h"
#include "Engine/Math/Dice.h"
#include "QorProtoBase/NamedEnum.h"

namespace Engine {

// Ground and Flat both lie level: the one below all actors, the other among them. Motion points the way it flies.
NAMED_ENUM(Facing, int, Camera, Ground, Flat, Motion);

// They run on game time.
class Particles : public EffectRenderer {
 public:
  static constexpr std::string_view kTypeName = "Particles";
  static constexpr size_t kMostAlive = 2000;

  // From the start, unless they are playing already.
  void Play();
  // No more are born; those that live go on.
  void Stop() { m_isPlaying = false; }
  // While it is off their time runs on, and what would be born in it is left out.
  void SetEmission(bool emits) { m_emits = emits; }
  size_t Count() const { return m_particles.size(); }

  void Simulate(float passedSeconds) override;
  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnUpdate() override;
  void OnDisabled() override;

  bool plays = true;  // else they wait for Play
  int burst = 1;
  float rate = 0;     // more each second ...
  float seconds = 0;  // ... for so long; 0 is for ever
  float delay = 0;
  Vector2 life;          // shortest and longest; 0 is for ever
  Vector2 size{1, 1};    // at birth and at death
  Vector2 fade{0, .4f};  // the shares of its life in which it comes and goes
  float aspect = 1, vary = 0;
  Vector3 area;    // half of the box in which they are born
  float ring = 0;  // or the radius of a circle on the ground, from which they fly outwards
  Vector2 speed;
  Vector3 velocity;
  float gravity = 0, drag = 0;
  float orbit = 0;  // degrees a second about the object, for those that follow it
  float angle = 0, wobble = 0, spin = 0;
  Facing face = Facing::Camera;
  bool follows = true;  // else they stay where they were born
  uint32_t seed = 1;    // of those that last for ever, so that a stage is always strewn alike

 private:
  struct Particle {
    Vector3 position, velocity;
    float age, life, scale, angle;
  };

  void Step(float delta);
  void EmitDue();
  void Emit(int64_t number);
  Color ColorOf(const Particle& particle) const;

  std::vector<Particle> m_particles;
  Dice m_dice{1};
  double m_age = 0;
  int64_t m_born = 0;
  bool m_isPlaying = false;
  bool m_emits = true;
};

}  // namespace Engine
