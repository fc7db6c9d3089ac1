// The source of a .shader file, whose first line names it: shader "Effects/Glow".
#pragma once

#include <string>
#include <string_view>

namespace Engine {

struct Shader {
  static constexpr const char* kExtension = ".shader";

  // Throws a GameError when the first line is something else.
  static Shader Parse(std::string_view source);

  std::string name;
  std::string source;
};

}  // namespace Engine
