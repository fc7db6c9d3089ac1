// Keeps an animation curve on an object of a template, which writes it as m_animCurve="0 1; 2.5 4".
#pragma once

#include "Engine/Math/AnimationCurve.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Fields.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

struct AnimCurveObject : Component {
  static constexpr std::string_view kTypeName = "AnimCurveObject";

  void ListFields(Fields& fields) override { fields("m_animCurve", m_animCurve); }

  AnimationCurve m_animCurve;
};

}  // namespace TzGame
