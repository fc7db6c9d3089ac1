// A reward cell that can be tapped and selected.
#pragma once

#include <any>

#include "GameLogic/common/rewards/RewardItem.h"

namespace TzGame {

class RewardItemEx : public RewardItem {
 public:
  // Each replaces what a tap did before.
  void SetCallBack(const Delegate<void(RewardItemEx&)>& onTap) { m_clickAction = onTap; }
  void IgnoreTaps() { m_root->Get<Button>()->SetEnabled(false); }
  // A tap opens the tip of that item.
  void SetDefalutCB(uint32_t itemId);

  void ShowHideSelect(bool selected) { m_goSelect.show(selected); }
  bool GetSelectState() const { return m_goSelect && m_goSelect->IsActiveInHierarchy(); }

  void SetExtraParam(std::any value) { m_extraParam = std::move(value); }
  const std::any& ExtraParam() const { return m_extraParam; }

 protected:
  void BindMemberProperty() override;

 private:
  Delegate<void(RewardItemEx&)> m_clickAction;
  ObjectHandle m_goSelect;
  std::any m_extraParam;
};

}  // namespace TzGame
