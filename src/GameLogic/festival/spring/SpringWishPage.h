// The spring festival's page of wishes: the role's last wish, the way to another, and the gifts for login days.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/festival/SpringPages.ui.h"

namespace TzGame {

class WishTag : public WishTag_tpl {
 public:
  void Fill(const net::CSBootyAwardItem& award, bool isDoubled);
};

class SpringWishPage : public SpringWishPage_tpl {
  void OnCreate() override;
  void Fill();
  void FillWish();
  void FillTips();

  Cells<WishTag> m_rewardItemList;
};

}  // namespace TzGame
