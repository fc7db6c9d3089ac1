// A linked pair of OpenGL ES 3 shaders.
#pragma once

#include <string_view>

namespace Engine {

class ShaderProgram {
 public:
  // The sources have no version line; `defines` goes before both. Throws GameError with the compiler's message.
  ShaderProgram(std::string_view vertexSource, std::string_view fragmentSource, std::string_view defines);
  ~ShaderProgram();
  ShaderProgram(const ShaderProgram&) = delete;
  ShaderProgram& operator=(const ShaderProgram&) = delete;

  void Use() const;
  int UniformLocation(const char* name) const;
  unsigned Name() const { return m_program; }

 private:
  unsigned m_program;
};

}  // namespace Engine
