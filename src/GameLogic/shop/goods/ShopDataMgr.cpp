/*
 * Holds what the server last said about paid goods, purchase records, boxes, shop stocks and quick
 * buying. Requests leave through ShopNetMsgMgr; accepted answers and notices replace their part of
 * m_state, and most updates then raise an IShopLogicEvent so that windows read again. The getters
 * search that state and give null for what is not there. Their pointers lead into m_state, so they
 * must not be kept across an update.
 */
#include "GameLogic/shop/goods/ShopDataMgr.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/FuncOpenTypeList.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/Table.h"
#include "GameProto/net/BuyBoxType.h"
#include "GameProto/net/CSQueryGoodsInfoRes.h"
#include "GameProto/net/CSQuickBuyData.h"
#include "GameProto/net/ShopTypeEnum.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using namespace net;

// Data needs a constructor from CSGoodsInfoEntry and a SortVal. Goods with equal SortVal stay in
// the server's order, as the sort is stable.
template <class Data>
std::vector<Data> SortedGoodsOfType(const List<CSGoodsInfoEntry>& all, PaidGoodsType type) {
  std::vector<Data> sorted;
  for (const CSGoodsInfoEntry& goods : all) {
    if (goods.GoodType == type) sorted.emplace_back(goods);
  }
  std::ranges::stable_sort(sorted, {}, &Data::SortVal);
  return sorted;
}

}  // namespace

void ShopDataMgr::Init() {
  ShopNetMsgMgr::Instance().Init();
  // A refused answer changes nothing: the old goods stay, and awaitsGoods remains set, so the next
  // OnLoginData asks again.
  OnPush<CSQueryGoodsInfoRes>([this](const CSQueryGoodsInfoRes& answer) {
    if (Accepted(answer.Result)) UpdateData(answer);
  });
  OnPush<CSGetShopItemRes>([this](const CSGetShopItemRes& stock) {
    if (Accepted(stock.Result)) UpdateShopItemData(stock);
  });
  // GetShopItemReq sends nothing while this function is closed, so the stocks are asked for when
  // it turns up among the opened ones.
  GameEvent::AddListener(IFuncOpenLogic::OnFuncOpenDataChange, [this](const FuncOpenTypeList& opened) {
    constexpr auto kJiangHu = static_cast<uint32_t>(ResDef::FuncType::FUNC_TYPE_JIANGHU);
    if (std::ranges::count(opened.Data, kJiangHu) > 0) GetShopItemReq();
  });
}

// Also after a cut line, with which the goods for an open window may have been lost.
void ShopDataMgr::OnLoginData() {
  GetShopItemReq();
  if (m_state.awaitsGoods) UpdateDataFromSrv();
}

// The flag is set before the request and cleared by UpdateData, so it marks a question still
// without an accepted answer.
void ShopDataMgr::UpdateDataFromSrv() {
  m_state.awaitsGoods = true;
  ShopNetMsgMgr::Instance().QueryGoodsInfoReq();
}

void ShopDataMgr::UpdateData(const CSQueryGoodsInfoRes& answer) {
  m_state.awaitsGoods = false;
  // The list is stored whole, whatever the types in it. The switch below makes extra copies or
  // passes goods on just for the types looked up in another way.
  m_state.goods = answer.GoodsList;
  m_state.chaoZhiGifts.clear();
  for (const CSGoodsInfoEntry& goods : m_state.goods) {
    switch (static_cast<PaidGoodsType>(goods.GoodType)) {
      case PaidGoodsType::ChaoZhiGift: m_state.chaoZhiGifts[goods.GoodsID] = GiftBagData(goods); break;
      case PaidGoodsType::TargetGift: m_state.targetGifts[goods.GoodsID] = GiftBagData(goods); break;
      case PaidGoodsType::SpringSuperGift: SpringActivityDataMgr::Instance().UpdateSuperGiftShopData(goods); break;
      case PaidGoodsType::SpringWeekCard: SpringActivityDataMgr::Instance().UpdateSignActShopData(goods); break;
      default: break;
    }
  }
  // Raised last, so that listeners find the list and the gift maps already updated.
  IShopLogicEvent::OnShopDataChange();
}

