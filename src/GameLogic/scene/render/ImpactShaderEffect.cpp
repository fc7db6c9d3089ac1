/*
 * Stores an actor's highlight and fade and pushes them to its materials through its
 * ShaderSelector. The setters store before they refresh, so a state set while there is no selector
 * is kept for a later refresh. Either refresh can also be called alone, to write the stored state
 * again.
 */
#include "GameLogic/scene/render/ImpactShaderEffect.h"

#include "GameLogic/scene/render/ShaderSelector.h"

namespace TzGame {

ShaderSelector* ImpactShaderEffect::GetShaderSelect() const {
  return m_ownActor ? m_ownActor->GetCmpt<ShaderSelector>() : nullptr;
}

void ImpactShaderEffect::SetHighLightOn(bool isOn) {
  m_highLightOn = isOn;
  RefreshHighLightEffect();
}

void ImpactShaderEffect::SetAlpha(bool enableAlpha, float alphaVal) {
  m_enableAlpha = enableAlpha;
  m_alphaValue = alphaVal;
  RefreshAlphaEffect();
}

void ImpactShaderEffect::RefreshHighLightEffect() const {
  ShaderSelector* selector = GetShaderSelect();
  if (!selector) return;
  // One keyword goes as the other comes, so that a material does not carry both.
  selector->DisableKeyword(m_highLightOn ? ShaderKeywordDefine::HighLightOff : ShaderKeywordDefine::HighLightOn);
  selector->EnableKeyword(m_highLightOn ? ShaderKeywordDefine::HighLightOn : ShaderKeywordDefine::HighLightOff);
  if (!m_highLightOn) return;
  selector->SetAllMatVector3Val(ShaderParamDefine::HighLightColor, HighLightColor);
  selector->SetAllMatFloatVal(ShaderParamDefine::HighLightBias, HighLightBias);
}

void ImpactShaderEffect::RefreshAlphaEffect() const {
  ShaderSelector* selector = GetShaderSelect();
  if (!selector) return;
  // The shader is switched first, so the alpha is written to the materials as they are after the
  // switch.
  selector->SetAlphaFadeShader(m_enableAlpha);
  if (m_enableAlpha) selector->SetAllMatFloatVal(ShaderParamDefine::FadeAlpha, m_alphaValue);
}

}  // namespace TzGame
