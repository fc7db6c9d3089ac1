/*
 * Counts down once a second of game time, drawing the number as a picture or as text. Init may be
 * called again with a new time: it replaces the value and the timer. In MiJing the window closes
 * itself at the end of the count.
 */
#include "GameLogic/battle/windows/NextStageCountDownUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameProto/texts/BattleTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr int kHighestDrawnDigit = 9;

TextId CountDownCaption(bool isEnd) {
  using namespace TextDefine;
  const BattleSys& battle = BattleSys::Instance();
  if (battle.IsMiJing()) return isEnd ? ID_TIPS_BATTLE_NEXT_WAVE_TIP_END : ID_TIPS_BATTLE_NEXT_WAVE_TIP_START;
  return battle.IsPvp() ? ID_TIPS_BATTLE_NEXT_WAVE_TIP_END : ID_TIPS_BATTLE_NEXT_WAVE_TIP;
}

}  // namespace

void NextStageCountDownUI::Init(uint32_t leftTime, bool isEnd) {
  // Signed, so that a start at 0 ticks on to -1 and doesn't wrap round.
  m_leftTime = leftTime;
  m_textTip.text(Tr(CountDownCaption(isEnd)));
  ShowLeftTime();
  // A timer left from an earlier Init would take off a further second at each tick.
  GameTimerMgr::Instance().DestroyTimer(m_timer);
  m_timer = Scope().Every(1, Bind<&NextStageCountDownUI::RefreshTime>(this), TimeBase::Game);
}

// Outside MiJing its last digit stays until the stage's end closes the window.
void NextStageCountDownUI::RefreshTime() {
  if (--m_leftTime >= 1) return ShowLeftTime();
  if (BattleSys::Instance().IsMiJing()) Close();
}

void NextStageCountDownUI::ShowLeftTime() {
  // From 12 on, 12, 11 and 10 are text and 9 to 1 pictures.
  const bool isDrawn = m_leftTime >= 1 && m_leftTime <= kHighestDrawnDigit;
  m_imgIcon.show(isDrawn);
  if (isDrawn) m_imgIcon.sprite(Format("zd_img_num_{0}", m_leftTime));
  m_textNumber.show(!isDrawn);
  m_textNumber.number(m_leftTime);
}

}  // namespace TzGame
