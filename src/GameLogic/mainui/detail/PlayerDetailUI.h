// Another player's card: pages one below the other, and what can be done with him. IChatUI::ShowPlayerDetail opens it.
#pragma once

#include <memory>

#include "UI/mainui/PlayerDetailUI.ui.h"

namespace TzGame {

class OtherPlayerData;

class PlayerDetailUI : public PlayerDetailUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }
  // It keeps the record, which its pages and the tips opened from them read.
  void Init(std::shared_ptr<OtherPlayerData> player);

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void BindButtons();
  void RefreshBtn();

  std::shared_ptr<OtherPlayerData> m_player;
};

}  // namespace TzGame
