// How fond an NPC is of the player: his heart, its name, and the way to the next.
//
//   m_itemFavour->Fill(MenPaiDataMgr::Instance().GetNcpData(npcId));
#pragma once

#include "GameProto/net/CSMenPaiNpcEntry.h"
#include "UI/social/NpcWindows.ui.h"

namespace TzGame {

class FavourView : public FavourView_tpl {
 public:
  // A rise since the last call for the same NPC plays its effect. Null stands for somebody whom he has not met.
  void Fill(const net::CSMenPaiNpcEntry* npc);

 private:
  void PlayRise();

  std::optional<net::CSMenPaiNpcEntry> m_last;
};

}  // namespace TzGame
