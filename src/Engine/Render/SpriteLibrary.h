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
  void AddFile(std::string_view fileName, std::string_view text);

  // Null for an unknown name.
  SpritePtr Find(std::string_view name) const;
  // In the order of their files.
  const std::vector<SpritePtr>& All() const { return m_inOrder; }

 private:
  void Add(SpritePtr sprite);

  std::map<std::string, SpritePtr, std::less<>> m_byName;
  std::vector<SpritePtr> m_inOrder;
};

}  // namespace Engine
