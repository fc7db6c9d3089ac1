/*
 * Keeps the set of functions that the server has opened for the role, and answers whether one is
 * open. The request goes out with the login data; a reply passes through CheckOpenList, which adds
 * the ids it does not hold yet and raises the events. Logout replaces the whole state, so the next
 * role's first list counts as a first list again.
 */
#include "GameLogic/role/FuncOpenMgr.h"

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSGuideFuncOpenedReq.h"
#include "GameProto/net/CSGuideFuncOpenedRes.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void FuncOpenMgr::Init() {
  OnPush<net::CSGuideFuncOpenedRes>([this](const auto& opened) { CheckOpenList(opened.FuncOpenedList); });
}

void FuncOpenMgr::ReqFuncOpenData() { Tell(net::CSGuideFuncOpenedReq{}); }

// What was open before the login is not announced, and what the server no longer lists stays open.
void FuncOpenMgr::CheckOpenList(std::span<const uint32_t> listed) {
  FuncOpenTypeList added;
  for (const uint32_t funcType : listed) {
    // The id is stored before the next one is tested, so an id listed twice is added once.
    if (CheckFuncOpenUint(funcType)) continue;
    m_state.openFuncList.push_back(funcType);
    added.Data.push_back(funcType);
  }
  // The exchange returns the old flag. A first list of 3 and 5 raises only the data change below;
  // a later 3, 5, 8 also raises OnFuncOpen for 8.
  if (std::exchange(m_state.hasFirstList, true)) {
    for (const uint32_t funcType : added.Data) IFuncOpenLogic::OnFuncOpen(static_cast<ResDef::FuncType>(funcType));
  }
  IFuncOpenLogic::OnFuncOpenDataChange(added);
}

bool FuncOpenMgr::CheckFuncOpenUint(uint32_t funcType, ShowTip showTip) const {
  if (Contains(m_state.openFuncList, funcType)) return true;
  if (showTip == ShowTip::No) return false;
  // A function without a row is refused without a tip.
  if (const auto* function = Table<ResDef::FuncOpenConfig>().Get(funcType)) Tip(function->NotOpenTipsDesc);
  return false;
}

void FuncOpenMgr::AddTransform(ResDef::FuncType funcType, Engine::SceneObject* button) {
  m_state.buttons[funcType] = button;
}

Engine::SceneObject* FuncOpenMgr::GetTransform(ResDef::FuncType funcType) const {
  const auto found = m_state.buttons.find(funcType);
  return found == m_state.buttons.end() ? nullptr : found->second.Get();
}

}  // namespace TzGame
