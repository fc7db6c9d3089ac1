// What the graphics device can do, as post effects and actor cameras need to know it.
#pragma once

#include "Engine/Host/Device.h"

namespace TzGame::GameSystemInfo {

inline bool IsSupportsInstancing() { return Engine::Device::GetGraphics().supportsInstancing; }

// Drawing into several targets at once.
inline bool IsSupportMRT() {
  constexpr int kLowestShaderLevel = 30;
  const Engine::Device::Graphics& graphics = Engine::Device::GetGraphics();
  return graphics.shaderLevel >= kLowestShaderLevel && graphics.renderTargetCount >= 2 && IsSupportsInstancing();
}

}  // namespace TzGame::GameSystemInfo
