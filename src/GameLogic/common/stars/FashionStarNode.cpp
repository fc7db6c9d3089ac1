/*
 * Keeps two rows of star cells, one for the slots and one for the lit stars, and resizes both to
 * the counts it is given. SetStar has to come first: sprites and the effect go to the stars that
 * exist at the time of the call. The scale is only stored and takes hold in SetStar, while the
 * spacing belongs to the rows themselves.
 */
#include "GameLogic/common/stars/FashionStarNode.h"

#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"

namespace TzGame {

void StarItem::SetSprite(const std::string& spriteName, NativeSize nativeSize) {
  UISpriteHelper::SetSprite(m_root->Get<Image>(), spriteName, nativeSize);
}

void StarItem::CreateCurStarEffect(CommonEffectID effectId) {
  if (CommonEffectConfigMgr::Instance().GetCommonEffectConfig(effectId) == nullptr) return;
  m_effect.Clear();
  m_effect.Show(*this, m_tfEffect, effectId);
}

void FashionStarNode::SetStar(int lit, int slots) {
  // A negative count would wrap to a huge size in the cast, so -1 becomes 0 here.
  m_defaultItems.resize(*this, m_rectHlayDefaultStar, static_cast<size_t>(std::max(slots, 0)));
  m_curItems.resize(*this, m_rectHlayCurStar, static_cast<size_t>(std::max(lit, 0)));
  for (const Cells<StarItem>* row : {&m_defaultItems, &m_curItems}) {
    for (StarItem* star : row->all()) star->transform()->SetLocalScale(Vector3::One() * m_starScale);
  }
}

void FashionStarNode::SetCurImage(const std::string& litSprite, NativeSize nativeSize) {
  for (StarItem* star : m_curItems.all()) star->SetSprite(litSprite, nativeSize);
}

void FashionStarNode::SetDefaultImage(const std::string& emptySprite, NativeSize nativeSize) {
  for (StarItem* star : m_defaultItems.all()) star->SetSprite(emptySprite, nativeSize);
}

void FashionStarNode::SetSpacing(float spacing) {
  for (const LayoutHandle& row : {m_rectHlayDefaultStar, m_rectHlayCurStar}) {
    if (row) row->SetGap({spacing, 0});
  }
}

void FashionStarNode::CreateCurStarEffect(CommonEffectID effectId) {
  // With three lit stars this is index 2. The check keeps 0 - 1 from wrapping when none is lit.
  if (!m_curItems.empty()) m_curItems[m_curItems.size() - 1].CreateCurStarEffect(effectId);
}

void FashionStarNode::HideCurStarEffect() {
  if (!m_curItems.empty()) m_curItems[m_curItems.size() - 1].HideCurStarEffect();
}

}  // namespace TzGame
