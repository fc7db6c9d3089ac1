/*
 * Turns the server's pack configs and purchase records into one list of OwnPack, for packs sold
 * either way. A config rebuilds the whole list through PacksOf, with counts at zero and choices
 * empty except in fixed slots. A data answer then lays its counts and choices over the packs
 * already in the list. The config therefore has to come first, because records of a pack that is
 * not in the list are dropped.
 */
#include "GameLogic/welfare/ownpacks/OwnPackData.h"

#include "GameLogic/net/Ask.h"
#include "GameProto/net/CustomBagMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

constexpr int kFixedSlot = 0;

std::vector<OwnPack> PacksOf(const auto& entries, auto priceOf) {
  std::vector<OwnPack> packs;
  for (const auto& entry : entries) {
    // The first entry of an id wins and repeats are skipped, here and for the slots below, so a
    // lookup by id has one answer.
    if (std::ranges::find(packs, entry.BagID, &OwnPack::id) != packs.end()) continue;
    OwnPack& pack = packs.emplace_back();
    pack.id = entry.BagID;
    pack.name = entry.GoodName;
    pack.price = priceOf(entry);
    pack.limit = entry.LimitBuyCnt;
    for (const auto& box : entry.ItemBoxList) {
      if (std::ranges::find(pack.slots, box.ItemBoxID, &PickSlot::id) != pack.slots.end()) continue;
      PickSlot slot = {.id = box.ItemBoxID, .pool = PoolOf(box.BootyData), .isFixed = box.ItemBoxType == kFixedSlot};
      // A fixed slot comes filled with the last prize of its pool, so IsComplete does not wait for
      // the player there. With an empty pool it stays at 0, which counts as unfilled.
      if (slot.isFixed && !slot.pool.empty()) slot.chosenId = slot.pool.back().id;
      pack.slots.push_back(std::move(slot));
    }
  }
  return packs;
}

}  // namespace

bool OwnPack::IsComplete() const {
  // A pack without slots counts as complete, since all_of is true for an empty range.
  return std::ranges::all_of(slots, [](const PickSlot& slot) { return slot.chosenId != 0; });
}

void OwnPackData::Update(const net::CSNotifyCustomBagConfig& config) {
  m_packs = PacksOf(config.BagData, [](const auto& entry) { return Cost{.amount = entry.Price}; });
}

void OwnPackData::Update(const net::CSNotifyDiamondDiyConfig& config) {
  m_packs = PacksOf(config.BagData, [](const auto& entry) {
    return Cost{.currency = entry.CurrencyType, .amount = entry.CurrencyCnt};
  });
}

// Nobody waits for this answer, so a refusal is told here. The diamond packs' request tells of its own.
void OwnPackData::Update(const net::CSCustomBagDataRes& data) {
  if (Accepted(data.Result)) KeepPurchases(data.BuyBagData);
}

void OwnPackData::Update(const net::CSDiamondDiyDataRes& data) {
  if (data.Result.Ret == 0) KeepPurchases(data.BuyBagData);
}

void OwnPackData::KeepPurchases(const auto& entries) {
  for (const auto& entry : entries) {
    auto* pack = FindIn(m_packs, &OwnPack::id, entry.BagID);
    if (pack == nullptr) continue;
    // The count is the number of purchase records, so three records in BuyData make bought 3.
    pack->bought = static_cast<int>(entry.BuyData.size());
    for (const auto& choice : entry.OptBoxData) {
      if (PickSlot* slot = FindSlot(pack->id, choice.ItemBoxID)) slot->chosenId = choice.ItemID;
    }
  }
}

const OwnPack* OwnPackData::Find(uint32_t packId) const { return FindIn(m_packs, &OwnPack::id, packId); }

// The pointer leads into m_packs and is dead after the next config, so look the slot up again
// rather than keep it.
PickSlot* OwnPackData::FindSlot(uint32_t packId, uint32_t slotId) {
  OwnPack* pack = FindIn(m_packs, &OwnPack::id, packId);
  if (pack == nullptr) return nullptr;
  return FindIn(pack->slots, &PickSlot::id, slotId);
}

bool OwnPackData::IsNeedRed() const {
  // A free pack with limit 0 raises no dot, because 0 bought already reaches the limit.
  return !m_isSeen ||
         std::ranges::any_of(m_packs, [](const OwnPack& pack) { return pack.IsFree() && !pack.IsSoldOut(); });
}

}  // namespace TzGame
