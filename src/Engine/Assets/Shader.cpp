#include "Engine/Assets/Shader.h"

#include "Engine/Io/Regex.h"
#include "QorProtoBase/GameError.h"

namespace Engine {

Shader Shader::Parse(std::string_view source) {
  static const Regex firstLine(R"re(^shader +"([^"\n]+)")re");
  const std::optional<Regex::Groups> groups = firstLine.Match(source);
  if (!groups) throw GameError("the first line of a shader must be: shader \"NAME\"");
  return {std::string(groups->at(1)), std::string(source)};
}

}  // namespace Engine
