// Lets what is bright shine beyond its edges. The bloom finds that in the luminance which the scene's shaders write,
// the scene bloom in the picture itself.
#pragma once

#include <optional>
#include <string_view>

#include "Engine/Render/Material.h"
#include "GameBase/post/IPostEffect.h"

namespace TzGame {

struct QorBloomEffectParam : PostEffectParam {
  enum class Resolution { Low, High };

  // JSON with the fields' names; one that is left out keeps its default. Throws GameError.
  static std::shared_ptr<QorBloomEffectParam> Parse(std::string_view json);

  float threshhold = 0.25f;
  float intensity = 0.75f;
  float blurSize = 1;
  Resolution resolution = Resolution::Low;
  int blurIterations = 2;
};

// What is shown in place of the finished picture.
enum class BloomDebugMode {
  DebugModeNone,
  DebugModeRaw,
  DebugModeLuminanceInput,
  DebugModeLuminance,  // after the threshold
  DebugModeBloomOnly
};

class QorBloomEffect final : public IPostEffect {
 public:
  // Bloom or SceneBloom.
  explicit QorBloomEffect(int effectType) : m_effectType(effectType) {}

  int EffectType() const override { return m_effectType; }
  bool Create() override;
  void Destroy() override { m_bloomMat.reset(); }
  void SetParam(const std::shared_ptr<PostEffectParam>& param) override;
  std::shared_ptr<PostEffectParam> GetParam() const override { return m_param; }
  bool OnRender(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender) override;

  BloomDebugMode EffectDebugMode = BloomDebugMode::DebugModeNone;

 private:
  bool ReadsLuminance() const { return m_effectType == PostEffectType::Bloom; }
  void Draw(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* target);
  void SetParameter(int iteration);

  int m_effectType;
  std::shared_ptr<QorBloomEffectParam> m_param = std::make_shared<QorBloomEffectParam>();
  std::optional<Material> m_bloomMat;
};

}  // namespace TzGame
