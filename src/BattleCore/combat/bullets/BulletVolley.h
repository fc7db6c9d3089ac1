// Spreads one shot of a bullet element into its directions and parallel rows.
#pragma once

#include <vector>

#include "BattleCore/combat/bullets/BulletParams.h"

namespace BattleCore {

class RayBullet;

// Fires the directions from `firstDirection` on, or only that one when the element fires them in sequence, and gives
// the number of those that are left. The rays among the bullets are added to `createdRays`.
int32_t FireVolley(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param, int32_t firstDirection = 0,
                   std::vector<RayBullet*>* createdRays = nullptr);

}  // namespace BattleCore
