/*
 * Registers the components for effects, lights, events and an empty graphic by their types, in two
 * calls. They have to be registered before a template that names one of them is loaded.
 */
#include "GameBase/effects/EffectComponents.h"

#include "GameBase/agents/AnimCurveObject.h"
#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameBase/agents/PhysicsTriggerBehaviour.h"
#include "GameBase/effects/ComplexLineRenderController.h"
#include "GameBase/effects/Delay.h"
#include "GameBase/effects/EffectDestroyCtr.h"
#include "GameBase/effects/EffectTimeDelay.h"
#include "GameBase/effects/LineRenderController.h"
#include "GameBase/effects/LocalTrailRender.h"
#include "GameBase/effects/TrailRenderClear.h"
#include "GameBase/light/EnvLightData.h"
#include "GameBase/light/QorDistortEffect.h"
#include "GameBase/light/QorShadowCaster.h"
#include "GameBase/ui/EmptyGraph.h"

namespace TzGame {

// A new component of this group needs its header included above and its type added to one of the
// two lists.
void RegisterEffectComponents() {
  RegisterComponent<AnimCurveObject, AnimEventBehaviour, PhysicsTriggerBehaviour, ComplexLineRenderController, Delay,
                    EffectDestroyCtr, EffectTimeDelay, LineRenderController, LocalTrailRender, TrailRenderClear,
                    EmptyGraph>();
  RegisterComponent<MainLightData, QorDistortEffect, QorShadowCaster>();
}

}  // namespace TzGame
