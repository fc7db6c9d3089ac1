// Blurs the whole picture, at a fraction of its size.
#pragma once

#include "Engine/Render/Material.h"
#include "GameBase/post/IPostEffect.h"

namespace TzGame {

enum class BlurKernelSize { Small, Medium, Big };

struct BlurEffectParam : PostEffectParam {
  BlurKernelSize kernelSize = BlurKernelSize::Big;
  float interpolation = 0.2f;  // the radius of the first iteration, and what each further one adds
  int downsample = 2;          // how often the picture is halved first
  int iterations = 2;
};

class SuperBlurEffect final : public IPostEffect {
 public:
  int EffectType() const override { return PostEffectType::Blur; }
  bool Create() override;
  void Destroy() override { m_material = {}; }
  void SetParam(const std::shared_ptr<PostEffectParam>& param) override;
  std::shared_ptr<PostEffectParam> GetParam() const override { return m_param; }
  bool OnRender(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender) override;

 private:
  std::shared_ptr<BlurEffectParam> m_param = std::make_shared<BlurEffectParam>();
  Material m_material;
};

}  // namespace TzGame
