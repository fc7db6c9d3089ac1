/*
 * Carries the opening offer of skills from its first draw to the moment it is learned whole. Offer
 * opens the event in the chapter's run, each ReRoll closes it, takes the price and opens another
 * of the same size, and Confirm teaches the skills. The run keeps both the last pair of event ids
 * and the offer that was taken, and from these a repeated request is answered.
 */
#include "standin/services/level/FirstSkills.h"

#include "standin/services/level/LevelEvents.h"

namespace StandIn::FirstSkills {
namespace {

net::CSLevelEventData TakeOffer(Player& player, uint32_t eventGid, net::LevelEventType type) {
  net::CSLevelEventData offer = LevelEvents::Take(player, eventGid);
  Require(offer.EventType == type, "机缘已过");
  return offer;
}

}  // namespace

void Offer(Player& player, net::LevelEventType type, int count) {
  ChapterRun& run = player.Kept<ChapterRun>();
  run.reRollCount = 0;  // the client begins to count anew, too
  if (FindIn(run.events, &net::CSLevelEventData::EventType, type) == nullptr) LevelEvents::Offer(player, type, count);
}

uint32_t MeantGid(const Player& player, uint32_t eventGid) {
  const SkillReRoll& last = player.Kept<ChapterRun>().lastReRoll;
  return eventGid == last.oldGid ? last.newGid : eventGid;
}

ReRolled ReRoll(Player& player, uint32_t eventGid, net::LevelEventType type, int priceId) {
  ChapterRun& run = player.Kept<ChapterRun>();
  // After 7 was rolled into 8, a repeat that names 7 gets 8 again, with nothing paid and the count
  // unchanged.
  if (const uint32_t unseen = MeantGid(player, eventGid); unseen != eventGid) {
    return {Require(FindIn(run.events, &net::CSLevelEventData::EventGID, unseen), "机缘已过"), run.reRollCount};
  }
  const net::CSLevelEventData old = TakeOffer(player, eventGid, type);
  // The count rises first, so the first re-roll pays step 1.
  player.Pay(Price::Ladder(priceId, ++run.reRollCount));
  const net::CSLevelEventData rolled = LevelEvents::Offer(player, type, old.SkillCount());
  run.lastReRoll = {eventGid, rolled.EventGID};
  return {rolled, run.reRollCount};
}

List<int32_t> Confirm(Player& player, uint32_t eventGid, net::LevelEventType type) {
  ChapterRun& run = player.Kept<ChapterRun>();
  const uint32_t meant = MeantGid(player, eventGid);
  if (run.firstSkills && run.firstSkills->EventGID == meant) return run.firstSkills->SkillList;
  run.firstSkills = TakeOffer(player, meant, type);
  LevelEvents::Learn(player, run.firstSkills->SkillList);
  return run.firstSkills->SkillList;
}

}  // namespace StandIn::FirstSkills
