// Words that chapters bring while an activity runs, and whose sets are exchanged for rewards. `tiers` is the ConfigList
// of whichever message tells the client of them.
//
//   Serve<CSXinChunJiziExchangeReq>(server, [](Player& player, const auto& request) {
//     return ExchangeWords<CSXinChunJiziExchangeRes>(player, kWords, kFile->words.ConfigList, request.DangWei);
//   });
#pragma once

#include <set>

#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"

namespace net {
struct CSFinChapterRes;
}

namespace StandIn {

struct WordDrops {
  int perVictory = 0;  // a chapter that is lost brings one word if a stage of it was cleared
  int dailyLimit = 0;
  STORED(WordDrops, perVictory, dailyLimit)
};

template <class Tiers>
std::set<uint32_t> WordsOf(const Tiers& tiers) {
  std::set<uint32_t> words;
  for (const auto& tier : tiers) {
    for (const auto& need : tier.ConsumeList) words.insert(need.ItemID);
  }
  return words;
}

// For OnChapterEnded.
void DropWords(Player& player, net::CSFinChapterRes& result, ResDef::ActivityType activity,
               const std::set<uint32_t>& words, const WordDrops& drops);

// The message that tells how often each tier has been exchanged.
template <class Message, class Tiers>
Message WordExchangeCounts(const Player& player, ResDef::ActivityType activity, const Tiers& tiers) {
  const Purchases& exchanges = ThisRound<Purchases>(player, activity);
  Message message;
  for (const auto& tier : tiers) {
    message.GiftList.push_back({tier.DangWei, static_cast<uint32_t>(exchanges.CountOf(player, tier.DangWei).total)});
  }
  return message;
}

RewardList WordsFor(const auto& tier) {
  RewardList price;
  for (const auto& need : tier.ConsumeList) Rewards::Add(price, Rewards::Item(need.ItemID, need.ItemCnt));
  return price;
}

// Whether the role holds all words of a tier that he may still exchange.
template <class Tiers>
bool CanExchangeWords(const Player& player, ResDef::ActivityType activity, const Tiers& tiers) {
  const Purchases& exchanges = ThisRound<Purchases>(player, activity);
  return std::ranges::any_of(tiers, [&](const auto& tier) {
    return exchanges.CountOf(player, tier.DangWei).total < static_cast<int>(tier.ExchangeCnt) &&
           player.CanPay(Rewards::AsPrice(WordsFor(tier)));
  });
}

// Also in a grace period, in which chapters bring no more of them.
template <class Answer, class Tiers>
Answer ExchangeWords(Player& player, ResDef::ActivityType activity, const Tiers& tiers, uint32_t tierId) {
  using Tier = typename Tiers::value_type;
  RequireOpenOrInGrace(player, activity);
  const Tier& tier = Require(FindIn(tiers, &Tier::DangWei, tierId), "没有这项兑换");
  const Offer offer = {.id = tier.DangWei,
                       .rewards = tier.BootyAwardList,
                       .price = WordsFor(tier),
                       .limit = static_cast<int>(tier.ExchangeCnt)};
  return {.DangWei = static_cast<int32_t>(tier.DangWei),
          .BootyAwardList = ThisRound<Purchases>(player, activity).Buy(player, offer)};
}

}  // namespace StandIn
