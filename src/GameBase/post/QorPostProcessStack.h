// Runs full-screen effects on what cameras have drawn. The top camera is the highest that is active and has an effect.
// It and all below it draw into one shared picture, which goes to the screen after it; those above draw as ever.
#pragma once

#include "GameBase/post/PostProcessCamera.h"
#include "GameBase/post/QorBloomEffect.h"
#include "GameBase/post/WrapLogicEffect.h"

namespace TzGame {

class QorPostProcessStack {
 public:
  // With both blooms and the blur. Without two colour targets there is no luminance, and so no plain bloom.
  explicit QorPostProcessStack(bool isSupportMRT);
  void Destroy();

  // Only effects that are registered before the first one is switched on get their Create. Of two with one type the
  // later is drawn, and the earlier has the parameters.
  void RegEffect(std::unique_ptr<IPostEffect> effect);
  void AddLogicEffect(const LogicPostEffectData& data) { RegEffect(std::make_unique<WrapLogicEffect>(data)); }
  IPostEffect* FindEffect(int type) const;
  // They are called before a camera's effects are drawn.
  void AddPreRenderHandler(const Delegate<void(Camera*)>& handler) { m_preRender += handler; }
  void RmvPreRenderHandler(const Delegate<void(Camera*)>& handler) { m_preRender -= handler; }

  // A camera keeps the place that its depth gives it now.
  void AddCamera(Camera* camera);
  void RmvCamera(const Camera* camera);
  PostProcessCamera* FindPostCamera(const Camera* camera) const;
  const std::vector<std::unique_ptr<PostProcessCamera>>& CameraList() const { return m_listCamera; }

  // These do nothing for a camera that is not registered. A type runs only on the highest camera that has it.
  void AddCameraEffect(const Camera* camera, int type);
  void RmvCameraEffect(const Camera* camera, int type);
  void ClearCameraEffect(const Camera* camera);

  void SetParam(int type, const std::shared_ptr<PostEffectParam>& param);
  std::shared_ptr<PostEffectParam> GetParam(int type) const;
  using BloomParam = std::shared_ptr<QorBloomEffectParam>;
  void SetBloomParam(const BloomParam& param) { SetParam(PostEffectType::Bloom, param); }
  void SetSceneBloomParam(const BloomParam& param) { SetParam(PostEffectType::SceneBloom, param); }
  BloomParam GetBloomParam() const;
  BloomParam GetSceneBloomParam() const;

  // Every frame, where the screen can change its size.
  void Update();
  void OnScreenChanged();
  void RefreshStackChange();

 private:
  friend class PostProcessCamera;

  void CreateRenderTextures();
  void DestroyRenderTexture();
  IPostEffect* RunningEffectOf(int type) const;
  void OnCameraEffectBind(Camera* camera, int type) const;
  void OnCameraEffectRelease(Camera* camera, int type) const;
  void OnPostCameraRender(const PostProcessCamera& camera);

  std::vector<std::unique_ptr<PostProcessCamera>> m_listCamera;  // the lowest first
  const PostProcessCamera* m_topPostCamera = nullptr;
  std::vector<std::unique_ptr<IPostEffect>> m_listEffect;
  std::shared_ptr<RenderTexture> m_mainTex, m_luminanceTex;
  Vector2 m_screenSize;  // when those were made
  bool m_isSupportMrt;
  bool m_effectCreated = false;
  Multicast<void(Camera*)> m_preRender;
};

}  // namespace TzGame
