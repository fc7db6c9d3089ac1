// Beside a rectangle whose size follows its content: how small and how large that may make it.
#pragma once

#include "Engine/Ui/UiRect.h"

namespace Engine {

class ContentLimits : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "ContentLimits";
  static constexpr float kNone = 1e6f;

  // Sets those of a rectangle, which gets the component if it has none.
  static void Set(UiRect& rect, Axis axis, float least, float most);

  float Limit(Axis axis, float extent) const;
  void ListFields(Fields& fields) override;

 private:
  Vector2 m_least;
  Vector2 m_most{kNone, kNone};
};

}  // namespace Engine
