/*
 * Lets several cameras draw into one shared picture and runs full-screen effects on it before it
 * reaches the screen. Nearly every change to cameras or effects ends in RefreshStackChange, which
 * picks the top camera, binds it and those below it to the shared textures, and shares out the
 * effects. After a bound camera has drawn, OnPostCameraRender runs its effects; the top camera's
 * go to the screen, the others' back into the shared picture. Update must be called regularly for
 * a new screen size to be noticed.
 */
#include "GameBase/post/QorPostProcessStack.h"

#include <algorithm>

#include "Engine/Render/RenderTexture.h"
#include "Engine/Ui/Screen.h"
#include "GameBase/post/SuperBlurEffect.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

QorPostProcessStack::QorPostProcessStack(bool isSupportMRT) : m_isSupportMrt(isSupportMRT) {
  RegEffect(std::make_unique<QorBloomEffect>(PostEffectType::Bloom));
  RegEffect(std::make_unique<QorBloomEffect>(PostEffectType::SceneBloom));
  RegEffect(std::make_unique<SuperBlurEffect>());
}

void QorPostProcessStack::Destroy() {
  // Cameras are released while the effects still exist, because releasing calls OnReleaseCamera on
  // them.
  DestroyRenderTexture();
  for (const auto& effect : std::exchange(m_listEffect, {})) effect->Destroy();
}

void QorPostProcessStack::RegEffect(std::unique_ptr<IPostEffect> effect) { m_listEffect.push_back(std::move(effect)); }

IPostEffect* QorPostProcessStack::FindEffect(int type) const {
  const auto first = std::ranges::find(m_listEffect, type, &IPostEffect::EffectType);
  return first == m_listEffect.end() ? nullptr : first->get();
}

// Searches from the back: of two effects registered under one type the later one runs, while
// SetParam and GetParam reach the earlier.
IPostEffect* QorPostProcessStack::RunningEffectOf(int type) const {
  const auto last = std::ranges::find(m_listEffect.rbegin(), m_listEffect.rend(), type, &IPostEffect::EffectType);
  return last == m_listEffect.rend() ? nullptr : last->get();
}

void QorPostProcessStack::AddCamera(Camera* camera) {
  if (!camera) return BLogger::Error("QorPostProcessStack add camera failed, Invalid camera, is null");
  if (FindPostCamera(camera)) return;
  // Keeps the list in rising depth, as read at this moment. A newcomer goes below those of equal
  // depth: adding 5 to 0 and 5 puts it in the middle.
  const auto place =
      std::ranges::find_if(m_listCamera, [camera](const auto& other) { return other->Depth() >= camera->depth; });
  m_listCamera.insert(place, std::make_unique<PostProcessCamera>(*this, *camera));
  RefreshStackChange();
}

void QorPostProcessStack::RmvCamera(const Camera* camera) {
  const auto listed = std::ranges::find(m_listCamera, camera, &PostProcessCamera::GetCamera);
  if (!camera || listed == m_listCamera.end()) return;
  // Taken off the list before the refresh, so that it cannot be chosen as top again, but kept
  // alive until Destroy has given the camera its own target back.
  const std::unique_ptr<PostProcessCamera> leaving = std::move(*listed);
  m_listCamera.erase(listed);
  RefreshStackChange();
  leaving->Destroy();
}

PostProcessCamera* QorPostProcessStack::FindPostCamera(const Camera* camera) const {
  const auto listed = std::ranges::find(m_listCamera, camera, &PostProcessCamera::GetCamera);
  // The null check matters, since an entry whose camera is gone also answers null and would match.
  return !camera || listed == m_listCamera.end() ? nullptr : listed->get();
}

void QorPostProcessStack::AddCameraEffect(const Camera* camera, int type) {
  PostProcessCamera* listed = FindPostCamera(camera);
  if (!listed || std::ranges::count(listed->m_listEffect, type) > 0) return;
  listed->m_listEffect.push_back(type);
  RefreshStackChange();
}

void QorPostProcessStack::RmvCameraEffect(const Camera* camera, int type) {
  PostProcessCamera* listed = FindPostCamera(camera);
  if (listed && std::erase(listed->m_listEffect, type) > 0) RefreshStackChange();
}

void QorPostProcessStack::ClearCameraEffect(const Camera* camera) {
  PostProcessCamera* listed = FindPostCamera(camera);
  if (!listed || !listed->IsHaveEffect()) return;
  listed->m_listEffect.clear();
  // Releases the effects here before the refresh can bind them to a lower camera.
  listed->ClearRunningList();
  RefreshStackChange();
}

void QorPostProcessStack::SetParam(int type, const std::shared_ptr<PostEffectParam>& param) {
  if (IPostEffect* effect = FindEffect(type)) effect->SetParam(param);
}

std::shared_ptr<PostEffectParam> QorPostProcessStack::GetParam(int type) const {
  const IPostEffect* effect = FindEffect(type);
  return effect ? effect->GetParam() : nullptr;
}

