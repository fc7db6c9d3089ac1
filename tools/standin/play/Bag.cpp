/*
 * Works directly on the list of entries in the player's data, one stack or piece at a time.
 * Whatever can't be done is refused through Require before the bag is touched. Pieces come from
 * NewPiece and enter by Put, while Take gives back a copy of what was removed, which the caller
 * may put elsewhere or hand to Use.
 */
#include "standin/play/Bag.h"

#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/ItemType.h"
#include "standin/Service.h"

namespace StandIn::Bag {

net::CSItemData& Entry(Player& player, int64_t gid) {
  return Require(FindIn(player.Data().BagData.ItemData, &net::CSItemData::ItemGID, gid), "背包里没有这件物品");
}

int64_t FreePlaces(const Player& player) {
  // The limit comes from the record's own description, so the bag holds no more than a message can
  // carry.
  static const int64_t kPlaces = net::CSBagData::kType.FindField("ItemData")->limit;
  return kPlaces - std::ssize(player.Data().BagData.ItemData);
}

// The entry gets a place of its own, even if a stack of the same item is already there.
void Put(Player& player, net::CSItemData entry) {
  Require(FreePlaces(player) > 0, "背包已满");
  player.Data().BagData.ItemData.push_back(std::move(entry));
}

net::CSItemData Take(Player& player, int64_t gid, int64_t count) {
  net::CSItemData& entry = Entry(player, gid);
  Require(count > 0 && count <= entry.StackCnt, "物品数量不足");
  // The copy must come before the erasing, which can end the life of `entry`. Taking 2 of 5 gives
  // a copy with 2 and leaves 3; taking all 5 removes the entry. The copy keeps the stack's id in
  // both cases.
  net::CSItemData taken = entry;
  taken.StackCnt = static_cast<uint32_t>(count);
  entry.StackCnt -= taken.StackCnt;
  EraseIf(player.Data().BagData.ItemData, [](const net::CSItemData& held) { return held.StackCnt == 0; });
  return taken;
}

net::CSItemData NewPiece(Player& player, uint32_t itemId, int level, int quality, int prefix) {
  net::CSItemData piece = {.ItemGID = player.NewGid(),
                           .ItemID = itemId,
                           .StackCnt = 1,
                           .ItemType = static_cast<uint8_t>(net::ItemType::ITEM_EQUIP),
                           .CreateTime = player.Now()};
  piece.Detail.EquipDetail = {.Level = static_cast<uint32_t>(level), .Quality = quality, .Prefix = prefix};
  return piece;
}

RewardList Use(Player& player, const ResDef::GoodsConfig& goods, int64_t count, std::span<const int32_t> choices) {
  const auto function = static_cast<ResDef::GoodsFuncType>(goods.Func.FuncValue);
  const auto& use = Require(OnUse.Find(player.GetServer(), function), Format("{0}不能直接使用", goods.Name));
  const RewardList rewards = use(player, {goods, count, choices});
  // Reached only when the handler has returned, so a use that it refuses by throwing is not
  // counted.
  player.Did({Deed::kUsedGoods, count, goods.ItemID});
  return rewards;
}

}  // namespace StandIn::Bag
