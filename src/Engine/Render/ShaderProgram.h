// A linked pair of OpenGL ES 3 shaders.
#pragma once

#include <string_view>

namespace Engine {

// Who runs the shaders. A graphics card works faster and cooler on numbers of half the length, and wants few calls,
// whatever they mix. A software driver pays in every pixel for all that a shader could do, and for each change of a
// number's length.
enum class Driver { Software, Card };

class ShaderProgram {
 public:
  // The sources have no version line; `defines` goes before both. On a card the numbers of the fragment shader have ten
  // bits and an exponent, unless they are highp, as places, lengths and directions must be.
  // Throws GameError with the compiler's message.
  ShaderProgram(Driver driver, std::string_view vertexSource, std::string_view fragmentSource,
                std::string_view defines);
  ~ShaderProgram();
  // Between two frames: once nothing has been compiled for long, the driver's compiler leaves the memory.
  static void RestCompiler();

  ShaderProgram(const ShaderProgram&) = delete;
  ShaderProgram& operator=(const ShaderProgram&) = delete;

  void Use() const;
  int UniformLocation(const char* name) const;
  unsigned Name() const { return m_program; }

 private:
  unsigned m_program;
};

}  // namespace Engine
