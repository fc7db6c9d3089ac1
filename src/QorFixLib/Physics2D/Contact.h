// Where a circle touches a shape.
#pragma once

#include <optional>

#include "QorFixLib/Physics2D/Shape.h"

namespace BattleCore::Physics2D {

struct Contact {
  // Half-way between the two surfaces.
  TSVector2 point;
  // From the shape towards the circle.
  TSVector2 normal;
  // The circle touches a round shape or the end of an edge, not a face. Such a contact yields to an equally early one.
  bool hasNoFace = false;
};

std::optional<Contact> FindContact(TSVector2 center, FP radius, const Shape& shape, const Transform& xf, int child);

}  // namespace BattleCore::Physics2D
