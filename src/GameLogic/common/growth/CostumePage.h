// The page of the costumes of the mount or of the wings. A tap on one tries it on.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/common/WornGrowth.ui.h"

namespace TzGame {

class FashionInfo;
class SoulAttr;

class CostumeRow : public CostumeRow_tpl {
 public:
  void UpdateUI(const FashionInfo& costume);

 private:
  void FillActions(const FashionInfo& costume);

  Cells<SoulAttr> m_attrItems;
};

class CostumePage : public CostumePage_tpl {
  void OnCreate() override;
  void Fill() override;
  // Another costume is tried on, or none.
  void RefreshCurrentChildPage() override { Fill(); }
  void OnClickItem(uint32_t fashionId);

  Cells<CostumeRow> m_rows;
};

}  // namespace TzGame
