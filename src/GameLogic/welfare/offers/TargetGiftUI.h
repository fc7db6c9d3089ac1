// The offer that follows a level, a victory or a defeat.
#pragma once

#include "GameProto/ResDef/TargetGiftType.h"
#include "UI/welfare/GiftOffers.ui.h"

namespace TzGame {

class TargetGiftUI : public TargetGiftUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
  // Closes when there is nothing to offer.
  void UpdateGift(ResDef::TargetGiftType type);

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void Fill();
  void Buy();

  // Null until a gift is shown.
  ResDef::TargetGiftType m_type{};
  uint32_t m_goodsId = 0;
};

}  // namespace TzGame
