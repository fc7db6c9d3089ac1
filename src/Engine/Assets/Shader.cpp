#include "Engine/Assets/Shader.h"

#include <map>

#include "Engine/Io/Regex.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

struct KnownShaders {
  std::map<std::string, std::shared_ptr<const Shader>, std::less<>> bySource, byName;
  std::function<void(const std::string&)> lookup;
};

KnownShaders& TheShaders() {
  static auto& known = *new KnownShaders;
  return known;
}

}  // namespace

Shader Shader::Parse(std::string_view source) {
  static const Regex firstLine(R"re(^shader +"([^"\n]+)")re");
  source = WithoutByteOrderMark(source);
  const std::optional<Regex::Groups> groups = firstLine.Match(source);
  if (!groups) throw GameError("the first line of a shader must be: shader \"NAME\"");
  return {std::string(groups->at(1)), std::string(source)};
}

std::shared_ptr<const Shader> Shader::Load(std::string_view source) {
  const auto parsed = std::make_shared<const Shader>(Parse(source));
  return TheShaders().byName[parsed->name] = TheShaders().bySource.try_emplace(parsed->source, parsed).first->second;
}

std::shared_ptr<const Shader> Shader::Find(const std::string& name) {
  KnownShaders& known = TheShaders();
  if (known.lookup && !known.byName.contains(name)) known.lookup(name);
  const auto found = known.byName.find(name);
  return found == known.byName.end() ? nullptr : found->second;
}

void Shader::SetLookup(std::function<void(const std::string&)> lookup) { TheShaders().lookup = std::move(lookup); }

}  // namespace Engine
