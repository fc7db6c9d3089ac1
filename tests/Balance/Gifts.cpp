/*
 * Collects what a role can claim for nothing, and lets it pay small sums and spend the diamonds
 * they bring. Many claims are sent without asking first whether they are due, and a refusal simply
 * ends or skips them. TakeGifts empties the mail first and uses the goods in the bag last, so that
 * what mails, claims and the shop have brought can be opened in the same call. UsePurse stands
 * apart and relies on the balance that it notes before it pays.
 */
#include "Balance/Gifts.h"

#include <algorithm>

#include "Balance/Tries.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/ShopRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/CarnivalMessages.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/GuardBlitzMessages.h"
#include "GameProto/net/IdleRewardMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/LongHunMessages.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/net/RankAndMailMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/SignInMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "QorProtoBase/Json.h"
#include "standin/Server.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

void FetchMails(ServedRole& role) {
  net::CSMailQueryListReq next;  // an answer holds the oldest, and no more than one request can fetch
  while (true) {
    const auto mails = role.Ask<net::CSMailQueryListRes>(next).MailListData;
    if (mails.empty()) return;
    net::CSMailGetAllAttachReq fetch;
    for (const net::CSMailListData& mail : mails) {
      // Mails that are emptied already or carry nothing are left out. A page may hold only such
      // mails; then nothing is fetched, but the paging goes on.
      if (!mail.AttachFetched && !mail.AnnexData.empty()) fetch.AllMailID.push_back(mail.MailID);
    }
    if (!fetch.AllMailID.empty()) role.Try(fetch);
    // Moves on past this page. Without it the same mails would be asked for again and the loop
    // would not end.
    next.LatestTime = mails[mails.size() - 1].SendTime;
  }
}

void UseGoods(ServedRole& role) {
  // A copy, since using an item changes the bag during the loop. What comes out of a package is
  // not in the copy and waits for the next call.
  const auto items = role.Role().data.BagData.ItemData;
  for (const net::CSItemData& item : items) {
    const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
    if (goods == nullptr || goods->Func.FuncValue == 0) continue;
    net::CSItemUseReq use = {.ItemGID = item.ItemGID, .ItemNum = item.StackCnt, .ItemID = item.ItemID};
    if (goods->Func.FuncValue == ResDef::GoodsFuncType::GOODS_FUNCTYPE_ITEM_PACKAGE) {
      const auto choices =
          Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, goods->Func.ArrFuncParam[0]);
      const auto held = [&](const ResDef::BootyConfig* choice) { return role.Player().CountOf(choice->ItemID); };
      // Picks the choice of which the role holds the fewest, and the first of them on a tie: with
      // 5, 2 and 2 in the bag it takes the second.
      if (!choices.empty()) use.Param.push_back((*std::ranges::min_element(choices, {}, held))->ItemID);
    }
    role.Try(use);
  }
}

// What the shop, its boxes and the activities give for nothing, or for a key.
void TakeFreeGoods(ServedRole& role) {
  const StandIn::Player player = role.Player();
  for (const ResDef::BuyBoxConfig& box : Table<ResDef::BuyBoxConfig>()) {
    const auto isFree = [&] {
      const auto& states = player.Data().BuyBoxData.BuyBoxDataList;
      const auto* state = FindIn(states, &net::CSBuyBoxEntry::BoxType, box.BoxType);
      return state != nullptr && state->IsFree != 0;
    };
    const auto hasKey = [&] { return box.CostItemID != 0 && player.CountOf(box.CostItemID) >= box.CostItemCount; };
    // Both conditions are asked again before each opening, so one box can be opened several times.
    // A refusal ends the loop even if they still hold.
    while ((isFree() || hasKey()) && role.Try(net::CSBuyBoxReq{box.BoxID, box.BoxType})) {
    }
  }

  constexpr uint8_t kBazaar = 7;
  const auto stock = role.Ask<net::CSGetShopItemRes>(net::CSGetShopItemReq{kBazaar}).ShopItemList;
  for (size_t place = 0; place < stock.size(); ++place) {
    if (stock[place].CurrencyNum != 0 || stock[place].IsBuy != 0) continue;
    // The request names the place in the stock, counted from 0, so goods that are skipped still
    // count.
    role.Try(net::CSBuyShopItemReq{Number{stock[place].ShopID}, static_cast<uint32_t>(place)});
  }
  for (const auto& goods : role.Ask<net::CSQueryGoodsInfoRes>(net::CSQueryGoodsInfoReq{}).GoodsList) {
    if (goods.Price == 0) role.Try(net::CSXianJieActGiftAwardReq{Number{goods.GoodsID}});
  }

  Tries carnival(role);
  for (const auto& task : role.Last<net::CSNotifyCarnivalSubTaskCfg>().CfgList) {
    const bool isGift = !task.GiftBootyList.AwardItem.empty();
    // Each task is added by itself, which keeps its own ids together in one request.
    if (!isGift) carnival.Add<net::CSDrawnCarnivalTaskAwardReq>({task.TaskID}, {task.TaskSubID});
    if (isGift && task.SalePrice == 0)
      carnival.Add<net::CSBuyCarnivalGiftReq>({task.GiftID}, {task.TaskID}, {task.TaskSubID});
  }
  carnival.Run();
}

