/*
 * Keeps the GL names behind pictures, render targets and the atlas page, and makes them when they
 * are first needed. Pictures and targets share one map keyed by weak ownership, so their names
 * last until FreeAbandoned finds the owner gone. BindAtlas takes the page's new patches and
 * enlarges the card's copy before it writes rows that do not fit. SetTarget records what is drawn
 * into, so that copying and discarding can switch targets for a moment and then put the old one
 * back. TakeScreen must have run before a null target means the right framebuffer.
 */
#include "Engine/Render/Gpu/GpuTextures.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <GLES3/gl3.h>
// After the version's own header.
#include <GLES2/gl2ext.h>

#include <bit>
#include <string_view>

namespace Engine {
namespace {

constexpr int kCubeFaces = 6;
// For what a fight shows for the first time.
constexpr int kSpareRowsOfAtlas = 128;

// Leaves the new texture bound on the active unit, which UploadTexture and GrowAtlasTo rely on for
// filling it. Storage made by glTexStorage2D can't be resized, so a larger texture needs a new
// name.
GLuint NewTexture(GLenum kind, int levels, GLenum format, int width, int height) {
  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(kind, name);
  glTexStorage2D(kind, levels, format, width, height);
  glTexParameteri(kind, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  glTexParameteri(kind, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(kind, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return name;
}

GLuint UploadTexture(const Bitmap& pixels, bool asCube) {
  const bool isCoverage = pixels.format == Bitmap::Format::Coverage;
  // A cube comes as one column of six faces, in the order of GL's face constants: a bitmap of 64
  // by 384 gives six faces of 64 by 64.
  const int faces = asCube ? kCubeFaces : 1, height = pixels.height / faces;
  const GLuint name =
      NewTexture(asCube ? GL_TEXTURE_CUBE_MAP : GL_TEXTURE_2D, 1, isCoverage ? GL_R8 : GL_RGBA8, pixels.width, height);
  // Rows lie in the bitmap without padding. With GL's default alignment of 4, a one-byte format 30
  // pixels wide would be read as 32 bytes a row and come out slanted.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  for (int face = 0; face < faces; ++face) {
    glTexSubImage2D(asCube ? GL_TEXTURE_CUBE_MAP_POSITIVE_X + face : GL_TEXTURE_2D, 0, 0, 0, pixels.width, height,
                    isCoverage ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels.bytes.data() + face * height * pixels.BytesPerRow());
  }
  return name;
}

// Averages blocks of two by two pixels. It counts on four bytes a pixel, and on even sides, since
// an odd last row or column would be dropped.
Bitmap Halved(const Bitmap& fine) {
  Bitmap coarse(fine.width / 2, fine.height / 2, fine.format);
  for (int row = 0; row < coarse.height; ++row) {
    const uint8_t* upper = &fine.bytes[2 * row * fine.BytesPerRow()];
    const uint8_t* lower = upper + fine.BytesPerRow();
    for (size_t i = 0; i < coarse.BytesPerRow(); ++i) {
      // Finds the same channel in the left pixel of the block: byte 5 of the coarse row is channel
      // 1 of its second pixel, so it reads fine bytes 5 / 4 * 8 + 1 = 9 and, one pixel on, 13. The
      // 2 added below rounds to nearest, so a sum of 10 gives 3.
      const size_t left = i / 4 * 8 + i % 4;
      coarse.bytes[row * coarse.BytesPerRow() + i] =
          static_cast<uint8_t>((upper[left] + upper[left + 4] + lower[left] + lower[left + 4] + 2) / 4);
    }
  }
  return coarse;
}

template <class Function>
Function FindCall(const char* name) {
  return reinterpret_cast<Function>(eglGetProcAddress(name));
}

// Compares whole names, so an extension whose name merely begins the same does not count.
bool HasExtension(std::string_view name) {
  GLint count = 0;
  glGetIntegerv(GL_NUM_EXTENSIONS, &count);
  for (GLuint i = 0; i < static_cast<GLuint>(count); ++i) {
    if (name == reinterpret_cast<const char*>(glGetStringi(GL_EXTENSIONS, i))) return true;
  }
  return false;
}

}  // namespace

struct GpuTextures::InnerSamples {
  PFNGLFRAMEBUFFERTEXTURE2DMULTISAMPLEEXTPROC attachTexture =
      FindCall<PFNGLFRAMEBUFFERTEXTURE2DMULTISAMPLEEXTPROC>("glFramebufferTexture2DMultisampleEXT");
  PFNGLRENDERBUFFERSTORAGEMULTISAMPLEEXTPROC setStorage =
      FindCall<PFNGLRENDERBUFFERSTORAGEMULTISAMPLEEXTPROC>("glRenderbufferStorageMultisampleEXT");
};

// Needs a current GL context, since it asks the driver for its extensions. If this one is missing,
// m_innerSamples stays null and HasInnerSamples is false for any layout.
GpuTextures::GpuTextures() {
  SceneAtlas::Clear();
  if (HasExtension("GL_EXT_multisampled_render_to_texture")) m_innerSamples = std::make_unique<InnerSamples>();
}

GpuTextures::~GpuTextures() {
  for (const auto& [owner, names] : m_names) Free(names);
  glDeleteTextures(1, &m_atlas);
}

// Whatever was not made still has the name 0, which GL passes over when deleting.
void GpuTextures::Free(const Names& names) {
  glDeleteFramebuffers(1, &names.framebuffer);
  glDeleteRenderbuffers(2, names.buffers.data());
  glDeleteTextures(1, &names.texture);
}

// Keys are ordered by their control block, which a weak pointer keeps in being, so an expired key
// still has its place in the map and no new object can be taken for it.
void GpuTextures::FreeAbandoned() {
  std::erase_if(m_names, [](const auto& entry) {
    if (entry.first.expired()) Free(entry.second);
    return entry.first.expired();
  });
}

// The screen need not be framebuffer 0, so the bound one is asked for. Resetting m_target keeps it
// in line with what is bound.
void GpuTextures::TakeScreen(Vector2 size) {
  GLint bound = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &bound);
  m_screen = static_cast<GLuint>(bound);
  m_screenSize = size;
  m_target = {};
}

// The coarser levels are made tile by tile: a software driver takes a whole frame to make them for the page.
void GpuTextures::BindAtlas() {
  if (m_atlas == 0) SceneAtlas::Solid();  // Its margin is what shapes without a decal read.
  std::vector<Patch> patches = SceneAtlas::TakeNewPatches();
  for (const Patch& patch : patches) m_rowsUsed = std::max(m_rowsUsed, patch.y + patch.pixels.height);
  // Has to come before the upload, since patches may reach below the rows that the card's copy has
  // so far.
  if (m_rowsUsed > m_atlasRows) GrowAtlasTo(m_rowsUsed);
  glBindTexture(GL_TEXTURE_2D, m_atlas);
  for (auto& [x, y, pixels] : patches) {
    // Place and size are halved together: a tile at x = 64 that is 32 wide goes to x = 32 on level
    // 1, 16 wide.
    for (int level = 0; level < SceneAtlas::kLevels; ++level) {
      if (level > 0) pixels = Halved(pixels);
      glTexSubImage2D(GL_TEXTURE_2D, level, x >> level, y >> level, pixels.width, pixels.height, GL_RGBA,
                      GL_UNSIGNED_BYTE, pixels.bytes.data());
    }
  }
}

// With 450 rows used and 512 held it asks for 578, which becomes 1024. Before the first BindAtlas
// there is nothing to enlarge, so it does nothing.
void GpuTextures::MakeRoomInAtlas() {
  const int rows = std::min(m_rowsUsed + kSpareRowsOfAtlas, SceneAtlas::kSize);
  if (m_atlas != 0 && rows > m_atlasRows) GrowAtlasTo(rows);
}

// By powers of two, which round no place on a tile.
void GpuTextures::GrowAtlasTo(int rows) {
  const int rowsBefore = m_atlasRows;
  // 600 rows become 1024, while 1024 stay as they are. AtlasScale follows from this number, so a
  // scale fetched before growing no longer fits.
  m_atlasRows = static_cast<int>(std::bit_ceil(static_cast<unsigned>(rows)));
  const GLuint before =
      std::exchange(m_atlas, NewTexture(GL_TEXTURE_2D, SceneAtlas::kLevels, GL_RGBA8, SceneAtlas::kSize, m_atlasRows));
  if (before == 0) return;
  // The old levels are read through a framebuffer of their own, while the new texture is still
  // bound as the one to write to. Just the read binding is changed and restored, so the target
  // being drawn into stays.
  GLint boundBefore = 0;
  glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &boundBefore);
  GLuint source = 0;
  glGenFramebuffers(1, &source);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
  for (int level = 0; level < SceneAtlas::kLevels; ++level) {
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, before, level);
    glCopyTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, 0, 0, SceneAtlas::kSize >> level, rowsBefore >> level);
  }
  glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(boundBefore));
  glDeleteFramebuffers(1, &source);
  glDeleteTextures(1, &before);
}

