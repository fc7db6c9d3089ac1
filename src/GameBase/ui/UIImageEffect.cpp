/*
 * Applies the settings in OnLateUpdate, and only if marked dirty, so several changes in one frame
 * cost one Refresh.
 */
#include "GameBase/ui/UIImageEffect.h"

#include "Engine/Scene/Fields.h"

namespace TzGame {

void UIImageGray::ListFields(Fields& fields) { fields("m_gray", m_gray); }

void UIImageGray::OnLateUpdate() {
  // Cleared before the image is sought: without an image the mark is gone too.
  if (!std::exchange(m_dirty, false)) return;
  if (Image* image = Object().Get<Image>()) Refresh(*image);
}

void UIImageGray::Refresh(Image& image) const { image.SetGrey(m_gray); }

void UIImageEffect::ListFields(Fields& fields) {
  UIImageGray::ListFields(fields);
  fields("m_circle", m_circle);
}

void UIImageEffect::Refresh(Image& image) const {
  UIImageGray::Refresh(image);
  image.SetCircle(m_circle);
}

}  // namespace TzGame
