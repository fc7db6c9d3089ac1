// Draws a set of renderers through one lens, in their order.
#pragma once

#include "Engine/Render/Gpu/Gpu.h"
#include "Engine/Render/PictureChanges.h"

namespace Engine {

class Camera;

class ScenePass {
 public:
  // Without a camera the items stand in a window, where the unit is the pixel.
  ScenePass(Gpu& gpu, const Lens& lens, const Camera* camera);
  // Forgets its items, and then becomes another pass in the same memory.
  void Clear();
  void Restart(const Lens& lens, const Camera* camera);

  // Items that are not seen are passed over. The item must outlast the pass.
  void Add(const DrawItem& item);
  // Notes all that will be drawn. Seen by a camera, it counts as covering the whole screen.
  void Note(PictureChanges& changes);
  // Before the target is set, since they may ask for another.
  void TellListeners() const;
  void Draw();
  bool IsEmpty() const { return m_steps.empty(); }

 private:
  struct Stretch {
    std::span<const Quads::Vertex> Of(const Quads& quads) const {
      return std::span(quads.vertices).subspan(first, end - first);
    }

    size_t first = 0, end = 0;
  };
  struct Step {
    bool SharesDepthWith(const Step& other) const;

    const DrawItem* item;
    ModelDraw model;  // or else quads
    Stretch air;
    const Material* quadMaterial = nullptr;  // only one with a shader
    bool isSolid = false;
    int queue = 0;
    float distance = 0;
    // In a window, once it has been noted.
    std::optional<Rect> bounds;
  };
  struct GroundMarks {
    const DrawItem* item;
    Stretch stretch;
  };

  void AddModel(const Model& model, const DrawItem& item);
  void AddSpot(const Model& model, const DrawItem& item, float opacity);
  void AddQuads(const QuadRenderer& renderer, const DrawItem& item);
  bool IsInView(Vector3 centre, float radius, const DrawItem& item) const;

  void Sort();
  void NoteQuads(std::span<const Quads::Vertex> vertices, const Material* material, const DrawItem& item,
                 PictureChanges& changes);
  void NoteThing(const Rect& area, const Fingerprint& looks, bool isSteady, PictureChanges& changes);
  Rect BoundsOf(const ModelDraw& draw, std::span<const Affine> pose, const DrawItem& item) const;
  bool IsInArea(const Step& step) const;
  void DrawGround();
  void DrawSteps(std::span<const Step> steps, size_t& sliceIndex, size_t sliceCount);
  void Queue(std::span<const Quads::Vertex> vertices, Gpu::Depth depth, const Material* material, const DrawItem& item);
  void Flush();

  Gpu& m_gpu;
  Lens m_lens;
  const Camera* m_camera;
  EffectLayers m_layers;
  std::vector<Step> m_steps;
  std::vector<GroundMarks> m_spots, m_marks;
  const Step* m_lastSolid = nullptr;
  Fingerprint m_looks;  // of all that the camera sees

  // Quads that can go in one call.
  std::vector<Quads::Vertex> m_waiting;
  std::tuple<Gpu::Depth, const Material*, std::optional<Rect>> m_waitingFor;
};

// The soft spot on the ground below a model.
void AddShadowSpot(Quads& quads, Vector3 foot, Vector3 right, Vector3 away, Color color);
// A pixel of the design's screen, in those of this one.
float DesignPixel();

}  // namespace Engine
