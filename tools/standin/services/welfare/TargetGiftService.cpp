// Offers that a level, a first victory or a first defeat brings, each for a day.
#include <ranges>

#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/TargetGiftType.h"
#include "GameProto/net/CSNotifyTargetGiftData.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/mainui/Functions.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

using enum ResDef::TargetGiftType;

// What target means depends on the type: a level for TARGET_GIFT_TYPE_ROLE_LEVEL, a chapter's id
// for the others. goodsId ties the offer to the goods that are ordered and paid.
struct TargetGift {
  ResDef::TargetGiftType type{};
  int64_t target = 0;
  int64_t goodsId = 0;
  STORED(TargetGift, type, target, goodsId)
};

// hours is how long an offer lasts; pauseHours is the least time from the start of one offer to
// the start of the next.
struct TargetGiftFile {
  int hours = 0;
  int pauseHours = 0;
  std::vector<TargetGift> gifts;
  STORED(TargetGiftFile, hours, pauseHours, gifts)
};

const DataFile<TargetGiftFile> kTargetGifts("offers/targetGifts");

// Entries are appended as offers start, so the last is the newest. They stay after a purchase or
// the end of their time, which is how OfferTargetGifts knows what the player has already been
// offered.
struct TargetGiftsOfRole {
  std::vector<net::CSTargetGiftEntry> entries;
  STORED(TargetGiftsOfRole, entries)
};

// A purchase ends an offer at once, otherwise its time does. With a ReachTime of 1000 and a
// DelayTime of 86400 it is over from 87400 on, that moment included.
bool IsOver(const Player& player, const net::CSTargetGiftEntry& gift) {
  return gift.BuyTime != 0 || gift.ReachTime + gift.DelayTime <= player.Now();
}

// The newest first, since the client offers the first of each kind.
void TellTargetGifts(Player& player, bool isLogin) {
  net::CSNotifyTargetGiftData message = {.IsLogIn = isLogin};
  for (const net::CSTargetGiftEntry& gift :
       std::views::reverse(std::as_const(player).Kept<TargetGiftsOfRole>().entries)) {
    if (!IsOver(player, gift)) message.TargetGiftList.push_back(gift);
  }
  // Sent even with an empty list, so that the client also learns when its last offer is gone.
  player.Push(message);
}

// Who fails among the elites, or gives up a chapter that he sweeps by now, needs no comfort about the chapter.
bool IsStillToWin(const Player& player, int64_t chapterId) {
  // A victory at the normal difficulty is what counts here, whichever difficulty the chapter was
  // lost at.
  return !HasCleared(player, {.ChapterID = static_cast<int32_t>(chapterId),
                              .Difficult = static_cast<uint32_t>(ResDef::LevelDifficultType::DifficultNormal)});
}

bool IsReached(const Player& player, const TargetGift& gift, const Deed& deed) {
  switch (gift.type) {
    // A leap by the GM line passes the levels between.
    case TARGET_GIFT_TYPE_ROLE_LEVEL:
      // The level must equal the target, not just reach it, so a player who is already past it
      // gets no offer later. std::cmp_equal compares correctly even if one side is signed and the
      // other is not.
      return deed.kind == Deed::kLevelled && deed.amount == 1 && std::cmp_equal(player.Base().Level, gift.target);
    case TARGET_GIFT_TYPE_CHAPTER: return deed.kind == Deed::kWonChapter && deed.subject == gift.target;
    // Types without a case of their own are treated as offers for a defeat, here and in FunctionOf
    // alike; a new type needs a case in both.
    default: return deed.kind == Deed::kLostChapter && deed.subject == gift.target && IsStillToWin(player, gift.target);
  }
}

