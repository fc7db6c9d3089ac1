/*
 * Builds a physics world closed in by four walls and strews it with obstacles of four shapes in
 * turn. The obstacles and the starts handed out later draw from one random sequence, so a start
 * depends on the seed, the obstacle count and how often NextStart was called before.
 */
#include "Support/QorFixLib/ObstacleField.h"

#include "QorFixLib/Physics2D/Shape.h"

namespace BattleCore {
namespace {

constexpr FP kHalfWidth = 30;

}  // namespace

ObstacleField::ObstacleField(int32_t seed, int obstacleCount) : m_random(seed) {
  for (const TSVector2 side : {TSVector2::left, TSVector2::right, TSVector2::up, TSVector2::down}) {
    world.AddBoxCollider("wall", side * kHalfWidth, side, {1, 2 * kHalfWidth}, 0);
  }
  for (int number = 0; number < obstacleCount; ++number) AddObstacle(number);
}

ObstacleField::Start ObstacleField::NextStart() {
  const TSVector2 position = m_random.RandomInsideCircle(kHalfWidth);
  return {position, m_random.RandomInsideCircle(1).normalized()};
}

void ObstacleField::AddObstacle(int number) {
  using Physics2D::Shape;
  const Shape kinds[] = {Shape::Polygon(Physics2D::CreateRectangle({1, 2})), Shape::Circle(FP::Half),
                         Shape::Edge({-1, 0}, {1, 0}), Shape::Chain({{-1, 0}, {0, 0}, {0, 1}, {1, 1}})};
  const Start place = NextStart();
  // The kinds repeat every four numbers: obstacle 5 gives 5 % 4 = 1, a circle. Only chains go on a
  // layer of their own.
  const Shape& shape = kinds[number % std::size(kinds)];
  const int32_t layer = shape.Type() == Physics2D::ShapeType::Chain ? kChainLayer : 0;
  world.AddShape("obstacle", place.position, place.direction, shape, layer);
}

}  // namespace BattleCore
