/*
 * Turns the syntax of one template into a tree of scene objects. Builder makes or copies the root
 * and then goes down the syntax: for each node it finds, copies or creates the object, adds its
 * controls, applies its words, adds its components and goes on to the children. The fields of the
 * components wait in a list until the whole tree stands. Errors are caught line by line, so a
 * faulty line costs only itself and what depends on it.
 */
#include "Engine/Template/TemplateBuilder.h"

#include <algorithm>

#include "Engine/Frame/Log.h"
#include "Engine/Model/Shapes.h"
#include "Engine/Scene/Layers.h"
#include "Engine/Template/ControlKinds.h"
#include "Engine/Template/NodeWords.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Canvas.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

// Where the object of a line comes from: the line makes it, inserts it, or changes a part of what was inserted above.
enum class Origin { New, Inserted, PartOfInserted };

// Tells a line that adds a node to a copy from one that means to change a node and has its name wrong.
bool SaysItsExtent(const NodeSyntax& node) {
  // "120x40" is a size, while "box" is not, since it has other letters than x.
  return std::ranges::any_of(node.words, [](const std::string& word) {
    const bool isSize = Contains(word, "x") && word.find_first_not_of("0123456789.*~x") == std::string::npos;
    return isSize || word == "fill" || word.starts_with("at=");
  });
}

// One letter changed, added, left out or swapped with the next. Names that are short or numbered differ so on purpose.
bool IsSlipOfThePen(std::string_view written, std::string_view name) {
  // In a short name a single letter is too large a part to speak of a slip.
  constexpr size_t kShortestTellingName = 8;
  if (name.size() < kShortestTellingName) return false;
  // Cuts off what both names share at the start and then at the end, and judges the rest.
  // "TitelText" against "TitleText" leaves "el" and "le", a swap; "CloseButtton" against
  // "CloseButton" leaves "t" and nothing, one letter added. Equal names leave nothing at all and
  // are no slip.
  const size_t start = std::ranges::mismatch(written, name).in1 - written.begin();
  written.remove_prefix(start);
  name.remove_prefix(start);
  while (!written.empty() && !name.empty() && written.back() == name.back()) {
    written.remove_suffix(1);
    name.remove_suffix(1);
  }
  // "RowLabel1" and "RowLabel2" leave "1" and "2", which marks them as numbered and not as
  // misspelt.
  if (std::string(written).append(name).find_first_of("0123456789") != std::string::npos) return false;
  const bool isSwap = written.size() == 2 && name.size() == 2 && written[0] == name[1] && written[1] == name[0];
  return isSwap || std::max(written.size(), name.size()) == 1;
}

class Builder {
 public:
  Builder(std::string_view fileName, const TemplateSyntax& syntax) : m_fileName(fileName), m_syntax(syntax) {}

  SceneObject& Build() {
    SceneObject& root = MakeRoot();
    // A window that copies no other gets its canvas here and spans its whole parent. This comes
    // before Describe, so that the window's own words are applied on top of it.
    if (m_syntax.kind == TemplateKind::Window && m_syntax.root.inserts.empty()) {
      root.Add<Canvas>();
      UiRect::Of(&root)->SetAnchors({0, 0}, {1, 1});
      UiRect::Of(&root)->SetSizeDelta({});
    }
    Describe(root, m_syntax.root, m_syntax.root.inserts.empty() ? Origin::New : Origin::Inserted);
    // Runs in the order of the lines, so where two lines name the same component of an object, the
    // later value of a field wins. The first field that is refused ends its own component line,
    // but not the others.
    for (const auto& [object, component] : m_components) {
      Try(component->line, [&, object = object, component = component] { SetFields(*object, *component); });
    }
    return root;
  }

 private:
  template <class Step>
  void Try(int line, const Step& step) {
    try {
      step();
    } catch (const GameError& error) {
      Log::Error(DescribeMistake(m_fileName, line, error.what()));
    }
  }

  const ComponentType& TransformType() const { return m_syntax.IsInterface() ? TypeOf<UiRect>() : TypeOf<Transform>(); }

  // Null both for a node that inserts nothing and for one whose template is missing or fails; the
  // latter has been logged by then. A name with a slash is a full path, and a bare one is
  // completed from the place of this file.
  const SceneObject* FindInserted(const NodeSyntax& node) {
    if (node.inserts.empty()) return nullptr;
    const SceneObject* inserted = nullptr;
    Try(node.line, [&] {
      const bool isPath = Contains(node.inserts, "/");
      inserted = TemplateLibrary::Instance().FindAuthored(isPath ? node.inserts
                                                                 : TemplateLibrary::PathOf(m_fileName, node.inserts));
      if (!inserted) throw GameError("no template " + node.inserts);
    });
    return inserted;
  }

  SceneObject& MakeRoot() {
    const SceneObject* inserted = FindInserted(m_syntax.root);
    SceneObject& root = inserted ? inserted->CopyAsTemplate() : SceneObject::CreateTemplate("", TransformType());
    root.SetName(m_syntax.root.name);
    // Only the root is given the layer by name; nodes created below take it over from their
    // parent.
    if (m_syntax.IsInterface()) root.SetLayer(Layers::IndexOf("UI"));
    return root;
  }

