#include "GameLogic/login/LoginShareData.h"

#include "GameBase/CSMsgResult.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSQueryRandNameReq.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::LoginShareData {
namespace {

void OnRoleCreated(const net::CSRoleCreateRes& response) {
  DQorLib::DealMessage(SdkMessage::RoleName, response.RoleName);
  DQorLib::DealMessage(SdkMessage::NewRoleCreateTime, ToText(response.CreateTime));
  DQorLib::DealMessage(SdkMessage::RoleId, ToText(response.RoleID));
  DQorLib::DealMessage(SdkMessage::RoleCreated);
  ReqRoleLogin(response.RoleID);
}

// Without its role the login would stand still on a line that looks alive. Once that is shut, the watcher connects
// again and the role is asked for anew.
void StartLineAnew() {
  GameClient& client = GameClient::Instance();
  if (!client.IsEntered() || CurrentRole() != nullptr) return;
  Tip(TextDefine::ID_TIPS_RECONNECTING);
  client.Shutdown();
}

}  // namespace

void ReqRandomName(ResDef::RoleBodyType bodyType) {
  Ask(net::CSQueryRandNameReq{.BodyType = static_cast<uint8_t>(bodyType)},
      [](const auto& answer) { ILoginUI::UpdateRandomName(answer.Name); });
}

void RequestCreate(ResDef::RoleBodyType bodyType, const std::string& roleName) {
  Ask(net::CSRoleCreateReq{.BodyType = static_cast<uint8_t>(bodyType), .RoleName = roleName}, OnRoleCreated,
      {.onLost = StartLineAnew});
}

// Not through Ask: the data centre takes the answer, and only a time-out matters here.
void ReqRoleLogin(uint64_t roleId) {
  const net::CSRoleLoginReq request = {.RoleID = roleId};
  GameClient& client = GameClient::Instance();
  const auto onEnded = [&client, session = client.Session()](CSMsgResult result, const net::CSPkg*) {
    if (result == CSMsgResult::MsgTimeOut && client.Session() == session) StartLineAnew();
  };
  client.SendCSMsg(ProtoUtil::BuildCSMsg(request), request.kAnswerCmd, onEnded, WaitUI::None);
}

}  // namespace TzGame::LoginShareData
