/*
 * Sends the typed name to the server once it passes both local checks; a refused name leaves the
 * window open.
 */
#include "GameLogic/mainui/home/ChangeNameUI.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/RoleName.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {

void ChangeNameUI::OnCreate() {
  m_btnClose.click(Bind<&ChangeNameUI::Close>(this));
  m_btnComit.click(Bind<&ChangeNameUI::OnClickComitBtn>(this));
}

void ChangeNameUI::OnClickComitBtn() {
  const net::CSRoleRenameReq request = {.RoleName = m_inputField.text()};
  if (!RoleName::CheckRoleName(request.RoleName, ShowTip::Yes)) return;
  if (!ActorHelper::CheckCanChangeName(ShowTip::Yes)) return;
  // The callback captures nothing and closes by event, so it does not depend on this window still
  // existing.
  Ask(request, [] {
    ICommUI::CloseChangeNameUI();
    Tip(TextDefine::ID_TIPS_CHANGE_NAME_SUCC);
  });
}

}  // namespace TzGame
