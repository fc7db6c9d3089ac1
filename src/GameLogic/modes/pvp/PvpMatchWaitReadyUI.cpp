/*
 * Shows who has confirmed a found match, with the time left on the cancel button. The buttons only
 * send requests; the window changes when PvpSys reports new player data or statuses. It closes
 * once PvpSys is no longer matching, not when the countdown reaches zero.
 */
#include "GameLogic/modes/pvp/PvpMatchWaitReadyUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/events/IPvpLogic.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

void PvpMatchWaitReadyUIHeadItem::SetValue(const PvpMatchPlayerData& player) {
  m_itemPlayerHead->SetValue(player.BaseShowData(), HeadLevel::Hide);
  m_imgReady.show(player.IsReady());
}

void PvpMatchWaitReadyUI::OnCreate() {
  m_btnConfirm.click([] { PvpNetMsgMgr::Instance().PvpConfirmMatchReq(); });
  m_btnCanle.click([] { PvpNetMsgMgr::Instance().PvpCancelMatchReq(); });
  PlayEffect(*this, m_tfYeziEffect, CommonEffectID::EffectPvpMatchZhuye);
  live([this] { Fill(); }, IPvpLogic::OnPvpMatchTeamPlayerDataChange, IPvpLogic::OnPvpMatchTeamPlayerStateChange);
  AddUIEvent(IPvpLogic::OnPvpMatchStateChange, [this] {
    if (!PvpSys::Instance().IsMatching()) Close();
  });
  ShowTimeLeft();
  Scope().Every(1, [this] { ShowTimeLeft(); });
}

void PvpMatchWaitReadyUI::Fill() {
  const PvpSys& matching = PvpSys::Instance();
  m_headList.fill(*this, m_tfPlayerIconRoot, matching.GetAllMatchPlayerDatas(), &PvpMatchWaitReadyUIHeadItem::SetValue);
  // A player missing from the list counts as not ready, so the buttons stay until his own
  // confirmation is known.
  const PvpMatchPlayerData* self = matching.GetMatchPlayerData(CurrentRole()->roleid());
  const bool isReady = self != nullptr && self->IsReady();
  m_goBtnNode.show(!isReady);
  m_goReadyTipsNode.show(isReady);
  m_textReadyNum.text(Tr(TextDefine::ID_TIPS_PVP_READY_NUM, matching.GetReadyPlayerCnt(),
                         IntParam(ResDef::PvpFuncID::PvpMatchPlayerCount)));
}

void PvpMatchWaitReadyUI::ShowTimeLeft() {
  // The deadline is in server seconds, so it is compared with the server's clock. With a deadline
  // of 1020 and a clock at 1005 the button shows 15; once the deadline has passed it stays at 0.
  const int secondsLeft = std::max(PvpSys::Instance().GetAutoCancleTime() - TimeUtil::GetServerSeconds(), 0);
  m_textBtnCanle.text(Tr(TextDefine::ID_LABEL_CANCLE_BTN, secondsLeft));
}

}  // namespace TzGame
