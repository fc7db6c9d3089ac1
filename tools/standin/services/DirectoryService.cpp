/*
 * Answers two HTTP routes with JSON built from shared server state: one gives the list of worlds
 * with what one account has there, the other the reason why a world is stopped. Both read the
 * Worlds state, which starts as the list its constructor builds, and the first also goes through
 * Players. World::CanBeEntered judges the state text for the account login.
 */
#include "standin/services/DirectoryService.h"

#include <algorithm>

#include "QorProtoBase/Find.h"
#include "QorProtoBase/Json.h"
#include "standin/Players.h"
#include "standin/Server.h"
#include "standin/play/Clock.h"

namespace StandIn {
namespace {

constexpr int kNotFound = 404;

JsonValue Describe(const World& world, uint16_t gamePort) {
  JsonValue json;
  json.Set("world_id", world.id);
  json.Set("world_name", world.name);
  json.Set("conn_ip", "127.0.0.1");
  json.Set("conn_port", gamePort);
  json.Set("state", world.state);
  // The two fields go together: a world without a notice sends 0 and an empty text, world 1 sends
  // the present time and its notice.
  json.Set("uin_open_time", world.newcomerNotice.empty() ? 0 : SystemTime());
  json.Set("enter_svr_notice", world.newcomerNotice);
  return json;
}

// The numbers go out as text here, while Describe sends world_id as a number. An account without
// roles gets an empty array.
JsonValue RolesOf(const Players& players, uint32_t uin) {
  JsonValue roles = JsonValue::Array();
  for (const Role& role : players.Roles()) {
    if (role.uin != uin) continue;
    JsonValue& entry = roles.Append({});
    entry.Set("world_id", std::to_string(role.Base().WorldID));
    entry.Set("level", std::to_string(role.Base().Level));
    entry.Set("role_name", role.Base().RoleName);
  }
  return roles;
}

HttpResponse AnswerDirectory(Server& server, const HttpRequest& request) {
  Players& players = server.State<Players>();
  // A uin that can't be read counts as 0, so the world list goes out all the same.
  const uint32_t uin = ParseNumber<uint32_t>(request.Query("uin")).value_or(0);

  JsonValue worlds = JsonValue::Array();
  for (const World& world : server.State<Worlds>().all) worlds.Append(Describe(world, server.Game().Port()));
  JsonValue visited = JsonValue::Array();
  const Account* account = players.FindAccount(uin);
  // A lastWorldId of 0 means that no world has been entered, so the array holds one id or none.
  if (account != nullptr && account->lastWorldId != 0) visited.Append(std::to_string(account->lastWorldId));

  JsonValue reply;
  reply.Set("world_list", worlds);
  reply.Set("last_vist_worlds", visited);
  reply.Set("role_world_ids", RolesOf(players, uin));
  return HttpResponse::Json(reply);
}

HttpResponse AnswerStopReason(Server& server, const HttpRequest& request) {
  // An unreadable worldid becomes 0, which no world in the list has, so it ends in a 404 too.
  const World* world = server.State<Worlds>().Find(ParseNumber<int>(request.Query("worldid")).value_or(0));
  if (world == nullptr) return HttpResponse::Status(kNotFound);
  JsonValue reply;
  reply.Set("stop_reason", world->stopReason);
  return HttpResponse::Json(reply);
}

}  // namespace

// Both words are needed: "open|run|hot" passes, while "open" alone (world 4) and the empty state
// (world 14) don't.
bool World::CanBeEntered() const { return Contains(state, "open") && Contains(state, "run"); }

Worlds::Worlds()
    : all{{.id = 1,
           .name = "1区 青崖问月",
           .state = "open|run|hot",
           .newcomerNotice = "该区人满为患，已不再接纳新角色。"},
          {.id = 2, .name = "2区 白鹿踏云", .state = "open|run|hot"},
          {.id = 3, .name = "3区 松风听剑", .state = "open|run"},
          {.id = 4, .name = "4区 烟雨江南", .state = "open", .stopReason = "例行维护中，请稍后再来"},
          {.id = 5, .name = "5区 大漠孤烟", .state = "open|run"},
          {.id = 6, .name = "6区 雪落天山", .state = "open|run"},
          {.id = 7, .name = "7区 沧海横流", .state = "open|run|hot"},
          {.id = 8, .name = "8区 竹影清风", .state = "open|run"},
          {.id = 9, .name = "9区 醉卧桃林", .state = "open|run"},
          {.id = 10, .name = "10区 长河落日", .state = "open|run"},
          {.id = 11, .name = "11区 剑啸九霄", .state = "open|run|hot"},
          {.id = 12, .name = "12区 月满西楼", .state = "open|run"},
          {.id = 13, .name = "13区 云起青崖", .state = "open|run|new"},
          {.id = 14, .name = "14区 星垂平野", .state = "", .stopReason = "新区即将开启，敬请期待"}} {}

// Gives null for an unknown id, which callers have to test before they use the world.
const World* Worlds::Find(int id) const { return FindIn(all, &World::id, id); }

void RegisterDirectoryService(Server& server) {
  server.Http().Route("/directory", [&](const HttpRequest& request) { return AnswerDirectory(server, request); });
  server.Http().Route("/directory/stop-reason",
                      [&](const HttpRequest& request) { return AnswerStopReason(server, request); });
}

}  // namespace StandIn
