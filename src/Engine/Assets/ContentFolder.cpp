#include "Engine/Assets/ContentFolder.h"

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Io/Files.h"
#include "Engine/Template/TemplateLibrary.h"

namespace Engine {
namespace {

void CollectUses(const NodeSyntax& node, ContentFile& content) {
  if (Contains(node.inserts, "/")) {
    content.uses.push_back(node.inserts);
  } else if (!node.inserts.empty()) {
    content.uses.push_back(TemplateLibrary::PathOf(content.file.path, node.inserts));
  }
  for (const ComponentSyntax& component : node.components) {
    for (const auto& [name, value] : component.fields) {
      if (name == "controller") content.uses.push_back(value);
    }
  }
  for (const NodeSyntax& child : node.children) CollectUses(child, content);
}

ContentFile SceneFile(const std::string& sceneName, const std::string& templatePath) {
  const std::string path = "Assets/Scenes/" + sceneName + ".scene";
  return {.file = {path, {path}, ToBytes(templatePath)}, .uses = {templatePath}};
}

void DescribeTemplates(ContentFile& content, std::vector<ContentFile>& scenes) {
  BundledFile& file = content.file;
  const TemplateFile syntax = ParseTemplateFile(file.path, AsText(file.content));
  for (const TemplateSyntax& found : syntax.templates) {
    const std::string& path = content.templates.emplace_back(TemplateLibrary::PathOf(file.path, found.root.name));
    CollectUses(found.root, content);
    if (found.kind == TemplateKind::Scene) {
      scenes.push_back(SceneFile(found.root.name, path));
    } else {
      file.assetNames.push_back(path);
    }
  }
}

void DescribeControllers(ContentFile& content) {
  for (const auto& [path, controller] :
       AnimationFile::Parse(content.file.path, AsText(content.file.content)).controllers) {
    content.templates.push_back(path);
    content.file.assetNames.push_back(path);
  }
}

}  // namespace

std::vector<ContentFile> ReadContentFolder(const std::string& folder) {
  std::vector<ContentFile> files;
  std::vector<ContentFile> scenes;
  for (const std::string& path : Files::List(folder, Files::Depth::Recursive)) {
    if (path.starts_with("locale/")) continue;  // what replaces other files in other languages
    ContentFile content{.file = {path, {}, Files::Read(folder + "/" + path)}};
    const std::string_view extension = Files::ExtensionOf(path);
    if (extension == ".ui") {
      DescribeTemplates(content, scenes);
    } else if (extension == AnimationFile::kExtension) {
      DescribeControllers(content);
    } else if (extension == ".shader" || extension == ".cginc") {
      content.file.assetNames.push_back(path);
    } else if (extension != ".art") {
      content.file.assetNames.emplace_back(Files::WithoutExtension(path));
    }
    files.push_back(std::move(content));
  }
  files.insert(files.end(), scenes.begin(), scenes.end());
  return files;
}

}  // namespace Engine