void GpuTextures::Bind(const AnyTexture& texture, bool asCube) {
  const GLenum kind = asCube ? GL_TEXTURE_CUBE_MAP : GL_TEXTURE_2D;
  const auto* picture = std::get_if<TexturePtr>(&texture);
  const auto* target = std::get_if<std::shared_ptr<RenderTexture>>(&texture);
  if (picture && *picture) {
    Names& names = m_names[*picture];
    // Uploaded once and merely bound from then on. A GL name keeps the kind it was first bound as,
    // so a picture must be asked for as a cube each time or not at all.
    if (names.texture == 0) names.texture = UploadTexture((*picture)->Pixels(), asCube);
    glBindTexture(kind, names.texture);
  } else if (target && *target && !asCube) {
    RenderTexture& read = **target;
    read.wasRead = true;
    glBindTexture(kind, NamesFor(read).texture);
    // Depths can't be blended.
    const bool blends =
        read.filter == RenderTexture::Filter::Bilinear && read.GetLayout().format != RenderTexture::Format::Depth;
    // The filters are stored with the texture, so they are set at each bind to follow the target's
    // current setting.
    glTexParameteri(kind, GL_TEXTURE_MIN_FILTER, blends ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(kind, GL_TEXTURE_MAG_FILTER, blends ? GL_LINEAR : GL_NEAREST);
  } else {
    // Keeps the unit from still holding the picture of an earlier draw.
    glBindTexture(kind, 0);
  }
}

// The texture must be owned by a shared pointer, since its weak pointer is the key. The reference
// returned stays good when other entries are added, as a map does not move its nodes.
const GpuTextures::Names& GpuTextures::NamesFor(RenderTexture& texture) {
  const auto [entry, isNew] = m_names.try_emplace(texture.weak_from_this());
  Names& names = entry->second;
  if (!isNew) return names;
  // Indexed by the value of the layout's format, so the order here must match that enum.
  constexpr GLenum kFormats[] = {GL_RGBA8, GL_R8, GL_DEPTH_COMPONENT16};
  const RenderTexture::Layout& layout = texture.GetLayout();
  const GLenum format = kFormats[static_cast<size_t>(layout.format)];
  const bool isDepth = layout.format == RenderTexture::Format::Depth;
  GLint before = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &names.framebuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, names.framebuffer);
  if (layout.hasDepthBuffer && !isDepth) {
    names.buffers[0] = AttachBuffer(GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, layout);
  }
  const GLenum place = isDepth ? GL_DEPTH_ATTACHMENT : GL_COLOR_ATTACHMENT0;
  // Without inner samples a target with several samples gets a renderbuffer, which no shader can
  // read. Its texture name stays 0, and Copy has to resolve it into another target.
  if (!CanBeRead(layout)) {
    names.buffers[1] = AttachBuffer(place, format, layout);
  } else {
    names.texture = NewTexture(GL_TEXTURE_2D, 1, format, layout.width, layout.height);
    if (HasInnerSamples(layout)) {
      m_innerSamples->attachTexture(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, names.texture, 0, layout.samples);
    } else {
      glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D, names.texture, 0);
    }
  }
  // Until a camera has filled it, nothing casts a shadow.
  constexpr GLfloat kFarthest = 1;
  if (isDepth) glClearBufferfv(GL_DEPTH, 0, &kFarthest);
  // Bind may get here in the middle of drawing, so the framebuffer found at the start is put back.
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(before));
  return names;
}

