#include "GameLogic/role/FuncOpenMgr.h"

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSGuideFuncOpenedReq.h"
#include "GameProto/net/CSGuideFuncOpenedRes.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

bool HasRoleEarned(const ResDef::FuncOpenConfig& function) {
  if (!CurrentRole() || CurrentRole()->Level() < function.OpenLevel) return false;
  if (function.OpenChapter == 0) return true;

  const auto difficult = static_cast<ResDef::LevelDifficultType>(function.OpenDifficult);
  const auto* chapter = Table<ResDef::ChapterConfig>().Find(static_cast<int>(function.OpenChapter), difficult);
  return chapter != nullptr &&
         std::cmp_greater_equal(ActorHelper::GetMaxPassStage(chapter->ChapterID, difficult), chapter->StageCount);
}

}  // namespace

std::string FuncOpenMgr::WhyLocked(const ResDef::FuncOpenConfig& function) {
  return HasRoleEarned(function) ? Tr(TextDefine::ID_TIPS_NOT_OPEN) : std::string(function.NotOpenTipsDesc);
}

void FuncOpenMgr::Init() {
  OnPush<net::CSGuideFuncOpenedRes>([this](const auto& opened) { CheckOpenList(opened.FuncOpenedList); });
}

void FuncOpenMgr::ReqFuncOpenData() { Tell(net::CSGuideFuncOpenedReq{}); }

// What was open before the login is not announced, and what the server no longer lists stays open.
void FuncOpenMgr::CheckOpenList(std::span<const uint32_t> listed) {
  FuncOpenTypeList added;
  for (const uint32_t funcType : listed) {
    if (CheckFuncOpenUint(funcType)) continue;
    m_state.openFuncList.push_back(funcType);
    added.Data.push_back(funcType);
  }
  if (std::exchange(m_state.hasFirstList, true)) {
    for (const uint32_t funcType : added.Data) IFuncOpenLogic::OnFuncOpen(static_cast<ResDef::FuncType>(funcType));
  }
  IFuncOpenLogic::OnFuncOpenDataChange(added);
}

bool FuncOpenMgr::CheckFuncOpenUint(uint32_t funcType, ShowTip showTip) const {
  if (Contains(m_state.openFuncList, funcType)) return true;
  if (showTip == ShowTip::No) return false;
  if (const auto* function = Table<ResDef::FuncOpenConfig>().Get(funcType)) Tip(WhyLocked(*function));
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
