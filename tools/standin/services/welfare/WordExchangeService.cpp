// The welfare centre's word exchange.
#include "standin/rules/WordExchange.h"

#include "GameProto/net/FestivalSignInMessages.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

// The exchange list serves twice: it is sent to the client as it is, and WordsOf reads from it
// which words there are. A change to the list therefore changes the drops as well.
struct WordsFile {
  net::CSNotifyFestivalExchangeCfg exchange;
  WordDrops drops;
  STORED(WordsFile, exchange, drops)
};

const DataFile<WordsFile> kWords("welfare/words");

// Counting, exchanging and dropping all name this activity, which keeps them on the same round.
constexpr auto kWordExchange = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_EXCHANGE;

}  // namespace

void RegisterWordExchangeService(Server& server) {
  Sync<net::CSNotifyFestivalExchangeCfg>(server, [](const Player&) { return kWords->exchange; });
  Sync<net::CSNotifyFestivalExchangeData>(server, [](const Player& player) {
    return WordExchangeCounts<net::CSNotifyFestivalExchangeData>(player, kWordExchange, kWords->exchange.ConfigList);
  });
  Serve<net::CSFestivalExchangeExchangeReq>(server,
                                            [](Player& player, const net::CSFestivalExchangeExchangeReq& request) {
                                              return ExchangeWords<net::CSFestivalExchangeExchangeRes>(
                                                  player, kWordExchange, kWords->exchange.ConfigList, request.DangWei);
                                            });
  OnChapterEnded(server, [](Player& player, net::CSFinChapterRes& result) {
    // The words to drop are worked out from the list at each chapter's end, so no second list has
    // to be kept in step with it.
    DropWords(player, result, kWordExchange, WordsOf(kWords->exchange.ConfigList), kWords->drops);
  });
  OnVeteran(server, [](Player& player) {
    // The numbers go by position: 3 of the first word that WordsOf gives, 1 of the second, none of
    // the fifth. There are seven, and kHeld needs one for each word of the list.
    constexpr int kHeld[] = {3, 1, 2, 4, 0, 2, 1};
    auto count = std::begin(kHeld);
    for (const uint32_t word : WordsOf(kWords->exchange.ConfigList)) {
      if (*count > 0) player.GrantItem(word, *count);
      // Has to move on for a skipped word too, or the later words would get the numbers of their
      // neighbours.
      ++count;
    }
  });
}

}  // namespace StandIn
