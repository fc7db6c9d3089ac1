// The forge's page that raises a piece's star with one of three materials. A miss flies into the wish bar.
#pragma once

#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/equip/forge/ForgePage.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/ForgePages.ui.h"

namespace TzGame {

class ForgeStarPage : public ForgeStarPage_tpl {
  void OnCreate() override;
  void OnHidden() override;
  void Fill(const ForgePiece& piece) override;
  void FillMaterials(const ForgePiece& piece);
  // The one that the player has picked, or the first where this star does not take that.
  const StarMaterial* ChosenMaterial(const ForgePiece& piece) const;
  void Raise(StarTries tries);
  void ShowResult(bool hasRisen);
  void FlyToWishBar();

  uint32_t m_pickedMaterialId = 0;
  StarTries m_lastTries = StarTries::Once;
  Cells<WakeUpMaterialItem> m_materials;
  EffectSlot m_spark;
  EffectSlot m_wishGlow;
};

}  // namespace TzGame
