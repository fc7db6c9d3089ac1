/*
 * Shows the group's text from the welfare data and copies it on a click, with a tip for success or
 * failure; while ShowJoinQQGroupRed() holds, opening the page also sends the click request.
 */
#include "GameLogic/social/friends/AddQQGroupUI.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSJoinGroupActClickReq.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

void AddQQGroupUI::OnCreate() {
  const JoinGroupData& joinGroup = WelfareDataMgr::Instance().JoinGroup;
  const std::string group = joinGroup.JoinQQGroupString();
  m_textQQ.text(group);
  if (joinGroup.ShowJoinQQGroupRed()) Ask(net::CSJoinGroupActClickReq{});
  // The lambda keeps its own copy of the text, as the local one ends with OnCreate.
  m_btnCopy.click([group] {
    const bool isCopied = DQorLib::SaveStringToClipboard(group);
    Tip(isCopied ? TextDefine::ID_LABEL_WELFARE_JOIN_QQ_GROUP_COPY_SUCCESS_TIP
                 : TextDefine::ID_LABEL_WELFARE_JOIN_QQ_GROUP_COPY_FAIL_TIP);
  });
}

}  // namespace TzGame
