/*
 * Fills the tabs of the dice board's offers with one sorted list of tasks, gifts and exchanges.
 * RowsOfTab joins each configured offer with its state and turns it into a row. FillTab then
 * splits the rows again, because gifts and tasks are drawn by the shared activity list and
 * exchanges by cells of this window. Both kinds stand under the same parent, and the exchanges are
 * moved to their sorted places at the end. Buying goes through the shop, while claiming and
 * exchanging go through TreasureHuntTravelNetMgr.
 */
#include "GameLogic/lottery/travel/TreasureHuntTravelGiftUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/use/CountChooser.h"
#include "GameProto/net/TravelLimit.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// No state entry means that no exchange was made. The minimum keeps the unsigned difference from
// wrapping: a limit of 5 with 7 made gives 0, not 4294967294.
uint32_t ExchangesLeft(const net::CSTreasureHuntExchangeCfgEntry& exchange) {
  const net::CSTreasureHuntExchangeEntry* state = DiceBoard().GetExchangeDataEntry(exchange.ExchangeID);
  const uint32_t made = state != nullptr ? state->ExchangeCnt : 0;
  return exchange.LimitCnt - std::min(made, exchange.LimitCnt);
}

// A task without a state entry counts as unfinished with progress 0. The button captures the id
// alone, so it doesn't depend on the configuration entry staying alive.
Claim ClaimOfTravelTask(const net::CSTreasureHuntTaskCfgEntry& task) {
  const net::CSTreasureHuntTaskDataEntry* state = DiceBoard().GetTaskDataEntry(task.TaskID);
  return {
      .title = task.TaskDesc,
      .awards = task.BootyAwardList,
      .state = ClaimStateOf(state != nullptr && state->CompleteTime != 0, state != nullptr && state->HaveReceive != 0),
      .progress = state != nullptr ? state->Progress : 0,
      .goal = task.MaxProgress,
      .showsSurplus = true,
      .take = [id = task.TaskID] { TreasureHuntTravelNetMgr::GetTreasureHuntTravelTaskAwardReq(id); },
      .label = Tr(TextDefine::ID_LABEL_TREASURE_HUNT_TRAVEL_GET)};
}

TextId LimitTextOf(net::TravelLimit limit) {
  switch (limit) {
    case net::TravelLimit::Daily: return TextDefine::ID_LABEL_TREASURE_WERARE_DAY_LIMIT_TIMES;
    case net::TravelLimit::Activity: return TextDefine::ID_LABEL_TREASURE_WERARE_ACTIVITY_LIMIT_TIMES;
    default: return TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT;
  }
}

// Its price is blank until the shop's goods have come: without any it would be free.
Gift GiftOfTravel(const net::CSTreasureHuntGiftCfgEntry& offer) {
  const auto goodsId = static_cast<uint32_t>(offer.GoodsID);
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(goodsId);
  const net::CSTreasureHuntGiftDataEntry* state = DiceBoard().GetGiftDataEntry(offer.GiftID);
  Gift gift = {.title = offer.TaskDesc,
               .awards = offer.BootyAwardList,
               .icon = goods != nullptr ? goods->Icon : std::string(),
               .bought = static_cast<int>(state != nullptr ? state->BuyCnt : 0),
               .limitText = LimitTextOf(static_cast<net::TravelLimit>(offer.LimitType)),
               .money = goods != nullptr ? MoneyPriceText(*goods) : " ",
               .buy = [goodsId] { ShopNetMsgMgr::Instance().ChargeCheckReq(goodsId); }};
  // A limit that is not announced shows only once it is reached.
  const bool isAnnounced = offer.LimitType != net::TravelLimit::None;
  // A limit of 0 means none. An unannounced limit of 3 stays unset after one purchase and is set
  // after the third, so that the gift can count as sold out.
  const auto limit = static_cast<int>(offer.LimitCnt);
  if (limit != 0 && (isAnnounced || gift.bought >= limit)) gift.limit = limit;
  if (offer.Discount > 0) gift.tag = Tr(TextDefine::ID_LABEL_TREASURE_WERARE_GIFT, offer.Discount);
  return gift;
}

