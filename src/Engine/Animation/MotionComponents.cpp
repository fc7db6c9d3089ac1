/*
 * Registers the animation and effect components in one call, so that its callers need none of
 * their headers; a further type joins the list here.
 */
#include "Engine/Animation/MotionComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/SimpleAnimation.h"
#include "Engine/Animation/Skeleton.h"
#include "Engine/Animation/SkeletonAnimation.h"
#include "Engine/Effects/Line.h"
#include "Engine/Effects/Particles.h"
#include "Engine/Effects/Trail.h"

namespace Engine {

void RegisterMotionComponents() {
  RegisterComponent<Animator, SimpleAnimation, Skeleton, SkeletonPart, SkeletonAnimation, Particles, Line, Trail>();
}

}  // namespace Engine
