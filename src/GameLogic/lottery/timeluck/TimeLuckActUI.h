// The star disc of the time-luck draw: the chosen prizes in their boxes, the two draws, and the rewards for many.
#pragma once

#include "GameLogic/lottery/timeluck/TimeLuckActData.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSTimeLuckActLotteryRes.h"
#include "GameProto/net/TimeLuckActAwardType.h"
#include "UI/lottery/TimeLuck.ui.h"

namespace TzGame {

struct DrawOffer;

class TimeLuckActUIAwardItem : public TimeLuckActUIAwardItem_tpl {
 public:
  uint32_t BoxID() const { return m_boxId; }
  // Boxes of one type share a ring; the big prize lies in the middle.
  void Place(uint32_t boxId, net::TimeLuckActAwardType type, size_t index, size_t count);
  void FillPrize();
  void ShowHitEffect();

 private:
  void OnCreate() override;

  uint32_t m_boxId = 0;
  net::TimeLuckActAwardType m_type{};
  GameTimer m_hitTimer;
};

class TimeLuckActUI : public TimeLuckActUI_tpl {
 private:
  void OnCreate() override;

  void ChoosePage();
  void LeaveIntroduction();
  void FillBoard();
  void FillData();
  void FillNews();
  DrawOffer OfferOf(const net::CSTimeLuckLotteryTypeCfgEntry& draw);

  void PlayDraw(const net::CSTimeLuckActLotteryRes& answer);
  void ShowHits(const net::CSTimeLuckActLotteryRes& answer);
  void ShowPrizes(const net::CSTimeLuckActLotteryRes& answer);

  Cells<TimeLuckActUIAwardItem> m_boxes;
  bool m_isDrawing = false;
};

}  // namespace TzGame
