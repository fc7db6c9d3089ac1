// Which controls a node of an interface template carries: told by its name's prefix or by words such as ":btn".
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Template/TemplateSyntax.h"

namespace Engine {

// A node has one control of each role at most; a word goes before the prefix.
enum class ControlRole { Graphic, Input, Layout };

struct ControlKind {
  std::string_view prefix;
  std::string_view word;
  ControlRole role;
  std::string_view component;
  // The type of the generated member, and its header.
  std::string_view handle;
  std::string_view handleHeader;
  // What else the control is given where the game has it.
  std::string_view companion = {};
};

// The name of the node's generated member: what "as=" says, else its own name if that begins with "m_". May be empty.
std::string MemberName(const NodeSyntax& node);

// The first one gives the member its type. Throws GameError for an unknown ":word".
std::vector<const ControlKind*> ControlsOf(const NodeSyntax& node);

}  // namespace Engine
