/*
 * Keeps a shape's leaves in the tree in step with its pose, and answers when and where a moving
 * circle first touches it. Enabling adds one proxy per child, disabling takes them out, and a move
 * updates those that stand there. A circle cast first rules out a shape beyond reach, then looks
 * for the earliest touch over the children, and last works out the contact at that moment.
 */
#include "QorFixLib/Physics2D/Body.h"

#include <utility>

namespace BattleCore::Physics2D {

using namespace MathUtils;

namespace {

// Within one turn; an angle that a division rounds to a full turn becomes a tiny negative one.
FP GetAngle(const Rot& rotation) {
  constexpr FP kTurn = 2 * FP::Pi;
  FP angle = FP::Atan2(rotation.s, rotation.c);
  if (angle > kTurn) angle -= kTurn;
  if (angle < 0) angle += kTurn;
  return angle - FP::PiTimes2 * FP::Floor(angle / FP::PiTimes2);
}

// The way of a circle as a shape sees it. It rules out what the circle cannot touch for a fraction of the cost of a
// time of impact, and its margin is far above any rounding, so it never changes a result.
class LocalWay {
 public:
  LocalWay(const CircleSweep& circle, const Transform& xf, FP shapeRadius)
      : m_from(MulT(xf, circle.from)),
        m_to(MulT(xf, circle.to)),
        m_reach(FP::Abs(circle.radius + shapeRadius) + 2 * Settings::LinearSlop) {}

  bool MayTouch(const AABB& bounds) const {
    // A way of zero length has a zero normal, so the line test gives 0 and passes, and the box
    // test alone decides.
    const AABB reached = bounds.Widened(m_reach);
    return AABB::TestOverlap(reached, AABB::Around(m_from, m_to)) &&
           reached.SeparationFromLine(m_from, TurnLeft(m_to - m_from)) <= FP::EN6;
  }

 private:
  TSVector2 m_from;
  TSVector2 m_to;
  FP m_reach;
};

}  // namespace

Body::Body(DynamicTree& tree, PhyObject& owner, Shape shape, const Transform& xf, int32_t layer)
    : m_tree(tree),
      m_owner(owner),
      m_shape(std::move(shape)),
      m_xf(xf),
      m_firstAngle(GetAngle(xf.q)),
      m_category(1 << (layer & 31)) {
  SetEnabled(true);
}

Body::~Body() { SetEnabled(false); }

void Body::SetEnabled(bool isEnabled) {
  if (std::exchange(m_enabled, isEnabled) == isEnabled) return;
  for (const int proxyId : m_proxyIds) m_tree.RemoveProxy(proxyId);
  m_proxyIds.clear();
  // Each id lands at its child's index, which SynchronizeProxies counts on.
  for (int child = 0; isEnabled && child < m_shape.ChildCount(); ++child) {
    m_proxyIds.push_back(m_tree.AddProxy(m_shape.ComputeAABB(m_xf, child), {this, child}));
  }
}

void Body::SetPosition(TSVector2 position) {
  m_xf.p = position;
  SynchronizeProxies();
}

void Body::SetForward(TSVector2 forward) {
  m_xf.q = Rot::FromForward(forward);
  SynchronizeProxies();
}

void Body::SynchronizeProxies() {
  // A disabled body has no ids, so only m_xf changes; enabling it later computes the boxes from
  // that pose.
  for (int child = 0; child < std::ssize(m_proxyIds); ++child) {
    m_tree.MoveProxy(m_proxyIds[child], m_shape.ComputeAABB(m_xf, child));
  }
}

const std::optional<Impact>& Body::CircleCast(const CircleSweep& circle, uint64_t castNumber) {
  // Numbers must differ from cast to cast and start above 0, the value a new body holds. A move
  // does not clear the remembered answer.
  if (castNumber != m_lastCastNumber) {
    m_lastCastNumber = castNumber;
    m_lastImpact = FindImpact(circle);
  }
  return m_lastImpact;
}

std::optional<Impact> Body::FindImpact(const CircleSweep& circle) const {
  // FindContact ignores the rotation of a circle, so this test does too.
  const Transform contactFrame = m_shape.Type() == ShapeType::Circle ? Transform{m_xf.p, {}} : m_xf;
  if (!LocalWay(circle, contactFrame, m_shape.Radius()).MayTouch(m_shape.LocalBounds())) return std::nullopt;

  const RestingPose pose{m_xf.p, m_firstAngle};
  // The touch is sought at the first angle, so a chain's edges are ruled out in that frame and not
  // in m_xf.
  const LocalWay way(circle, pose.TransformAt(0), m_shape.Radius());
  FP time = 1;
  std::optional<int> touchedChild;
  for (int child = 0; child < m_shape.ChildCount(); ++child) {
    const std::span<const TSVector2> vertices = m_shape.ChildVertices(child);
    if (m_shape.Type() == ShapeType::Chain && !way.MayTouch(AABB::Around(vertices[0], vertices[1]))) continue;
    if (const std::optional<FP> touch = CalculateTimeOfImpact(circle, {vertices, m_shape.Radius(), pose}, time)) {
      time = *touch;
      touchedChild = child;
    }
  }
  if (!touchedChild) return std::nullopt;

  // The contact uses the present rotation. After SetForward it can differ from the pose that gave
  // the time, and then there may be no contact at all.
  const std::optional<Contact> contact =
      FindContact(circle.CenterAt(time), circle.radius, m_shape, m_xf, *touchedChild);
  if (!contact) return std::nullopt;
  return Impact{time, *contact};
}

}  // namespace BattleCore::Physics2D
