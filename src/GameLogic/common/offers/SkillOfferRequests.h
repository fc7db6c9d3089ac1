// Rolling an offer of first skills again; each mode has a message of its own for it.
#pragma once

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/CSLevelEventData.h"

namespace TzGame {

// The event fills the open window again.
template <class Request, class Skills>
void ReRollOffer(uint32_t eventGid, Event<uint32_t, int32_t, Skills, int32_t> refresh) {
  Ask(Request{eventGid}, [refresh](const typename Request::AnswerType& answer) {
    const net::CSLevelEventData& offer = answer.EventData;
    refresh(offer.EventGID, offer.SkillCount(), offer.SkillList, answer.ReRandNum);
  });
}

}  // namespace TzGame
