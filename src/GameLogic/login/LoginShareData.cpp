#include "GameLogic/login/LoginShareData.h"

#include "GameBase/CSMsgResult.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/net/Responses.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameProto/TextDefine.h"
#include "GameProto/net/CSQueryRandNameReq.h"
#include "GameProto/net/CSQueryRandNameRes.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleCreateRes.h"
#include "GameProto/net/CSRoleLoginReq.h"

namespace TzGame::LoginShareData {
namespace {

void HandleRandomNameRes(CSMsgResult result, const net::CSPkg* package) {
  const auto* response = AcceptedResponse<net::CSQueryRandNameRes>(result, package);
  if (response != nullptr) ILoginUI::UpdateRandomName(response->Name);
}

void HandleRoleCreateRes(CSMsgResult result, const net::CSPkg* package) {
  const auto* response = AcceptedResponse<net::CSRoleCreateRes>(result, package);
  if (response == nullptr) return;
  DQorLib::DealMessage(SdkMessage::RoleName, response->RoleName);
  DQorLib::DealMessage(SdkMessage::NewRoleCreateTime, ToText(response->CreateTime));
  DQorLib::DealMessage(SdkMessage::RoleId, ToText(response->RoleID));
  DQorLib::DealMessage(SdkMessage::RoleCreated);
  ReqRoleLogin(response->RoleID);
}

// Without its role the login would stand still on a line that looks alive. Once that is shut, the watcher connects
// again and the role is asked for anew.
void OnRoleLoginEnded(CSMsgResult result, const net::CSPkg*) {
  GameClient& client = GameClient::Instance();
  const bool awaitsRole = client.IsEntered() && DataCenterSys::Instance().CurPlayerData() == nullptr;
  if (result != CSMsgResult::MsgTimeOut || !awaitsRole) return;
  UISys::Mgr().ShowTipMsg(TextDefine::ID_TIPS_RECONNECTING);
  client.Shutdown();
}

}  // namespace

void ReqRandomName(ResDef::RoleBodyType bodyType) {
  const net::CSQueryRandNameReq request = {.BodyType = static_cast<uint8_t>(bodyType)};
  GameClient::Instance().SendCSMsg(ProtoUtil::BuildCSMsg(request), request.kAnswerCmd, Bind<&HandleRandomNameRes>());
}

void RequestCreate(ResDef::RoleBodyType bodyType, const std::string& roleName) {
  const net::CSRoleCreateReq request = {.BodyType = static_cast<uint8_t>(bodyType), .RoleName = roleName};
  GameClient::Instance().SendCSMsg(ProtoUtil::BuildCSMsg(request), request.kAnswerCmd, Bind<&HandleRoleCreateRes>());
}

void ReqRoleLogin(uint64_t roleId) {
  const net::CSRoleLoginReq request = {.RoleID = roleId};
  GameClient::Instance().SendCSMsg(ProtoUtil::BuildCSMsg(request), request.kAnswerCmd, Bind<&OnRoleLoginEnded>(),
                                   WaitUI::None);
}

}  // namespace TzGame::LoginShareData
