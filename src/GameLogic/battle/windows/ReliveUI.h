// After the hero's death: a relive for free, for diamonds or for an advert, until a countdown ends the chapter.
#pragma once

#include <optional>

#include "GameProto/ResDef/AdType.h"
#include "UI/battle/Relive.ui.h"

namespace TzGame {

class ReliveUI : public ReliveUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NormalType; }
  bool IsFixedUI() const override { return true; }

  // Starts the countdown from its full time.
  void Init();

 private:
  // The countdown runs only while he is choosing, and sees it.
  enum class Step { Choosing, Asking, WatchingAd, GivenUp };

  void RegisterEvent() override;
  void OnCreate() override;

  void ShowPrice();
  void ShowAdvert();
  void OnTimeTick();
  void ReliveOnClick();
  void OnClickADRelive();
  void OnAdWatchNotify(ResDef::AdType type);
  void TurnOffAdNotify(ResDef::AdType type);
  void OnClickGiveUp();
  void GiveUp();
  // Unless he has given up meanwhile.
  void GoOnChoosing();

  Step m_step = Step::Choosing;
  int m_totalCntDown = 0;
  uint32_t m_costNum = 0;
  bool m_canPay = false;
  std::optional<int> m_advertsBefore;  // that were left when he last began to watch
  GameTimer m_timer;
};

}  // namespace TzGame
