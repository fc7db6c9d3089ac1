#include "GameBase/ui/UIImageEffect.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"

namespace TzGame {
namespace {

// Clears the flag. The look is the image's own setting, so it holds for a sprite that comes later too.
Image* ImageToRefresh(const Component& effect, bool& dirty) {
  return std::exchange(dirty, false) ? effect.Object().Get<Image>() : nullptr;
}

}  // namespace

void UIImageEffect::ListFields(Fields& fields) {
  fields("m_gray", m_gray);
  fields("m_circle", m_circle);
}

void UIImageEffect::OnLateUpdate() {
  if (Image* image = ImageToRefresh(*this, m_dirty)) {
    image->SetGrey(m_gray);
    image->SetCircle(m_circle);
  }
}

void UIImageGray::ListFields(Fields& fields) { fields("m_gray", m_gray); }

void UIImageGray::OnLateUpdate() {
  if (Image* image = ImageToRefresh(*this, m_dirty)) image->SetGrey(m_gray);
}

}  // namespace TzGame
