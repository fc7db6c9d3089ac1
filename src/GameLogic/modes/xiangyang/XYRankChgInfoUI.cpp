/*
 * Shows a brief notice that closes by itself after two seconds. Init chooses among three contents:
 * the player who was passed, the first place, or the stage that the battle has reached.
 */
#include "GameLogic/modes/xiangyang/XYRankChgInfoUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameProto/net/CSNotifyXyRankChangeEvent.h"
#include "GameProto/net/XyRankChangeEventType.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

void XYRankChgInfoUI::OnCreate() {
  constexpr float kSecondsShown = 2;
  Scope().After(kSecondsShown, [this] { Close(); }, TimeBase::Game);
}

void XYRankChgInfoUI::Init(const net::CSNotifyXyRankChangeEvent& change) {
  using enum net::XyRankChangeEventType;
  using namespace TextDefine;
  // The message carries a bare number. One that is neither OVER nor NO1 ends in the last branch
  // and shows the stage.
  const auto type = static_cast<net::XyRankChangeEventType>(change.EventType);
  const bool isOver = type == XY_RANK_CHANGE_EVENT_TYPE_OVER;
  m_goOver.show(isOver);
  m_goNormal.show(!isOver);
  if (isOver) {
    // The head is only a picture here: it takes no clicks and shows no level.
    m_itemHead->SetIconBtnCanClick(false);
    m_itemHead->SetValue(change.OverRole, HeadLevel::Hide);
    m_textOver.text(Tr(ID_LABEL_XY_OVER_NOTITY_TEXT, change.OverRole.RoleName));
  } else if (type == XY_RANK_CHANGE_EVENT_TYPE_NO1) {
    m_textNormal.text(Tr(ID_LABEL_XY_TOP_ONE_NOTITY_TEXT));
  } else {
    m_textNormal.text(Tr(ID_LABEL_XY_PASS_NOTIFY_TEXT, BattleSys::Instance().GetCurProcess()));
  }
}

}  // namespace TzGame
