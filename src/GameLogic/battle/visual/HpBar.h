// The bar over a fighter: his health, or the time that a summoned beast has left.
#pragma once

#include <cstdint>

#include "GameLogic/scene/SceneTag.h"
#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class HpBar final : public ActorCmpt {
 public:
  // In seconds: how long it may still stay from now on, and its whole time.
  void UpdateSummon(uint32_t canShowTime, uint32_t fightTime);
  ObjectHandle GoHpBar() const { return m_tag.Node(); }

  // Neither death nor invisibility hides it.
  bool m_alwaysVisible = false;

 private:
  void Awake() override;
  void LateUpdate() override { UpdateHp(); }
  void OnDestroy() override { m_tag.Destroy(); }

  void UpdateHp();
  void ShowLayers(int layersLeft, int layerCount);
  void ShowGuardBlitzIcon() const;
  void OnEnterInvisible(bool invisible);
  void RefreshVisible() const;

  SceneTag m_tag;
  ImageHandle m_imgHp;
  ImageHandle m_imgChg;     // what was just lost
  ImageHandle m_imgNextHp;  // a monster's next layer
  TextHandle m_textHp;
  bool m_isInvisible = false;
  int m_shownLayersLeft = -1;
  int m_summonEndTime = 0;  // server seconds
  uint32_t m_summonFightTime = 0;
};

}  // namespace TzGame
