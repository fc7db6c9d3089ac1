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

ReRolled ReRoll(Player& player, uint32_t eventGid, net::LevelEventType type, int priceId) {
  const net::CSLevelEventData old = TakeOffer(player, eventGid, type);
  ChapterRun& run = player.Kept<ChapterRun>();
  player.Pay(Price::Ladder(priceId, ++run.reRollCount));
  LevelEvents::Offer(player, type, old.SkillCount());
  run.events.back().EventGID = eventGid;
  return {run.events.back(), run.reRollCount};
}

List<int32_t> Confirm(Player& player, uint32_t eventGid, net::LevelEventType type) {
  ChapterRun& run = player.Kept<ChapterRun>();
  if (run.firstSkills && run.firstSkills->EventGID == eventGid) return run.firstSkills->SkillList;
  run.firstSkills = TakeOffer(player, eventGid, type);
  LevelEvents::Learn(player, run.firstSkills->SkillList);
  return run.firstSkills->SkillList;
}

}  // namespace StandIn::FirstSkills
