// A template file as a tree of names and words, before any object is made; content/UI/README.md explains the form.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class TemplateKind { Window, Page, Cell, Widget, Object, Scene };

// "+Type field=value ..."
struct ComponentSyntax {
  struct Field {
    std::string name;
    std::string value;
  };

  std::string type;
  std::vector<Field> fields;
  int line = 0;
};

struct NodeSyntax {
  std::string name;
  // The template named by "=Name", of which this node is a copy.
  std::string inserts;
  std::vector<std::string> words;
  std::vector<ComponentSyntax> components;
  std::vector<NodeSyntax> children;
  int line = 0;
};

struct TemplateSyntax {
  // Windows, pages, cells and widgets are made of rectangles; objects and scenes of plain transforms.
  bool IsInterface() const { return kind != TemplateKind::Object && kind != TemplateKind::Scene; }

  TemplateKind kind = TemplateKind::Object;
  // From "base=Class": what the generated class derives from instead of its kind's base.
  std::string baseClass;
  // Bears the template's name.
  NodeSyntax root;
};

struct StyleSyntax {
  std::string name;
  std::vector<std::string> words;
};

struct TemplateFile {
  std::vector<StyleSyntax> styles;
  std::vector<TemplateSyntax> templates;
  // Each with file and line. A faulty line is left out together with the lines below it.
  std::vector<std::string> mistakes;
};

TemplateFile ParseTemplateFile(std::string_view fileName, std::string_view text);

}  // namespace Engine
