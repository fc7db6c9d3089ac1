// Makes the game's connections and drives each of them in every frame.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/services/DGameClientFactory.h"

namespace TzGame {

class GameClientImp;
class IClientSocket;

class GameClientFactoryImp : public BBehaviourSingleton<GameClientFactoryImp>, public IGameClientFactory {
 public:
  static constexpr std::string_view kTypeName = "GameClientFactoryImp";

  std::shared_ptr<IGameClient> CreateTcpClient(const NetClientConfig& config) override;
  std::shared_ptr<IGameClient> CreateKcpClient(const NetClientConfig& /*config*/) override { return nullptr; }
  void FreeClient(const IGameClient& client) override;

  // The scene owns the factory, so it holds the service's slot for as long as it lives.
  void OnCreated() override;
  void OnDestroyed() override;
  void OnUpdate() override;
  void OnLateUpdate() override;

  // For tests: what takes the place of a TCP socket.
  static inline std::function<std::unique_ptr<IClientSocket>()> makeSocket;

 private:
  void ForEachClient(void (GameClientImp::*step)());

  std::vector<std::shared_ptr<GameClientImp>> m_listClient;
};

}  // namespace TzGame
