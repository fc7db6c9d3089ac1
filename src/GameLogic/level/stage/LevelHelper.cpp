/*
 * Turns map cells into scene positions, and depths into draw orders that fall as the row number
 * rises.
 */
#include "GameLogic/level/stage/LevelHelper.h"

#include <cmath>

#include "GameLogic/role/ActorHelper.h"

namespace TzGame::LevelHelper {

Engine::Vector3 ConvertToPosition(Engine::Vector2 mapStartPos, Engine::Vector2 columnAndRow, ScaleY scaleY) {
  // With a start y of 10, row 3 lies at depth 10 + 3 - 1 = 12.
  const float depth = mapStartPos.y + columnAndRow.y - 1;
  return {mapStartPos.x + columnAndRow.x - 1, ActorHelper::GroundHeight,
          scaleY == ScaleY::Yes ? depth * ActorPosScale : depth};
}

int GetOder(int order) { return order + MapHeight - 100; }

int GetSceneItemBaseOrderByZ(float z, float scale) {
  // Dividing by the scale undoes the stretch: 3.69 / 1.23 gives row 3. A scale of 0 gives row 0
  // instead of a division by zero.
  const int row = scale == 0 ? 0 : static_cast<int>(std::lround(z / scale));
  return -(MapHeight / 2) - row;
}

}  // namespace TzGame::LevelHelper
