// Resolves copies of a hero card into card chips.
#pragma once

#include "UI/companion/QunYingBagUI.ui.h"

namespace TzGame {

class CardResolveUI : public CardResolveUI_tpl {
 public:
  void Init(uint32_t cardId);

 private:
  void OnCreate() override;
  void ReFresh(uint32_t chosenCount);
  void Resolve();

  uint32_t m_cardId = 0;
};

}  // namespace TzGame
