// The board of the dice hunt: a closed path with a reward on each grid, the marker that hops over it, and the boxes for
// whole laps.
#pragma once

#include "Engine/Frame/Tween.h"
#include "GameProto/net/CSTreasureHuntGridCfgEntry.h"
#include "GameProto/net/CSTreasureHuntRollDiceRes.h"
#include "UI/lottery/TreasureHuntTravel.ui.h"

namespace TzGame {

class TreasureHuntGridItem : public TreasureHuntGridItem_tpl {
 public:
  // The start, which is no grid.
  void InitEmpty();
  void Init(const net::CSTreasureHuntGridCfgEntry& grid);
  int GridID() const { return m_grid.GridID; }
  Vector2 Place() const;

  // A grid keeps its reward until the role has been there in this lap.
  void UpdateData();
  void HideAward() { ShowAward(false); }
  // Brings the rewards back for a new lap.
  void ResetAwardShow(float seconds);

 private:
  void ShowAward(bool isShown);

  net::CSTreasureHuntGridCfgEntry m_grid;
  bool m_canClick = false;
};

class TreasureHuntTravelUI : public TreasureHuntTravelUI_tpl {
 private:
  void OnCreate() override;

  void FillGrids();
  void FillRolls();
  void FillBoxes();
  void PlacePlayer();
  void GoToServerPosition();
  TreasureHuntGridItem* GetTreasureHuntGridItem(int gridId) const;

  void OnRollDiceSuccess(const net::CSTreasureHuntRollDiceRes& answer);
  void OnRollDiceUIClose();
  void StartTravel();
  void TakeStep();
  void JumpTo(Vector2 place);
  void OnOneStepTweenComplete();
  void EndTravel();

  std::vector<TreasureHuntGridItem*> m_grids;  // the first is the start
  int m_curGridID = 0;                         // where the marker stands, which lags behind the server's
  int m_stepsLeft = 0;
  int m_preGridID = 0;  // its reward goes when the marker leaves it; 0 for none
  bool m_isTravelling = false;
  net::CSBootyAwardList m_newAwards;  // shown when the move ends
};

}  // namespace TzGame
