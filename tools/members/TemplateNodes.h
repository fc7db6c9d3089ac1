// The nodes of a template with those of all that it inserts, and which of them are members.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Template/ControlKinds.h"

// By template name, from all files.
using TemplatesByName = std::map<std::string, const Engine::TemplateSyntax*>;

struct TemplateNode {
  // When several nodes want one name, the only one of the first kind gets it.
  enum class Claim { Own, Inherited, ChangedInCopy, None };

  std::string path;
  std::string member;
  Claim claim = Claim::None;
  // Null for a plain object.
  const Engine::ControlKind* control = nullptr;
  // The template that it is a copy of.
  std::string inserts;
};

struct TemplateMembers {
  struct Mistake {
    int line = 0;
    std::string message;
  };

  std::vector<TemplateNode> members;
  std::vector<Mistake> mistakes;
};

bool IsIdentifier(const std::string& name);

TemplateMembers MembersOf(const Engine::TemplateSyntax& syntax, const TemplatesByName& templates);
