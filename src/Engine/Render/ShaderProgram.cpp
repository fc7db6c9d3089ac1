/*
 * Compiles and links a vertex and a fragment shader into one program, which the object owns until
 * its destructor. Both stages get the same defines, and their messages are kept until the link
 * shows whether they matter. Each construction also notes the frame, from which RestCompiler tells
 * how long the compiler has been idle.
 */
#include "Engine/Render/ShaderProgram.h"

#include <GLES3/gl3.h>

#include <array>
#include <optional>
#include <string>

#include "Engine/Frame/Clock.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr GLsizei kLongestMessage = 2048;
// To load the compiler again takes some milliseconds.
constexpr int64_t kFramesUntilRest = 600;

std::optional<int64_t> g_lastCompiledFrame;

// Returns the compiler's message.
std::string Attach(GLuint program, GLenum stage, std::string_view precision, std::string_view defines,
                   std::string_view source) {
  // GLSL ES wants the version on the very first line, so it precedes the defines and the source.
  const std::string whole = Format("#version 300 es\nprecision {0} float;\n{1}{2}", precision, defines, source);
  const char* text = whole.c_str();
  const GLuint shader = glCreateShader(stage);
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  char message[kLongestMessage] = "";
  glGetShaderInfoLog(shader, kLongestMessage, nullptr, message);
  glAttachShader(program, shader);
  // Only marks the shader, which lives on while it is attached; DetachStages then lets it go.
  glDeleteShader(shader);
  return message;
}

// A linked program needs them no more, and some drivers keep a megabyte for each that is attached.
void DetachStages(GLuint program) {
  std::array<GLuint, 2> stages{};
  GLsizei count = 0;
  glGetAttachedShaders(program, stages.size(), &count, stages.data());
  for (GLsizei i = 0; i < count; ++i) glDetachShader(program, stages[i]);
}

}  // namespace

ShaderProgram::ShaderProgram(Driver driver, std::string_view vertexSource, std::string_view fragmentSource,
                             std::string_view defines)
    : m_program(glCreateProgram()) {
  g_lastCompiledFrame = Clock::FrameCount();
  std::string messages = Attach(m_program, GL_VERTEX_SHADER, "highp", defines, vertexSource);
  const char* precision = driver == Driver::Card ? "mediump" : "highp";
  messages += Attach(m_program, GL_FRAGMENT_SHADER, precision, defines, fragmentSource);
  glLinkProgram(m_program);
  DetachStages(m_program);
  GLint linked = GL_FALSE;
  glGetProgramiv(m_program, GL_LINK_STATUS, &linked);
  if (linked == GL_TRUE) return;
  char message[kLongestMessage] = "";
  glGetProgramInfoLog(m_program, kLongestMessage, nullptr, message);
  // The destructor does not run when a constructor throws, so the program is deleted here.
  glDeleteProgram(m_program);
  throw GameError("a shader does not compile: " + messages + message);
}

void ShaderProgram::RestCompiler() {
  // After a compilation in frame 100 the release comes in frame 700 at the earliest. The reset
  // then keeps it from being repeated until something is compiled again.
  if (!g_lastCompiledFrame || Clock::FrameCount() - *g_lastCompiledFrame < kFramesUntilRest) return;
  glReleaseShaderCompiler();
  g_lastCompiledFrame.reset();
}

ShaderProgram::~ShaderProgram() { glDeleteProgram(m_program); }

void ShaderProgram::Use() const { glUseProgram(m_program); }

int ShaderProgram::UniformLocation(const char* name) const { return glGetUniformLocation(m_program, name); }

}  // namespace Engine
