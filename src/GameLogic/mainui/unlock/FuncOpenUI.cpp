/*
 * Presents a newly unlocked function on a card, then shrinks the card and flies it to the entry of
 * its parent function. InitUI fills the card and starts a timer; the timer or a tap begins the
 * flight, and the end of the flight closes the window.
 */
#include "GameLogic/mainui/unlock/FuncOpenUI.h"

#include "Engine/Ui/Screen.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IFuncOpenUI.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void FuncOpenUI::OnCreate() {
  m_btnBkg.click(Bind<&FuncOpenUI::StartFly>(this));
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundFuncOpen);
  PlaySound(*this, SysEffectSoundID::SysSoundFuncOpenLoop);
}

// Tells listeners of the end however it came, even when the function had no row or the entry was
// not found.
void FuncOpenUI::OnDestroy() { IFuncOpenUI::OnFuncOpenUIClose(); }

void FuncOpenUI::InitUI(ResDef::FuncType funcType) {
  const auto* function = Table<ResDef::FuncOpenConfig>().Get(funcType);
  if (function == nullptr) return Close();
  m_parentFunc = static_cast<ResDef::FuncType>(function->ParentFuncID);
  m_textName.text(function->FuncName);
  m_textDesc.text(function->OpenTipsDesc);
  m_imgIcon.sprite(function->FuncOpenIcon);

  // A second InitUI would otherwise leave the first timer running, which would send the new card
  // off too early.
  GameTimerMgr::Instance().DestroyTimer(m_onceGameTimer);
  const float seconds = Param(ResDef::FuncIdDef::FuncOpenTipsTime);
  m_onceGameTimer = Scope().After(seconds, Bind<&FuncOpenUI::StartFly>(this));
}

void FuncOpenUI::StartFly() {
  // The tap and the timer both lead here; std::exchange gives false only the first time, so the
  // card flies once.
  if (std::exchange(m_flying, true)) return;
  const UiRect* target = UiRect::Of(FuncOpenMgr::Instance().GetTransform(m_parentFunc));
  // With no entry on screen to fly to, the window just closes.
  if (target == nullptr) return Close();

  m_btnBkg.show(false);
  TweenOptions flight = {.seconds = Param(ResDef::FuncIdDef::FuncOpenFlyTime), .unscaled = true};
  Transform& card = m_goItem->GetTransform();
  Tweens::Scale(card, Vector3::One() * Param(ResDef::FuncIdDef::FuncOpenFlyScale), flight);
  // Set after the scaling has taken its options, so that only the move closes the window; both
  // last equally long.
  flight.onEnd = Bind<&UIWindow::Close>(this);
  // The entry lies elsewhere in the UI, so its centre goes from screen to world and then into this
  // window's own space.
  Tweens::Move(card, transform()->PointToLocal(Screen::ToWorld(target->CenterOnScreen())), flight);
}

}  // namespace TzGame
