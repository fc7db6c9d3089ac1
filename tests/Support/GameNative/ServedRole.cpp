/*
 * Plays the client's side of the protocol in memory. Exchange numbers, packs and seals a request
 * and hands it to the server's connection; what the server writes back is opened by Line and
 * collected in arrival order. The other methods only search that collection, so an answer has to
 * arrive while Exchange runs. The constructor goes through the whole login, after which the role
 * can send requests.
 */
#include "Support/GameNative/ServedRole.h"

#include <algorithm>

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/codec/FieldValues.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSActLoginRes.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "standin/BuildSettings.h"
#include "standin/Players.h"
#include "standin/services/RoleCreationService.h"

using TzGame::PacketCodec;

// The server writes whole packets.
struct ServedRole::Line : StandIn::Connection {
  void Write(std::span<const uint8_t> bytes) override {
    Bytes packet(bytes.begin(), bytes.end());
    codec.Open(packet, PacketCodec::kMaxPacketLength + 1);
    PbReadBuf reader(std::span<const uint8_t>(packet).subspan(PacketCodec::kHeadLength));
    net::CSPkg& package = received.emplace_back();
    if (package.unpack(reader) != PbError::PB_NO_ERROR) throw GameError("the server's packet does not unpack");
    // The key changes only after the login answer has been opened, since that packet still uses
    // the earlier key. Later packets in both directions go through this codec with the new one.
    if (const auto* login = package.Body.Find<net::CSActLoginRes>()) codec.SetSimpleEncKey(login->SimpleEncKey);
  }
  void Close() override {}

  PacketCodec codec;
  std::deque<net::CSPkg> received;
};

ServedRole::ServedRole(StandIn::Server& server, const std::string& name)
    : m_server(server), m_line(std::make_shared<Line>()) {
  constexpr int kWorldId = 13;
  m_line->codec.SetEncryptKey(StandIn::kContentEncryptKey);
  server.Game().Accept(m_line);
  // This visit must come before the lookup below, which takes for granted that the account exists.
  server.Http().Answer(StandIn::HttpRequest::For("/auth?uuid=" + name));

  StandIn::Players& players = server.State<StandIn::Players>();
  const StandIn::Account& account = *players.FindAccountNamed(name);
  Exchange(net::CSPkg(net::CSActLoginReq{.Uin = account.uin,
                                         .SvrID = kWorldId,
                                         .AuthTime = static_cast<int32_t>(account.authTime),
                                         .LoginKey = account.loginKey,
                                         .BattleVersion = IntParam(ResDef::FuncIdDef::BattleVersion)}));
  m_role = players.FindRoleOn(kWorldId, account.uin);
  // A missing role is created directly on the server, without the protocol, so no answers from a
  // role creation turn up among the received packages.
  if (m_role == nullptr) m_role = &StandIn::CreateRole(server, account.uin, kWorldId, name, 1);
  if (const std::string reason = Refusal(net::CSRoleLoginReq{m_role->Base().RoleID}); !reason.empty()) {
    throw GameError("the role login was refused: " + reason);
  }
}

// Tells the server that the connection has ended, as nothing else would.
ServedRole::~ServedRole() { m_line->onClosed(); }

void ServedRole::Give(std::string_view rewards) {
  m_server.Act(*m_role, [&](StandIn::Player& player) { player.Grant(StandIn::Rewards::Parse(rewards)); });
}

void ServedRole::Skip(int64_t seconds) {
  m_server.Skip(seconds);
  // A step of no length lets the server act on the new time without adding to it.
  m_server.Step(0);
}

void ServedRole::Exchange(const net::CSPkg& request) {
  net::CSPkg numbered = request;
  // Starts at 1, so a request's echo is not 0; LastRefusal tells answers from pushes by that.
  // After three received packages the next request carries 4.
  numbered.Head.Echo = static_cast<uint32_t>(m_line->received.size() + 1);
  PbWriteBuf packed(PacketCodec::kMaxPacketLength);
  if (numbered.pack(packed) != PbError::PB_NO_ERROR) throw GameError("the request can't be packed");
  Bytes packet(PacketCodec::PacketLength(packed.getUsedBytes().size(), TzGame::PacketCipher::Full));
  m_line->codec.Seal(packed.getUsedBytes(), TzGame::PacketCipher::Full, 0, packet);
  m_line->onBytes(packet);
}

const net::CSPkg& ServedRole::LastOf(const RecordType& type) {
  // Searches from the newest. The reference stays valid when more packages arrive, because a deque
  // doesn't move its elements when it grows at the end.
  for (auto package = m_line->received.rbegin(); package != m_line->received.rend(); ++package) {
    if (package->Head.Cmd == type.cmd) return *package;
  }
  throw GameError(Format("no {0} has arrived", type.name));
}

std::string ServedRole::LastRefusal() const {
  // Pushes have echo 0 and are passed over, even when they arrived after the answer.
  const auto answer = std::find_if(m_line->received.rbegin(), m_line->received.rend(),
                                   [](const net::CSPkg& package) { return package.Head.Echo != 0; });
  const AnyRecord& content = answer->Body.Content();
  const RecordField* field = content.Type()->FindField("Result");
  // An answer without a Result field can't refuse anything and counts as accepted.
  if (field == nullptr) return {};
  const auto& result = *static_cast<const net::ProtoResult*>(Advance(content.Data(), field->offset));
  // Here the text itself travels in the parameters; for other codes it is made from the code.
  if (result.Ret == static_cast<int>(StandIn::Refusal::InOwnWords)) return Join(result.Params, "");
  return result.Ret != 0 ? StandIn::Reason(result.Ret).AsText() : "";
}

std::vector<uint16_t> ServedRole::TakeCommands(const std::vector<uint16_t>& wanted) {
  std::vector<uint16_t> commands;
  while (m_takenCount < m_line->received.size()) {
    // The position moves on for unwanted commands too. If 4 and 5 have arrived and only 5 is
    // wanted, the next call returns neither.
    const uint16_t cmd = m_line->received[m_takenCount++].Head.Cmd;
    if (wanted.empty() || std::ranges::count(wanted, cmd) > 0) commands.push_back(cmd);
  }
  return commands;
}
