// The source of a .shader file, whose first line names it: shader "Effects/Glow".
#pragma once

#include <string>

namespace Engine {

struct Shader {
  std::string name;
  std::string source;
};

}  // namespace Engine
