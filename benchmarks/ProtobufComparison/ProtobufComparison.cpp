// Packs and unpacks the same messages with the game's codec and with Protocol Buffers. Both reuse their message and
// their buffer; "allocations" counts those of one steady repetition.

#include <benchmark/benchmark.h>
#include <google/protobuf/util/json_util.h>

#include <cstdlib>

#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSFriendDataRes.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "Messages.pb.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace {

// Raised by the operator new below, for the whole program, libraries included. It is a plain
// integer, so a difference between two readings belongs to a step only while no other thread
// allocates.
size_t g_allocations = 0;

// Both pack benchmarks of a message write into one buffer of this size, so it must hold the
// largest message in either format.
constexpr size_t kBufferSize = 102'400;
constexpr uint32_t kSomeTime = 1'700'000'000;

net::CSBagData Bag(uint32_t itemCount) {
  net::CSBagData bag{.IsAll = 1};
  for (uint32_t i = 0; i < itemCount; ++i) {
    // The reference points into the list, so the details set below land in the bag itself. It is
    // not used after the next push_back.
    net::CSItemData& item = bag.ItemData.push_back({10'000 + i, 2000 + i, 1 + i % 9, 1, kSomeTime + i});
    // Items with an even index stay plain and those with an odd one become equipment with nested
    // lists, so Bag(60) has 30 of each.
    if (i % 2 == 0) continue;
    item.ItemType = 2;
    item.Detail.EquipDetail = {.Level = 12, .EquipHoleStone = {{1, 3001}, {2, 3011}}, .Quality = 3, .Prefix = 1};
    item.Detail.EquipDetail.ExtraAttrData.ExtraAttrList = {{0, 1, 1, 120}, {0, 3, 2, 0.05f}};
  }
  return bag;
}

net::CSRoleLoginRes RoleSnapshot() {
  net::CSRoleLoginRes response{.UinInfo = {100'001, 7'000'000'001}, .LastLogoutTime = kSomeTime};
  net::CSRoleData& role = response.RoleData;
  role.HaveBaseData = role.HaveBagData = role.HaveEquipData = role.HaveLevelData = role.HaveAttrData = 1;
  role.BaseData = {.RoleID = 7'000'000'001, .WorldID = 1, .RoleName = "青竹山少侠", .Level = 42, .Gold = 250'000};
  role.BagData = Bag(60);
  role.EquipData.EquipList = Bag(6).ItemData;
  role.AttrData = {.MaxHP = 5200, .MaxMP = 100, .Damage = 830, .CritAtkRatio = 0.2f, .CritAtkMulti = 2};
  for (int chapter = 1; chapter <= 20; ++chapter) role.LevelData.ChapterDataList.push_back({{chapter, 1}, 30, 4, 1});
  return response;
}

net::CSFriendDataRes Friends(uint32_t count) {
  net::CSFriendDataRes response{.IsAll = 1};
  for (uint32_t i = 0; i < count; ++i) {
    response.FriendData.add().RoleBaseData = {.Uin = 100'000 + i,
                                              .RoleID = 7'000'000'000ull + i,
                                              .WorldID = 1,
                                              .RoleName = "江湖侠客" + std::to_string(i),
                                              .Sex = 1,
                                              .Level = 40,
                                              .FightVal = 52'000 + i,
                                              .WeaponID = 1,
                                              .WearFaBaoList = {1, 2},
                                              .LastLogoutTime = kSomeTime};
  }
  return response;
}

// `step` answers whether it succeeded.
void Register(const std::string& name, size_t bytes, auto step) {
  // The body runs only when the benchmarks are started, after Register has returned, so it
  // captures copies. It is mutable because a step may change the message it keeps.
  benchmark::RegisterBenchmark(name.c_str(), [=](benchmark::State& state) mutable {
    // This first call also lets the reused message grow to its full size. The second call, counted
    // below, then shows only the allocations that recur.
    if (!step()) throw GameError(name + " fails");
    const size_t allocationsBefore = g_allocations;
    step();
    const size_t allocations = g_allocations - allocationsBefore;
    // Using the answer keeps the compiler from dropping the step.
    for (auto _ : state) benchmark::DoNotOptimize(step());
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["bytes"] = static_cast<double>(bytes);
  });
}

// Registers four benchmarks for one message. The rival is filled from the message's JSON, so both
// formats carry the same values; a field unknown to the rival's schema makes the conversion fail
// and ends the comparison with an error.
template <typename Rival, typename Message>
void Compare(const std::string& name, const Message& message) {
  Rival rival;
  if (!google::protobuf::util::JsonStringToMessage(ToJson(message).Dump(), &rival).ok()) {
    throw GameError(name + " does not convert");
  }
  const std::string rivalBytes = rival.SerializeAsString();
  // Shared, because the closures of both pack steps outlive this function and use the same buffer.
  const auto out = std::make_shared<PbWriteBuf>(kBufferSize);
  message.pack(*out);
  // A copy of its own, since the pack steps later overwrite the buffer that these bytes come from.
  const std::vector<uint8_t> bytes(out->getUsedBytes().begin(), out->getUsedBytes().end());

  Register(name + "/pack/codec", bytes.size(), [=] {
    // Makes each pack start from an empty buffer; otherwise the messages would pile up behind one
    // another until it was full.
    out->clearUsedData();
    return message.pack(*out) == PbError::PB_NO_ERROR;
  });
  // Needs no clearing, as it writes from the start of the buffer every time.
  Register(name + "/pack/protobuf", rivalBytes.size(),
           [=] { return rival.SerializeToArray(out->getBeginPtr(), kBufferSize); });
  // The received message lives in the closure and keeps its memory between calls, while the reader
  // is made anew because reading uses it up.
  Register(name + "/unpack/codec", bytes.size(), [=, received = Message()]() mutable {
    PbReadBuf in(bytes);
    return received.unpack(in) == PbError::PB_NO_ERROR;
  });
  // ParseFromString clears the message before it reads, so repeated calls do not add to its lists.
  Register(name + "/unpack/protobuf", rivalBytes.size(),
           [=, received = Rival()]() mutable { return received.ParseFromString(rivalBytes); });
}

}  // namespace

// Replaces the global operator for the whole program. The standard array form calls this one, so
// arrays are counted too.
[[gnu::noinline]] void* operator new(size_t size) {
  ++g_allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}

// Has to use free, because the memory comes from malloc above.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }

// Compilers may call this form when they know the size, so it must match the other.
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

// The comparisons must come before RunSpecifiedBenchmarks, which runs only what is registered by
// then. Their conversions happen here, outside any count or timing.
int main(int argumentCount, char** arguments) {
  const net::CSActLoginReq login{100'001, 1, kSomeTime, "official", "0123456789abcdef0123456789abcdef", 0, 1, 1};
  Compare<pb::CSActLoginReq>("LoginRequest", login);
  Compare<pb::CSRoleLoginRes>("RoleSnapshot", RoleSnapshot());
  Compare<pb::CSBagData>("Bag200", Bag(200));
  Compare<pb::CSFriendDataRes>("Friends200", Friends(200));
  benchmark::Initialize(&argumentCount, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
