// One connection of the game client service: a NetClient over TCP, and the handlers of its owner.
#pragma once

#include "GameBase/services/DGameClientFactory.h"
#include "GameNative/net/NetClient.h"

namespace TzGame {

// Faces two ways: the game uses it as IGameClient, while its NetClient reports to it as
// IGameClientEventHandle. Most calls go straight to the NetClient; the Reg methods only store
// handlers.
class GameClientImp : public IGameClientEventHandle, public IGameClient {
 public:
  GameClientImp(const NetClientConfig& config, std::unique_ptr<IClientSocket> socket);

  // The factory calls this from its update and LateUpdate from its late update, once per frame for
  // each listed connection.
  void Update() { m_client.Update(); }
  void LateUpdate() { m_client.LateUpdate(); }

  bool Connect(const std::string& host, int port) override { return m_client.Connect(host, port); }
  void Close() override { m_client.CloseClient(); }
  // The two keys are set separately: a 32-bit number here, a string in SetEncryptKey.
  void SetSimpleEncKey(uint32_t key) override { m_client.SetSimpleEncKey(key); }
  void SetEncryptKey(const std::string& key) override { m_client.SetEncryptKey(key); }
  bool SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) override;
  // There is one slot per event, so registering again replaces the earlier handler, and an empty
  // function switches the event off.
  void RegEventConnected(GameClientEventHandle::OnConnected handler) override { m_onConnected = std::move(handler); }
  void RegEventConnectFail(GameClientEventHandle::OnConnectFail handler) override {
    m_onConnectFail = std::move(handler);
  }
  void RegEventClosed(GameClientEventHandle::OnClosed handler) override { m_onClosed = std::move(handler); }
  void RegEventRecvData(GameClientEventHandle::OnRecvData handler) override { m_onRecvData = std::move(handler); }

 private:
  // Private, because these are meant to be reached through the event interface and not called by
  // users of this class.
  void OnConnectFail(int errCode, const std::string& err) override;
  void OnConnected() override;
  void OnClosed(int errCode, const std::string& err) override;
  void OnRecvData(PbReadBuf& data) override;

  // Constructed with a reference to its enclosing object, so a GameClientImp has to stay at one
  // address while the client can raise events.
  NetClient m_client;
  GameClientEventHandle::OnConnected m_onConnected;
  GameClientEventHandle::OnConnectFail m_onConnectFail;
  GameClientEventHandle::OnClosed m_onClosed;
  GameClientEventHandle::OnRecvData m_onRecvData;
};

}  // namespace TzGame
