/*
 * Compares what a role has with what its client was told, and sends the difference. The role
 * itself holds the told state: a copy of its data, the ids of the bag entries ever sent, and the
 * bytes of each synced message. Services register views by command with SyncView, and a Courier
 * asks them and sends only results that have changed. Long bags are split over several messages.
 * RepeatAll sends the data and forgets the told messages, so that the views speak again.
 */
#include "standin/play/Courier.h"

#include "GameProto/codec/FieldValues.h"
#include "GameProto/net/CSNotifyRoleDataDirty.h"
#include "GameProto/net/CSNotifySvrTime.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "standin/Login.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

struct SyncedEntry {
  uint16_t cmd;
  MessageView view;
  Pushed order;
};

std::vector<SyncedEntry>& SyncedEntries(Server& server) { return server.State<std::vector<SyncedEntry>>(); }

// Where each role was found last: with many players online a search for every change would take most of the time.
struct KnownSessions {
  // Weak, so that remembering a session doesn't keep it alive after the server has let it go.
  std::map<const Role*, std::weak_ptr<GameSession>> all;
};

// Each block of the role data has a flag byte that says whether it is present; controlOffset leads
// to it from the start of the record.
uint8_t& FlagOf(net::CSRoleData& data, const RecordField& block) {
  return *static_cast<uint8_t*>(Advance(&data, block.controlOffset));
}

Bytes PackedBlock(const net::CSRoleData& data, const RecordField& block) {
  return Packed(*block.record, Advance(&data, block.offset));
}

// A packet of 64 KB holds as many, with all their stones, words and stars, beside the other blocks.
constexpr size_t kThingsInMessage = 250;

// An entry that is gone travels with the count 0.
net::CSBagData BagChanges(const net::CSBagData& before, const net::CSBagData& now) {
  // Starts with all former entries and loses those still there, so the rest are gone. From 1, 2, 3
  // to 1, a changed 3 and a new 4, the changes are 3, 4 and then 2 with the count 0.
  std::map<uint32_t, const net::CSItemData*> gone;
  for (const net::CSItemData& entry : before.ItemData) gone[entry.ItemGID] = &entry;

  net::CSBagData changes;
  for (const net::CSItemData& entry : now.ItemData) {
    const auto known = gone.extract(entry.ItemGID);
    if (!known || Packed(*known.mapped()) != Packed(entry)) changes.ItemData.push_back(entry);
  }
  for (const auto& [gid, entry] : gone) changes.ItemData.push_back(*entry).StackCnt = 0;
  return changes;
}

}  // namespace

Bytes Packed(const RecordType& type, const void* record) {
  constexpr size_t kLongestRecord = 1 << 20;
  // One buffer serves all calls and is cleared at each, so the bytes are copied out before
  // returning. Calls must not overlap.
  static PbWriteBuf buffer(kLongestRecord);
  buffer.clearUsedData();
  if (const PbResult result = type.operations->pack(record, buffer); result != PbError::PB_NO_ERROR) {
    throw GameError(Format("{0} can't be packed: {1}", type.name, PbError::getErrorString(result)));
  }
  return {buffer.getUsedBytes().begin(), buffer.getUsedBytes().end()};
}

void FlagFilledBlocks(net::CSRoleData& data) {
  static const net::CSRoleData kEmpty;
  for (const RecordField& block : net::CSRoleData::kType.fields) {
    // A flag that a service has set itself stays, even for a block that equals an empty one.
    if (!FlagOf(data, block)) FlagOf(data, block) = PackedBlock(data, block) != PackedBlock(kEmpty, block);
  }
}

net::CSRoleData FirstPartOf(net::CSRoleData data) {
  auto& things = data.BagData.ItemData;
  things.resize(std::min(things.size(), kThingsInMessage));
  return data;
}

void SyncView(Server& server, uint16_t cmd, MessageView view, Pushed order) {
  // A second view for the same command replaces the first.
  FindOrAdd(SyncedEntries(server), &SyncedEntry::cmd, cmd) = {cmd, std::move(view), order};
}

bool IsSynced(Server& server, uint16_t cmd) { return FindIn(SyncedEntries(server), &SyncedEntry::cmd, cmd) != nullptr; }

std::optional<net::CSPkg> SyncedMessage(const Player& player, uint16_t cmd) {
  const SyncedEntry* entry = FindIn(SyncedEntries(player.GetServer()), &SyncedEntry::cmd, cmd);
  return entry != nullptr ? entry->view(player) : std::nullopt;
}

// The pointer doesn't own the session, so use it at once and don't store it for later.
GameSession* SessionOf(Server& server, const Role& role) {
  const auto isHis = [&role](const std::shared_ptr<GameSession>& session) {
    return session && session->IsOpen() && session->State<Login>().role == &role;
  };
  std::weak_ptr<GameSession>& known = server.State<KnownSessions>().all[&role];
  // A remembered session is checked again, since it may have closed or its login may belong to
  // another role by now.
  if (const std::shared_ptr<GameSession> session = known.lock(); isHis(session)) return session.get();
  known.reset();
  for (const std::shared_ptr<GameSession>& session : server.Game().Sessions()) {
    if (isHis(session)) known = session;
  }
  return known.lock().get();
}

