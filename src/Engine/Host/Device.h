// What the program can learn about the machine that it runs on.
#pragma once

#include <cstdint>
#include <string>

namespace Engine::Device {

struct Graphics {
  int id = 0;
  std::string name;
  std::string vendor;
  int vendorId = 0;
  std::string version;
  int memoryMb = 0;
  int shaderLevel = 0;  // 30 for the shading language of OpenGL ES 3.0
  int renderTargetCount = 0;
  bool supportsInstancing = false;
};

// 32 hexadecimal digits, drawn once and kept in the persistent data folder.
std::string UniqueId();
std::string Model();
std::string Name();
// "Desktop" or "Handheld".
std::string TypeName();
// The user's culture, as "zh-CN"; empty when none is set.
std::string CultureName();
std::string EngineVersion();

int SystemMemoryMb();
std::uint64_t MemoryInUseBytes();

// Empty until the renderer has reported its device.
const Graphics& GetGraphics();
void SetGraphics(Graphics graphics);

}  // namespace Engine::Device
