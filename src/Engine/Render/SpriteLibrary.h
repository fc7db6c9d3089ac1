// All pictures that are described in .art files, by name; content/UI/README.md explains their form.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Render/Sprite.h"

namespace Engine {

class SpriteLibrary {
 public:
  static SpriteLibrary& Instance();

  // Takes in the file's colours and sprites. A faulty line is logged with its place and left out.
  // The same file again replaces its sprites.
  void AddFile(std::string_view fileName, std::string_view text);

  // Null for an unknown name.
  SpritePtr Find(std::string_view name) const;
  // In the order of their files.
  const std::vector<SpritePtr>& All() const { return m_inOrder; }

 private:
  void Add(SpritePtr sprite);
  void Remove(const std::vector<SpritePtr>& sprites);

  std::map<std::string, SpritePtr, std::less<>> m_byName;
  std::map<std::string, std::vector<SpritePtr>> m_byFile;
  std::vector<SpritePtr> m_inOrder;
};

}  // namespace Engine
