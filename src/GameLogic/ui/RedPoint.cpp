#include "GameLogic/ui/RedPoint.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"

namespace TzGame {

void EnsureRedPoint(SceneObject& holder) {
  if (holder.Find("eff_RedPoint") == nullptr) DResources::AllocObject("UI/eff_RedPoint", &holder);
}

}  // namespace TzGame
