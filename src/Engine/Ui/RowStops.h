// Beside a scroll view whose rows are equally high: it comes to rest at whole rows.
#pragma once

#include "Engine/Ui/UiRect.h"

namespace Engine {

class RowStops : public UiComponent {
 public:
  static constexpr std::string_view kTypeName = "RowStops";

  void ListFields(Fields& fields) override;
  void OnLateUpdate() override;

 private:
  float m_rowHeight = 100;
  float m_scrolledBefore = 0;
};

}  // namespace Engine
