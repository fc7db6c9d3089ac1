// The welfare centre's page of the island gift: ten prizes on their islets, and a light that runs over those that are
// still to be won.
#pragma once

#include "GameLogic/festival/island/IslandGiftData.h"
#include "GameLogic/lottery/common/WheelPlayer.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSIslandGiftDrawRes.h"
#include "UI/festival/IslandGiftUI.ui.h"

namespace TzGame {

// The light jumps among the cells that have not been won, never twice to one in a row, and ends on the target.
std::vector<WheelStepData> IslandSteps(const std::vector<bool>& isWon, int target, size_t wonCount);

class IslandPrize : public IslandPrize_tpl {
 public:
  void Fill(const IslandGiftData::Cell& cell);
  void ShowWon();

  uint32_t CellID() const { return m_cellId; }
  bool IsWon() const { return m_isWon; }
  void Flash() { FlashLight(m_imgLight, 0.15f); }

 private:
  uint32_t m_cellId = 0;
  bool m_isWon = false;
};

class IslandPrizeGrand : public IslandPrize {
 public:
  static constexpr std::string_view kClassName = "IslandPrizeGrand";

 private:
  void OnCreate() override;
};

class IslandTier : public IslandTier_tpl {
 public:
  // Adds its cells to those that the light runs over.
  void Fill(const std::vector<IslandGiftData::Cell>& cells, std::vector<IslandPrize*>& track);

 private:
  Cells<IslandPrize> m_prizes;
  Cells<IslandPrizeGrand> m_grandPrizes;
};

class IslandGiftUI : public IslandGiftUI_tpl {
 private:
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void OnUpdate() override { m_light.Update(); }

  void FillBoard();
  void FillProgress();
  void PlayDraw(const net::CSIslandGiftDrawRes& draw);

  Cells<IslandTier> m_tiers;
  std::vector<IslandPrize*> m_track;  // of m_tiers, row by row
  WheelPlayer m_light;
};

}  // namespace TzGame
