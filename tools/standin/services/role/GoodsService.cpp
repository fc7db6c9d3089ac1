// Using goods from the bag, and what those do that belong to no feature.
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSItemUseReq.h"
#include "GameProto/net/CSItemUseRes.h"
#include "standin/Service.h"
#include "standin/play/Bag.h"

namespace StandIn {
namespace {

using namespace ResDef;

net::CSItemUseRes UseGoods(Player& player, const net::CSItemUseReq& request) {
  // The request names only the GID of a bag entry, so the item id is known once Take has returned
  // it. The checks below therefore come after the taking and count on a refusal undoing it.
  const net::CSItemData taken = Bag::Take(player, request.ItemGID, request.ItemNum);
  const GoodsConfig& goods = Require(Table<GoodsConfig>().Find(taken.ItemID), "这件物品不能使用");
  Require(player.Base().Level >= goods.UseLevel, Format("{0}级才能使用", goods.UseLevel));
  return {.ItemGID = taken.ItemGID,
          .ItemID = taken.ItemID,
          .ItemNum = taken.StackCnt,
          .ItemFuncID = goods.Func.FuncValue,
          .BootyAwardList = Bag::Use(player, goods, taken.StackCnt, request.Param)};
}

RewardList OpenPacks(Player& player, const GoodsUse& use) {
  RewardList found;
  // Each pack is rolled by itself, so ten packs give ten independent results. They are gathered
  // first and granted in one call.
  for (int64_t pack = 0; pack < use.count; ++pack) {
    Rewards::Add(found, Rewards::Roll(use.goods.Func.ArrFuncParam[0], player.Base().Level, player.Luck()));
  }
  return player.Grant(found);
}

// The choice is the item id of one of the box's rewards.
RewardList OpenChooseBoxes(Player& player, const GoodsUse& use) {
  // The rows of the box are those whose BootyID is its first parameter. The first row that matches
  // the first choice wins, and its count is multiplied: a row of 2 with three boxes gives 6.
  for (const BootyConfig* row : Table<BootyConfig>().Where(&BootyConfig::BootyID, use.goods.Func.ArrFuncParam[0])) {
    if (use.choices.empty() || row->ItemID != use.choices.front()) continue;
    return player.Grant(Rewards::Times({{{row->ItemType, row->ItemID, row->ItemCnt, row->ItemParam}}}, use.count));
  }
  // Reached without a choice or with one that the box doesn't hold. Refuse has to leave the
  // function by itself, since no reward list is returned after it.
  Refuse("请选择一件奖励");
}

}  // namespace

void RegisterGoodsService(Server& server) {
  using enum GoodsFuncType;
  Serve<net::CSItemUseReq>(server, UseGoods);
  OnUse(server, GOODS_FUNCTYPE_BOOTY, OpenPacks);
  OnUse(server, GOODS_FUNCTYPE_ITEM_PACKAGE, OpenChooseBoxes);
  // The first parameter names the currency and the second is the amount of one piece: 50 each and
  // three pieces make 150.
  OnUse(server, GOODS_FUNCTYPE_CURRENCY, [](Player& player, const GoodsUse& use) {
    return player.Grant(use.goods.Func.ArrFuncParam[0], use.goods.Func.ArrFuncParam[1] * use.count);
  });

  OnUse(server, GOODS_FUNCTYPE_EXP, [](Player& player, const GoodsUse& use) {
    // The top level is the one without a following row in the table. Refusing here keeps the goods
    // from being spent on experience that leads nowhere.
    Require(Table<PlayerExpConfig>().Find(player.Base().Level + 1), "已达最高等级");
    return player.Grant(CurrencyType::CURRENCY_EXP, use.goods.Func.ArrFuncParam[0] * use.count);
  });
  // Uses the same test as the handler above: at the top level, goods of the EXP type are entered
  // with a demand of 0, since using them would be refused.
  OnDemand(server, [](const Player& player, Demand& demand) {
    if (Table<PlayerExpConfig>().Find(player.Base().Level + 1)) return;
    for (const GoodsConfig& goods : Table<GoodsConfig>()) {
      if (goods.Func.FuncValue == GOODS_FUNCTYPE_EXP) demand.Add(goods.ItemID, 0);
    }
  });
  const std::pair<GoodsFuncType, CurrencyType> plainAmounts[] = {
      {GOODS_FUNCTYPE_GOLD, CurrencyType::CURRENCY_GOLD}, {GOODS_FUNCTYPE_XIUWEI, CurrencyType::CURRENCY_XIUWEI}};
  // These types imply their currency, so the first parameter is already the amount of one piece.
  for (const auto& pair : plainAmounts) {
    OnUse(server, pair.first, [currency = pair.second](Player& player, const GoodsUse& use) {
      return player.Grant(currency, use.goods.Func.ArrFuncParam[0] * use.count);
    });
  }
}

}  // namespace StandIn
