/*
 * Lists the nodes that a template will have, including those copied from inserted templates, and
 * settles which of them get a member. An expansion does all its work on construction: it copies
 * the root's template, applies the template's own lines, then resolves competing names. Inserted
 * templates are expanded recursively, each linked to the one around it so that circles end. Nodes
 * without a claim stay in the list until MembersOf removes them, because later lines may still
 * change them by path.
 */
#include "members/TemplateNodes.h"

#include <algorithm>
#include <cctype>

#include "QorProtoBase/GameError.h"

namespace {

using Engine::NodeSyntax;
using Engine::TemplateSyntax;
using Claim = TemplateNode::Claim;

// An empty "as=" counts too: it says that the node shall have no member.
bool NamesItsMember(const NodeSyntax& line) {
  return std::ranges::any_of(line.words, [](const std::string& word) { return word.starts_with("as="); });
}

// Follows the lines as the template builder does, with paths in the place of objects.
class Expansion {
 public:
  Expansion(const TemplateSyntax& syntax, const TemplatesByName& templates, const Expansion* outer)
      : m_syntax(syntax), m_templates(templates), m_outer(outer) {
    // Members of the copied root are kept, but marked so that they can give way to this template's
    // own names.
    for (TemplateNode& node : NodesOfCopy(syntax.root)) {
      if (node.claim != Claim::None) node.claim = Claim::Inherited;
      nodes.push_back(node);
    }
    // The root adds nothing to the path, so paths start at its children.
    for (const NodeSyntax& child : syntax.root.children) AddLine(child, "");
    SettleClaims();
  }

  std::vector<TemplateNode> nodes;
  std::vector<TemplateMembers::Mistake> mistakes;

 private:
  std::vector<TemplateNode> NodesOfCopy(const NodeSyntax& line) const {
    const auto found = m_templates.find(line.inserts);
    // The builder reports a template that is missing or inserted into itself.
    if (found == m_templates.end() || IsOpen(line.inserts)) return {};
    // Mistakes inside the copy are left out; they belong to the inserted template.
    return Expansion(*found->second, m_templates, this).nodes;
  }

  void AddLine(const NodeSyntax& line, const std::string& pathAbove) {
    const std::string path = pathAbove + line.name;
    try {
      const auto copied = std::ranges::find(nodes, path, &TemplateNode::path);
      // A line without an insert that hits a copied node changes it in place. If "Shop" brought in
      // "Shop/Title", a line "Title" below "Shop" edits that node; a path that an own node has
      // already taken gives a new one.
      const bool changesCopy = copied != nodes.end() && copied->claim != Claim::Own && line.inserts.empty();
      changesCopy ? ChangeNode(*copied, line) : AddNode(line, path);
    } catch (const GameError& error) {
      // A refused name costs only its own node; the children are still visited, so one run finds
      // all mistakes.
      mistakes.push_back({line.line, error.what()});
    }
    for (const NodeSyntax& child : line.children) AddLine(child, path + "/");
  }

  void AddNode(const NodeSyntax& line, const std::string& path) {
    const auto controls = Engine::ControlsOf(line);
    TemplateNode node{.path = path, .control = controls.empty() ? nullptr : controls[0]};
    const std::vector<TemplateNode> copiedNodes = NodesOfCopy(line);
    if (m_templates.contains(line.inserts) && !IsOpen(line.inserts)) node.inserts = line.inserts;
    // Claimed before the node joins the list. If this throws, neither the node nor its copies are
    // added.
    ClaimName(node, Engine::MemberName(line));
    nodes.push_back(node);
    for (TemplateNode copied : copiedNodes) {
      copied.path = path + "/" + copied.path;
      // Copied nodes are reached through the member of the inserted template, so they get none
      // here unless a later line changes them.
      copied.claim = Claim::None;
      nodes.push_back(copied);
    }
  }

  void ChangeNode(TemplateNode& node, const NodeSyntax& line) {
    const auto controls = Engine::ControlsOf(line);
    const bool namesControl = std::ranges::any_of(line.words, [](const auto& word) { return word.starts_with(':'); });
    // Without a word that starts with ":", the copied node keeps its control.
    if (namesControl) node.control = controls[0];
    if (NamesItsMember(line)) return ClaimName(node, Engine::MemberName(line));
    // A member that came with the root's copy keeps its name and claim unless "as=" is given.
    if (node.claim != Claim::None) return;
    node.member = Engine::MemberName(line);
    // This weaker claim is made without looking for rivals; SettleClaims decides about it.
    if (!node.member.empty() && IsIdentifier(node.member)) node.claim = Claim::ChangedInCopy;
  }

  // Clears the old claim first, so a refused node is left without a member. Only names that lines
  // have claimed outright count as taken.
  void ClaimName(TemplateNode& node, const std::string& member) {
    node.claim = Claim::None;
    node.member = member;
    if (member.empty()) return;
    const auto hasName = [&](const TemplateNode& other) { return other.claim == Claim::Own && other.member == member; };
    if (!IsIdentifier(member) || std::ranges::any_of(nodes, hasName)) {
      throw GameError(member + " cannot be a member here: add as=m_otherName, or as= for no member");
    }
    node.claim = Claim::Own;
  }

  // Goes outward through the expansions, so A inserting B inserting A stops at the second A.
  bool IsOpen(const std::string& templateName) const {
    return m_syntax.root.name == templateName || (m_outer != nullptr && m_outer->IsOpen(templateName));
  }

  void SettleClaims() {
    // Compares against a snapshot, so that rivals of equal rank all lose. If two changed copies
    // both want "m_title", neither gets it; without the snapshot the first loser would clear the
    // way for the second.
    const std::vector<TemplateNode> claimants = nodes;
    for (TemplateNode& node : nodes) {
      if (node.claim == Claim::None) continue;
      const auto isAsGood = [&](const TemplateNode& other) {
        return other.claim <= node.claim && other.member == node.member;
      };
      // The node counts itself, so more than one means a real rival.
      if (std::ranges::count_if(claimants, isAsGood) > 1) node.claim = Claim::None;
    }
  }

  const TemplateSyntax& m_syntax;
  const TemplatesByName& m_templates;
  const Expansion* m_outer;
};

}  // namespace

bool IsIdentifier(const std::string& name) {
  // Taking each sign as unsigned char matters, because isalnum is undefined for negative values.
  return std::all_of(name.begin(), name.end(), [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}

TemplateMembers MembersOf(const TemplateSyntax& syntax, const TemplatesByName& templates) {
  Expansion expansion(syntax, templates, nullptr);
  // Safe for the result only after the expansion is finished, since unclaimed nodes serve as
  // targets for changes until then.
  std::erase_if(expansion.nodes, [](const TemplateNode& node) { return node.claim == Claim::None; });
  return {std::move(expansion.nodes), std::move(expansion.mistakes)};
}
