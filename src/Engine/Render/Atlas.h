// Packs many small bitmaps into few textures.
#pragma once

#include <vector>

#include "Engine/Render/Texture.h"

namespace Engine {

// Where a bitmap lies in a texture; (u0, v0) is its upper left corner. No texture: nothing to draw.
struct Tile {
  Texture* texture = nullptr;
  float u0 = 0;
  float v0 = 0;
  float u1 = 1;
  float v1 = 1;
};

class Atlas {
 public:
  Atlas(int pageSize, Bitmap::Format format) : m_pageSize(pageSize), m_format(format) {}

  // A large bitmap, such as a background, gets a texture of its own.
  static bool IsLarge(const Bitmap& bitmap, int pageSize);
  Tile Add(Bitmap bitmap);
  size_t ByteCount() const;
  // Ends all tiles.
  void Clear();

 private:
  Texture* AddTexture(int width, int height);

  int m_pageSize;
  Bitmap::Format m_format;
  std::vector<TexturePtr> m_textures;
  Texture* m_page = nullptr;
  int m_shelfX = 0;
  int m_shelfY = 0;
  int m_shelfHeight = 0;
};

}  // namespace Engine
