/*
 * Queues functions as they open and shows their cards in that order. Each card that closes during
 * this step's turn calls StartProgress for the next one, until the queue is empty.
 */
#include "GameLogic/mainui/unlock/UnlockFuncProgress.h"

#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IFuncOpenUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void UnlockFuncProgress::Init() {
  GameEvent::AddListener(IFuncOpenLogic::OnFuncOpen, Bind<&UnlockFuncProgress::OnFuncOpen>(this));
  GameEvent::AddListener(IFuncOpenUI::OnFuncOpenUIClose, [this] {
    // A card that closes outside this step's turn must not draw the next from the queue.
    if (IsRunning()) StartProgress();
  });
}

void UnlockFuncProgress::OnFuncOpen(ResDef::FuncType funcType) {
  const auto* function = Table<ResDef::FuncOpenConfig>().Find(funcType);
  if (function == nullptr || function->UseOpenHint != 1 || WelfareDataMgr::Instance().IsShieldCharge()) return;
  m_waitToShowQueue.push_back(funcType);
  RequestReCheck();
}

void UnlockFuncProgress::StartProgress() {
  // When the home screen has gone, the step ends but the queue keeps its functions for a later
  // run.
  if (m_waitToShowQueue.empty() || !HomePages::IsOpen()) return EndProgress();
  const ResDef::FuncType next = m_waitToShowQueue.front();
  m_waitToShowQueue.pop_front();
  IFuncOpenUI::ShowFuncOpenUI(next);
}

}  // namespace TzGame
