// A shader that is looked up at its first use, and the keyword switches with which it is put on renderers.
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Renderer;
struct Shader;
}  // namespace Engine

namespace TzGame {

class QorShader {
 public:
  explicit QorShader(std::string shaderPath) : m_shaderPath(std::move(shaderPath)) {}

  // Null for a missing shader, which is reported once.
  const std::shared_ptr<const Engine::Shader>& Shader();
  // Changes the renderer's own copy of its material; one without a material is left alone.
  void ApplyRender(Engine::Renderer& renderer);

  // A keyword in both lists ends up on.
  std::vector<std::string> m_keywordOn;
  std::vector<std::string> m_keywordOff;

 private:
  std::string m_shaderPath;
  bool m_loaded = false;
  std::shared_ptr<const Engine::Shader> m_shader;
};

}  // namespace TzGame
