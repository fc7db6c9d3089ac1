// The pill page of the realm window: what all eaten pills give, and a card for each pill, which a tap eats.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/ResDef/DanYaoConfig.h"
#include "UI/cultivation/HeroStateDanYaoPage.ui.h"

namespace TzGame {

class HeroStateDanYaoItem : public HeroStateDanYaoItem_tpl {
 public:
  void Init(const ResDef::DanYaoConfig& pill);

 private:
  Cells<EquipProperty> m_proList;
};

class HeroStateDanYaoPage : public HeroStateDanYaoPage_tpl {
 private:
  void OnCreate() override;
  void Fill();

  Cells<EquipDesItem> m_totals;
  RecycledCells<HeroStateDanYaoItem> m_cards;
};

}  // namespace TzGame
