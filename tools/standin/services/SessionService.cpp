#include "standin/services/SessionService.h"

#include <random>

#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSActLoginRes.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "GameProto/net/CSActLogoutRes.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSHeatBeatRes.h"
#include "GameProto/net/CSNotifyKvAttrData.h"
#include "GameProto/net/CSNotifyPrivilegeData.h"
#include "GameProto/net/CSNotifySvrTime.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "GameProto/net/CSSendNetworkTypeReq.h"
#include "standin/Login.h"
#include "standin/services/DirectoryService.h"

namespace StandIn {
namespace {

enum LogoutReason { kLoggedInElsewhere = 1, kOrdinaryEnd = 6 };

constexpr int kZoneOffsetSeconds = 8 * 3600;
constexpr uint32_t kWorldOpenTime = 1704038400;  // the start of 2024 in that zone

void LogOut(Server& server, GameSession& session) {
  if (Role* role = std::exchange(session.State<Login>(), {}).role) {
    role->isInGame = false;
    role->lastLogoutTime = Now();
    server.State<Players>().Save();
  }
}

void Kick(Server& server, GameSession& session, const net::CSActLogoutRes& why) {
  LogOut(server, session);
  session.Push(why);
  session.Close();
}

// The earlier connection of a client that reconnects is dead, and only not yet known to be.
void EndOtherSessions(Server& server, const GameSession& newest, const Account& account, bool isReconnect) {
  for (const std::shared_ptr<GameSession>& other : server.Game().Sessions()) {
    if (other.get() == &newest || other->State<Login>().account != &account) continue;
    isReconnect ? other->Close() : Kick(server, *other, {.GameReason = kLoggedInElsewhere});
  }
}

bool Proves(const net::CSActLoginReq& request, const Account* account) {
  return account != nullptr && !account->loginKey.empty() && request.LoginKey == account->loginKey &&
         static_cast<uint32_t>(request.AuthTime) == account->authTime;
}

void LogAccountIn(Server& server, GameSession& session, const net::CSActLoginReq& request) {
  Players& players = server.State<Players>();
  Account* account = players.FindAccount(request.Uin);
  const World* world = server.State<Worlds>().Find(request.SvrID);
  if (!Proves(request, account)) return session.Reply(Refused<net::CSActLoginRes>(Refusal::NotLoggedIn));
  if (!world || !world->CanBeEntered()) return session.Reply(Refused<net::CSActLoginRes>(Refusal::WorldClosed));

  EndOtherSessions(server, session, *account, request.Reconnect != 0);
  Role* role = players.FindRoleOn(world->id, account->uin);
  const bool isKept = request.Reconnect != 0 && role != nullptr && role->isInGame;
  session.State<Login>() = {.account = account, .worldId = world->id, .role = isKept ? role : nullptr};
  account->lastWorldId = world->id;
  players.Save();

  const uint32_t simpleKey = std::random_device()();
  session.Reply(net::CSActLoginRes{.UinInfo = {.Uin = account->uin, .RoleID = role ? role->Base().RoleID : 0},
                                   .SvrTime = Now(),
                                   .Reconnect = isKept,
                                   .SimpleEncKey = simpleKey,
                                   .IsHaveRole = role != nullptr,
                                   .SvrOpenTime = kWorldOpenTime});
  session.UseSimpleCipher(simpleKey);
}

net::CSNotifyKvAttrData ShownAttributes(const net::CSActorAttrData& attributes) {
  using ResDef::ActorAttrDataType;
  net::CSNotifyKvAttrData shown;
  shown.KvAttrData.AttrItem = {{static_cast<uint16_t>(ActorAttrDataType::MaxHp), attributes.MaxHP},
                               {static_cast<uint16_t>(ActorAttrDataType::Damage), attributes.Damage}};
  return shown;
}

void LogRoleIn(Server& server, GameSession& session, const net::CSRoleLoginReq& request) {
  Login& login = session.State<Login>();
  if (login.account == nullptr) return session.Reply(Refused<net::CSRoleLoginRes>(Refusal::NotLoggedIn));
  Role* role = server.State<Players>().FindRoleOn(login.worldId, login.account->uin);
  if (role == nullptr || role->Base().RoleID != request.RoleID) {
    return session.Reply(Refused<net::CSRoleLoginRes>(Refusal::NoSuchRole));
  }

  login.role = role;
  role->isInGame = true;
  role->Base().LastLoginTime = static_cast<int32_t>(Now());
  server.State<Players>().Save();

  // The clock goes first, since the client reads it while it takes the role in.
  session.Push(net::CSNotifySvrTime{.SvrTime = Now(), .tz_minuteswest = kZoneOffsetSeconds});
  session.Reply(net::CSRoleLoginRes{.UinInfo = {.Uin = role->uin, .RoleID = request.RoleID},
                                    .LastLogoutTime = role->lastLogoutTime,
                                    .RoleData = role->data});
  session.Push(ShownAttributes(role->data.AttrData));
  session.Push(net::CSNotifyPrivilegeData{});
}

HttpResponse KickAll(Server& server, const HttpRequest& request) {
  const net::CSActLogoutRes why = {.GameReason = ParseNumber<int>(request.Query("reason")).value_or(0),
                                   .GameReasonStr = request.Query("text")};
  for (const std::shared_ptr<GameSession>& session : server.Game().Sessions()) Kick(server, *session, why);
  return {};
}

}  // namespace

void RegisterSessionService(Server& server) {
  GameServer& game = server.Game();
  game.On<net::CSActLoginReq>(std::bind_front(LogAccountIn, std::ref(server)));
  game.On<net::CSRoleLoginReq>(std::bind_front(LogRoleIn, std::ref(server)));
  game.On<net::CSActLogoutReq>([&server](GameSession& session, const auto&) {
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
