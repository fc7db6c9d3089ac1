// Sweeps: the rewards of a cleared chapter without its battles, for a ticket, for diamonds or for an advert.
#include "GameProto/net/CSLevelSaoDangReq.h"
#include "GameProto/net/CSLevelSaoDangRes.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/ChapterRun.h"
#include "standin/services/level/Sweeps.h"
#include "standin/services/shop/Adverts.h"
#include "standin/services/shop/Privileges.h"

namespace StandIn {
namespace {

// Shared by both ways to sweep, so an advert replaces the ticket or the diamonds but not the
// stamina. Stamina is taken only after the chapter is known to allow sweeps and to be cleared.
const ResDef::ChapterConfig& TakeSweepStamina(Player& player, const net::ChapterInfo& key) {
  const ResDef::ChapterConfig& chapter = ChapterRow(key);
  Require(chapter.IsCanSaoDang != 0, "该章节不能扫荡");
  Require(HasCleared(player, key), "通关本章后才能扫荡");
  player.Pay(ResDef::CurrencyType::CURRENCY_STMA, chapter.StartCostStma);
  return chapter;
}

// Experience is for the whole chapter: a BaseExp of 20 over 15 stages gives 300. The booty is
// rolled with the level he has before that experience is granted.
RewardList GrantSweep(Player& player, const ResDef::ChapterConfig& chapter) {
  RewardList rewards = Rewards::Money(ResDef::CurrencyType::CURRENCY_EXP, chapter.BaseExp * chapter.StageCount);
  Rewards::Add(rewards, Rewards::Roll(chapter.SaoDangBootyListID, player.Base().Level, player.Luck()));
  player.Did({kSweptDeed, 1, chapter.ChapterID});
  return player.Grant(rewards);
}

// Spends a ticket if he has one, and the discounted diamonds only if he has none.
net::CSLevelSaoDangRes SweepForPrice(Player& player, const net::CSLevelSaoDangReq& request) {
  const ResDef::ChapterConfig& chapter = TakeSweepStamina(player, request.Chapter);
  const int64_t diamonds = Discounted(player, ResDef::PrivilegeType::PRIVILEGE_SAODANG, chapter.SaoDangCostDiamond);
  const bool hasTicket = player.CountOf(chapter.SaoDangCostItemID) > 0;
  player.Pay(hasTicket ? Price::Goods(chapter.SaoDangCostItemID, 1)
                       : Price::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, diamonds));
  return {.BootyList = GrantSweep(player, chapter)};
}

void SweepForAdvert(Player& player, const WatchedAdvert& advert) {
  // Both parameters are read below to make the chapter's key, so fewer than two must be refused
  // first.
  Require(advert.params.size() >= 2, "没有这个章节");
  const ResDef::ChapterConfig& chapter = TakeSweepStamina(player, {advert.params[0], advert.params[1]});
  // The rewards join the advert's own answer, since this handler returns nothing.
  Rewards::Add(advert.answer.BootyList, GrantSweep(player, chapter));
}

}  // namespace

void RegisterSweepService(Server& server) {
  Serve<net::CSLevelSaoDangReq>(server, SweepForPrice);
  OnAdvert(server, ResDef::AdType::AD_TYPE_SAODANG, SweepForAdvert);
}

}  // namespace StandIn
