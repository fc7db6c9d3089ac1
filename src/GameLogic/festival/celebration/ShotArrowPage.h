// The celebration's archery: the server decides each shot's score, and the arrow flies into the ring of that score.
#pragma once

#include "UI/festival/ImmortalCelebration.ui.h"

namespace TzGame {

class ShotArrowPage : public ShotArrowPage_tpl {
  void OnCreate() override;
  void Fill();
  void FillArrows();
  void Shoot();
  void PutArrow(Vector2 place, bool isStuck);

  Vector2 m_arrowAtRest;
};

}  // namespace TzGame
