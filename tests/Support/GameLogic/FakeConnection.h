// A connection to the game server without a socket: the test plays the server's part, through the real wire format.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "GameBase/services/DGameClientFactory.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/Text.h"

class FakeConnection : public TzGame::IGameClient {
  using Events = TzGame::GameClientEventHandle;

 public:
  // Becomes the connection that the game client gets when it is made.
  static std::shared_ptr<FakeConnection> Install();

  template <class Package>
  static Bytes Packed(const Package& package) {
    return PackedBy([&package](PbWriteBuf& out) { return package.pack(out); });
  }

  void Accept() { m_onConnected(); }
  void Refuse(int reason) { m_onConnectFail(reason, "refused"); }
  void Drop(int reason) { m_onClosed(reason, "closed by server"); }
  void Deliver(const Bytes& package);

  template <class Message>
  void Push(Message message, uint32_t echo = 0) {
    net::CSPkg package(std::move(message));
    package.Head.Echo = echo;
    Deliver(Packed(package));
  }

  // What the client has sent since the last call.
  std::vector<net::CSPkg> TakeSent() { return std::exchange(m_sent, {}); }

  bool canStart = true;
  bool saysWhyItCannot = false;
  bool hasRoom = true;
  bool isOpen = false;
  std::string address;

 private:
  static Bytes PackedBy(const std::function<PbResult(PbWriteBuf&)>& pack);

  bool Connect(const std::string& host, int port) override;
  void Close() override { isOpen = false; }
  void SetSimpleEncKey(uint32_t) override {}
  void SetEncryptKey(const std::string&) override {}
  bool SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) override;
  void RegEventConnected(Events::OnConnected handler) override { m_onConnected = handler; }
  void RegEventConnectFail(Events::OnConnectFail handler) override { m_onConnectFail = handler; }
  void RegEventClosed(Events::OnClosed handler) override { m_onClosed = handler; }
  void RegEventRecvData(Events::OnRecvData handler) override { m_onRecvData = handler; }

  Events::OnConnected m_onConnected;
  Events::OnConnectFail m_onConnectFail;
  Events::OnClosed m_onClosed;
  Events::OnRecvData m_onRecvData;
  std::vector<net::CSPkg> m_sent;
};
