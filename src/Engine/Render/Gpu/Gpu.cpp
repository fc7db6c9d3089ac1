/*
 * Sets up the graphics state for a model, quads or a whole-picture pass, and hands the triangles
 * to the geometry. A model's pose becomes bones in the camera's space, its mesh is parted by
 * program, and each program gets the material, bones and light before its part is drawn. Programs
 * are built and kept by m_programs, while the textures object knows the current target, which
 * clipping depends on. The free functions at the end work through the current Gpu and do nothing
 * without one.
 */
#include "Engine/Render/Gpu/Gpu.h"

#include <GLES3/gl3.h>

#include "Engine/Model/BakedMesh.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/PictureChanges.h"

namespace Engine {
namespace {

// In the camera's space, where z points ahead, so the negative z leads back to the viewer. Its
// length is about 1, so it is used without normalizing.
constexpr Vector3 kTowardsUpperLeft{-.46f, .55f, -.7f};

Gpu* g_currentGpu = nullptr;

// The plain material is never destroyed, so the reference stays good even while other statics are
// torn down.
const Material& OrPlain(const Material* material) {
  static const Material& plain = *new Material;
  return material ? *material : plain;
}

void SwitchState(GLenum capability, bool isOn) { isOn ? glEnable(capability) : glDisable(capability); }

void SetLight(const GpuProgram& program, const Light& light, const Affine& view) {
  // The light's forward axis points away from it, hence the minus. The view then turns it into the
  // camera's space, where the bones are too.
  const Vector3 toLight =
      light.directional ? -view.Direction(light.GetTransform().Forward()).Normalized() : kTowardsUpperLeft;
  glUniform3f(program.Location(EngineValue::toLight), toLight.x, toLight.y, toLight.z);
  glUniform3f(program.Location(EngineValue::sun), light.sun.r, light.sun.g, light.sun.b);
  glUniform3f(program.Location(EngineValue::shade), light.shade.r, light.shade.g, light.shade.b);
  glUniform3f(program.Location(EngineValue::rim), light.rim.r, light.rim.g, light.rim.b);
}

void SetPlacements(GLint location, std::span<const Affine> placements) {
  static_assert(sizeof(Affine) == 12 * sizeof(float));
  // Four columns of three floats each, sent as they lie in memory. The assertion guards the size,
  // but not the order of the members.
  glUniformMatrix4x3fv(location, static_cast<GLsizei>(placements.size()), GL_FALSE,
                       reinterpret_cast<const float*>(placements.data()));
}

}  // namespace

// The camera's space has z ahead, so z is flipped first: a point at z = 5 reaches the camera's
// projection at -5. Only the light's address is kept, so the light must outlive the lens.
Lens::Lens(const Matrix& cameraProjection, const Light& itsLight)
    : projection(cameraProjection * Matrix::From({.z = {0, 0, -1}})), light(&itsLight) {}

Gpu* Gpu::Current() { return g_currentGpu; }

Gpu::Gpu(Driver itsDriver)
    : driver(itsDriver),
      geometry(driver),
      m_programs(driver),
      m_outlineUse(driver == Driver::Card ? ShaderUse::Model : ShaderUse::Outline) {
  g_currentGpu = this;
  // Colours are expected to be multiplied by their alpha already. This and the depth function are
  // set only here.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDepthFunc(GL_LEQUAL);
}

Gpu::~Gpu() {
  // A newer Gpu may have registered itself by now, and must stay current.
  if (g_currentGpu == this) g_currentGpu = nullptr;
}

void Gpu::ClipTo(std::optional<Rect> area) const {
  // Only on the screen, where no target is set, does screenArea count: it cuts the given area, or
  // stands in for a missing one.
  if (screenArea && !textures.CurrentTarget().first) area = area.value_or(*screenArea).Intersection(*screenArea);
  SwitchState(GL_SCISSOR_TEST, area.has_value());
  if (!area) return;
  const auto pixel = [](float position) { return static_cast<GLint>(std::lround(position)); };
  // Edges are rounded, not sizes, so that neighbours meet without a gap: x = 0.4 with width 10.2
  // covers 0 to 11, and an area starting at 10.6 begins at 11. A negative size would be a GL
  // error, so it becomes 0, which draws nothing.
  glScissor(pixel(area->x), pixel(area->y), std::max(pixel(area->Max().x) - pixel(area->x), 0),
            std::max(pixel(area->Max().y) - pixel(area->y), 0));
}

// Has to follow UseForModel: a value that it starts to send must be added here as well. The pose,
// the clip and the projection are left out.
bool Gpu::AddLooks(const ModelDraw& draw, const DrawItem& item, const Lens& lens, Fingerprint& fingerprint) {
  const Model& model = *draw.model;
  fingerprint.Add(draw.mesh.get());
  fingerprint.Add(
      std::array{model.tint.r, model.tint.g, model.tint.b, item.alpha, item.grey ? 1.f : 0.f, draw.lineWidth});
  fingerprint.Add(item.view);
  for (const Color& color : {lens.light->sun, lens.light->shade, lens.light->rim}) fingerprint.Add(color);
  // SetLight ignores the transform of other lights, so turning them changes nothing.
  if (lens.light->directional) fingerprint.Add(lens.light->GetTransform().Forward());
  const Material& material = OrPlain(model.SharedMaterial());
  return m_programs.Find(material.shader, ShaderUse::Model).AddValues(material, fingerprint);
}

bool Gpu::AddLooks(const Material* material, Fingerprint& fingerprint) {
  return m_programs.Find(OrPlain(material).shader, ShaderUse::Quads).AddValues(OrPlain(material), fingerprint);
}

void Gpu::CompileForModels(const std::shared_ptr<const Shader>& shader) {
  // Find builds what it does not have yet and keeps it, so asking is enough.
  m_programs.Find(shader, ShaderUse::Model);
  if (m_outlineUse == ShaderUse::Model) return;
  m_programs.Find(shader, ShaderUse::PlainModel);
  m_programs.Find(shader, m_outlineUse);
}

float Gpu::OpacityOf(const Model& model) {
  const Material& material = OrPlain(model.SharedMaterial());
  return m_programs.Find(material.shader, ShaderUse::Model).OpacityOf(material);
}

// Relies on the order of the indices: plain, then decorated, then outline. With 300, 900 and 1200
// the parts are 0 to 300, 300 to 900 and 900 to 1200. A part may be empty.
std::vector<Gpu::Stretch> Gpu::StretchesOf(const BakedMesh& mesh) const {
  if (m_outlineUse == ShaderUse::Model) return {{ShaderUse::Model, 0, mesh.indexCount}};
  return {{ShaderUse::PlainModel, 0, mesh.firstDecoratedIndex},
          {ShaderUse::Model, mesh.firstDecoratedIndex, mesh.firstOutlineIndex},
          {m_outlineUse, mesh.firstOutlineIndex, mesh.indexCount}};
}

// DrawModel must have filled m_bones for this model and view before.
const GpuProgram& Gpu::UseForModel(ShaderUse use, const ModelDraw& draw, const DrawItem& item, const Lens& lens) {
  const Model& model = *draw.model;
  const Material& material = OrPlain(model.SharedMaterial());
  const GpuProgram& program = m_programs.Find(lens.replacementShader ? lens.replacementShader : material.shader, use);
  program.Use(material, textures);
  // Must follow Use, which gives the material's textures the units from 1 up and ends with unit 0
  // active.
  textures.BindAtlas();
  glUniform1f(program.Location(EngineValue::atlasScale), textures.AtlasScale());
  SetPlacements(program.Location(EngineValue::bones), m_bones);
  SetPlacements(program.Location(EngineValue::viewToWorld), std::array{item.view.Inverse()});
  SetLight(program, *lens.light, item.view);
  glUniformMatrix4fv(program.Location(EngineValue::projection), 1, GL_TRUE, lens.projection.rows[0].data());
  // The width of one step, so that kLineSteps of them make the whole line.
  glUniform1f(program.Location(EngineValue::lineStep), draw.lineWidth / BakedMesh::kLineSteps);
  // The fourth number is no alpha but the grey switch, 0 or 1; the opacity goes separately.
  glUniform4f(program.Location(EngineValue::tint), model.tint.r, model.tint.g, model.tint.b, item.grey);
  glUniform1f(program.Location(EngineValue::opacity), item.alpha);
  return program;
}

void Gpu::DrawModel(const ModelDraw& draw, const DrawItem& item, const Lens& lens) {
  const BakedMesh& mesh = *draw.mesh;
  m_bones.clear();
  for (const Affine& bone : draw.model->Pose()) m_bones.push_back(item.view * bone);
  const bool isSeenThrough = item.alpha * OpacityOf(*draw.model) < 1;
  ClipTo(item.clip);
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  // A negative volume means that the pose mirrors the model, which turns its triangles round;
  // without the switch the wrong sides would be culled. The pose needs at least one bone.
  glFrontFace(m_bones[0].Volume() < 0 ? GL_CCW : GL_CW);
  SwitchState(GL_BLEND, isSeenThrough);
  if (isSeenThrough) {
    // Depth goes first, or the model would show its insides.
    UseForModel(m_outlineUse, draw, item, lens);
    // The second round then passes only where its depth equals the nearest one, which GL_LEQUAL
    // allows. So all programs of a model must place its corners alike.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    geometry.Draw(draw.mesh, 0, mesh.indexCount);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  }
  for (const auto& [use, first, end] : StretchesOf(mesh)) {
    if (first == end) continue;
    UseForModel(use, draw, item, lens);
    geometry.Draw(draw.mesh, first, end);
  }
}

void Gpu::UseForQuads(const Material* material, const Lens& lens, const AnyTexture* picture) {
  const GpuProgram& program = m_programs.Find(OrPlain(material).shader, ShaderUse::Quads);
  program.Use(OrPlain(material), textures);
  glUniformMatrix4fv(program.Location(EngineValue::projection), 1, GL_TRUE, lens.projection.rows[0].data());
  glDisable(GL_CULL_FACE);
  // Use has left unit 0 active, so the picture takes the atlas's place there.
  picture ? textures.Bind(*picture, /*asCube=*/false) : textures.BindAtlas();
  glUniform1f(program.Location(EngineValue::atlasScale), picture ? 1 : textures.AtlasScale());
}

void Gpu::DrawQuads(std::span<const Quads::Vertex> vertices, const Lens& lens, Depth depth, const Material* material,
                    std::optional<Rect> clip) {
  if (vertices.empty()) return;
  UseForQuads(material, lens, nullptr);
  ClipTo(clip);
  SwitchState(GL_DEPTH_TEST, depth == Depth::Tested);
  glEnable(GL_BLEND);
  // Quads may be hidden by models but leave no depth themselves, so later ones are not cut off by
  // earlier ones. Writing has to be on again afterwards, as DrawModel and ClearDepth count on it.
  glDepthMask(GL_FALSE);
  geometry.Draw(vertices);
  glDepthMask(GL_TRUE);
}

void Gpu::DrawSheet(const Quads& quads, const Lens& lens, const AnyTexture& picture, Depth depth) {
  // GpuProgram::Use turns a keyword into a 1 for the uniform of the same name. There is no shader,
  // so the plain look is used.
  static const Material& matte = *new Material{.keywords = {"MATTE"}};
  UseForQuads(&matte, lens, &picture);
  ClipTo({});
  SwitchState(GL_DEPTH_TEST, depth == Depth::Tested);
  SwitchState(GL_BLEND, depth == Depth::Tested);
  glDepthMask(GL_FALSE);
  geometry.Draw(quads.vertices);
  glDepthMask(GL_TRUE);
}

void Gpu::DrawOnScreen(const std::shared_ptr<RenderTexture>& picture) {
  // The filter belongs to the picture and stays changed after the call.
  picture->filter = RenderTexture::Filter::Point;
  m_programs.Find(nullptr, ShaderUse::Screen).Use(OrPlain(nullptr), textures);
  textures.Bind(picture, /*asCube=*/false);
  ClipTo({});
  for (const GLenum capability : {GL_DEPTH_TEST, GL_CULL_FACE, GL_BLEND}) glDisable(capability);
  geometry.CoverTarget();
}

void Gpu::DrawPass(RenderTexture* source, RenderTexture* target, const Material& material, int pass) {
  std::shared_ptr<RenderTexture> readable = source ? source->shared_from_this() : nullptr;
  // A pass cannot read what it draws to, nor the screen, for which a null source stands. In these
  // cases, and for layouts that cannot be read, it reads a temporary copy of the same size.
  if (!source || source == target || !textures.CanBeRead(source->GetLayout())) {
    const Vector2 size = source ? source->Size() : textures.ScreenSize();
    readable = RenderTexture::Temporary({static_cast<int>(size.x), static_cast<int>(size.y),
                                         source ? source->GetLayout().format : RenderTexture::Format::Color});
    textures.Copy(source, readable.get());
  }
  const GpuTextures::Target before = textures.CurrentTarget();
  textures.SetTarget({target});
  m_programs.Find(material.shader, ShaderUse::Screen, pass).Use(material, textures);
  textures.Bind(readable, /*asCube=*/false);
  // The scissor is switched off directly, since ClipTo would still hold a pass on the screen to
  // screenArea.
  for (const GLenum capability : {GL_SCISSOR_TEST, GL_DEPTH_TEST, GL_CULL_FACE, GL_BLEND}) glDisable(capability);
  geometry.CoverTarget();
  textures.SetTarget(before);
}

void Gpu::ClearColor(Color color) {
  constexpr GLfloat kDark[4] = {};
  const GLfloat channels[] = {color.r, color.g, color.b, color.a};
  // Clearing obeys the scissor, so the clip of the last draw must go first.
  ClipTo({});
  glClearBufferfv(GL_COLOR, 0, channels);
  // The second attachment is cleared to zeros, whatever the colour is.
  if (textures.CurrentTarget().second) glClearBufferfv(GL_COLOR, 1, kDark);
}

void Gpu::ClearDepth() {
  ClipTo({});
  glClear(GL_DEPTH_BUFFER_BIT);
}

void CompileForModels(const std::shared_ptr<const Shader>& shader) {
  if (Gpu* gpu = Gpu::Current()) gpu->CompileForModels(shader);
}

// The plain material has no shader, so this pass draws with the built-in look for whole pictures.
void Blit(RenderTexture* source, RenderTexture* target) { Blit(source, target, OrPlain(nullptr), 0); }

void Blit(RenderTexture* source, RenderTexture* target, const Material& material, int pass) {
  if (Gpu* gpu = Gpu::Current()) gpu->DrawPass(source, target, material, pass);
}

}  // namespace Engine
