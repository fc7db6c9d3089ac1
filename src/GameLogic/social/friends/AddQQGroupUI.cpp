#include "GameLogic/social/friends/AddQQGroupUI.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/centre/WelfareNetMgr.h"

namespace TzGame {

void AddQQGroupUI::OnCreate() {
  const std::string group = WelfareDataMgr::Instance().JoinQQGroupString();
  m_textQQ.text(group);
  if (WelfareDataMgr::Instance().ShowJoinQQGroupRed()) WelfareNetMgr::Instance().ReqJoinGroupActClick();
  m_btnCopy.click([group] {
    const bool isCopied = DQorLib::SaveStringToClipboard(group);
    Tip(isCopied ? TextDefine::ID_LABEL_WELFARE_JOIN_QQ_GROUP_COPY_SUCCESS_TIP
                 : TextDefine::ID_LABEL_WELFARE_JOIN_QQ_GROUP_COPY_FAIL_TIP);
  });
}

}  // namespace TzGame