const CSGoodsInfoEntry* ShopDataMgr::GetGoodInfo(uint32_t goodsId) const {
  return FindIn(m_state.goods, &CSGoodsInfoEntry::GoodsID, goodsId);
}

// Goes by the order of the server's list, not by SortID.
const CSGoodsInfoEntry* ShopDataMgr::FirstOfType(PaidGoodsType type) const {
  return FindIn(m_state.goods, &CSGoodsInfoEntry::GoodType, type);
}

std::vector<GiftBagData> ShopDataMgr::GetCurGiftBagDatas() const {
  const int chapterId = ActorHelper::GetCurUnlockChapterID(ResDef::LevelDifficultType::DifficultNormal,
                                                           ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  auto bags = SortedGoodsOfType<GiftBagData>(m_state.goods, PaidGoodsType::GiftBag);
  // Leaves out bags whose daily or total limit is reached and bags of later chapters. With chapter
  // 4 unlocked, a bag for chapter 4 stays and one for chapter 5 goes.
  std::erase_if(bags, [&](const GiftBagData& bag) {
    return IsDailyLimit(bag.GoodsID, bag.DailyLimitNum) || IsHisLimit(bag.GoodsID, bag.HisLimitNum) ||
           bag.UnlockChapter > chapterId;
  });
  return bags;
}

std::vector<DiamondGoodsData> ShopDataMgr::GetCurDiamondGoodsDatas() const {
  return SortedGoodsOfType<DiamondGoodsData>(m_state.goods, PaidGoodsType::DiamondPack);
}

const GiftBagData* ShopDataMgr::GetChaoZhiGiftBagDatas(uint32_t goodsId) const {
  return FindIn(m_state.chaoZhiGifts, goodsId);
}

const GiftBagData* ShopDataMgr::GetTargetGiftBagDatas(uint32_t goodsId) const {
  return FindIn(m_state.targetGifts, goodsId);
}

// Picks the pack to recommend: one never bought beats one already bought, and within the same
// group the higher price wins. With unbought packs at 6 and 30 and a bought one at 98, the result
// is the pack at 30. On a tie the later pack wins, because just a strictly lower merit is skipped.
// An empty list gives -1.
int ShopDataMgr::GetRecommendIndex(std::span<const DiamondGoodsData> packs) const {
  int bestIndex = -1;
  std::pair<bool, int> bestMerit = {false, 0};
  for (int index = 0; index < std::ssize(packs); ++index) {
    const std::pair<bool, int> merit = {IsFirstBuy(packs[index].GoodsID), packs[index].Price};
    if (merit < bestMerit) continue;
    bestIndex = index;
    bestMerit = merit;
  }
  return bestIndex;
}

void ShopDataMgr::UpdateChargeData(const CSChargeDataRes& records) {
  m_state.chargeData = records;
  IShopLogicEvent::OnChargeDataChange();
}

const CSChargeDataEntry* ShopDataMgr::GetChargeDataEntry(int goodsId) const {
  return FindIn(m_state.chargeData.ChargeData, &CSChargeDataEntry::GoodID, goodsId);
}

// No record counts as never bought, which also holds before the records have arrived.
bool ShopDataMgr::IsFirstBuy(int goodsId) const {
  const CSChargeDataEntry* record = GetChargeDataEntry(goodsId);
  return record == nullptr || record->BuyNum == 0;
}

// A limit of 0 means none, and a missing record means nothing bought. With a limit of 2, the
// second purchase of the day reaches it.
bool ShopDataMgr::IsDailyLimit(int goodsId, int limit) const {
  const CSChargeDataEntry* record = GetChargeDataEntry(goodsId);
  return limit != 0 && record != nullptr && record->TodayBuyNum >= limit;
}

// Like IsDailyLimit, but against the total bought so far.
bool ShopDataMgr::IsHisLimit(int goodsId, int limit) const {
  const CSChargeDataEntry* record = GetChargeDataEntry(goodsId);
  return limit != 0 && record != nullptr && record->BuyNum >= limit;
}

// Not a plain query: a true result starts a new pause, so call it once for each click. With a
// pause of 3, a click accepted at second 100 blocks those up to and including 103; a refused click
// does not lengthen the pause.
bool ShopDataMgr::CheckCanClick() {
  const int now = TimeUtil::GetServerSeconds();
  const int pause = IntParam(ResDef::FuncIdDef::IOSClickChargeBtnCD);
  if (now - m_lastClickTime <= pause) return false;
  m_lastClickTime = now;
  return true;
}

void ShopDataMgr::UpdateBuyBoxData(const CSBuyBoxData& boxes) {
  m_state.boxes = boxes;
  IShopLogicEvent::OnBuyBoxSrvDataChange();
}

const CSBuyBoxEntry* ShopDataMgr::GetBoxSrvData(uint8_t boxType) const {
  return FindIn(m_state.boxes.BuyBoxDataList, &CSBuyBoxEntry::BoxType, boxType);
}

bool ShopDataMgr::IsBoxFree(uint8_t boxType) const {
  const CSBuyBoxEntry* box = GetBoxSrvData(boxType);
  return box != nullptr && box->IsFree == 1;
}

// Needs both the server's box data and the open activity, so it stays false until the data has
// come.
bool ShopDataMgr::IsBoxSystemOpen() const {
  return !m_state.boxes.BuyBoxDataList.empty() &&
         ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_BOX_SYSTEM);
}

