// Values that move over time: Tweens::Scale(icon, {2, 2, 1}, {.seconds = 0.3f, .loop = TweenLoop::PingPong}).
#pragma once

#include "Engine/Math/Vector.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class Transform;

enum class Ease { Linear, In, Out, InOut, OutBack };
enum class TweenLoop { None, Restart, PingPong };

struct TweenOptions {
  float seconds = 0;  // of one pass
  float delaySeconds = 0;
  Ease ease = Ease::Linear;
  TweenLoop loop = TweenLoop::None;
  int passes = 0;  // of a loop; 0 is for ever
  bool unscaled = false;
  Delegate<void()> onEnd;  // not called for a cancelled tween
};

// Never reused; 0 is no tween.
using TweenId = int;

// A tween takes its first step in the next tween pass and dies with its owner.
namespace Tweens {

TweenId Value(const RefTarget& owner, float from, float to, const TweenOptions& options,
              const Delegate<void(float)>& onStep);

// From the transform's present local value; its scene object is the owner.
TweenId Move(Transform& transform, Vector3 to, const TweenOptions& options);
TweenId Scale(Transform& transform, Vector3 to, const TweenOptions& options);

bool IsRunning(TweenId id);
void Cancel(TweenId id);
void CancelAll(const RefTarget& owner);

void Advance();

}  // namespace Tweens
}  // namespace Engine
