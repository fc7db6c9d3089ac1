// The bar over a player that fills while he stands on a pick-up.
#pragma once

#include "GameLogic/scene/SceneTag.h"
#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class PlayerPickUpBar final : public ActorCmpt {
 private:
  void Awake() override;
  void LateUpdate() override;
  void OnDestroy() override { m_tag.Destroy(); }
  void HandPickUpItem();

  SceneTag m_tag;
  ImageHandle m_imgProgress;
  TextHandle m_textProgress;
  float m_startTime = 0;  // the battle's seconds
  float m_pickTime = 0;
};

}  // namespace TzGame
