// The icon of a martial art: a disc for a move, a book for a GongFa, a framed emblem for a JueXue.
//
//   m_itemArt->Init(info);  // or Init(WuXueInfo(id)); the cell binds no tap by itself
#pragma once

#include "GameLogic/cultivation/wuxue/WuXueInfo.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/cultivation/WuXueEquipItem.ui.h"

namespace TzGame {

// While a slot is being filled: which slot has the art now.
enum class SlotMark { None, ThisSlot, OtherSlot };

class WuXueEquipItem : public WuXueEquipItem_tpl {
 public:
  void Init(const WuXueInfo& info, SlotMark mark = SlotMark::None);
  void PlayLevelUpEffect();

 private:
  EffectSlot m_levelUpEffect;
};

}  // namespace TzGame
