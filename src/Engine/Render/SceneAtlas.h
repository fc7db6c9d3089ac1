// The one texture of the scene: faces, patterns, particles and letters, painted on first use. Any thread may ask for a
// sprite.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "Engine/Render/Sprite.h"
#include "Engine/Render/TileCache.h"

namespace Engine::SceneAtlas {

// The page is a square with this side, and fills up from its first row on.
inline constexpr int kSize = 2048;
// There are ever coarser copies of the page, for what is shown small.
inline constexpr int kLevels = 4;

// A sprite's paths or its bitmap, with as many pixels as its drawing board has, times its resolution.
// An unknown name is reported once and gives a clear tile. Tiles of this atlas name no texture.
Tile Find(std::string_view spriteName);
Tile Find(const SpritePtr& sprite);
// Meanwhile this thread paints no longer than a frame can bear. Large and further sprites are painted aside, and so
// long their tile is clear. False if there was one.
bool DrawInTime(const std::function<void()>& draw);
// Plain white.
Tile Solid();
GlyphTile Glyph(GlyphCode code, Typeface typeface, int sizePixels, int outlinePixels);

// A tile is valid only in the generation that gave it.
int Generation();
// Between two frames: begins a new generation if the last frame ran out of room.
void Trim();
void Clear();

// For the renderer: what has been painted since it last asked. Place and size suit all levels.
std::vector<Patch> TakeNewPatches();

}  // namespace Engine::SceneAtlas
