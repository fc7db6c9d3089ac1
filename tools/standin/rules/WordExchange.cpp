/*
 * Adds random words to a chapter's result while the activity is open, within a daily limit.
 */
#include "standin/rules/WordExchange.h"

#include "GameProto/net/CSFinChapterRes.h"

namespace StandIn {

void DropWords(Player& player, net::CSFinChapterRes& result, ResDef::ActivityType activity,
               const std::set<uint32_t>& words, const WordDrops& drops) {
  if (!RoundOf(player, activity).isOpen || (!result.IsFinChapter && result.Stage == 0)) return;
  // A reference, so each word raises the day's count: with 8 counted, a limit of 10 and 3 per
  // victory, 2 are added.
  int64_t& today = player.Count(Period::Day, std::string(EnumName(activity)) + " words");
  for (int left = result.IsFinChapter ? drops.perVictory : 1; left > 0 && today < drops.dailyLimit; --left) {
    Rewards::Add(result.BootyAwardList, Rewards::Item(player.Luck().AnyOf(words), 1));
    ++today;
  }
}

}  // namespace StandIn
