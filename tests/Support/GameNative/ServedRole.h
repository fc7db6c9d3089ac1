// A role on the stand-in server, played through its protocol but without client and socket: for tests of services
// alone.
//
//   StandIn::Server server(ServedRole::Options());
//   ServedRole role(server);
//   EXPECT_EQ(role.Refusal(net::CSBuyStmaReq{}), "");
//   EXPECT_EQ(role.Last<net::CSNotifyRoleDataDirty>().RoleData.BaseData.Diamond, 250u);
#pragma once

#include <memory>
#include <vector>

#include "standin/Service.h"

class ServedRole {
 public:
  // Noon of a Wednesday, in the worlds' zone.
  static constexpr uint32_t kStartTime = 1767153600;

  static StandIn::ServerOptions Options(std::string dataFolder = {}) {
    return {.dataFolder = std::move(dataFolder), .startTime = kStartTime};
  }

  // Logs in; the account gets a role of its name unless it has one.
  explicit ServedRole(StandIn::Server& server, const std::string& account = "ann");
  ~ServedRole();

  StandIn::Role& Role() const { return *m_role; }
  const StandIn::Player Player() const { return {m_server, *m_role}; }
  void Give(std::string_view rewards);
  // Moves the server's clock and takes in what that brings.
  void Skip(int64_t seconds);

  template <class Answer, class Request>
  Answer Ask(const Request& request) {
    Exchange(net::CSPkg(request));
    return Last<Answer>();
  }
  // The reason as the player would read it; empty when the request was accepted.
  template <class Request>
  [[nodiscard]] std::string Refusal(const Request& request) {
    Exchange(net::CSPkg(request));
    return LastRefusal();
  }
  // For what may as well be refused. Tells whether it was accepted.
  template <class Request>
  bool Try(const Request& request) {
    return Refusal(request).empty();
  }

  // The last message of this kind. Throws GameError when none has arrived.
  template <class Message>
  const Message& Last() {
    return LastOf(Message::kType).Body.template Get<Message>();
  }
  // The commands that have arrived since the last call, or only those of them that are asked for.
  std::vector<uint16_t> TakeCommands(const std::vector<uint16_t>& wanted = {});

 private:
  struct Line;

  void Exchange(const net::CSPkg& request);
  const net::CSPkg& LastOf(const RecordType& type);
  std::string LastRefusal() const;

  StandIn::Server& m_server;
  StandIn::Role* m_role = nullptr;
  std::shared_ptr<Line> m_line;
  size_t m_takenCount = 0;
};
