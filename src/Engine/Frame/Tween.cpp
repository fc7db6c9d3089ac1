/*
 * Moves numbers over time and hands each new one to a callback. Value appends a tween to one
 * shared list, and Advance steps through that list and then erases what has ended. The owner's
 * lifeline doubles as the mark of a running tween: an end, a cancel or an error clears it, and the
 * entry itself stays in place until the pass is over. Move and Scale are such values from 0 to 1
 * whose callback blends two vectors.
 */
#include "Engine/Frame/Tween.h"

#include <deque>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Frame/RunningCounts.h"
#include "Engine/Math/Blend.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine::Tweens {
namespace {

struct Tween {
  TweenId id;
  Lifeline owner;  // cleared when the tween ends
  float from, to;
  double startTime;
  TweenOptions options;
  Delegate<void(float)> onStep;
};

// A deque, because a step may add tweens while its own is in use.
std::deque<Tween>& AllTweens() {
  static auto& tweens = *new std::deque<Tween>;
  return tweens;
}

double TimeFor(const TweenOptions& options) { return options.unscaled ? Clock::Unscaled() : Clock::Now(); }

float Eased(Ease ease, float share) {
  constexpr float kOvershoot = 1.7f;
  const float rest = 1 - share;
  switch (ease) {
    case Ease::Linear: break;
    case Ease::In: return share * share;
    case Ease::Out: return 1 - rest * rest;
    case Ease::InOut: return share * share * (3 - 2 * share);
    // Overshoots the target before it settles: a share of 0.5 gives 1 - 0.25 * (2.7 * 0.5 - 1.7) =
    // 1.0875. The blend must therefore not clamp.
    case Ease::OutBack: return 1 - rest * rest * ((kOvershoot + 1) * rest - kOvershoot);
  }
  return share;
}

void Step(Tween& tween) {
  const TweenOptions& options = tween.options;
  const double elapsed = TimeFor(options) - tween.startTime;
  // The start time includes the delay, so until it has passed the value isn't touched.
  if (elapsed < 0) return;

  const int passes = options.loop == TweenLoop::None ? 1 : options.passes;
  // Without a duration the tween ends at its first step, even an endless loop. This also keeps the
  // division below from a zero.
  const bool ends = options.seconds <= 0 || (passes > 0 && elapsed >= options.seconds * passes);
  const double progress = ends ? std::max(passes, 1) : elapsed / options.seconds;
  // At the end the last pass counts as full: two passes of one second, seen at 2.3, give progress
  // 2, pass 1 and share 1, where rounding down would give share 0. In a ping-pong at 1.25, pass 1
  // runs backwards with share 0.75.
  const double pass = ends ? progress - 1 : std::floor(progress);
  const bool backwards = options.loop == TweenLoop::PingPong && std::fmod(pass, 2) == 1;
  const auto share = static_cast<float>(backwards ? 1 - (progress - pass) : progress - pass);

  // A full share gives the target itself, free of rounding.
  tween.onStep(share == 1 ? tween.to : LerpUnclamped(tween.from, tween.to, Eased(options.ease, share)));
  // The callback may have cancelled its own tween, and then onEnd must not follow.
  if (!ends || !tween.owner.IsAlive()) return;
  // Cleared first, so that the tween no longer counts as running inside onEnd.
  tween.owner = {};
  options.onEnd();
}

Tween* FindRunning(TweenId id) {
  for (Tween& tween : AllTweens()) {
    if (tween.id == id && tween.owner.IsAlive()) return &tween;
  }
  return nullptr;
}

}  // namespace

TweenId Value(const RefTarget& owner, float from, float to, const TweenOptions& options,
              const Delegate<void(float)>& onStep) {
  static TweenId lastId = 0;
  AllTweens().push_back({++lastId, owner.Life(), from, to, TimeFor(options) + options.delaySeconds, options, onStep});
  return lastId;
}

TweenId Move(Transform& transform, Vector3 to, const TweenOptions& options) {
  // The reference to the transform is used only while its scene object lives. The starting point
  // is read now, not after the delay.
  return Value(transform.Object(), 0, 1, options, [&transform, from = transform.LocalPosition(), to](float share) {
    transform.SetLocalPosition(LerpUnclamped(from, to, share));
  });
}

TweenId Scale(Transform& transform, Vector3 to, const TweenOptions& options) {
  return Value(transform.Object(), 0, 1, options, [&transform, from = transform.LocalScale(), to](float share) {
    transform.SetLocalScale(LerpUnclamped(from, to, share));
  });
}

bool IsRunning(TweenId id) { return FindRunning(id) != nullptr; }

void Cancel(TweenId id) {
  if (Tween* tween = FindRunning(id)) tween->owner = {};
}

void CancelAll(const RefTarget& owner) {
  for (Tween& tween : AllTweens()) {
    if (tween.owner == owner.Life()) tween.owner = {};
  }
}

void Advance() {
  std::deque<Tween>& tweens = AllTweens();
  // The count is fixed before the loop, so a tween that a step adds waits for the next pass.
  for (size_t i = 0, count = tweens.size(); i < count; ++i) {
    Tween& tween = tweens[i];
    // A step that fails ends its tween, or the error would return in every frame.
    if (tween.owner.IsAlive() && !Guarded([&] { Step(tween); })) tween.owner = {};
  }
  std::erase_if(tweens, [](const Tween& tween) { return !tween.owner.IsAlive(); });
}

}  // namespace Engine::Tweens

size_t Engine::CountTweens() {
  return static_cast<size_t>(
      std::ranges::count_if(Tweens::AllTweens(), [](const Tweens::Tween& tween) { return tween.owner.IsAlive(); }));
}
