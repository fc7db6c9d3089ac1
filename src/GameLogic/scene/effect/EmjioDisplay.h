// Shows a chat face over a player in battle for a few seconds.
#pragma once

#include "GameLogic/scene/SceneTag.h"
#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class EmjioDisplay : public ActorCmpt {
 public:
  // `id` is a GifID of MultiplayerExpressionConfig; an unknown one does nothing. A new face restarts the time.
  void HandEmjio(int id);

 protected:
  void LateUpdate() override;
  void OnDestroy() override;

 private:
  void Hide();

  SceneTag m_tag;
  GameTimer m_gameTimer;
};

}  // namespace TzGame
