// A shader with the values that it draws with.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <variant>

#include "Engine/Math/Matrix.h"

namespace Engine {

class RenderTexture;
struct Shader;
class Texture;

// A number for each name of a property, the same for the whole run.
int ShaderPropertyId(std::string_view name);
const std::string& ShaderPropertyName(int id);

// A cube map is a Texture with its six faces one below the other: +x, -x, +y, -y, +z, -z.
using AnyTexture = std::variant<std::shared_ptr<Texture>, std::shared_ptr<RenderTexture>>;

// Values belong to the material, so they outlast a change of its shader; one that the shader lacks does nothing.
struct Material {
  static constexpr int kOpaqueQueue = 2000;
  static constexpr int kTransparentQueue = 3000;

  // What every shader gets for a property that its material does not set.
  static Material& Globals();

  void SetFloat(const std::string& name, float value) { vectors[name] = {value}; }
  void SetFloat(int id, float value) { SetFloat(ShaderPropertyName(id), value); }
  void SetVector(int id, Vector4 value) { vectors[ShaderPropertyName(id)] = value; }
  // Its own value, else the global one, else zero. A float or an int is the x of a vector.
  Vector4 Vector(const std::string& name) const;
  float Float(const std::string& name) const { return Vector(name).x; }

  // None: the renderer's plain look.
  std::shared_ptr<const Shader> shader;
  int renderQueue = kOpaqueQueue;
  // For an effect in a window: nothing is drawn outside x-min, y-min, x-max, y-max of the interface's world.
  std::optional<Vector4> clipRect = {};
  // The switches that are on. A shader reads one as a float of that name, 1 or 0, so that none needs compiling again.
  std::set<std::string> keywords;
  std::map<std::string, Vector4> vectors = {};
  std::map<std::string, Matrix> matrices = {};
  std::map<std::string, AnyTexture> textures = {};
};

// Has the driver compile the shader for models, which else holds up the first frame that shows one. It does nothing
// while there is no display.
void CompileForModels(const std::shared_ptr<const Shader>& shader);

}  // namespace Engine
