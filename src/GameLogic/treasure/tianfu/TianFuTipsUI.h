// The details of a talent item, with all that can be done with it.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/treasure/TianFu.ui.h"

namespace TzGame {

class TianFuInfo;

class TianFuTipsUI : public TianFuTipsUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  void Init(uint32_t gid);

 private:
  void OnCreate() override;
  // Draws nothing anew once the item is gone.
  void Fill();
  void FillBonuses(const TianFuInfo& item);
  void FillPrice(const TianFuInfo& item);
  void Wear(const TianFuInfo& item);
  void AskToRefine(const TianFuInfo& item);

  uint32_t m_gid = 0;
  Cells<EquipProperty> m_bonuses;
};

}  // namespace TzGame
