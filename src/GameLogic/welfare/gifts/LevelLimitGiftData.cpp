/*
 * Holds limited packs and how often each has been bought, and makes the rows of their page. Two
 * templates read the lists of both message families, whose entries share their field names. Packs
 * and counts are kept apart and joined by id, so either can arrive first or be replaced alone. The
 * red point and the rows read the count through the same lookup, where a missing one is 0.
 */
#include "GameLogic/welfare/gifts/LevelLimitGiftData.h"

#include <algorithm>

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void LevelLimitGiftData::KeepPacks(const auto& entries) {
  m_packs.clear();
  for (const auto& entry : entries) {
    LimitedPack pack = {.id = entry.DangWei,
                        .title = entry.Title,
                        .awards = entry.BootyAwardList,
                        .cost = Cost::Money(entry.CurrencyType, entry.CurrencyCnt),
                        .limit = static_cast<int>(entry.MaxBuyCnt)};
    // Entries whose type has no Discount skip this at compile time, and the pack keeps 0, which
    // means none.
    if constexpr (requires { entry.Discount; }) pack.discount = entry.Discount;
    m_packs.push_back(std::move(pack));
  }
  std::ranges::stable_sort(m_packs, {}, &LimitedPack::id);
}

void LevelLimitGiftData::KeepCounts(const auto& entries) {
  // Each message replaces all the counts, so a pack that it leaves out reads as not bought.
  m_bought.clear();
  for (const auto& entry : entries) m_bought[entry.DangWei] = static_cast<int>(entry.BuyCnt);
}

void LevelLimitGiftData::Update(const net::CSNotifyLevelLimitGiftCfg& config) { KeepPacks(config.GiftDataList); }
void LevelLimitGiftData::Update(const net::CSNotifyLevelLimitGiftData& data) { KeepCounts(data.LevelLimitGiftList); }
void LevelLimitGiftData::Update(const net::CSNotifyFestLevelLimitGiftCfg& config) { KeepPacks(config.GiftDataList); }
void LevelLimitGiftData::Update(const net::CSNotifyFestLevelLimitGiftData& data) {
  KeepCounts(data.LevelLimitGiftList);
}

int LevelLimitGiftData::GetBuyCntByDangwei(uint32_t packId) const { return ValueOr(m_bought, packId, 0); }

bool LevelLimitGiftData::IsNeedLevelLimitGiftRed() const {
  return std::ranges::any_of(m_packs, [this](const LimitedPack& pack) {
    // A cost of 0 makes a pack free. With a limit of 1 it calls for the red point at 0 bought and
    // no longer at 1.
    return pack.cost.amount == 0 && GetBuyCntByDangwei(pack.id) < pack.limit;
  });
}

std::vector<Gift> LevelLimitGiftData::Gifts(const Delegate<void(uint32_t packId)>& buy) const {
  std::vector<Gift> gifts;
  for (const LimitedPack& pack : m_packs) {
    // A free pack gets no discount tag, whatever discount it carries.
    const bool isReduced = pack.discount != 0 && pack.cost.amount != 0;
    // The discount goes in as it is, unlike in GiftsOfPacks, where the figure is first divided by
    // 10.
    const std::string discount = LocalizationManager::Instance().DiscountFigure(static_cast<float>(pack.discount));
    // Each row holds its own copy of the delegate and the id, so it can be pressed after the
    // caller's delegate is gone.
    gifts.push_back({.id = pack.id,
                     .title = pack.title,
                     .awards = pack.awards,
                     .tag = isReduced ? Tr(TextDefine::ID_LABEL_WELFARE_TAB_DISCOUNT, discount) : "",
                     .bought = GetBuyCntByDangwei(pack.id),
                     .limit = pack.limit,
                     .cost = pack.cost,
                     .freeIsRed = true,
                     .advert = ResDef::AdType::AD_TYPE_ACTIVITY,
                     .advertParam = static_cast<int>(pack.id),
                     .activity = m_activity,
                     .saysSoldOut = true,
                     .buy = [buy, id = pack.id] { buy(id); }});
  }
  return gifts;
}

}  // namespace TzGame
