// Places its children on a circle, the first at the top.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

// Right is clockwise.
NAMED_ENUM(CircleDirection, int, Right, Left);

class CircleLayoutGroup : public Component {
 public:
  static constexpr std::string_view kTypeName = "CircleLayoutGroup";
  using Direction = CircleDirection;

  void Reposition();
  void ListFields(Fields& fields) override;

  int m_radius = 0;
  // Degrees.
  float m_rotate = 0;
  Direction m_direction = Direction::Right;
};

}  // namespace TzGame
