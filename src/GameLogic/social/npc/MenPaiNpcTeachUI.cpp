#include "GameLogic/social/npc/MenPaiNpcTeachUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/social/npc/NpcFigure.h"

namespace TzGame {

using net::XiuLianType;

void MenPaiNpcTeachUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnTeach.click([this] { Teach(); });
  const uint32_t menPaiId = MenPaiDataMgr::Instance().GetCurMenPaiId();
  if (const auto* leader = MenPaiCfgMgr::GetNpcLeaderCfg(menPaiId)) {
    m_textNpcName.text(leader->Name);
    m_itemFigure->Fill(*leader);
  }
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(menPaiId)) m_textDesc.text(sect->TeachText);
  if (const auto* office = MenPaiDataMgr::Instance().GetCurOfficeCfg()) {
    ShowCost(m_btnTeach.m_textCost, m_btnTeach.m_imgCost, office->TeachXiuLianMoneyType, office->TeachXiuLianMoneyCnt);
  }
}

void MenPaiNpcTeachUI::Teach() {
  const auto* office = MenPaiDataMgr::Instance().GetCurOfficeCfg();
  if (office == nullptr || !Cost::Money(office->TeachXiuLianMoneyType, office->TeachXiuLianMoneyCnt).Check()) return;
  MenPaiNetMsgMgr::Instance().MenPaiStartXiuLianReq(XiuLianType::Taught);
  Close();
}

}  // namespace TzGame
