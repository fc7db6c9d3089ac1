// The opening of most response handlers.
#pragma once

#include "GameLogic/app/QorUtil.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSPkg.h"

namespace TzGame {

// The message, if it came and its Result is success. Otherwise null, and the player has been told why.
template <class Response>
const Response* AcceptedResponse(CSMsgResult result, const net::CSPkg* package) {
  if (QorUtil::CheckHaveError<Response>(result, package)) return nullptr;
  const Response& response = package->Body.Get<Response>();
  if (response.Result.Ret == 0) return &response;
  UISys::Mgr().ShowTipMsg(response.Result);
  return nullptr;
}

}  // namespace TzGame
