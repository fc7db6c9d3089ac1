// Decomposing equipment and goods, and compounding goods.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "standin/services/equip/Gear.h"

namespace StandIn {
namespace {

using namespace ResDef;

// What comes back of a piece's reforging does not count against the daily limit of QiHun.
net::CSEquipDecomposeRes DecomposePieces(Player& player, const net::CSEquipDecomposeReq& request) {
  Require(!request.EquipList.empty(), "请先选择要分解的装备");
  Price salvage;
  int64_t reforgeReturn = 0;
  for (const uint32_t gid : request.EquipList) {
    net::CSItemData piece = Bag::Take(player, gid);
    const net::CSEquipDetail& detail = piece.Detail.EquipDetail;
    Require(!detail.IsLock, "装备已锁定，请先解锁");
    salvage += Gear::ForgeOf(player, piece).Salvage();
    // The returned share is cut to a whole number for each piece, not once for the sum. At a rate
    // of 0.8, two pieces with 36 spent on each give 28 + 28 = 56.
    reforgeReturn +=
        static_cast<int64_t>(Param(FuncIdDef::EquipReforgeQiHunBackRate) * static_cast<float>(detail.ReforgeUseQiHun));
  }

  const int64_t limit = Require(Table<PlayerExpConfig>().Get(player.Base().Level), Refusal::ServerFault).DailyMaxHunQi;
  uint32_t& gainedToday = player.Data().EquipData.DailyQiHunNum;
  int64_t& qiHun = salvage.money[CurrencyType::CURRENCY_EQUIP_QIHUN];
  // Only the salvage is held to what the day still allows. With a limit of 1000, 900 gained today,
  // 250 of salvage and a reforging return of 40, this line leaves 100, the day's count becomes
  // 1000 and 140 is granted. The floor of zero keeps a count above the limit from making the
  // amount negative. qiHun refers into salvage.money, so the loop below grants the changed amount.
  qiHun = std::min(qiHun, std::max<int64_t>(limit - gainedToday, 0));
  gainedToday += static_cast<uint32_t>(qiHun);
  qiHun += reforgeReturn;

  net::CSEquipDecomposeRes answer{.EquipCnt = request.EquipCnt()};
  std::ranges::copy(request.EquipList, answer.EquipList.begin());
  for (const auto& [currency, amount] : salvage.money) Rewards::Add(answer.BootyList, player.Grant(currency, amount));
  return answer;
}

net::CSItemDecomposeRes DecomposeGoods(Player& player, const net::CSItemDecomposeReq& request) {
  const GoodsConfig* goods = Table<GoodsConfig>().Find(Bag::Take(player, request.ItemGID, request.StackCnt).ItemID);
  // A DecomposeMoneyType of zero marks goods that cannot be decomposed; an item without a row is
  // refused in the same way.
  Require(goods != nullptr && goods->DecomposeMoneyType != 0, "这件物品不能分解");
  return {.BootyList = player.Grant(goods->DecomposeMoneyType, int64_t{goods->DecomposeMoneyCnt} * request.StackCnt)};
}

// A piece of gear is as good as the fragments that it is made of.
RewardList ResultOf(const ItemComposeConfig& recipe, uint32_t count) {
  const GoodsConfig& source = Require(Table<GoodsConfig>().Get(recipe.SrcItemID), Refusal::ServerFault);
  // The first row for the target item with the quality of the source wins. The award then carries
  // the row's BootyID, by which GiveFixedPieces finds the same row again. When no row fits, the
  // target is given as an ordinary item.
  for (const EquipBootyConfig* piece : Table<EquipBootyConfig>().Where(&EquipBootyConfig::EquipID, recipe.DstItemID)) {
    if (piece->EquipQuality != source.Quality) continue;
    return {{{.AwardItemType = static_cast<int32_t>(BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP),
              .AwardItemID = static_cast<int32_t>(piece->BootyID),
              .AwardItemCnt = static_cast<int32_t>(count),
              .AwardItemParam = {static_cast<int32_t>(piece->EquipID)}}}};
  }
  return Rewards::Item(recipe.DstItemID, count);
}

net::CSItemComposeRes CompoundGoods(Player& player, const net::CSItemComposeReq& request) {
  const ItemComposeConfig& recipe = Require(Table<ItemComposeConfig>().Find(request.ItemID), "这件物品不能合成");
  Require(request.ItemCnt > 0, "数量有误");
  // The price grows with the count: at 5 fragments for one item, 3 items cost 15. It is paid
  // before anything is granted.
  player.Pay(Price::Goods(recipe.SrcItemID, recipe.SrcItemCount) * request.ItemCnt);
  return {.SuccCnt = request.ItemCnt, .BootyList = player.Grant(ResultOf(recipe, request.ItemCnt))};
}

}  // namespace

void RegisterFurnaceService(Server& server) {
  Serve<net::CSEquipDecomposeReq>(server, DecomposePieces);
  Serve<net::CSItemDecomposeReq>(server, DecomposeGoods);
  Serve<net::CSItemComposeReq>(server, CompoundGoods);
  // DecomposePieces only ever adds to this count, so without the reset the limit would hold for
  // good and not for a day.
  OnNewDay(server, [](Player& player) { player.Data().EquipData.DailyQiHunNum = 0; });
}

}  // namespace StandIn
