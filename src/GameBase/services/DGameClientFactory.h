// Makes the connections over which game packages travel to the game server.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "GameBase/NetClientConfig.h"
#include "GameBase/services/BaseClsTemplate.h"

class PbReadBuf;
class PbWriteBuf;

namespace TzGame {

// The handlers through which a connection reports to its owner. `errCode` is a GameClientDisconnReason.
struct GameClientEventHandle {
  using OnConnected = std::function<void()>;
  using OnConnectFail = std::function<void(int errCode, const std::string& err)>;
  using OnClosed = std::function<void(int errCode, const std::string& err)>;
  // The buffer shows one whole packet, is positioned on its game package and is valid during the call only.
  using OnRecvData = std::function<void(PbReadBuf& buff)>;
};

class IGameClient {
 public:
  virtual ~IGameClient() = default;

  // True when the attempt has begun; its outcome comes as an event. A live connection is closed first.
  virtual bool Connect(const std::string& host, int port) = 0;
  // Closes without an event.
  virtual void Close() = 0;
  virtual void SetSimpleEncKey(uint32_t key) = 0;
  virtual void SetEncryptKey(const std::string& key) = 0;
  // Sends the used part of the buffer as one packet; false when it is too long or the socket has no room for it.
  virtual bool SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) = 0;

  // Each replaces the earlier handler of its kind.
  virtual void RegEventConnected(GameClientEventHandle::OnConnected handler) = 0;
  virtual void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) = 0;
  virtual void RegEventClosed(GameClientEventHandle::OnClosed handler) = 0;
  virtual void RegEventRecvData(GameClientEventHandle::OnRecvData handler) = 0;
};

class IGameClientFactory {
 public:
  virtual ~IGameClientFactory() = default;

  virtual std::shared_ptr<IGameClient> CreateTcpClient(const NetClientConfig& config) = 0;
  virtual std::shared_ptr<IGameClient> CreateKcpClient(const NetClientConfig& config) = 0;
  // Stops driving the connection, but does not close it.
  virtual void FreeClient(const IGameClient& client) = 0;
};

// One connection as the game logic holds it.
class DClientConnection {
 public:
  explicit DClientConnection(std::shared_ptr<IGameClient> client) : m_client(std::move(client)) {}

  IGameClient& innerClient() const { return *m_client; }

  bool Connect(const std::string& host, int port) { return m_client->Connect(host, port); }
  void Close() { m_client->Close(); }
  void SetSimpleEncKey(uint32_t key) { m_client->SetSimpleEncKey(key); }
  void SetEncryptKey(const std::string& key) { m_client->SetEncryptKey(key); }
  bool SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) { return m_client->SendCsMsg(buff, simpleEnc); }
  void RegEventConnected(GameClientEventHandle::OnConnected handler) {
    m_client->RegEventConnected(std::move(handler));
  }
  void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) {
    m_client->RegEventConnectFail(std::move(handler));
  }
  void RegEventClosed(GameClientEventHandle::OnClosed handler) { m_client->RegEventClosed(std::move(handler)); }
  void RegEventRecvData(GameClientEventHandle::OnRecvData handler) { m_client->RegEventRecvData(std::move(handler)); }

 private:
  std::shared_ptr<IGameClient> m_client;
};

class DGameClientFactory : public BaseClsTemplate<IGameClientFactory> {
 public:
  static std::unique_ptr<DClientConnection> CreateTcpClient(const NetClientConfig& config) {
    return m_imp ? Wrap(m_imp->CreateTcpClient(config)) : nullptr;
  }
  static std::unique_ptr<DClientConnection> CreateKcpClient(const NetClientConfig& config) {
    return m_imp ? Wrap(m_imp->CreateKcpClient(config)) : nullptr;
  }
  static void FreeClient(const DClientConnection& connect) {
    if (m_imp) m_imp->FreeClient(connect.innerClient());
  }

 private:
  static std::unique_ptr<DClientConnection> Wrap(std::shared_ptr<IGameClient> client) {
    return client ? std::make_unique<DClientConnection>(std::move(client)) : nullptr;
  }
};

}  // namespace TzGame
