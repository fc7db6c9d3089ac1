#include "GameLogic/treasure/tianfu/TianFuRequests.h"

#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/treasure/tianfu/TianFuInfo.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/UIBase.h"
#include "GameProto/net/LingChiMessages.h"

namespace TzGame {

void WearTianFu(const TianFuInfo& item, uint32_t pos) {
  if (item.IsQiHun()) {
    Ask(net::CSWearQiHunReq{item.TianFuGID(), static_cast<int32_t>(pos)});
  } else {
    Ask(net::CSWearQiYuanReq{item.TianFuGID(), static_cast<uint8_t>(pos)});
  }
}

void UnWearTianFu(const TianFuInfo& item) {
  if (item.IsQiHun()) {
    Ask(net::CSUnWearQiHunReq{item.TianFuGID(), static_cast<int32_t>(item.EquipPos())});
  } else {
    Ask(net::CSUnWearQiYuanReq{item.TianFuGID()});
  }
}

void UpLevelTianFu(const TianFuInfo& item, uint32_t times) {
  if (item.IsQiHun()) {
    Ask(net::CSUpLevelQiHunReq{item.TianFuGID(), times});
  } else {
    Ask(net::CSQiYuanUpLevelReq{item.TianFuGID(), times});
  }
}

void RefineTianFu(const TianFuInfo& item) {
  if (item.IsQiHun()) {
    Ask(net::CSQiHunTiLianReq{.QiHunGIDList = {item.TianFuGID()}});
  } else {
    Ask(net::CSQiYuanTiLianReq{.QiYuanGIDList = {item.TianFuGID()}});
  }
}

void AskBefore(UIBase& owner, const Delegate<void()>& request, const std::string& title, const std::string& question,
               const std::string& skipTag) {
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = title;
  dialog.m_content = question;
  dialog.m_showOnceTag = skipTag;
  dialog.m_defaultIsOn = false;
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, {&owner.Scope(), [request] { request(); }});
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace TzGame
