// A socket without a network, whose incoming bytes and events a test decides.
#pragma once

#include <algorithm>

#include "GameNative/net/IClientSocket.h"

class ScriptedSocket : public TzGame::IClientSocket {
 public:
  // The state changes before the handler runs, so a handler that asks IsConnected gets the new
  // answer. Any event but EventConnected leaves the socket unconnected.
  void Raise(TzGame::ClientSocketEventType type) {
    connected = type == TzGame::ClientSocketEventType::EventConnected;
    m_handler(type);
  }
  void Arrive(std::span<const uint8_t> bytes) { incoming.insert(incoming.end(), bytes.begin(), bytes.end()); }

  bool IsConnected() const override { return connected; }
  int LastSockError() const override { return 0; }
  std::string LastErrDesc() const override { return "scripted"; }
  void RegEventHandle(TzGame::SockEventDelegate handler) override { m_handler = std::move(handler); }
  // Only starts the attempt: the socket stays unconnected until the test raises EventConnected.
  bool Connect(const std::string&, int, int, int) override { return true; }
  void Close() override {
    connected = false;
    incoming.clear();
  }
  // Unlike Close, keeps the bytes that have not been read yet.
  void Shutdown() override { connected = false; }
  bool Send(std::span<const uint8_t> bytes) override {
    // One entry for each call, so a test sees where each sent piece begins and ends.
    sent.emplace_back(bytes.begin(), bytes.end());
    return true;
  }
  size_t Recv(std::span<uint8_t> buffer) override {
    // What doesn't fit stays for the next call: 10 bytes read with a buffer of 4 come as 4, 4 and
    // 2, then 0.
    const size_t count = std::min(buffer.size(), incoming.size());
    std::copy_n(incoming.begin(), count, buffer.begin());
    incoming.erase(incoming.begin(), incoming.begin() + static_cast<std::ptrdiff_t>(count));
    return count;
  }
  void Update() override {}
  void LateUpdate() override {}

  bool connected = false;
  std::vector<uint8_t> incoming;
  std::vector<std::vector<uint8_t>> sent;

 private:
  TzGame::SockEventDelegate m_handler;
};
