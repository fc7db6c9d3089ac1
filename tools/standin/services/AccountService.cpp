// The account service: /auth?uuid=NAME&passwd=PASSWORD. A new name becomes an account with that password. The empty
// name is that of the one guest, who needs none.
#include "Engine/Io/Digest.h"
#include "QorProtoBase/Json.h"
#include "standin/Log.h"
#include "standin/Players.h"
#include "standin/Server.h"
#include "standin/play/Clock.h"

namespace StandIn {
namespace {

enum AuthResult { kAccepted = 0, kWrongPassword = 1, kNoAccountName = 2, kNotKept = 3, kForbidden = 6 };

constexpr size_t kLoginKeyBytes = 16;

JsonValue ResultOf(AuthResult result, std::string_view info) {
  JsonValue reply;
  reply.Set("ret", static_cast<int>(result));
  reply.Set("info", info);
  return reply;
}

// A new key ends the worth of the one before.
JsonValue Admit(Account& account) {
  account.loginKey = Engine::Digest::ToHex(Engine::Digest::RandomBytes(kLoginKeyBytes));
  account.authTime = SystemTime();
  JsonValue reply = ResultOf(kAccepted, "ok");
  reply.Set("uin", account.uin);
  reply.Set("authtime", account.authTime);
  reply.Set("loginkey", account.loginKey);
  reply.Set("channelname", "stand-in");
  reply.Set("channeltype", 0);
  reply.Set("createtime", std::to_string(account.createTime));
  return reply;
}

JsonValue Register(Players& players, const std::string& name, const std::string& password) {
  try {
    return Admit(players.AddAccount(name, password));
  } catch (const GameError& error) {
    Log("can't save a new account: {0}", error.what());
    return ResultOf(kNotKept, "the account can't be saved now");
  }
}

JsonValue Authenticate(Players& players, const HttpRequest& request) {
  if (!request.query.contains("uuid")) return ResultOf(kNoAccountName, "the stand-in knows no channel SDK");
  const std::string typed = request.Query("uuid");
  const std::string password = request.Query("passwd");

  // A phone's keyboard begins with a capital, and sets a blank after a word that it completes.
  const std::string plain = ToLower(Trim(typed));
  const std::string& name = plain.empty() ? typed : plain;
  Account* account = players.FindAccountNamed(typed);
  if (account == nullptr) account = players.FindAccountNamed(name);
  if (account == nullptr) return Register(players, name, password);
  // Whoever gives no name is the guest.
  if (!name.empty() && !account->HasPassword(password)) return ResultOf(kWrongPassword, "wrong password");
  return account->isForbidden ? ResultOf(kForbidden, "forbidden") : Admit(*account);
}

}  // namespace

void RegisterAccountService(Server& server) {
  server.Http().Route("/auth", [&server](const HttpRequest& request) {
    return HttpResponse::Json(Authenticate(server.State<Players>(), request));
  });
}

}  // namespace StandIn