  // Decides whether a line changes a part of a copy or adds a node. Under a new parent, or with
  // "=Name", it adds one without looking for a part of that name. Otherwise an existing part is
  // changed, and a missing one is created only if the line shows that it means a new node. All
  // checks come before the object is made, so a refused line leaves nothing behind.
  void AddChild(SceneObject& parent, const NodeSyntax& node, Origin parentOrigin) {
    const bool mayExist = parentOrigin != Origin::New && node.inserts.empty();
    if (SceneObject* existing = mayExist ? parent.Find(node.name) : nullptr) {
      return Describe(*existing, node, Origin::PartOfInserted);
    }
    // A name with a slash can only point to an existing part; a new node cannot bear it.
    if (Contains(node.name, "/")) throw GameError("no node " + node.name + " in " + parent.Name());
    // The parts of a model and its bare dummy points have no extent to give.
    const bool isPartOrPoint = !m_syntax.IsInterface() && (!node.components.empty() || node.words.empty());
    if (mayExist && !isPartOrPoint && !SaysItsExtent(node)) {
      throw GameError("no node " + node.name + " in " + parent.Name() + "; a node that is added to a copy needs " +
                      (m_syntax.IsInterface() ? "a size, or fill" : "at="));
    }
    if (mayExist && m_syntax.IsInterface()) RefuseMisspeltName(parent, node.name);
    const SceneObject* inserted = FindInserted(node);
    SceneObject& child = inserted ? inserted->Copy(&parent) : SceneObject::Create("", &parent, TransformType());
    child.SetName(node.name);
    // Remembered so that later lines of this template are not compared with it as if it had come
    // with the copy.
    m_added.push_back(&child);
    if (!inserted) child.SetLayer(parent.Layer());
    // Below a new child no names are looked up, while below a copied one its parts can be changed.
    Describe(child, node, inserted ? Origin::Inserted : Origin::New);
  }

  // A size alone does not tell a new node from a misspelt one.
  void RefuseMisspeltName(const SceneObject& copy, const std::string& name) const {
    for (const SceneObject* part : copy.Children()) {
      // Nodes that this template added itself may have names that are alike; only parts that came
      // with the copy count.
      if (IsSlipOfThePen(name, part->Name()) && std::ranges::count(m_added, part) == 0) {
        throw GameError("no node " + name + " in " + copy.Name() + ", and a new one is named too like " + part->Name());
      }
    }
  }

  // Controls, words, components and children are tried separately, so a mistake in one does not
  // keep the others from being applied.
  void Describe(SceneObject& object, const NodeSyntax& node, Origin origin) {
    if (UiRect::Of(&object)) Try(node.line, [&] { AddControls(object, node, origin); });
    for (const std::string& mistake : ApplyNodeWords(object, node.words)) {
      Log::Error(DescribeMistake(m_fileName, node.line, mistake));
    }
    for (const ComponentSyntax& component : node.components) {
      Try(component.line, [&] {
        // Added now, with the fields left for later. If this throws, nothing is queued, and
        // SetFields never sees the line.
        GetOrAddComponent(object, component.type);
        m_components.emplace_back(&object, &component);
      });
    }
    // A child that fails takes its whole subtree with it, as its own children are reached only
    // through it. Its siblings go on.
    for (const NodeSyntax& child : node.children) Try(child.line, [&] { AddChild(object, child, origin); });
  }

  // What the name of an inserted part means was settled by its own template.
  static void AddControls(SceneObject& object, const NodeSyntax& node, Origin origin) {
    for (const ControlKind* kind : ControlsOf(node)) {
      const bool isNamedByWord = std::find(node.words.begin(), node.words.end(), kind->word) != node.words.end();
      // On a part that came with a copy, a control is added only if the line has the word for it.
      // Repeating the part's name just to move it therefore adds nothing.
      if (!isNamedByWord && origin == Origin::PartOfInserted) continue;
      GetOrAddComponent(object, kind->component);
      // A kind whose companion is no known component type adds just its own component.
      if (FindComponentType(kind->companion)) GetOrAddComponent(object, kind->companion);
    }
  }

  static void SetFields(SceneObject& object, const ComponentSyntax& syntax) {
    // Finds the component that Describe has added before.
    Component& component = GetOrAddComponent(object, syntax.type);
    for (const auto& [name, value] : syntax.fields) {
      if (!component.SetField(name, value)) throw GameError(syntax.type + " does not take " + name + "=" + value);
    }
    // Shapes are checked after the last field, when their values can be judged together.
    if (const auto* shape = dynamic_cast<const Shape*>(&component)) shape->Check();
  }

  // The name and the syntax are only referred to, and m_components points into the syntax. Both
  // must stay unchanged until Build returns.
  std::string_view m_fileName;
  const TemplateSyntax& m_syntax;
  std::vector<const SceneObject*> m_added;
  // Their fields are set last, since one may point to a node further down.
  std::vector<std::pair<SceneObject*, const ComponentSyntax*>> m_components;
};

}  // namespace

SceneObject& BuildTemplate(std::string_view fileName, const TemplateSyntax& syntax) {
  return Builder(fileName, syntax).Build();
}

}  // namespace Engine
