// The three things that the scene asks of the graphics card: a model, quads, and a pass over a whole picture.
#pragma once

#include "Engine/Render/DrawItem.h"
#include "Engine/Render/Gpu/GpuGeometry.h"
#include "Engine/Render/Gpu/GpuPrograms.h"
#include "Engine/Render/Gpu/GpuTextures.h"

namespace Engine {

class Light;
class Model;

// How the camera's space is shown.
struct Lens {
  // From a projection that looks along -z.
  Lens(const Matrix& cameraProjection, const Light& itsLight);

  Matrix projection;
  const Light* light;
  std::shared_ptr<const Shader> replacementShader;
};

// A model as one frame draws it.
struct ModelDraw {
  const Model* model = nullptr;
  std::shared_ptr<const BakedMesh> mesh;
  float lineWidth = 0;  // in the camera's space
};

// Lives while the graphics context does. Each call sets all the state that it needs, but for the range of depths.
class Gpu {
 public:
  enum class Depth { Ignored, Tested };

  // Null while there is no display.
  static Gpu* Current();

  explicit Gpu(Driver itsDriver);
  ~Gpu();

  void CompileForModels(const std::shared_ptr<const Shader>& shader);
  // All that the model's looks depend on but its mesh. False if they may change with each frame.
  bool AddLooks(const ModelDraw& draw, const DrawItem& item, const Lens& lens, Fingerprint& fingerprint);
  bool AddLooks(const Material* material, Fingerprint& fingerprint);
  // 1 unless its shader reads a fading value.
  float OpacityOf(const Model& model);
  void DrawModel(const ModelDraw& draw, const DrawItem& item, const Lens& lens);
  void DrawQuads(std::span<const Quads::Vertex> vertices, const Lens& lens, Depth depth,
                 const Material* material = nullptr, std::optional<Rect> clip = {});
  // With a picture of their own in place of the atlas. Without depth it replaces what is there.
  void DrawSheet(const Quads& quads, const Lens& lens, const AnyTexture& picture, Depth depth);
  // Pixel for pixel, into the part of the screen that is being drawn.
  void DrawOnScreen(const std::shared_ptr<RenderTexture>& picture);
  void DrawPass(RenderTexture* source, RenderTexture* target, const Material& material, int pass);

  void ClearColor(Color color);
  void ClearDepth();

  const Driver driver;
  GpuTextures textures;
  GpuGeometry geometry;
  // The part of the screen outside of which nothing is drawn; render textures have no such limit.
  std::optional<Rect> screenArea;
  // A frame leaves out what is still being baked or painted, and then says so; a shot waits for all of it.
  bool waitsForAll = true;
  bool lacksSomething = false;

 private:
  struct Stretch {
    ShaderUse use;
    size_t firstIndex, endIndex;
  };

  // Parts the mesh by the programs that shade it.
  std::vector<Stretch> StretchesOf(const BakedMesh& mesh) const;
  const GpuProgram& UseForModel(ShaderUse use, const ModelDraw& draw, const DrawItem& item, const Lens& lens);
  void ClipTo(std::optional<Rect> area) const;
  // Without a picture the quads show tiles of the atlas.
  void UseForQuads(const Material* material, const Lens& lens, const AnyTexture* picture);

  GpuPrograms m_programs;
  // A card takes a whole model in one call, with one program.
  ShaderUse m_outlineUse;
  // Where the bones of the model that is being drawn stand, in the camera's space.
  std::vector<Affine> m_bones;
};

}  // namespace Engine
