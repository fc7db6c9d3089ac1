/*
 * Reads path text into contours of on-curve and control points, and builds the same kind of
 * contour for an oval. PathReader eats m_rest from the front: Read picks the command, Run takes
 * the numbers for one segment of it, and Add appends each point and moves m_pen there. Empty text
 * gives no contours.
 */
#include "Engine/Render/PathSyntax.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <string>

#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

using PointKind = Contour::PointKind;

class PathReader {
 public:
  explicit PathReader(std::string_view text) : m_whole(text), m_rest(text) {}

  std::vector<Contour> Read() {
    // Text that begins with numbers counts as a move: "1 2 3 4" moves to (1, 2) and draws a line
    // to (3, 4).
    char command = 'M';
    while (SkipSeparators()) {
      if (std::isalpha(static_cast<unsigned char>(m_rest.front()))) {
        command = m_rest.front();
        m_rest.remove_prefix(1);
      } else if (std::toupper(command) == 'Z') {
        Fail();
      }
      Run(command);
      // Further points after a move draw lines.
      if (command == 'M') command = 'L';
      if (command == 'm') command = 'l';
    }
    return std::move(m_contours);
  }

 private:
  void Run(char command) {
    // Fixed before any point of the segment is read. Add moves m_pen at each control point, yet in
    // a "c" all three points must count from the segment's start.
    const Vector2 origin = std::islower(static_cast<unsigned char>(command)) ? m_pen : Vector2{};
    switch (std::toupper(static_cast<unsigned char>(command))) {
      // Opens a contour and goes on to the end of the method, where its first point is added.
      case 'M': m_contours.emplace_back(); [[fallthrough]];
      case 'L': break;
      // With the pen at (10, 20), "h5" gives (15, 20) and "H5" gives (5, 20).
      case 'H': return Add({origin.x + Number(), m_pen.y}, PointKind::OnCurve);
      case 'V': return Add({m_pen.x, origin.y + Number()}, PointKind::OnCurve);
      case 'Q': Add(origin + Point(), PointKind::QuadraticControl); break;
      case 'C':
        Add(origin + Point(), PointKind::CubicControl);
        Add(origin + Point(), PointKind::CubicControl);
        break;
      case 'Z': return;
      default: Fail();
    }
    Add(origin + Point(), PointKind::OnCurve);
  }

  void Add(Vector2 position, PointKind kind) {
    // A contour exists only after a move, so text that begins with L fails here.
    if (m_contours.empty()) Fail();
    m_pen = position;
    m_contours.back().points.push_back({position, kind});
  }

  bool SkipSeparators() {
    // When only separators are left the search gives npos, and min turns that into the whole
    // length.
    m_rest.remove_prefix(std::min(m_rest.find_first_not_of(" ,"), m_rest.size()));
    return !m_rest.empty();
  }

  float Number() {
    // from_chars doesn't skip blanks itself. It stops at the first character that can't belong to
    // the number, so "10-5" reads as 10 and then -5.
    SkipSeparators();
    float value = 0;
    const auto result = std::from_chars(m_rest.data(), m_rest.data() + m_rest.size(), value);
    if (result.ec != std::errc()) Fail();
    m_rest.remove_prefix(static_cast<size_t>(result.ptr - m_rest.data()));
    return value;
  }

  Vector2 Point() {
    const float x = Number();
    return {x, Number()};
  }

  [[noreturn]] void Fail() const { throw GameError("not a path: " + std::string(m_whole)); }

  std::string_view m_whole;
  std::string_view m_rest;
  Vector2 m_pen;
  std::vector<Contour> m_contours;
};

}  // namespace

std::vector<Contour> ReadPath(std::string_view text) { return PathReader(text).Read(); }

// Starts at the right end, (1, 0) on the unit circle, and adds three points for each quarter, 13
// in all; the last falls on the first again. The radii stretch each direction only in add.
Contour OvalContour(const SpriteLayer::Oval& oval) {
  // How far the control points of a cubic curve reach when it follows a quarter of a circle.
  constexpr float kReach = 0.5523f;
  Contour contour;
  const auto add = [&](Vector2 direction, PointKind kind) {
    contour.points.push_back({oval.centre + Vector2{direction.x * oval.radii.x, direction.y * oval.radii.y}, kind});
  };
  Vector2 from{1, 0};
  add(from, PointKind::OnCurve);
  for (int quarter = 0; quarter < 4; ++quarter) {
    // A quarter turn: (1, 0) becomes (0, 1). The controls between them are then (1, .5523) and
    // (.5523, 1).
    const Vector2 to{-from.y, from.x};
    add(from + to * kReach, PointKind::CubicControl);
    add(to + from * kReach, PointKind::CubicControl);
    add(to, PointKind::OnCurve);
    from = to;
  }
  return contour;
}

}  // namespace Engine
