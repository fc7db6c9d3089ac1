/*
 * Builds the window with two tabs, the pool page and the soul page, and keeps the pool's name and
 * the tabs' red points up to date. OnCreate binds the pages and ties Fill to events of the souls,
 * the role and the pool; Fill then reads everything anew from LingGenSysMgr.
 */
#include "GameLogic/treasure/linggen/LingGenSysUI.h"

#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/growth/SoulPage.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/events/ISoulLogic.h"
#include "GameLogic/treasure/linggen/LingChiPage.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameProto/ResDef/LingChiLevelConfig.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

enum class LingGenTab { LingChi, LingGen };

}  // namespace

void LingGenSysUI::OnCreate() {
  HideModelsBeneath(*this);
  Pages().BindChildPage<LingChiPage>(LingGenTab::LingChi, TextDefine::ID_LABEL_LING_LINGCHI_TAB, "lg_pool");
  Pages().BindChildPage<SoulPageOf<ResDef::ResSoulType::SOUL_RES_LINGGEN>>(
      LingGenTab::LingGen, TextDefine::ID_LABEL_LING_LINGGEN_TAB, "it_soul_water");
  // The pool's name is shown only beside the souls.
  Pages().AddSwitchAction([this](PageId, PageId tab) { m_itemPoolName.show(tab == PageId(LingGenTab::LingGen)); });
  ShowTabs(LingGenTab::LingChi);
  // The role's level is among the triggers because IsCanUpLingChi compares it with the pool's row.
  live([this] { Fill(); }, ISoulLogic::OnSoulDataChange, IActorLogicEvent::OnMainPlayerLevelChange,
       IActorLogicEvent::OnMainPlayerEquipChange, ILingGenUI::UpdateLingGenData, ILingGenUI::UpdataLingQi);
}

// The souls go by the pool's level.
void LingGenSysUI::Fill() {
  const ResDef::LingChiLevelConfig* level = LingGenSysMgr::Instance().LevelRow();
  // Without a row, as before the first pool push, the name is blank.
  m_itemPoolName.m_textInfo.text(level ? level->Name : "");
  Pages().SetTabRedNode(LingGenTab::LingChi, LingGenSysMgr::Instance().IsNeedRed());
  Pages().SetTabRedNode(LingGenTab::LingGen, LingGenSysMgr::Instance().CheckSoulPageRedPoint());
}

}  // namespace TzGame
