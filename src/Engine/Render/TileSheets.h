// The textures on which tiles lie. Tiles that were made one after the other share a sheet, and end together.
#pragma once

#include <list>
#include <vector>

#include "Engine/Render/Atlas.h"

namespace Engine {

class TileSheets {
 public:
  explicit TileSheets(Bitmap::Format format) : m_format(format) {}

  // Both say in which frame the tile is wanted.
  Tile Add(Bitmap bitmap, int64_t frame);
  void NoteShown(const Texture* texture, int64_t frame);

  size_t ByteCount() const;
  // Ends the sheet that has not been shown for the longest, and answers its textures. None if all are shown in `frame`.
  std::vector<const Texture*> DropIdlest(int64_t frame);
  void Clear() { m_sheets.clear(); }

 private:
  struct Sheet {
    Atlas atlas;
    std::vector<const Texture*> textures;
    int64_t lastShownFrame = 0;
    bool isFull = false;
  };

  Bitmap::Format m_format;
  // Only the last sheet may have room.
  std::list<Sheet> m_sheets;
};

}  // namespace Engine
