/*
 * Plays a sound when created, then shows the current sect's name and closes itself after a
 * configured time.
 */
#include "GameLogic/social/menpai/MenPaiEnterTipsUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {

void MenPaiEnterTipsUI::OnCreate() { PlaySound(*this, SysEffectSoundID::SysSoundEnterMenPai); }

void MenPaiEnterTipsUI::Init() {
  m_textName.text(MenPaiDataMgr::Instance().GetCurMenPaiName());
  // The earlier timer has to go first, or it would close the window too soon.
  GameTimerMgr::Instance().DestroyTimer(m_closing);
  m_closing = Scope().After(Param(ResDef::FuncIdDef::MenPaiEnterTipsTime), [this] { Close(); }, TimeBase::Game);
}

}  // namespace TzGame
