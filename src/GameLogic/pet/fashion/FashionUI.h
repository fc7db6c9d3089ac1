// The wardrobe: the role's costumes by type, tried on together on his own figure.
#pragma once

#include "GameLogic/pet/fashion/FashionItem.h"
#include "GameLogic/scene/actor/ActorDisplayInfo.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"

namespace TzGame {

class FashionUI : public FashionUI_tpl {
  using FashionType = ResDef::FashionType;

  void OnCreate() override;
  void Choose(FashionType type);
  void TryOn(uint32_t fashionId);
  void Fill();
  void FillTabs();

  FashionType m_type = FashionType::ClothFashionType;
  ActorDisplaySource m_tried;  // its cloth and weapon
  Cells<DockTab> m_fashionTaps;
  Cells<FashionItem> m_chooseFashionItems;
};

}  // namespace TzGame
