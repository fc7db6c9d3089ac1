/*
 * Wraps each request's answer in one handler that sorts the outcome into accepted, refused or
 * lost, and gives pushes the same error check. GameClient sends the package and calls the handler;
 * the message type and the way to read its result come from the templates in the header.
 */
#include "GameLogic/net/Ask.h"

#include "GameBase/CSMsgResult.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/codec/RecordType.h"

namespace TzGame {

bool Accepted(const net::ProtoResult& result) {
  if (result.Ret != 0) Tip(result);
  return result.Ret == 0;
}

bool AskDetail::Ask(const net::CSPkg& request, const RecordType& answerType, ResultReader readResult,
                    const PackageHandler& onAccepted, const AskOptions& options) {
  GameClient& client = GameClient::Instance();
  const int session = client.Session();
  const auto onEnded = [=, &client, &answerType](CSMsgResult transport, const net::CSPkg* package) {
    // Cut off by a logout. Whoever plays next has nothing to do with it.
    if (transport != CSMsgResult::NoError && client.Session() != session) return;
    if (transport != CSMsgResult::NoError && options.lostTip != TextId{}) {
      Tip(options.lostTip, transport);
      return options.onLost();
    }
    if (QorUtil::CheckHaveError(transport, package, answerType)) return options.onLost();
    const net::ProtoResult* result = readResult(*package);
    if (result == nullptr || result->Ret == 0) return onAccepted(*package);
    if (options.tip == ShowTip::Yes) Tip(*result);
    options.onRefused(*result);
  };

  // Tested here although SendCSMsg tests it too: a send refused for its status never calls
  // onEnded, so onLost has to run below. If packing or sending fails instead, SendCSMsg calls
  // onEnded itself and onLost runs from there.
  if (client.IsStatusCanSendMsg(request.Head.Cmd)) {
    return client.SendCSMsg(request, answerType.cmd, onEnded, options.waitUI);
  }
  options.onLost();
  return false;
}

bool AskDetail::Tell(const net::CSPkg& request) { return GameClient::Instance().SendCSMsg(request); }

void AskDetail::OnPush(const RecordType& messageType, const PackageHandler& handler) {
  const auto onPackage = [handler, &messageType](CSMsgResult transport, const net::CSPkg* package) {
    if (!QorUtil::CheckHaveError(transport, package, messageType)) handler(*package);
  };
  GameClient::Instance().RegCmdHandle(messageType.cmd, onPackage);
}

}  // namespace TzGame
