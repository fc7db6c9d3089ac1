// The actor of a UIActorWidget: a look and its animators, without a battle behind them.
#pragma once

#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

class UIActorModel final : public GameActor {
 public:
  explicit UIActorModel(SceneObject& parent);

  ActorType GetActorType() const override { return ActorType::eUIActor; }

  void UpdateDisplayInfo(const ActorDisplaySource& look);
  void UpdateDisplayInfo(uint32_t modelID, bool showIdle1);
  // Seated, without weapon and mount.
  void Meditate(ActorDisplaySource look);

 private:
  SceneObject& CreateObject() override;

  Ref<SceneObject> m_parent;
};

}  // namespace TzGame
