// A reward cell that can be tapped and selected.
#pragma once

#include <any>

#include "GameLogic/common/rewards/RewardItem.h"

namespace TzGame {

class RewardItemEx : public RewardItem {
 public:
  // Each replaces what a tap did before.
  void SetCallBack(const Delegate<void(RewardItemEx&)>& onTap) { m_clickAction = onTap; }

  void ShowHideSelect(bool selected) { m_goSelect.show(selected); }

 protected:
  void BindMemberProperty() override;

 private:
  Delegate<void(RewardItemEx&)> m_clickAction;
  ObjectHandle m_goSelect;
};

}  // namespace TzGame
