// The round wheel of eight prizes, with the light that runs over them and the pointer that follows it. Its hub and
// colours stand in the template.
//
//   m_itemWheel->Fill(prizes);
//   m_itemWheel->Spin(target, [this] { ShowPrizes(); });
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/lottery/common/WheelPlayer.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "UI/lottery/LotteryPieces.ui.h"

namespace TzGame {

struct WheelPrize {
  net::CSBootyAwardList awards;  // the first is shown
  bool isGrand = false;          // it shines
};

class WheelField : public WheelField_tpl {
 public:
  // The fields count clockwise from the top.
  void Fill(const WheelPrize& prize, int index);
  void Flash() { FlashLight(m_imgSelect); }
  // It shines and is larger than the others.
  void ShowWon(bool isWon);

 private:
  float m_scale = 1;
};

class WheelBoard : public WheelBoard_tpl {
 public:
  static constexpr size_t kFieldCount = 8;

  // Prizes beyond the wheel's fields are left out.
  void Fill(std::vector<WheelPrize> prizes);
  size_t size() const { return m_fields.size(); }

  // A target that is no field stops at once.
  void Spin(int target, const Delegate<void()>& onStop);
  void Cancel() { m_player.Cancel(); }
  bool IsTurning() const { return m_player.IsTurning(); }

 private:
  void OnUpdate() override;
  void Light(int field);

  Cells<WheelField> m_fields;
  WheelPlayer m_player;
  size_t m_lit = 0;
  float m_pointerWay = 0;  // degrees that the pointer still has to turn
};

}  // namespace TzGame
