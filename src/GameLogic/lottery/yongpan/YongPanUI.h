// The peak of the layered draw: its ledges with their prizes, those of the current one in a row that a light runs over,
// and the draws.
#pragma once

#include "GameLogic/lottery/common/WheelPlayer.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSPeakDrawCfgEntry.h"
#include "GameProto/net/CSPeakRewardCfgEntry.h"
#include "UI/lottery/YongPan.ui.h"

namespace TzGame {

struct DrawOffer;

class YongPanLayerRewardItem : public YongPanLayerRewardItem_tpl {
 public:
  void Fill(const net::CSPeakRewardCfgEntry& reward);
  // The top layer's reward has a round frame.
  void FillOfTop(const net::CSPeakRewardCfgEntry& reward);
  void SetSelect(bool isLit);
  void Flash() { FlashLight(m_imgSel); }
};

class YongPanLayerItem : public YongPanLayerItem_tpl {
 public:
  void Refresh(uint32_t layer, bool isCurrent);
  void ShowReward(bool isUnfolded);

 private:
  bool m_isCurrent = false;
};

class YongPanUI : public YongPanUI_tpl {
 public:
  // For the turns to come; the player's own choice stays as it is.
  void SetIsSkipAnim(bool isSkip) { m_skipsTurns = isSkip; }

 private:
  void OnCreate() override;
  void OnUpdate() override { m_wheel.Update(); }
  void OnDestroy() override;

  void ShowRules();
  void FillLayers();
  void UnfoldLayer(size_t layer);  // from 1; 0 folds them all
  void FillDraws();
  void FillNews();
  DrawOffer OfferOf(const net::CSPeakDrawCfgEntry& entry);

  void StartTurn();
  void EndTurn();

  std::vector<YongPanLayerItem*> m_layers;  // all but the top
  Cells<YongPanLayerRewardItem> m_topPrizes;
  Cells<YongPanLayerRewardItem> m_currentPrizes;
  uint32_t m_curLayer = 0;  // the one that the window shows until a turn ends
  bool m_skipsTurns = false;
  WheelPlayer m_wheel;
};

}  // namespace TzGame
