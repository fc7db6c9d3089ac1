/*
 * Runs one pooled effect from its creation to its end. InitFromPool takes a holder and an id, one
 * of the Create methods sets the type and places the holder, and Load asks for the template, which
 * SetEffectGo takes over on arrival. LateUpdate then advances the life, ends the show delay and
 * follows the sources. The instance is shown only while both m_effectActive and m_visible are
 * true.
 */
#include "GameLogic/scene/effect/EffectObject.h"

#include "Engine/Render/Material.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DResources.h"
#include "GameBase/services/DScriptBehaviour.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/scene/effect/EffectSys.h"

namespace TzGame {

namespace {

constexpr float kShortestShowDelaySeconds = 0.001f;
constexpr float kDefaultLineDistance = 100;
constexpr int kGroundEffectOrder = 101;

}  // namespace

void EffectObject::SetVisible(bool visible) const { DEngineUtil::SetObjectActive(m_effectGo, visible); }

void EffectObject::SetToGround() {
  // Remembered because the instance may not have arrived yet; SetEffectGo then calls this again.
  m_needSetGround = true;
  DEngineUtil::SetRendererOrder(m_effectGo, "MapBackground", kGroundEffectOrder, Material::kOpaqueQueue);
}

// Leaves m_options as they were, so they must be set anew before a Create method, which already
// reads the scale and, for a world effect, the show delay.
void EffectObject::InitFromPool() {
  m_holder = EffectSys::Instance().AllocEffectObject();
  m_effectId = EffectSys::Instance().AllocEffectId();
  m_effectType = EffectObjectType::WorldPosType;
  m_createTime = GameTime::time;
  m_life = Life::Alive;
  m_followPos = m_connectTailPos = {};
  m_effectActive = m_visible = true;
  m_needSetGround = false;
}

void EffectObject::Destroy() {
  // The load's callback holds this object, so a late arrival would otherwise hand its instance to
  // the next effect that reuses it.
  m_oper.Cancel();
  // Taken off the holder before that goes back, since another effect may get the holder next.
  QorUtil::SafeDestroy(std::exchange(m_effectGo, nullptr), QorUtil::Detach::Yes);
  EffectSys::Instance().FreeEffectObject(std::exchange(m_holder, nullptr));
  // It belonged to the instance just given up, so the pointer must not outlive it.
  m_lineRender = nullptr;
}

void EffectObject::CreateWorldEffect(const std::string& effectPath, Vector3 pos, Quaternion rotation) {
  m_holder->GetTransform().SetLocalPosition(pos);
  m_holder->GetTransform().SetLocalRotation(rotation);
  // A delay of up to 0.001 seconds counts as none. Set before Load, because the instance may
  // arrive inside that call and its visibility is decided there.
  m_visible = m_options.delayShowTime <= kShortestShowDelaySeconds;
  Load(effectPath);
}

void EffectObject::CreateFollowEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot) {
  // CreateLineEffect also comes through here and has set its own type, which must stay.
  if (m_effectType == EffectObjectType::WorldPosType) m_effectType = EffectObjectType::FollowType;
  m_followPos = effectPos;
  m_followLocalRot = localRot;
  m_holder->GetTransform().SetLocalRotation(localRot);
  Load(effectPath);
}

void EffectObject::CreateConnectionEffect(const std::string& effectPath, const EffectPos& head, const EffectPos& tail) {
  m_effectType = EffectObjectType::ConnectionType;
  m_followPos = head;
  m_connectTailPos = tail;
  // The holder stays at its parent's origin; the line gets the world positions of both ends.
  m_holder->GetTransform().ResetLocal();
  Load(effectPath);
}

void EffectObject::CreateLineEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot,
                                    EffectLineOptions line) {
  m_effectType = EffectObjectType::LineRender;
  m_line = line;
  if (m_line.maxDistance <= 0) m_line.maxDistance = kDefaultLineDistance;
  CreateFollowEffect(effectPath, effectPos, localRot);
}

void EffectObject::Load(const std::string& effectPath) {
  m_holder->SetName(effectPath);
  m_holder->GetTransform().SetLocalScale(Vector3::One() * m_options.scale);
  m_oper.Begin();
  // The path is copied, as the load may finish after the caller's string is gone. If it fails, the
  // effect stays without an instance until its life ends.
  const auto onLoaded = [this, effectPath](SceneObject* effectGo) {
    effectGo ? SetEffectGo(effectGo) : DLogger::Error("load effect failed: {0}", effectPath);
  };
  DResources::AllocObjectAsync(effectPath, onLoaded, m_holder, Vector3(), Quaternion(), &m_oper);
}

