// Makes the C++ header for a template file: one base class a template, one typed member a node named "m_...".
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Template/TemplateSyntax.h"

struct MemberHeader {
  std::string text;
  // Each with file and line.
  std::vector<std::string> mistakes;
};

// Gives the include path of a class's header, or an empty text.
using HeaderFinder = std::function<std::string(const std::string& className)>;

MemberHeader MakeMemberHeader(const std::string& fileName, std::string_view text, const HeaderFinder& findHeader);
