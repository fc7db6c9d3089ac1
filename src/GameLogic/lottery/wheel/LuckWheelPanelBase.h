// The page of one wheel: its prizes, what the role has won, and the boxes for many turns. It plays the spin.
#pragma once

#include <optional>

#include "GameProto/net/CSTurntableTurnRes.h"
#include "GameProto/net/TurnTableType.h"
#include "UI/lottery/LuckWheelPanel.ui.h"

namespace TzGame {

struct DrawOffer;

enum class WheelTurns { One, Many };

// The same for the window's buttons and for turning once more. `isTurning` holds it back.
DrawOffer OfferOfWheel(net::TurnTableType type, WheelTurns turns, const Delegate<bool()>& isTurning);

// The window tells its pages by their first shared parameter whether they leave out the spin.
class LuckWheelPanelBase : public LuckWheelPanelBase_tpl {
 protected:
  void OnCreate() override;
  void OnPageShowed(int oldType, int newType) override;
  void OnHidden() override;
  void OnDestroy() override { ShowPrizesUnspun(); }

  virtual void RefreshOther() {}

 private:
  void SetTurnWheelPanel();
  void FillTurns();
  void SetBox();
  void SetAwardInfo();
  void SetTipInfo();

  void SetTargetList(const net::CSTurntableTurnRes& answer);
  void SetAwardUI();
  // Those of a spin that nobody sees to its end.
  void ShowPrizesUnspun();
  bool SkipsSpin() const;

  net::TurnTableType m_curTurnTableType = net::TurnTableType::TURN_TABLE_TYPE_LUCKY;
  // The draw whose prizes are still to be shown.
  std::optional<net::CSTurntableTurnRes> m_curTurnResult;
  int m_targetIndex = 0;
};

}  // namespace TzGame
