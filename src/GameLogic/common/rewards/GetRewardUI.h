// The pop-up that announces what the player has received, the best quality first.
#pragma once

#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/Rewards.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

// Game code raises ICommUI::ShowGetRewardUI.
class GetRewardUI : public GetRewardUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

  // Each replaces what was shown.
  void Init(const net::CSBootyAwardList& awards);
  void Init(BootyBaseShowDataList rewards);

 protected:
  void ShowInOrder(const BootyBaseShowDataList& rewards);
  virtual bool NeedAudio() const { return true; }
  void OnCreate() override;

 private:
  Cells<RewardItemEx> m_rowCells;
  Cells<RewardItemEx> m_scrollCells;
  float m_tallestScrollView = 0;
};

}  // namespace TzGame