unsigned GpuTextures::AttachBuffer(unsigned place, unsigned format, const RenderTexture::Layout& layout) const {
  GLuint name = 0;
  glGenRenderbuffers(1, &name);
  glBindRenderbuffer(GL_RENDERBUFFER, name);
  // A buffer beside a texture with inner samples needs its storage from the same extension, or the
  // framebuffer would not be complete.
  const auto setStorage = HasInnerSamples(layout) ? m_innerSamples->setStorage : glRenderbufferStorageMultisample;
  setStorage(GL_RENDERBUFFER, layout.samples > 1 ? layout.samples : 0, format, layout.width, layout.height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, name);
  return name;
}

unsigned GpuTextures::FramebufferOf(RenderTexture* texture) {
  return texture ? NamesFor(*texture).framebuffer : m_screen;
}

void GpuTextures::SetTarget(Target target) {
  m_target = target;
  const GLuint second = target.first && target.second ? NamesFor(*target.second).texture : 0;
  glBindFramebuffer(GL_FRAMEBUFFER, FramebufferOf(target.first));
  const Vector2 size = target.first ? target.first->Size() : m_screenSize;
  glViewport(0, 0, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
  // The screen's attachments and draw buffers are not ours to set, so the rest is for our own
  // framebuffers.
  if (!target.first) return;
  constexpr GLenum kPlaces[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};
  // A framebuffer remembers its attachments. With no second target this attaches 0, which takes
  // off one left from an earlier call.
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT1, GL_TEXTURE_2D, second, 0);
  glDrawBuffers(second == 0 ? 1 : 2, kPlaces);
}

