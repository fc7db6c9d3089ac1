// Stands in for all servers that the client talks to. It has no thread: it works while its owner calls Step, so a
// test may look at it and change it between any two frames.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "standin/GameServer.h"
#include "standin/HttpServer.h"
#include "standin/Refusal.h"
#include "standin/StateBag.h"
#include "standin/play/Dice.h"

namespace StandIn {

class Player;
class Transaction;
struct Role;

struct ServerOptions {
  uint16_t httpPort = 0;  // 0: the system chooses
  uint16_t gamePort = 0;
  std::string dataFolder = {};  // where accounts and roles are kept; empty: in memory only
  uint32_t startTime = 0;       // 0: the system's time, and as far ahead as the clock was moved before
  uint64_t seed = 1;
};

// Services keep what need not outlast it in State<T>().
class Server : public StateBag {
 public:
  // Listens at once, with all services registered. Throws GameError when a port is taken or the data is damaged.
  explicit Server(ServerOptions options = {});

  HttpServer& Http() { return m_http; }
  GameServer& Game() { return m_game; }
  const std::string& DataFolder() const { return m_options.dataFolder; }

  // Lets so much time pass and handles what has arrived, after waiting up to `waitMs` for something to arrive.
  void Step(double seconds, int waitMs = 0);

  // In seconds since 1970.
  uint32_t Now() const { return static_cast<uint32_t>(m_time); }
  // Moves the clock at once, and tells the clients. The next Step brings the resets and whatever else has become due.
  void Skip(int64_t seconds);
  void Later(double seconds, std::function<void()> work);

  // Changes a role as a request would: saved and pushed, or undone. Gives the reason of a refusal.
  // Within a request it is part of that request.
  std::optional<Reason> Act(Role& role, const std::function<void(Player&)>& work);
  // A real role or one of the computer's; null for an unknown id.
  Role* FindRole(uint64_t roleId);
  // Whoever has edited the data folder may have taken out a role that others still know.
  bool IsGone(uint64_t roleId) { return FindRole(roleId) == nullptr; }
  // The real ones whose clients are connected.
  std::vector<Role*> RolesOnline();
  // A role stays in the game for a while after its line has been cut.
  bool IsConnected(uint64_t roleId);
  // Keeps what has changed, or refuses.
  void Save();
  // Runs a GM line for the role, and gives what the console would print.
  std::string RunGm(Role& role, std::string_view line);

  // A service's bug or a request that nobody serves. Each is logged once and reported as missing, so tests fail on it.
  void NoteMistake(const std::string& text);
  // Notes what the work throws.
  void Guard(const std::function<void()>& work);
  const std::vector<std::string>& Mistakes() const { return m_mistakes; }

 private:
  friend class Transaction;

  void RunWhatIsDue();

  ServerOptions m_options;
  Sockets m_sockets;
  HttpServer m_http;
  GameServer m_game;
  double m_time = 0;
  uint32_t m_lastTickTime = 0;
  std::multimap<double, std::function<void()>> m_later;
  Dice m_dice;
  Transaction* m_transaction = nullptr;
  std::vector<std::string> m_mistakes;
};

}  // namespace StandIn
