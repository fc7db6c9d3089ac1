// What a role owns: balances, paying and being rewarded.
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/ItemType.h"
#include "standin/Service.h"
#include "standin/play/Bag.h"
#include "standin/play/Transaction.h"

namespace StandIn {
namespace {

using namespace ResDef;

// The currencies that the base data has no field for.
struct Wallet {
  // Holds only currencies for which BalanceFieldOf returns null.
  std::map<CurrencyType, int64_t> balances;
  STORED(Wallet, balances)
};

// Balance and SetBalance both choose the place of a currency by this, so they can't disagree. Null
// sends them to the Wallet. A currency that gains a case here is read from its field from then on,
// and no longer from what a Wallet already holds.
uint32_t net::CSRoleBaseData::* BalanceFieldOf(CurrencyType type) {
  using enum CurrencyType;
  using Base = net::CSRoleBaseData;
  switch (type) {
    case CURRENCY_STMA: return &Base::Stma;
    case CURRENCY_GOLD: return &Base::Gold;
    case CURRENCY_DIAMOND: return &Base::Diamond;
    case CURRENCY_FREERELIVE: return &Base::FreeRelive;
    case CURRENCY_EXTRA_STMA: return &Base::ExtraStma;
    case CURRENCY_EXP: return &Base::Exp;
    case CURRENCY_MERIT: return &Base::Merit;
    case CURRENCY_XIANJUN_BAOJIN: return &Base::XianJunBaoJing;
    case CURRENCY_ARCHERY_POINT: return &Base::ArcheryPoint;
    case CURRENCY_JADEITE_TOKEN: return &Base::JadeiteToken;
    case CURRENCY_SCORE_TOKEN: return &Base::ScoreToken;
    default: return nullptr;
  }
}

// At the top level the experience stops at that level's own amount.
void RaiseLevel(Player& player) {
  // Each pass pays for one level. With 250 experience and levels that cost 100 and then 120, it
  // ends two levels higher with 30 left, if the next costs more than 30.
  net::CSRoleBaseData& base = player.Base();
  while (const PlayerExpConfig* level = Table<PlayerExpConfig>().Get(base.Level)) {
    const PlayerExpConfig* next = Table<PlayerExpConfig>().Find(base.Level + 1);
    if (next == nullptr) base.Exp = std::min(base.Exp, level->Exp);
    if (next == nullptr || base.Exp < level->Exp) return;
    // Experience and level are both settled before the reward is granted. The reward may itself
    // hold experience and come back here through GiveMoney, and that inner run must not pay for
    // the same level again.
    base.Exp -= level->Exp;
    ++base.Level;
    player.GrantBooty(level->BootyAward);
    player.Did({Deed::kLevelled});
  }
}

void GiveMoney(Player& player, Currency currency, int64_t amount) {
  // The balance is raised first, then the deed is told, and levels come last, so listeners to
  // kEarned see the new experience with the old level. The deed carries the full amount even where
  // SetBalance caps the balance.
  player.SetBalance(currency, player.Balance(currency) + amount);
  player.Did({Deed::kEarned, amount, static_cast<int64_t>(currency.type)});
  if (currency.type == CurrencyType::CURRENCY_EXP) RaiseLevel(player);
}

// All goods of one id lie on one stack.
void GiveGoods(Player& player, int32_t itemId, int32_t count) {
  // An item that stands for a currency is credited as money and makes no stack.
  const auto shown = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::ItemId, itemId);
  if (!shown.empty()) return GiveMoney(player, shown.front()->CurrencyType, count);
  const GoodsConfig* goods = Table<GoodsConfig>().Find(itemId);
  if (goods == nullptr) throw GameError(Format("there are no goods {0}", itemId));

