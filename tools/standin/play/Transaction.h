// One change of roles and shared state that happens whole or not at all. Services get theirs from Serve and
// Server::Act.
#pragma once

#include <deque>
#include <functional>

#include "standin/Refusal.h"
#include "standin/play/Player.h"

namespace StandIn {

class Attributes;

class Transaction {
 public:
  struct Outbox {
    std::vector<net::CSPkg> beforeAnswer;
    std::vector<net::CSPkg> afterAnswer;
    bool areChangesLast = false;
    RewardList overflow;
  };

  explicit Transaction(Server& server);
  // Apart from the world and from a transaction that is running: it has its own luck, and shared state that is dropped.
  Transaction(Server& server, Dice& luck, Store& shared) : m_server(server), m_luck(luck), m_shared(shared) {}

  // Throws GameError when none is running.
  static Transaction& Current(Server& server);
  static Store& SharedStore(Server& server);
  // As a part of the running transaction, or else as one of its own that is delivered at once.
  static std::optional<Reason> Within(Server& server, const std::function<void()>& work);

  // Does the work, sums the attributes and saves; or undoes it and gives the reason. Nothing is sent yet.
  std::optional<Reason> Run(const std::function<void()>& work);
  // Tells the clients of the joined roles what has changed, and calls `sendAnswer` at its place among that.
  void Deliver(const std::function<void()>& sendAnswer = [] {});
  // The same for a role login, whose answer carries the role's `toldData`.
  void DeliverLogin(const std::function<void()>& sendAnswer);

  // Before a role's first change.
  Outbox& Join(Role& role);
  Dice& Luck() { return m_luck; }
  void Later(double seconds, std::function<void()> work) { m_later.emplace_back(seconds, std::move(work)); }

 private:
  struct Member {
    Role* role;
    net::CSRoleData dataBefore;
    uint32_t lastLogoutTimeBefore;
    Outbox outbox = {};
  };

  void SendOverflow();
  // All that can fail comes before Accept.
  void Seal();
  void Accept();
  void Undo();

  Server& m_server;
  Dice& m_luck;
  Store& m_shared;
  std::deque<Member> m_members;
  std::vector<std::pair<double, std::function<void()>>> m_later;
};

// What all features give the role.
Attributes AttributesOf(const Player& player);

}  // namespace StandIn