struct TravelRow {
  // Tasks, gifts and exchanges are numbered separately, so the kind goes into the upper 32 bits.
  // For the number 7, a gift gets 7, a task 4294967303 and an exchange 8589934599.
  uint64_t Id() const { return uint64_t{content.index()} << 32 | id; }

  uint32_t id;
  bool isTakenOver;
  int32_t sortNo;
  // The order of the alternatives matters: Id uses the index, and FillTab takes the exchange as
  // number 2. The pointer leads into the stored configuration and is meant only for the time of
  // one filling.
  std::variant<Gift, Claim, const net::CSTreasureHuntExchangeCfgEntry*> content;
};

std::vector<TravelRow> RowsOfTab(int tabId) {
  const net::CSNotifyTreasureHuntActCfg& config = DiceBoard().TreasureHuntActCfg();
  std::vector<TravelRow> rows;
  for (const auto& task : config.TaskCfgList) {
    if (task.TabID != tabId) continue;
    Claim claim = ClaimOfTravelTask(task);
    // Braces evaluate from left to right, so the state is read before the claim is moved away. The
    // row of a gift below relies on the same order.
    rows.push_back({task.TaskID, claim.state == ClaimState::Taken, task.SortNo, std::move(claim)});
  }
  for (const auto& offer : config.GiftCfgList) {
    if (offer.TabID != tabId) continue;
    Gift gift = GiftOfTravel(offer);
    rows.push_back({offer.GiftID, gift.IsSoldOut(), offer.SortNo, std::move(gift)});
  }
  for (const auto& exchange : config.ExchangeCfgList) {
    if (exchange.TabID == tabId)
      rows.push_back({exchange.ExchangeID, ExchangesLeft(exchange) == 0, exchange.SortNo, &exchange});
  }
  // Rows that are used up sink to the end, as false sorts before true: an open row with number 9
  // still precedes a taken one with number 1. Equal rows keep the order of insertion, tasks before
  // gifts before exchanges.
  std::ranges::stable_sort(rows, {}, [](const TravelRow& row) { return std::pair(row.isTakenOver, row.sortNo); });
  return rows;
}

}  // namespace

void TravelExchangeRow::OnCreate() {
  m_btnGet.click([this] {
    // Asks the current state again at the click instead of relying on what Fill found.
    if (ExchangesLeft(m_exchange) == 0) return;
    TreasureHuntTravelNetMgr::TreasureHuntTravelExchangeReq(m_exchange.ExchangeID, m_itemCount->Count());
  });
  AddUIEvent(IActorLogicEvent::OnMainPlayerCurrencyChange, [this] { FillPrice(); });
}

void TravelExchangeRow::Fill(const net::CSTreasureHuntExchangeCfgEntry& exchange) {
  // The copy must be made first: AffordableCount and FillPrice read it, and the callbacks use it
  // long after this call.
  m_exchange = exchange;
  const uint32_t left = ExchangesLeft(exchange);
  m_textName.text(exchange.TaskDesc);
  m_textLimit.text(Tr(TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT, left, exchange.LimitCnt));
  m_itemReward.show(!exchange.BootyAwardList.AwardItem.empty());
  if (!exchange.BootyAwardList.AwardItem.empty()) {
    m_itemReward.as<RewardCell>().Fill(exchange.BootyAwardList.AwardItem[0]);
  }
  m_btnGet.grey(left == 0);
  m_textBtn.text(Tr(TextDefine::ID_LABEL_TREASURE_HUNT_TRAVEL_GET));
  m_goCurrencyNode.show(left > 0);
  // Two separate bounds go to the chooser: what the limit still allows and what the role can pay
  // for.
  m_itemCount->Init({.most = left,
                     .affordable = AffordableCount(),
                     .tipAtMost = {},
                     .tipAtLeast = {},
                     .tipForNone = TextDefine::ID_LABEL_EXCHANGE_TIMES_LIMIT,
                     .canBeTyped = true,
                     .onChange = {this, [this] { FillPrice(); }}});
}

