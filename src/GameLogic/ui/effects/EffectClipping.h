// Clips the renderers of an effect to rectangles of the interface. Pictures need none of this: their canvas clips them.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Engine/Render/Renderer.h"
#include "Engine/Ui/UiRect.h"
#include "GameBase/EngineNames.h"

namespace TzGame::EffectClipping {

std::vector<Ref<Renderer>> ActiveRenderers(const SceneObject& effect);

// What all masks that still exist leave open, as x-min, y-min, x-max, y-max in the world; zero when that is nothing.
Vector4 CalcClipRect(std::span<const Ref<UiRect>> masks);

// No rectangle switches the clipping off.
void SetClipRect(std::span<const Ref<Renderer>> renderers, std::optional<Vector4> clipRect);

}  // namespace TzGame::EffectClipping
