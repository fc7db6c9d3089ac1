// Reads a folder of authored content and finds out which assets its files hold.
//
// A file's resource path is its path without the extension; shaders keep theirs. A .ui file holds one asset for each
// template: "UI/X" anywhere below UI/, elsewhere the file's folder and X. For each scene X it adds a small file
// "Assets/Scenes/X.scene", which names the template and whose bundle makes the scene loadable.
// An .anim file holds its controllers as a .ui file does its templates.
#pragma once

#include "Engine/Assets/BundleFormat.h"

namespace Engine {

struct ContentFile {
  // Its asset names are whole resource paths.
  BundledFile file;
  // The paths of the templates and controllers that it holds, and of those that it refers to.
  std::vector<std::string> templates = {};
  std::vector<std::string> uses = {};
};

// Sorted by path, scene files last. Throws a GameError when the folder can't be read.
std::vector<ContentFile> ReadContentFolder(const std::string& folder);

}  // namespace Engine
