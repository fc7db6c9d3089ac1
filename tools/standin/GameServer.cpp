#include "standin/GameServer.h"

#include <algorithm>
#include <iterator>

#include "standin/Log.h"

namespace StandIn {
namespace {

bool TakeOne(int& count) { return count > 0 && count-- > 0; }

}  // namespace

GameServer::GameServer(Sockets& sockets, uint16_t port, std::function<uint32_t()> clock)
    : m_clock(std::move(clock)),
      m_port(sockets.Listen(port, [this](const std::shared_ptr<Connection>& connection) { Accept(connection); })) {}

void GameServer::Accept(const std::shared_ptr<Connection>& connection) {
  if (!m_accepting) {
    connection->Close();
    return;
  }
  GameSession* session = m_sessions.emplace_back(std::make_shared<GameSession>(*this, connection, m_encryptKey)).get();
  connection->onBytes = [session](std::span<const uint8_t> bytes) { session->Receive(bytes); };
  connection->onClosed = [this, session] {
    session->Close();
    if (onLineEnded) onLineEnded(*session);
    std::erase_if(m_sessions, [&](const std::shared_ptr<GameSession>& other) { return other.get() == session; });
  };
}

std::vector<std::shared_ptr<GameSession>> GameServer::Sessions() const {
  std::vector<std::shared_ptr<GameSession>> open;
  std::copy_if(m_sessions.begin(), m_sessions.end(), std::back_inserter(open),
               [](const std::shared_ptr<GameSession>& session) { return session->IsOpen(); });
  return open;
}

void GameServer::CloseAll() {
  for (const std::shared_ptr<GameSession>& session : m_sessions) session->Close();
}

int GameServer::RequestCount(uint16_t cmd) const {
  const auto found = m_requestCounts.find(cmd);
  return found == m_requestCounts.end() ? 0 : found->second;
}

void GameServer::Dispatch(GameSession& session, const net::CSPkg& request) {
  ++m_requestCounts[request.Head.Cmd];
  const auto found = m_handlers.find(request.Head.Cmd);
  const Handler handler = found == m_handlers.end() ? m_onUnserved : found->second;
  const bool affected = m_faults.onlyCmd == request.Head.Cmd;
  if (affected && TakeOne(m_faults.dropNext)) return;
  try {
    if (affected && TakeOne(m_faults.repeatNext)) handler(session, request);
    handler(session, request);
  } catch (const std::exception& error) {
    Log("command {0} failed: {1}", request.Head.Cmd, error.what());
  }
}

void GameServer::Transmit(const std::shared_ptr<Connection>& connection, uint16_t cmd, Bytes packet) {
  const bool affected = m_faults.onlyCmd == 0 || m_faults.onlyCmd == cmd;
  if (affected && TakeOne(m_faults.dropNext)) return;
  const double dueTime = m_time + (affected ? m_faults.delaySeconds : 0);
  if (affected && TakeOne(m_faults.repeatNext)) m_delayed.push_back({dueTime, connection, packet});
  m_delayed.push_back({dueTime, connection, std::move(packet)});
  Advance(0);
}

void GameServer::Advance(double seconds) {
  m_time += seconds;
  while (!m_delayed.empty() && m_delayed.front().dueTime <= m_time) {
    m_delayed.front().connection->Write(m_delayed.front().bytes);
    m_delayed.pop_front();
  }
}

}  // namespace StandIn
