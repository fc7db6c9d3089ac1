/*
 * Renders an actor's depths from the direction of the main light and publishes them, with the
 * matrix to look them up, as global shader values. OnStart prepares the camera and its texture;
 * OnLateUpdate then moves the camera and writes the globals anew, and needs both a camera and a
 * light for it. Without a target actor the camera stays where it is.
 */
#include "GameBase/light/QorShadowCaster.h"

#include "Engine/Render/Material.h"
#include "Engine/Render/RenderTexture.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"

namespace TzGame {
namespace {

constexpr char kShadowTextureName[] = "_QorShadowTex";
// Halves and shifts clip coordinates from -1..1 to 0..1: -1 gives 0, and 1 gives 1.
constexpr Matrix kClipToTexture{{{{.5f, 0, 0, .5f}, {0, .5f, 0, .5f}, {0, 0, .5f, .5f}, {0, 0, 0, 1}}}};

}  // namespace

void QorShadowCaster::ListFields(Fields& fields) {
  fields("m_shadowMapSize", m_shadowMapSize);
  fields("m_bias", m_bias);
  fields("m_shadowIntensity", m_shadowIntensity);
  fields("m_shadowDist", m_shadowDist);
  fields("m_downOffset", m_downOffset);
}

void QorShadowCaster::OnStart() {
  m_camera = Object().Get<Camera>();
  if (!m_camera) return;
  m_camera->replacementShader = DResources::FindShader("Qorwin/Actor/QorShaderCaster");
  m_shadowTexture = RenderTexture::Temporary({m_shadowMapSize, m_shadowMapSize, RenderTexture::Format::Depth});
  m_camera->targetTexture = m_shadowTexture;
}

void QorShadowCaster::OnLateUpdate() {
  if (!m_camera || !m_mainLight) return;
  if (m_targetActor) {
    // With an orthographic size of 2 and an offset of 0.5 it aims 1.5 above the actor's position.
    const Vector3 aim = m_targetActor->Position() + Vector3::Up() * (m_camera->orthographicSize - m_downOffset);
    GetTransform().SetPosition(aim - m_mainLight->Forward() * m_shadowDist);
    GetTransform().SetForward(m_mainLight->Forward());
  }
  Material& globals = Material::Globals();
  globals.matrices["_QorShadowMatrix"] =
      kClipToTexture * m_camera->ProjectionMatrix() * m_camera->WorldToCameraMatrix();
  globals.textures[kShadowTextureName] = m_shadowTexture;
  // Inverted for the shader: full intensity is written as 0, none as 1.
  globals.SetFloat("_QorShadowIntensity", 1 - m_shadowIntensity);
  // Divided by the depth range, so a bias of 1 over a range of 100 becomes 0.001.
  globals.SetFloat("_QorShadowBias", m_bias * m_biasScale / ((m_camera->farClipPlane - m_camera->nearClipPlane) * 10));
}

void QorShadowCaster::OnDestroyed() {
  auto& textures = Material::Globals().textures;
  // Another caster may have put its own texture there since, and that one must stay.
  if (textures[kShadowTextureName] == AnyTexture(m_shadowTexture)) textures.erase(kShadowTextureName);
  if (m_camera) m_camera->targetTexture = nullptr;
  m_shadowTexture = nullptr;
}

}  // namespace TzGame
