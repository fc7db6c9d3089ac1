// How a box that is not free is paid: with its key if the role has one, else with the next price of its ladder.
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/BuyBoxConfig.h"

namespace TzGame {

struct BoxPurchase {
  bool UsesKey() const;
  // Empty when the ladder has no such step.
  Cost Price() const;
  // "held/needed" beside the key, or the price beside its currency.
  void Show(const Engine::ImageHandle& icon, const Engine::TextHandle& amount) const;
  void Send() const;

  const ResDef::BuyBoxConfig& box;
  // The boxes that were paid with currency in a row before this one.
  int alreadyBuyNum = 0;
};

bool IsFirstGrade(const ResDef::BuyBoxConfig& box);
// Whether the player skips the opening of boxes of this grade.
bool& SkipsOpening(const ResDef::BuyBoxConfig& box);

}  // namespace TzGame
