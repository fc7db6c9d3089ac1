/*
 * Paints the shape of one sprite layer into a plane of values from 0 to 1, no larger than the
 * shape and its margin within the picture. Soft ovals are computed pixel by pixel in CoverGlow;
 * all other layers become an Outline that FreeType fills. For those, the order matters: a stroke
 * changes the bounds, the bounds size the plane, and mirroring comes before the blur. The shade's
 * rows are worked out along the way, as they follow the shape and not the clipped plane.
 */
#include "Engine/Render/Coverage.h"

#include <algorithm>
#include <cmath>

#include "Engine/Render/FreeType.h"

namespace Engine {
namespace {

// A FreeType outline with its own storage. FreeType's y points up, so rows are negative.
class Outline {
 public:
  Outline(const std::vector<Contour>& contours, const Board& board) {
    for (const Contour& contour : contours) {
      for (const Contour::Point& point : contour.points) {
        const Vector2 units = board.ToPixels(point.position) * kFreeTypeUnitsPerPixel;
        m_points.push_back({static_cast<FT_Pos>(units.x), static_cast<FT_Pos>(-units.y)});
        m_tags.push_back(TagOf(point.kind));
      }
      // FreeType wants the index of each contour's last point: contours of 4 and 3 points end at 3
      // and 6.
      m_contourEnds.push_back(static_cast<ContourEnd>(m_points.size() - 1));
    }
    PointAtStorage();
  }

  // Replaces the shape by the trace of a pen that follows it.
  void Stroke(float width, bool closed) {
    FT_Stroker pen = RoundPen(width / 2);
    // FreeType asks whether the path is open, hence the negation.
    FT_Stroker_ParseOutline(pen, &m_outline, !closed);
    FT_UInt pointCount = 0;
    FT_UInt contourCount = 0;
    // The export writes into arrays that the caller provides, so their sizes must be known first.
    FT_Stroker_GetCounts(pen, &pointCount, &contourCount);
    m_points.resize(pointCount);
    m_tags.resize(pointCount);
    m_contourEnds.resize(contourCount);
    PointAtStorage();
    // The export appends behind the points and contours already counted. From zero it fills the
    // storage from its start and raises the counts itself.
    m_outline.n_points = m_outline.n_contours = 0;
    FT_Stroker_Export(pen, &m_outline);
  }

  void GetBounds(Vector2& upperLeft, Vector2& lowerRight) const {
    FT_BBox box;
    // This box encloses the control points too, so it may be larger than the shape but cuts
    // nothing off.
    FT_Outline_Get_CBox(&m_outline, &box);
    upperLeft = Vector2{static_cast<float>(box.xMin), static_cast<float>(-box.yMax)} / kFreeTypeUnitsPerPixel;
    lowerRight = Vector2{static_cast<float>(box.xMax), static_cast<float>(-box.yMin)} / kFreeTypeUnitsPerPixel;
  }

  void Fill(Plane& plane) {
    constexpr auto kUnits = static_cast<FT_Pos>(kFreeTypeUnitsPerPixel);
    // Moves the plane's lower left corner to the origin, where FreeType's bitmap begins. With top
    // 10 and height 5, row 10 goes from y -10 to 5 and row 15 to 0. The outline itself moves, so
    // its bounds must be read before.
    FT_Outline_Translate(&m_outline, -plane.left * kUnits, (plane.top + plane.height) * kUnits);
    std::vector<uint8_t> pixels(plane.values.size());
    FT_Bitmap bitmap{};
    bitmap.rows = static_cast<unsigned>(plane.height);
    bitmap.width = static_cast<unsigned>(plane.width);
    // A positive pitch puts the top row first, as in the plane.
    bitmap.pitch = plane.width;
    bitmap.buffer = pixels.data();
    bitmap.num_grays = 256;
    bitmap.pixel_mode = FT_PIXEL_MODE_GRAY;
    FT_Outline_Get_Bitmap(FreeTypeLibrary(), &m_outline, &bitmap);
    for (size_t i = 0; i < pixels.size(); ++i) plane.values[i] = pixels[i] / 255.0f;
  }

 private:
  // Their signedness differs between versions of FreeType.
  using Tag = std::remove_pointer_t<decltype(FT_Outline::tags)>;
  using ContourEnd = std::remove_pointer_t<decltype(FT_Outline::contours)>;

  static Tag TagOf(Contour::PointKind kind) {
    if (kind == Contour::PointKind::OnCurve) return FT_CURVE_TAG_ON;
    return kind == Contour::PointKind::QuadraticControl ? FT_CURVE_TAG_CONIC : FT_CURVE_TAG_CUBIC;
  }

  // Has to follow whatever resizes the vectors, since they may move their storage and FreeType
  // keeps bare pointers into it.
  void PointAtStorage() {
    m_outline.n_contours = static_cast<ContourEnd>(m_contourEnds.size());
    m_outline.n_points = static_cast<ContourEnd>(m_points.size());
    m_outline.points = m_points.data();
    m_outline.tags = m_tags.data();
    m_outline.contours = m_contourEnds.data();
  }

