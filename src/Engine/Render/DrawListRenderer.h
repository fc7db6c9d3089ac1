// Draws a draw list with OpenGL ES 3 into the current target. Lives while the graphics context does.
#pragma once

#include <map>
#include <memory>
#include <utility>

#include "Engine/Render/DrawPieces.h"
#include "Engine/Render/ShaderProgram.h"

namespace Engine {

class DrawListRenderer {
 public:
  DrawListRenderer();
  ~DrawListRenderer();
  DrawListRenderer(const DrawListRenderer&) = delete;
  DrawListRenderer& operator=(const DrawListRenderer&) = delete;

  void Upload(const DrawList& list);
  // A stretch of its indices, as far as it lies in the area. The pieces are needed only for less than the whole screen.
  void DrawStretch(const DrawList& list, const DrawPieces& pieces, Vector2 screenSize, const Rect& area,
                   size_t firstIndex, size_t endIndex);

 private:
  struct Variant {
    explicit Variant(std::string_view defines);

    ShaderProgram program;
    int screenSizeLocation;
    int lookLocation;
  };

  void UseShader(const DrawSettings& settings, Vector2 screenSize);
  void BindTexture(Texture& texture);
  void FreeAbandonedTextures();

  unsigned m_vertexArray = 0;
  unsigned m_vertexBuffer = 0;
  unsigned m_indexBuffer = 0;
  // By paint, and by whether the look is other than plain.
  std::map<std::pair<Paint, bool>, Variant> m_variants;
  std::map<std::weak_ptr<Texture>, unsigned, std::owner_less<>> m_textureNames;
};

}  // namespace Engine
