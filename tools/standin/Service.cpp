#include "standin/Service.h"

#include "standin/Answers.h"
#include "standin/Login.h"
#include "standin/play/Transaction.h"

namespace StandIn {

void ServeCommand(Server& server, uint16_t cmd, RequestHandler handler) {
  server.Game().On(cmd, [&server, handler](GameSession& session, const net::CSPkg& request) {
    Role* role = session.State<Login>().role;
    if (role == nullptr) return SendRefusal(session, request, Refusal::NotLoggedIn);

    std::optional<net::CSPkg> answer;
    Transaction transaction(server);
    const std::optional<Reason> refusal = transaction.Run([&] {
      transaction.Join(*role);
      Player player(server, *role);
      answer = handler(player, request);
      if (!answer) answer = PlainAnswer(request);
      // An answer that can't be sent must not cost anything.
      if (answer) GameSession::Pack(*answer);
    });
    if (refusal) return SendRefusal(session, request, *refusal);  // and nothing has changed
    transaction.Deliver([&] {
      if (answer) session.Send(*answer, request.Head.Echo);
    });
  });
}

void ServeCommandWithSynced(Server& server, uint16_t cmd, uint16_t syncedCmd) {
  ServeCommand(server, cmd,
               [syncedCmd](Player& player, const net::CSPkg&) { return SyncedMessage(player, syncedCmd); });
}

}  // namespace StandIn
