// The tables of hero cards.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct CardConfig;
}  // namespace ResDef

namespace TzGame {

class CardConfigMgr : public Singleton<CardConfigMgr> {
 public:
  const ResDef::CardConfig* GetCardCfgById(uint32_t /*cardId*/) { return nullptr; }
};

}  // namespace TzGame
