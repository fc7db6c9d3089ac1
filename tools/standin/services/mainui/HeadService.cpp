// Heads, head frames, chat frames and photos. What is in use stands in the base data; the head info is worked out.
#include "GameProto/ResDef/ChatFrameConfig.h"
#include "GameProto/ResDef/DefaultLook.h"
#include "GameProto/ResDef/HeadActiveType.h"
#include "GameProto/ResDef/HeadConfig.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "GameProto/net/HeadMessages.h"
#include "standin/Service.h"
#include "standin/services/mainui/Pictures.h"

namespace StandIn {
namespace {

using namespace net;
using ResDef::ChatFrameConfig;
using ResDef::HeadActiveType;
using ResDef::HeadConfig;
using ResDef::HeadFrameConfig;

constexpr size_t kMostPhotos = 5;
// Approval is a matter of time alone: a photo uploaded at 1000 can be worn from 1010 on.
constexpr uint32_t kPhotoReviewSeconds = 10;

struct KeptPhoto {
  uint64_t gid = 0;
  std::string url;
  uint32_t uploadTime = 0;
  STORED(KeptPhoto, gid, url, uploadTime)
};

// A look without an entry in `unlockTimes` is locked, unless its row makes it a default one.
struct HeadCollection {
  // By the ids of all three tables, which differ.
  std::map<int, uint32_t> unlockTimes;
  std::vector<KeptPhoto> photos;
  // 0 while a head from the table is worn.
  uint64_t photoInUse = 0;
  STORED(HeadCollection, unlockTimes, photos, photoInUse)
};

// These overloads give the three tables one way to name their id, so the functions below can be
// written once for all of them.
int LookIdOf(const HeadConfig& row) { return row.HeadID; }
int LookIdOf(const HeadFrameConfig& row) { return row.HeadFrameID; }
int LookIdOf(const ChatFrameConfig& row) { return row.ChatFrameID; }

// 0 stands for never unlocked. A look that has run out keeps its old time, so this alone does not
// tell whether it is owned.
uint32_t UnlockTimeOf(const Player& player, const auto& row) {
  const auto& times = player.Kept<HeadCollection>().unlockTimes;
  const auto found = times.find(LookIdOf(row));
  return found == times.end() ? 0 : found->second;
}

// Default looks need no entry. A `ValidTime` below 1 never runs out; otherwise it counts seconds
// from the unlocking. Unlocked at 1000 with a `ValidTime` of 600, a look is owned at 1599 and gone
// at 1600.
bool OwnsLook(const Player& player, const auto& row) {
  if (row.ActiveType == HeadActiveType::HEAD_ACTIVE_TYPE_DEFAULT) return true;
  // Widened to 64 bits so that adding the term cannot wrap around.
  const int64_t since = UnlockTimeOf(player, row);
  return since != 0 && (row.ValidTime < 1 || player.Now() < since + row.ValidTime);
}

template <class Row>
void AddLookDemand(const Player& player, Demand& demand) {
  for (const Row& row : Table<Row>()) {
    if (row.ActiveType != HeadActiveType::HEAD_ACTIVE_TYPE_ITEM) continue;
    const auto& [itemId, count] = row.ActiveCondition.ArrConditionParam;
    // An owned look still names its item, with a count of 0, instead of being left out. One that
    // has run out asks for the full count again.
    demand.Add(itemId, OwnsLook(player, row) ? 0 : count);
  }
}

// A row with `Sex` 0 fits every body.
bool FitsBodyOf(const Player& player, const HeadConfig& row) {
  return row.Sex == 0 || row.Sex == player.Base().BodyType;
}

bool IsPhotoApproved(const Player& player, const KeptPhoto& photo) {
  return player.Now() >= photo.uploadTime + kPhotoReviewSeconds;
}

CSGetHeadInfoRes HeadInfoOf(const Player& player) {
  const CSRoleBaseData& base = player.Base();
  const HeadCollection& kept = player.Kept<HeadCollection>();
  CSGetHeadInfoRes info = {.CurrPhotoGID = kept.photoInUse,
                           .HeadID = static_cast<uint32_t>(base.Head),
                           .Sex = base.HeadSex,
                           .HeadFrameID = static_cast<uint32_t>(base.HeadFrame),
                           .ChatFrameID = static_cast<uint32_t>(base.ChatFrame)};
  for (const KeptPhoto& photo : kept.photos) {
    info.PhotoList.push_back({photo.url, photo.gid, IsPhotoApproved(player, photo)});
  }
  for (const HeadConfig& row : Table<HeadConfig>()) {
    // Heads for the other body are left out altogether, not shown as locked. The frames below have
    // no such test.
    if (!FitsBodyOf(player, row)) continue;
    info.HeadList.push_back(
        {static_cast<uint32_t>(row.HeadID), row.Sex, OwnsLook(player, row), UnlockTimeOf(player, row)});
  }
  for (const HeadFrameConfig& row : Table<HeadFrameConfig>()) {
    info.HeadFrameList.push_back(
        {static_cast<uint32_t>(row.HeadFrameID), OwnsLook(player, row), UnlockTimeOf(player, row)});
  }
  for (const ChatFrameConfig& row : Table<ChatFrameConfig>()) {
    info.ChatFrameList.push_back(
        {static_cast<uint32_t>(row.ChatFrameID), OwnsLook(player, row), UnlockTimeOf(player, row)});
  }
  return info;
}

// Takes the bare result of a table search, so a row that was not found is refused here and callers
// need not test for it.
void UnlockLook(Player& player, const auto* found) {
  const auto& row = Require(found, "没有这个形象");
  // A look that has run out is not owned, so it can be unlocked again; the new time then replaces
  // the old one and the term starts over.
  Require(!OwnsLook(player, row), "已经解锁过了");
  const auto& condition = row.ActiveCondition.ArrConditionParam;
  const bool isBought = row.ActiveType == HeadActiveType::HEAD_ACTIVE_TYPE_MONEY;
  // The two parameters are a currency and an amount for looks sold for money, and an item and a
  // count for every other kind. Payment comes before the unlocking is written down.
  player.Pay(isBought ? Price::Money(condition[0], condition[1]) : Price::Goods(condition[0], condition[1]));
  player.Kept<HeadCollection>().unlockTimes[LookIdOf(row)] = player.Now();
}

// Hands back the id so that callers can assign it directly; a refusal comes before the assignment,
// and the old look stays.
int RequireOwnedLook(const Player& player, const auto* row) {
  Require(row != nullptr && OwnsLook(player, *row), "尚未解锁");
  return LookIdOf(*row);
}

// Heads are keyed by id and sex together. A row that does not fit the role's body is treated as
// missing, so it can be neither worn nor unlocked.
const HeadConfig* FindFittingHead(const Player& player, uint64_t id, uint8_t sex) {
  const HeadConfig* row = Table<HeadConfig>().Find(id, sex);
  return row != nullptr && FitsBodyOf(player, *row) ? row : nullptr;
}

// Head, sex, address and photo id change together. Without a photo the last two are cleared, so a
// head and a photo are never in use at once.
void WearHead(Player& player, int headId, int sex, const KeptPhoto& photo = {}) {
  player.Base().Head = headId;
  player.Base().HeadSex = static_cast<uint8_t>(sex);
  player.Base().HeadURL = photo.url;
  player.Kept<HeadCollection>().photoInUse = photo.gid;
}

// Others may have him in sight.
void TellOfLook(Player& player) { player.Did({"changedLook"}); }

void SetHead(Player& player, const CSSetHeadReq& request) {
  // No photo id means that a head from the table was chosen.
  if (request.GID == 0) {
    WearHead(player, RequireOwnedLook(player, FindFittingHead(player, request.HeadID, request.Sex)), request.Sex);
    return TellOfLook(player);
  }
  const KeptPhoto photo =
      Require(FindIn(player.Kept<HeadCollection>().photos, &KeptPhoto::gid, request.GID), "没有这张照片");
  Require(IsPhotoApproved(player, photo), "照片尚未通过审核");
  WearHead(player, 0, 0, photo);
  TellOfLook(player);
}

// What has run out, was deleted or was never chosen gives way to what everybody has.
void WearOnlyOwnedLooks(Player& player) {
  // Checks read through the const view, and the player is written to only where a look must
  // change; this runs on every tick.
  const Player& role = player;
  const auto owns = [&role](const auto* row) { return row != nullptr && OwnsLook(role, *row); };
  const bool wearsPhoto = role.Kept<HeadCollection>().photoInUse != 0;
  // With a photo in use the head id is 0 and would be found missing, so the head is left alone
  // then. The frames are checked either way.
  if (!wearsPhoto && !owns(FindFittingHead(role, role.Base().Head, role.Base().HeadSex))) {
    WearHead(player, ResDef::DefaultLook::kHeadID, role.Base().BodyType);
  }
  if (!owns(Table<HeadFrameConfig>().Find(role.Base().HeadFrame)))
    player.Base().HeadFrame = ResDef::DefaultLook::kHeadFrameID;
  if (!owns(Table<ChatFrameConfig>().Find(role.Base().ChatFrame)))
    player.Base().ChatFrame = ResDef::DefaultLook::kChatFrameID;
}

void AddPhoto(Player& player, const CSUploadPhotoReq& request) {
  // The picture must have been uploaded to the picture server first; this request only brings its
  // address.
  Require(HasPicture(player.GetServer(), request.URL), "照片不存在，请重新上传");
  const uint32_t gid = player.NewGid();
  std::vector<KeptPhoto>& photos = player.Kept<HeadCollection>().photos;
  Require(photos.size() < kMostPhotos, "照片已满五张，请先删除一张");
  photos.push_back({gid, request.URL, player.Now()});
}

void DeletePhoto(Player& player, const CSDeletePhotoReq& request) {
  HeadCollection& kept = player.Kept<HeadCollection>();
  // The number of erased photos tells whether the id was the player's own; 0 is refused.
  Require(std::erase_if(kept.photos, [&](const KeptPhoto& photo) { return photo.gid == request.GID; }) > 0,
          "没有这张照片");
  if (kept.photoInUse != request.GID) return;
  // The head must be put back here, because WearOnlyOwnedLooks skips the head as long as a photo
  // id is in use.
  WearHead(player, ResDef::DefaultLook::kHeadID, player.Base().BodyType);
  TellOfLook(player);
}

// Every owned head that fits the body counts, worn or not. One that runs out no longer adds
// anything the next time this is worked out.
void AddHeadBonuses(const Player& player, Attributes& attributes) {
  for (const HeadConfig& row : Table<HeadConfig>()) {
    if (FitsBodyOf(player, row) && OwnsLook(player, row)) attributes.Add(row.ImpactData);
  }
}

// The stronger the role, the later its frames stand in their tables.
template <class Row>
int FrameOfLevel(Player& player) {
  constexpr size_t kLevelsPerFrame = 11;
  const std::span<const Row> frames = Table<Row>().All();
  // Must come first, since `size() - 1` would wrap around on an empty table.
  if (frames.empty()) return 0;
  // One frame further for every 11 levels, held at the last one. With 6 frames, level 25 gives
  // index 2, and level 110 gives 10, which is cut to 5.
  const int id = LookIdOf(frames[std::min(player.Base().Level / kLevelsPerFrame, frames.size() - 1)]);
  // Written down as unlocked, or OwnsLook would deny a frame that is not a default one and the
  // role would lose it at the next check.
  player.Kept<HeadCollection>().unlockTimes[id] = player.Now();
  return id;
}

}  // namespace

void RegisterHeadService(Server& server) {
  // One check at three moments: a new role gets the defaults, and at login and on ticks whatever
  // has run out is taken off.
  OnNewRole(server, WearOnlyOwnedLooks);
  BeforeLogin(server, WearOnlyOwnedLooks);
  OnTick(server, WearOnlyOwnedLooks);
  OnComputerRole(server, [](Player& player) {
    player.Base().HeadFrame = FrameOfLevel<HeadFrameConfig>(player);
    player.Base().ChatFrame = FrameOfLevel<ChatFrameConfig>(player);
  });
  OnAttributes(server, AddHeadBonuses);
  OnDemand(server, AddLookDemand<HeadConfig>);
  OnDemand(server, AddLookDemand<HeadFrameConfig>);
  OnDemand(server, AddLookDemand<ChatFrameConfig>);

  Sync<CSGetHeadInfoRes>(server, HeadInfoOf);
  ServeSynced<CSGetHeadInfoReq>(server);
  Serve<CSSetHeadReq>(server, SetHead);
  Serve<CSSetHeadFrameReq>(server, [](Player& player, const auto& request) {
    player.Base().HeadFrame = RequireOwnedLook(player, Table<HeadFrameConfig>().Find(request.HeadFrameID));
    TellOfLook(player);
  });
  Serve<CSSetChatFrameReq>(server, [](Player& player, const auto& request) {
    player.Base().ChatFrame = RequireOwnedLook(player, Table<ChatFrameConfig>().Find(request.ChatFrameID));
  });
  Serve<CSUnlockHeadReq>(server, [](Player& player, const auto& request) {
    UnlockLook(player, FindFittingHead(player, request.HeadID, request.Sex));
  });
  Serve<CSUnlockHeadFrameReq>(server, [](Player& player, const auto& request) {
    UnlockLook(player, Table<HeadFrameConfig>().Find(request.HeadFrameID));
  });
  Serve<CSUnlockChatFrameReq>(server, [](Player& player, const auto& request) {
    UnlockLook(player, Table<ChatFrameConfig>().Find(request.ChatFrameID));
  });
  Serve<CSUploadPhotoReq>(server, AddPhoto);
  Serve<CSDeletePhotoReq>(server, DeletePhoto);
}

}  // namespace StandIn
