/*
 * Turns the batches of a draw list into as few OpenGL calls as the driver allows. Upload sends the
 * vertices and indices once, and DrawStretch may then draw parts of that same list, each limited
 * to an area. For each call, Join merges batches that can share their state, and Prepare picks the
 * shader variant and sets its uniforms and textures. OpenGL textures are made when first bound and
 * freed at an upload after their Texture is gone.
 */
#include "Engine/Render/DrawListRenderer.h"

#include <GLES3/gl3.h>

#include <cmath>
#include <cstddef>
#include <string>

#include "Engine/Render/DrawListShaders.h"
#include "Engine/Render/Texture.h"
#include "Engine/Render/TileCache.h"

namespace Engine {
namespace {

struct Attribute {
  GLint count;
  GLenum type;
  size_t offset;
};

// In the order of the vertex shader's locations.
constexpr Attribute kAttributes[] = {
    {2, GL_FLOAT, offsetof(DrawVertex, position)},
    {2, GL_FLOAT, offsetof(DrawVertex, uv0)},
    {2, GL_FLOAT, offsetof(DrawVertex, uv1)},
    {4, GL_UNSIGNED_BYTE, offsetof(DrawVertex, color)},
    {2, GL_FLOAT, offsetof(DrawVertex, box.halfSize)},
    {3, GL_FLOAT, offsetof(DrawVertex, box.radius)},
    {4, GL_UNSIGNED_BYTE, offsetof(DrawVertex, box.borderColor)},
};
constexpr GLint kPictureUnit = 0, kGlyphUnit = 1;
// Indexed by Paint, so the order must be that of the enum.
constexpr const char* kPaintDefines[] = {"#define BOX\n", "#define GLYPH\n", "#define PICTURE\n"};

const void* BufferOffset(size_t bytes) { return reinterpret_cast<const void*>(bytes); }

template <class T>
void FillBuffer(GLenum target, const std::vector<T>& items) {
  glBufferData(target, static_cast<GLsizeiptr>(items.size() * sizeof(T)), items.data(), GL_STREAM_DRAW);
}

// Calls `draw` for each run of indices between the two whose pieces touch the area.
void ForEachRunIn(const Rect& area, const DrawPieces& pieces, size_t firstIndex, size_t endIndex, const auto& draw) {
  const std::vector<DrawPieces::Piece>& all = pieces.All();
  size_t first = 0, end = 0;
  // A piece that began before firstIndex is left out, so a stretch should start where a piece
  // does.
  auto piece = std::ranges::lower_bound(all, firstIndex, {}, &DrawPieces::Piece::firstIndex);
  for (; piece != all.end() && piece->firstIndex < endIndex; ++piece) {
    if (piece->bounds.Intersection(area).IsEmpty()) continue;
    // Neighbouring pieces extend one run, and a skipped piece breaks it. With pieces at 0, 6 and
    // 12, endIndex 18 and the middle one outside the area, this gives draw(0, 6) and draw(12, 18).
    if (end != piece->firstIndex) {
      if (end > first) draw(first, end);
      first = piece->firstIndex;
    }
    // A piece knows only its start, so it ends where the next one begins.
    end = piece + 1 == all.end() ? endIndex : std::min<size_t>(piece[1].firstIndex, endIndex);
  }
  if (end > first) draw(first, end);
}

void SetScissor(const Rect& area) {
  const auto pixel = [](float position) { return static_cast<GLint>(std::lround(position)); };
  // The edges are rounded rather than the size, so that adjoining areas neither overlap nor leave
  // a gap. From x 10.4 with a width of 5.2 the edges are 10 and 16, thus 6 pixels, where rounding
  // the width would give 5.
  glScissor(pixel(area.x), pixel(area.y), pixel(area.Max().x) - pixel(area.x), pixel(area.Max().y) - pixel(area.y));
}

GLuint CreateTexture(const Bitmap& pixels) {
  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexStorage2D(GL_TEXTURE_2D, 1, pixels.format == Bitmap::Format::Coverage ? GL_R8 : GL_RGBA8, pixels.width,
                 pixels.height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return name;
}

void SendPixels(const Bitmap& pixels, int x, int y) {
  // Rows of one-byte coverage can have any length, while the default alignment of 4 would expect 3
  // bytes of padding after a row of 5.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, pixels.width, pixels.height,
                  pixels.format == Bitmap::Format::Coverage ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
}

}  // namespace

DrawListRenderer::Variant::Variant(Driver driver, std::string_view defines)
    : program(driver, kDrawListVertexShader, kDrawListFragmentShader, defines),
      screenSizeLocation(program.UniformLocation("screenSize")),
      lookLocation(program.UniformLocation("look")),
      clipEdgesLocation(program.UniformLocation("clipEdges")),
      softnessLocation(program.UniformLocation("softness")) {
  // glUniform1i works on the program in use. The units stay the same for the program's life, so
  // they are set just once.
  program.Use();
  glUniform1i(program.UniformLocation("glyphs"), kGlyphUnit);
  glUniform1i(program.UniformLocation("picture"), kPictureUnit);
}

DrawListRenderer::DrawListRenderer(Driver driver) : m_driver(driver) {
  TileCache::Instance().Clear();
  CompileVariants();
  glGenVertexArrays(1, &m_vertexArray);
  glGenBuffers(1, &m_vertexBuffer);
  glGenBuffers(1, &m_indexBuffer);
  glBindVertexArray(m_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
  for (GLuint location = 0; location < std::size(kAttributes); ++location) {
    const Attribute& attribute = kAttributes[location];
    glEnableVertexAttribArray(location);
    // Bytes are normalised, so that 255 in a colour reaches the shader as 1.
    glVertexAttribPointer(location, attribute.count, attribute.type, attribute.type == GL_UNSIGNED_BYTE,
                          sizeof(DrawVertex), BufferOffset(attribute.offset));
  }
}

// All at the start, since a driver takes a frame's time for some of them.
void DrawListRenderer::CompileVariants() {
  // A card gets one variant for all paints, which tells them apart by vertex, and so 4 programs. A
  // software driver gets 3 times 4.
  std::vector<std::optional<Paint>> paints{std::nullopt};
  if (m_driver == Driver::Software) paints = {Paint::Box, Paint::Glyph, Paint::Picture};
  for (const std::optional<Paint> paint : paints) {
    for (const bool hasLook : {false, true}) {
      for (const bool isSoft : {false, true}) {
        std::string defines = paint ? kPaintDefines[static_cast<size_t>(*paint)] : "";
        if (hasLook) defines += "#define LOOK\n";
        if (isSoft) defines += "#define SOFT\n";
        m_variants.try_emplace({paint, hasLook, isSoft}, m_driver, defines);
      }
    }
  }
}

DrawListRenderer::~DrawListRenderer() {
  for (const auto& [texture, name] : m_textureNames) glDeleteTextures(1, &name);
  glDeleteBuffers(1, &m_indexBuffer);
  glDeleteBuffers(1, &m_vertexBuffer);
  glDeleteVertexArrays(1, &m_vertexArray);
}

void DrawListRenderer::Upload(const DrawList& list) {
  FreeAbandonedTextures();
  m_callCount = 0;
  // The vertex array remembers the index buffer but not the one bound to GL_ARRAY_BUFFER, so only
  // that is bound again.
  glBindVertexArray(m_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
  FillBuffer(GL_ARRAY_BUFFER, list.Vertices());
  FillBuffer(GL_ELEMENT_ARRAY_BUFFER, list.Indices());
}

void DrawListRenderer::DrawStretch(const DrawList& list, const DrawPieces& pieces, Vector2 screenSize, const Rect& area,
                                   size_t firstIndex, size_t endIndex) {
  if (firstIndex == endIndex) return;
  glBindVertexArray(m_vertexArray);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_BLEND);
  // The shaders give colours already multiplied by their alpha, hence GL_ONE for the source.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_SCISSOR_TEST);
  const auto endOf = [](const DrawList::Batch& batch) { return batch.firstIndex + batch.indexCount; };
  // Finds the first batch that ends after firstIndex. With batches at 0 to 6, 6 to 18 and 18 to
  // 24, a stretch from 9 to 18 takes only the second, and the max and min below cut off its first
  // 3 indices.
  auto batch = std::ranges::upper_bound(list.Batches(), firstIndex, {}, endOf);
  const auto endBatch = std::ranges::lower_bound(list.Batches(), endIndex, {}, &DrawList::Batch::firstIndex);
  while (batch != endBatch) {
    const DrawSettings& settings = batch->settings;
    Call call{
        .clip = settings.clip, .softEdges = settings.softEdges, .look = settings.look, .firstIndex = batch->firstIndex};
    while (batch != endBatch && Join(call, *batch)) ++batch;
    const size_t first = std::max(call.firstIndex, firstIndex), end = std::min(call.endIndex, endIndex);
    const Rect seen = call.clip.Intersection(area);
    if (first >= end || seen.IsEmpty()) continue;
    bool isPrepared = false;
    const auto draw = [&](size_t firstOfRun, size_t endOfRun) {
      // The state is set only before the first run, so a call of which no piece touches the area
      // costs nothing in the driver.
      if (!std::exchange(isPrepared, true)) {
        Prepare(call, screenSize);
        SetScissor(seen);
      }
      glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(endOfRun - firstOfRun), GL_UNSIGNED_INT,
                     BufferOffset(firstOfRun * sizeof(uint32_t)));
      ++m_callCount;
    };
    area.Size() == screenSize ? draw(first, end) : ForEachRunIn(seen, pieces, first, end, draw);
  }
  glActiveTexture(GL_TEXTURE0);
  glDisable(GL_SCISSOR_TEST);
}

// Adds the batch to the call, or returns false if it needs another. The first batch is taken
// whatever its settings, so the loop in DrawStretch always moves on. On a card, later ones must
// agree in clip, soft edges and look, and there is one place each for a glyph and a picture
// texture: boxes, glyphs of one texture and one picture go together, but a second picture starts a
// new call. On a software driver each batch is a call of its own.
bool DrawListRenderer::Join(Call& call, const DrawList::Batch& batch) const {
  const DrawSettings& settings = batch.settings;
  Texture*& bound = settings.paint == Paint::Glyph ? call.glyphs : call.picture;
  const bool isFirst = call.endIndex == 0;
  const bool fits = m_driver == Driver::Card && settings.clip == call.clip && settings.softEdges == call.softEdges &&
                    settings.look == call.look && (!bound || !settings.texture || bound == settings.texture);
  if (!isFirst && !fits) return false;
  if (m_driver == Driver::Software) call.paint = settings.paint;
  if (settings.texture) bound = settings.texture;
  // One batch at a soft edge puts the whole call on the soft variant. Pixels farther in than the
  // softness keep their full colour there.
  call.isAtSoftEdge |= settings.isAtSoftEdge;
  call.endIndex = batch.firstIndex + batch.indexCount;
  return true;
}

void DrawListRenderer::Prepare(const Call& call, Vector2 screenSize) {
  const DrawLook& look = call.look;
  const bool hasLook = look.grey || look.circle || look.fillAmount < 1;
  const SoftEdges& soft = call.softEdges;
  // Throws if there is no such variant, so CompileVariants must make each combination that can
  // come up here.
  const Variant& variant = m_variants.at({call.paint, hasLook, call.isAtSoftEdge});
  variant.program.Use();
  glUniform2f(variant.screenSizeLocation, screenSize.x, screenSize.y);
  if (hasLook) {
    glUniform4f(variant.lookLocation, look.grey, look.circle, static_cast<float>(look.fillMethod), look.fillAmount);
  }
  if (call.isAtSoftEdge) {
    // The shader divides by these. An edge with softness 0 stays sharp: half a pixel inside, 0.5 /
    // 0.01 is 50, which is clamped to 1.
    const auto length = [](float softness) { return std::max(softness, 0.01f); };
    const Vector2 end = call.clip.Max();
    glUniform4f(variant.clipEdgesLocation, call.clip.x, call.clip.y, end.x, end.y);
    glUniform4f(variant.softnessLocation, length(soft.left), length(soft.bottom), length(soft.right), length(soft.top));
  }
  BindTexture(kGlyphUnit, call.glyphs);
  BindTexture(kPictureUnit, call.picture);
}

void DrawListRenderer::BindTexture(unsigned unit, Texture* texture) {
  if (!texture) return;
  glActiveTexture(GL_TEXTURE0 + unit);
  // The key compares by ownership, so an entry can still be found in the map after its texture has
  // died, and a new texture at the same address is not mistaken for it. The texture must belong to
  // a shared_ptr, or the key would be empty.
  const auto [entry, isNew] = m_textureNames.try_emplace(texture->weak_from_this());
  if (isNew) entry->second = CreateTexture(texture->Pixels());
  glBindTexture(GL_TEXTURE_2D, entry->second);
  // Without bytes a new texture gets only its storage here, and patches fill it.
  if (isNew && !texture->Pixels().bytes.empty()) SendPixels(texture->Pixels(), 0, 0);
  for (const auto& [x, y, pixels] : texture->TakeNewPatches()) SendPixels(pixels, x, y);
}

void DrawListRenderer::FreeAbandonedTextures() {
  std::erase_if(m_textureNames, [](const auto& entry) {
    // The name must be deleted before the entry goes, as nothing else holds it.
    if (entry.first.expired()) glDeleteTextures(1, &entry.second);
    return entry.first.expired();
  });
}

}  // namespace Engine
