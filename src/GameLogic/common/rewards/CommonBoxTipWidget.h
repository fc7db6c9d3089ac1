// A bubble that lists the contents of a box above the place that the player touched.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/common/Rewards.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

class CommonBoxTipItem;

// Its owner shows it; a tap beside the bubble hides it.
class CommonBoxTipWidget : public CommonBoxTipWidget_tpl {
 public:
  void SetValue(const net::CSBootyAwardList& awards, Vector3 touchedWorldPosition);

 private:
  void OnCreate() override;
  void PointAt(Vector3 worldPosition);

  Cells<CommonBoxTipItem> m_rows;
};

}  // namespace TzGame
