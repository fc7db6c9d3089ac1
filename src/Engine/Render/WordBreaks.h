#pragma once

#include "Engine/Render/TextLayout.h"

namespace Engine {

// Whether a line ends inside a word, which was too long for it.
bool BreaksAWord(const TextLayout& layout);

}  // namespace Engine
