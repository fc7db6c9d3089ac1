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
  // The gift whose film was watched last, until it is taken. The row may show another by then.
  std::optional<Gift> m_advertised;
};

}  // namespace TzGame
