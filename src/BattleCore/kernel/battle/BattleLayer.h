// The collision layers of the battle, asked of the driver by name at their first use.
#pragma once

#include <array>
#include <cstdint>

namespace BattleCore::BattleLayer {

// In the order of the functions below.
inline constexpr std::array kNames = {"Collider_Walk",        "Collider_Boundary", "Collider_Scene_Box",
                                      "Collider_Scene_Water", "Collider_Atk_Box",  "Collider_Def_box"};

int32_t WalkerLayer();
int32_t BounderLayer();
int32_t ColliderSceneBoxLayer();
int32_t ColliderSceneWater();
int32_t ColliderAtkBox();
int32_t ColliderDefBox();

constexpr int32_t MaskOf(int32_t layer) { return static_cast<int32_t>(1u << (layer & 31)); }

}  // namespace BattleCore::BattleLayer
