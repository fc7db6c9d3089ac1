// The pop-up that announces what the player has received, the best quality first.
#pragma once

#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/Rewards.ui.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

// Game code raises ICommUI::ShowGetRewardUI, and RewardQueue opens it.
class GetRewardUI : public GetRewardUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }
  bool OpensInFront() const override { return true; }

  // Each replaces what was shown. A cell opens the tips of its award; without that, those of its item.
  void Init(const net::CSBootyAwardList& awards);
  void Init(const BootyBaseShowDataList& items);

 protected:
  struct Reward {
    BootyBaseShowData shown;
    Delegate<void()> openTips;  // without it the cell takes no taps
  };
  using Rewards = std::vector<Reward>;

  void ShowInOrder(const Rewards& rewards);
  virtual bool NeedAudio() const { return true; }
  void OnCreate() override;

 private:
  Cells<RewardItemEx> m_rowCells;
  Cells<RewardItemEx> m_scrollCells;
  float m_tallestScrollView = 0;
};

}  // namespace TzGame
