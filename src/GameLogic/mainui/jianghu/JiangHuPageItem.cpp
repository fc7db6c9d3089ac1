/*
 * Paints a place from its function's table row, the unlock state and the recharge shield, as they
 * stand at the call; SetFuncType has to come first.
 */
#include "GameLogic/mainui/jianghu/JiangHuPageItem.h"

#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void JiangHuPageItem::CheckOpen() {
  const auto* function = Table<ResDef::FuncOpenConfig>().Get(m_funcType);
  if (function == nullptr) return;
  const bool isUnlocked = FuncOpenMgr::Instance().CheckFuncOpen(m_funcType);
  // A shielded recharge greys even an unlocked place, yet shows no lock on it, since the lock
  // follows the unlock state alone.
  const bool isOpen = isUnlocked && !WelfareDataMgr::Instance().IsShieldCharge();
  m_textName.text(function->FuncName);
  m_textName.grey(!isOpen);
  m_goPicture.grey(!isOpen);
  m_goLock.show(!isUnlocked);
  m_textLock.text(function->NotOpenTipsDesc);
}

}  // namespace TzGame
