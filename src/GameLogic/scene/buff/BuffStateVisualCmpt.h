// Tells an actor's components when it becomes invisible and visible again: the only buff state that has a look.
#pragma once

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class BuffStateVisualCmpt final : public ActorCmpt {
 private:
  void Awake() override;
  void OnBuffStateChanged(const EntityVisualEventParam& param);

  bool m_isInvisible = false;
};

}  // namespace TzGame
