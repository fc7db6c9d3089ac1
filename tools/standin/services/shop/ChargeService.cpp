// Recharge: the goods list, the order service and, in place of a payment provider, an address that pays an order.
//   /order?uin=10001&roleid=ID&goodid=12001     answers {"ret": 0, "OrderID": "...", "goodid": 12001}
//   /pay?order=ORDER                            credits it, once
// What is refused answers another "ret", and the "reason" in words.
#include <ranges>

#include "Engine/Io/Digest.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "standin/BuildSettings.h"
#include "standin/Login.h"
#include "standin/Players.h"
#include "standin/Service.h"
#include "standin/play/Courier.h"
#include "standin/rules/Purchases.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/shop/AreaPrice.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/SinglePrices.h"

namespace StandIn {
namespace {

using net::PaidGoodsType;

const DataFile<std::vector<PaidGoods>> kPaidGoods("*/paidGoods");

// 12 random bytes become an id of 24 hex digits.
constexpr size_t kOrderIdBytes = 12;
constexpr size_t kMostRewardsShown = 64;  // that a message holds
// Checking, recording and listing purchases must all use this key, or the limits would be tested
// against another count.
constexpr const char* kChargeKey = "charge";

// The numbers go out as "ret" in the HTTP answers, so they must not change.
enum OrderResult { kOrderDone = 0, kOrderUnknown = 1, kOrderRefused = 2 };

// An order with only its defaults stands for an unknown id in PayOrder.
struct Order {
  uint64_t roleId = 0;
  uint32_t goodsId = 0;
  uint32_t time = 0;
  STORED(Order, roleId, goodsId, time)
};

// Kept in the data shared by all roles, because a payment names only the order and the role is
// found through it.
struct UnpaidOrders {
  std::map<std::string, Order> byId;
  STORED(UnpaidOrders, byId)
};

// Paid while the role had no connection, or one that may have died unnoticed: he may have been on a page in front of
// the game, or his app killed.
struct UntoldPayments {
  // The lists may differ in length: each credit adds a receipt, but a reward entry only when there
  // is something to show. Hence the two separate counts in PaymentsTold.
  std::vector<net::CSNotifyChargeSucc> receipts;
  std::vector<net::CSNotifyChargeBooty> rewards;
  STORED(UntoldPayments, receipts, rewards)
};

// How much of that a connection was told, and when.
struct PaymentsTold {
  uint32_t time = 0;
  size_t receipts = 0;
  size_t rewards = 0;
};

Offer LimitsOf(const PaidGoods& goods) {
  return {.id = goods.GoodsID, .limit = goods.HisLimitNum, .dailyLimit = goods.DailyLimitNum};
}

// Asked when an order is made and again when it is paid, since a limit or a feature's condition
// may have changed in between. It only reads the player, so the client's check can call it too.
const PaidGoods& RequireBuyable(const Player& player, int64_t goodsId) {
  const PaidGoods& goods = Require(FindPaidGoods(goodsId), "没有这件商品");
  Require(goods.ChapterLimit <= UnlockedChapterId(player), "通关更多章节后才能购买");
  player.Kept<Purchases>(kChargeKey).RequireLeft(player, LimitsOf(goods));
  OnOrder.Run(player.GetServer(), player, goods);
  return goods;
}

net::CSChargeDataRes ChargeRecords(const Player& player) {
  const Purchases& purchases = player.Kept<Purchases>(kChargeKey);
  // The total is the sum of the prices that Credit reports as deeds; goods taken for free
  // therefore add nothing to it.
  net::CSChargeDataRes records = {.Rmb = static_cast<int32_t>(player.Done(Deed::kRecharged))};
  for (const PaidGoods& goods : *kPaidGoods) {
    const PurchaseCount count = purchases.CountOf(player, goods.GoodsID);
    if (count.total == 0) continue;
    records.ChargeData.push_back({static_cast<int32_t>(goods.GoodsID), goods.GoodType, count.total, count.today,
                                  static_cast<int32_t>(count.lastTime)});
  }
  return records;
}

struct Delivery {
  RewardList shown;
  RewardList told;
  int32_t diamonds = 0;
  int32_t bonusDiamonds = 0;
};

Delivery Deliver(Player& player, const PaidGoods& goods, uint32_t orderTime) {
  Purchases& purchases = player.Kept<Purchases>(kChargeKey);
  const bool isPack = goods.GoodType == PaidGoodsType::DiamondPack;
  Delivery delivery;
  delivery.diamonds = isPack ? goods.Param1 : 0;
  // Must be read before Record, which raises the total. A pack with Param1 60 and Param2 30 gives
  // 90 diamonds the first time and 60 afterwards.
  delivery.bonusDiamonds = isPack && purchases.CountOf(player, goods.GoodsID).total == 0 ? goods.Param2 : 0;
  purchases.Record(player, LimitsOf(goods));

  Payment payment = {goods, orderTime,
                     player.Grant(ResDef::CurrencyType::CURRENCY_DIAMOND, delivery.diamonds + delivery.bonusDiamonds)};
  Rewards::Add(payment.shown, player.Grant(goods.BootyList));
  // The hooks may grant more and add it to shown or told, so both lists are copied out only after
  // this.
  OnPaid.Run(player.GetServer(), player, payment);
  delivery.shown = payment.shown;
  delivery.told = payment.told;
  return delivery;
}

void TellPayments(Player& player) {
  GameSession* connection = SessionOf(player.GetServer(), player.GetRole());
  // Without a connection the payments stay stored, and the login or the reconnect calls this
  // again.
  if (connection == nullptr) return;
  const UntoldPayments& payments = std::as_const(player).Kept<UntoldPayments>();
  PaymentsTold& told = connection->State<PaymentsTold>();
  // Each credit adds a receipt, so an equal count means that this connection has heard of
  // everything.
  if (told.receipts == payments.receipts.size()) return;
  for (const net::CSNotifyChargeSucc& receipt : payments.receipts | std::views::drop(told.receipts)) {
    player.PushAfter(receipt);
  }
  // In one message: the client's reward window shows only the latest.
  net::CSNotifyChargeBooty shown;
  for (const net::CSNotifyChargeBooty& rewards : payments.rewards | std::views::drop(told.rewards)) {
    Rewards::Add(shown.BootyList, rewards.BootyList);
  }
  auto& awards = shown.BootyList.AwardItem;
  // Cut before sending, since a longer list would not fit into the message.
  awards.resize(std::min(awards.size(), kMostRewardsShown));
  if (!awards.empty()) player.PushAfter(shown);
  told = {player.Now(), payments.receipts.size(), payments.rewards.size()};
}

// For the next connection, should this one have missed the feature's message.
void KeepTold(Player& player, const RewardList& rewards) {
  if (rewards.AwardItem.empty()) return;
  TellPayments(player);  // so that nothing else waits before it
  auto& payments = player.Kept<UntoldPayments>();
  payments.rewards.push_back({.BootyList = rewards});
  GameSession* connection = SessionOf(player.GetServer(), player.GetRole());
  // This connection gets the rewards by the feature's own message, so they are marked as told. The
  // mark covers the whole list, which is why TellPayments had to send the earlier entries first. A
  // later connection starts at 0 and does get them.
  if (connection != nullptr) connection->State<PaymentsTold>().rewards = payments.rewards.size();
}

// A payment counts as told once its buyer is heard some time afterwards.
void ForgetToldPayments(Player& player) {
  constexpr uint32_t kSecondsOnTheWay = 1;
  if (std::as_const(player).Kept<UntoldPayments>().receipts.empty()) return;
  GameSession* connection = SessionOf(player.GetServer(), player.GetRole());
  if (connection == nullptr) return;
  PaymentsTold& told = connection->State<PaymentsTold>();
  // Something the client sent before the news reached it proves nothing. If told at 100, a sign of
  // life at 101 is not enough, but one at 102 clears the list.
  if (told.receipts == 0 || connection->HeardTime() <= told.time + kSecondsOnTheWay) return;
  player.Kept<UntoldPayments>() = {};
  // Both must be emptied together. With the old count of 1 left standing, the next single receipt
  // would look as if it had been told already.
  told = {};
}

void Credit(Player& player, int64_t goodsId, const std::string& orderId, uint32_t orderTime) {
  const PaidGoods& goods = RequireBuyable(player, goodsId);
  const Delivery delivery = Deliver(player, goods, orderTime);
  // The same payment is told in two units: a price of 30 yuan counts as 30 here and as 300
  // diamonds in the next line.
  player.Did({Deed::kRecharged, goods.Price, goods.GoodsID});
  player.Did({"credited", goods.Price * kDiamondsPerYuan, goods.GoodsID});

  // Has to come before the new receipt is stored, because it sends whatever is waiting. The
  // receipt and the rewards to be shown then go out together at the end.
  KeepTold(player, delivery.told);
  auto& untold = player.Kept<UntoldPayments>();
  untold.receipts.push_back({.GoodID = goods.GoodsID,
                             .OrderID = orderId,
                             .AddDiamond = delivery.diamonds,
                             .AddExtraDiamond = delivery.bonusDiamonds,
                             .Money = goods.Price,
                             .GoodName = goods.Name,
                             .CurrencyType = "CNY"});
  if (!delivery.shown.AwardItem.empty()) untold.rewards.push_back({.BootyList = delivery.shown});
  TellPayments(player);
}

// Goods that cost nothing need no order.
net::CSXianJieActGiftAwardRes TakeFreeGoods(Player& player, const net::CSXianJieActGiftAwardReq& request) {
  const PaidGoods& goods = RequireBuyable(player, request.GiftID);
  // Without this, goods with a price could be had by a request that involves no payment. The
  // delivery still counts towards the limits, but no recharge is reported.
  Require(goods.Price == 0, "这件商品需要付款购买");
  return {.BootyAwardList = Deliver(player, goods, player.Now()).shown};
}

JsonValue OrderReply(OrderResult result) {
  JsonValue reply;
  reply.Set("ret", static_cast<int>(result));
  return reply;
}

JsonValue RefusedOrder(const Reason& reason, OrderResult result = kOrderRefused) {
  JsonValue reply = OrderReply(result);
  reply.Set("reason", reason.AsText());
  return reply;
}

JsonValue CreateOrder(Server& server, const HttpRequest& request) {
  Role* role = server.State<Players>().FindRole(ParseNumber<uint64_t>(request.Query("roleid")).value_or(0));
  // An unknown role and a uin that doesn't belong to it get the same answer. A uin that can't be
  // read is an empty optional and equals no number.
  if (role == nullptr || role->uin != ParseNumber<uint32_t>(request.Query("uin"))) return OrderReply(kOrderUnknown);

  const uint32_t goodsId = ParseNumber<uint32_t>(request.Query("goodid")).value_or(0);
  const std::string orderId = Engine::Digest::ToHex(Engine::Digest::RandomBytes(kOrderIdBytes));
  const std::optional<Reason> refusal = server.Act(*role, [&](Player& player) {
    RequireBuyable(player, goodsId);
    auto& orders = player.Shared<UnpaidOrders>().byId;
    // Orders older than a day are swept out whenever a new one is made, so the list needs no timer
    // of its own.
    std::erase_if(orders, [&](const auto& order) { return order.second.time + kDay < player.Now(); });
    orders[orderId] = {player.Id(), goodsId, player.Now()};
  });
  if (refusal) return RefusedOrder(*refusal);

  JsonValue reply = OrderReply(kOrderDone);
  reply.Set("OrderID", orderId);
  reply.Set("goodid", goodsId);
  return reply;
}

JsonValue PayOrder(Server& server, const std::string& orderId) {
  Players& players = server.State<Players>();
  const auto& orders = players.Shared().Look<UnpaidOrders>({}).byId;
  // A copy, because the entry is erased below while its values are still needed. An unknown id
  // gives the empty order, whose role is then looked up in vain.
  const Order order = orders.contains(orderId) ? orders.at(orderId) : Order();
  Role* role = players.FindRole(order.roleId);
  if (role == nullptr) return RefusedOrder("订单已失效", kOrderUnknown);

  const std::optional<Reason> refusal = server.Act(*role, [&](Player& player) {
    // Erasing and crediting belong to the same act: once it has gone through, paying again finds
    // no order, which is what makes an order pay once.
    player.Shared<UnpaidOrders>().byId.erase(orderId);
    Credit(player, order.goodsId, orderId, order.time);
  });
  return refusal ? RefusedOrder(*refusal) : OrderReply(kOrderDone);
}

std::string MoneyInArea(float price) {
  return Area().empty() ? Format("{0}元", GeneralText(price)) : "$" + GeneralText(price);
}

// Each type states what it saves in its own way, from the two prices that the buyer sees.
void StateSaving(PaidGoods& goods) {
  // Goods without a price would lead to a division by zero in the percentages.
  if (goods.Price == 0) return;
  const int64_t worth = SinglePrices::OfShops().Of(goods.BootyList);
  const float formerPrice = PriceInArea(worth / kDiamondsPerYuan);
  switch (static_cast<PaidGoodsType>(goods.GoodType)) {
    // PercentOfPrice gives an int, so this is a whole multiple: 250 percent becomes 2.
    case PaidGoodsType::GiftBag: goods.DiscountRate = PercentOfPrice(goods, worth) / 100; break;
    case PaidGoodsType::TargetGift: goods.DiscountRate = PercentOfPrice(goods, worth); break;
    case PaidGoodsType::ChaoZhiGift:
    case PaidGoodsType::SpringSuperGift:
      goods.DiscountRate = PercentLeft(PriceInArea(goods.Price), formerPrice);
      // Cleared first, so that goods which save nothing show no former price.
      goods.ShowPrice1.clear();
      if (goods.DiscountRate == 0) break;
      goods.ShowPrice1 =
          goods.GoodType == PaidGoodsType::SpringSuperGift ? MoneyInArea(formerPrice) : GeneralText(formerPrice);
      break;
    default: break;
  }
}

}  // namespace

const PaidGoods* FindPaidGoods(int64_t goodsId) { return FindIn(*kPaidGoods, &PaidGoods::GoodsID, goodsId); }

int PercentOfPrice(const PaidGoods& goods, int64_t worth) {
  constexpr float kRoundingError = 1e-4f;
  // A worth of 3000 diamonds is 300 yuan. At a price of 30 yuan that is ten times, or 1000
  // percent; in dollars it is 45.99 to 4.99, about 9.2 times, and 920 percent is stated.
  const int64_t yuan = worth / kDiamondsPerYuan;
  // Whole dollars may favour either price.
  const float times = std::min(PriceInArea(yuan) / PriceInArea(goods.Price),
                               static_cast<float>(yuan) / static_cast<float>(goods.Price));
  // Cut down to full tens. The small addition keeps a quotient that floating point left just under
  // a step from losing ten percent.
  return static_cast<int>(10 * times + kRoundingError) * 10;
}

void RegisterChargeService(Server& server) {
  // Late, since some features' windows read their own data when the records change.
  Sync<net::CSChargeDataRes>(server, ChargeRecords, Pushed::AfterAnswer);
  // After a login the news waits until the client should have reached its home screen; after a
  // reconnect it goes out at once.
  OnLogin(server, [](Player& player) { player.Later(kSecondsUntilHome, TellPayments); });
  OnReconnect(server, TellPayments);
  OnTick(server, ForgetToldPayments);
  BeforeLogout(server, ForgetToldPayments);
  Serve<net::CSQueryGoodsInfoReq>(server, [](Player&, const auto&) {
    net::CSQueryGoodsInfoRes answer;
    // A copy, since the texts and rates set below are meant for the answer and not for the loaded
    // list.
    answer.GoodsList.assign(*kPaidGoods);
    for (PaidGoods& goods : answer.GoodsList) {
      // Other areas show only the texts. The first of a pack is its price before the discount.
      if (!Area().empty()) goods.ShowPrice1 = goods.ShowPrice2 = MoneyInArea(PriceInArea(goods.Price));
      // Comes after the area's prices are set, because for some types it replaces ShowPrice1 with
      // the former price or clears it.
      StateSaving(goods);
    }
    return answer;
  });
  Serve<net::CSChargeCheckReq>(server, [](Player& player, const auto& check) { RequireBuyable(player, check.GoodId); });
  Serve<net::CSXianJieActGiftAwardReq>(server, TakeFreeGoods);

  server.Http().Route(
      "/order", [&server](const HttpRequest& request) { return HttpResponse::Json(CreateOrder(server, request)); });
  server.Http().Route("/pay", [&server](const HttpRequest& request) {
    return HttpResponse::Json(PayOrder(server, request.Query("order")));
  });
  // Credits without an order, but through the same checks, so limits and features can refuse it
  // like a real payment.
  OnGm(server, "charge", [](Player& player, GmLine& line) { Credit(player, line.Number(0), "GM", player.Now()); });
}

}  // namespace StandIn
