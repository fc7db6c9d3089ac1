// The collision layers of the battle, asked of the driver by name at their first use.
#pragma once

#include <cstdint>

namespace BattleCore::BattleLayer {

int32_t WalkerLayer();
int32_t BounderLayer();
int32_t ColliderSceneBoxLayer();
int32_t ColliderSceneWater();
int32_t ColliderAtkBox();
int32_t ColliderDefBox();

constexpr int32_t MaskOf(int32_t layer) { return static_cast<int32_t>(1u << (layer & 31)); }

}  // namespace BattleCore::BattleLayer
