#include "standin/Server.h"

#include "QorProtoBase/Missing.h"
#include "standin/Answers.h"
#include "standin/BuildSettings.h"
#include "standin/Log.h"
#include "standin/Login.h"
#include "standin/PackedTables.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/play/Courier.h"
#include "standin/play/Resets.h"
#include "standin/play/Transaction.h"

namespace StandIn {
namespace {

struct ClockLead {
  int64_t seconds = 0;
  STORED(ClockLead, seconds)
};

}  // namespace

Server::Server(ServerOptions options)
    : m_options(std::move(options)),
      m_http(m_sockets, m_options.httpPort),
      m_game(m_sockets, m_options.gamePort, [this] { return Now(); }),
      m_dice(m_options.seed) {
  UsePackedTables();
  m_game.SetEncryptKey(kContentEncryptKey);
  m_game.OnUnserved([this](GameSession& session, const net::CSPkg& request) {
    const RecordType* type = request.Body.Content().Type();
    NoteMistake(type != nullptr ? type->name : Format("command {0}", request.Head.Cmd));
    SendRefusal(session, request, Refusal::NotServed);
  });

  Players& players = State<Players>();
  players.Open(m_options.dataFolder);
  const int64_t keptTime = SystemTime() + players.Shared().Look<ClockLead>({}).seconds;
  m_time = static_cast<double>(m_options.startTime != 0 ? m_options.startTime : keptTime);
  RegisterServices(*this);
}

void Server::Step(double seconds, int waitMs) {
  m_time += seconds;
  m_game.Advance(seconds);
  RunWhatIsDue();
  Guard([&] { OnStep.Run(*this, seconds); });
  m_sockets.Poll(waitMs);
}

void Server::RunWhatIsDue() {
  if (std::exchange(m_lastTickTime, Now()) != Now()) {
    for (Role* role : RolesOnline()) Act(*role, CatchUp);
  }
  while (!m_later.empty() && m_later.begin()->first <= m_time) Guard(m_later.extract(m_later.begin()).mapped());
}

void Server::Skip(int64_t seconds) {
  m_time += static_cast<double>(seconds);
  // The clock goes first, since the client reads the new day's messages by it.
  for (Role* role : RolesOnline()) Courier(*this, *role).TellTime();
  Transaction::Within(*this, [&] { Transaction::SharedStore(*this).Change<ClockLead>({}).seconds += seconds; });
}

void Server::Later(double seconds, std::function<void()> work) { m_later.emplace(m_time + seconds, std::move(work)); }

std::optional<Reason> Server::Act(Role& role, const std::function<void(Player&)>& work) {
  return Transaction::Within(*this, [&] {
    Transaction::Current(*this).Join(role);
    Player player(*this, role);
    work(player);
  });
}

Role* Server::FindRole(uint64_t roleId) {
  return IsComputerRoleId(roleId) ? FindComputerRole(*this, roleId) : State<Players>().FindRole(roleId);
}

bool Server::IsConnected(uint64_t roleId) {
  return std::ranges::any_of(RolesOnline(), [roleId](const Role* role) { return role->Base().RoleID == roleId; });
}

std::vector<Role*> Server::RolesOnline() {
  std::vector<Role*> roles;
  for (const std::shared_ptr<GameSession>& session : m_game.Sessions()) {
    if (Role* role = session->State<Login>().role) roles.push_back(role);
  }
  return roles;
}

std::string Server::RunGm(Role& role, std::string_view text) {
  GmLine line = {.words = Split(Trim(text), ' ')};
  std::erase(line.words, "");
  const std::string command = line.words.empty() ? "" : line.words.front();
  const auto* run = OnGm.Find(*this, command);
  if (run == nullptr) {
    NoteMistake("the GM command " + command);
    return Format("there is no GM command {0}; try help", command);
  }
  line.words.erase(line.words.begin());
  const std::optional<Reason> refusal = Act(role, [&](Player& player) { (*run)(player, line); });
  const std::string answer = refusal ? refusal->AsText() : line.answer;
  if (answer != GmLine().answer) Log("{0}: {1}", text, answer);
  return answer;
}

// A full disk is no mistake of a service.
void Server::Save() {
  try {
    State<Players>().Save();
  } catch (const GameError& error) {
    Log("can't save: {0}", error.what());
    Refuse("服务器暂时无法存档，请稍后再试");
  }
}

void Server::Guard(const std::function<void()>& work) {
  try {
    work();
  } catch (const Reason& reason) {
    NoteMistake("a refusal outside a request: " + reason.AsText());
  } catch (const std::exception& error) {
    NoteMistake(error.what());
  }
}

void Server::NoteMistake(const std::string& text) {
  if (std::ranges::count(m_mistakes, text) > 0) return;
  m_mistakes.push_back(text);
  Log("can't serve: {0}", text);
  ReportMissing(Missing::Service, text);
}

}  // namespace StandIn
