// A pack that is sold a limited number of times: for a currency, for money, for an advert or for nothing.
#pragma once

#include <optional>
#include <string>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/ResDef/AdType.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

struct GiftBagData;

// Which number stands before the limit.
enum class LimitCount { Left, Bought };

struct Gift {
  // Paid goods with the limit that the shop counts; buying starts the payment.
  static Gift OfGoods(const GiftBagData& goods);

  bool IsSoldOut() const { return limit && bought >= *limit; }
  bool IsFree() const { return money.empty() && cost.amount == 0; }

  uint32_t id = 0;  // keeps its place in an open list
  std::string title;
  net::CSBootyAwardList awards;
  std::string icon = {};  // without one, a parcel or chest after its best reward
  std::string tag = {};   // "8折"

  int bought = 0;
  std::optional<int> limit = {};
  LimitCount count = LimitCount::Left;
  TextId limitText = TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT;  // its places take the count and the limit

  Cost cost = {};
  bool checksCost = true;     // false leaves a shortage to the server
  std::string money = {};     // a price in money, as it is written, in place of `cost`
  std::string oldPrice = {};  // struck out
  bool freeIsRed = false;     // with a red point while it is free and left
  // A free gift is had for this advert while one can be shown; `buy` follows the film.
  ResDef::AdType advert{};
  int advertParam = 0;

  // With it, a tap after the activity's end only says so.
  ResDef::ActivityType activity{};
  TextId overTip = TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END;
  // The button is grey and does nothing, as before the gift's day.
  bool isLocked = false;
  bool saysSoldOut = false;  // to a tap; without it a gift that is sold out takes none
  Delegate<void()> buy = {};
};

// A price in money as this build's area writes it.
std::string MoneyPriceText(int price, const std::string& dollarPrice, const std::string& localPrice);

}  // namespace TzGame
