// How a service says no. The client shows the reason as a tip, and all that the request has changed so far is undone.
//
//   const auto& next = Require(Table<HorseLevelConfig>().Find(horse.Level + 1), "已达最高等级");
//   Require(player.Base().Level >= next.MinPlayerLv, NeedsRoleLevel(next.MinPlayerLv));
#pragma once

#include <string>
#include <type_traits>

#include "GameProto/net/ProtoResult.h"

namespace StandIn {

// Each is the id of a text in content/tables/standin/TextConfig.json.
enum class Refusal {
  InOwnWords = 1000,
  NotLoggedIn,
  WorldClosed,
  NoSuchRole,
  RoleExists,
  NameTaken,
  NameMalformed,
  NoBodyType,
  WrongBattleVersion,
  NotServed,
  ServerFault,
};

// Words, or the id of one of the client's texts: a number or a member of any enumeration.
struct Reason {
  Reason(std::string text) : words(std::move(text)) {}
  Reason(const char* text) : words(text) {}
  template <class Id>
  requires std::is_enum_v<Id> || std::is_integral_v<Id>
  Reason(Id id) : textId(static_cast<int>(id)) {}

  net::ProtoResult AsResult() const;
  // As the client would show it.
  std::string AsText() const;

  int textId = static_cast<int>(Refusal::InOwnWords);
  std::string words;
};

// A refusal for want of something names how much of it is needed.
Reason NeedsRoleLevel(int64_t level);

// Throws the reason; Serve and Server::Act catch it.
[[noreturn]] void Refuse(const Reason& reason);

inline void Require(bool condition, const Reason& reason) {
  if (!condition) Refuse(reason);
}

template <class T>
T& Require(T* found, const Reason& reason) {
  if (found == nullptr) Refuse(reason);
  return *found;
}

// For the requests that come before a role is logged in: session.Reply(Refused<net::CSActLoginRes>(...));
template <class Response>
Response Refused(const Reason& reason) {
  Response response;
  response.Result = reason.AsResult();
  return response;
}

}  // namespace StandIn