void EffectObject::SetEffectGo(SceneObject* effectGo) {
  m_effectGo = effectGo;
  DEngineUtil::SetLayer(*effectGo, GameLayer::EffectLayer(), GameLayer::ColliderSceneBoxLayer());
  effectGo->GetTransform().SetLocalScale(Vector3::One());
  // Starts from the template's own state. A world effect has no source to change it, so a template
  // that arrives switched off stays off; for the others UpdatePos below decides.
  m_effectActive = effectGo->IsActive();
  if (m_effectType == EffectObjectType::LineRender) {
    m_lineRender = DScriptBehaviour::GetLineRenderCmpt(effectGo, /*includeChild=*/true);
  } else if (m_effectType == EffectObjectType::ConnectionType) {
    m_lineRender = DScriptBehaviour::GetComplexLineRenderCmpt(effectGo, /*includeChild=*/true);
  }
  if (m_needSetGround) SetToGround();
  RefreshVisible();
  // Places the effect at once, so that it does not wait for the next late update.
  if (m_effectType != EffectObjectType::WorldPosType) UpdatePos();
}

void EffectObject::LateUpdate() {
  UpdateLife();
  if (m_life == Life::Over) return;
  // Counted from the creation, not from the arrival: made at 10 with a delay of 0.5, it may show
  // from 10.5 on.
  if (!m_visible && GameTime::time >= m_createTime + m_options.delayShowTime) {
    m_visible = true;
    RefreshVisible();
  }
  if (m_effectType == EffectObjectType::WorldPosType || !m_effectGo) return;
  UpdatePos();
  if (m_lineRender && m_effectType == EffectObjectType::LineRender) UpdateLineTarget();
}

// With a duration of 2 and a delayDestroy of 0.5, an effect made at 10 turns to Ending after 12
// and is Over once further frames have used up the 0.5. A duration of 0 or less never ends by
// itself. The countdown uses up m_options.delayDestroy.
void EffectObject::UpdateLife() {
  if (m_life == Life::Ending) {
    m_options.delayDestroy -= GameTime::deltaTime;
    // Not only below 0: with the game paused, one that has no delay would stay.
    if (m_options.delayDestroy <= 0) m_life = Life::Over;
  } else if (m_life == Life::Alive && m_options.duration > 0 && GameTime::time > m_createTime + m_options.duration) {
    m_life = m_options.delayDestroy > 0 ? Life::Ending : Life::Over;
  }
}

void EffectObject::UpdateFollowPos() {
  const std::optional<EffectPos::Placement> source = m_followPos.GetWorldPosRot();
  // While the source is lost, the holder keeps its last place and the instance is hidden; it shows
  // again if the source returns.
  if (source) {
    m_holder->GetTransform().SetLocalPosition(source->position);
    // Without syncRot the holder keeps the rotation from its creation.
    if (m_options.syncRot) m_holder->GetTransform().SetLocalRotation(source->rotation * m_followLocalRot);
  }
  SetEffectActive(source.has_value());
}

void EffectObject::UpdateConnectPos() {
  const std::optional<EffectPos::Placement> head = m_followPos.GetWorldPosRot();
  const std::optional<EffectPos::Placement> tail = m_connectTailPos.GetWorldPosRot();
  // One end alone gives no line, so the loss of either hides it.
  SetEffectActive(head && tail);
  if (head && tail && m_lineRender) m_lineRender->SetPosition(head->position, tail->position);
}

// Draws the line as a ray that bounces off what it hits, up to colliderCount pieces; without a
// layer mask or a count it is one straight piece of maxDistance.
void EffectObject::UpdateLineTarget() const {
  Vector3 origin = m_holder->GetTransform().Position();
  Vector3 direction = m_holder->GetTransform().Forward();
  const bool collides = m_line.colliderLayerMask != 0 && m_line.colliderCount > 0;
  m_lineRender->BeginSetPoint();
  m_lineRender->AddPoint(origin);
  for (int piece = 0; piece < (collides ? m_line.colliderCount : 1); ++piece) {
    const std::optional<BattleRayHit> hit =
        collides ? BattleCoreUtil::Raycast(origin, direction, m_line.maxDistance, m_line.colliderLayerMask)
                 : std::nullopt;
    m_lineRender->AddPoint(hit ? hit->point : origin + direction.Normalized() * m_line.maxDistance);
    // After a miss the ray is unchanged, so the remaining passes add the same end again: a
    // colliderCount of 3 gives 4 points in any case.
    if (!hit) continue;
    origin = hit->point;
    // Mirrors the direction at the surface, for a normal of length 1: (1, -1, 0) on the normal (0,
    // 1, 0) has a dot product of -1 and becomes (1, 1, 0).
    direction -= hit->normal * (2 * Dot(direction, hit->normal));
  }
  m_lineRender->EndSetPoint();
}

void EffectObject::SetEffectActive(bool active) {
  // Called at each update, so the instance is switched only when the state really changes.
  if (std::exchange(m_effectActive, active) != active) RefreshVisible();
}

void EffectObject::RefreshVisible() const { SetVisible(m_effectActive && m_visible); }

}  // namespace TzGame
