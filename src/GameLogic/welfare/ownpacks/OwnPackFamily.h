// What the packs for money and those for diamonds differ in, and what the player does with either.
#pragma once

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {

struct OwnPackFamily {
  OwnPackData& Data() const { return WelfareDataMgr::Instance().*data; }

  ResDef::ActivityType activity{};
  OwnPackData WelfareActivities::* data = nullptr;
  Event<> changed;
  bool costsMoney = false;
  void (*change)(uint32_t packId, const PickSlot& slot, const AskOptions& options) = nullptr;
  void (*takeFree)(uint32_t packId) = nullptr;
  void (*buy)(uint32_t packId) = nullptr;
};

const OwnPackFamily& MoneyPacks();
const OwnPackFamily& DiamondPacks();

// It shows at once. A choice that the server does not accept is taken back, so that he never pays for another content.
void ChoosePrize(const OwnPackFamily& family, uint32_t packId, uint32_t slotId, uint32_t prizeId);

}  // namespace TzGame
