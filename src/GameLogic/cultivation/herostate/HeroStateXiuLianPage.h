// The practice page: the role meditates amid his states; below are his realm, what it gives, and the next step.
#pragma once

#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/herostate/HeroStateUIItem.h"

namespace TzGame {

class HeroStateXiuLianPage : public HeroStateXiuLianPage_tpl {
 private:
  using Realm = HeroSateData::Realm;

  void OnCreate() override;
  void BindButtons();
  std::array<HeroStateUIItem*, 5> StateSlots() const;

  void Fill();
  void FillStates(const Realm& realm);
  void FillButtons(const Realm& realm);
  void FillTips(const Realm& realm);

  void Practise(uint8_t count);
  // Tells the player when his role's level is too low.
  bool CheckRoleLevel() const;

  // The bar lags behind the numbers, until a practice's light has reached it.
  void MoveBar();
  void SetBarAtOnce();

  EffectSlot m_barEffect;
  TweenId m_barTween = 0;
  uint32_t m_levelOfBar = 0;
  bool m_isLightUnderWay = false;
};

}  // namespace TzGame
