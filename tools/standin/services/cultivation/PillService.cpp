// Pills: cooking them of herbs, eating them up to their limit, and what the eaten ones give.
#include "GameProto/ResDef/RealmRows.h"
#include "GameProto/net/DanYaoMessages.h"
#include "GameProto/rules/MostPills.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Cooking = net::CSNotifyDanYaoComposeData;
using Eaten = net::CSNotifyDanYaoUseData;

// Keeps two lists for each player: the batches on the fire, and how many of each pill he has
// eaten. Cooking pays the herbs and adds to a batch; a finished batch becomes goods in
// CollectPills, which the client's request and the tick both use. Eating goes through EatUpTo, for
// one kind or for all, and raises the eaten count. Attributes and demand are worked out from these
// lists and the tables when asked for.
const DanYaoConfig& PillRow(int64_t itemId) { return Require(Table<DanYaoConfig>().Find(itemId), "没有这种丹药"); }

// More of a pill that is cooking queue up behind it.
void StartCooking(Player& player, const net::CSDanYaoStartComposeReq& request) {
  Require(request.ItemCnt > 0, "至少炼制一颗");
  for (const DanYaoComposeItemEntry& herb : PillRow(request.DanYaoItemID).DanYaoComposeItemList) {
    player.Pay(Price::Goods(herb.ItemID, herb.ItemCnt) * request.ItemCnt);
  }
  auto& batch = FindOrAdd(player.Synced<Cooking>().DanYaoComposeList, &net::CSDanYaoComposeEntry::DanYaoItemID,
                          request.DanYaoItemID);
  // The start time is set for a new batch alone; pills added later lengthen the same batch. Two
  // pills of 60 seconds begun at 1000 are due at 1120, and a third added meanwhile moves that to
  // 1180.
  if (batch.ItemCnt == 0) batch.StartComposeTime = player.Now();
  batch.ItemCnt += request.ItemCnt;
}

bool IsCooked(const Player& player, const net::CSDanYaoComposeEntry& batch) {
  return player.Now() >= batch.StartComposeTime + PillRow(batch.DanYaoItemID).ComposeTime * batch.ItemCnt;
}

RewardList CollectPills(Player& player, uint32_t itemId) {
  auto& batches = player.Synced<Cooking>().DanYaoComposeList;
  // A copy, because the entry is erased before its count is granted.
  const auto batch = Require(FindIn(batches, &net::CSDanYaoComposeEntry::DanYaoItemID, itemId), "炉中没有这种丹药");
  Require(IsCooked(player, batch), "火候未到");
  EraseIf(batches, [itemId](const auto& entry) { return entry.DanYaoItemID == itemId; });
  return player.GrantItem(itemId, batch.ItemCnt);
}

// The client collects only what takes no time, and that at once; a lost line may keep it from doing so.
void DeliverUncollectedPills(Player& player) {
  constexpr uint32_t kSecondsToCollect = 30;
  // A copy as well: CollectPills erases from the list that this loop would otherwise be walking.
  const auto batches = std::as_const(player).Synced<Cooking>().DanYaoComposeList;
  for (const net::CSDanYaoComposeEntry& batch : batches) {
    // A pill with a cooking time is delivered on the first tick that finds it done. One without is
    // left to the client for 30 seconds, so a batch begun at 1000 is delivered from 1030 on.
    const bool isLeftToServer =
        PillRow(batch.DanYaoItemID).ComposeTime != 0 || player.Now() >= batch.StartComposeTime + kSecondsToCollect;
    if (isLeftToServer && IsCooked(player, batch)) CollectPills(player, batch.DanYaoItemID);
  }
}

// How many more he may eat at his level.
int64_t PillsLeft(const Player& player, uint32_t itemId) {
  const auto* eaten = FindIn(player.Synced<Eaten>().DanYaoUseList, &net::CSDanYaoUseEntry::DanYaoItemID, itemId);
  // Signed arithmetic, in case the limit lies below what he has eaten: 10 allowed and 12 eaten
  // gives 0, not a huge unsigned number.
  return std::max<int64_t>(0, int64_t{MostPills(itemId, player.Base().Level)} - (eaten ? eaten->UseCnt : 0));
}

