// Marks the local player's target with a ring at its feet and an arrow over its head.
#pragma once

#include <cstdint>

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class ActorTargetVisual final : public ActorCmpt {
 private:
  void Awake() override;
  void OnDestroy() override;
  void OnTargetChange();

  // Made for the first target, and from then on only moved and hidden.
  uint64_t m_footEffect = 0;
  uint64_t m_headEffect = 0;
};

}  // namespace TzGame
