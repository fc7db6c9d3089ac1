#include "GameLogic/mainui/home/ChangeNameUI.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/RoleName.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/net/Responses.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/TextDefine.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/net/CSRoleRenameRes.h"

namespace TzGame {
namespace {

void RoleRenameRes(CSMsgResult result, const net::CSPkg* package) {
  if (AcceptedResponse<net::CSRoleRenameRes>(result, package) == nullptr) return;
  ICommUI::CloseChangeNameUI();
  UISys::Mgr().ShowTipMsg(TextDefine::ID_TIPS_CHANGE_NAME_SUCC);
}

}  // namespace

void ChangeNameUI::OnCreate() {
  m_btnClose.click(Bind<&ChangeNameUI::Close>(this));
  m_btnComit.click(Bind<&ChangeNameUI::OnClickComitBtn>(this));
}

void ChangeNameUI::OnClickComitBtn() {
  const net::CSRoleRenameReq request = {.RoleName = m_inputField.text()};
  if (!RoleName::CheckRoleName(request.RoleName, ShowTip::Yes)) return;
  if (!ActorHelper::CheckCanChangeName(ShowTip::Yes)) return;
  GameClient::Instance().SendCSMsg(ProtoUtil::BuildCSMsg(request), request.kAnswerCmd, Bind<&RoleRenameRes>());
}

}  // namespace TzGame
