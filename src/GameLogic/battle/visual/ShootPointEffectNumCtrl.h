// Counts the effects of shoot points, which are made without asking it.
#pragma once

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ShootPointEffectNumCtrl : public Singleton<ShootPointEffectNumCtrl> {
 public:
  // Whether the table's limit leaves room for one more; -1 is no limit.
  bool CheckCnt() const {
    const int limit = IntParam(ResDef::FuncIdDef::ShootPointEffectMaxNum);
    return limit == -1 || m_cnt < limit;
  }
  void AddCnt() { ++m_cnt; }
  void FreeCnt() {
    if (m_cnt > 0) --m_cnt;
  }
  void OnLeaveBattle() { m_cnt = 0; }

 private:
  int m_cnt = 0;
};

}  // namespace TzGame
