// The adverts within a chapter: a relive, and one more offer of skills.
#include "standin/Service.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/shop/Adverts.h"

namespace StandIn {

void RegisterBattleAdvertService(Server& server) {
  using enum ResDef::AdType;
  OnChapterStarted(server, ResetAdvertsOfBattle);
  OnAdvert(server, AD_TYPE_DEATH, [](Player& player, const WatchedAdvert&) { ChapterFlow::GrantRelive(player); });
  OnAdvert(server, AD_TYPE_LEVEL_UP_SKILL, [](Player& player, const WatchedAdvert& advert) {
    advert.answer.EventData = LevelEvents::Offer(player, net::LevelEventType::LevelEventAdLevelUpSkill);
  });
  OnAdvert(server, AD_TYPE_OPEN_BOX_SKILL, [](Player& player, const WatchedAdvert& advert) {
    advert.answer.EventData = LevelEvents::Offer(player, net::LevelEventType::LevelEventAdSupplySkill);
  });
}

}  // namespace StandIn
