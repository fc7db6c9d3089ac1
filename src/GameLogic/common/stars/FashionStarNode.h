// A row of lit stars over a row of empty ones. UICommonCfg::SetEquipStar and SetFashionStar fill it.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/common/Stars.ui.h"

namespace TzGame {

class StarItem : public StarItem_tpl {
 public:
  void SetSprite(const std::string& spriteName, NativeSize nativeSize);
  // Plays it anew. An id without a row leaves the effect that is there.
  void CreateCurStarEffect(CommonEffectID effectId);
  void HideCurStarEffect() { m_effect.Clear(); }

 private:
  void OnHidden() override { m_effect.Clear(); }

  EffectSlot m_effect;
};

class FashionStarNode : public FashionStarNode_tpl {
 public:
  void SetStar(int lit, int slots);
  // Scales the stars from the next SetStar on.
  void SetScale(float scale) { m_starScale = scale; }
  void SetCurImage(const std::string& litSprite, NativeSize nativeSize = NativeSize::No);
  void SetDefaultImage(const std::string& emptySprite, NativeSize nativeSize = NativeSize::No);
  void SetSpacing(float spacing);
  // On the last lit star, if there is one.
  void CreateCurStarEffect(CommonEffectID effectId);
  void HideCurStarEffect();

 private:
  Cells<StarItem> m_defaultItems;
  Cells<StarItem> m_curItems;
  float m_starScale = 1;
};

}  // namespace TzGame
