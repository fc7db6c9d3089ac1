/*
 * Adds to the skill choice what is particular to XiangYang: the stages reached, a restart, the
 * price of a re-roll and the requests to the server. The requests carry the gid of the offer that
 * they answer.
 */
#include "GameLogic/modes/xiangyang/XYQuickLearnSkillUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/xiangyang/XiangYangProgress.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

using namespace TextDefine;

void XYQuickLearnSkillUI::OnCreate() {
  m_btnRestart.click([this] { RestartOnClick(); });
  const ChapterInfo* progress = XiangYangProgress();
  m_goProgress.show(progress != nullptr);
  // Without progress there are no stages to tell, and their node is hidden. The restart button was
  // bound before this return, so it works either way.
  if (progress == nullptr) return;
  m_textTop.text(Tr(ID_LABEL_XY_PROGRESS, progress->MaxPassStage));
  m_textStart.text(Tr(ID_LABEL_XY_PROGRESS, BattleSys::Instance().GetCurProcess()));
}

int XYQuickLearnSkillUI::ReRollPriceId() const { return IntParam(ResDef::FuncIdDef::XyRandSkillLadderPriceID); }

void XYQuickLearnSkillUI::SendReRoll(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().ReqXYRerandQuickLearnSkill(eventGid);
}

void XYQuickLearnSkillUI::SendConfirm(uint32_t eventGid) const {
  LevelNetMsgMgr::Instance().RequestXyConfirmSelectSkill(eventGid);
}

// The gid is taken when the question is asked and kept in the callback, so a confirmation resets
// the offer for which the player pressed the button.
void XYQuickLearnSkillUI::RestartOnClick() {
  AskToConfirm(*this, Tr(ID_LABEL_COMM_TIP), Tr(ID_LABEL_XY_RESTART_CONFIRM_CONTENT),
               [gid = EventGid()] { LevelNetMsgMgr::Instance().RequestXyResetStage(gid); },
               {.align = TextPivotType::Center});
}

}  // namespace TzGame
