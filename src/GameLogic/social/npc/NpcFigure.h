// An NPC before the hall of his sect, with his title and how fond he is of the player.
#pragma once

#include "GameLogic/social/npc/FavourView.h"

namespace ResDef {
struct MenPaiNpcConfig;
}

namespace TzGame {

class NpcFigure : public NpcFigure_tpl {
 public:
  void Fill(const ResDef::MenPaiNpcConfig& npc);
  void FillFavour(uint32_t npcId);
};

}  // namespace TzGame
