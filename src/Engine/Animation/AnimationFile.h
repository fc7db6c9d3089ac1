// Reads the clips and controllers of an .anim file; content/Animator/README.md explains the form.
#pragma once

#include <map>

#include "Engine/Animation/AnimatorController.h"

namespace Engine {

struct AnimationFile {
  static constexpr const char* kExtension = ".anim";

  static AnimationFile Parse(std::string_view fileName, std::string_view text);

  // By resource path, which is made like a template's.
  std::map<std::string, std::shared_ptr<const AnimatorController>> controllers;
  // Each with file and line. A faulty line is left out together with the lines below it.
  std::vector<std::string> mistakes;
};

// The controllers of all files that have been read, for the templates that name them.
namespace AnimatorLibrary {

// Logs the file's mistakes. The same file again replaces its controllers.
void AddFile(std::string_view fileName, std::string_view text);
// Null for an unknown path.
std::shared_ptr<const AnimatorController> Find(const std::string& path);

}  // namespace AnimatorLibrary
}  // namespace Engine
