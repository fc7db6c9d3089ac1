/*
 * Parses the text of a template file into styles and trees of nodes, without making objects or
 * judging most words. ParseTemplateFile hands the lines one by one to Parser, which keeps the
 * chain of open nodes and hangs each line below the node one level up. A GameError ends only the
 * line that caused it and is kept as a mistake in the result.
 */
#include "Engine/Template/TemplateSyntax.h"

#include <climits>
#include <span>
#include <utility>

#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

using Words = std::span<const std::string>;

constexpr int kBlanksPerLevel = 2;
// Bounds the nesting, and with it the recursion of the builder, which goes one step deeper for
// each level.
constexpr size_t kMaxDepth = 64;
constexpr std::pair<std::string_view, TemplateKind> kTemplateKinds[] = {
    {"window", TemplateKind::Window}, {"page", TemplateKind::Page},     {"cell", TemplateKind::Cell},
    {"widget", TemplateKind::Widget}, {"object", TemplateKind::Object}, {"scene", TemplateKind::Scene},
};

TemplateKind ReadKind(const std::string& word) {
  for (const auto& [name, kind] : kTemplateKinds) {
    if (word == name) return kind;
  }
  throw GameError("expected window, page, cell, widget, object, scene or style, not " + word);
}

// The words must be empty or begin with a "+" word, because a field goes to the last component of
// the node; both callers see to that. "+A x=1 +B y=2" gives x to A and y to B.
void ReadComponents(NodeSyntax& node, Words words, int line) {
  for (const std::string& word : words) {
    if (word.starts_with('+')) {
      node.components.push_back({word.substr(1), {}, line});
      continue;
    }
    const auto [key, value] = SplitKeyValue(word);
    if (key.empty()) throw GameError("expected field=value after +" + node.components.back().type + ", not " + word);
    node.components.back().fields.push_back({std::string(key), Unquote(value)});
  }
}

// Needs at least one word, the name. Words up to the first "+" belong to the node itself, and all
// after it to components.
NodeSyntax ReadNode(Words words, int line) {
  NodeSyntax node;
  node.name = Unquote(words[0]);
  node.line = line;
  size_t next = 1;
  for (; next < words.size() && !words[next].starts_with('+'); ++next) {
    if (words[next].starts_with('=')) {
      node.inserts = Unquote(std::string_view(words[next]).substr(1));
    } else {
      node.words.push_back(words[next]);
    }
  }
  ReadComponents(node, words.subspan(next), line);
  return node;
}

class Parser {
 public:
  explicit Parser(TemplateFile& file) : m_file(file) {}

  void Read(const SourceLine& line) {
    if (line.indentation % kBlanksPerLevel != 0) throw GameError("indent by two blanks a level");
    const size_t depth = static_cast<size_t>(line.indentation / kBlanksPerLevel);
    // A line can be at most one level below the last open node. A style opens none, so nothing can
    // be indented below it.
    if (depth > m_open.size() || depth > kMaxDepth) throw GameError("indented too deeply");
    // Closes the nodes at this depth and below, which leaves the parent last. With three levels
    // open, a line indented by two blanks has depth 1: only the root stays, and the new node
    // becomes the second.
    m_open.resize(depth);
    if (depth == 0) {
      ReadHead(line);
    } else if (line.words[0].starts_with('+')) {
      ReadComponents(*m_open.back(), line.words, line.number);
    } else {
      // Growing the children may move the older siblings, but the resize above has already dropped
      // the pointers to them.
      m_open.push_back(&m_open.back()->children.emplace_back(ReadNode(line.words, line.number)));
    }
  }

 private:
  void ReadHead(const SourceLine& line) {
    if (line.words.size() < 2) throw GameError("a name must follow " + line.words[0]);
    if (line.words[0] == "style") {
      m_file.styles.push_back({line.words[1], {line.words.begin() + 2, line.words.end()}});
      return;
    }
    TemplateSyntax syntax;
    syntax.kind = ReadKind(line.words[0]);
    syntax.root = ReadNode(Words(line.words).subspan(1), line.number);
    // "base=" is meant for the template and not for its root object, so it is taken out before the
    // builder sees the words.
    std::erase_if(syntax.root.words, [&syntax](const std::string& word) {
      const auto [key, value] = SplitKeyValue(word);
      if (key == "base") syntax.baseClass = value;
      return key == "base";
    });
    // The list of templates may move as it grows; at depth 0 no pointer into it is open.
    m_open.push_back(&m_file.templates.emplace_back(std::move(syntax)).root);
  }

  TemplateFile& m_file;
  // The last node of each level, from the root down.
  std::vector<NodeSyntax*> m_open;
};

}  // namespace

TemplateFile ParseTemplateFile(std::string_view fileName, std::string_view text) {
  TemplateFile file;
  Parser parser(file);
  // Indentation of the last faulty line, or INT_MAX if there is none. Deeper lines are skipped
  // until one stands at the same level or further out. Without this, a line with three blanks
  // would fail before the open nodes are cut, and its children at four could end up below the node
  // before it.
  int faultyIndentation = INT_MAX;
  for (const SourceLine& line : ReadSourceLines(text)) {
    if (line.indentation > faultyIndentation) continue;
    faultyIndentation = INT_MAX;
    try {
      parser.Read(line);
    } catch (const GameError& error) {
      file.mistakes.push_back(DescribeMistake(fileName, line.number, error.what()));
      faultyIndentation = line.indentation;
    }
  }
  return file;
}

}  // namespace Engine
