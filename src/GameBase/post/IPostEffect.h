// A full-screen effect, as the post-processing stack sees it.
#pragma once

#include <memory>

#include "GameBase/EngineNames.h"

namespace Engine {
class Camera;
class RenderTexture;
}  // namespace Engine

namespace TzGame {

// Effect types are plain numbers; the game logic's own begin at CustomBegin. No effect has the type Gray.
struct PostEffectType {
  enum : int { Bloom = 1, SceneBloom, Blur, Gray, SysMax, CustomBegin };
};

// The base of an effect's settings. They are shared, so whoever edits them changes the next frame.
struct PostEffectParam {
  virtual ~PostEffectParam() = default;
};

class IPostEffect {
 public:
  virtual ~IPostEffect() = default;

  virtual int EffectType() const = 0;
  // Answers whether it is usable.
  virtual bool Create() = 0;
  virtual void Destroy() = 0;
  virtual void OnBindCamera(Camera* /*camera*/) {}
  virtual void OnReleaseCamera(Camera* /*camera*/) {}
  virtual void SetParam(const std::shared_ptr<PostEffectParam>& /*param*/) {}
  virtual std::shared_ptr<PostEffectParam> GetParam() const { return nullptr; }
  // There may be no luminance; no target is the screen. Answers whether it has written the target.
  virtual bool OnRender(RenderTexture& source, RenderTexture* luminanceTex, RenderTexture* targetRender) = 0;
  // The stack itself never calls it.
  virtual void OnRenderTextureChanged(RenderTexture* /*source*/, RenderTexture* /*luminance*/) {}
};

}  // namespace TzGame
