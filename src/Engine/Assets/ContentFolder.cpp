#include "Engine/Assets/ContentFolder.h"

#include "Engine/Io/Files.h"

namespace Engine {

std::vector<ContentFile> ReadContentFolder(const std::string& folder) {
  std::vector<ContentFile> files;
  for (const std::string& path : Files::List(folder, Files::Depth::Recursive)) {
    ContentFile content{.file = {path, {}, Files::Read(folder + "/" + path)}};
    const std::string_view extension = Files::ExtensionOf(path);
    if (extension == ".shader" || extension == ".cginc") {
      content.file.assetNames.push_back(path);
    } else if (extension != ".art") {
      content.file.assetNames.emplace_back(Files::WithoutExtension(path));
    }
    files.push_back(std::move(content));
  }
  return files;
}

}  // namespace Engine
