// The hero's experience within a chapter, as a row of beads. Each point gained flies from him to its bead.
#pragma once

#include <deque>

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

struct AddExpParam;

class BattleMainExpDIsplayItem : public BattleMainExpDIsplayItem_tpl {
 public:
  void SetValue(bool isLit) { m_imgActive.show(isLit); }
  void LightUp();

 private:
  EffectSlot m_spark;
};

// It hides itself on arrival, and is then free for the next flight.
class BattleMainExpDIsplayAnimItem : public BattleMainExpDIsplayAnimItem_tpl {
 public:
  void FlyTo(const BattleMainExpDIsplayItem& bead);

 private:
  EffectSlot m_trail;
};

class BattleMainExpDIsplay : public BattleMainExpDIsplay_tpl {
 public:
  // At once. The highest level shows a full row.
  void InitExp(int level, int exp);
  // A gain is animated, a loss is not.
  void RefreshExp(const AddExpParam& change);

 private:
  // One point that is still to be shown.
  struct StepData {
    int TargetIndex = 0;
    bool Full = false;  // it completes its row
    int Wave = 0;       // the levels gained before it
  };

  void StartAnimation();
  void Light(const StepData& step);
  void OnRowFull();
  BattleMainExpDIsplayAnimItem* GetAnimationLongzhu();

  int m_curlevel = 0;
  int m_reachedExp = 0;  // in that level, once all is shown
  std::deque<StepData> m_animationData;
  Cells<BattleMainExpDIsplayItem> m_beads;
  std::vector<Ref<BattleMainExpDIsplayAnimItem>> m_animItems;
  EffectSlot m_burst;
};

}  // namespace TzGame
