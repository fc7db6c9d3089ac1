/*
 * Puts the red point effect below a holder at most once. The name given to the new child is what a
 * later call finds.
 */
#include "GameLogic/ui/RedPoint.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Image.h"
#include "GameLogic/ui/effects/UIEffectHelper.h"

namespace TzGame {

void EnsureRedPoint(SceneObject& holder) {
  constexpr std::string_view kPointName = "eff_RedPoint";
  if (holder.Get<Image>() != nullptr || holder.Find(kPointName) != nullptr) return;
  SceneObject* point = UIEffectHelper::Instance().CreateUIEffectGoById(CommonEffectID::EffectRedPoint, &holder);
  if (point != nullptr) point->SetName(kPointName);
}

}  // namespace TzGame
