// Lays its active children one after another, in the order of their names.
#pragma once

#include <vector>

#include "Engine/Ui/UiRect.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UISimpleSorting : public Component {
 public:
  static constexpr std::string_view kTypeName = "UISimpleSorting";

  // It takes the length of all children together.
  void ForceSorting();
  // For the owner to call each frame: sorts again when a child has gone or changed its length.
  void UpdateSorting();

  void ListFields(Fields& fields) override;

  bool m_Horizontal = false;

 private:
  struct Placed {
    Ref<UiRect> rect;
    float length = 0;
  };

  Axis Direction() const { return m_Horizontal ? Axis::Horizontal : Axis::Vertical; }

  std::vector<Placed> m_placed;
};

}  // namespace TzGame
