// Notes what a connection reports, and makes packages and packets to feed it with.
#pragma once

#include <functional>

#include "GameNative/net/NetClient.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/Text.h"

// `length` bytes that begin as a game package does: magic, command and own length.
inline Bytes TestPackage(uint16_t cmd, uint16_t length = 16) {
  Bytes package(length, 0x5A);
  StoreBigEndian(&package[0], uint16_t{12867});
  StoreBigEndian(&package[2], cmd);
  StoreBigEndian(&package[4], length);
  return package;
}

inline Bytes Sealed(const TzGame::PacketCodec& codec, const Bytes& package,
                    TzGame::PacketCipher cipher = TzGame::PacketCipher::Full) {
  Bytes packet(TzGame::PacketCodec::PacketLength(package.size(), cipher));
  codec.Seal(package, cipher, 0, packet);
  return packet;
}

class ConnectionLog : public TzGame::IGameClientEventHandle {
 public:
  void OnConnectFail(int errCode, const std::string&) override { Note(Format("failed {0}", errCode)); }
  void OnConnected() override { Note("connected"); }
  void OnClosed(int errCode, const std::string&) override { Note(Format("closed {0}", errCode)); }
  void OnRecvData(PbReadBuf& data) override {
    uint16_t magic = 0;
    uint16_t cmd = 0;
    data.read(magic, cmd);
    commands.push_back(cmd);
    if (react) react();
  }

  std::vector<std::string> events;
  std::vector<uint16_t> commands;
  std::function<void()> react;  // runs inside every report

 private:
  void Note(std::string event) {
    events.push_back(std::move(event));
    if (react) react();
  }
};
