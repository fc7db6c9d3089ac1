// Celebrates a costume that the role has just won.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "UI/pet/FashionTips.ui.h"

namespace TzGame {

class FashionActiveUI : public FashionActiveUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  void Init(uint32_t fashionId);

 private:
  void Fill(uint32_t fashionId);
};

}  // namespace TzGame
