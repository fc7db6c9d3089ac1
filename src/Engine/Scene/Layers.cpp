/*
 * Ties layer names to their numbers, which are the places in one list: "Effect" is 4.
 */
#include "Engine/Scene/Layers.h"

#include <algorithm>

namespace Engine::Layers {
namespace {

// Add new layers at the end: battles work with these numbers.
constexpr std::string_view kNames[] = {
    "Default",
    "UI",
    "UI_Actor",
    "UI_Effect",
    "Effect",
    "Actor_None",
    "Actor_Atk",
    "Actor_Def",
    "Collider_Walk",
    "Collider_Boundary",
    "Collider_Scene_Box",
    "Collider_Scene_Water",
    "MapBackground",
    "Collider_Atk_Box",
    "Collider_Def_box",
};

}  // namespace

int IndexOf(std::string_view name) {
  const auto* found = std::ranges::find(kNames, name);
  // Upper and lower case count. Mask turns the -1 into no bit.
  return found == std::end(kNames) ? -1 : static_cast<int>(found - kNames);
}

// Layers 15 to 31 have no name here, though Mask has bits for them.
std::string_view NameOf(int layer) { return layer >= 0 && layer < std::ssize(kNames) ? kNames[layer] : ""; }

}  // namespace Engine::Layers
