// Why the stand-in refuses a request. Each is the id of a text in content/tables/standin/TextConfig.json.
#pragma once

#include "GameProto/net/ProtoResult.h"

namespace StandIn {

enum class Refusal {
  NotLoggedIn = 1001,
  WorldClosed,
  NoSuchRole,
  RoleExists,
  NameTaken,
  NameMalformed,
  NoBodyType,
  TooFewDiamonds,
};

// session.Reply(Refused<net::CSRoleCreateRes>(Refusal::NameTaken));
template <class Response>
Response Refused(Refusal refusal) {
  Response response;
  response.Result.Ret = static_cast<int>(refusal);
  return response;
}

}  // namespace StandIn
