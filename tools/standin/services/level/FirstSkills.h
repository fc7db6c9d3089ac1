// The offer with which hell, the bosses and XiangYang begin: it is taken whole, or rolled again for a rising price.
//
//   FirstSkills::Offer(player, LevelEventCustomBossInitSkill, 6);  // when the first stage is won
//   FirstSkills::ServeAnswers<CSCustomBossReRandSkillReq, CSCustomBossConfirmSkillReq>(
//       server, LevelEventCustomBossInitSkill, [] { return priceId; });
#pragma once

#include "GameProto/net/LevelEventType.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn::FirstSkills {

struct ReRolled {
  net::CSLevelEventData offer;
  int count = 0;  // of re-rolls in this chapter
};

// The stage's answer carries it. One that is still open stays as it is.
void Offer(Player& player, net::LevelEventType type, int count);

// Both refuse an event of another type. A client that has missed the answer to a re-roll still names the offer before:
// it gets the one that it has paid for.
ReRolled ReRoll(Player& player, uint32_t eventGid, net::LevelEventType type, int priceId);
// Gives the skills learned; to a repeat, the same ones without learning them again.
List<int32_t> Confirm(Player& player, uint32_t eventGid, net::LevelEventType type);
// The event that such a client means.
uint32_t MeantGid(const Player& player, uint32_t eventGid);

// Each mode has a pair of requests of its own. The price is one of LadderPriceConfig.
template <class ReRollRequest, class ConfirmRequest>
void ServeAnswers(Server& server, net::LevelEventType type, int (*priceId)()) {
  Serve<ReRollRequest>(server, [type, priceId](Player& player, const ReRollRequest& request) {
    const auto [offer, count] = ReRoll(player, request.EventGID, type, priceId());
    return typename ReRollRequest::AnswerType{.EventData = offer, .ReRandNum = count};
  });
  Serve<ConfirmRequest>(server, [type](Player& player, const ConfirmRequest& request) {
    return typename ConfirmRequest::AnswerType{.SkillList = Confirm(player, request.EventGID, type)};
  });
}

}  // namespace StandIn::FirstSkills