// Answers whether he has eaten any.
bool EatUpTo(Player& player, uint32_t itemId, int64_t wanted) {
  // The least of wish, stock and limit. A wish of zero or less eats nothing and answers false.
  const int64_t count = std::min({wanted, player.CountOf(itemId), PillsLeft(player, itemId)});
  if (count <= 0) return false;
  player.Pay(Price::Goods(itemId, count));
  FindOrAdd(player.Synced<Eaten>().DanYaoUseList, &net::CSDanYaoUseEntry::DanYaoItemID, itemId).UseCnt +=
      static_cast<uint32_t>(count);
  return true;
}

// Pills, and the herbs for those that he doesn't hold yet.
void AddPillDemand(const Player& player, Demand& demand) {
  for (const DanYaoConfig& pill : Table<DanYaoConfig>()) {
    const int64_t left = PillsLeft(player, pill.DanYaoItemID);
    // With 10 left to eat and 4 in the bag, 10 pills are asked for, but herbs for 6.
    const int64_t toCook = std::max<int64_t>(0, left - player.CountOf(pill.DanYaoItemID));
    demand.Add(pill.DanYaoItemID, left);
    for (const DanYaoComposeItemEntry& herb : pill.DanYaoComposeItemList)
      demand.Add(herb.ItemID, toCook * herb.ItemCnt);
  }
}

void EatAllPills(Player& player, const net::CSDanYaoUseAllReq&) {
  bool hasEaten = false;
  // `|=` calls EatUpTo for each kind, where `||` would stop after the first success. INT32_MAX
  // leaves the amount to stock and limit.
  for (const DanYaoConfig& pill : Table<DanYaoConfig>()) hasEaten |= EatUpTo(player, pill.DanYaoItemID, INT32_MAX);
  Require(hasEaten, "没有可服用的丹药");
}

void AddPillAttributes(const Player& player, Attributes& attributes) {
  for (const auto& [itemId, useCnt] : player.Synced<Eaten>().DanYaoUseList) {
    const DanYaoConfig* pill = Table<DanYaoConfig>().Get(itemId);
    if (pill == nullptr) continue;
    std::array<float, 3> extra{};
    // A later matching tier replaces the rates of an earlier one, so the rows must come with
    // rising UseCnt. A rate of 0.2 and 10 pills eaten give 12 times the pill's attribute.
    for (const auto* tier : Table<SameDanYaoAttrAddConfig>().Where(&SameDanYaoAttrAddConfig::DanYaoItemID, itemId)) {
      if (tier->UseCnt <= useCnt) extra = tier->AddRate;
    }
    for (size_t place = 0; place < extra.size(); ++place) {
      attributes.Add(pill->AttrList[place], (1 + extra[place]) * static_cast<float>(useCnt));
    }
  }
}

}  // namespace

void RegisterPillService(Server& server) {
  Sync<Cooking>(server, {.Total = 1});
  Sync<Eaten>(server, {.Total = 1});
  Serve<net::CSDanYaoStartComposeReq>(server, StartCooking);
  Serve<net::CSDanYaoFinishComposeReq>(server, [](Player& player, const auto& request) {
    return net::CSDanYaoFinishComposeRes{.BootyList = CollectPills(player, request.DanYaoItemID)};
  });
  Serve<net::CSDanYaoUseItemReq>(server, [](Player& player, const auto& request) {
    Require(EatUpTo(player, PillRow(request.DanYaoItemID).DanYaoItemID, request.ItemCnt), "这种丹药暂时不能再服");
  });
  Serve<net::CSDanYaoUseAllReq>(server, EatAllPills);
  OnTick(server, DeliverUncollectedPills);
  OnAttributes(server, AddPillAttributes);
  OnDemand(server, AddPillDemand);
}

}  // namespace StandIn
