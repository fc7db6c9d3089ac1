// The offer with which hell, the bosses and XiangYang begin: LevelEvents::Offer opens it, and it is taken whole or
// rolled again for a rising price.
#pragma once

#include "GameProto/net/LevelEventType.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn::FirstSkills {

struct ReRolled {
  net::CSLevelEventData offer;
  int count = 0;  // of re-rolls in this chapter
};

// Both refuse an event of another type. The offer keeps its id, so that a client which misses the answer can go on.
ReRolled ReRoll(Player& player, uint32_t eventGid, net::LevelEventType type, int priceId);
// Gives the skills learned; to a repeat, the same ones without learning them again.
List<int32_t> Confirm(Player& player, uint32_t eventGid, net::LevelEventType type);

}  // namespace StandIn::FirstSkills
