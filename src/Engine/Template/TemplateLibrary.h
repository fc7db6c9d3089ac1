// All templates by their resource paths: windows, cells, objects and scenes. Each is built when it is first asked for.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Template/TemplateSyntax.h"

namespace Engine {

class TemplateLibrary {
 public:
  // Asked for a path that is not known; it may call AddFile.
  using Lookup = std::function<void(const std::string& path)>;

  static TemplateLibrary& Instance();
  // "UI/Name" for every file below "UI/", else the file's folder and the name.
  static std::string PathOf(std::string_view fileName, std::string_view templateName);

  // `fileName` counts from the content folder: "UI/shop/ShopUI.ui". The same file again replaces its templates.
  // Mistakes are logged with file and line, some only when the template is built; what is sound still counts.
  void AddFile(std::string_view fileName, std::string_view text);
  void SetLookup(Lookup lookup) { m_lookup = std::move(lookup); }

  // The template itself, to be read or copied; null when there is none.
  SceneObject* Find(std::string_view path);
  // With the shapes that Find leaves out of its models: the form that other templates insert.
  SceneObject* FindAuthored(std::string_view path);
  SceneObject* Instantiate(std::string_view path, SceneObject* parent = nullptr);
  // All templates that have been added, sorted.
  std::vector<std::string> Paths() const;
  // The words of ".body"; null for an unknown style.
  const std::vector<std::string>* FindStyle(std::string_view name) const;

 private:
  struct Entry {
    std::string fileName;
    TemplateSyntax syntax;
    Ref<SceneObject> built, prepared;
    bool isBeingBuilt = false;
  };

  TemplateLibrary();

  std::map<std::string, Entry, std::less<>> m_entries;
  std::map<std::string, std::vector<std::string>, std::less<>> m_styles;
  Lookup m_lookup;
};

// For tools and tests, which read content as it is authored: all .art, .anim, .shader and .ui files of a folder.
void LoadContentFolder(const std::string& folder);

}  // namespace Engine