// Gives 0 when there is no role yet or no box of this type fits the role's level.
int ShopDataMgr::GetBoxId(uint8_t boxType) const {
  if (!CurrentRole()) return 0;
  const ResDef::BuyBoxConfig* box = ShopConfigMgr::Instance().GetBuyBoxConfigByLv(boxType, CurrentRole()->Level());
  return box != nullptr ? box->BoxID : 0;
}

// A CostItemID of 0 means the box has no key item. The comparison is by value even if the two
// counts differ in signedness, where a plain >= could convert a negative number to a large one.
bool ShopDataMgr::HaveBoxKey(int boxId) const {
  const ResDef::BuyBoxConfig* box = ShopConfigMgr::Instance().GetBuyBoxConfig(boxId);
  return box != nullptr && box->CostItemID != 0 &&
         std::cmp_greater_equal(ActorHelper::GetItemNum(box->CostItemID), box->CostItemCount);
}

// A free box shows the dot for any type; owning enough keys counts for the gold box alone.
bool ShopDataMgr::CheckBoxRedPoint(uint8_t boxType) const {
  return IsBoxFree(boxType) || (boxType == BuyBoxType::BOX_TYPE_GOLD && HaveBoxKey(GetBoxId(boxType)));
}

bool ShopDataMgr::CheckShopPageRedPoint() const {
  // Box types run from 1 up to, but not including, BOX_TYPE_MAX.
  for (uint8_t boxType = 1; boxType != BuyBoxType::BOX_TYPE_MAX; ++boxType) {
    if (CheckBoxRedPoint(boxType)) return true;
  }
  return false;
}

// Sends one request for each row of the shop type table. The answers come separately and
// UpdateShopItemData files them by shop type.
void ShopDataMgr::GetShopItemReq() {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_JIANGHU)) return;
  for (const ResDef::ShopTypeConfig& shop : Table<ResDef::ShopTypeConfig>()) {
    ShopNetMsgMgr::Instance().GetShopItemReq(static_cast<uint8_t>(shop.ShopType));
  }
}

void ShopDataMgr::UpdateShopItemData(const CSGetShopItemRes& stock) {
  // A stock already held for this shop type is overwritten in place, so there is one per type. A
  // new type is appended, which may move the others in memory.
  CSGetShopItemRes* kept = FindIn(m_state.stocks, &CSGetShopItemRes::ShopType, stock.ShopType);
  if (kept == nullptr) kept = &m_state.stocks.emplace_back();
  *kept = stock;
  IShopLogicEvent::OnShopMysticalItemChange(*kept);
}

const CSGetShopItemRes* ShopDataMgr::GetShopItemDataByShoptype(uint8_t shopType) const {
  return FindIn(m_state.stocks, &CSGetShopItemRes::ShopType, shopType);
}

