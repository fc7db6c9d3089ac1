#include "GameLogic/scene/camera/CameraMgr.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Math/Blend.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

// On the design's screen; others show the same width.
constexpr float kHalfHeightShown = 11;
// How high a metre of the floor stands in the picture, as the camera is tilted.
constexpr float kHeightOfDepth = 0.813f;
// With more, the thumbs would cover a hero who stands at the entrance.
constexpr float kMetresAheadAtEntrance = 3.8f;
// The same where he is seldom, and where less is seen of what lies behind.
constexpr float kMetresAheadAtNearWall = 5;
// With more, the HUD would cover the gate.
constexpr float kMetresBackAtGate = 6.2f;

}  // namespace

void CameraMgr::Init(SceneObject* root) {
  m_go = root;
  if (!root) return;
  m_cam = root->GetBelow<Camera>();
  m_ani = root->GetBelow<Engine::Animator>();
  FitScreen();
  if (SceneObject* ahead = root->Find("Ahead")) m_ahead = ahead->GetTransform();
  root->SetActive(false);
}

void CameraMgr::FitScreen() {
  if (m_cam) m_cam->orthographicSize = kHalfHeightShown * UISys::DesignSceneScale;
  m_metresMore = kHalfHeightShown * std::max(UISys::DesignSceneScale - 1, 0.0f) / kHeightOfDepth;
}

void CameraMgr::SetControllActor(GameActor* actor) { m_followed = actor ? actor->ModelTrans() : nullptr; }

void CameraMgr::OnPlayerDestroy(const GameActor* player) {
  if (player && player->ModelTrans() == m_followed.Get()) m_followed = nullptr;
}

void CameraMgr::UpdateCamera() {
  if (!m_go) return;
  FitScreen();
  m_smooth.SmootFollowCamera(&m_go->GetTransform(), m_followed, m_widthLimit);
  if (m_ahead) m_ahead->SetLocalPosition({0, 0, MetresAhead()});
}

// The room's middle is the origin, and its entrance is at the near end.
float CameraMgr::MetresAhead() const {
  if (!m_go || m_roomDepth <= 0) return 0;
  const float z = m_go->GetTransform().Position().z;
  const float back = kMetresBackAtGate + m_metresMore;
  if (m_foes == Foes::AllAround) {
    const float nearest = kMetresAheadAtNearWall + m_metresMore - m_roomDepth / 2;
    const float farthest = m_roomDepth / 2 - back;
    // On a very tall screen the limits cross.
    if (nearest > farthest) return (nearest + farthest) / 2 - z;
    return std::clamp(z, nearest, farthest) - z;
  }
  const float ahead = kMetresAheadAtEntrance + m_metresMore;
  const float wayDone = Clamp01(.5f + z / m_roomDepth);
  return ahead - (ahead + back) * wayDone * wayDone;
}

void CameraMgr::Shake(CameraShakeType type) const {
  if (m_ani) m_ani->SetTrigger(Engine::Animator::StringToHash(GetShakeName(type)));
}

std::string CameraMgr::GetShakeName(CameraShakeType type) {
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