  if (goods->AutoUse) {
    Bag::Use(player, *goods, count);
  } else if (net::CSItemData* stack = FindIn(player.Data().BagData.ItemData, &net::CSItemData::ItemID, itemId)) {
    // Added in 64 bits and then capped: 2147483000 and 1000 more give 2147483647 instead of
    // overflowing.
    stack->StackCnt = static_cast<uint32_t>(std::min<int64_t>(int64_t{stack->StackCnt} + count, INT32_MAX));
  } else {
    Bag::Put(player, {.ItemGID = player.NewGid(),
                      .ItemID = goods->ItemID,
                      .StackCnt = static_cast<uint32_t>(count),
                      .ItemType = static_cast<uint8_t>(net::ItemType::ITEM_GOODS),
                      .CreateTime = player.Now()});
  }
}

// All goods of one id take one place, and some take none.
bool HasRoomForGoods(const Player& player, int32_t itemId) {
  const GoodsConfig* goods = Table<GoodsConfig>().Find(itemId);
  // Unknown goods pass as fitting, so that Grant goes on to GiveGoods, which throws with their id
  // instead of treating them as overflow.
  const bool takesNoPlace = goods == nullptr || goods->AutoUse || player.CountOf(itemId) > 0 ||
                            !Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::ItemId, itemId).empty();
  return takesNoPlace || Bag::FreePlaces(player) > 0;
}

Room RoomFor(const Player& player, const net::CSBootyAwardItem& reward) {
  const auto type = static_cast<BootyItemType>(reward.AwardItemType);
  // The 0 becomes a Room with the default name, the bag's. Goods that pass this check are still
  // subject to an OnRoomFor handler for their kind.
  if (type == BootyItemType::BOOTY_ITEM_TYPE_GOODS && !HasRoomForGoods(player, reward.AwardItemID)) return 0;
  const auto* room = OnRoomFor.Find(player.GetServer(), type);
  // Without a handler the room equals the reward's own count, so everything fits.
  return room != nullptr ? (*room)(player) : reward.AwardItemCnt;
}

void GiveReward(Player& player, const net::CSBootyAwardItem& reward) {
  const auto type = static_cast<BootyItemType>(reward.AwardItemType);
  // A registered handler comes first, even for kinds that the code below could give itself.
  if (const auto* give = OnReward.Find(player.GetServer(), type)) return (*give)(player, reward);
  if (type == BootyItemType::BOOTY_ITEM_TYPE_GOODS) return GiveGoods(player, reward.AwardItemID, reward.AwardItemCnt);

  const auto currencies = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::BootyType, type);
  // Kind 0 is refused even when a currency row matches it.
  if (currencies.empty() || reward.AwardItemType == 0) {
    throw GameError(Format("no service gives rewards of the kind {0}", reward.AwardItemType));
  }
  GiveMoney(player, currencies.front()->CurrencyType, reward.AwardItemCnt);
}

// The name of the first thing that is short.
std::optional<std::string> ShortageOf(const Player& player, const Price& price) {
  // Money is checked before goods, so a role short of both hears of the currency. Holding exactly
  // the amount is enough.
  for (const auto& [currency, amount] : price.money) {
    if (player.Balance(currency) >= amount) continue;
    const CurrencyTypeConfig* row = Table<CurrencyTypeConfig>().Get(currency);
    return row != nullptr ? row->CurrencyName : "货币";
  }
  for (const auto& [itemId, count] : price.goods) {
    if (player.CountOf(itemId) >= count) continue;
    const GoodsConfig* goods = Table<GoodsConfig>().Find(itemId);
    return goods != nullptr ? goods->Name : "物品";
  }
  return std::nullopt;
}

}  // namespace

int64_t Player::Balance(Currency currency) const {
  if (const auto field = BalanceFieldOf(currency.type)) return Base().*field;
  const auto& balances = Kept<Wallet>().balances;
  // A currency without an entry reads as 0, and none is created.
  return balances.contains(currency.type) ? balances.at(currency.type) : 0;
}

void Player::SetBalance(Currency currency, int64_t amount) {
  // The lower bound also protects the unsigned field: -5 is stored as 0, where the cast alone
  // would make it 4294967291.
  amount = std::clamp<int64_t>(amount, 0, INT32_MAX);
  if (const auto field = BalanceFieldOf(currency.type)) {
    Base().*field = static_cast<uint32_t>(amount);
  } else {
    Kept<Wallet>().balances[currency.type] = amount;
  }
}

