// The sect page of the home screen: a member's hall, or the choice of a sect. See mainui/home/HomeChildPage.h.
#pragma once

#include "UI/social/MenPaiPage.ui.h"

namespace TzGame {

class MenPaiJoinUI;
class MenPaiMainUI;

class MenPaiPage : public MenPaiPage_tpl {
 public:
  void OnCenterOn(bool isSelf) override;

 private:
  void OnCreate() override;
  void Fill();

  // Each is made when it is first needed.
  Ref<MenPaiMainUI> m_menPaiMainUI;
  Ref<MenPaiJoinUI> m_menPaiJoinUI;
};

}  // namespace TzGame
