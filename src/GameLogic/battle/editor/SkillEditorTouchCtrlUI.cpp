/*
 * Connects the skill editor's window to the camera manager: drags on the view area turn the
 * camera, and wheel events on the root zoom it.
 */
#include "GameLogic/battle/editor/SkillEditorTouchCtrlUI.h"

#include "Engine/Ui/EventTrigger.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/input/TouchMove.h"

namespace TzGame {
namespace {

// A wheel delta of 3 asks for 1.5 metres towards the actor.
constexpr float kMetresPerWheelNotch = 0.5f;

}  // namespace

void SkillEditorTouchCtrlUI::OnCreate() {
  m_itemTouch.as<TouchMove>();
  // The handlers capture nothing and fetch the manager at each event, so they do not depend on
  // this window's address.
  m_goTouchView.object()->Add<EventTrigger>().Add(PointerAction::Drag, [](const PointerEvent& event) {
    SkillEditorCameraMgr::Instance().ProcessCameraDrag(event.delta);
  });
  rootObject()->Add<EventTrigger>().Add(PointerAction::Wheel, [](const PointerEvent& event) {
    SkillEditorCameraMgr::Instance().ProcessZoom(event.delta.y * kMetresPerWheelNotch);
  });
}

}  // namespace TzGame