QorPostProcessStack::BloomParam QorPostProcessStack::GetBloomParam() const {
  // Null when no such effect is registered or its settings are of another type.
  return std::dynamic_pointer_cast<QorBloomEffectParam>(GetParam(PostEffectType::Bloom));
}

QorPostProcessStack::BloomParam QorPostProcessStack::GetSceneBloomParam() const {
  return std::dynamic_pointer_cast<QorBloomEffectParam>(GetParam(PostEffectType::SceneBloom));
}

void QorPostProcessStack::Update() {
  // Without textures there is nothing to resize; the next refresh that needs them reads the
  // current size.
  if (m_mainTex && Screen::Size() != m_screenSize) OnScreenChanged();
}

void QorPostProcessStack::OnScreenChanged() {
  // The refresh creates textures only when there are none, so the old ones must go first.
  DestroyRenderTexture();
  RefreshStackChange();
}

void QorPostProcessStack::RefreshStackChange() {
  // Searched from the highest depth down. The top is the first active camera that asks for an
  // effect; if there is none, all cameras go back to their own targets.
  const auto top = std::ranges::find_if(m_listCamera.rbegin(), m_listCamera.rend(), [](const auto& camera) {
    return camera->IsActive() && camera->IsHaveEffect();
  });
  m_topPostCamera = top == m_listCamera.rend() ? nullptr : top->get();
  if (!m_topPostCamera) return DestroyRenderTexture();

  // Effects are created once, when a camera first needs them, so an unused stack loads no shaders.
  if (!std::exchange(m_effectCreated, true)) {
    for (const auto& effect : m_listEffect) effect->Create();
  }
  if (!m_mainTex) CreateRenderTextures();
  // Cameras above the top draw to their own targets, over the finished picture. They let go of
  // their effects before lower cameras take them up.
  for (auto above = m_listCamera.rbegin(); above != top; ++above) (*above)->ReleasePostBuffer();
  // Goes from the top downwards, so a type that two cameras ask for runs only on the higher one.
  // Cameras without effects are bound too, since their drawing belongs in the shared picture.
  std::set<int> claimed;
  for (auto camera = top; camera != m_listCamera.rend(); ++camera) {
    (*camera)->BindPostBuffer(m_mainTex, m_luminanceTex);
    (*camera)->RefreshRunningEffect(claimed);
  }
}

void QorPostProcessStack::CreateRenderTextures() {
  m_screenSize = Screen::Size();
  const Vector2 size = m_topPostCamera->GetCamera()->PixelSize();
  const int width = static_cast<int>(size.x), height = static_cast<int>(size.y);
  m_mainTex = RenderTexture::Temporary({.width = width, .height = height, .hasDepthBuffer = true});
  // Without this second texture the luminance stays null, and the effect of type Bloom does not
  // draw.
  if (m_isSupportMrt) m_luminanceTex = RenderTexture::Temporary({width, height, RenderTexture::Format::OneChannel});
}

void QorPostProcessStack::DestroyRenderTexture() {
  // Released first, so that no camera is left drawing into a texture the stack has dropped.
  for (const auto& camera : m_listCamera) camera->ReleasePostBuffer();
  m_mainTex = m_luminanceTex = nullptr;
}

void QorPostProcessStack::OnCameraEffectBind(Camera* camera, int type) const {
  if (IPostEffect* effect = RunningEffectOf(type)) effect->OnBindCamera(camera);
}

void QorPostProcessStack::OnCameraEffectRelease(Camera* camera, int type) const {
  if (IPostEffect* effect = RunningEffectOf(type)) effect->OnReleaseCamera(camera);
}

// Each effect of the top camera draws the shared picture onto the screen, so only the last of them is seen.
void QorPostProcessStack::OnPostCameraRender(const PostProcessCamera& camera) {
  // A handler may change the stack, and remove this very camera.
  const Ref<const PostProcessCamera> listed = camera;
  // Own references keep both textures alive if a handler or an effect makes the stack drop them
  // during this call.
  const std::shared_ptr<RenderTexture> mainTex = m_mainTex, luminanceTex = m_luminanceTex;
  // No target means the screen. A lower camera's effects read and write the same shared texture.
  RenderTexture* target = &camera == m_topPostCamera ? nullptr : mainTex.get();
  if (!camera.ListRunningEffect().empty()) m_preRender(camera.GetCamera());

  bool isDrawn = false;
  // The reference and the size are checked anew on each round, because an effect may remove the
  // camera or shorten its list.
  for (size_t i = 0; listed && i < camera.ListRunningEffect().size(); ++i) {
    IPostEffect* effect = RunningEffectOf(camera.ListRunningEffect()[i]);
    if (effect && effect->OnRender(*mainTex, luminanceTex.get(), target)) isDrawn = true;
  }
  // If no effect has written the screen, the top camera's picture is copied there plainly, or it
  // would not be seen. A lower camera needs no copy, as its picture is already in the shared
  // texture.
  if (!isDrawn && !target) Blit(mainTex.get(), nullptr);
}

}  // namespace TzGame
