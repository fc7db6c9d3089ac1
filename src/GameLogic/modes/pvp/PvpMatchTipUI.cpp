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
}

void PvpMatchTipUI::Place(bool isOut, float seconds) {
  m_isShow = isOut;
  m_imgBtnState.sprite(isOut ? "zb_img_yincang" : "zb_icon_zhanji");
  UiRect* node = m_tfMatchingNode.rect();
  const float from = node->AnchoredPosition().x;
  const float y = node->AnchoredPosition().y;
  const auto moveTo = [this, y](float x) { m_tfMatchingNode.rect()->SetAnchoredPosition({x, y}); };
  const float to = isOut ? -kWidth : 0;
  if (seconds == 0) return moveTo(to);
  Tweens::Value(Scope(), from, to, {.seconds = seconds, .unscaled = true}, moveTo);
}

void PvpMatchTipUI::ShowTime() {
  const int seconds = PvpSys::Instance().GetPvpMatchAddTime();
  if (!m_isShow || seconds == 0) return;
  m_textPvpMatchTime.text(TimeUtil::GetFormatTime(seconds, FormatTimeType::MinSecType, " : "));
}

}  // namespace TzGame
