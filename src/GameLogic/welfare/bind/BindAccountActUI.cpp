#include "GameLogic/welfare/bind/BindAccountActUI.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

void BindAccountActUI::OnCreate() {
  // Binding keeps no role of a device's own guest, who must not rely on it.
  const auto& account = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  if (account.IsGuest()) m_textTip.text(Tr(TextDefine::ID_LABEL_BIND_ACCOUNT_GUEST));
  live([this] { Refresh(); }, IBindAccountActUI::RefreshBindAccountActUI);
}

void BindAccountActUI::Refresh() {
  const BindAccountActNetMgr& binding = BindAccountActNetMgr::Instance();
  Fill({.awards = binding.BindActAwardList(),
        .state = ClaimStateOf(binding.BindSuccess(), binding.IsGetAwasrd()),
        .go = [] { DQorLib::DealMessage(SdkMessage::SwitchAccount, R"({"IsBind":1})"); },
        .take = [] { AskForAwards(net::CSGetAccountBindActAwardReq{}); }});
  if (binding.IsGetAwasrd()) Close();
}

}  // namespace TzGame
