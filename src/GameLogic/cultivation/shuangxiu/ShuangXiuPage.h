// Dual cultivation with the role's partners: the choice of one, and the practice with its verse and rewards.
#pragma once

#include "Engine/Frame/Tween.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/net/CSMenPaiNpcEntry.h"
#include "UI/cultivation/ShuangXiuPage.ui.h"

namespace TzGame {

class ShuangXiuItem : public ShuangXiuItem_tpl {
 public:
  void Fill(const net::CSMenPaiNpcEntry& partner, bool isSelected);
};

class ShuangXiuPage : public ShuangXiuPage_tpl {
 private:
  void OnCreate() override;

  void Fill();
  void FillPartner();
  // Whether they can practise now, and if not, why.
  void FillStart();

  void AskToPart();
  void ShowPractice(const net::CSBootyAwardList& rewards);
  void ShowVerse();
  void RevealRewards(const net::CSBootyAwardList& rewards);
  void EndPractice();

  uint32_t m_curNpcID = 0;
  Cells<ShuangXiuItem> m_partners;
  Cells<RewardCell> m_rewards;
  EffectSlot m_effect;
  TweenId m_reveal = 0;
};

}  // namespace TzGame
