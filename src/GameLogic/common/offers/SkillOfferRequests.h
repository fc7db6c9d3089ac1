// Rolling an offer of first skills again; each mode has a message of its own for it.
#pragma once

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/CSLevelEventData.h"

namespace TzGame {

// The offer that the server may have rolled anew without being heard; 0 for none.
inline uint32_t unansweredReRoll = 0;

// The event fills the open window again.
template <class Request, class Skills>
void ReRollOffer(uint32_t eventGid, Event<uint32_t, int32_t, Skills, int32_t> refresh) {
  unansweredReRoll = eventGid;
  const auto show = [refresh](const typename Request::AnswerType& answer) {
    unansweredReRoll = 0;
    const net::CSLevelEventData& offer = answer.EventData;
    refresh(offer.EventGID, offer.SkillCount(), offer.SkillList, answer.ReRandNum);
  };
  const auto forget = [] { unansweredReRoll = 0; };
  Ask(Request{eventGid}, show, {.onRefused = [forget](const net::ProtoResult&) { forget(); }, .onLost = forget});
}

}  // namespace TzGame