  std::vector<FT_Vector> m_points;
  std::vector<Tag> m_tags;
  std::vector<ContourEnd> m_contourEnds;
  FT_Outline m_outline{};
};

Plane PlaneAround(Vector2 upperLeft, Vector2 lowerRight, float margin, const Board& board) {
  const auto pixel = [](float position, int limit) {
    return static_cast<int>(std::clamp(position, 0.0f, static_cast<float>(limit)));
  };
  const int left = pixel(upperLeft.x - margin, board.width);
  const int top = pixel(upperLeft.y - margin, board.height);
  // The 2 makes up for rounding down and for the exclusive end: from 10.6 to 20.3 with margin 1
  // the plane covers pixels 9 to 22. A shape wholly outside the picture gets no width or no
  // height.
  return {left, top, pixel(lowerRight.x + margin + 2, board.width) - left,
          pixel(lowerRight.y + margin + 2, board.height) - top};
}

Coverage CoverGlow(const SpriteLayer& layer, const Board& board, float margin) {
  const Vector2 centre = board.ToPixels(layer.oval.centre);
  const Vector2 radii{layer.oval.radii.x * board.scale.x, layer.oval.radii.y * board.scale.y};
  // The fade is a fraction of the smaller radius. Cover sends only positive radii and softness
  // here, so with a positive scale no division is by zero.
  const float fade = layer.softness * board.scale.x / std::min(radii.x, radii.y);
  const Vector2 reach = radii * (1 + fade);
  Coverage coverage{PlaneAround(centre - reach, centre + reach, margin, board), centre.y - radii.y, 2 * radii.y};
  Plane& plane = coverage.plane;
  for (int y = 0; y < plane.height; ++y) {
    const float down = (static_cast<float>(y + plane.top) + 0.5f - centre.y) / radii.y;
    for (int x = 0; x < plane.width; ++x) {
      const float across = (static_cast<float>(x + plane.left) + 0.5f - centre.x) / radii.x;
      const float distance = std::sqrt(across * across + down * down);
      // Distances count in radii, measured from pixel centres. With a fade of 0.25 the value is 1
      // up to 0.75, one half at the oval's edge and 0 from 1.25 on; the next line smooths both
      // ends.
      const float inside = std::clamp((1 + fade - distance) / (2 * fade), 0.0f, 1.0f);
      plane.At(x, y) = inside * inside * (3 - 2 * inside);
    }
  }
  return coverage;
}

void AddMirrorImage(Plane& plane, int pictureWidth) {
  for (int x = 0; x < plane.width; ++x) {
    // Columns count from the plane's left edge: in a picture 100 wide with left 10, column 5 is
    // the picture's 15, its mirror 84, and that is column 74 here.
    const int opposite = pictureWidth - 1 - x - 2 * plane.left;
    // A pair is handled once, from its left column, and a column whose mirror lies outside the
    // plane stays as it is.
    if (opposite < x || opposite >= plane.width) continue;
    for (int y = 0; y < plane.height; ++y) {
      plane.At(x, y) = plane.At(opposite, y) = std::max(plane.At(x, y), plane.At(opposite, y));
    }
  }
}

}  // namespace

Coverage Cover(const SpriteLayer& layer, const Board& board, float marginPixels) {
  if (layer.softness > 0 && layer.oval.radii.x > 0 && layer.oval.radii.y > 0) {
    return CoverGlow(layer, board, marginPixels);
  }
  Outline outline(layer.contours, board);
  if (layer.lineWidth > 0) outline.Stroke(layer.lineWidth * board.scale.x, layer.closed);
  Vector2 upperLeft;
  Vector2 lowerRight;
  outline.GetBounds(upperLeft, lowerRight);
  if (layer.mirrored) {
    const auto width = static_cast<float>(board.width);
    // Widens the bounds until they are symmetrical about the picture's middle: at a width of 100,
    // both 10 to 40 and 60 to 90 become 10 to 90.
    upperLeft.x = std::min(upperLeft.x, width - lowerRight.x);
    lowerRight.x = width - upperLeft.x;
  }
  Coverage coverage{PlaneAround(upperLeft, lowerRight, marginPixels, board), upperLeft.y,
                    std::max(1.0f, lowerRight.y - upperLeft.y)};
  if (coverage.plane.values.empty()) return coverage;
  outline.Fill(coverage.plane);
  // Before the blur, so that it runs across the seam where the halves meet.
  if (layer.mirrored) AddMirrorImage(coverage.plane, board.width);
  if (layer.softness > 0) {
    coverage.plane.Blur(layer.softness * board.scale.x);
    // The blurred shape reaches further, so the shade grows by half the softness at each end.
    coverage.shadeTop -= layer.softness * board.scale.y / 2;
    coverage.shadeHeight += layer.softness * board.scale.y;
  }
  return coverage;
}

}  // namespace Engine
