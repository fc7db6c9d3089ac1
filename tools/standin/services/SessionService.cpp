// The game session: account login, role login with its pushes, heartbeat and logout.
//   /kick?reason=3   or   /kick?text=WHY   sends every client away
#include <random>

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSActLoginRes.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSHeatBeatRes.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "GameProto/net/CSSendNetworkTypeReq.h"
#include "standin/Login.h"
#include "standin/Service.h"
#include "standin/play/Courier.h"
#include "standin/play/Resets.h"
#include "standin/play/Transaction.h"
#include "standin/services/DirectoryService.h"
#include "standin/services/RoleCreationService.h"

namespace StandIn {
namespace {

// Sent as the GameReason of CSActLogoutRes: the first to a client whose account logs in elsewhere,
// the second in answer to a client that asked to leave.
enum LogoutReason { kLoggedInElsewhere = 1, kOrdinaryEnd = 6 };

constexpr uint32_t kWorldOpenTime = 1704038400;  // the start of 2024 in the worlds' zone

// BeforeLogout runs while the session still has its role, OnLogout after the session has let go of
// it. A second call finds no role and runs no hook.
void LogOut(Server& server, GameSession& session) {
  if (Role* role = session.State<Login>().role) {
    server.Act(*role, [&server](Player& player) { BeforeLogout.Run(server, player); });
  }
  // Empties the whole Login, account included, even when there is no role. The session then no
  // longer counts as one of the account's in EndOtherSessions.
  if (Role* role = std::exchange(session.State<Login>(), {}).role) {
    role->isInGame = false;
    server.Act(*role, [&](Player& player) {
      role->lastLogoutTime = server.Now();
      OnLogout.Run(server, player);
    });
  }
}

// Who closes the client's window doesn't log out.
void NoteLastSeen(Server& server, GameSession& session) {
  // The role's isInGame stays true here, which is what lets LogAccountIn take the role up again
  // when the client reconnects.
  Role* role = session.State<Login>().role;
  if (role) server.Act(*role, [&](Player&) { role->lastLogoutTime = server.Now(); });
}

// The reason is pushed before the line is closed, as it couldn't be sent afterwards.
void Kick(Server& server, GameSession& session, const net::CSActLogoutRes& why) {
  LogOut(server, session);
  session.Push(why);
  session.Close();
}

// The earlier connection of a client that reconnects is dead, and only not yet known to be.
void EndOtherSessions(Server& server, const GameSession& newest, const Account& account, bool isReconnect) {
  for (const std::shared_ptr<GameSession>& other : server.Game().Sessions()) {
    if (other.get() == &newest || other->State<Login>().account != &account) continue;
    // Only Kick goes through LogOut, which clears isInGame. On a reconnect that would make
    // LogAccountIn treat the role as gone, so the old line is merely closed.
    isReconnect ? other->Close() : Kick(server, *other, {.GameReason = kLoggedInElsewhere});
  }
}

bool Proves(const net::CSActLoginReq& request, const Account* account) {
  // An account without a login key is turned down before the comparison, or a request with an
  // empty key would match it.
  return account != nullptr && !account->loginKey.empty() && request.LoginKey == account->loginKey &&
         static_cast<uint32_t>(request.AuthTime) == account->authTime;
}

// Proves also covers a missing account, and the second test a missing world, so the caller may use
// both pointers once this returns. Require throws the reason otherwise.
void RequireAdmission(const net::CSActLoginReq& request, const Account* account, const World* world) {
  Require(Proves(request, account), Refusal::NotLoggedIn);
  Require(world != nullptr && world->CanBeEntered(), Refusal::WorldClosed);
  Require(request.BattleVersion == IntParam(ResDef::FuncIdDef::BattleVersion), Refusal::WrongBattleVersion);
}

// Gives his role there, if he has one. Refuses when it can't be saved that he has come.
Role* EnterWorld(Server& server, Account& account, int worldId) {
  Players& players = server.State<Players>();
  Role* role = players.FindRoleOn(worldId, account.uin);
  // Kept so that a failure below can put it back.
  const int lastWorldId = account.lastWorldId;
  try {
    if (role == nullptr && account.name == kVeteranAccount) role = &CreateVeteran(server, account.uin, worldId);
    // std::exchange stores the new world and gives back the old one: going from 3 to 5 marks the
    // accounts as changed, entering 3 again doesn't.
    if (std::exchange(account.lastWorldId, worldId) != worldId) players.NoteAccountsChanged();
    server.Save();
  } catch (const Reason&) {
    // Without this the account would name a world as its last although entering it had failed.
    account.lastWorldId = lastWorldId;
    throw;
  }
  return role;
}

// Whatever can refuse stands in the try block, before the session's Login is written, so a refused
// request leaves that as it was. Admission is tested before the other sessions are ended, so a
// request without the right key ends nobody's session.
void LogAccountIn(Server& server, GameSession& session, const net::CSActLoginReq& request) {
  Account* account = server.State<Players>().FindAccount(request.Uin);
  const World* world = server.State<Worlds>().Find(request.SvrID);
  Role* role = nullptr;
  try {
    RequireAdmission(request, account, world);
    EndOtherSessions(server, session, *account, request.Reconnect != 0);
    role = EnterWorld(server, *account, world->id);
  } catch (const Reason& reason) {
    return session.Reply(Refused<net::CSActLoginRes>(reason));
  }
  // A role is kept only if the client says that it reconnects, has a role on this world, and that
  // role was never logged out. Otherwise Login gets no role yet, even if one exists, and LogRoleIn
  // puts it in.
  const bool isKept = request.Reconnect != 0 && role != nullptr && role->isInGame;
  session.State<Login>() = {.account = account, .worldId = world->id, .role = isKept ? role : nullptr};

  const uint32_t simpleKey = std::random_device()();
  session.Reply(net::CSActLoginRes{.UinInfo = {.Uin = account->uin, .RoleID = role ? role->Base().RoleID : 0},
                                   .SvrTime = server.Now(),
                                   .Reconnect = isKept,
                                   .SimpleEncKey = simpleKey,
                                   .IsHaveRole = role != nullptr,
                                   .SvrOpenTime = kWorldOpenTime});
  // The reply carries this key, so the switch must wait until the reply is out: the client
  // couldn't read it otherwise.
  session.UseSimpleCipher(simpleKey);
  if (!isKept) return;
  Courier(server, *role).RepeatAll();
  server.Act(*role, [&](Player& player) {
    CatchUp(player);
    OnReconnect.Run(server, player);
  });
}

// The role is found by the account and world of the session, and the id in the request must agree
// with it. A client thus can't come in with the role of another account or world.
void LogRoleIn(Server& server, GameSession& session, const net::CSRoleLoginReq& request) {
  Login& login = session.State<Login>();
  if (login.account == nullptr) return session.Reply(Refused<net::CSRoleLoginRes>(Refusal::NotLoggedIn));
  Role* role = server.State<Players>().FindRoleOn(login.worldId, login.account->uin);
  if (role == nullptr || role->Base().RoleID != request.RoleID) {
    return session.Reply(Refused<net::CSRoleLoginRes>(Refusal::NoSuchRole));
  }

  // The login time, the catching up and the BeforeLogin hooks form one transaction. If they are
  // refused, the client gets the reason, and neither login.role nor isInGame has been set yet.
  Transaction transaction(server);
  const std::optional<Reason> refusal = transaction.Run([&] {
    Player player(server, *role);
    player.Base().LastLoginTime = static_cast<int32_t>(server.Now());
    CatchUp(player);
    BeforeLogin.Run(server, player);
  });
  if (refusal) return session.Reply(Refused<net::CSRoleLoginRes>(*refusal));

  login.role = role;
  role->isInGame = true;
  transaction.DeliverLogin([&] {
    session.Reply(net::CSRoleLoginRes{.UinInfo = {.Uin = role->uin, .RoleID = request.RoleID},
                                      .LastLogoutTime = role->lastLogoutTime,
                                      .RoleData = role->toldData});
  });
  // OnLogin runs after the reply has been handed to DeliverLogin, when the role already counts as
  // in the game.
  server.Act(*role, [&](Player& player) { OnLogin.Run(server, player); });
}

HttpResponse KickAll(Server& server, const HttpRequest& request) {
  // Without a readable reason the number is 0, so /kick?text=WHY sends 0 together with the text.
  const net::CSActLogoutRes why = {.GameReason = ParseNumber<int>(request.Query("reason")).value_or(0),
                                   .GameReasonStr = request.Query("text")};
  for (const std::shared_ptr<GameSession>& session : server.Game().Sessions()) Kick(server, *session, why);
  return {};
}

}  // namespace

void RegisterSessionService(Server& server) {
  GameServer& game = server.Game();
  // std::bind_front stores copies of its arguments; std::ref makes it hold on to the one server
  // instead.
  game.onLineEnded = std::bind_front(NoteLastSeen, std::ref(server));
  game.On<net::CSActLoginReq>(std::bind_front(LogAccountIn, std::ref(server)));
  game.On<net::CSRoleLoginReq>(std::bind_front(LogRoleIn, std::ref(server)));
  game.On<net::CSActLogoutReq>([&server](GameSession& session, const auto&) {
    // Unlike Kick, this leaves the line open, so the same connection can log in again.
    LogOut(server, session);
    session.Reply(net::CSActLogoutRes{.GameReason = kOrdinaryEnd});
  });
  game.On<net::CSHeatBeatReq>([](GameSession& session, const net::CSHeatBeatReq& request) {
    session.Reply(net::CSHeatBeatRes{.HeatEchoTime = request.HeatEchoTime});
  });
  game.On<net::CSSendNetworkTypeReq>([](GameSession&, const auto&) {});  // it has no answer
  server.Http().Route("/kick", std::bind_front(KickAll, std::ref(server)));
}

}  // namespace StandIn
