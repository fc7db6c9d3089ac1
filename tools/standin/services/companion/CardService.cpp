// Hero cards: the tavern's two pools, the bonds between cards, and spare copies that are resolved into chips.
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/CardMessages.h"
#include "standin/Service.h"
#include "standin/services/role/RoleViews.h"
#include "standin/services/shop/Privileges.h"
#include "standin/services/social/Ranks.h"

namespace StandIn {
namespace {

using namespace ResDef;
using CardBag = net::CSNotifyCardBagCardData;
using ActiveBonds = net::CSNotifyCardActivatedData;
using PoolState = net::CSTakeCardBaseData;

struct CardVeteran {
  RewardList goods;
  std::vector<uint32_t> bonds;
  STORED(CardVeteran, goods, bonds)
};

const DataFile<CardVeteran> kCardVeteran("companion/cardsVeteran");

struct LastFreeDraws {
  std::map<uint8_t, uint32_t> timeByPool;
  STORED(LastFreeDraws, timeByPool)
};

std::string DrawsFrom(uint8_t pool) { return "cardDraws" + ToText(int{pool}); }
std::string FreeDrawsFrom(uint8_t pool) { return "freeCardDraws" + ToText(int{pool}); }

PoolState StateOf(const Player& player, const TakeCardConfig& pool) {
  const int64_t freeLeft = pool.MaxFreeNumDaily - player.Count(Period::Day, FreeDrawsFrom(pool.TakeCardType));
  const auto& lastTimes = player.Kept<LastFreeDraws>().timeByPool;
  const uint32_t lastTime = lastTimes.contains(pool.TakeCardType) ? lastTimes.at(pool.TakeCardType) : 0;
  return {.TakeCardType = pool.TakeCardType,
          .RemainFreeCount = static_cast<uint8_t>(std::max<int64_t>(0, freeLeft)),
          .GetTime = lastTime + pool.FreeTime,
          .TodayTakeCardCnt = static_cast<uint32_t>(player.Count(Period::Day, DrawsFrom(pool.TakeCardType)))};
}

bool TakeFreeDraw(Player& player, const TakeCardConfig& pool) {
  const PoolState state = StateOf(player, pool);
  if (state.RemainFreeCount == 0 || state.GetTime > player.Now()) return false;
  ++player.Count(Period::Day, FreeDrawsFrom(pool.TakeCardType));
  player.Kept<LastFreeDraws>().timeByPool[pool.TakeCardType] = player.Now();
  return true;
}

// An item pays for a card; money pays for the cards that the items don't reach.
void PayForDraws(Player& player, const TakeCardConfig& pool, int64_t count) {
  const int64_t itemCount = std::min(count, player.CountOf(pool.CostItemID));
  player.Pay(Price::Goods(pool.CostItemID, itemCount) +
             Price::Money(pool.MoneyType, pool.MoneyValOnce) * (count - itemCount));
}

// The client shows one card for each entry, so like ones are not joined.
net::CSTakeCardTakeRes DrawCards(Player& player, const net::CSTakeCardTakeReq& request) {
  const auto& pool = Require(Table<TakeCardConfig>().Find(request.TakeCardType), "没有这种酒席");
  Require(request.TakeCnt == 1 || std::cmp_equal(request.TakeCnt, pool.MultyTakeCnt), "数量有误");
  if (request.TakeCnt != 1 || !TakeFreeDraw(player, pool)) {
    Require(player.Count(Period::Day, DrawsFrom(pool.TakeCardType)) < pool.MaxNumDaily, "今日酒兴已尽，明日再来");
    PayForDraws(player, pool, request.TakeCnt);
  }

  net::CSTakeCardTakeRes answer;
  answer.TakeCardType = pool.TakeCardType;
  for (uint32_t draw = 0; draw < request.TakeCnt; ++draw) {
    const bool isFirst = ++player.Count(Period::Ever, DrawsFrom(pool.TakeCardType)) == 1;
    ++player.Count(Period::Day, DrawsFrom(pool.TakeCardType));
    const RewardList drawn = player.GrantBooty(isFirst ? pool.FirstAwardID : pool.AwardID[0]);
    for (const net::CSBootyAwardItem& card : drawn.AwardItem) answer.AwardList.AwardItem.push_back(card);
  }
  const int64_t chipsPerDraw =
      pool.AddCardChipNum * (Dice::kCertain + PrivilegeOf(player, PrivilegeType::PRIVILEGE_TAKE_CARD)) / Dice::kCertain;
  const RewardList chips = player.Grant(CurrencyType::CURRENCY_CARDCHIP, chipsPerDraw * request.TakeCnt);
  for (const net::CSBootyAwardItem& chip : chips.AwardItem) answer.AwardList.AwardItem.push_back(chip);
  answer.TakeCardBaseData = StateOf(player, pool);
  return answer;
}

int CountOfCard(const Player& player, uint32_t cardId) {
  const net::CSCardData* card = FindIn(player.Synced<CardBag>().CardData, &net::CSCardData::CardId, cardId);
  return card != nullptr ? card->CardNum : 0;
}

void ActivateBond(Player& player, const net::CSCardActivateReq& request) {
  const auto& bond = Require(Table<CardYuanfenConfig>().Find(request.YuanfenId), "没有这段缘分");
  Require(std::cmp_greater_equal(UnlockedChapterId(player), bond.ChapterID), "此章尚未开启");
  for (const YuanFenNeedCardEntry& need : bond.YuanFenNeedCardList) {
    Require(need.CardID == 0 || std::cmp_greater_equal(CountOfCard(player, need.CardID), need.NeedCnt),
            "所需群英尚未集齐");
  }
  auto& active = player.Synced<ActiveBonds>().YuanfenList;
  Require(std::ranges::count(active, bond.YuanfenID) == 0, "缘分已经激活");
  active.push_back(bond.YuanfenID);
}

// They lie in a bag of their own, and a bond takes none of them. Once all bonds are active, nobody needs inviting.
void AddCardDemand(const Player& player, Demand& demand) {
  const auto& active = player.Synced<ActiveBonds>().YuanfenList;
  for (const CardYuanfenConfig& bond : Table<CardYuanfenConfig>()) {
    const bool isActive = std::ranges::count(active, bond.YuanfenID) > 0;
    for (const YuanFenNeedCardEntry& need : bond.YuanFenNeedCardList) {
      if (!demand.IsOpen(need.CardID)) continue;
      const int64_t missing = int64_t{need.NeedCnt} - CountOfCard(player, need.CardID);
      demand.Add(need.CardID, isActive ? 0 : std::max<int64_t>(0, missing));
    }
  }
  if (active.size() < Table<CardYuanfenConfig>().All().size()) return;
  for (const TakeCardConfig& pool : Table<TakeCardConfig>()) demand.Add(pool.CostItemID, 0);
}

// A card that is used up stays listed with 0 copies: the client keeps what is not listed.
net::CSCardResolveRes ResolveCards(Player& player, const net::CSCardResolveReq& request) {
  int64_t chips = 0;
  for (const auto& [cardId, count] : request.ResolveCardData.CardData) {
    const auto& card = Require(Table<CardConfig>().Find(cardId), "没有这位群英");
    Require(count > 0 && count <= CountOfCard(player, cardId), "数量有误");
    FindOrAdd(player.Synced<CardBag>().CardData, &net::CSCardData::CardId, cardId).CardNum -= count;
    chips += int64_t{card.ResolveGot} * count;
  }
  return {.BootyList = player.Grant(CurrencyType::CURRENCY_CARDCHIP, chips)};
}

void AddBondAttributes(const Player& player, Attributes& attributes) {
  std::map<uint32_t, size_t> activeCounts;
  for (const uint32_t bondId : player.Synced<ActiveBonds>().YuanfenList) {
    const CardYuanfenConfig* bond = Table<CardYuanfenConfig>().Get(bondId);
    if (bond == nullptr) continue;
    attributes.Add(bond->YuanfenAttrList);
    ++activeCounts[bond->ChapterID];
  }
  for (const auto& [chapterId, activeCount] : activeCounts) {
    const CardChapterConfig* chapter = Table<CardChapterConfig>().Get(chapterId);
    const size_t bondCount = Table<CardYuanfenConfig>().Where(&CardYuanfenConfig::ChapterID, chapterId).size();
    if (chapter != nullptr && activeCount == bondCount) attributes.Add(chapter->ChapterAttrList);
  }
}

int32_t BondScore(const Player& player) {
  uint32_t score = 0;
  for (const uint32_t bondId : player.Synced<ActiveBonds>().YuanfenList) {
    const CardYuanfenConfig* bond = Table<CardYuanfenConfig>().Find(bondId);
    score += bond != nullptr ? bond->Score : 0;
  }
  return static_cast<int32_t>(score);
}

}  // namespace

void RegisterCardService(Server& server) {
  Sync<CardBag>(server, {.SendTotal = 1});
  Sync<ActiveBonds>(server, {.SendTotal = 1});
  Sync<net::CSNotifyCardChip>(server, [](const Player& player) {
    return net::CSNotifyCardChip{static_cast<int32_t>(player.Balance(CurrencyType::CURRENCY_CARDCHIP))};
  });

  Serve<net::CSTakeCardDataReq>(server, [](Player& player, const auto&) {
    net::CSTakeCardDataRes pools;
    for (const TakeCardConfig& pool : Table<TakeCardConfig>()) pools.TakeCardDataList.push_back(StateOf(player, pool));
    return pools;
  });
  Serve<net::CSTakeCardTakeReq>(server, DrawCards);
  Serve<net::CSCardActivateReq>(server, ActivateBond);
  Serve<net::CSCardResolveReq>(server, ResolveCards);

  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_CARD, [](Player& player, const net::CSBootyAwardItem& reward) {
    auto& card = FindOrAdd(player.Synced<CardBag>().CardData, &net::CSCardData::CardId, reward.AwardItemID);
    card.CardNum = static_cast<int16_t>(std::min(card.CardNum + reward.AwardItemCnt, INT16_MAX));
  });
  OnAttributes(server, AddBondAttributes);
  OnDemand(server, AddCardDemand);
  OnRankScore(server, net::CSRankIDCommonList::RANKID_CARD_SCORE,
              [](const Player& player) { return RankScore{BondScore(player)}; });
  OnVeteran(server, [](Player& player) {
    player.Grant(kCardVeteran->goods);
    player.Synced<ActiveBonds>().YuanfenList.assign(kCardVeteran->bonds);
  });
}

}  // namespace StandIn
