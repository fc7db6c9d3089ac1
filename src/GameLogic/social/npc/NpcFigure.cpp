#include "GameLogic/social/npc/NpcFigure.h"

#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"

namespace TzGame {

void NpcFigure::Fill(const ResDef::MenPaiNpcConfig& npc) {
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(npc.MenPaiID)) m_imgScene.sprite(sect->IconName);
  m_imgIcon.sprite(npc.IconName);
  m_itemOffice.m_textTag.text(npc.Title);
  FillFavour(npc.NpcID);
}

void NpcFigure::FillFavour(uint32_t npcId) { m_itemFavour->Fill(MenPaiDataMgr::Instance().GetNcpData(npcId)); }

}  // namespace TzGame
