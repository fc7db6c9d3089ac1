/*
 * Keeps the last list of target gifts and notes which types have a new offer. Update compares the
 * incoming list with the stored one before replacing it. A mark for a new type outlasts later
 * updates and goes only with MarkSeen.
 */
#include "GameLogic/welfare/offers/TargetGiftData.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/role/FuncOpenMgr.h"

namespace TzGame {
namespace {

using ResDef::FuncType;
using ResDef::TargetGiftType;

// The goal was reached and the gift not bought; whether its time is up is not asked here.
bool IsPending(const net::CSTargetGiftEntry& gift) { return gift.ReachTime != 0 && gift.BuyTime == 0; }

bool IsUnlocked(TargetGiftType type) {
  const auto isOpen = [](FuncType function) { return FuncOpenMgr::Instance().CheckFuncOpen(function); };
  switch (type) {
    case TargetGiftType::TARGET_GIFT_TYPE_ROLE_LEVEL: return isOpen(FuncType::FUNC_TYPE_TARGETGIFT_LEVEL);
    case TargetGiftType::TARGET_GIFT_TYPE_CHAPTER: return isOpen(FuncType::FUNC_TYPE_TARGETGIFT_CHAPTER);
    case TargetGiftType::TARGET_GIFT_TYPE_LOSE_CHAPTER: return isOpen(FuncType::FUNC_TYPE_TARGETGIFT_LOSE_CHAPTER);
    default: return false;
  }
}

}  // namespace

void TargetGiftData::Update(const net::CSNotifyTargetGiftData& data) {
  const auto wasPending = [this](const net::CSTargetGiftEntry& gift) {
    return std::ranges::any_of(m_data.TargetGiftList, [&gift](const net::CSTargetGiftEntry& before) {
      // The goods must match too: another gift of the same type is new, even if the earlier one is
      // still pending.
      return before.Type == gift.Type && before.GoodID == gift.GoodID && IsPending(before);
    });
  };
  for (const net::CSTargetGiftEntry& gift : data.TargetGiftList) {
    // At the login the stored list may be empty, and old offers would all look new.
    if (data.IsLogIn != 0 || !IsPending(gift) || wasPending(gift)) continue;
    m_newTypes.insert(static_cast<TargetGiftType>(gift.Type));
  }
  // Comes last, since wasPending reads the old list.
  m_data = data;
}

const net::CSTargetGiftEntry* TargetGiftData::GetTargetGiftEntry(TargetGiftType type) const {
  for (const net::CSTargetGiftEntry& gift : m_data.TargetGiftList) {
    if (static_cast<TargetGiftType>(gift.Type) == type && IsPending(gift)) return &gift;
  }
  return nullptr;
}

bool TargetGiftData::CheckTargetGiftOpen(TargetGiftType type) const {
  const net::CSTargetGiftEntry* gift = GetTargetGiftEntry(type);
  // Added in 64 bits so that the sum can't overflow. Reached at 1000 with a delay of 600, the gift
  // is open up to 1599 and closed at 1600.
  return gift != nullptr && IsUnlocked(type) &&
         int64_t{gift->ReachTime} + gift->DelayTime > TimeUtil::GetServerSeconds();
}

}  // namespace TzGame
