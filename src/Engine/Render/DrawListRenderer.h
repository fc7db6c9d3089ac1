// Draws a draw list with OpenGL ES 3 into the current target. Lives while the graphics context does.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <tuple>

#include "Engine/Render/DrawPieces.h"
#include "Engine/Render/ShaderProgram.h"

namespace Engine {

class DrawListRenderer {
 public:
  // On a card a call may mix paints; a software driver gets one paint in each.
  explicit DrawListRenderer(Driver driver);
  ~DrawListRenderer();
  DrawListRenderer(const DrawListRenderer&) = delete;
  DrawListRenderer& operator=(const DrawListRenderer&) = delete;

  void Upload(const DrawList& list);
  // A stretch of its indices, as far as it lies in the area. The pieces are needed only for less than the whole screen.
  void DrawStretch(const DrawList& list, const DrawPieces& pieces, Vector2 screenSize, const Rect& area,
                   size_t firstIndex, size_t endIndex);

  // Since the upload.
  int CallCount() const { return m_callCount; }

 private:
  struct Variant {
    Variant(Driver driver, std::string_view defines);

    ShaderProgram program;
    int screenSizeLocation;
    int lookLocation;
    int clipEdgesLocation;
    int softnessLocation;
  };
  // Batches that go together.
  struct Call {
    std::optional<Paint> paint;
    Texture* glyphs = nullptr;
    Texture* picture = nullptr;
    Rect clip;
    SoftEdges softEdges;
    bool isAtSoftEdge = false;
    DrawLook look;
    size_t firstIndex = 0, endIndex = 0;
  };

  void CompileVariants();
  bool Join(Call& call, const DrawList::Batch& batch) const;
  void Prepare(const Call& call, Vector2 screenSize);
  void BindTexture(unsigned unit, Texture* texture);
  void FreeAbandonedTextures();

  Driver m_driver;
  int m_callCount = 0;
  unsigned m_vertexArray = 0;
  unsigned m_vertexBuffer = 0;
  unsigned m_indexBuffer = 0;
  // By paint, none for one that draws all, by whether the look is other than plain, and by whether an edge is soft.
  std::map<std::tuple<std::optional<Paint>, bool, bool>, Variant> m_variants;
  std::map<std::weak_ptr<Texture>, unsigned, std::owner_less<>> m_textureNames;
};

}  // namespace Engine
