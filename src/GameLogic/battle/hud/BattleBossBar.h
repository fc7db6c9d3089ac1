// The boss's health: layered bars, a pale trail behind the last hits, and the icons of his buffs.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

class GameActor;
class UIActorWidget;

class MonsterImpactBuffItem : public MonsterImpactBuffItem_tpl {
 public:
  // A buff without an icon hides the cell.
  void Refresh(int buffId);
};

class BattleBossBar : public BattleBossBar_tpl {
 public:
  bool IsBarShown() const { return m_showBossHp; }

  Delegate<void(bool isShown)> onShown;

 private:
  enum class Animated { No, Yes };

  void OnCreate() override;
  void OnUpdate() override;

  void ShowBar(bool isShown, Animated animated);
  void NameBoss(uint32_t monsterId);
  void ShowFace(uint32_t monsterId);
  void FrameFace() const;
  void InitBossHp();
  void OnBossHit(const GameActor& boss);
  void RefreshWorldBoss();
  void ShowLayers(int layerCount, int layersLeft);
  void ShowHellBossHpBarEffect(float fill);

  bool m_showBossHp = false;
  int m_bossMaxHp = 1;
  uint32_t m_namedId = 0;
  Ref<UIActorWidget> m_face;
  Cells<MonsterImpactBuffItem> m_buffItems;
  EffectSlot m_lowHpEffect;
};

}  // namespace TzGame
