// The row of a Gift. A tap on its price tests the activity, the limit and the purse, in that order.
#pragma once

#include "GameLogic/common/activity/Gift.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

class GiftRow : public GiftRow_tpl {
 public:
  void Fill(const Gift& gift);

 private:
  void OnCreate() override;
  void FillPicture();
  void FillPrice();
  bool IsOver() const;
  bool NeedsAdvert() const;
  void TryToBuy();

  Gift m_gift;
};

}  // namespace TzGame
