// What a draw has brought: the cards fly in one by one, and the same draw is offered again.
#pragma once

#include <optional>

#include "GameLogic/companion/cards/QunYingDrawButton.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/common/CommonUIAnimationMgr.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/net/CSTakeCardTakeRes.h"
#include "UI/companion/QunYingWineUI.ui.h"

namespace ResDef {
struct CardConfig;
}

namespace TzGame {

class QunYingAwardUIItem : public QunYingAwardUIItem_tpl {
 public:
  void SetValue(const ResDef::CardConfig& card, Vector2 place);

 private:
  EffectSlot m_effect;
};

class QunYingAwardUI : public QunYingAwardUI_tpl {
 public:
  // Also fills the open window again.
  void Init(const net::CSTakeCardTakeRes& answer);

 private:
  void OnCreate() override;
  void FlyIn();
  void Sound(bool isOneCard);

  CardDraw m_again;
  Cells<QunYingAwardUIItem> m_cards;
  std::optional<CommonUIAnimationMgr> m_flight;
  uint32_t m_soundId = 0;
};

}  // namespace TzGame
