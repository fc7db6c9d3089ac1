/*
 * Writes a header with one struct for each interface template, which declares typed members and
 * binds them to nodes by path. The writer walks the members and meanwhile collects includes,
 * helper structs and classes, which can only be joined at the end, when all includes are known.
 * Since C++ needs declarations before their use, the lines of a class are made first: making them
 * appends the helpers it needs to the text ahead of it.
 */
#include "members/MemberHeader.h"

#include <set>

#include "Engine/Template/SourceText.h"
#include "QorProtoBase/Text.h"

namespace {

using Engine::TemplateKind;
using Engine::TemplateSyntax;

// A base named in the template wins over the default for its kind.
std::string BaseClassOf(const TemplateSyntax& syntax) {
  if (!syntax.baseClass.empty()) return syntax.baseClass;
  if (syntax.kind == TemplateKind::Window) return "UIWindow";
  return syntax.kind == TemplateKind::Page ? "ChildPageBase" : "UIWindowWidget";
}

struct MemberLines {
  std::string declarations;
  std::string bindings;
};

class Writer {
 public:
  Writer(const std::string& fileName, const TemplatesByName& templates, const HeaderFinder& findHeader)
      : m_fileName(fileName), m_templates(templates), m_findHeader(findHeader) {}

  void AddClass(const TemplateSyntax& syntax) {
    const std::string& name = syntax.root.name;
    if (!IsIdentifier(name)) return Complain(syntax.root.line, name + " cannot be the name of a class");
    auto [members, mistakes] = MembersOf(syntax, m_templates);
    for (const auto& [line, message] : mistakes) Complain(line, message);

    const std::string base = BaseClassOf(syntax);
    // When the base class is made from the very template that the root copies, it already declares
    // and binds those members; a second declaration would hide them.
    if (base == syntax.root.inserts) {
      std::erase_if(members, [](const TemplateNode& node) { return node.claim == TemplateNode::Claim::Inherited; });
    }
    // Must run before any text of this class is added, because it may write node structs and
    // forward declarations into m_classes.
    const MemberLines lines = LinesOf(members, "*this");
    // For the base "PageOf<Shop>" the header of "PageOf" is sought; a base without "<" is taken
    // whole.
    IncludeBase(base.substr(0, base.find('<')));
    // A base that takes the class itself as its argument needs that class declared first.
    if (Contains(base, "<" + name + ">")) m_classes += "class " + name + ";\n";
    m_classes += "struct " + name + "_tpl : " + base + " {\n";
    m_classes += "  static constexpr std::string_view kClassName = \"" + name + "\";\n\n" + lines.declarations;
    m_classes += "\n  void ScriptGenerator(Engine::SceneObject& root) override {\n";
    m_classes += "    " + base + "::ScriptGenerator(root);\n" + lines.bindings + "  }\n};\n\n";
  }

  MemberHeader Finish(std::vector<std::string> earlierMistakes) const {
    // Mistakes from parsing come ahead of those found here.
    MemberHeader header{"// Generated from " + m_fileName + ": change that file.\n#pragma once\n\n", earlierMistakes};
    for (const std::string& line : m_includeLines) header.text += line + "\n";
    header.text += "\nnamespace TzGame {\n\n" + m_classes + "}  // namespace TzGame\n";
    header.mistakes.insert(header.mistakes.end(), m_mistakes.begin(), m_mistakes.end());
    return header;
  }

 private:
  MemberLines LinesOf(const std::vector<TemplateNode>& members, const std::string& owner) {
    MemberLines lines;
    for (const TemplateNode& node : members) {
      lines.declarations += "  " + TypeOf(node) + " " + node.member + ";\n";
      // Only a node that inserts a template passes its owner on: "m_shop.Bind(*this, root, ...)"
      // against "m_title.Bind(root, ...)". Inside a node struct the owner is the parameter of
      // BindNodes.
      const std::string ownerArgument = node.inserts.empty() ? "" : owner + ", ";
      lines.bindings += "    " + node.member + ".Bind(" + ownerArgument + "root, \"" + node.path + "\");\n";
    }
    return lines;
  }

  // Besides giving the type, this records the includes and helpers it relies on. A node inserting
  // Shop becomes "Inserted<H, Shop_nodes>" if it has a control with the handle H, else
  // "Inserted<Engine::ObjectHandle, Shop_nodes, Shop>".
  std::string TypeOf(const TemplateNode& node) {
    Include(node.control ? node.control->handleHeader : "Engine/Ui/Handles.h");
    const std::string handle(node.control ? node.control->handle : "Engine::ObjectHandle");
    if (node.inserts.empty()) return handle;

    Include("GameLogic/ui/Inserted.h");
    AddNodesOf(node.inserts);
    const std::string handleAndNodes = "Inserted<" + handle + ", " + node.inserts + "_nodes";
    if (node.control) return handleAndNodes + ">";
    // The class is only named as an argument, so one forward declaration in each header will do.
    if (m_declaredClasses.insert(node.inserts).second) m_classes += "class " + node.inserts + ";\n";
    return handleAndNodes + ", " + node.inserts + ">";
  }

  // Written into every header that needs it, so that template files may insert from each other in any order.
  void AddNodesOf(const std::string& name) {
    // Marked before its members are visited, so templates that insert each other cannot recurse
    // without end.
    if (!m_writtenNodes.insert(name).second) return;
    // Nested node structs are written during this call and so land ahead of this one. The lookup
    // finds the name, because a node keeps an insert only if its template is known. Mistakes are
    // dropped here, as they are reported with the template's own file.
    const MemberLines lines = LinesOf(MembersOf(*m_templates.at(name), m_templates).members, "owner");
    // The guard lets one source file include several headers that carry the same struct.
    m_classes += "#ifndef NODES_OF_" + name + "\n#define NODES_OF_" + name + "\n";
    m_classes += "struct " + name + "_nodes {\n" + lines.declarations;
    m_classes +=
        "\n  void BindNodes([[maybe_unused]] UIWindowBase& owner, [[maybe_unused]] const SceneObject& root) {\n";
    m_classes += lines.bindings + "  }\n};\n#endif\n\n";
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

  // The set drops repeats and gives the includes a fixed order.
  void Include(std::string_view header) { m_includeLines.insert("#include \"" + std::string(header) + "\""); }

  void Complain(int line, const std::string& message) {
    m_mistakes.push_back(Engine::DescribeMistake(m_fileName, line, message));
  }

  const std::string& m_fileName;
  const TemplatesByName& m_templates;
  const HeaderFinder& m_findHeader;
  std::set<std::string> m_includeLines;
  std::set<std::string> m_writtenNodes;
  std::set<std::string> m_declaredClasses;
  std::string m_classes;
  std::vector<std::string> m_mistakes;
};

}  // namespace

MemberHeader MakeMemberHeader(const std::string& fileName, const Engine::TemplateFile& file,
                              const TemplatesByName& templates, const HeaderFinder& findHeader) {
  Writer writer(fileName, templates, findHeader);
  for (const TemplateSyntax& syntax : file.templates) {
    if (syntax.IsInterface()) writer.AddClass(syntax);
  }
  return writer.Finish(file.mistakes);
}
