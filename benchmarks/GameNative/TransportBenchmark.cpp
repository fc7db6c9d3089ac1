// Packets a second over loopback, and the ciphers and the checksum against the speed of memory.
#include <benchmark/benchmark.h>

#include <cstring>

#include "Engine/Frame/Frame.h"
#include "GameNative/net/ClientTcpSocket.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSHeatBeatRes.h"
#include "QorGameLib/cipher/Crc32.h"
#include "QorGameLib/cipher/FastXXTEA.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/GameNative/ConnectionLog.h"
#include "standin/Server.h"

namespace TzGame {
namespace {

// Every iteration gets the same buffer, filled with ones only once, so a work that changes it
// meets its own result the next time. ClobberMemory makes the compiler assume that memory is read,
// which keeps writes that nothing else uses.
template <class Work>
void OverBytes(benchmark::State& state, Work work) {
  Bytes bytes(state.range(0), 1);
  for (auto _ : state) {
    work(bytes);
    benchmark::ClobberMemory();
  }
  state.SetBytesProcessed(state.iterations() * state.range(0));
}

void CopyMemory(benchmark::State& state) {
  Bytes copy(state.range(0));
  // Lets the pointer escape, since ClobberMemory only protects memory the compiler believes others
  // can reach. Without it, the copy could be dropped as unread.
  benchmark::DoNotOptimize(copy.data());
  OverBytes(state, [&](const Bytes& bytes) { std::memcpy(copy.data(), bytes.data(), bytes.size()); });
}

void Checksum(benchmark::State& state) {
  OverBytes(state, [](const Bytes& bytes) { benchmark::DoNotOptimize(Crc32::ComputeChecksum(bytes)); });
}

void FullCipher(benchmark::State& state) {
  const std::vector<uint32_t> key = FastXXTEA::ToUInt32Array(AsBytes("0123456789abcdef"));
  OverBytes(state, [&](Bytes& bytes) { FastXXTEA::DoxxV2(bytes, key); });
}

// The checksum, the copy and the cipher together.
void SealUnderSimpleCipher(benchmark::State& state) {
  const PacketCodec codec;
  // Sized once, before the timing, for the payload and the same cipher that Seal is given, so that
  // no iteration pays for an allocation.
  Bytes packet(PacketCodec::PacketLength(state.range(0), PacketCipher::Simple));
  OverBytes(state, [&](const Bytes& bytes) { codec.Seal(bytes, PacketCipher::Simple, 0, packet); });
}

// Heartbeats and their answers, with a thousand under way; client and server share one thread.
void RoundTripsOverLoopback(benchmark::State& state) {
  constexpr size_t kUnderWay = 1000;
  constexpr const char* kKey = "0123456789abcdef";
  StandIn::Server server;
  server.Game().SetEncryptKey(kKey);
  server.Game().On<net::CSHeatBeatReq>([](auto& session, const auto&) { session.Reply(net::CSHeatBeatRes()); });
  ConnectionLog heard;
  NetClient client(heard, std::make_unique<ClientTcpSocket>(), {.encKey = kKey});
  client.Connect("127.0.0.1", server.Game().Port());
  PbWriteBuf request(100);
  net::CSPkg(net::CSHeatBeatReq()).pack(request);

  size_t sent = 0;
  for (auto _ : state) {
    // Tops the requests up to 1000 beyond the answers heard. The first iteration sends 1000; if 40
    // answers have come by the next, it sends 40.
    for (; sent < heard.commands.size() + kUnderWay; ++sent) client.SendMsg(request.getUsedBytes(), PacketCipher::Full);
    // Answers arrive only because every iteration gives both ends their turn on this thread.
    Engine::Frame::Run();
    client.Update();
    server.Step(0);
  }
  if (!heard.events.empty() && heard.events.back() != "connected") state.SkipWithError("the connection was lost");
  // Counts answers, not iterations, as one iteration may bring none or many. Requests still under
  // way at the end are left out.
  state.SetItemsProcessed(std::ssize(heard.commands));
}

BENCHMARK(CopyMemory)->Arg(64)->Arg(32768);
BENCHMARK(Checksum)->Arg(64)->Arg(32768);
BENCHMARK(FullCipher)->Arg(64)->Arg(32768);
BENCHMARK(SealUnderSimpleCipher)->Arg(64)->Arg(32768);
// Measured by the clock on the wall, because CPU time would leave out any waiting for the sockets.
BENCHMARK(RoundTripsOverLoopback)->UseRealTime()->MinTime(2);

}  // namespace
}  // namespace TzGame
