/*
 * Scales the rectangle by the height that the screen, less its notch, gains over the design: 200
 * units on a height of 1000 give 1.2.
 */
#include "Engine/Ui/TallScale.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Screen.h"

namespace Engine {

void TallScale::Apply() {
  const float gained = (Screen::Size().y - Screen::NotchHeight()) / Screen::PixelsPerUnit() - Screen::kDesignSize.y;
  const float scale = std::clamp(1 + gained / GetRect().Height(), 1.0f, m_most);
  GetRect().SetLocalScale({scale, scale, scale});
}

void TallScale::ListFields(Fields& fields) { fields("most", m_most); }

}  // namespace Engine
