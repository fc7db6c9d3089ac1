// The page of the bonds between transformations (BianShen): a row for each, with its members, its effect and its next
// step.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/pet/BianShenUI.ui.h"

namespace ResDef {
struct BianShenBondBaseConfig;
struct BianShenBondLevelConfig;
}  // namespace ResDef

namespace TzGame {

// A member's mask, grey while it is not active.
class BondItem : public BondItem_tpl {
 public:
  void Refresh(uint32_t bianShenType);
};

class BianShenBondItem : public BianShenBondItem_tpl {
 public:
  void RefreshUI(const ResDef::BianShenBondBaseConfig& bond);

 private:
  struct Levels;

  void ShowOffer(const Levels& levels);
  void ShowLevel(const Levels& levels);
  void RefreshLvBtn(const ResDef::BianShenBondLevelConfig& level);

  Cells<BondItem> m_members;
};

class BianShenBondPageUI : public BianShenBondPageUI_tpl {
 public:
  void OnPageShowed(int, int) override { RefreshCurrentChildPage(); }
  void RefreshCurrentChildPage() override;

 private:
  Cells<BianShenBondItem> m_rows;
};

}  // namespace TzGame
