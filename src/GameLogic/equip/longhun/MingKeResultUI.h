// Shows the suit that an engraving has given a worn piece.
#pragma once

#include "GameLogic/equip/longhun/LongHunMingKeItem.h"

namespace TzGame {

class MingKeResultUI : public MingKeResultUI_tpl {
 public:
  void Init(uint32_t itemGid);
};

}  // namespace TzGame
