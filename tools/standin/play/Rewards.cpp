/*
 * Builds reward lists from currencies, item ids, written texts and booty rows, and turns a list
 * back into a price. Money and Item pick the kind of a reward by looking its id up in the tables;
 * Parse finds an id for each entry and hands it to Item, while Roll takes kind and id straight
 * from the rows that the dice choose. Those paths end in the Add for a single reward, which joins
 * like rewards and drops empty ones. Unknown ids and names throw, but an amount of 0 gives an
 * empty list before anything is looked up.
 */
#include "standin/play/Rewards.h"

#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/CardConfig.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "standin/Refusal.h"
#include "standin/Words.h"

namespace StandIn::Rewards {
namespace {

using namespace ResDef;

// The values that Roll tells apart in BootyConfig::BootyType. With the first each row has its own
// throw, and with the last a drawn row can't come again. Any other number is treated like
// kByWeight.
enum BootyType { kEachByChance = 1, kByWeight = 2, kByWeightOnce = 3 };

// Refuses a count outside 0 to INT32_MAX, so that the cast below can't change the number.
int32_t AsCount(int64_t count) {
  Require(count >= 0 && count <= INT32_MAX, "数量有误");
  return static_cast<int32_t>(count);
}

RewardList ListOf(BootyItemType type, int64_t id, int64_t count) {
  RewardList list;
  Add(list, {static_cast<int32_t>(type), static_cast<int32_t>(id), AsCount(count)});
  return list;
}

// A number is returned without a look at the tables; Item finds out whether it exists. A name must
// match exactly one row in the three tables together: none is as much an error as two, since
// nothing would tell which is meant.
int64_t ItemIdOf(const std::string& nameOrId) {
  if (const std::optional<int64_t> id = ParseNumber<int64_t>(nameOrId)) return *id;
  const std::string name = Translated(nameOrId);
  const auto goods = Table<GoodsConfig>().Where(&GoodsConfig::Name, name);
  const auto pieces = Table<EquipConfig>().Where(&EquipConfig::Name, name);
  const auto cards = Table<CardConfig>().Where(&CardConfig::CardName, name);
  const size_t count = goods.size() + pieces.size() + cards.size();
  if (count != 1) throw GameError(Format("{0} items are called {1}", count, nameOrId));
  if (!cards.empty()) return cards.front()->CardId;
  return goods.empty() ? pieces.front()->ItemID : goods.front()->ItemID;
}

// The id of a fixed piece names its booty row; the client reads the piece itself from the first parameter.
void AddRow(RewardList& to, const BootyConfig& row) {
  net::CSBootyAwardItem reward = {row.ItemType, row.ItemID, row.ItemCnt, row.ItemParam};
  if (row.ItemType == BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP) {
    reward.AwardItemParam[0] = Require(Table<ResDef::EquipBootyConfig>().Get(row.ItemID), "没有这件装备").EquipID;
  }
  Add(to, reward);
}

}  // namespace

// A currency that has no kind of reward travels as the item that shows it.
RewardList Money(Currency currency, int64_t amount) {
  if (amount == 0) return {};
  const CurrencyTypeConfig* row = Table<CurrencyTypeConfig>().Find(currency.type);
  if (row == nullptr) throw GameError(Format("there is no currency {0}", static_cast<int>(currency.type)));
  if (row->BootyType == 0) return ListOf(BootyItemType::BOOTY_ITEM_TYPE_GOODS, row->ItemId, amount);
  // The kind alone says which currency it is, so the id stays 0. AsPrice finds the currency again
  // by this kind.
  return ListOf(static_cast<BootyItemType>(row->BootyType), 0, amount);
}

RewardList Item(int64_t itemId, int64_t count) {
  if (count == 0) return {};
  // Currencies are looked for first, so an id that is also in GoodsConfig becomes money and not a
  // thing in the bag. After that the first table that knows the id decides the kind.
  const auto shown = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::ItemId, itemId);
  if (!shown.empty()) return Money(shown.front()->CurrencyType, count);
  if (Table<GoodsConfig>().Find(itemId)) return ListOf(BootyItemType::BOOTY_ITEM_TYPE_GOODS, itemId, count);
  if (Table<EquipConfig>().Find(itemId)) return ListOf(BootyItemType::BOOTY_ITEM_TYPE_EQUIP, itemId, count);
  if (Table<CardConfig>().Find(itemId)) return ListOf(BootyItemType::BOOTY_ITEM_TYPE_CARD, itemId, count);
  throw GameError(Format("there is no item {0}", itemId));
}

