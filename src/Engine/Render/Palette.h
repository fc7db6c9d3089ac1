// Colours written as text: "#rrggbb", "#rrggbbaa", the theme's names and the common colour words.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Engine/Render/Rgba.h"

namespace Engine::Palette {

void Define(const std::string& name, Shade shade);

// Also "#name*80" (that colour with alpha 0x80) and "#top,#bottom". The number sign may be left out.
std::optional<Shade> Find(std::string_view text);

// As Find, but throws GameError for a text that is no colour.
Shade Read(std::string_view text);

}  // namespace Engine::Palette
