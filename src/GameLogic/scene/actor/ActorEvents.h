// What the components of one actor tell each other. A listener that is bound to a component ends with it:
//
//   OwnActor().Event.ModelCreated += Bind<&ShaderSelector::OnModelCreate>(this);
#pragma once

#include <memory>
#include <optional>

#include "Engine/Math/Vector.h"
#include "GameLogic/scene/actor/ModelType.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class IEnvLightConfig;

// The rim of light that a buff puts on its owner.
struct BuffVisualHighLightData {
  Engine::Vector3 m_color;
  float m_bias = 0;
};

struct ActorEventDispatcher {
  Multicast<void(bool entering)> BuffImpactInvsible;
  Multicast<void(std::optional<BuffVisualHighLightData>)> BuffImpactRimEffect;
  // From the clips of body and mount: a hit or death clip is over; a foot has touched the ground.
  Multicast<void()> AnimImpactEnd;
  Multicast<void()> AnimRun;

  Multicast<void(ModelType)> ModelCreated;
  Multicast<void(ModelType)> ModelShow;
  // The last moment at which the part's object can be reached: undo here what was done to it, for it may be reused.
  Multicast<void(ModelType)> BeforeModelDestroy;
  Multicast<void(ModelType)> ModelDestroy;

  Multicast<void(std::shared_ptr<IEnvLightConfig>)> RefreshRender;
  Multicast<void(ModelType)> ShaderReady;
};

}  // namespace TzGame
