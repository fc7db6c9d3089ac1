/*
 * Moves the camera's root after a followed transform and sets off shakes on the animator below it.
 * Init comes first; the root is then switched on by OnEnterBattle and off by OnLeaveBattle.
 */
#include "GameLogic/scene/camera/CameraMgr.h"

#include "Engine/Animation/Animator.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

// On the design's screen; others show the same width.
constexpr float kHalfHeightShown = 11;

}  // namespace

void CameraMgr::Init(SceneObject* root) {
  m_go = root;
  if (!root) return;
  m_cam = root->GetBelow<Camera>();
  m_ani = root->GetBelow<Engine::Animator>();
  FitScreen();
  root->SetActive(false);
}

void CameraMgr::FitScreen() {
  if (m_cam) m_cam->orthographicSize = kHalfHeightShown * UISys::DesignSceneScale;
}

void CameraMgr::SetControllActor(GameActor* actor) { m_followed = actor ? actor->ModelTrans() : nullptr; }

void CameraMgr::OnPlayerDestroy(const GameActor* player) {
  // Only the end of the followed actor clears the target; that of another player leaves it.
  if (player && player->ModelTrans() == m_followed.Get()) m_followed = nullptr;
}

void CameraMgr::UpdateCamera() {
  if (!m_go) return;
  // Repeated at each update, so a changed scale takes effect: 1.2 gives a half height of 13.2.
  FitScreen();
  m_smooth.SmootFollowCamera(&m_go->GetTransform(), m_followed, m_widthLimit);
}

void CameraMgr::Shake(CameraShakeType type) const {
  if (m_ani) m_ani->SetTrigger(Engine::Animator::StringToHash(GetShakeName(type)));
}

std::string CameraMgr::GetShakeName(CameraShakeType type) {
  // The range check relies on the values running from 1 to 6 without a gap: 3 gives "shake3",
  // while 9 falls back to "shake1".
  const bool isKnown = type >= CameraShakeType::eOpenDoor && type <= CameraShakeType::eCritHit4;
  return "shake" + std::to_string(isKnown ? static_cast<int>(type) : 1);
}

void CameraMgr::OnEnterBattle() const {
  if (m_go) m_go->SetActive(true);
}

void CameraMgr::OnLeaveBattle() const {
  if (m_go) m_go->SetActive(false);
}

}  // namespace TzGame
