/*
 * Fills the sect page of a member and ties its buttons to the other sect windows. Each part is
 * registered with just the events that change it, so a change of contribution rewrites one number
 * and leaves NPCs and log alone. Windows are opened through IMenPaiUI, while leaving the sect goes
 * to MenPaiSys. The red marks share one change event, at which each asks its own rule again.
 */
#include "GameLogic/social/menpai/MenPaiMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// The feature must be open for the role and the sect data must offer an entrance; either alone
// keeps the button hidden.
bool IsEncounterWaiting() {
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_MEN_PAI_QI_YU) &&
         MenPaiDataMgr::Instance().CheckMenPaiEncouterEntrence();
}

}  // namespace

void MenPaiMainUINpcItem::Fill(const ResDef::MenPaiNpcConfig& npc) {
  m_textName.text(npc.Name);
  m_imgIcon.sprite(npc.IconName);
  // Keeps only the id, so the click does not depend on the config reference after Fill has
  // returned.
  click([id = npc.NpcID] { IMenPaiUI::ShowMenPaiNpcUI(id); });
}

void MenPaiMainUI::OnCreate() {
  BindButtons();
  live([this] { FillSect(); }, IMenPaiLogic::OnMenPaiBaseDataChange);
  live([this] { FillNpcs(); }, IMenPaiLogic::OnMenPaiBaseDataChange);
  live([this] { m_textGongxian.number(MenPaiDataMgr::Instance().GetCurMenPaiGongXian()); },
       IMenPaiLogic::OnMenPaiGongXianChange);
  live([this] { m_itemLog->Fill(MenPaiDataMgr::Instance().GetEventString(/*ofPartners=*/false)); },
       IMenPaiLogic::OnMenPaiBaseDataChange, IMenPaiLogic::OnMenPaiEventDataChange);
  // Each half of the test changes by an event of its own, so both are named; with one missing, the
  // button could lag behind.
  live([this] { m_btnQiYu.show(IsEncounterWaiting()); }, IMenPaiUI::OnMenPaiEncouterChanged,
       IFuncOpenLogic::OnFuncOpenDataChange);
  // Started once at creation and not in a refill, so that repeated data changes do not start it
  // again.
  PlayEffect(*this, m_itemEncouterRed, CommonEffectID::EffectRedPoint);
}

// The mark for the arts has two causes, an art to learn or a greeting that is due, and therefore
// also listens to NPC changes.
void MenPaiMainUI::BindButtons() {
  m_btnDonate.click([] { IMenPaiUI::ShowMenPaiDonateUI(); });
  m_btnTask.click([] { IMenPaiUI::ShowMenPaiTaskUI(); });
  m_btnFenglu.click([] {
    // Tested at the moment of the click, so a salary already taken gives a tip and no window.
    if (!MenPaiDataMgr::Instance().CanGetFenglu()) return Tip(TextDefine::ID_TIPS_MENPAI_FENGLU_ALREADY_GET);
    IMenPaiUI::ShowMenPaiFengluUI();
  });
  m_btnXiulian.click([] { IMenPaiUI::ShowMenPaiXiulianUI(); });
  m_btnLeave.click([] { MenPaiSys::Instance().ReqLeaveMenPai(); });
  m_btnQiYu.click([] { IMenPaiUI::ShowMenPaiEncouterUI(); });
  m_btnInfo.click([this] { ShowInfo(true); });
  m_btnCloseInfo.click([this] { ShowInfo(false); });

  // The tests below keep this reference after the method has ended; it names the shared instance,
  // not a local copy.
  const MenPaiSys& rules = MenPaiSys::Instance();
  const auto change = IMenPaiLogic::OnMenPaiRedChange;
  red(m_btnDonate.m_goRed, [&rules] { return rules.CheckDonateRedPoint(); }, change);
  red(m_btnTask.m_goRed, [&rules] { return rules.CheckTaskRedPoint(); }, change);
  red(m_btnFenglu.m_goRed, [&rules] { return rules.CheckFengluRedPoint(); }, change);
  red(m_btnXiulian.m_goRed, [&rules] { return rules.CheckXiuLianRedPoint(); }, change);
  // The leader teaches, and is greeted first.
  red(
      m_itemGongfaRed, [&rules] { return rules.CheckGongfaRedPoint() || MenPaiDataMgr::Instance().IsCanQingAn(); },
      change, IMenPaiLogic::OnMenPaiNpcDataChange);
}

void MenPaiMainUI::FillSect() {
  const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(MenPaiDataMgr::Instance().GetCurMenPaiId());
  // Without a config for the current sect the page keeps its former picture and texts.
  if (sect == nullptr) return;
  m_imgScene.sprite(sect->IconName);
  m_textMenpaiName.text(sect->Name);
  m_textMenPaiInfoTitle.text(sect->Name);
  m_textMenPaiInfo.text(sect->Desc);
}

void MenPaiMainUI::FillNpcs() {
  const std::array cells = {&m_itemNpc1, &m_itemNpc2, &m_itemNpc3, &m_itemNpc4, &m_itemNpc5};
  const auto npcs = MenPaiCfgMgr::GetMenPaiNpcCfgs(MenPaiDataMgr::Instance().GetCurMenPaiId());
  // The cells are fixed in number: with three NPCs, the fourth and fifth are hidden, and the size
  // test also guards the index.
  for (size_t i = 0; i < cells.size(); ++i) {
    cells[i]->show(i < npcs.size());
    if (i < npcs.size()) (*cells[i])->Fill(*npcs[i]);
  }
}

}  // namespace TzGame
