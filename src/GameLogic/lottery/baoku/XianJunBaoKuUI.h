// The wheel of the immortal's treasury, with the boxes of the week and the latest great prizes of all players.
#pragma once

#include <optional>

#include "GameProto/net/CSXianJunActTurnRes.h"
#include "UI/lottery/XianJunBaoKu.ui.h"

namespace TzGame {

struct DrawOffer;

class XianJunBaoKuUI : public XianJunBaoKuUI_tpl {
 public:
  static void ShowRules();

 private:
  enum class Turns { One, Many };

  void OnCreate() override;
  void OnDestroy() override;

  void FillWheel();
  void FillData();
  void FillBoxes();
  void RefreshRecord();
  DrawOffer OfferOf(Turns turns);

  void SetTargetList(const net::CSXianJunActTurnRes& answer);
  void SetAwardUI();

  // The draw whose prizes are still to be shown.
  std::optional<net::CSXianJunActTurnRes> m_curTurnResult;
  int m_targetIndex = 0;
};

}  // namespace TzGame
