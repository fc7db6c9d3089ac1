/*
 * Draws a glow around bright areas: a threshold pass writes them into a small texture, two blur
 * passes per iteration spread them, and a last pass joins the result with the source. Create must
 * have found the shader before OnRender can draw. One class serves both bloom types;
 * ReadsLuminance decides which shader is loaded and whether a luminance texture is required.
 */
#include "GameBase/post/QorBloomEffect.h"

#include "Engine/Frame/Log.h"
#include "Engine/Render/RenderTexture.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

// These are indices into the shader's passes, so they must change together with the shaders.
constexpr int kCompositePass = 0, kThresholdPass = 1, kBloomBlurPasses[] = {2, 3}, kBloomOnlyPass = 6;

}  // namespace

std::shared_ptr<QorBloomEffectParam> QorBloomEffectParam::Parse(std::string_view json) {
  const std::optional<JsonValue> document = JsonValue::Parse(json);
  if (!document || !document->IsObject()) throw GameError("no JSON object");
  const JsonValue& fields = *document;
  const auto param = std::make_shared<QorBloomEffectParam>();
  param->threshhold = fields["threshhold"].AsFloat(param->threshhold);
  param->intensity = fields["intensity"].AsFloat(param->intensity);
  param->blurSize = fields["blurSize"].AsFloat(param->blurSize);
  param->blurIterations = fields["blurIterations"].AsInt(param->blurIterations);
  // Any other text, or none, leaves the resolution Low.
  if (fields["resolution"].AsString() == "High") param->resolution = Resolution::High;
  return param;
}

bool QorBloomEffect::Create() {
  // Drops an earlier material first, so a failed Create leaves none behind and OnRender refuses to
  // draw.
  Destroy();
  const auto shader =
      DResources::FindShader(ReadsLuminance() ? "Qorwin/PostProcess/Bloom" : "Qorwin/PostProcess/SceneBloom");
  if (!shader) {
    Log::Error("Invalid Bloom shader");
    return false;
  }
  m_bloomMat.emplace().shader = shader;
  return true;
}

void QorBloomEffect::SetParam(const std::shared_ptr<PostEffectParam>& param) {
  const auto bloomParam = std::dynamic_pointer_cast<QorBloomEffectParam>(param);
  // The settings in use stay when the new ones are null or of another type, so m_param is never
  // null and Draw reads it unchecked.
  if (!bloomParam) return BLogger::EditorFatal("Invalid bloom param");
  m_param = bloomParam;
}

bool QorBloomEffect::OnRender(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender) {
  if (!m_bloomMat) {
    BLogger::Error("Invalid bloom material, maybe not init config");
    return false;
  }
  // Answering false tells the stack that the target is still unwritten, and it then copies the
  // plain picture to the screen if nothing else has drawn.
  if (ReadsLuminance() && !luminanceTex) return false;
  Draw(source, ReadsLuminance() ? luminanceTex : nullptr, targetRender);
  m_bloomMat->textures.clear();  // back to their pool
  return true;
}

void QorBloomEffect::Draw(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* target) {
  using enum BloomDebugMode;
  if (EffectDebugMode == DebugModeRaw) return Blit(&source, target);
  // The scene bloom passes no luminance here, so in this mode it draws its normal picture.
  if (EffectDebugMode == DebugModeLuminanceInput && luminanceTex) return Blit(luminanceTex, target);

  Material& material = *m_bloomMat;
  if (luminanceTex) material.textures["_LumTex"] = luminanceTex->shared_from_this();
  // A source of 1920 by 1080 shrinks to 240 by 135 at Low and to 480 by 270 at High.
  const int divisor = m_param->resolution == QorBloomEffectParam::Resolution::Low ? 8 : 4;
  const RenderTexture::Layout small{source.Width() / divisor, source.Height() / divisor, source.GetLayout().format};
  std::shared_ptr<RenderTexture> bloom = RenderTexture::Temporary(small);
  bloom->filter = RenderTexture::Filter::Point;
  // Must come before the threshold pass, because the same vector carries the threshold and the
  // intensity.
  SetParameter(0);
  Blit(&source, bloom.get(), material, kThresholdPass);
  if (EffectDebugMode == DebugModeLuminance) return Blit(bloom.get(), target);

  for (int iteration = 0; iteration < m_param->blurIterations; ++iteration) {
    SetParameter(iteration);
    for (const int pass : kBloomBlurPasses) {
      // The previous result stays alive in this variable until the pass has read it, as a pass
      // cannot read the texture it writes. With no iterations the thresholded picture is used
      // unblurred.
      const std::shared_ptr<RenderTexture> sharper = std::exchange(bloom, RenderTexture::Temporary(small));
      Blit(sharper.get(), bloom.get(), material, pass);
    }
  }
  material.textures["_Bloom"] = bloom;
  if (EffectDebugMode == DebugModeBloomOnly) return Blit(bloom.get(), target, material, kBloomOnlyPass);
  Blit(&source, target, material, kCompositePass);
}

void QorBloomEffect::SetParameter(int iteration) {
  const float widthFactor = m_param->resolution == QorBloomEffectParam::Resolution::Low ? 0.5f : 1;
  // Each iteration reaches one further. With a blur size of 1 the first two spreads are 0.5 and
  // 1.5 at Low, 1 and 2 at High.
  const float spread = m_param->blurSize * widthFactor + static_cast<float>(iteration);
  m_bloomMat->vectors["_Parameter"] = {spread, 0, m_param->threshhold, m_param->intensity};
}

}  // namespace TzGame
