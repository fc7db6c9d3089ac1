// A post effect that the game logic describes by callbacks, any of which it may leave out.
#pragma once

#include <string_view>

#include "GameBase/post/IPostEffect.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

// Lets a set of callbacks act as a post effect: the wrapper keeps its own copy of the data and
// passes each call of the effect interface on to the matching callback. The name is only a view,
// so its text must outlive the data and the wrapper.
struct LogicPostEffectData {
  std::string_view name;
  int effectType = 0;
  Delegate<bool()> onCreate;
  Delegate<void()> onDestroy;
  Delegate<void(Camera*)> onBindCamera;
  Delegate<void(Camera*)> onReleaseCamera;
  Delegate<void(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender)> onRender;
  Delegate<void(RenderTexture* source, RenderTexture* luminance)> onRenderTextureChanged;
};

class WrapLogicEffect final : public IPostEffect {
 public:
  explicit WrapLogicEffect(const LogicPostEffectData& data) : m_effectData(data) {}

  int EffectType() const override { return m_effectData.effectType; }
  // An effect without onCreate counts as created; otherwise the callback decides.
  bool Create() override { return !m_effectData.onCreate || m_effectData.onCreate(); }
  void Destroy() override { m_effectData.onDestroy(); }
  void OnBindCamera(Camera* camera) override { m_effectData.onBindCamera(camera); }
  void OnReleaseCamera(Camera* camera) override { m_effectData.onReleaseCamera(camera); }

  bool OnRender(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender) override {
    m_effectData.onRender(source, luminanceTex, targetRender);
    // The callback returns nothing, so the result tells only whether there is one, not whether it
    // drew.
    return static_cast<bool>(m_effectData.onRender);
  }

  void OnRenderTextureChanged(RenderTexture* source, RenderTexture* luminance) override {
    m_effectData.onRenderTextureChanged(source, luminance);
  }

 private:
  LogicPostEffectData m_effectData;
};

}  // namespace TzGame
