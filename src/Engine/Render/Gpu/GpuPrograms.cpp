/*
 * Builds programs from shader texts and feeds them with the values of materials. Find keeps one
 * program for each shader, use and pass, made at the first request. A new program sorts its active
 * uniforms into engine values, which the caller sets by location, and properties, which Use loads
 * from the material. AddValues goes through the same properties to fingerprint them, so it and Use
 * must choose values alike.
 */
#include "Engine/Render/Gpu/GpuPrograms.h"

#include <GLES3/gl3.h>

#include <cstring>

#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Log.h"
#include "Engine/Render/Gpu/GpuTextures.h"
#include "Engine/Render/Gpu/SceneShaders.h"
#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/Texture.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

struct Stages {
  const char *vertex, *prelude, *plainLook, *defines = "";
};

const Stages& StagesOf(ShaderUse use) {
  using namespace SceneShaders;
  // Indexed by the number of the ShaderUse, so the rows must keep the order of that enumeration.
  static constexpr Stages kStages[] = {{kModelVertex, kModelPrelude, kPlainModel},
                                       {kModelVertex, kModelPrelude, kPlainModel, "#define PLAIN\n"},
                                       {kModelVertex, kModelPrelude, kPlainModel, "#define OUTLINE\n"},
                                       {kQuadVertex, kQuadPrelude, kPlainQuad},
                                       {kScreenVertex, kScreenPrelude, kPlainScreen}};
  return kStages[static_cast<size_t>(use)];
}

// OpacityOf multiplies the properties of these names, and a result below 1 makes Gpu draw the
// model as seen through.
constexpr std::string_view kFadingValues[] = {"_FadeAlpha", "_Alpha"};

// What stands before the first "pass N" line, and that pass. Other lines are emptied, so that messages name the right
// one.
std::string TextOfPass(const Shader& shader, int pass) {
  constexpr std::string_view kPassWord = "pass ";
  // Messages then count from the first line of the shader's own text, not from the prelude put
  // before it.
  std::string text = "#line 1\n";
  std::optional<int> current;
  bool isFound = false;
  for (const std::string& line : Split(shader.source, '\n')) {
    const bool opensPass = line.starts_with(kPassWord);
    // A number that cannot be read becomes -1, so the lines after it belong to no pass from 0 up.
    if (opensPass) current = ParseNumber<int>(Trim(std::string_view(line).substr(kPassWord.size()))).value_or(-1);
    isFound |= current == pass;
    // Before the first pass line, current is empty and value_or lets the line into whichever pass
    // is asked for.
    if (!opensPass && !line.starts_with("shader ") && current.value_or(pass) == pass) text += line;
    text += '\n';
  }
  // A text without any pass line is pass 0 as a whole; asking it for pass 1 fails.
  if (!isFound && (current || pass != 0)) throw GameError("there is no such pass");
  return text;
}

template <class Value>
Value OwnOrGlobal(const Material& material, std::map<std::string, Value> Material::* values, const std::string& name) {
  // The material's own value wins over the global one. If neither has the name, the result is a
  // default value.
  for (const Material* holder : {&material, static_cast<const Material*>(&Material::Globals())}) {
    if (const auto found = (holder->*values).find(name); found != (holder->*values).end()) return found->second;
  }
  return {};
}

void SetNumbers(GLint location, GLenum type, Vector4 value) {
  switch (type) {
    case GL_INT:
    // Fractions are cut off: 2.9 becomes 2. Types without a case here are left unset.
    case GL_BOOL: return glUniform1i(location, static_cast<GLint>(value.x));
    case GL_FLOAT: return glUniform1f(location, value.x);
    case GL_FLOAT_VEC2: return glUniform2f(location, value.x, value.y);
    case GL_FLOAT_VEC3: return glUniform3f(location, value.x, value.y, value.z);
    case GL_FLOAT_VEC4: return glUniform4f(location, value.x, value.y, value.z, value.w);
  }
}

}  // namespace

