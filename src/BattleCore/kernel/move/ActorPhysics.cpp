/*
 * Answers area queries by testing actors one by one against a shape laid flat on the ground, with
 * the height checked apart. Each query gives Collect a Vicinity and a function that makes its
 * shape. Collect walks the actors of the wanted sides, drops the far, the dead and those without a
 * collider, and asks the shape's Touches about a Cylinder made from each of the rest. The shape is
 * built at most once, when the first candidate gets that far. Queries share m_candidates, so one
 * must end before another starts on the same object.
 */
#include "BattleCore/kernel/move/ActorPhysics.h"

#include <array>
#include <optional>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorFixLib/Physics2D/Shape.h"

namespace BattleCore {
namespace {

struct Cylinder {
  explicit Cylinder(const ActorEntity& actor)
      : center(ToGround(actor.Position())),
        radius(actor.ConfigData.RuntimeCapusRadius),
        foot(actor.Position().y),
        head(actor.ConfigData.m_capusHeight) {}

  bool Spans(FP height) const { return height >= foot && height <= head; }
  bool IsWithin(FP reach, TSVector2 point) const { return TSVector2::DistanceSquared(center, point) <= reach * reach; }

  bool Crosses(TSVector2 from, TSVector2 to) const {
    if (IsWithin(radius, from) || IsWithin(radius, to)) return true;
    // The entry is held against the squared length, so it grows from 0 at `from` to that square at
    // `to`. A segment from (-3, 0) to (3, 0) has both ends outside a radius of 1 at the origin; it
    // enters after a third of the way, at 12 of 36.
    const std::optional<FP> entry = Physics2D::CircleEntry(from - center, to - from, radius);
    return entry && *entry >= 0 && *entry <= (to - from).LengthSquared();
  }

  TSVector2 center;
  FP radius;
  FP foot;
  FP head;  // above the ground, not above the foot
};

struct Ray {
  bool Touches(const Cylinder& actor) const { return actor.Spans(start.y) && actor.Crosses(ToGround(start), end); }

  TSVector start;
  TSVector2 end;
};

struct Circle {
  bool Touches(const Cylinder& actor) const {
    return center.y >= actor.foot && actor.IsWithin(actor.radius + radius, ToGround(center));
  }

  TSVector center;
  FP radius;
};

struct Sector {
  bool Touches(const Cylinder& actor) const {
    if (!circle.Touches(actor)) return false;
    const TSVector2 offset = actor.center - ToGround(circle.center);
    // Only the actor's centre is held against the angle, so a body that merely reaches over the
    // side doesn't count. Within 0.01 of the sector's centre the offset gives no usable direction,
    // and the actor counts at any angle.
    return offset.LengthSquared() <= FP::EN4 || TSVector2::Dot(offset.normalized(), axis) >= cosHalfAngle;
  }

  Circle circle;
  TSVector2 axis;
  FP cosHalfAngle;
};

class Rectangle {
 public:
  Rectangle(const TSVector& center, FP width, FP length, const TSVector& forward) : m_height(center.y) {
    const TSQuaternion rotation = TSQuaternion::LookRotation(MoveUtil::AtHeight(forward, 0));
    const auto corner = [&](FP x, FP z) { return ToGround(center + rotation * TSVector(x, 0, z)); };
    const FP x = width / 2;
    const FP z = length / 2;
    // The corners run around the rectangle, so edges 0 and 2, and edges 1 and 3, lie opposite each
    // other; Touches relies on this order.
    m_corners = {corner(-x, -z), corner(x, -z), corner(x, z), corner(-x, z)};
  }

  bool Touches(const Cylinder& actor) const {
    if (!actor.Spans(m_height)) return false;
    for (size_t edge = 0; edge < m_corners.size(); ++edge) {
      if (actor.Crosses(m_corners[edge], EndOf(edge))) return true;
    }
    const auto sideOf = [&](size_t edge) {
      return Physics2D::MathUtils::Cross(EndOf(edge) - m_corners[edge], actor.center - m_corners[edge]);
    };
    // Finds a small actor wholly inside, which no edge crosses. Opposite edges run in opposite
    // directions, so a centre between them has the same sign for both. With corners (-1, -2), (1,
    // -2), (1, 2), (-1, 2), the origin gives 4 and 4 for edges 0 and 2, but (0, 5) gives 14 and
    // -6.
    return sideOf(0) * sideOf(2) > 0 && sideOf(1) * sideOf(3) > 0;
  }

 private:
  TSVector2 EndOf(size_t edge) const { return m_corners[(edge + 1) % m_corners.size()]; }

