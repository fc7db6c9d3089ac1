/*
 * Leads a member's practice through three states: idle with two ways to begin, busy with a
 * progress bar, and done with a button to collect. Fill writes cost, yield and remaining count
 * when the data change and ends in RefreshState, which picks the state and also runs every second,
 * so that busy can turn into done between two changes. Beginning alone and collecting are
 * requests; beginning under the leader goes through another window.
 */
#include "GameLogic/social/menpai/MenPaiXiuLianUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/social/menpai/JobProgress.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using net::XiuLianType;

const MenPaiDataMgr& Member() { return MenPaiDataMgr::Instance(); }

// A running practice keeps the level at which it was begun.
uint32_t Yield() {
  if (Member().IsInXiuLian()) {
    const net::CSMenPaiXiuLianData& practice = *Member().GetXiuLianData();
    return MenPaiCfgMgr::GetXiuWeiOfPractice(static_cast<XiuLianType>(practice.XiuLianType),
                                             practice.StartXiuLianRoleLv);
  }
  // While idle this is a forecast for practising alone at the present level, and 0 without a role.
  return CurrentRole() ? MenPaiCfgMgr::GetXiuWeiOfPractice(XiuLianType::Alone, CurrentRole()->Level()) : 0;
}

}  // namespace

void MenPaiXiuLianUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnSelf.click([this] { PractiseAlone(); });
  m_btnShiFu.click([] {
    if (!Member().CheckXiuLianCnt()) return Tip(TextDefine::ID_TIPS_MENPAI_XIULIAN_NO_CNT);
    IMenPaiUI::ShowXiulianTeachUI();
  });
  m_btnGet.click([] { MenPaiNetMsgMgr::Instance().MenPaiFinishXiuLianReq(); });
  // Stays outside Fill, because each call makes another model and plays the effect again.
  ShowRole();
  live([this] { Fill(); }, IMenPaiLogic::OnMenPaiBaseDataChange, IMenPaiLogic::OnMenPaiXiuLianDataChange,
       IActorLogicEvent::OnMainPlayerLevelDataChange);
  Scope().Every(1, [this] { RefreshState(); });
}

void MenPaiXiuLianUI::ShowRole() {
  constexpr float kScale = 200;
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(Member().GetCurMenPaiId())) {
    m_imgScene.sprite(sect->IconName);
  }
  if (auto* role = CreateWidgetByType<UIActorWidget>(m_rectModel)) {
    role->SetPlayerModelDazuo(0);
    role->ChangeScale(kScale);
  }
  PlayEffect(*this, m_tfEffect, CommonEffectID::EffectJingJieArea);
}

void MenPaiXiuLianUI::Fill() {
  // Without an office the cost is left as it stands, while the rest is still filled.
  if (const auto* office = Member().GetCurOfficeCfg()) {
    ShowCost(m_btnSelf.m_textCost, m_btnSelf.m_imgCost, office->SelfXiuLianMoneyType, office->SelfXiuLianMoneyCnt);
  }
  m_textXiuLianVal.text(Tr(TextDefine::ID_COLOR_MENPAI_XIULIAN, ShortCount(Yield())));
  m_textTimeLeft.number(Member().GetXiuLianLeftCnt());
  // Greying is not relied on to stop a tap: both handlers test the count themselves and answer
  // with a tip.
  for (const ButtonHandle& button : {ButtonHandle(m_btnSelf), ButtonHandle(m_btnShiFu)}) {
    button.grey(!Member().CheckXiuLianCnt());
  }
  RefreshState();
}

void MenPaiXiuLianUI::RefreshState() {
  const bool isDone = Member().IsXiuLianComplete();
  // A finished practice still counts as being in practice until it is collected, so it has to be
  // taken out here. Otherwise the progress and the button to collect would show together.
  const bool isBusy = Member().IsInXiuLian() && !isDone;
  m_goIdle.show(!Member().IsInXiuLian());
  m_goBusy.show(isBusy);
  m_btnGet.show(isDone);
  // The practice data are read only while one is under way, as there may be none when idle.
  if (isBusy) {
    m_itemProgress->Fill(Member().GetXiuLianData()->StartXiuLianTime, MenPaiCfgMgr::MenPaiParamCfg().XiuLianTime,
                         TimeUtil::LeadingZeroUnits::Write);
  }
}

void MenPaiXiuLianUI::PractiseAlone() {
  // The count is tested before the money, so a member with no practice left is told so whatever he
  // can pay.
  if (!Member().CheckXiuLianCnt()) return Tip(TextDefine::ID_TIPS_MENPAI_XIULIAN_NO_CNT);
  const auto* office = Member().GetCurOfficeCfg();
  if (!Cost::Money(office->SelfXiuLianMoneyType, office->SelfXiuLianMoneyCnt).Check()) return;
  MenPaiNetMsgMgr::Instance().MenPaiStartXiuLianReq(XiuLianType::Alone);
}

}  // namespace TzGame