RewardList Parse(std::string_view text) {
  RewardList list;
  for (const std::string& entry : Split(ReplaceAll(text, "×", "*"), ',')) {
    // An empty entry is passed over, so a comma at the end does no harm and an empty text gives an
    // empty list.
    if (Trim(entry).empty()) continue;
    const std::vector<std::string> parts = Split(Trim(entry), '*');
    // A count that can't be read becomes 0 and is refused below together with a written 0. In
    // "玄铁×3, 2002" the first entry splits into two parts and counts 3; the second has one part and
    // counts 1.
    const int count = parts.size() == 1 ? 1 : ParseNumber<int>(parts[1]).value_or(0);
    if (count <= 0 || parts.size() > 2) throw GameError(Format("can't read the reward \"{0}\"", entry));
    Add(list, Item(ItemIdOf(parts[0]), count));
  }
  return list;
}

RewardList Roll(int64_t bootyId, int roleLevel, Dice& dice) {
  if (bootyId == 0) return {};
  std::vector<const BootyConfig*> rows = Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId);
  if (rows.empty()) throw GameError(Format("there is no booty {0}", bootyId));
  // The kind of booty and the number of draws come from the first row even if the role's level
  // rules that row out below. The reference is to the table's row, not to the vector, so erasing
  // from the vector leaves it valid.
  const BootyConfig& first = *rows.front();
  std::erase_if(rows, [&](const BootyConfig* row) {
    // Both ends belong to the range: with 10 and 20 a role of level 20 still gets the row and one
    // of 21 does not. A MaxLevel of 0 means no upper end.
    return roleLevel < row->MinLevel || (row->MaxLevel > 0 && roleLevel > row->MaxLevel);
  });

  RewardList list;
  if (first.BootyType == kEachByChance) {
    for (const BootyConfig* row : rows) {
      if (dice.Chance(row->RandParam)) AddRow(list, *row);
    }
    return list;
  }
  for (int draw = 0; draw < first.AwardCnt; ++draw) {
    const BootyConfig* const* hit = dice.ByWeight(rows, &BootyConfig::RandParam);
    // Without a hit the draws end early, so the list can come from fewer draws than AwardCnt.
    if (hit == nullptr) break;
    AddRow(list, **hit);
    // The hit points into the vector's own storage, so its distance from the start is the index to
    // erase. The row must be added before this, because erasing moves the later rows down and the
    // hit would then point at another one.
    if (first.BootyType == kByWeightOnce) rows.erase(rows.begin() + (hit - rows.data()));
  }
  return list;
}

Price AsPrice(const RewardList& list) {
  Price price;
  for (const net::CSBootyAwardItem& item : list.AwardItem) {
    const auto currencies = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::BootyType, item.AwardItemType);
    price += currencies.empty() ? Price::Goods(item.AwardItemID, item.AwardItemCnt)
                                : Price::Money(currencies.front()->CurrencyType, item.AwardItemCnt);
  }
  return price;
}

void Add(RewardList& to, const net::CSBootyAwardItem& reward) {
  if (reward.AwardItemCnt == 0) return;
  for (net::CSBootyAwardItem& held : to.AwardItem) {
    if (held.AwardItemType != reward.AwardItemType || held.AwardItemID != reward.AwardItemID) continue;
    if (held.AwardItemParam != reward.AwardItemParam) continue;
    // Added in 64 bits: 2000000000 and 2000000000 reach AsCount as 4000000000 and are refused,
    // where 32 bits would overflow.
    held.AwardItemCnt = AsCount(int64_t{held.AwardItemCnt} + reward.AwardItemCnt);
    return;
  }
  to.AwardItem.push_back(reward);
}

void Add(RewardList& to, const RewardList& rewards) {
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) Add(to, reward);
}

RewardList Times(RewardList rewards, int64_t times) {
  if (times == 0) return {};
  for (net::CSBootyAwardItem& reward : rewards.AwardItem) {
    // Both factors fit in 32 bits, so the product can't overflow 64 bits before the outer AsCount
    // checks it.
    reward.AwardItemCnt = AsCount(int64_t{reward.AwardItemCnt} * AsCount(times));
  }
  return rewards;
}

}  // namespace StandIn::Rewards
