/*
 * Puts the face on a tag that is made at the first use and then only shown and hidden. HandEmjio
 * fills and places it, LateUpdate keeps it over the actor, and a single timer hides it.
 */
#include "GameLogic/scene/effect/EmjioDisplay.h"

#include "GameBase/ui/WidgetHandles.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/MultiplayerExpressionConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void EmjioDisplay::HandEmjio(int id) {
  constexpr uint8_t kFirstFrame = 1;
  const auto* face = Table<ResDef::MultiplayerExpressionConfig>().Find(id, kFirstFrame);
  if (!face) return;
  // Most players never show one, so it is made only now.
  if (!m_tag.Node()) m_tag.Create("UI/PlayerEmjioNode", "UI/EmjioDisplay");
  m_tag.Node().show(true);
  m_tag.Find<RichTextHandle>("bubble/m_richTextEmoji").text(face->FormatStr);
  m_tag.PlaceOver(OwnActor());
  RequestLoopLateUpdate();

  const float seconds = Param(ResDef::FuncIdDef::BattleEmjioShowTime);
  // The earlier timer must go first. With a show time of 3 seconds, a face at 0 and another at 2,
  // the old timer would hide the second at 3 instead of 5.
  GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
  m_gameTimer = GameTimerMgr::Instance().CreateOnceTimer("EmjioDisplay", seconds, Bind<&EmjioDisplay::Hide>(this));
}

void EmjioDisplay::LateUpdate() { m_tag.PlaceOver(OwnActor()); }

void EmjioDisplay::OnDestroy() {
  // The timer is bound to this component, so it must not outlive it.
  GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
  m_tag.Destroy();
}

void EmjioDisplay::Hide() { m_tag.Node().show(false); }

}  // namespace TzGame
