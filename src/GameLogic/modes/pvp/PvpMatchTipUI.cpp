/*
 * Slides a small panel in and out that shows how long opponents have been sought. Place does all
 * the moving: at once for Init, which starts with the panel tucked away, and as a slide for the
 * toggle button. Cancelling sends the request and closes the window without waiting for the
 * answer.
 */
#include "GameLogic/modes/pvp/PvpMatchTipUI.h"

#include "Engine/Ui/UiRect.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"

namespace TzGame {
namespace {

constexpr float kWidth = 250;
constexpr float kSlideSeconds = 0.15f;

}  // namespace

void PvpMatchTipUI::OnCreate() {
  m_btnShowState.click([this] { Place(!m_isShow, kSlideSeconds); });
  m_btnCancelMatch.click([this] {
    PvpNetMsgMgr::Instance().PvpCancelMatchReq();
    Close();
  });
  Scope().Every(0.25f, [this] { ShowTime(); });
  ShowTime();
}

void PvpMatchTipUI::Place(bool isOut, float seconds) {
  m_isShow = isOut;
  m_imgBtnState.sprite(isOut ? "zb_img_yincang" : "zb_icon_zhanji");
  const Vector2 from = m_tfMatchingNode.rect()->AnchoredPosition();
  const auto moveTo = [this, from](float x) { m_tfMatchingNode.rect()->SetAnchoredPosition({x, from.y}); };
  const float to = isOut ? -kWidth : 0;
  // For a slide outwards or back the panel must be visible while it moves. The end of the slide
  // then hides it if m_isShow is false by that time.
  m_goPanel.show(isOut || seconds > 0);
  if (seconds == 0) return moveTo(to);
  Tweens::Value(Scope(), from.x, to,
                {.seconds = seconds, .unscaled = true, .onEnd = {this, [this] { m_goPanel.show(m_isShow); }}}, moveTo);
}

void PvpMatchTipUI::ShowTime() {
  const int seconds = PvpSys::Instance().GetPvpMatchAddTime();
  if (!m_isShow || seconds == 0) return;
  m_textPvpMatchTime.text(TimeUtil::GetFormatTime(seconds, FormatTimeType::MinSecType, " : "));
}

}  // namespace TzGame
