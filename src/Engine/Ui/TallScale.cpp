#include "Engine/Ui/TallScale.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Screen.h"

namespace Engine {

void TallScale::Apply() {
  // Canvases are as wide as the design.
  const float pixelsPerUnit = Screen::Size().x / Screen::kDesignSize.x;
  const float gained = (Screen::Size().y - Screen::NotchHeight()) / pixelsPerUnit - Screen::kDesignSize.y;
  const float scale = std::clamp(1 + gained / GetRect().Height(), 1.0f, m_most);
  GetRect().SetLocalScale({scale, scale, scale});
}

void TallScale::ListFields(Fields& fields) { fields("most", m_most); }

}  // namespace Engine
