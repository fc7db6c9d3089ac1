// The word exchange: chapters bring words while it runs, and sets of them are exchanged for rewards.
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

struct WordsFile {
  net::CSNotifyFestivalExchangeCfg exchange;
  int wordsPerVictory = 0;
  int dailyLimit = 0;
  STORED(WordsFile, exchange, wordsPerVictory, dailyLimit)
};

const DataFile<WordsFile> kWords("welfare/words");

constexpr auto kWordExchange = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_EXCHANGE;

std::set<uint32_t> AllWords() {
  std::set<uint32_t> words;
  for (const auto& tier : kWords->exchange.ConfigList) {
    for (const auto& need : tier.ConsumeList) words.insert(need.ItemID);
  }
  return words;
}

net::CSNotifyFestivalExchangeData ExchangeCounts(const Player& player) {
  const Purchases& exchanges = ThisRound<Purchases>(player, kWordExchange);
  net::CSNotifyFestivalExchangeData message;
  for (const auto& tier : kWords->exchange.ConfigList) {
    message.GiftList.push_back({tier.DangWei, static_cast<uint32_t>(exchanges.CountOf(player, tier.DangWei).total)});
  }
  return message;
}

net::CSFestivalExchangeExchangeRes ExchangeWords(Player& player, const net::CSFestivalExchangeExchangeReq& request) {
  RequireOpen(player, kWordExchange);
  const auto& tiers = kWords->exchange.ConfigList;
  const auto& tier = Require(FindIn(tiers, &net::CSFestivalExchangeCfgEntry::DangWei, request.DangWei), "没有这项兑换");
  RewardList price;
  for (const auto& need : tier.ConsumeList) Rewards::Add(price, Rewards::Item(need.ItemID, need.ItemCnt));
  const Offer offer = {
      .id = tier.DangWei, .rewards = tier.BootyAwardList, .price = price, .limit = static_cast<int>(tier.ExchangeCnt)};
  return {.DangWei = static_cast<int32_t>(tier.DangWei),
          .BootyAwardList = ThisRound<Purchases>(player, kWordExchange).Buy(player, offer)};
}

void DropWords(Player& player, net::CSFinChapterRes& result) {
  if (!RoundOf(player, kWordExchange).isOpen || (!result.IsFinChapter && result.Stage == 0)) return;
  int64_t& today = player.Count(Period::Day, "words");
  const std::set<uint32_t> words = AllWords();
  for (int left = result.IsFinChapter ? kWords->wordsPerVictory : 1; left > 0 && today < kWords->dailyLimit; --left) {
    Rewards::Add(result.BootyAwardList, Rewards::Item(player.Luck().AnyOf(words), 1));
    ++today;
  }
}

}  // namespace

void RegisterWordExchangeService(Server& server) {
  Sync<net::CSNotifyFestivalExchangeCfg>(server, [](const Player&) { return kWords->exchange; });
  Sync<net::CSNotifyFestivalExchangeData>(server, ExchangeCounts);
  Serve<net::CSFestivalExchangeExchangeReq>(server, ExchangeWords);
  OnChapterEnded(server, DropWords);
  OnVeteran(server, [](Player& player) {
    constexpr int kHeld[] = {3, 1, 2, 4, 0, 2, 1};
    auto count = std::begin(kHeld);
    for (const uint32_t word : AllWords()) {
      if (*count > 0) player.GrantItem(word, *count);
      ++count;
    }
  });
}

}  // namespace StandIn
