/*
 * Turns a booty id into drops, either by testing each row's own chance or by drawing a set number
 * of rows by weight, and then replaces packs by their contents. Weighted draws work on running
 * totals: DrawIndex picks an entry, and TakeOut removes it if it may fall once. All randomness
 * comes from the context's generator, so the order and number of draws are part of the result.
 */
#include "BattleCore/levels/LevelBootyHelper.h"

#include <algorithm>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/BootyCfgMgr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "QorProtoBase/Format.h"

namespace BattleCore {

namespace LevelBootyHelper {
namespace {

// The first row of a booty id decides for all.
enum class BootyType : int32_t { EachByChance = 1, WeightedPuttingBack = 2, WeightedOnce = 3 };

constexpr int32_t kMaxPackDepth = 32;

// A bound below 1 is open: MinLevel 5 with MaxLevel 0 fits level 5 and above.
bool IsForLevel(const BootyConfig& row, int32_t level) {
  return (row.MinLevel < 1 || level >= row.MinLevel) && (row.MaxLevel < 1 || level <= row.MaxLevel);
}

Drops DrawEachByChance(BattleContext& context, int32_t level, RowGroup<BootyConfig> rows) {
  Drops drops;
  for (const BootyConfig* row : rows) {
    // Rows for other levels are skipped before the draw, so they use up no random number.
    if (!IsForLevel(*row, level)) continue;
    if (context.random.Next(FP::Zero, FP(BootyCfgMgr::ProbabilityBase)) < row->RandParam) drops.push_back(row);
  }
  return drops;
}

// The booty id of what a pack holds; nothing for any other drop.
std::optional<int32_t> ContentsOf(const BootyConfig& drop) {
  // Such a drop is never opened, whatever goods its ItemID would match.
  if (drop.ItemType == ResDef::BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP) return std::nullopt;
  const GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(drop.ItemID);
  if (!goods || goods->Func.FuncValue != ResDef::GoodsFuncType::GOODS_FUNCTYPE_BOOTY) return std::nullopt;
  return goods->Func.ArrFuncParam[0];
}

// False when packs nest without end; they then stay closed.
bool OpenPacks(BattleContext& context, int32_t level, Drops& drops, int32_t depth) {
  // Goes backwards, so that appending contents and erasing the pack don't shift entries still to
  // be visited. With [A, P, B] and a pack P that yields C twice, the list grows to [A, P, B, C, C]
  // and ends as [A, B, C, C].
  for (size_t i = drops.size(); i-- > 0;) {
    const BootyConfig& pack = *drops[i];
    const std::optional<int32_t> bootyId = ContentsOf(pack);
    if (!bootyId) continue;
    if (depth == kMaxPackDepth) {
      context.Fault(Format("the pack {0} contains itself", pack.ItemID));
      return false;
    }
    for (int32_t opened = 0; opened < pack.ItemCnt; ++opened) {
      Drops contents = RandomBooty(context, level, *bootyId);
      // Contents are fully opened before they are appended, as this loop won't reach the new tail.
      if (!OpenPacks(context, level, contents, depth + 1)) return false;
      drops.insert(drops.end(), contents.begin(), contents.end());
    }
    // A pack with a count of zero or less is removed too and leaves nothing.
    drops.erase(drops.begin() + i);
  }
  return true;
}

}  // namespace

Drops RandomBooty(BattleContext& context, int32_t level, int32_t bootyId) {
  const RowGroup<BootyConfig> rows = BootyCfgMgr::Instance().GetBootyConfigByBootyID(bootyId);
  if (rows.empty()) return {};
  const auto type = static_cast<BootyType>(rows.front()->BootyType);
  if (type == BootyType::EachByChance) return DrawEachByChance(context, level, rows);
  if (type != BootyType::WeightedPuttingBack && type != BootyType::WeightedOnce) return {};

  // Rows for other levels stay in the list with weight 0, which keeps the totals in step with the
  // rows.
  const auto weightOf = [&](const BootyConfig* row) -> uint32_t {
    return IsForLevel(*row, level) ? row->RandParam : 0;
  };
  const auto isPutBack = [&](const BootyConfig*) { return type == BootyType::WeightedPuttingBack; };
  // The count becomes unsigned, so a negative one would turn into billions of draws without the
  // max.
  return RandomItem(context, rows, std::max(rows.front()->AwardCnt, 0), weightOf, isPutBack);
}

void CheckBootyItem(BattleContext& context, int32_t level, Drops& drops) { OpenPacks(context, level, drops, 0); }

// The totals must not be empty. For weights 10, 20 and 30 they are 10, 30 and 60, so a draw of 25
// gives index 1. An entry of weight 0 repeats the total before it, and the scan stops at the
// earlier entry.
std::optional<size_t> DrawIndex(BattleContext& context, const std::vector<uint32_t>& totals) {
  const FP drawn = context.random.Next(FP::Zero, FP(totals.back()));
  for (size_t i = 0; i < totals.size(); ++i) {
    if (totals[i] != 0 && drawn < totals[i]) return i;
  }
  return std::nullopt;
}

// The later totals lose the entry's whole running total, not just its weight, as they do on the server.
void TakeOut(std::vector<uint32_t>& totals, size_t index) {
  for (size_t later = index + 1; later < totals.size(); ++later) {
    if (totals[later] != 0) totals[later] -= totals[index];
  }
  totals[index] = 0;
}

}  // namespace LevelBootyHelper

}  // namespace BattleCore
