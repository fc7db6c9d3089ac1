/*
 * Blurs by copying the source into a smaller temporary picture and then sending it back and forth
 * between two of them, one direction at a time. The last pass writes to the target. The parameter
 * object is shared with whoever set or fetched it, so changed values count from the next render.
 */
#include "GameBase/post/SuperBlurEffect.h"

#include <algorithm>

#include "Engine/Render/RenderTexture.h"
#include "GameBase/services/DResources.h"

namespace TzGame {
namespace {

// By then any picture is one pixel.
constexpr int kMostHalvings = 16;

}  // namespace

bool SuperBlurEffect::Create() {
  if (!m_material.shader) m_material.shader = DResources::FindShader("Qorwin/PostProcess/SuperBlurPostEffect");
  return m_material.shader != nullptr;
}

// Null or a parameter of another type is ignored, so m_param is never null and OnRender need not
// check it.
void SuperBlurEffect::SetParam(const std::shared_ptr<PostEffectParam>& param) {
  if (const auto blurParam = std::dynamic_pointer_cast<BlurEffectParam>(param)) m_param = blurParam;
}

bool SuperBlurEffect::OnRender(RenderTexture& source, RenderTexture* /*luminanceTex*/, RenderTexture* targetRender) {
  if (!Create() || m_param->iterations <= 0) return false;
  // The clamp keeps the shift valid for negative or huge settings. With 2, a picture of 1920 x
  // 1080 becomes 480 x 270.
  const int halvings = std::clamp(m_param->downsample, 0, kMostHalvings);
  const RenderTexture::Layout small{source.Width() >> halvings, source.Height() >> halvings, source.GetLayout().format};
  const std::shared_ptr<RenderTexture> first = RenderTexture::Temporary(small),
                                       second = RenderTexture::Temporary(small);
  Blit(&source, first.get());

  // Each kernel has two passes, one for each direction.
  const int pass = 1 + 2 * static_cast<int>(m_param->kernelSize);
  for (int iteration = 1; iteration <= m_param->iterations; ++iteration) {
    // The radius grows with each round: 0.2 and then 0.4 with the defaults.
    m_material.SetFloat("_Radius", m_param->interpolation * static_cast<float>(iteration));
    Blit(first.get(), second.get(), m_material, pass);
    Blit(second.get(), iteration == m_param->iterations ? targetRender : first.get(), m_material, pass + 1);
  }
  return true;
}

}  // namespace TzGame
