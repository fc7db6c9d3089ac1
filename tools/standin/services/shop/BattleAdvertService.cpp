// The adverts within a chapter: a relive, and one more offer of skills.
#include "standin/Service.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/shop/Adverts.h"

namespace StandIn {
namespace {

// One more offer of skills.
void ServeExtraPick(Server& server, ResDef::AdType advert, net::LevelEventType pick) {
  // The offer is made first because its EventGID is needed to mark it. The mark in advertPicks is
  // what lets the hook below recognise an offer that came from an advert.
  OnAdvert(server, advert, [pick](Player& player, const WatchedAdvert& watched) {
    watched.answer.EventData = LevelEvents::Offer(player, pick);
    player.Kept<ChapterRun>().advertPicks.insert(watched.answer.EventData.EventGID);
  });
  OnAdvertAgain(server, advert, [pick](const Player& player, net::CSWatchAdRewardRes& answer) {
    const ChapterRun& run = player.Kept<ChapterRun>();
    // An offer counts as still open while its event is in the run's list. Both type and mark must
    // fit, so an event from elsewhere doesn't pass for a watched advert; the open one is sent
    // again unchanged.
    const auto* open = FindIf(run.events, [&](const net::CSLevelEventData& event) {
      return event.EventType == pick && run.advertPicks.contains(event.EventGID);
    });
    if (open != nullptr) answer.EventData = *open;
    return open != nullptr;
  });
}

}  // namespace

void RegisterBattleAdvertService(Server& server) {
  using enum ResDef::AdType;
  // The limits within a battle begin anew with each chapter, before its first advert can be
  // watched.
  OnChapterStarted(server, ResetAdvertsOfBattle);
  OnAdvert(server, AD_TYPE_DEATH, [](Player& player, const WatchedAdvert&) { ChapterFlow::GrantRelive(player); });
  // While the fight goes on and the granted relive is unused, watching again is not counted. The
  // answer needs no addition, as the relive is kept in the run.
  OnAdvertAgain(server, AD_TYPE_DEATH, [](const Player& player, net::CSWatchAdRewardRes&) {
    const ChapterRun& run = player.Kept<ChapterRun>();
    return run.IsFighting() && run.open.isReliveUnused;
  });
  ServeExtraPick(server, AD_TYPE_LEVEL_UP_SKILL, net::LevelEventType::LevelEventAdLevelUpSkill);
  ServeExtraPick(server, AD_TYPE_OPEN_BOX_SKILL, net::LevelEventType::LevelEventAdSupplySkill);
}

}  // namespace StandIn