uint32_t TravelExchangeRow::AffordableCount() const {
  // Also keeps a price of 0 from becoming the divisor. Otherwise the division rounds down: 95 of a
  // currency at 10 each is enough for 9.
  if (!CurrentRole() || m_exchange.ConsumeCnt == 0) return 0;
  return static_cast<uint32_t>(CurrentRole()->GetMoney(static_cast<ResDef::CurrencyType>(m_exchange.ConsumeID)) /
                               m_exchange.ConsumeCnt);
}

void TravelExchangeRow::FillPrice() {
  m_imgCurrency.sprite(UICommonCfg::GetCurrencyIconName(static_cast<ResDef::CurrencyType>(m_exchange.ConsumeID)));
  // Widened before the multiplication, as 100000 times a price of 50000 is 5000000000, which
  // doesn't fit into 32 bits.
  m_textPrice.text(ToText(uint64_t{m_itemCount->Count()} * m_exchange.ConsumeCnt));
}

void TreasureHuntTravelGiftUI::OnCreate() {
  m_itemBanner->CountDown(kDiceBoardActivity, {.running = TextDefine::ID_LABEL_TREASURE_HUNT_TRAVEL_TIME});
  // Gift prices come from the shop, so its data is requested here, and OnShopDataChange is passed
  // along with the board's own event below.
  ShopDataMgr::Instance().UpdateDataFromSrv();
  ShowOfferTabs(DiceBoard().TreasureHuntActCfg().TabCfgList, ITreasureHuntTravelUI::UpdateTreasureHuntTravelData,
                IShopLogicEvent::OnShopDataChange);
}

// Only tasks make a tab red; gifts and exchanges have no part in it.
bool TreasureHuntTravelGiftUI::IsTabRed(int tabId) const { return DiceBoard().HaveAnyTaskCanGetReward(tabId); }

// The exchanges take their places among the rows of the shared list.
void TreasureHuntTravelGiftUI::FillTab(int tabId) {
  std::vector<TravelRow> rows = RowsOfTab(tabId);
  // True as soon as one row is a gift or an exchange. Such a tab hands its rows to m_places, while
  // a tab of tasks alone, or an empty one, makes it forget and follows the sorting.
  const bool sells =
      std::ranges::any_of(rows, [](const TravelRow& row) { return !std::holds_alternative<Claim>(row.content); });
  if (sells) {
    m_places.Keep(rows, &TravelRow::Id);
  } else {
    m_places.Forget();
  }
  std::vector<std::variant<Gift, Claim>> sharedRows;
  std::vector<const net::CSTreasureHuntExchangeCfgEntry*> exchanges;
  std::vector<size_t> exchangePlaces;
  for (size_t place = 0; place < rows.size(); ++place) {
    if (const Gift* gift = std::get_if<Gift>(&rows[place].content)) {
      sharedRows.push_back(*gift);
    } else if (const Claim* claim = std::get_if<Claim>(&rows[place].content)) {
      sharedRows.push_back(*claim);
    } else {
      exchanges.push_back(std::get<2>(rows[place].content));
      // The place is counted among all rows, not among the exchanges, because it becomes the
      // sibling index under the common parent.
      exchangePlaces.push_back(place);
    }
  }
  m_itemList->FillMixed(sharedRows);
  m_exchangeRows.fill(*this, m_itemList->m_tfRows, exchanges,
                      [](TravelExchangeRow& row, const auto* exchange) { row.Fill(*exchange); });
  // Goes upwards, so that the rows before each place are already right. For gift, exchange, task,
  // exchange the places are 1 and 3: the first exchange moves between gift and task, and the
  // second then belongs at 3.
  for (size_t i = 0; i < m_exchangeRows.size(); ++i) {
    m_exchangeRows[i].rootObject()->SetSiblingIndex(exchangePlaces[i]);
  }
  // Decided here from all rows and after FillMixed, which is given only gifts and tasks and can't
  // know of a tab that holds nothing but exchanges.
  m_itemList->m_itemEmpty.show(rows.empty());
}

}  // namespace TzGame