ResDef::FuncType FunctionOf(ResDef::TargetGiftType type) {
  switch (type) {
    case TARGET_GIFT_TYPE_ROLE_LEVEL: return ResDef::FuncType::FUNC_TYPE_TARGETGIFT_LEVEL;
    case TARGET_GIFT_TYPE_CHAPTER: return ResDef::FuncType::FUNC_TYPE_TARGETGIFT_CHAPTER;
    default: return ResDef::FuncType::FUNC_TYPE_TARGETGIFT_LOSE_CHAPTER;
  }
}

// Offers open by themselves, so no two of them come in a row; a festival has one of its own each day.
bool IsTimeForOffer(const Player& player) {
  const auto& entries = player.Kept<TargetGiftsOfRole>().entries;
  // The newest entry is enough, as the earlier ones started before it. With pauseHours at 24, an
  // offer that started at hour 10 holds back others until hour 34, even if it was bought at once.
  const bool isSoon = !entries.empty() && player.Now() < entries.back().ReachTime + kTargetGifts->pauseHours * kHour;
  return !isSoon && !RoundOf(player, ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_ACTIVITY_GIFT).isOpen;
}

void OfferTargetGifts(Player& player, const Deed& deed) {
  bool isNew = false;
  for (const TargetGift& gift : kTargetGifts->gifts) {
    // The time is asked anew for each gift, because an entry added in this same loop counts too.
    // If one deed reaches two gifts, the one that stands first in the file wins and the pause
    // holds back the second.
    if (!IsReached(player, gift, deed) || !IsTimeForOffer(player)) continue;
    if (!IsFunctionOpen(player, FunctionOf(gift.type))) continue;
    auto& entries = player.Kept<TargetGiftsOfRole>().entries;
    // Each goodsId is offered once to a player; one that was bought or missed does not come back.
    if (FindIn(entries, &net::CSTargetGiftEntry::GoodID, gift.goodsId) != nullptr) continue;
    entries.push_back({.Type = static_cast<uint32_t>(gift.type),
                       .TargetParam = static_cast<uint32_t>(gift.target),
                       .GoodID = static_cast<uint32_t>(gift.goodsId),
                       .ReachTime = player.Now(),
                       .DelayTime = static_cast<int32_t>(kTargetGifts->hours * kHour)});
    isNew = true;
  }
  // Told once after the loop, and not at all for the many deeds that bring no offer.
  if (isNew) TellTargetGifts(player, /*isLogin=*/false);
}

// Null for goods that are no target gift; the handlers for orders and payments use this to let
// other goods pass.
const TargetGift* TargetGiftSoldAs(const PaidGoods& goods) {
  return FindIn(kTargetGifts->gifts, &TargetGift::goodsId, goods.GoodsID);
}

}  // namespace

void RegisterTargetGiftService(Server& server) {
  OnDeed(server, OfferTargetGifts);
  OnLogin(server, [](Player& player) { TellTargetGifts(player, /*isLogin=*/true); });
  OnReconnect(server, [](Player& player) { TellTargetGifts(player, /*isLogin=*/false); });
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (TargetGiftSoldAs(goods) == nullptr) return;
    const auto& entries = player.Kept<TargetGiftsOfRole>().entries;
    const auto* gift = FindIn(entries, &net::CSTargetGiftEntry::GoodID, goods.GoodsID);
    // Refuses an offer that the player never had, has bought or has let run out, before any money
    // is paid.
    Require(gift != nullptr && !IsOver(player, *gift), "这份礼包已经错过");
  });
  OnPaid(server, [](Player& player, Payment& payment) {
    if (TargetGiftSoldAs(payment.goods) == nullptr) return;
    auto& entries = player.Kept<TargetGiftsOfRole>().entries;
    // The time is not asked again here, so a payment that arrives after the offer ran out is still
    // noted. A BuyTime other than 0 makes IsOver true, and the list sent next leaves the offer
    // out.
    FindIn(entries, &net::CSTargetGiftEntry::GoodID, payment.goods.GoodsID)->BuyTime = player.Now();
    TellTargetGifts(player, /*isLogin=*/false);
  });
}

}  // namespace StandIn