GpuProgram::GpuProgram(Driver driver, ShaderUse use, std::string_view fragmentText)
    : m_program(driver, StagesOf(use).vertex, StagesOf(use).prelude + std::string(fragmentText),
                StagesOf(use).defines) {
  // GL ignores location -1, so callers can set every engine value without asking whether this
  // program uses it.
  m_engineLocations.fill(-1);
  GLint count = 0;
  // Only uniforms that the linked program really uses are listed, so unused ones cost nothing
  // later.
  glGetProgramiv(m_program.Name(), GL_ACTIVE_UNIFORMS, &count);
  for (GLuint i = 0; i < static_cast<GLuint>(count); ++i) {
    char name[128] = "";
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(m_program.Name(), i, sizeof name, nullptr, &size, &type, name);
    const int location = m_program.UniformLocation(name);
    // An array goes by the name of its first item.
    if (const auto own = ParseEnum<EngineValue>(std::string_view(name).substr(0, std::strcspn(name, "[")))) {
      // Kept out of the properties, or Use would look it up in the material and overwrite what the
      // engine sets.
      m_engineLocations[static_cast<size_t>(*own)] = location;
      continue;
    }
    m_properties.push_back({name, type, location});
    if (std::ranges::count(kFadingValues, name) > 0) m_fadingValues.emplace_back(name);
  }
}

float GpuProgram::OpacityOf(const Material& material) const {
  float opacity = 1;
  // With _FadeAlpha at .5 and _Alpha at .4 the result is .2; without such properties it stays 1.
  for (const std::string& name : m_fadingValues) opacity *= material.Float(name);
  return opacity;
}

void GpuProgram::Use(const Material& material, GpuTextures& textures) const {
  m_program.Use();
  GLint unit = 0;
  for (const auto& [name, type, location] : m_properties) {
    if (type == GL_SAMPLER_2D || type == GL_SAMPLER_CUBE) {
      // Counts up before use, so the first sampler gets unit 1 and unit 0 stays free for the atlas
      // or picture that the caller binds.
      glUniform1i(location, ++unit);
      glActiveTexture(GL_TEXTURE0 + unit);
      textures.Bind(OwnOrGlobal(material, &Material::textures, name), type == GL_SAMPLER_CUBE);
    } else if (type == GL_FLOAT_MAT4) {
      // Matrices are stored by rows, so GL has to transpose them.
      glUniformMatrix4fv(location, 1, GL_TRUE, OwnOrGlobal(material, &Material::matrices, name).rows[0].data());
    } else {
      // A keyword acts as a uniform of the same name that is switched on, and goes before a number
      // the material has for it.
      SetNumbers(location, type, material.keywords.contains(name) ? Vector4{1} : material.Vector(name));
    }
  }
  // Callers bind their own texture next and rely on unit 0 being active.
  glActiveTexture(GL_TEXTURE0);
}

bool GpuProgram::AddValues(const Material& material, Fingerprint& fingerprint) const {
  // The same values look different under another program, so its name comes first.
  fingerprint.Add(m_program.Name());
  for (const auto& [name, type, location] : m_properties) {
    if (type == GL_SAMPLER_2D || type == GL_SAMPLER_CUBE) {
      const AnyTexture texture = OwnOrGlobal(material, &Material::textures, name);
      const auto* picture = std::get_if<TexturePtr>(&texture);
      // What a render texture shows may change while the object stays the same. The fingerprint is
      // only partly filled then, so it must not be used after a false.
      if (!picture && std::get<std::shared_ptr<RenderTexture>>(texture)) return false;
      fingerprint.Add(picture && *picture ? Fingerprint::NumberOf(*picture) : 0);
    } else if (type == GL_FLOAT_MAT4) {
      fingerprint.Add(OwnOrGlobal(material, &Material::matrices, name));
    } else {
      fingerprint.Add(material.keywords.contains(name) ? Vector4{1} : material.Vector(name));
    }
  }
  return true;
}

const GpuProgram& GpuPrograms::Find(const std::shared_ptr<const Shader>& shader, ShaderUse use, int pass) {
  // Creates an empty slot on the first request, which is filled below. The key holds the shader,
  // so it lives as long as its programs.
  std::unique_ptr<GpuProgram>& program = m_programs[{shader, use, pass}];
  if (program) return *program;
  try {
    // Without a shader nothing is tried here, and the plain look below is taken.
    if (shader) program = std::make_unique<GpuProgram>(m_driver, use, TextOfPass(*shader, pass));
  } catch (const GameError& error) {
    // The cheap forms of a model's shader have the fault of the whole one, which is always asked for, too.
    const bool isCheapForm = use == ShaderUse::PlainModel || use == ShaderUse::Outline;
    if (!isCheapForm) Log::Error(Format("{0}, pass {1}: {2}", shader->name, pass, error.what()));
  }
  if (!program) program = std::make_unique<GpuProgram>(m_driver, use, StagesOf(use).plainLook);
  return *program;
}

}  // namespace Engine