  std::array<TSVector2, 4> m_corners;
  FP m_height;
};

struct SweptCircle {
  bool Touches(const Cylinder& actor) const { return box.Touches(actor) || start.Touches(actor) || end.Touches(actor); }

  Rectangle box;
  Circle start;
  Circle end;
};

}  // namespace

// A square around a query, which rules far actors out before the query's shape is even built. It never changes a
// result: where an edge or the direction is so short that rounding reports far actors, it rules nobody out.
class ActorPhysics::Vicinity {
 public:
  Vicinity() = default;
  Vicinity(const TSVector& center, FP reach, FP shortestEdge, const TSVector& dir)
      : m_center(ToGround(center)),
        m_reach(reach + FP::EN1),
        m_isBounded(shortestEdge >= FP::EN2 && ToGround(dir).LengthSquared() >= FP::EN4) {}

  bool RulesOut(const ActorEntity& actor) const {
    constexpr FP kMargin = FP::One * 17 / 16;
    const TSVector2 offset = Physics2D::MathUtils::Abs(ToGround(actor.Position()) - m_center);
    // With a reach of 5 and an actor's radius of 0.5 the limit is (5 + 0.1 + 0.5) * 17 / 16 = 5.95
    // on either axis. The slack may err only towards keeping an actor, since the shape still
    // decides on those kept.
    const FP reach = (m_reach + FP::Abs(actor.ConfigData.RuntimeCapusRadius)) * kMargin;
    return m_isBounded && TSMath::Max(offset.x, offset.y) > reach;
  }

 private:
  TSVector2 m_center;
  FP m_reach;
  bool m_isBounded = false;
};

template <class MakeShape>
void ActorPhysics::Collect(const Vicinity& vicinity, MakeShape makeShape, Actors& listResult,
                           ActorEntitySideFilter side) {
  listResult.clear();
  m_ownMgr.GetAllActorsBySide(side, m_candidates);
  std::optional<decltype(makeShape())> shape;
  while (m_candidates.MoveNext()) {
    ActorEntity* actor = m_candidates.Current();
    if (vicinity.RulesOut(*actor) || actor->IsDied() || !actor->ColliderEnable) continue;
    if (!shape) shape = makeShape();
    if (shape->Touches(Cylinder(*actor))) listResult.push_back(actor);
  }
}

void ActorPhysics::RaycastActor(const TSVector& startPos, const TSVector& dir, FP dist, Actors& listResult,
                                ActorEntitySideFilter side) {
  const auto makeRay = [&] { return Ray{startPos, ToGround(startPos) + ToGround(dir).normalized() * dist}; };
  Collect({startPos, dist, dist, dir}, makeRay, listResult, side);
}

void ActorPhysics::SphereCastActor(const TSVector& startPos, FP radius, const TSVector& dir, FP dist,
                                   Actors& listResult, ActorEntitySideFilter side) {
  const auto makeSweep = [&] {
    // The end point keeps the slope of `dir`, so a sloping cast has its last circle at another
    // height, and nearer on the ground.
    return SweptCircle{
        {startPos, radius * 2, dist, dir}, {startPos, radius}, {startPos + dir.normalized() * dist, radius}};
  };
  Collect({startPos, radius + dist, TSMath::Min(radius * 2, dist), dir}, makeSweep, listResult, side);
}

void ActorPhysics::SphereOverlapActor(const TSVector& centerPos, FP radius, Actors& listResult,
                                      ActorEntitySideFilter side) {
  const auto makeCircle = [&] { return Circle{centerPos, radius}; };
  Collect({}, makeCircle, listResult, side);
}

void ActorPhysics::RangeOverlapActor(const TSVector& centerPos, FP radius, const TSVector& forward, FP degree,
                                     Actors& listResult, ActorEntitySideFilter side) {
  const auto makeSector = [&] {
    return Sector{{centerPos, radius}, ToGround(forward).normalized(), FP::Cos(degree * FP::Half * FP::Deg2Rad)};
  };
  Collect({}, makeSector, listResult, side);
}

void ActorPhysics::BoxOverlapActor(const TSVector& center, FP width, FP length, const TSVector& forward,
                                   Actors& listResult, ActorEntitySideFilter side) {
  const auto makeBox = [&] { return Rectangle(center, width, length, forward); };
  // Half of width plus length is never less than half the diagonal, so it covers the corners at
  // any rotation: for 2 by 4 it is 3, against 2.24.
  Collect({center, (width + length) * FP::Half, TSMath::Min(width, length), forward}, makeBox, listResult, side);
}

}  // namespace BattleCore