// As the payment page does.
void Pay(ServedRole& role, int goodsId) {
  const auto ask = [&role](const std::string& target) {
    return JsonValue::Parse(role.Player().GetServer().Http().Answer(HttpRequest::For(target))->body).value();
  };
  const JsonValue order =
      ask(Format("/order?uin={0}&roleid={1}&goodid={2}", role.Role().uin, role.Role().Base().RoleID, goodsId));
  // Only an order that was accepted has an id to pay for. After a refusal nothing is paid, and the
  // caller is not told.
  if (order["ret"].AsInt() == 0) ask("/pay?order=" + order["OrderID"].Text());
}

}  // namespace

void TakeGifts(ServedRole& role) {
  FetchMails(role);
  Tries gifts(role);
  gifts.Add<net::CSFetchGuaJiAwardReq>().Add<net::CSExchangeExtraStmaReq>().Add<net::CSAchieveAllAwardReq>();
  gifts.Add<net::CSDailySignActSignReq>(UpTo(31)).Add<net::CSSignTotalLoginAwardReq>(UpTo(31));
  gifts.Add<net::CSFestivalSignActSignReq>(UpTo(7)).Add<net::CSGetDailySuperValueFreeGiftReq>();
  gifts.Add<net::CSDrawnCarnivalTaskCntAwardReq>(UpTo(60));
  gifts.Add<net::CSGuardBlitzScoreAwardReq>({0}, {1}).Add<net::CSGuardBlitzTreasuryAwardReq>(UpTo(12));
  gifts.Add<net::CSCustomBossAwardReq>({0}, {1}).Add<net::CSXianYuanAwardBoxReq>();
  gifts.Add<net::CSDrawnLongHunTaskAwardReq>(All(&ResDef::LongHunTaskConfig::TaskID));
  gifts.Add<net::CSMenPaiGetOfficeAwardReq>();
  gifts.Run();
  TakeFreeGoods(role);
  UseGoods(role);
}

void UsePurse(ServedRole& role) {
  constexpr int kSmallestPack = 12001;
  constexpr int kMonthCard = 40703;
  const uint32_t before = role.Role().Base().Diamond;
  const StandIn::Player player = role.Player();
  if (IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_FIRST_CHARGE) &&
      player.Synced<net::CSNotifyFirstChargeActData>().LastChargeTime == 0) {
    Pay(role, kSmallestPack);
    role.Try(net::CSFirstChargeGiftAwardReq{});
  }
  if (IsFunctionOpen(player, ResDef::FuncType::FUNC_TYPE_MONTH_CARD_FUND)) {
    Pay(role, kMonthCard);  // refused when he has it
    role.Try(net::CSMonthCardFundReceiveReq{});
  }
  // The balance is checked before each purchase, so the last one can reach into the old diamonds:
  // with 100 before, 160 after paying and a price of 50, he buys at 160 and at 110 and stops at
  // 60.
  while (role.Role().Base().Diamond > before && role.Try(net::CSBuyStmaReq{})) {
  }
}

}  // namespace StandIn
