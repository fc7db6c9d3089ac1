// Shaders as the driver has compiled them, and the handing over of a material's values.
#pragma once

#include <array>
#include <map>
#include <tuple>
#include <vector>

#include "Engine/Render/Material.h"
#include "Engine/Render/ShaderProgram.h"
#include "QorProtoBase/NamedEnum.h"

namespace Engine {

class Fingerprint;
class GpuTextures;

// A model's shader also comes in two cheap forms that look the same: one for shapes without decal and gloss, and one
// for outlines.
enum class ShaderUse { Model, PlainModel, Outline, Quads, Screen };

// What the engine sets itself, named as in the shaders; all else is a property of the material.
NAMED_ENUM(EngineValue, uint8_t, bones, projection, lineStep, tint, atlas, sun, shade, rim, toLight, viewToWorld,
           opacity, atlasScale, _MainTex);

class GpuProgram {
 public:
  // Throws GameError with the compiler's message.
  GpuProgram(Driver driver, ShaderUse use, std::string_view fragmentText);

  // Makes it the current one, with the material's values. Texture unit 0 is left to the caller, and active.
  void Use(const Material& material, GpuTextures& textures) const;
  // All that it reads of the material. False if that includes a picture that cameras draw into.
  bool AddValues(const Material& material, Fingerprint& fingerprint) const;
  // -1 for a value that it does not read.
  int Location(EngineValue value) const { return m_engineLocations[static_cast<size_t>(value)]; }
  // By those values alone that fade a model in or out.
  float OpacityOf(const Material& material) const;

 private:
  struct Property {
    std::string name;
    unsigned type;
    int location;
  };

  ShaderProgram m_program;
  std::array<int, static_cast<size_t>(EngineValue::_MainTex) + 1> m_engineLocations;
  std::vector<Property> m_properties;
  std::vector<std::string> m_fadingValues;
};

class GpuPrograms {
 public:
  explicit GpuPrograms(Driver driver) : m_driver(driver) {}

  // The plain look for no shader, and for one that does not compile or lacks the pass, which is reported once.
  const GpuProgram& Find(const std::shared_ptr<const Shader>& shader, ShaderUse use, int pass = 0);

 private:
  Driver m_driver;
  std::map<std::tuple<std::shared_ptr<const Shader>, ShaderUse, int>, std::unique_ptr<GpuProgram>> m_programs;
};

}  // namespace Engine