Courier::Courier(Server& server, Role& role) : m_server(server), m_role(role), m_session(SessionOf(server, role)) {}

// Despite its name, the zone's field holds seconds east of Greenwich.
void Courier::TellTime() {
  Tell(net::CSPkg(net::CSNotifySvrTime{.SvrTime = m_server.Now(), .tz_minuteswest = kZoneOffsetSeconds}));
}

void Courier::TellRoleData() {
  // Without a session the told state stays as it was, so the differences wait for the next
  // connection.
  if (m_session == nullptr || Packed(m_role.data) == Packed(m_role.toldData)) return;
  net::CSRoleData change = m_role.data;
  for (const RecordField& block : net::CSRoleData::kType.fields) {
    // Overwrites the flags copied from the role: here they mean that a block has changed, not that
    // it is filled.
    FlagOf(change, block) = PackedBlock(m_role.data, block) != PackedBlock(m_role.toldData, block);
  }
  change.BagData = BagChanges(m_role.toldData.BagData, m_role.data.BagData);
  // Ids stay in toldThings even when the entry is gone, so that TellWhatIsGone can name it again
  // later.
  for (const net::CSItemData& entry : change.BagData.ItemData) m_role.toldThings.insert(entry.ItemGID);
  m_role.toldData = m_role.data;
  TellInParts(std::move(change));
}

// 600 things travel as 250, 250 and 100, and only the first message carries the other blocks. The
// loop runs at least once, or a change without things would not be sent.
void Courier::TellInParts(net::CSRoleData data) {
  const List<net::CSItemData> things = std::exchange(data.BagData.ItemData, {});
  std::span<const net::CSItemData> rest = things;
  do {
    const auto part = rest.first(std::min(rest.size(), kThingsInMessage));
    rest = rest.subspan(part.size());
    data.BagData.ItemData.assign(part);
    Tell(net::CSPkg(net::CSNotifyRoleDataDirty{std::move(data)}));
    // The record was moved into the message, so it is built anew, with nothing but the bag
    // flagged.
    data = {.HaveBagData = 1};
  } while (!rest.empty());
}

// TellRoleData comes first and brings toldData up to date; after it everything is sent regardless
// of differences. The told messages must be cleared before TellSynced, which would otherwise skip
// those that are unchanged.
void Courier::RepeatAll() {
  TellTime();
  TellRoleData();
  TellInParts(m_role.data);
  TellWhatIsGone();
  m_role.toldMessages.clear();
  TellSynced({Pushed::BeforeLoginAnswerToo, Pushed::BeforeAnswer, Pushed::AfterAnswer});
}

void Courier::TellWhatIsGone() {
  // All ids ever told, less those in the bag now, are what the client may still wrongly hold.
  std::set<uint32_t> gone = m_role.toldThings;
  for (const net::CSItemData& entry : m_role.data.BagData.ItemData) {
    gone.erase(entry.ItemGID);
    m_role.toldThings.insert(entry.ItemGID);
  }
  while (!gone.empty()) {
    net::CSRoleData change = {.HaveBagData = 1};
    while (!gone.empty() && change.BagData.ItemData.size() < kThingsInMessage) {
      // Extracting takes the id out of the set, which is what brings both loops to their end.
      change.BagData.ItemData.push_back({.ItemGID = gone.extract(gone.begin()).value()});
    }
    Tell(net::CSPkg(net::CSNotifyRoleDataDirty{std::move(change)}));
  }
}

void Courier::TellSynced(std::initializer_list<Pushed> orders) {
  if (m_session == nullptr) return;
  const Player player(m_server, m_role);
  for (const SyncedEntry& entry : SyncedEntries(m_server)) {
    if (std::ranges::count(orders, entry.order) == 0) continue;
    // Each view has a guard of its own, and the return inside leaves only this one entry.
    m_server.Guard([&] {
      const std::optional<net::CSPkg> package = entry.view(player);
      // A view without a message counts as empty bytes. Nothing is sent then, but the told bytes
      // are emptied, so the same message goes out again when the view next gives it.
      Bytes bytes = package ? Packed(*package->Body.Content().Type(), package->Body.Content().Data()) : Bytes();
      Bytes& told = m_role.toldMessages[entry.cmd];
      if (told == bytes) return;
      told = std::move(bytes);
      if (package) Tell(*package);
    });
  }
}

void Courier::Tell(std::span<const net::CSPkg> packages) {
  for (const net::CSPkg& package : packages) Tell(package);
}

void Courier::Tell(const net::CSPkg& package) {
  if (m_session != nullptr) m_server.Guard([&] { m_session->Send(package, 0); });
}

}  // namespace StandIn
