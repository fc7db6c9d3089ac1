/*
 * Hooks CopyScreen into one camera's drawing between Bind and Release, and publishes each copy
 * through the global material.
 */
#include "GameLogic/scene/post/GrapCameraData.h"

#include "Engine/Render/Material.h"
#include "Engine/Render/RenderTexture.h"

namespace TzGame {
namespace {

constexpr char kGrapTextureName[] = "_QorGrapTexture";
constexpr char kGrapSizeName[] = "_QorGrapScreenSize";

}  // namespace

void GrapCameraData::Bind() {
  // Without a camera m_bind stays false, and a second Bind doesn't subscribe again.
  if (!m_camera || std::exchange(m_bind, true)) return;
  m_camera->onAfterSky += ::Bind<&GrapCameraData::CopyScreen>(this);
}

void GrapCameraData::Release() {
  if (!std::exchange(m_bind, false)) return;
  // The camera may be gone by now, but the global entries must still be removed.
  if (m_camera) m_camera->onAfterSky -= ::Bind<&GrapCameraData::CopyScreen>(this);
  Material::Globals().textures.erase(kGrapTextureName);
  Material::Globals().vectors.erase(kGrapSizeName);
}

void GrapCameraData::CopyScreen() {
  Material& globals = Material::Globals();
  globals.textures.erase(kGrapTextureName);  // so that the pool hands the same one out again
  const Vector2 size = m_camera->PixelSize();
  // The division drops fractions: 1921 by 1080 gives 960 by 540.
  const auto copy = RenderTexture::Temporary({static_cast<int>(size.x) / 2, static_cast<int>(size.y) / 2});
  Blit(m_camera->targetTexture.get(), copy.get());
  globals.textures[kGrapTextureName] = copy;
  // Shaders are given the camera's full size, not that of the halved copy.
  globals.vectors[kGrapSizeName] = {size.x, size.y};
}

}  // namespace TzGame
