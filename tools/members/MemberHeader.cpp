#include "members/MemberHeader.h"

#include <algorithm>
#include <cctype>
#include <set>

#include "Engine/Template/ControlKinds.h"
#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace {

using Engine::NodeSyntax;
using Engine::TemplateKind;
using Engine::TemplateSyntax;

bool IsIdentifier(const std::string& name) {
  return std::all_of(name.begin(), name.end(), [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}

std::string BaseClassOf(const TemplateSyntax& syntax) {
  if (!syntax.baseClass.empty()) return syntax.baseClass;
  if (syntax.kind == TemplateKind::Window) return "UIWindow";
  return syntax.kind == TemplateKind::Page ? "ChildPageBase" : "UIWindowWidget";
}

class Writer {
 public:
  Writer(const std::string& fileName, const HeaderFinder& findHeader)
      : m_fileName(fileName), m_findHeader(findHeader) {}

  void AddClass(const TemplateSyntax& syntax) {
    const std::string& name = syntax.root.name;
    if (!IsIdentifier(name)) return Complain(syntax.root, name + " cannot be the name of a class");
    m_memberNames.clear();
    m_members.clear();
    m_bindings.clear();
    for (const NodeSyntax& child : syntax.root.children) AddNode(child, "");

    const std::string base = BaseClassOf(syntax);
    IncludeBase(base.substr(0, base.find('<')));
    if (Contains(base, "<" + name + ">")) m_classes += "class " + name + ";\n";
    m_classes += "struct " + name + "_tpl : " + base + " {\n";
    m_classes += "  static constexpr std::string_view kClassName = \"" + name + "\";\n\n" + m_members;
    m_classes += "\n  void ScriptGenerator(Engine::SceneObject& root) override {\n";
    m_classes += "    " + base + "::ScriptGenerator(root);\n" + m_bindings + "  }\n};\n\n";
  }

  MemberHeader Finish(std::vector<std::string> earlierMistakes) const {
    MemberHeader header{"// Generated from " + m_fileName + ": change that file.\n#pragma once\n\n", earlierMistakes};
    for (const std::string& line : m_includeLines) header.text += line + "\n";
    header.text += "\nnamespace TzGame {\n\n" + m_classes + "}  // namespace TzGame\n";
    header.mistakes.insert(header.mistakes.end(), m_mistakes.begin(), m_mistakes.end());
    return header;
  }

 private:
  void AddNode(const NodeSyntax& node, const std::string& pathAbove) {
    const std::string path = pathAbove + node.name;
    try {
      AddMember(node, path);
    } catch (const GameError& error) {
      Complain(node, error.what());
    }
    for (const NodeSyntax& child : node.children) AddNode(child, path + "/");
  }

  void AddMember(const NodeSyntax& node, const std::string& path) {
    const auto controls = Engine::ControlsOf(node);
    const std::string name = Engine::MemberName(node);
    if (name.empty()) return;
    if (!IsIdentifier(name) || !m_memberNames.insert(name).second) {
      throw GameError(name + " cannot be a member here: add as=m_otherName, or as= for no member");
    }
    Include(controls.empty() ? "Engine/Ui/Handles.h" : controls[0]->handleHeader);
    m_members +=
        "  " + std::string(controls.empty() ? "Engine::ObjectHandle" : controls[0]->handle) + " " + name + ";\n";
    m_bindings += "    " + name + ".Bind(root, \"" + path + "\");\n";
  }

  // A missing base stops only the code that includes this header.
  void IncludeBase(const std::string& className) {
    const std::string header = m_findHeader(className);
    if (header.empty()) {
      m_includeLines.insert("#error \"" + m_fileName + ": no header " + className + ".h was found\"");
    } else {
      Include(header);
    }
  }

  void Include(std::string_view header) { m_includeLines.insert("#include \"" + std::string(header) + "\""); }

  void Complain(const NodeSyntax& node, const std::string& message) {
    m_mistakes.push_back(Engine::DescribeMistake(m_fileName, node.line, message));
  }

  const std::string& m_fileName;
  const HeaderFinder& m_findHeader;
  std::set<std::string> m_includeLines;
  std::string m_classes;
  std::vector<std::string> m_mistakes;

  // Of the class at hand.
  std::set<std::string> m_memberNames;
  std::string m_members;
  std::string m_bindings;
};

}  // namespace

MemberHeader MakeMemberHeader(const std::string& fileName, std::string_view text, const HeaderFinder& findHeader) {
  const Engine::TemplateFile file = Engine::ParseTemplateFile(fileName, text);
  Writer writer(fileName, findHeader);
  for (const TemplateSyntax& syntax : file.templates) {
    if (syntax.IsInterface()) writer.AddClass(syntax);
  }
  return writer.Finish(file.mistakes);
}
