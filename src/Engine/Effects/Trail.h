// The way that its object has come in the last moments; the sprite's top is the head.
#pragma once

#include "Engine/Effects/EffectRenderer.h"

namespace Engine {

// It is empty whenever it is switched on.
class Trail : public EffectRenderer {
 public:
  static constexpr std::string_view kTypeName = "Trail";

  // Due after a jump that is not to be seen.
  void Clear();
  // The newest first.
  std::span<const Vector3> Points() const { return m_points; }

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;
  void OnEnabled() override { Clear(); }
  void OnEndOfFrame() override;

  float width = .3f, seconds = .25f;
  float widthFactor = 1;

 private:
  std::vector<Vector3> m_points;
  std::vector<double> m_times;
};

}  // namespace Engine
