// The process-wide switches of resource loading.
#pragma once

namespace TzGame {

struct GameCoreConfig {
  // Assets, scenes and shaders come from bundles; the start-up turns this on.
  static inline bool UseAssetBundle = false;
  // How many asynchronous loads may be in flight; further requests wait.
  static inline int ResourceMaxAsyncLoadNum = 5;
  // Whether the bundle loader keeps to that limit.
  static inline bool EnableResourceAsyncLimit = true;
  // Warm up all shaders of the shader bundle when the bundle loader starts.
  static inline bool InitWarmupShader = true;
  // No warm-up: each shader is loaded from the shader bundle when it is first asked for.
  static inline bool DisableWarmupShader = false;
};

}  // namespace TzGame