// The same item may be on offer in several shops; the stock held first wins.
const CSOneShopItemData* ShopDataMgr::GetShopItemDataByItemId(int itemId) const {
  for (const CSGetShopItemRes& stock : m_state.stocks) {
    if (const auto* offer = FindIn(stock.ShopItemList, &CSOneShopItemData::ItemID, itemId)) return offer;
  }
  return nullptr;
}

const CSOneShopItemData* ShopDataMgr::GetShopItemDataByShopId(uint32_t shopId) const {
  for (const CSGetShopItemRes& stock : m_state.stocks) {
    if (const auto* offer = FindIn(stock.ShopItemList, &CSOneShopItemData::ShopID, shopId)) return offer;
  }
  return nullptr;
}

// An item that no held stock offers counts as sold out. An ItemCount of 0 means no limit; with 5,
// the fifth purchase sells it out.
bool ShopDataMgr::ShopItemSoldOut(int itemId) const {
  const CSOneShopItemData* offer = GetShopItemDataByItemId(itemId);
  return offer == nullptr || (offer->ItemCount != 0 && offer->BuyItemCount >= offer->ItemCount);
}

bool ShopDataMgr::CheckMysticalFreeItemRedPoint() const {
  const CSGetShopItemRes* stock = GetShopItemDataByShoptype(static_cast<uint8_t>(ShopTypeEnum::SHOP_TYPE_MYSTICAL));
  // An offer is free when its price is 0. Without the shop's stock there is no dot.
  const auto* free = stock != nullptr ? FindIn(stock->ShopItemList, &CSOneShopItemData::CurrencyNum, 0) : nullptr;
  return free != nullptr && free->IsBuy != 1;
}

// Keeps the latest notice for each shop type and raises no event, so readers must fetch it
// themselves.
void ShopDataMgr::ShopRefreshItemNumNotify(const CSShopRefreshItemNumNotify& refreshes) {
  m_state.refreshes[refreshes.ShopType] = refreshes;
}

const CSShopRefreshItemNumNotify* ShopDataMgr::GetRefreshItemNum(uint8_t shopType) const {
  return FindIn(m_state.refreshes, shopType);
}

// UpdateItemData leaves m_boughtCnt alone, so a new configuration does not lose the counts already
// received.
void ShopDataMgr::UpdateQuickBuyCfg(const CSQuickBuyConfigNotify& config) {
  m_state.quickBuyConfig = config;
  for (const CSQuickBuyConfigEntry& entry : config.ConfigList)
    m_state.quickBuyItems[entry.ItemID].UpdateItemData(entry);
}

void ShopDataMgr::UpdateQuickBuyData(const CSQuickBuyData& bought) {
  // Items missing from the list count as not bought, so old counts are zeroed before the new ones
  // are written.
  for (auto& [itemId, item] : m_state.quickBuyItems) item.m_boughtCnt = 0;
  for (const CSQuickBuyItemData& entry : bought.BuyedItemList) {
    m_state.quickBuyItems[entry.ItemID].m_boughtCnt = entry.BuyedCnt;
  }
  IShopLogicEvent::OnShopDirectedBuyItemChange();
}

const QuickBuyItemData* ShopDataMgr::GetQuickBuyItemData(uint32_t itemId) const {
  return FindIn(m_state.quickBuyItems, itemId);
}

// Asks whether one more could be bought: with a limit of 3 and 3 bought that is 0, so the item is
// off sale. Without a limit it stays on sale.
bool ShopDataMgr::IsOnQuickSale(uint32_t itemId) const {
  const QuickBuyItemData* offer = GetQuickBuyItemData(itemId);
  return offer != nullptr && offer->GetCanBuyCnt(1) != 0;
}

// The index is a position in the configuration list, counted from 0, and not an id from it.
// Outside the list the result is null.
const QuickBuyItemData* ShopDataMgr::GetQuickBuyItemDataByCfgId(int index) const {
  const List<CSQuickBuyConfigEntry>& entries = m_state.quickBuyConfig.ConfigList;
  return index >= 0 && index < std::ssize(entries) ? GetQuickBuyItemData(entries[index].ItemID) : nullptr;
}

}  // namespace TzGame
