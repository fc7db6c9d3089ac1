// The row of a Gift: what it holds, how many are left, and a button with its price.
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
