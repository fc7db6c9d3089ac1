/*
 * Keeps the state of the YYB gift: whether it is open, what it holds and how far the role has got
 * with it. The config is asked for at login, the gift's state comes by push, and each update
 * raises RefreshYYBActUI once the fields are set.
 */
#include "GameLogic/festival/yyb/YYBActNetMgr.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/common/activity/RefusedAwards.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/AccountActivityMessages.h"

namespace TzGame {

void YYBActNetMgr::Init() {
  OnPush<net::CSYYBPrivilegeData>([this](const net::CSYYBPrivilegeData& data) {
    m_state.gift = static_cast<net::StoreGiftState>(data.State);
    IYYBActUI::RefreshYYBActUI();
  });
  ShowRefusedAwards<net::CSYYBPrivilegeOpRes>();
}

void YYBActNetMgr::OnLoginData() {
  // On other channels the config is not asked for, so this leaves the state untouched.
  if (!DQorLib::IsYsdkChannel()) return;
  Ask(net::CSYYBPrivilegeConfigReq{}, [this](const net::CSYYBPrivilegeConfigRes& config) {
    m_state.isOpen = config.IsOpen == 1;
    m_state.awards = config.Booty;
    m_state.url = config.Url;
    m_state.staySeconds = config.ResidenceTime;
    IYYBActUI::RefreshYYBActUI();
  });
}

void YYBActNetMgr::ReqGetYYBAward(net::StoreGiftOp op) {
  // A refusal redraws the UI just as a success does. The answer itself does not set m_state.gift;
  // the push handled in Init does.
  const auto refresh = [](const net::ProtoResult&) { IYYBActUI::RefreshYYBActUI(); };
  Ask(net::CSYYBPrivilegeOpReq{static_cast<uint8_t>(op)},
      [](const net::CSYYBPrivilegeOpRes& answer) {
        ICommUI::ShowGetRewardUI(answer.Booty, /*bShowExp=*/false);
        IYYBActUI::RefreshYYBActUI();
      },
      {.onRefused = refresh});
}

}  // namespace TzGame
