/*
 * Creates the game's connections, keeps a shared reference to each in one list and steps them from
 * the frame callbacks. The factory registers itself as the service when created and clears the
 * slot when destroyed. A connection goes on being stepped until FreeClient takes it out of the
 * list.
 */
#include "startup/services/GameClientFactoryImp.h"

#include "GameNative/net/ClientTcpSocket.h"
#include "startup/services/GameClientImp.h"

namespace TzGame {

std::shared_ptr<IGameClient> GameClientFactoryImp::CreateTcpClient(const NetClientConfig& config) {
  std::unique_ptr<IClientSocket> socket = makeSocket ? makeSocket() : std::make_unique<ClientTcpSocket>();
  return m_listClient.emplace_back(std::make_shared<GameClientImp>(config, std::move(socket)));
}

void GameClientFactoryImp::FreeClient(const IGameClient& client) {
  // Matching is by address, so an unknown client changes nothing.
  std::erase_if(m_listClient, [&](const std::shared_ptr<GameClientImp>& own) { return own.get() == &client; });
}

void GameClientFactoryImp::OnCreated() {
  // The empty deleter keeps this pointer from owning the factory, which is why OnDestroyed must
  // clear the slot.
  DGameClientFactory::RegistImp(std::shared_ptr<IGameClientFactory>(this, [](IGameClientFactory*) {}));
}

void GameClientFactoryImp::OnDestroyed() { DGameClientFactory::RegistImp(nullptr); }

void GameClientFactoryImp::OnUpdate() { ForEachClient(&GameClientImp::Update); }

void GameClientFactoryImp::OnLateUpdate() { ForEachClient(&GameClientImp::LateUpdate); }

// A handler may make or free connections, its own too.
void GameClientFactoryImp::ForEachClient(void (GameClientImp::*step)()) {
  // An index is used, and the size read anew on each pass, because a handler that adds a
  // connection can reallocate the vector and invalidate iterators.
  for (size_t index = 0; index < m_listClient.size(); ++index) {
    // This copy keeps the connection alive until its step returns, even if its own handler frees
    // it.
    const std::shared_ptr<GameClientImp> client = m_listClient[index];
    (*client.*step)();
  }
}

}  // namespace TzGame
