// The treasure map: a light runs over its ten places, and stops on the one that has been found.
#pragma once

#include "UI/lottery/MysticalTreasure.ui.h"

#include "GameLogic/lottery/common/WheelPlayer.h"
#include "GameProto/net/CSJiangHuActCellEntry.h"

namespace TzGame {

class TreasureItem : public TreasureItem_tpl {
 public:
  enum class Shine { No, Yes };

  void SetValue(const net::CSJiangHuActCellEntry& cell, Shine shine);
  void ShowAwardTips(bool isFound);
  void Flash() { FlashLight(m_imgSelect); }
};

class MysticalTreasureMainUI : public MysticalTreasureMainUI_tpl {
 private:
  void OnCreate() override;
  void OnUpdate() override { m_wheel.Update(); }
  void OnBack() override;

  // While the light runs, every button only says so.
  Delegate<void()> WhileStill(const Delegate<void()>& action);
  void FillCells();
  void FillData();
  void FillPrice();
  void MarkFound();
  void StartSpin();
  void ShowFoundPrize();

  std::vector<TreasureItem*> m_cells;
  WheelPlayer m_wheel;
};

}  // namespace TzGame
