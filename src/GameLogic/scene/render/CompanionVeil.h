// Keeps a companion from hiding its master: one that stands before him is seen through, and a spirit in his very place
// is not drawn at all.
#pragma once

#include "GameLogic/scene/actor/ActorCmpt.h"
#include "GameLogic/scene/actor/ModelType.h"

namespace TzGame {

class CompanionVeil final : public ActorCmpt {
 private:
  void Awake() override;
  void Update() override;
  void Apply(ModelType part);

  float m_presence = 1;
};

}  // namespace TzGame
