// The requests and pushes of the immortal's treasury.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XianJunBaoKuNetMgr : public DataCenterModule<XianJunBaoKuNetMgr> {
 public:
  void Init() override;

  // The window shows the answer.
  static void ReqXianJunActTurn(uint32_t turnCount);
  static void ReqGetXianJunActBoxAward(uint32_t needTurns);
};

}  // namespace TzGame
