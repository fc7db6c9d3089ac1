/*
 * Passes outgoing messages down to a NetClient and brings its events back to the handlers that the
 * owner registered. An event without a handler is dropped.
 */
#include "startup/services/GameClientImp.h"

#include "QorProtoBase/PbWriteBuf.h"

namespace TzGame {

// m_client is built before the handler members, so during its construction it must not raise
// events on the reference it receives.
GameClientImp::GameClientImp(const NetClientConfig& config, std::unique_ptr<IClientSocket> socket)
    : m_client(*this, std::move(socket), config) {}

bool GameClientImp::SendCsMsg(const PbWriteBuf& buff, bool simpleEnc) {
  // The cipher is chosen anew for each message, so one connection can mix both kinds.
  return m_client.SendMsg(buff.getUsedBytes(), simpleEnc ? PacketCipher::Simple : PacketCipher::Full);
}

// Each handler is called through a copy, since it may replace itself.
void GameClientImp::OnConnectFail(int errCode, const std::string& err) {
  if (const auto handler = m_onConnectFail) handler(errCode, err);
}

void GameClientImp::OnConnected() {
  if (const auto handler = m_onConnected) handler();
}

void GameClientImp::OnClosed(int errCode, const std::string& err) {
  if (const auto handler = m_onClosed) handler(errCode, err);
}

void GameClientImp::OnRecvData(PbReadBuf& data) {
  if (const auto handler = m_onRecvData) handler(data);
}

}  // namespace TzGame
