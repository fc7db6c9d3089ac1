// From the cells of a map to places in the scene, and to the order in which things are drawn.
#pragma once

#include "Engine/Math/Vector.h"

namespace TzGame::LevelHelper {

// A row is this much deeper than a column is wide, so that cells look square from the battle's camera.
inline constexpr float ActorPosScale = 1.23f;
// In rows; set when a stage starts.
inline int MapHeight = 0;

enum class ScaleY { No, Yes };

// `mapStartPos` is the place of the cell (1, 1).
Engine::Vector3 ConvertToPosition(Engine::Vector2 mapStartPos, Engine::Vector2 columnAndRow, ScaleY scaleY);
int GetOder(int order);
int GetSceneItemBaseOrderByZ(float z, float scale);

}  // namespace TzGame::LevelHelper
