// Makes the C++ header for a template file: one base class a template, one typed member a node named "m_...".
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "members/TemplateNodes.h"

struct MemberHeader {
  std::string text;
  // Each with file and line.
  std::vector<std::string> mistakes;
};

// Gives the include path of a class's header, or an empty text.
using HeaderFinder = std::function<std::string(const std::string& className)>;

// `templates` are those of all files, which this one may insert.
MemberHeader MakeMemberHeader(const std::string& fileName, const Engine::TemplateFile& file,
                              const TemplatesByName& templates, const HeaderFinder& findHeader);
