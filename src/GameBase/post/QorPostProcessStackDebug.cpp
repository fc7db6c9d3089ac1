/*
 * Draws the debug window of the bound stack and writes the sliders' values back into it.
 * OnDebugWindows leaves early without a stack, so DrawContent can use the pointer unchecked. The
 * bloom and blur settings are edited in place through the shared parameter objects, while the
 * bloom debug mode is kept here and passed on when it changes.
 */
#include "GameBase/post/QorPostProcessStackDebug.h"

#include "Engine/Render/DebugWindows.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/post/SuperBlurEffect.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr int kStackWindowId = 7001;

// Puts a space before each number, so {2, 5} gives " 2 5" and the label needs none after its
// colon.
std::string ListOfTypes(const std::vector<int>& types) {
  std::string text;
  for (const int type : types) text += Format(" {0}", type);
  return text;
}

// For a count or an enumeration.
template <class T>
void SlideWhole(const std::string& label, T& value, T most) {
  // The slider works on a float, so the value goes there and back. Rounding rather than cutting
  // makes 1.6 become 2, and the last step can be reached before the very end.
  auto number = static_cast<float>(value);
  DebugWindows::Slider(label, number, static_cast<float>(most));
  value = static_cast<T>(std::lround(number));
}

void EditBloom(const std::string& name, QorBloomEffectParam& param) {
  DebugWindows::Slider(name + " threshold", param.threshhold, 1);
  DebugWindows::Slider(name + " intensity", param.intensity, 3);
  DebugWindows::Slider(name + " size", param.blurSize, 5);
  SlideWhole(name + " resolution", param.resolution, QorBloomEffectParam::Resolution::High);
  SlideWhole(name + " iterations", param.blurIterations, 4);
}

void EditBlur(BlurEffectParam& param) {
  SlideWhole("blur kernel", param.kernelSize, BlurKernelSize::Big);
  DebugWindows::Slider("blur radius", param.interpolation, 1);
  SlideWhole("blur downsample", param.downsample, 4);
  SlideWhole("blur iterations", param.iterations, 8);
}

}  // namespace

void QorPostProcessStackDebug::SetBloomDebugMode(BloomDebugMode mode) {
  m_bloomDebugMode = mode;
  if (!m_stack) return;
  for (const int type : {PostEffectType::Bloom, PostEffectType::SceneBloom}) {
    // The cast skips a type that has no effect, and also one whose effect is of another class.
    if (auto* bloom = dynamic_cast<QorBloomEffect*>(m_stack->FindEffect(type))) bloom->EffectDebugMode = mode;
  }
}

void QorPostProcessStackDebug::OnDebugWindows() {
  if (!m_stack) return;
  DebugWindows::Window({.id = kStackWindowId, .title = "Post effects"}, m_place,
                       Bind<&QorPostProcessStackDebug::DrawContent>(this));
}

void QorPostProcessStackDebug::DrawContent() {
  for (const auto& listed : m_stack->CameraList()) {
    const Camera* camera = listed->GetCamera();
    DebugWindows::Label(Format("{0}{1}, effects:{2}, running:{3}", camera ? camera->Object().Name() : "(gone)",
                               listed->IsBinded() ? " (bound)" : "", ListOfTypes(listed->ListEffect()),
                               ListOfTypes(listed->ListRunningEffect())));
  }
  // The slider works on a copy, so the old mode is still there to compare with, and the effects
  // are touched only on a change.
  BloomDebugMode mode = m_bloomDebugMode;
  SlideWhole("bloom debug mode", mode, BloomDebugMode::DebugModeBloomOnly);
  if (mode != m_bloomDebugMode) SetBloomDebugMode(mode);
  if (const auto bloom = m_stack->GetBloomParam()) EditBloom("bloom", *bloom);
  if (const auto bloom = m_stack->GetSceneBloomParam()) EditBloom("scene", *bloom);
  // GetParam returns the base type, so the cast gives null, and no sliders, when there is no blur
  // parameter.
  if (const auto blur = std::dynamic_pointer_cast<BlurEffectParam>(m_stack->GetParam(PostEffectType::Blur))) {
    EditBlur(*blur);
  }
}

}  // namespace TzGame
