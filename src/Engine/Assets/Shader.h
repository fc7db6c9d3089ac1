// The source of a .shader file, whose first line names it: shader "Effects/Glow". content/Shaders/README.md has the
// rest.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Engine {

struct Shader {
  static constexpr const char* kExtension = ".shader";

  // Throws a GameError when the first line is something else.
  static Shader Parse(std::string_view source);
  // The same source always gives the same object, so shaders can be told apart by their addresses.
  static std::shared_ptr<const Shader> Load(std::string_view source);
  // The last one loaded under that name, for the engine's own needs; null for none.
  static std::shared_ptr<const Shader> Find(const std::string& name);
  // Asked by Find for a name that is not known; it may call Load.
  static void SetLookup(std::function<void(const std::string& name)> lookup);

  std::string name;
  std::string source;
};

}  // namespace Engine
