// The graphics card's copies of the scene's atlas and of textures, and the targets that are drawn into.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <optional>

#include "Engine/Math/Rect.h"
#include "Engine/Render/Material.h"
#include "Engine/Render/RenderTexture.h"
#include "Engine/Render/SceneAtlas.h"

namespace Engine {

class GpuTextures {
 public:
  // No texture is the screen.
  struct Target {
    RenderTexture* first = nullptr;
    RenderTexture* second = nullptr;
  };

  GpuTextures();
  ~GpuTextures();
  GpuTextures(const GpuTextures&) = delete;
  GpuTextures& operator=(const GpuTextures&) = delete;

  // From now on "the screen" is the framebuffer that is bound.
  void TakeScreen(Vector2 size);
  Vector2 ScreenSize() const { return m_screenSize; }
  void FreeAbandoned();
  // Textures and targets together.
  size_t Count() const { return m_names.size(); }

  // To the texture unit that is active. The card holds only the rows that are in use, so the tiles' v, which is a share
  // of the whole page, has to be scaled.
  void BindAtlas();
  // While nobody watches: to grow it takes longer than a fight's frame can bear.
  void MakeRoomInAtlas();
  float AtlasScale() const { return static_cast<float>(SceneAtlas::kSize) / static_cast<float>(m_atlasRows); }
  void Bind(const AnyTexture& texture, bool asCube);

  bool CanBeRead(const RenderTexture::Layout& layout) const { return layout.samples == 1 || HasInnerSamples(layout); }

  void SetTarget(Target target);
  Target CurrentTarget() const { return m_target; }
  // Pixel for pixel, which also resolves samples. The target stays.
  void Copy(RenderTexture* from, RenderTexture* to, std::optional<Rect> area = {});
  // All of it, as far as it lies inside; its lowest row goes to `firstRow`.
  void CopyRows(RenderTexture& from, RenderTexture& to, int firstRow);
  // Nobody will read these of its buffers any more, so a phone's card need not write them to its memory.
  enum class Buffer { Depth, Color };
  void Discard(RenderTexture& texture, Buffer buffer);

 private:
  struct Names {
    unsigned texture = 0, framebuffer = 0;
    std::array<unsigned, 2> buffers{};  // depth, and colour with samples
  };

  struct InnerSamples;

  bool HasInnerSamples(const RenderTexture::Layout& layout) const {
    return m_innerSamples && layout.samples > 1 && layout.isDrawnAtOnce;
  }
  void GrowAtlasTo(int rows);
  static void Free(const Names& names);
  const Names& NamesFor(RenderTexture& texture);
  unsigned AttachBuffer(unsigned place, unsigned format, const RenderTexture::Layout& layout) const;
  unsigned FramebufferOf(RenderTexture* texture);

  std::unique_ptr<const InnerSamples> m_innerSamples;  // null where the driver has none
  unsigned m_atlas = 0;
  int m_atlasRows = 0, m_rowsUsed = 0;
  unsigned m_screen = 0;
  Vector2 m_screenSize;
  Target m_target;
  std::map<std::weak_ptr<void>, Names, std::owner_less<>> m_names;
};

}  // namespace Engine
