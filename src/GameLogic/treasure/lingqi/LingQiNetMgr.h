// The pushes of spirit artefacts and their beads. All state comes by them; the windows ask by themselves.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LingQiNetMgr : public DataCenterModule<LingQiNetMgr> {
 public:
  void Init() override;
};

}  // namespace TzGame
