/*
 * Stands in for the network client: a factory hands the game the same connection object that the
 * test holds. Packages from the test are packed to bytes and read back by the client's receive
 * handler, while packages from the client are unpacked into m_sent for the test to take. The
 * handlers must be registered before the test accepts, refuses, drops or delivers.
 */
#include "Support/GameLogic/FakeConnection.h"

#include <gtest/gtest.h>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace {

constexpr size_t kLargestPackage = 65535;

struct Factory : TzGame::IGameClientFactory {
  using Client = std::shared_ptr<TzGame::IGameClient>;

  Client CreateTcpClient(const TzGame::NetClientConfig&) override { return connection; }
  Client CreateKcpClient(const TzGame::NetClientConfig&) override { return nullptr; }
  void FreeClient(const TzGame::IGameClient&) override {}

  std::shared_ptr<FakeConnection> connection = std::make_shared<FakeConnection>();
};

}  // namespace

std::shared_ptr<FakeConnection> FakeConnection::Install() {
  const auto factory = std::make_shared<Factory>();
  TzGame::DGameClientFactory::RegistImp(factory);
  return factory->connection;
}

Bytes FakeConnection::PackedBy(const std::function<PbResult(PbWriteBuf&)>& pack) {
  PbWriteBuf out(kLargestPackage);
  EXPECT_EQ(pack(out), PbError::PB_NO_ERROR);
  return {out.getUsedBytes().begin(), out.getUsedBytes().end()};
}

void FakeConnection::Deliver(const Bytes& package) {
  PbReadBuf in(package);
  m_onRecvData(in);
}

bool FakeConnection::Connect(const std::string& host, int port) {
  address = Format("{0}:{1}", host, port);
  // The refusal reaches the client's handler while Connect is still running, before it returns
  // false.
  if (!canStart && saysWhyItCannot) Refuse(1);
  return isOpen = canStart;
}

bool FakeConnection::SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) {
  EXPECT_FALSE(simpleEnc);
  // Nothing is noted in m_sent then, so the test sees only what was accepted.
  if (!hasRoom) return false;
  PbReadBuf in(buff.getUsedBytes());
  EXPECT_EQ(m_sent.emplace_back().unpack(in), PbError::PB_NO_ERROR);
  return true;
}