int64_t Player::CountOf(int64_t itemId) const {
  // Summed over all entries, since an id may occur in several; Pay takes from them in the same
  // way.
  int64_t count = 0;
  for (const net::CSItemData& entry : Data().BagData.ItemData) {
    if (entry.ItemID == itemId) count += entry.StackCnt;
  }
  return count;
}

bool Player::CanPay(const Price& price) const { return !ShortageOf(*this, price); }

void Player::Pay(const Price& price) {
  // The whole price is checked before anything is taken. The loop below depends on it: it
  // dereferences what FindIn returns without a null check.
  if (const std::optional<std::string> shortage = ShortageOf(*this, price)) Refuse(Format("{0}不足", *shortage));
  for (const auto& [itemId, count] : price.goods) {
    Require(count >= 0, "数量有误");
    // Takes from one entry after another. If 5 are owed and the entries hold 3 and 4, it takes 3
    // and then 2. To go on, it needs Bag::Take to remove an emptied entry, as FindIn would
    // otherwise return the same one again.
    for (int64_t owed = count; owed > 0;) {
      const net::CSItemData& entry = *FindIn(Data().BagData.ItemData, &net::CSItemData::ItemID, itemId);
      owed -= Bag::Take(*this, entry.ItemGID, std::min<int64_t>(owed, entry.StackCnt)).StackCnt;
    }
  }
  for (const auto& [currency, amount] : price.money) {
    // A negative amount passes ShortageOf, and subtracting it would add money.
    Require(amount >= 0, "数量有误");
    SetBalance(currency, Balance(currency) - amount);
  }
  // A loop of its own, so that listeners to kSpent see the whole price already paid. Amounts of 0
  // make no deed.
  for (const auto& [currency, amount] : price.money) {
    if (amount > 0) Did({Deed::kSpent, amount, static_cast<int64_t>(currency)});
  }
}

RewardList Player::Grant(const RewardList& rewards) {
  // Each reward is split into what fits and a rest. Where a handler reports room for 4 of 10, 4
  // are given now, 6 join the transaction's overflow, and the returned list still shows all 10.
  RewardList granted;
  // A copy, since the list may lie in state that a reward changes.
  for (const net::CSBootyAwardItem& reward : RewardList(rewards).AwardItem) {
    // Must come before CountThatFits, whose std::clamp is undefined when the upper bound is below
    // 0.
    Require(reward.AwardItemCnt >= 0, "数量有误");
    net::CSBootyAwardItem fitting = reward;
    // Worked out anew for each reward, so one that took the last place counts against those after
    // it.
    fitting.AwardItemCnt = CountThatFits(reward);
    if (fitting.AwardItemCnt > 0) GiveReward(*this, fitting);
    net::CSBootyAwardItem rest = reward;
    rest.AwardItemCnt -= fitting.AwardItemCnt;
    granted.AwardItem.push_back(reward);
    if (rest.AwardItemCnt > 0) Rewards::Add(Transaction::Current(*m_server).Join(*m_role).overflow, rest);
  }
  return granted;
}

int32_t Player::CountThatFits(const net::CSBootyAwardItem& reward) const {
  return static_cast<int32_t>(std::clamp<int64_t>(RoomFor(*this, reward).left, 0, reward.AwardItemCnt));
}

const char* Player::FullRoomFor(const RewardList& rewards) const {
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
    const Room room = RoomFor(*this, reward);
    if (room.left < reward.AwardItemCnt) return room.name;
  }
  return nullptr;
}

std::set<int64_t> Player::UsefulOf(const std::vector<int64_t>& itemIds) const {
  Demand demand;
  // Every item must be asked for before the hook runs: Demand ignores additions for items it
  // doesn't know, and IsUseful throws for them. With 3 held, features that add 2 and 4 make a need
  // of 6, so the item is useful; if they add only 0, it is not.
  for (const int64_t itemId : itemIds) demand.Ask(itemId, CountOf(itemId));
  OnDemand.Run(*m_server, *this, demand);
  std::set<int64_t> useful;
  for (const int64_t itemId : itemIds) {
    if (demand.IsUseful(itemId)) useful.insert(itemId);
  }
  return useful;
}

}  // namespace StandIn
