// What a service is written with. The build finds every services/<feature>/<Name>Service.cpp and calls its
//
//   void RegisterHorseService(Server& server) {
//     Sync<CSNotifyHorseData>(server, {.Level = 1});
//     Serve<CSHorseLevelUpReq>(server, [](Player& player, const auto&) {
//       auto& horse = player.Synced<CSNotifyHorseData>();
//       const auto& next = Require(Table<HorseLevelConfig>().Find(horse.Level + 1), "已达最高等级");
//       Require(player.Base().Level >= next.MinPlayerLv, NeedsRoleLevel(next.MinPlayerLv));
//       player.Pay(*Table<HorseLevelConfig>().Find(horse.Level));
//       ++horse.Level;
//     });
//   }
#pragma once

#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "standin/Refusal.h"
#include "standin/play/Clock.h"
#include "standin/play/DataFile.h"
#include "standin/play/Hooks.h"
#include "standin/play/Sync.h"

namespace StandIn {

// Gives the answer, or nothing for the plain one.
using RequestHandler = std::function<std::optional<net::CSPkg>(Player&, const net::CSPkg& request)>;
void ServeCommand(Server& server, uint16_t cmd, RequestHandler handler);
void ServeCommandWithSynced(Server& server, uint16_t cmd, uint16_t syncedCmd);

// The handler returns the answer, or nothing: then the answer is a plain success. That, like a refusal, repeats the
// request's numbers in its fields of the same names. Without a role logged in the request is refused.
template <class Request, class Handler>
void Serve(Server& server, Handler handler) {
  ServeCommand(server, Request::kCmd, [handler](Player& player, const net::CSPkg& package) {
    const Request& request = package.Body.Get<Request>();
    if constexpr (std::is_void_v<decltype(handler(player, request))>) {
      handler(player, request);
      return std::optional<net::CSPkg>();
    } else {
      return std::optional(net::CSPkg(handler(player, request)));
    }
  });
}

// For a request that only asks for a synced message, as its answer or as a push.
template <class Request>
void ServeSynced(Server& server) {
  if constexpr (Request::kAnswerCmd != 0) {
    ServeCommandWithSynced(server, Request::kCmd, Request::kAnswerCmd);
  } else {
    ServeCommandWithSynced(server, Request::kCmd, Request::kPushCmd);
  }
}

}  // namespace StandIn
