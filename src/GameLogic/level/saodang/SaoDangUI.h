// The results of a batch of sweeps, one card after the other, and the buttons for the next batch.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/ui/Cells.h"
#include "UI/level/SaoDangUI.ui.h"

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

class SaoDangUIItem : public SaoDangUIItem_tpl {
 public:
  // The card stays covered. The only one of a batch shows everything at once, with names.
  void SetValue(const net::CSBootyAwardList& awards, int index, bool isOnly);

 private:
  Cells<RewardCell> m_resPanels;
  Cells<RewardCell> m_namedRewards;
};

class SweepPrice : public SweepPrice_tpl {
 public:
  void SetRuns(const ResDef::ChapterConfig& chapter, int runs);
};

class SaoDangUI : public SaoDangUI_tpl {
 private:
  void OnCreate() override;
  void SetCosts();
  void SetPanel();
  void RevealNext();
  void Sweep(int runs);

  const ResDef::ChapterConfig* m_chapter = nullptr;
  Cells<SaoDangUIItem> m_saoDangUIItems;
  size_t m_revealedCount = 0;
  GameTimer m_revealTimer;
};

}  // namespace TzGame