void GpuTextures::Copy(RenderTexture* from, RenderTexture* to, std::optional<Rect> area) {
  const Target before = m_target;
  const GLuint source = FramebufferOf(from);
  const Vector2 low = area ? area->Min() : Vector2(), high = area ? area->Max() : from ? from->Size() : m_screenSize;
  const auto left = static_cast<GLint>(low.x), bottom = static_cast<GLint>(low.y);
  const auto right = static_cast<GLint>(high.x), top = static_cast<GLint>(high.y);
  SetTarget({to});
  // Must follow SetTarget, which binds its framebuffer for reading as well as for drawing.
  glBindFramebuffer(GL_READ_FRAMEBUFFER, source);
  glDisable(GL_SCISSOR_TEST);
  // Both rectangles are the same because GL resolves samples only without moving or scaling. The
  // scissor test is off since it would cut the blit too.
  glBlitFramebuffer(left, bottom, right, top, left, bottom, right, top, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  SetTarget(before);
}

void GpuTextures::CopyRows(RenderTexture& from, RenderTexture& to, int firstRow) {
  const Target before = m_target;
  SetTarget({&from});
  glBindTexture(GL_TEXTURE_2D, NamesFor(to).texture);
  // A source 100 rows high, put at row 200 of a target 256 high, gives min(100, 56) = 56 rows.
  const int rows = std::min(from.Height(), to.Height() - firstRow);
  glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, firstRow, 0, 0, from.Width(), rows);
  SetTarget(before);
}

void GpuTextures::Discard(RenderTexture& texture, Buffer buffer) {
  const Target before = m_target;
  // Invalidating works on the bound framebuffer, so the texture becomes the target for a moment.
  // What the buffer held is undefined afterwards.
  SetTarget({&texture});
  const GLenum place = buffer == Buffer::Depth ? GL_DEPTH_ATTACHMENT : GL_COLOR_ATTACHMENT0;
  glInvalidateFramebuffer(GL_FRAMEBUFFER, 1, &place);
  SetTarget(before);
}

}  // namespace Engine
