// The state of mail.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MailDataMgr : public DataCenterModule<MailDataMgr> {
 public:
  void QueryMailList() {}
  int GetUnReadMailCnt() const { return 0; }
};

}  // namespace TzGame
